/*
 * Moves a node a little in each fixed step, for as long as play is set. The first step with play
 * on runs Init, which checks the settings and notes the start time, and then Move, which places
 * the node by the time gone since. When either returns false, play and isInited both fall, so
 * setting play again starts afresh.
 */
#include "townsfolk/motion/MoveTweenAnimation.h"

#include "engine/scene/Node.h"
#include "frame/log/GDebug.h"

using namespace engine;

DESCRIBE_LAYOUT(MoveTweenAnimation, ThreeDTweenAnimation,
                FIELDS(fromHere, separate, fromlocalPosition, tolocalPosition, moveCurve, xMoveCurve, yMoveCurve,
                       zMoveCurve),
                ACTIONS())

static bool Moves(const Curve* curve) { return curve->keys.size() > 1; }

std::array<const Curve*, 3> MoveTweenAnimation::Curves() const {
    if (separate) return {&xMoveCurve, &yMoveCurve, &zMoveCurve};
    return {&moveCurve, &moveCurve, &moveCurve};
}

// The order of the terms matters: with play off neither method runs, and Init is passed over once
// isInited is true.
void MoveTweenAnimation::OnFixedUpdate() { isInited = play = play && (isInited || Init()) && Move(); }

bool MoveTweenAnimation::Init() {
    // A limit of 0 or less would end the tween at its first step, so it is dropped instead.
    if (useStopTime && stopTime <= 0) {
        GDebug::Warning.Log("stop time must bigger than 0");
        useStopTime = false;
    }
    if (fromHere) fromlocalPosition = node->LocalPosition();
    const Vec3 from = fromlocalPosition, to = tolocalPosition;
    if (from == to) return GDebug::Warning.Log("did not move!!"), false;
    // A curve needs two keys to count; one such axis is enough to go on.
    if (std::ranges::none_of(Curves(), Moves)) {
        GDebug::Warning.Log(separate ? "have no enough keys in Separate move curve!"
                                     : "have no enough keys in Move curve!");
        return false;
    }
    startTime = The<Clock>().Scaled();
    GDebug::LogFormat("frome:{0}  {1}  {2}\nto:{3}  {4}  {5}", from.x, from.y, from.z, to.x, to.y, to.z);
    return true;
}

// Its last step goes to the curves' ends.
bool MoveTweenAnimation::Move() {
    const float elapsed = float(The<Clock>().Scaled() - startTime);
    // This returns before the node is placed, so it stays where the step before left it.
    if (useStopTime && stopTime <= elapsed) return GDebug::Log("stop by stopTime"), false;
    const auto curves = Curves();
    // An axis without a usable curve stays at its start. From 2 to 6, a share of 0.25 gives 3.
    const auto share = [&](std::size_t axis) { return Moves(curves[axis]) ? curves[axis]->Evaluate(elapsed) : 0; };
    node->SetLocalPosition(fromlocalPosition +
                           (tolocalPosition - fromlocalPosition) * Vec3{share(0), share(1), share(2)});
    // The longest curve decides: with clamped curves of 1 and 2 seconds it goes on until 2 are
    // past. Another wrap goes on until stopTime or until play is cleared.
    return std::ranges::any_of(curves, [&](const Curve* curve) {
        return Moves(curve) && (curve->after != Wrap::Clamp || elapsed <= curve->Length());
    });
}
