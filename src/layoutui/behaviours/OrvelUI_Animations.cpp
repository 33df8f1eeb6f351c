/*
 * Moves, scales and fades items in even steps. The public functions reduce their change to a
 * start, a target and a setter on a Vec3, and one coroutine steps through it frame by frame. The
 * setters check that their item still exists, since it can go while the coroutine runs.
 */
#include "layoutui/behaviours/OrvelUI_Animations.h"

namespace OrvelUI::OrvelUI_Animations {

namespace {

using Setter = std::function<void(Vec3)>;

Task<> Animate(Vec3 from, Vec3 target, Setter set, Signal<>* complete, Uint durationMs, Uint delayMs) {
    // Its destructor sets the target on each way out, also when the coroutine is destroyed while
    // it waits. The reference to `set` holds, because parameters outlive locals.
    struct Arrival {
        Setter& set;
        Vec3 target;
        ~Arrival() { set(target); }
    } arrival{set, target};
    // Ends with the coroutine, so `complete` cannot reach the local flag afterwards.
    Scope listening;
    bool isCompleted = false;
    if (complete) complete->Once(listening, [&isCompleted] { isCompleted = true; });

    const auto& clock = engine::The<engine::Clock>();
    const double begin = clock.Scaled() + delayMs / 1000.0;
    const MinMaxVector3 range(from, target);
    for (Vec3 value = from;;) {
        co_await engine::Frames{1};
        // Tested before the delay, so `complete` cuts the delay short too.
        if (isCompleted) break;
        if (clock.Scaled() <= begin) continue;
        // The zero test also guards the division below. A duration of 0 still waits for the delay,
        // then jumps.
        if (value == target || durationMs == 0) break;
        // After 250 of 200 ms the factor is 1.25; the clamp brings the value to the target
        // exactly, which the comparison above needs to end the loop.
        value = range.Clamp(from + (target - from) * float((clock.Scaled() - begin) * 1000 / durationMs));
        set(value);
    }
}

// Its depth is left to others.
Task<> Move(Ref<IOrvelUIElement> item, Signal<>* complete, Vec2 offsetPx, Uint durationMs, Uint delayMs, bool inward) {
    // Depth is read anew at each step, so changes made to it meanwhile survive.
    const auto set = [item](Vec3 to) {
        if (item) item->node->SetLocalPosition({to.x, to.y, item->node->LocalPosition().z});
    };
    Vec3 from = item->node->LocalPosition();
    // A trial move turns the pixel offset into local coordinates under any parent. From x 10 with
    // an offset worth -3, outward runs 10 to 7 and inward 7 to 10. The first set() then puts the
    // item at its start, before any frame passes.
    item->MoveInWorld(PxToWorldOffset(offsetPx));
    Vec3 target = item->node->LocalPosition();
    if (inward) std::swap(from, target);
    set(from);
    return Animate(from, target, set, complete, durationMs, delayMs);
}

}  // namespace

Task<> FadeTo(Colorable colorable, Signal<>* complete, float targetAlpha, Uint durationMs, Uint delayMs) {
    const auto set = [colorable](Vec3 alpha) {
        if (colorable) colorable.color(colorable.color().WithAlpha(alpha.x));
    };
    // Alpha travels in x; the other two parts are equal at both ends.
    return Animate({colorable.color().a}, {std::clamp(targetAlpha, 0.f, 1.f)}, set, complete, durationMs, delayMs);
}

Task<> ScaleTo(Ref<IOrvelUIElement> item, Signal<>* complete, Vec3 targetScale, Uint durationMs, Uint delayMs) {
    const auto set = [item](Vec3 scale) {
        if (item) item->node->SetLocalScale(scale);
    };
    return Animate(item->node->LocalScale(), targetScale, set, complete, durationMs, delayMs);
}

Task<> MoveTo(Ref<IOrvelUIElement> item, Signal<>* complete, Vec2 offsetPx, Uint durationMs, Uint delayMs) {
    return Move(item, complete, offsetPx, durationMs, delayMs, false);
}

Task<> MoveFrom(Ref<IOrvelUIElement> item, Signal<>* complete, Vec2 offsetPx, Uint durationMs, Uint delayMs) {
    return Move(item, complete, offsetPx, durationMs, delayMs, true);
}

}  // namespace OrvelUI::OrvelUI_Animations
