/*
 * Sends the framework's messages through the engine's report into the game's log, and gets the
 * lines that the log lets through back by HandleLog. Two flags steer this: _enabled decides
 * whether messages are sent, isListening whether lines are kept. The kept ones can come from any
 * part of the game.
 */
#include "frame/log/Debuger.h"

#include "engine/core/App.h"
#include "frame/log/GDebug.h"

namespace GameEngine {

using engine::Severity;

Debuger& Debuger::Current() { return engine::The<Debuger>(); }

void Debuger::SetEnabled(bool on) {
    Lumeria::ILog::LogOutput::Current();  // the console
    Current()._enabled = on;
    // Listening is never switched off again, so lines are still kept after SetEnabled(false).
    Current().isListening |= on;
}

void Debuger::Write(Severity severity, std::string_view message) {
    if (!enabled()) return;
    // Its own switch decides, not the level of the game's log, which lets nothing through in a release.
    auto& output = Lumeria::ILog::LogOutput::Current();
    // Lowered just for this one report, then put back, so other messages keep to the level that
    // was set.
    const int level = std::exchange(output.Level, output.All);
    engine::Report(severity, message);
    output.Level = level;
}

void Debuger::LogFormat(std::initializer_list<std::optional<engine::FormatArg>> values) {
    std::string row;
    for (auto& value : values)
        row +=
            (value ? engine::FormatText("{0}", {*value}) : "null") + (&value + 1 == values.end() ? " <--" : " <--> ");
    // The row goes in as an argument, so braces in a value are not taken for placeholders.
    LogFormat("<color=#00ff00>{0}</color>", row);
}

std::string Debuger::logMsg() {
    std::string all;
    for (auto& line : Current().logs) all.insert(0, line);
    return all;
}

void Debuger::HandleLog(std::string_view condition, std::string_view stackTrace, Severity type) {
    // Find instead of Current, so that a logged line does not itself bring a Debuger into being.
    auto* self = engine::App::Current().services.Find<Debuger>();
    if (!self || !self->isListening) return;
    const char* name = type == Severity::Info ? "Log" : type == Severity::Warning ? "Warning" : "Error";
    std::string line = engine::Format("condition = {0} \n stackTrace = {1} \n type = {2}", condition, stackTrace, name);
    if (type != Severity::Info)
        line = engine::Format("<color={0}>{1}</color>", type == Severity::Warning ? "#EDFF44" : "#FF0000", line);
    if (self->logs.size() >= KeptLines) self->logs.pop_front();
    self->logs.push_back(line + '\n');
}

}  // namespace GameEngine
