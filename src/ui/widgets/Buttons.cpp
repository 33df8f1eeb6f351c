/*
 * Passes clicks of buttons and toggles through one shared gate before their base class reacts. The
 * gate compares real time with the last accepted click, so a click on one control also holds back
 * the others.
 */
#include "ui/widgets/Buttons.h"

#include "ui/Hooks.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(Nuvo_Button, engine::Button, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Nuvo_Toggle, engine::Toggle, FIELDS(), ACTIONS())

static double Now() { return engine::The<engine::Clock>().Real(); }

bool ButtonController::CanBtnDelayOver() const {
    return CanBtnDelayOver(NextLongDelay ? engine::The<UiHooks>().longPressSeconds() : BtnDelay);
}

bool ButtonController::CanBtnDelayOver(double btnDelay) const { return Now() - btnClickTime > btnDelay; }

void ButtonController::SetBtnClickCache() { btnClickTime = Now(); }

bool ButtonController::Accept(bool mayClick) {
    // The popup hook is asked only for a click that would otherwise count. A refusal changes
    // neither the recorded time nor the long delay, which lasts until one click is accepted.
    if (!mayClick || engine::The<UiHooks>().nextDayPopup()) return false;
    SetBtnClickCache();
    NextLongDelay = false;
    return true;
}

static bool MayClick() {
    auto& shared = ButtonController::Instance();
    return shared.CanClick && shared.CanBtnDelayOver();
}

bool Nuvo_Button::CanClick() const { return MayClick(); }

void Nuvo_Button::OnPointerClick(engine::PointerEvent& event) {
    if (!IsInteractable() || !ButtonController::Instance().Accept(CanClick())) return;
    // Runs ahead of the base class's click handling.
    OnPress();
    Button::OnPointerClick(event);
}

bool Nuvo_Toggle::CanChange() const { return MayClick(); }

void Nuvo_Toggle::OnPointerClick(engine::PointerEvent& event) {
    if (!IsInteractable() || !ButtonController::Instance().Accept(CanChange())) return;
    OnPress();
    Toggle::OnPointerClick(event);
}

}  // namespace Nuvo::UI

DESCRIBE_LAYOUT(LabelButton, Nuvo::UI::Nuvo_Button, FIELDS(m_Text, mImage), ACTIONS())
