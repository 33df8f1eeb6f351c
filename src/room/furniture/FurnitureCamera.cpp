#include "room/furniture/FurnitureCamera.h"

#include "ai/camera/CameraController.h"
#include "ai/camera/Glide.h"

using engine::Vec3;

DESCRIBE_LAYOUT(FurnitureCamera, Component, FIELDS(_moveSpeed), ACTIONS())

// The camera keeps its height, also for a piece on a wall. It goes by shares, so that its area holds it back on the way
// and not after it.
void FurnitureCamera::FollowTarget(Ref<Node> target) {
    if (!target) return;
    Stop();
    const auto& camera = *Graywick::CameraControl::CameraController::Instance();
    const Vec3 behind = camera.GetIntersectWithLineAndPlane(target->Position(), engine::Forward(*node), {0, 1, 0}, {});
    const Vec3 way = behind - camera.GetCameraForwardPosition();
    glide = Graywick::CameraControl::Glide(*this, _moveSpeed, [this, way, done = 0.f](float t) mutable {
        node->SetPosition(node->Position() + way * (t - std::exchange(done, t)));
    });
}
