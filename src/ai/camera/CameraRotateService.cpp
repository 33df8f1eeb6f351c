/*
 * Turns a camera around a point, at once or in a glide. The direct turns pivot on the spot the
 * camera looks at. A glide works out its end pose first and then blends towards it, with a flag
 * set meanwhile that makes the controller refuse drags.
 */
#include "ai/camera/CameraRotateService.h"

#include "ai/camera/Glide.h"
#include "ai/camera/RaycastService.h"

namespace Graywick::CameraControl {

using engine::Vec3;

float BaseCameraRotateService::CurrentVerticalAngle() const {
    // Rounding can push the value just over 1, where asin has no result. Looking down with y =
    // -0.5 gives 30.
    return std::asin(std::min(std::abs(engine::Forward(*mCamera->node).y), 1.f)) / engine::Degree;
}

void BaseCameraRotateService::VerticalRotate(float angle) {
    const float now = CurrentVerticalAngle();
    // Only the part that stays within the limits is turned: at 40, with a maxAngle of 60, asking
    // for 30 turns by 20.
    engine::RotateAround(*mCamera->node, BaseRaycastService::GetCameraForwardPosition(*mCamera), Right(),
                         std::clamp(now + angle, minAngle, maxAngle) - now);
}

void BaseCameraRotateService::HorizontalRotate(float angle) {
    engine::RotateAround(*mCamera->node, BaseRaycastService::GetCameraForwardPosition(*mCamera), {0, 1, 0}, angle);
}

auto BaseCameraRotateService::RotateAround(const Node& trans, Vec3 center, Vec3 axis, float angle) -> Pose {
    const engine::Quat turn = engine::AngleAxis(angle, axis);
    return {center + turn * (trans.Position() - center), turn * trans.Rotation()};
}

void BaseCameraRotateService::DOVerticalRotate(Vec3 pos, float angle, float rotateDuration,
                                               std::function<void()> onComplete) {
    DOVerticalRotate(RotateAround(*mCamera->node, pos, Right(), angle), rotateDuration, std::move(onComplete));
}

void BaseCameraRotateService::DOVerticalRotate(Pose end, float rotateDuration, std::function<void()> onComplete) {
    mIsCameraAutoRotate = true;
    const Pose start{mCamera->node->Position(), mCamera->node->Rotation()};
    Glide(scope, rotateDuration, [this, start, end](float t) {
        // The position runs along a straight line, not an arc, so the distance to the pivot can
        // shrink on the way.
        mCamera->node->SetPosition(engine::Mix(start.position, end.position, t));
        mCamera->node->SetRotation(engine::Quat::Slerp(start.rotation, end.rotation, t));
    }).OnComplete([this, onComplete = std::move(onComplete)] {
        // Cleared before the callback, so that a new turn begun there keeps its own flag.
        mIsCameraAutoRotate = false;
        if (onComplete) onComplete();
    });
}

}  // namespace Graywick::CameraControl
