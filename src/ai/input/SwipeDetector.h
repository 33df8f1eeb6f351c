// Follows a sideways swipe and lets it glide on after the finger has left: for strips of cards.
#pragma once
#include <optional>

#include "engine/core/Math.h"
#include "engine/core/Signal.h"

class SwipeDetector {
  public:
    SwipeDetector();
    // It watches the pointer until the owner ends, or it does itself.
    template <class O>
    void Init(const O& owner) {
        Watch(engine::StateOf(owner));
    }
    void SetInertia(float dropoff, float floor);
    void SetSwipeArea(engine::Box pixels) { swipeArea = pixels; }

    bool IsEnabled = true;
    // No swipe begins there. Unless it is set, that is wherever a widget takes touches.
    std::function<bool(engine::Vec2 pixel)> isOverInterface;
    Signal<bool> IsSwiping, FinishedInertia;
    Signal<engine::Vec2> ScrollMovementPx;  // smoothed over two steps
    Signal<engine::Vec2> touchStarted, touchEnded, rawInertiaPx;

  private:
    void Watch(std::shared_ptr<engine::ScopeState> owner);
    void Update();
    void Press(engine::Vec2 at);
    void Follow(engine::Vec2 at, bool isHeld);
    void Release(engine::Vec2 at);
    void Glide();
    void EndGlide();
    void Publish();

    Scope scope;
    float inertiaDropoff = 0.88f;  // of the movement, what is left after a fixed step
    float inertiaFloor = 20;       // the squared movement at which a glide ends
    float swipeStartThreshold = 10;
    engine::Box swipeArea;

    engine::Vec2 inertia, previous;
    std::optional<engine::Vec2> lastRaw;
    bool isPressed = false, isDragging = false, isGliding = false, swipeDidStart = false;
};
