// Small components that make a press felt, and tell screens what fingers do.
#pragma once
#include "engine/canvas/Pointer.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

// Counts up while it is held, faster than tapping: for amounts.
class HoldButton : public Nuvo::UI::Nuvo_Button {
  public:
    int HoldIntervalMs = 100, HoldStartDelayMs = 400;
    int MinVal = 1, MaxVal = 50, GainVal = 1, ClickVal = 1;

    Signal<bool> IsHolding;
    Signal<int> OnHold;  // only real changes of the value while it is held
    Signal<int> OnTap;

    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;
    void OnDisable() override;
    DESCRIBED

  private:
    Task<> Hold();
    void Release();
    std::optional<Task<>> holding;
    bool isHeld = false;  // this press has counted; its click is no tap
};

// Shrinks while it is pressed. The area that can be hit keeps its size.
class TapScaleAnim : public Nuvo::UI::UIComponent, public engine::DownHandler, public engine::UpHandler {
  public:
    bool isThisAnim = true;
    std::vector<Ref<Node>> subRt;
    float m_AnimTime = 0.1f, m_AnimScale = 0.8f, BaseScale = 1;

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    DESCRIBED

  private:
    void ScaleTo(float scale, float seconds);
    Ref<Node> hitArea;
    engine::Tween m_Tw;
};

// What happens to its node, for code that listens.
class TouchEventPublisher : public Nuvo::UI::UIComponent,
                            public engine::DownHandler,
                            public engine::UpHandler,
                            public engine::ClickHandler {
  public:
    Signal<const engine::PointerEvent&> touchBeginSubject, touchEndSubject, clickSubject;
    void OnPointerDown(engine::PointerEvent& event) override { touchBeginSubject.Emit(event); }
    void OnPointerUp(engine::PointerEvent& event) override { touchEndSubject.Emit(event); }
    void OnPointerClick(engine::PointerEvent& event) override { clickSubject.Emit(event); }
    DESCRIBED
};

// How far two fingers have moved apart since the last frame, in pixels.
class PinchEventHandler : public Nuvo::UI::UIComponent {
  public:
    Signal<float> OnPinch;
    static bool MultiTapping();
    static float GetMultiTapDistance();
    void OnUpdate() override;
    DESCRIBED

  private:
    std::optional<float> last;
};

}  // namespace ZQ
