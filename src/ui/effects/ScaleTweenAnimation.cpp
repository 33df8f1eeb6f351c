/*
 * Plays a scale animation in fixed steps. While play is on, OnFixedUpdate prepares the run once
 * through InitData, then sets the node's scale from the time since the start. The run ends by
 * stopTime, or when the curves are over; isInited follows play, so switching play on again starts
 * afresh.
 */
#include "ui/effects/ScaleTweenAnimation.h"

#include "frame/log/GDebug.h"

using engine::Curve;

DESCRIBE_LAYOUT(ScaleTweenAnimation, ThreeDTweenAnimation,
                FIELDS(fromThis, startSize, endSize, separate, scaleCurve, xScaleCurve, yScaleCurve, zScaleCurve),
                ACTIONS())

static double Now() { return engine::The<engine::Clock>().Scaled(); }
static bool IsUnkeyed(const Curve* curve) { return curve->keys.size() <= 1; }

std::array<Curve*, 3> ScaleTweenAnimation::Curves() {
    if (separate) return {&xScaleCurve, &yScaleCurve, &zScaleCurve};
    // The same curve three times, so callers can treat both modes alike.
    return {&scaleCurve, &scaleCurve, &scaleCurve};
}

void ScaleTweenAnimation::GiveUp(const char* warning) {
    GDebug::Warning.Log(warning);
    play = false;
}

void ScaleTweenAnimation::InitData() {
    if (useStopTime && stopTime <= 0) {
        GDebug::Warning.Log("stop time must bigger than 0");
        useStopTime = false;
    }
    if (fromThis) startSize = node->LocalScale();
    if (startSize == endSize) return GiveUp("did not scale!!");
    if (std::ranges::all_of(Curves(), IsUnkeyed))
        return GiveUp(separate ? "have no enough keys in Separate scale curve!"
                               : "have no enough keys in scale curve!");
    // Reached only with separate curves of which at least one has keys. An axis without them gets
    // a flat curve at 0 and so keeps its start size.
    for (Curve* curve : Curves())
        if (IsUnkeyed(curve)) *curve = Curve(std::vector<engine::CurveKey>{{0, 0}, {1, 0}});
    GDebug::LogFormat("frome:{0}  {1}  {2}\nto:{3}  {4}  {5}", startSize.x, startSize.y, startSize.z, endSize.x,
                      endSize.y, endSize.z);
    startTime = Now();
    isInited = true;
}

void ScaleTweenAnimation::OnFixedUpdate() {
    if (play && !isInited) InitData();
    isInited = play;
    if (!play) return;
    // 0 stands for no time limit in the test below.
    if (!useStopTime) stopTime = 0;
    const auto t = float(Now() - startTime);
    if (stopTime != 0 && stopTime <= t) {
        // The scale is still set once more in this step.
        play = false;
        GDebug::Log("stop by stopTime");
    }
    // Also in the step after the last key, so that it ends at its size and not just short of it.
    const auto curves = Curves();
    const engine::Vec3 share{curves[0]->Evaluate(t), curves[1]->Evaluate(t), curves[2]->Evaluate(t)};
    // The curve gives the share of the way: from 1 to 3, a value of 0.5 gives 2.
    node->SetLocalScale(startSize + (endSize - startSize) * share);
    // A curve that does not clamp after its last key keeps the run going until stopTime or until
    // play is switched off.
    if (std::ranges::all_of(curves, [t](Curve* c) { return c->after == engine::Wrap::Clamp && t > c->Length(); }))
        play = false;
    isInited = play;
}
