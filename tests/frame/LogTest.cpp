// What is written, where it goes, and what is never written.
#include "frame/log/GDebug.h"
#include "frame/log/Secrets.h"
#include "support/TestApp.h"

using namespace Lumeria::ILog;

namespace {

// Catches what the log lets out on both ways: console takes what reaches the engine's reports,
// with the severity's number in front, and relayed takes what is handed to ILogMsgOutput. The app
// is a member, so it is there before the constructor's body replaces the two sinks. Both lambdas
// hold this, so the object must not be moved or copied while anything logs.
struct Written {
    Written() {
        engine::The<engine::Reports>().sink = [this](engine::Severity s, std::string_view text) {
            console += std::to_string(int(s)) + std::string(text) + ";";
        };
        LogOutput::Current().ILogMsgOutput = [this](const std::string& line) { relayed += line + ";"; };
    }
    TestApp app;
    std::string console, relayed;
};

// One line for each channel, then a report that comes straight from the engine. The braces are
// there on purpose: text put in by LogFormat is not formatted again, and a plain Log leaves {0} as
// it is.
void WriteAll() {
    GDebug::Trace.Log("trace");
    GDebug::API.Log("api");
    GDebug::Log("debug");
    GDebug::Info.LogFormat("info {0} {1}", 1, "{0}");
    GDebug::Warning.Log("warning");
    GDebug::Error.Log("{0} error");
    GDebug::Exception.Log(std::runtime_error("exception"));
    GDebug::Editor.Log("editor");
    engine::Report(engine::Severity::Warning, "engine");
}

// At INFO the trace, api, debug and editor lines are dropped; at ERROR the engine's own warning
// goes too. With All, the editor line reaches the console but is not relayed. The leading digit is
// 0 for plain lines, 1 for warnings, 2 for errors and exceptions.
TEST(Log, LevelDecidesWhatIsWrittenAndWhere) {
    struct {
        int level;
        bool names;
        const char *console, *relayed;
    } cases[] = {
        {int(EILogType::INFO), false, "0info 1 {0};1warning;2{0} error;2exception;1engine;",
         "info 1 {0};warning;{0} error;exception;engine;"},
        {int(EILogType::ERROR), true, "2[ERROR] {0} error;2[ERROR] exception;", "[ERROR] {0} error;[ERROR] exception;"},
        {LogOutput::All, false, "0trace;0api;0debug;0info 1 {0};1warning;2{0} error;2exception;0editor;1engine;",
         "trace;api;debug;info 1 {0};warning;{0} error;exception;engine;"},
        {LogOutput::Nothing, false, "", ""},
    };
    for (auto& c : cases) {
        Written written;
        LogOutput::Current().Level = c.level;
        LogOutput::Current().IsOutLogType = c.names;
        WriteAll();
        EXPECT_EQ(written.console, c.console);
        EXPECT_EQ(written.relayed, c.relayed);
    }
}

// The inner line stands before the outer one, so relaying comes before the console. It is not
// relayed again, which would never end, and the throw costs neither x nor the later y.
TEST(Log, WhoeverShowsTheLinesMayLogAndFail) {
    Written written;
    LogOutput::Current().ILogMsgOutput = [](const std::string& line) {
        GDebug::Error.Log("shown " + line);
        throw std::runtime_error("no panel");
    };
    GDebug::Error.Log("x");
    GDebug::Error.Log("y");
    EXPECT_EQ(written.console, "2shown x;2x;2shown y;2y;");
}

// A secret is known by its key: "Name":"Uuid" stays, as the word is a value there. Escaped quotes
// do not end a value, even in JSON inside a string, while a missing closing quote masks all the
// rest. A key with nothing behind it gets no stars.
TEST(Log, SecretsAreMasked) {
    const char* cases[][2] = {
        {"Updating Uuid: 8f3-aa", "Updating Uuid: ***"},
        {R"({"Player":{"Uuid":"8f3","Name":"Uuid"},"OneTimeToken": "a\"b","Coin":5})",
         R"({"Player":{"Uuid":"***","Name":"Uuid"},"OneTimeToken": "***","Coin":5})"},
        {R"({"text":"{\"Uuid\":\"8\\\"f3\",\"Coin\":5}"})", R"({"text":"{\"Uuid\":\"***\",\"Coin\":5}"})"},
        {"migrationPw=12ab&friendId=9&receiptData=ey%3D%3D", "migrationPw=***&friendId=9&receiptData=***"},
        {"OneTimeToken=\"cut off", "OneTimeToken=\"***"},
        {"Uuid:", "Uuid:"},
        {"tokens: 3, a==b, :", "tokens: 3, a==b, :"},
    };
    for (auto& c : cases) EXPECT_EQ(MaskSecrets(c[0]), c[1]);
}

}  // namespace
