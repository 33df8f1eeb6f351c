/*
 * Passes press and release on to one callback, an ordinary release a frame late.
 */
#include "cards/divination/DivinationButton.h"

#include "engine/core/Loop.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(DivinationButton, Component, FIELDS(OnClickPlaySoundName), ACTIONS(OnPressPlaySound))

void DivinationButton::OnPointerDown(engine::PointerEvent&) { m_callback(IsPressed = true); }

Task<> DivinationButton::LetGo() {
    IsPressed = false;
    co_await engine::Frames{1};
    // Sends the present state and not a plain false: a new press during the awaited frame keeps it
    // true.
    m_callback(IsPressed);
}

// Hidden under the finger, it would never hear of the release.
void DivinationButton::OnDisable() {
    if (std::exchange(IsPressed, false)) m_callback(false);
}

void DivinationButton::OnPressPlaySound() {
    if (!OnClickPlaySoundName.empty()) engine::The<UiHooks>().playSound(OnClickPlaySoundName);
}

}  // namespace ZQ
