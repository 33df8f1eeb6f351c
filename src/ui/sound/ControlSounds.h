// Sounds of what the player touches: buttons, lists, toggles.
#pragma once
#include "engine/canvas/Pointer.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Toggle.h"
#include "ui/sound/SoundComponent.h"

namespace ZQ::Sound {

// Sounds when its node is touched. On a button or toggle only while that can be used; such a sound stands before the
// control in the template, as a click may switch the control off.
class SoundSe : public SoundComponent,
                public engine::ClickHandler,
                public engine::DownHandler,
                public engine::UpHandler,
                public engine::EnterHandler,
                public engine::ExitHandler {
  public:
    enum class ESeType { None = 0, Click = 10, Down = 20, Up = 30, Enter = 40, Exit = 50 };

    void OnPlaySe() { PlaySound(); }
    void OnPointerClick(engine::PointerEvent& event) override { Answer(event, ESeType::Click); }
    void OnPointerDown(engine::PointerEvent& event) override { Answer(event, ESeType::Down); }
    void OnPointerUp(engine::PointerEvent& event) override { Answer(event, ESeType::Up); }
    void OnPointerEnter(engine::PointerEvent& event) override { Answer(event, ESeType::Enter); }
    void OnPointerExit(engine::PointerEvent& event) override { Answer(event, ESeType::Exit); }
    EVolumeType VolumeType() const override { return EVolumeType::SE; }
    EPlayType DefaultPlayType() const override { return EPlayType::Duplicate; }
    DESCRIBED

  private:
    void Answer(const engine::PointerEvent& event, ESeType type);
    bool IsButtonClick(const engine::PointerEvent& event) const;

    ESeType SeType = ESeType::Click;
};
DESCRIBED_ENUM(SoundSe::ESeType)

// Ticks while a list scrolls, once for so many units.
class SoundScroll : public SoundComponent {
  public:
    void OnEnable() override;
    void OnDisable() override;
    virtual void OnValueChange(engine::Vec2 position);
    EVolumeType VolumeType() const override { return EVolumeType::SE; }
    DESCRIBED

  private:
    float Along(engine::Vec2 v) const { return m_ScrollRect->horizontal ? v.x : v.y; }

    Ref<engine::ScrollView> m_ScrollRect;
    float m_SoundValue = 200;
    float scrollVaue = 0, cachePosition = 0;
    engine::Connection listener;
};

// One sound for on, another for off.
class SoundToggle : public SoundComponent {
  public:
    using SoundComponent::PlaySound;
    void OnEnable() override;
    void OnDisable() override { listener.Disconnect(); }
    void PlaySound() override;
    virtual void OnValueChange(bool isOn);
    EVolumeType VolumeType() const override { return EVolumeType::SE; }
    DESCRIBED

  private:
    Ref<engine::Toggle> m_Toggle;
    std::string SoundIsOnName, SoundIsOffName;
    bool isAutoListener = true;  // otherwise the template binds the toggle to OnValueChange
    engine::Connection listener;
};

}  // namespace ZQ::Sound
