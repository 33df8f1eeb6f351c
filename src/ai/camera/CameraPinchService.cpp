#include "ai/camera/CameraPinchService.h"

#include "ai/camera/RaycastService.h"
#include "engine/canvas/Input.h"

namespace Graywick::CameraControl {

float BaseCameraPinchService::Zoomed(float size, float spread) const {
    return std::max(minSize, std::min(size - spread * mPinchRadiu, maxSize));
}

void BaseCameraPinchService::OnLateUpdate() {
    if (!IsPinchable) return;
    constexpr int middleButton = 2;
    constexpr float pixelsToALine = 100;
    const auto& now = engine::The<engine::Input>().Now();
    mIsPinching = std::ranges::any_of(now.touches, [](auto& t) { return t.button == middleButton && t.IsDown(); });
    if (mIsPinching && now.wheel.y != 0) OnPinch(now.wheel.y * pixelsToALine);
}

void PerspectiveCameraPinchService::OnPinch(float spread) {
    mCurrentDistance = Zoomed(mCurrentDistance, spread);
    SetCameraDistance();
}

void PerspectiveCameraPinchService::SetCameraDistance() {
    if (const auto ground = BaseRaycastService::GroundAhead(*mCamera))
        mCamera->node->SetPosition(*ground - engine::Forward(*mCamera->node) * mCurrentDistance);
}

}  // namespace Graywick::CameraControl
