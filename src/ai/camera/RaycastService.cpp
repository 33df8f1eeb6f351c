/*
 * Makes a ray from a touch, by moving its origin for an orthographic camera and by turning its
 * direction for a perspective one, and hands it to the casts of the base class.
 */
#include "ai/camera/RaycastService.h"

#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"

namespace Graywick::CameraControl {

using engine::Ray;
using engine::RayHit;
using engine::Vec2;
using engine::Vec3;

static Vec2 FirstTouch() {
    const Vec3 at = EasyInput::GetTouchPosition(0);
    return {at.x, at.y};
}

std::optional<RayHit> BaseRaycastService::RaycastByDefaultTouchPosition(int layers) const {
    return RaycastByTouchPosition(FirstTouch(), layers);
}

std::vector<RayHit> BaseRaycastService::RaycastAllByDefaultTouchPosition(int layers) const {
    return RaycastAllByTouchPosition(FirstTouch(), layers);
}

std::optional<Vec3> BaseRaycastService::GroundAhead(const engine::Camera& camera) {
    const Ray ahead{camera.node->Position(), engine::Forward(*camera.node)};
    const auto hit = engine::Raycast(ahead, SceneLayer::Mask(SceneLayer::Ground));
    return hit ? std::optional(hit->point) : std::nullopt;
}

Vec3 OrthographicsRaycastService::ScreenPositionToOrthograhicCameraPosition(Vec2 touchPos) const {
    // On a screen of 1920 by 1080 with a size of 5, a touch at (960, 1080) is 540 pixels above the
    // middle; times 10 / 1080 that is 5 units up, the upper edge of the view.
    const Vec2 screen = mCamera->PixelSize(), middle{std::floor(screen.x / 2), std::floor(screen.y / 2)};
    const Vec2 aside = (touchPos - middle) * (2 * mCamera->orthographicSize / screen.y);
    return mCamera->node->Position() + mCamera->node->Rotation() * Vec3{aside.x, aside.y, 0};
}

Ray OrthographicsRaycastService::RayAt(Vec2 touchPosition) const {
    return {ScreenPositionToOrthograhicCameraPosition(touchPosition), engine::Forward(*mCamera->node)};
}

Ray PerspectiveRaycastService::RayAt(Vec2 touchPosition) const {
    const Vec3 eye = mCamera->node->Position();
    // The depth only has to lie ahead of the eye: every point under the touch gives the same
    // direction.
    return {eye, (mCamera->ToWorldAtDepth(touchPosition, 10) - eye).Unit()};
}

}  // namespace Graywick::CameraControl
