// A log with a switch, for the asset and download framework: silent until a developer turns it on. From then on it also
// keeps the console's last lines, to be shown on a screen.
#pragma once
#include <deque>

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace GameEngine {

class Debuger {
  public:
    static constexpr std::size_t KeptLines = 11;

    static bool enabled() { return Current()._enabled; }
    static void SetEnabled(bool on);

    static void Log(std::string_view message) { Write(engine::Severity::Info, message); }
    static void LogWarning(std::string_view message) { Write(engine::Severity::Warning, message); }
    static void LogError(std::string_view message) { Write(engine::Severity::Error, message); }
    template <class... A>
    static void LogFormat(std::string_view format, const A&... args) {
        if (enabled()) Log(engine::Format(format, args...));
    }
    template <class... A>
    static void LogWarningFormat(std::string_view format, const A&... args) {
        if (enabled()) LogWarning(engine::Format(format, args...));
    }
    template <class... A>
    static void LogErrorFormat(std::string_view format, const A&... args) {
        if (enabled()) LogError(engine::Format(format, args...));
    }
    // Values in a row, in green: "1 <--> null <--> a <--".
    static void LogFormat(std::initializer_list<std::optional<engine::FormatArg>> values);

    // The kept lines, the newest first.
    static std::string logMsg();
    // The console tells of each line.
    static void HandleLog(std::string_view condition, std::string_view stackTrace, engine::Severity type);

  private:
    static Debuger& Current();
    static void Write(engine::Severity severity, std::string_view message);

    bool _enabled = false, isListening = false;
    std::deque<std::string> logs;
};

}  // namespace GameEngine
