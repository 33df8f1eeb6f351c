/*
 * Turns touches, scrolling and toggling into sounds of the SoundComponent base. SoundSe lets a
 * pointer event through by its type and by what it hit, SoundScroll adds up distance until a tick
 * is due, and SoundToggle chooses one of two names before it plays. The listeners on list and
 * toggle last from OnEnable to OnDisable.
 */
#include "ui/sound/ControlSounds.h"

#include "engine/canvas/Button.h"
#include "frame/log/GDebug.h"

namespace ZQ::Sound {

DESCRIBE_ENUM(SoundSe::ESeType, None, Click, Down, Up, Enter, Exit)
DESCRIBE_LAYOUT(SoundSe, SoundComponent, FIELDS(SeType), ACTIONS(OnPlaySe))
DESCRIBE_LAYOUT(SoundScroll, SoundComponent, FIELDS(m_ScrollRect, m_SoundValue), ACTIONS(OnValueChange))
DESCRIBE_LAYOUT(SoundToggle, SoundComponent, FIELDS(m_Toggle, SoundIsOnName, SoundIsOffName, isAutoListener),
                ACTIONS(OnValueChange))

// ---- buttons ----

void SoundSe::Answer(const engine::PointerEvent& event, ESeType type) {
    if (SeType == type && IsButtonClick(event)) OnPlaySe();
}

bool SoundSe::IsButtonClick(const engine::PointerEvent& event) const {
    Ref<engine::Control> control = node->Get<engine::Button>();
    if (!control) control = node->Get<engine::Toggle>();
    // With neither button nor toggle here, a hit on a child does not count.
    if (!control) return event.hit == node;
    // Its picture takes the touch, or lets it through to a hit area on the control itself.
    if (control->targetGraphic && event.hit != control->targetGraphic->node && event.hit != node) return false;
    return control->IsActive() && control->IsInteractable();
}

// ---- lists ----

void SoundScroll::OnEnable() {
    if (!m_ScrollRect) return;
    // Starts from where the list stands, so its position on opening is not taken for a movement.
    cachePosition = Along(m_ScrollRect->NormalizedPosition());
    listener = m_ScrollRect->onValueChanged.AddListener(*this, [this](engine::Vec2 p) { OnValueChange(p); });
}

void SoundScroll::OnDisable() {
    scrollVaue = cachePosition = 0;
    listener.Disconnect();
}

void SoundScroll::OnValueChange(engine::Vec2 position) {
    if (!m_ScrollRect || !m_ScrollRect->content) return;
    if (!m_ScrollRect->horizontal && !m_ScrollRect->vertical) return;  // all of it is seen
    auto isEnd = [](bool scrolls, float at) { return scrolls && (at == 0 || at == 1); };
    // Nothing is added at an end, and cachePosition stays, so the next move is measured from the
    // last point before it.
    if (isEnd(m_ScrollRect->horizontal, position.x) || isEnd(m_ScrollRect->vertical, position.y)) return;
    const float now = Along(position);
    // Travel is a share of the content's size: 0.1 of 3000 adds 300, which at a m_SoundValue of
    // 200 ticks once and leaves 100.
    scrollVaue += std::abs(cachePosition - now) * Along(m_ScrollRect->content->Size());
    cachePosition = now;
    if (scrollVaue < m_SoundValue) return;
    scrollVaue = std::fmod(scrollVaue, m_SoundValue);  // after a jump it does not go on ticking
    PlaySound();
}

// ---- toggles ----

void SoundToggle::OnEnable() {
    if (isAutoListener && m_Toggle)
        listener = m_Toggle->onValueChanged.AddListener(*this, [this](bool isOn) { OnValueChange(isOn); });
}

void SoundToggle::OnValueChange(bool isOn) {
    GDebug::LogFormat("OnValueChange :: {0}", isOn);
    GDebug::Log("OnTogglePlaySound");
    // Must come before PlaySound, which uses the row that this looks up.
    SetSoundName(isOn ? SoundIsOnName : SoundIsOffName);
    PlaySound();
}

void SoundToggle::PlaySound() {
    // The default type here is Normal, which would swallow a second toggle while the first still
    // sounds.
    if (CanSound()) PlaySound(EPlayType::Duplicate);
}

}  // namespace ZQ::Sound
