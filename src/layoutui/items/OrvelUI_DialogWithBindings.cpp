/*
 * Answers the items' requests and the dialog's commands by looking up the id in the subclass's
 * tables; an unknown id is logged, and a value then falls back to the base dialog's default while
 * a command is dropped.
 */
#include "layoutui/items/OrvelUI_DialogWithBindings.h"

#include "frame/log/GDebug.h"

namespace OrvelUI {

template <class Function>
static const Function* Bound(const std::map<Uint, Function>& map, const char* kind, Uint id) {
    // The pointer leads into the map itself, so it holds only as long as that entry stays.
    if (const auto found = map.find(id); found != map.end()) return &found->second;
    GDebug::Error.LogFormat("Unrecognized {0} id: {1}", kind, id);
    return nullptr;
}

Reactive<std::string> OrvelUI_DialogWithBindings::STRING(Uint id, Uint param) {
    auto* binding = Bound(StringMap, "string", id);
    return binding ? (*binding)(param) : OrvelUI_Dialog::STRING(id, param);
}

Reactive<SpritePtr> OrvelUI_DialogWithBindings::SPRITE(Uint id, Uint param) {
    auto* binding = Bound(SpriteMap, "sprite", id);
    return binding ? (*binding)(param) : OrvelUI_Dialog::SPRITE(id, param);
}

Reactive<bool> OrvelUI_DialogWithBindings::BOOL(Uint id, Uint param) {
    auto* binding = Bound(BoolMap, "bool", id);
    return binding ? (*binding)(param) : OrvelUI_Dialog::BOOL(id, param);
}

void OrvelUI_DialogWithBindings::HandleCommand(const IOrvelUICommand& cmd) {
    if (auto* action = Bound(CommandMap, "command", cmd.Id)) (*action)(cmd);
}

void OrvelUI_DialogWithBindings::ListenToCommands() {
    // Cleanup ends this connection with the scope, so a dialog that is built again must call this
    // again.
    Command.Connect(Disposables(), [this](IOrvelUICommand cmd) { HandleCommand(cmd); });
}

}  // namespace OrvelUI
