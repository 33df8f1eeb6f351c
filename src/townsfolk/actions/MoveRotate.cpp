/*
 * Turns a node from the rotation it had at construction to a target rotation, one interpolated
 * step per call of Rotate, and then reports the end once through the callback.
 */
#include "townsfolk/actions/MoveRotate.h"

#include "engine/world/Geometry.h"
#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

using namespace engine;

MoveRotate::MoveRotate(Node& turned, Vec3 eulerAngles, std::function<void()> finish)
    : mGO(turned),
      startQuaternion(turned.Rotation()),
      endQuaternion(Quat::Euler(eulerAngles)),
      finishCallBack(std::move(finish)) {}

MoveRotate MoveRotate::Towards(Node& turned, Vec3 point) {
    const Vec3 way = point - turned.Position();
    // A point straight above or below gives no heading, so the node keeps its present one.
    if (std::hypot(way.x, way.z) < 0.001f) return {turned, turned.Rotation().Euler()};
    return {turned, {0, std::atan2(way.x, way.z) / Degree, 0}};
}

bool MoveRotate::Rotate(float rotateDuration) {
    if (isStop) return false;
    if (t > rotateDuration) {
        isStop = true;
        // Emptied before it runs, so the callback cannot be run a second time.
        if (finishCallBack) std::exchange(finishCallBack, nullptr)();
        return false;
    }
    const bool isFirst = t == 0;
    t += float(The<Clock>().Delta());
    mGO->SetRotation(Quat::Slerp(startQuaternion, endQuaternion, t < rotateDuration ? t / rotateDuration : 1));
    if (isFirst)
        if (const auto chooser = mGO->Get<JHUnitAnimation>()) chooser->ForceWalk();
    return true;
}

}  // namespace ZQ
