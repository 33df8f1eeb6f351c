#include "room/furniture/FurnitureCamera.h"

#include "ai/camera/CameraController.h"

using engine::Vec3;

DESCRIBE_LAYOUT(FurnitureCamera, Component, FIELDS(_moveSpeed), ACTIONS())

// The camera keeps its height, also for a piece on a wall.
void FurnitureCamera::FollowTarget(Ref<Node> target) {
    if (!target) return;
    Stop();
    const auto& camera = *Graywick::CameraControl::CameraController::Instance();
    const Vec3 behind = camera.GetIntersectWithLineAndPlane(target->Position(), engine::Forward(*node), {0, 1, 0}, {});
    const Vec3 from = node->Position(), to = from + behind - camera.GetCameraForwardPosition();
    glide = engine::Tween::Of(*this, _moveSpeed,
                              [this, from, to](float t) { node->SetPosition(engine::Mix(from, to, t)); });
}
