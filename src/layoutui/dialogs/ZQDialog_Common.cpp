/*
 * Backs the common message layout with reactive values that are looked up by id. BeforeInit puts
 * switched-off, empty entries under the button, title and icon ids, and the builder methods then
 * set those entries through at(), so they can be called only after it. The layout can react to
 * each change because the entries themselves are never replaced.
 */
#include "layoutui/dialogs/ZQDialog_Common.h"

#include "frame/log/GDebug.h"

namespace ZQ {

using namespace OrvelUI;

// By location.
static constexpr Uint buttonIds[] = {ZQDialog_Common::LEFT_BUTTON_ID, ZQDialog_Common::CENTER_BUTTON_ID,
                                     ZQDialog_Common::RIGHT_BUTTON_ID};

void ZQDialog_Common::BeforeInit() {
    for (const Uint id : buttonIds) {
        bools[id] = MakeReactive(false);
        strings[id] = MakeReactive<std::string>();
        sprites[id] = MakeReactive<SpritePtr>();
        buttons[id] = MakeReactive<TextStylePtr>(ZQDialogButtonDescription::Of(ZQDialogButtonStyle::Gold));
    }
    for (const Uint id : {ICON_TEMPLATE_ID, TITLE_ID}) bools[id] = MakeReactive(false);
    for (const Uint id : {ICON_TEMPLATE_ID, ICON_FRAME_TEMPLATE_ID}) sprites[id] = MakeReactive<SpritePtr>();
    strings[TITLE_ID] = MakeReactive<std::string>();
}

ZQDialog_Common& ZQDialog_Common::AddButton(std::string buttonText, ZQDialogButtonStyle buttonStyle,
                                            std::function<void()> action, ZQDialogButtonLocation buttonLocation) {
    // The locations index the table, and its ids are not in rising order: Center is 1 and gives id
    // 103, Right is 2 and gives 102.
    const Uint id = buttonIds[int(buttonLocation)];
    const auto description = ZQDialogButtonDescription::Of(buttonStyle);
    bools.at(id)->Set(true);
    sprites.at(id)->Set(description->ButtonAtlas());
    if (action) actions[id] = std::move(action);
    strings.at(id)->Set(std::move(buttonText));
    buttons.at(id)->Set(description);
    return *this;
}

ZQDialog_Common& ZQDialog_Common::AddTitle(std::string title) {
    bools.at(TITLE_ID)->Set(true);
    strings.at(TITLE_ID)->Set(std::move(title));
    return *this;
}

ZQDialog_Common& ZQDialog_Common::SetMessage(Reactive<std::string> message) {
    // BeforeInit leaves MESSAGE_ID without an entry, so the first emplace succeeds. A later one
    // changes nothing and logs an error.
    if (!strings.emplace(MESSAGE_ID, std::move(message)).second) GDebug::Error.Log("Already have a message set!");
    return *this;
}

ZQDialog_Common& ZQDialog_Common::AddItemIcon(const MMaterial&) {
    bools.at(ICON_TEMPLATE_ID)->Set(true);
    return *this;
}

Reactive<TextStylePtr> ZQDialog_Common::STYLE(Uint id, Uint param) {
    // Id 100 with parameter 103 finds the center button's style. If the value found is null, the
    // base class answers instead.
    const auto style = Find(buttons, "style", KeyOf(id, param));
    return style->Value() ? style : BuilderDialog::STYLE(id, param);
}

void ZQDialog_Common::Trace(const IOrvelUICommand& cmd) const {
    GDebug::Trace.LogFormat("ZQDialog_Common.handleCommand: {0}, {1}", cmd.Id, cmd.Param);
}

}  // namespace ZQ
