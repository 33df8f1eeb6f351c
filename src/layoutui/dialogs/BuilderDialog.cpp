#include "layoutui/dialogs/BuilderDialog.h"

#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"

namespace ZQ {

using namespace OrvelUI;

void BuilderDialog::AfterInit() {
    Command.Connect(Disposables(), [this](IOrvelUICommand cmd) { handleCommand(cmd); });
}

// It closes first: under a dialog that the action opens it could close no more. Whoever waits for its end hears of it
// after the action all the same.
void BuilderDialog::handleCommand(const IOrvelUICommand& cmd) {
    Trace(cmd);
    const auto action = actions[KeyOf(cmd.Id, cmd.Param)], onClose = std::exchange(OnClose, nullptr);
    const auto running = LayoutEngine::Current().scope.state;
    Close();
    if (!IsDying()) return void(OnClose = onClose);  // another dialog lies on it
    for (const auto& call : {action, onClose})
        if (call) engine::Guarded("a dialog's action", running, call);
}

void BuilderDialog::Cleanup() {
    actions.clear();
    sprites.clear();
    strings.clear();
    OrvelUI_Dialog::Cleanup();
}

Reactive<std::string> BuilderDialog::Following(const TextStream& stream) {
    auto text = MakeReactive<std::string>();
    const engine::InScope untilClosed(Disposables());
    Go(stream([text](const std::string& now) { text->Set(now); }));
    return text;
}

void BuilderDialog::ReportMissing(const char* kind, Uint key) {
    GDebug::Error.LogFormat("Wanted a {0} with id {1} but none was assigned.", kind, key);
}

}  // namespace ZQ
