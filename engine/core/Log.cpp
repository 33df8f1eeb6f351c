/*
 * Turns messages and caught exceptions into lines and hands them to the sink in Reports, or to the
 * error stream while there is no app or no sink.
 */
#include "engine/core/Log.h"

#include <cstdio>

#include "engine/core/App.h"

namespace engine {

void Report(Severity severity, std::string_view text) {
    if (App::Exists())
        if (auto& sink = The<Reports>().sink) return sink(severity, text);
    Print(severity, text);
}

void Print(Severity severity, std::string_view text) {
    // In the order of Severity, whose value is the index.
    static const char* const names[] = {"info", "warning", "error"};
    std::fprintf(stderr, "[%s] %.*s\n", names[int(severity)], int(text.size()), text.data());
}

std::string Describe(std::exception_ptr fault) {
    try {
        // An exception_ptr shows its content only when thrown again; it must not be null.
        std::rethrow_exception(fault);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "an unknown fault";
    }
}

void ReportFault(std::string_view origin, std::exception_ptr fault) {
    if (App::Exists()) ++The<Reports>().faults;
    Report(Severity::Error, std::string(origin) + ": " + Describe(fault));
}

}  // namespace engine
