// Where the engine reports. The game's own log puts itself in place of the sink.
#pragma once
#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class Severity { Info, Warning, Error };

// One line; without a sink it goes to the error stream.
void Report(Severity severity, std::string_view text);
void Print(Severity severity, std::string_view text);  // to the error stream, whatever the sink
// A fault that was caught at the boundary between engine and game, with the place it came from.
void ReportFault(std::string_view origin, std::exception_ptr fault);
std::string Describe(std::exception_ptr fault);

struct Reports {
    std::function<void(Severity, std::string_view)> sink;
    int faults = 0;  // how many were caught since the start; tests look at it
};

}  // namespace engine
