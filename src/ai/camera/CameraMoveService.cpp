/*
 * Shifts a camera over the ground and holds its view within an area. Move turns pixels into a
 * distance along the ground and adds it to two remainders, one forward and one to the right.
 * MoveCamera, called once a frame, pays out a share of both and then lets MoveBack undo part of
 * any overshoot. Both Move and MoveBack measure the overshoot by GetMoveAreOffset, which follows
 * the corners of the view down to the ground; the subclasses supply these corners.
 */
#include "ai/camera/CameraMoveService.h"

#include "engine/canvas/Screen.h"

namespace Graywick::CameraControl {

using engine::Ray;
using engine::The;
using engine::Vec3;

namespace {

// Less than this is no motion: a camera that never comes to rest would be drawn for ever.
constexpr float rest = 1e-4f;

Vec3 Level(Vec3 v) { return Vec3{v.x, 0, v.z}.Unit(); }
float FrameTime() { return float(The<engine::Clock>().Delta()); }

// The share of a drag that counts, when the view is `beyond` its area along the drag's axis.
float RubberBand(float drag, float beyond, float reference) {
    // Opposite signs mean that the drag leads further out, since the view moves against the
    // finger. Inside the area the share is cos 45°, about 0.71. It rises to 1 at one reference
    // beyond, is back at 0.71 at two, and reaches 0 at three, where the min holds it. The max
    // catches a cosine rounded to just below zero.
    const float out = drag * beyond < 0 ? std::abs(beyond) : 0;
    return std::max(0.f, std::cos(45 * engine::Degree * (1 - std::min(out / reference, 3.f))));
}

// At 60 frames a second the share is 1/3, so 0.9 gives a step of 0.3 and leaves 0.6. A tiny
// remainder is dropped, or it would shrink for ever without reaching zero.
Vec3 TakeStep(Vec3& remain, float share) {
    const Vec3 step = remain * share;
    remain = remain.Length() < rest ? Vec3{} : remain - step;
    return step;
}

}  // namespace

Vec3 BaseCameraMoveService::GetCameraForward() const { return Level(engine::Forward(*mCamera->node)); }
Vec3 BaseCameraMoveService::GetCameraRight() const { return Level(mCamera->node->Rotation() * Vec3{1, 0, 0}); }

void BaseCameraMoveService::Move(const EventData& event) {
    if (mIsTouching) Move(event.currentTouch->touch.delta.x, event.currentTouch->touch.delta.y);
}

void BaseCameraMoveService::Move(float x, float y) {
    const Vec3 forward = GetCameraForward(), right = GetCameraRight();
    // How steeply the camera looks down, from 0 to 1. It is a divisor below, so a level or upward
    // view takes no drag.
    const float down = -engine::Forward(*mCamera->node).y;
    if (down <= 0) return;
    // Measured where the camera will be once the remainders are paid out, so a fast drag grows
    // stiff before the view gets there.
    const Vec3 beyond = GetMoveAreOffset(mCamera->node->Position() + mRemainForwardDistance + mRemainRightDistance);
    // A speed of 2, a size of 5 and a screen 1000 pixels high give 0.01 units a pixel.
    const float perPixel = MoveSpeed * mCamera->orthographicSize / The<engine::Screen>().Size().y;
    // A slanted view spreads a pixel over more ground: looking down by 30°, down is 0.5 and the
    // distance doubles.
    mRemainForwardDistance +=
        forward * (-y * perPixel / down * RubberBand(y, Dot(beyond, forward), mMaxOverDistance / down));
    mRemainRightDistance += right * (-x * perPixel * RubberBand(x, Dot(beyond, right), mMaxOverDistance));
}

void BaseCameraMoveService::ScreenEdgeMove(const EventData& event) {
    if (!IsScreenEdgeMoveable) return;
    const auto& screen = The<engine::Screen>();
    const float centimetre = screen.Dpi() / 2.54f, step = mKeyboardSpeed * FrameTime();
    // A finger within a centimetre of the right or upper edge acts as a drag away from it, so the
    // view moves towards that edge.
    const auto along = [=](float at, float size) {
        return at >= size - centimetre ? -step : at <= centimetre ? step : 0;
    };
    const engine::Vec2 at = event.currentTouch->touch.position;
    Move(along(at.x, screen.Size().x), along(at.y, screen.Size().y));
}

void BaseCameraMoveService::MoveCamera() {
    const float share = std::min(FrameTime() * mSmooth, 1.f);  // a long frame must not carry the view past the finger
    const Vec3 step = TakeStep(mRemainForwardDistance, share) + TakeStep(mRemainRightDistance, share);
    if (step != Vec3{}) mCamera->node->SetPosition(mCamera->node->Position() + step);
    MoveBack();
}

// Works at half the rate of the easing: at 60 frames a second, a sixth of the overshoot goes in
// each frame.
void BaseCameraMoveService::MoveBack() {
    const Vec3 position = mCamera->node->Position(), beyond = GetMoveAreOffset(position);
    // A long frame must not throw the view out on the other side.
    if (beyond.Length() > rest)
        mCamera->node->SetPosition(position - beyond * std::min(FrameTime() * mSmooth / 2, 1.f));
}

Vec3 BaseCameraMoveService::GetMoveAreOffset(Vec3 targetPos) const {
    Vec3 largest;
    if (!mMoveArea) return largest;
    // Only the corner that lies furthest out counts. The ground is the plane y = 0: a ray from
    // height 10 that falls by 0.5 a unit meets it after 20 units.
    for (const Ray& corner : ViewCorners(targetPos)) {
        if (corner.along.y == 0) continue;
        const Vec3 ground = corner.At(-corner.from.y / corner.along.y);
        const Vec3 offset = ground - mMoveArea->ClosestPoint(ground);
        if (Dot(offset, offset) > Dot(largest, largest)) largest = offset;
    }
    // The larger of the two offsets wins; they are not added. Without an area the subject isn't
    // looked at either.
    const Vec3 astray = GetSubjectOffset(targetPos);
    return astray.Length() > largest.Length() ? astray : largest;
}

// Along the ground, at that height of the subject at which it is least.
Vec3 BaseCameraMoveService::GetSubjectOffset(Vec3 targetPos) const {
    const Vec3 forward = engine::Forward(*mCamera->node);
    if (!subject || forward.y >= 0) return {};
    // Starts out longer than a real offset, so the first height replaces it.
    Vec3 least{std::numeric_limits<float>::max(), 0, 0};
    for (const float height : {subject->Min().y, subject->center.y, subject->Max().y}) {
        const Vec3 middle = targetPos + forward * ((height - targetPos.y) / forward.y);
        const Vec3 offset = middle - subject->ClosestPoint(middle);
        if (offset.Length() < least.Length()) least = offset;
    }
    return least;
}

std::array<Ray, 4> OrthographicCameraMoveService::ViewCorners(Vec3 targetPos) const {
    const engine::Quat turn = mCamera->node->Rotation();
    const float height = mCamera->orthographicSize, width = std::min(1920.f / 1080, mCamera->Aspect()) * height;
    // The rays are parallel and start around targetPos, so a place can be measured before the
    // camera goes there.
    const auto corner = [&](float x, float y) { return Ray{targetPos + turn * Vec3{x, y, 0}, turn * Vec3{0, 0, 1}}; };
    return {corner(-width, height), corner(-width, -height), corner(width, height), corner(width, -height)};
}

// The position passed in isn't used: these corners leave out the distance a drag still owes, while
// the subject's offset counts it.
std::array<Ray, 4> PerspectiveCameraMoveService::ViewCorners(Vec3) const {
    const auto corner = [this](float x, float y) { return mCamera->ToRay(mCamera->PixelSize() * engine::Vec2{x, y}); };
    return {corner(1, 1), corner(0, 1), corner(0, 0), corner(1, 0)};
}

}  // namespace Graywick::CameraControl
