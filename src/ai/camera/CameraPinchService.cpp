/*
 * Turns finger spread and wheel into zoom, kept between minSize and maxSize.
 */
#include "ai/camera/CameraPinchService.h"

#include "ai/camera/RaycastService.h"
#include "engine/canvas/Input.h"

namespace Graywick::CameraControl {

// A spread of 100 pixels takes off 0.9, so 3 becomes 2.1; a spread of 200 stops at a minSize of 2.
float BaseCameraPinchService::Zoomed(float size, float spread) const {
    return std::max(minSize, std::min(size - spread * mPinchRadiu, maxSize));
}

float BaseCameraPinchService::ReadWheel() {
    if (!IsPinchable) return 0;
    constexpr float pixelsToALine = 100;
    const auto& input = engine::The<engine::Input>();
    const auto* button = input.Find(engine::MiddleButton);
    // Stored even when the wheel is still, so the held button alone keeps drags off.
    mIsPinching = button && button->IsDown();
    return mIsPinching ? input.Now().wheel.y * pixelsToALine : 0;
}

void PerspectiveCameraPinchService::OnPinch(float spread) {
    mCurrentDistance = Zoomed(mCurrentDistance, spread);
    SetCameraDistance();
}

void PerspectiveCameraPinchService::SetCameraDistance() {
    // Steps back from the point looked at, which therefore stays in the middle. With no ground
    // ahead the camera stays put.
    if (const auto ground = BaseRaycastService::GroundAhead(*mCamera))
        mCamera->node->SetPosition(*ground - engine::Forward(*mCamera->node) * mCurrentDistance);
}

}  // namespace Graywick::CameraControl
