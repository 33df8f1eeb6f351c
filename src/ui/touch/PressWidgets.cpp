/*
 * Turns pointer events and raw touches into counting, scaling and pinch signals. HoldButton starts
 * a task on press, and release, leaving the button or disabling it all end that task through one
 * method. TapScaleAnim sends every change of size through ScaleTo, which replaces the running
 * tween. PinchEventHandler compares the finger distance with that of the frame before.
 */
#include "ui/touch/PressWidgets.h"

#include "engine/canvas/Input.h"

namespace ZQ {

DESCRIBE_LAYOUT(HoldButton, Nuvo::UI::Nuvo_Button,
                FIELDS(HoldIntervalMs, HoldStartDelayMs, MinVal, MaxVal, GainVal, ClickVal), ACTIONS())
DESCRIBE_LAYOUT(TapScaleAnim, Nuvo::UI::UIComponent, FIELDS(isThisAnim, subRt, m_AnimTime, m_AnimScale, BaseScale),
                ACTIONS())
DESCRIBE_LAYOUT(TouchEventPublisher, Nuvo::UI::UIComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(PinchEventHandler, Nuvo::UI::UIComponent, FIELDS(), ACTIONS())

// ---- holding ----

void HoldButton::OnPointerDown(engine::PointerEvent& event) {
    Nuvo_Button::OnPointerDown(event);
    // Cleared at each press, because a hold that ended without a click leaves the flag set.
    isHeld = false;
    if (!holding && IsInteractable()) holding = Hold();
}

Task<> HoldButton::Hold() {
    co_await engine::Seconds{HoldStartDelayMs / 1000.0};
    isHeld = true;
    IsHolding.Emit(true);
    std::optional<int> told;
    // With the defaults 1 is sent after 400 ms, 2 after 500 ms and 50 after 5300 ms. The loop then
    // runs on at MaxVal but sends nothing until it is cancelled.
    for (int value = MinVal;; value = std::min(value + GainVal, MaxVal)) {
        if (std::exchange(told, value) != value) OnHold.Emit(value);
        co_await engine::Seconds{HoldIntervalMs / 1000.0};
    }
}

// May be called several times for one press; after the first call there is no task left. isHeld
// stays set for the click that may follow.
void HoldButton::Release() {
    if (!holding) return;
    holding->Cancel();
    holding.reset();
    // A press shorter than the start delay never sent true, so it sends no false either.
    if (isHeld) IsHolding.Emit(false);
}

void HoldButton::OnPointerUp(engine::PointerEvent& event) {
    Nuvo_Button::OnPointerUp(event);
    Release();
}

void HoldButton::OnPointerExit(engine::PointerEvent& event) {
    Nuvo_Button::OnPointerExit(event);
    Release();
}

void HoldButton::OnDisable() {
    Nuvo_Button::OnDisable();
    Release();
}

void HoldButton::OnPointerClick(engine::PointerEvent& event) {
    // Sent before the base class applies its click throttle, so OnTap does not depend on it.
    if (!std::exchange(isHeld, false) && IsInteractable()) OnTap.Emit(ClickVal);
    Nuvo_Button::OnPointerClick(event);
}

// ---- shrinking ----

void TapScaleAnim::OnCreate() {
    auto button = node->Get<engine::Button>();
    // A separate hit area is needed only if this node itself shrinks and also carries the button's
    // graphic.
    if (!isThisAnim || !button || !button->targetGraphic || button->targetGraphic->node != node) return;
    hitArea = node->AddChild("InvisibleGraphic");
    hitArea->Add<engine::Rect>()->Stretch();
    hitArea->Add<engine::HitArea>();
}

void TapScaleAnim::OnPointerDown(engine::PointerEvent&) {
    if (auto button = node->Get<engine::Button>(); button && !button->IsInteractable()) return;
    ScaleTo(m_AnimScale * BaseScale, m_AnimTime);
}

void TapScaleAnim::OnPointerUp(engine::PointerEvent&) { ScaleTo(BaseScale, m_AnimTime); }

void TapScaleAnim::OnDisable() { ScaleTo(BaseScale, 0); }

void TapScaleAnim::ScaleTo(float scale, float seconds) {
    m_Tw.Kill();
    auto all = subRt;
    if (isThisAnim) all.insert(all.begin(), node);
    if (all.empty()) return;
    // Starting from the present size lets a release in the middle of shrinking turn back without a
    // jump.
    const float from = all.front()->LocalScale().x;
    const auto set = [all, hit = hitArea](float s) {
        for (auto& one : all)
            if (one) one->SetLocalScale({s, s, 1});
        // The inverse cancels the parent's scale: at 0.8 the child gets 1.25. Zero has no inverse
        // and is left out.
        if (hit && s > 0) hit->SetLocalScale({1 / s, 1 / s, 1});
    };
    if (seconds <= 0) return set(scale);
    m_Tw = engine::Tween::Of(*this, seconds, [=](float t) { set(engine::Mix(from, scale, t)); });
}

// ---- pinching ----

bool PinchEventHandler::MultiTapping() { return engine::The<engine::Input>().Touches().size() > 1; }

float PinchEventHandler::GetMultiTapDistance() {
    auto& touches = engine::The<engine::Input>().Touches();
    return touches.size() > 1 ? (touches[0].position - touches[1].position).Length() : 0;
}

void PinchEventHandler::OnUpdate() {
    // Forgetting the distance makes the next pinch begin afresh: its first frame only stores a
    // value, say 200, and a following 230 sends 30.
    if (!MultiTapping()) return last.reset();
    const float distance = GetMultiTapDistance();
    const auto before = std::exchange(last, distance);
    if (before) OnPinch.Emit(distance - *before);
}

}  // namespace ZQ
