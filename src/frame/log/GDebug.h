// The game's log. Each channel has a level, and a message below the log's own level costs no more than the comparison.
// What the engine reports goes the same way. Secrets are masked in every line.
//
//     GDebug::Error.LogFormat("no item {0} in {1}", id, table);
#pragma once
#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace Lumeria::ILog {

enum class EILogType {
    TRACE = -5,
    VERBOSE = -3,
    DEBUG = 0,
    API = 1,
    INFO = 3,
    IMPORTANT = 5,
    WARN = 7,
    ERROR = 9,
    FATAL = 11,
    EDITOR = 90,  // these two only with everything switched on
    TODO = 91,
};

// The state of the log; it outlives a restart.
class LogOutput {
  public:
    static constexpr int All = -100, Nothing = 100;

    // The environment's SALTMEADOW_LOG may set the level: ALL, NOTHING or the name of a level. Otherwise a debug build
    // logs from DEBUG on, and a release build nothing.
    LogOutput();
    ~LogOutput();
    static LogOutput& Current();

    bool IsOn(EILogType type) const;
    void Write(EILogType type, std::string_view text);

    int Level;
    bool IsOutLogType = false;  // begins each line with the name of its level
    // Gets every line as well, those for developers excepted.
    std::function<void(const std::string&)> ILogMsgOutput;

  private:
    void Relay(const std::string& line);
    std::function<void(engine::Severity, std::string_view)> console;
    bool relaying = false;
};

class IPDebugLog {
  public:
    constexpr explicit IPDebugLog(EILogType t) : type(t) {}
    void Log(std::string_view message) const { LogOutput::Current().Write(type, message); }
    template <class... A>
    void LogFormat(std::string_view format, const A&... args) const {
        auto& output = LogOutput::Current();
        if (output.IsOn(type)) output.Write(type, engine::Format(format, args...));
    }

  private:
    EILogType type;
};

struct IPDebugLogException {
    void Log(const std::exception& e) const { LogOutput::Current().Write(EILogType::ERROR, e.what()); }
    void Log(std::exception_ptr e) const { LogOutput::Current().Write(EILogType::ERROR, engine::Describe(e)); }
};

}  // namespace Lumeria::ILog

class GDebug {
    using Type = Lumeria::ILog::EILogType;
    using Channel = Lumeria::ILog::IPDebugLog;

  public:
    static constexpr Channel Trace{Type::TRACE}, API{Type::API}, Info{Type::INFO}, Important{Type::IMPORTANT},
        Warning{Type::WARN}, Error{Type::ERROR}, Fatal{Type::FATAL}, Editor{Type::EDITOR}, ToDo{Type::TODO};
    static constexpr Lumeria::ILog::IPDebugLogException Exception{};

    static void Log(std::string_view message) { Channel(Type::DEBUG).Log(message); }
    template <class... A>
    static void LogFormat(std::string_view format, const A&... args) {
        Channel(Type::DEBUG).LogFormat(format, args...);
    }
};
