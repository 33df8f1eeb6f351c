/*
 * Puts the game's log between the engine's reports and the console. The constructor keeps the
 * former sink as the console and sets its own, so engine reports and GDebug's channels meet in
 * Write. There a line is checked against the level, masked, relayed to ILogMsgOutput, handed to
 * Debuger and printed, in this order. The destructor gives the sink back.
 */
#include "frame/log/GDebug.h"

#include <cstdlib>
#include <utility>

#include "engine/core/App.h"
#include "frame/Variables.h"
#include "frame/log/Debuger.h"
#include "frame/log/Secrets.h"

namespace Lumeria::ILog {

using engine::Severity;
using engine::The;

static constexpr std::pair<std::string_view, EILogType> levels[] = {
    {"TRACE", EILogType::TRACE},   {"VERBOSE", EILogType::VERBOSE}, {"DEBUG", EILogType::DEBUG},
    {"API", EILogType::API},       {"INFO", EILogType::INFO},       {"IMPORTANT", EILogType::IMPORTANT},
    {"WARN", EILogType::WARN},     {"ERROR", EILogType::ERROR},     {"FATAL", EILogType::FATAL},
    {"EDITOR", EILogType::EDITOR}, {"TODO", EILogType::TODO},
};

static std::string_view NameOf(EILogType type) {
    for (auto& [name, level] : levels)
        if (level == type) return name;
    return {};
}

// Names must match exactly, capitals included; any other setting counts as none and leaves the
// choice to the build.
static int FirstLevel() {
    const char* setting = std::getenv("SALTMEADOW_LOG");
    const std::string_view wanted = setting ? setting : "";
    if (wanted == "ALL") return LogOutput::All;
    if (wanted == "NOTHING") return LogOutput::Nothing;
    for (auto& [name, level] : levels)
        if (wanted == name) return int(level);
#ifdef NDEBUG
    return LogOutput::Nothing;
#else
    return int(EILogType::DEBUG);
#endif
}

LogOutput::LogOutput() : Level(FirstLevel()) {
    // Being set is enough, whatever the value.
    IsOutLogType = std::getenv("SALTMEADOW_LOG_LEVELS") != nullptr;
    OrvelUI::VARIABLES::Current();  // made first, so it outlives the log
    ILogMsgOutput = OrvelUI::VARIABLES::RelayGDebug;
    auto& sink = The<engine::Reports>().sink;
    console = sink ? std::move(sink) : engine::Print;
    sink = [this](Severity severity, std::string_view text) {
        Write(severity == Severity::Error     ? EILogType::ERROR
              : severity == Severity::Warning ? EILogType::WARN
                                              : EILogType::INFO,
              text);
    };
}

// The sink's lambda holds this, so it must not stay behind when the log goes.
LogOutput::~LogOutput() { The<engine::Reports>().sink = std::move(console); }

LogOutput& LogOutput::Current() { return The<LogOutput>(); }

bool LogOutput::IsOn(EILogType type) const {
    // At level INFO (3), WARN (7) passes, but EDITOR (90) does not although its number is higher:
    // it needs All.
    return int(type) >= Level && Level < Nothing && (type < EILogType::EDITOR || Level == All);
}

void LogOutput::Write(EILogType type, std::string_view text) {
    if (!IsOn(type)) return;
    // Masked before anything else, because three receivers get this line.
    std::string line = MaskSecrets(text);
    if (IsOutLogType) line = '[' + std::string(NameOf(type)) + "] " + line;
    if (type < EILogType::EDITOR) Relay(line);
    const Severity severity = type >= EILogType::EDITOR  ? Severity::Info
                              : type >= EILogType::ERROR ? Severity::Error
                              : type >= EILogType::WARN  ? Severity::Warning
                                                         : Severity::Info;
    GameEngine::Debuger::HandleLog(line, {}, severity);
    // Called directly, since engine::Report would lead back into this method.
    console(severity, line);
}

void LogOutput::Relay(const std::string& line) {
    // A line logged while another is being relayed returns here and still reaches the console. The
    // receiver is tested first, so that the flag is not left set when there is none.
    if (!ILogMsgOutput || std::exchange(relaying, true)) return;  // the one who shows the line may log as well
    try {
        ILogMsgOutput(line);
    } catch (...) {  // a report about it would come back here
    }
    relaying = false;
}

}  // namespace Lumeria::ILog
