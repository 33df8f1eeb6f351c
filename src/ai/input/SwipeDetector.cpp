/*
 * The update loop leads a swipe from Press through Follow to Release, and the fixed step then
 * repeats Glide until the movement has faded. Both work on the same inertia, the latest movement,
 * which Publish sends out raw and smoothed. Nothing moves before Init has connected the two loops.
 */
#include "ai/input/SwipeDetector.h"

#include "engine/canvas/Pointer.h"
#include "engine/canvas/Screen.h"

using engine::The;
using engine::Vec2;

SwipeDetector::SwipeDetector() : swipeArea{{}, The<engine::Screen>().Size()} {}

void SwipeDetector::SetInertia(float dropoff, float floor) {
    // Above 1 a glide would grow with each step.
    inertiaDropoff = std::clamp(dropoff, 0.f, 1.f);
    inertiaFloor = std::max(floor, 0.01f);
}

void SwipeDetector::Watch(std::shared_ptr<engine::ScopeState> owner) {
    auto& loop = The<engine::Loop>();
    loop.update.Connect(scope, [this, owner] {
        if (!owner->Ended()) Update();
    });
    loop.fixedStep.Connect(scope, [this, owner] {
        if (!owner->Ended() && isGliding) Glide();
    });
}

void SwipeDetector::Update() {
    const auto& input = The<engine::Input>();
    const engine::Touch* touch = input.Find(0);
    const Vec2 at = input.Now().pointer;
    if (IsEnabled && touch && touch->phase == engine::TouchPhase::Began && swipeArea.Contains(at))
        Press(at);
    else if (IsEnabled && touch && !touch->IsDown())
        Release(at);
    else if (isPressed)
        Follow(at, touch && touch->IsDown());
}

void SwipeDetector::Press(Vec2 at) {
    touchStarted.Emit(at);
    if (isGliding) EndGlide();
    previous = at;
    isPressed = true;
}

// Also runs when the detector is disabled or the touch is gone, so a drag under way still reaches
// Release.
void SwipeDetector::Follow(Vec2 at, bool isHeld) {
    if (!isDragging) {
        isPressed = isHeld;
        if (!isHeld || !IsEnabled) return;
        if (isOverInterface ? isOverInterface(at) : The<engine::Pointers>().IsOver(0)) return;
        // Only sideways movement counts. The press point stays in `previous`, so the first
        // movement includes the way to the threshold: pressed at 100, begun at 112 and now at 115
        // gives 15.
        if (std::abs(at.x - previous.x) <= swipeStartThreshold) return;
        swipeDidStart = isDragging = true;
        IsSwiping.Emit(true);
    } else if (isHeld) {
        inertia = at - std::exchange(previous, at);
        Publish();
    } else {
        Release(at);
    }
}

void SwipeDetector::Release(Vec2 at) {
    isPressed = isDragging = false;
    touchEnded.Emit(at);
    if (swipeDidStart) IsSwiping.Emit(false);
    isGliding = true;
}

void SwipeDetector::Glide() {
    // Squares are compared: a movement of 10 starts at 100, each step at 0.88 leaves 0.7744 of it,
    // and after seven steps about 16.7 is below 20.
    if (inertia.x * inertia.x + inertia.y * inertia.y <= inertiaFloor) return EndGlide();
    inertia = inertia * inertiaDropoff;
    Publish();
}

void SwipeDetector::EndGlide() {
    isGliding = false;
    FinishedInertia.Emit(true);
}

void SwipeDetector::Publish() {
    rawInertiaPx.Emit(inertia);
    // The very first movement has none before it and is sent only raw; 10 and then 6 give 8.
    if (const auto before = std::exchange(lastRaw, inertia)) ScrollMovementPx.Emit((*before + inertia) * 0.5f);
}
