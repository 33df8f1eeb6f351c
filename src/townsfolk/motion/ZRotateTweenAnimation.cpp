/*
 * Turns a node through up to three phases, one fixed step at a time: the start curve, the even
 * spin and the end curve. Init checks the curves and copies the speed when rotationOn is first
 * seen; the last phase switches rotationOn off again. The phases share one step counter, which
 * goes back to 1 whenever a phase ends.
 */
#include "townsfolk/motion/ZRotateTweenAnimation.h"

#include "engine/scene/Node.h"
#include "frame/log/GDebug.h"

using namespace engine;

DESCRIBE(RotateClass, rotationOn, frame, speed)
DESCRIBE_LAYOUT(ZRotateTweenAnimation, Component, FIELDS(rotate, startAddOn, endDownOn, startAnimCure, endAnimCure),
                ACTIONS())

void ZRotateTweenAnimation::Init() {
    GDebug::Log("Start Rotate:");
    frame = 1;
    downStart = false;
    speed = rotate.speed;
    endsangle = node->LocalRotation().Euler().z;
    if (startAddOn && startAnimCure.keys.size() < 2) {
        GDebug::Warning.Log("start add curve have no keys");
        startAddOn = false;
    } else if (startAddOn && startAnimCure.after != Wrap::Clamp) {
        // A start curve that does not clamp has no end, so the phases after it are switched off.
        GDebug::Log("start dont want to stop");
        rotate.frame = 0;
        endDownOn = false;
    }
    if (endDownOn && endAnimCure.keys.size() < 2) {
        GDebug::Warning.Log("edd down curve have no keys");
        endDownOn = false;
    } else if (endDownOn && endAnimCure.after != Wrap::Clamp) {
        GDebug::Log("end dont want to stop");
    }
}

void ZRotateTweenAnimation::OnFixedUpdate() {
    // Switching off leaves the node at its present angle, and the next start runs Init again.
    if (!rotate.rotationOn) return void(isinited = false);
    if (!std::exchange(isinited, true)) Init();
    // An endless even spin has no use for an end curve.
    if (rotate.frame < 0) endDownOn = false;
    if (startAddOn) {
        if (!(startAddOn = Follow(startAnimCure, 0))) GDebug::Log("start stop rotate");
    } else if (!downStart) {
        SpinEvenly();
    } else if (!endDownOn || !Follow(endAnimCure, endsangle)) {
        if (std::exchange(endDownOn, false)) GDebug::Log("end stop rotate");
        rotate.rotationOn = isinited = false;
    }
}

bool ZRotateTweenAnimation::Follow(const Curve& curve, float fromAngle) {
    // Steps count from 0, and the speed gives only the direction here; at speed 0 the curve turns
    // nothing.
    const float step = float(frame++ - 1), sign = float((speed > 0) - (speed < 0));
    // A clamped curve of length 10 sets the angle in steps 0 to 10; the next call ends it.
    if (step > curve.Length() && curve.after == Wrap::Clamp) return frame = 1, false;
    // A curve value of 0.25 with a positive speed stands 90 degrees below fromAngle.
    node->SetLocalRotation(Quat::Euler({0, 0, fromAngle - curve(step) * sign * 360}));
    return true;
}

void ZRotateTweenAnimation::SpinEvenly() {
    if (rotate.frame != 0) {
        node->SetLocalRotation(node->LocalRotation() * Quat::Euler({0, 0, -speed}));
        // With 3 steps the counter reaches 2, 3 and 4, so the third turn also ends the phase. With
        // 0 the spin is left out.
        if (rotate.frame < 0 || float(++frame) <= rotate.frame) return;
        GDebug::Log("middle stop rotate");
    }
    // Taken again here, so that the end curve sets out from the angle reached and not from the
    // first one.
    endsangle = node->LocalRotation().Euler().z;
    frame = 1;
    downStart = true;
}
