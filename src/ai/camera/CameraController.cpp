/*
 * Turns touches, pinches and the wheel into motion of one camera, and lets features glide it or
 * cast rays from it. OnCreate picks the services that do the work, and OnStart connects them to
 * the touch dispatcher. A drag only adds to a distance that the move service still owes;
 * OnLateUpdate pays it out frame by frame, while a pinch acts at once. Whether an event gets
 * through depends on shared state: who leads the camera, the switches for control and motion, and
 * whether a pinch or an automatic turn is under way.
 */
#include "ai/camera/CameraController.h"

#include "ai/Hooks.h"
#include "ai/camera/Glide.h"
#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"

namespace Graywick::CameraControl {

using engine::Quat;
using engine::Vec3;

DESCRIBE_LAYOUT(CameraController, Component, FIELDS(), ACTIONS())

void CameraController::OnCreate() {
    SimpleSingleComponent::OnCreate();
    mCamera = node->Get<engine::Camera>();
    if (!mCamera) mCamera = engine::Camera::Main();
    rotate = std::make_unique<BaseCameraRotateService>(mCamera);
    // The projection is read once. A camera that changes it later keeps the services it was given
    // here.
    if (mCamera->orthographic) {
        move = std::make_unique<OrthographicCameraMoveService>(mCamera);
        pinch = std::make_unique<OrthographicsCameraPinchService>(mCamera);
        raycast = std::make_unique<OrthographicsRaycastService>(mCamera);
    } else {
        move = std::make_unique<PerspectiveCameraMoveService>(mCamera);
        pinch = std::make_unique<PerspectiveCameraPinchService>(mCamera);
        raycast = std::make_unique<PerspectiveRaycastService>(mCamera);
    }
    // Sets a perspective camera at its starting distance from the ground it looks at; for an
    // orthographic one it does nothing.
    pinch->Init();
    // Needed by OnStart, which takes EasyInput::Instance() without testing it.
    node->GetOrAdd<EasyInput>();
}

// One of two fingers went down there.
static bool IsOnInterface(const EventData& event) {
    return event.GetTouchData(0)->isPointerOnGameObject || event.GetTouchData(1)->isPointerOnGameObject;
}

void CameraController::OnStart() {
    EasyInput& input = *EasyInput::Instance();
    input.AddLateUpdateListener(*this, TouchType::TouchBegin, 0, [this](auto& e) { OnTouchBegin(e); });
    input.AddLateUpdateListener(*this, TouchType::Touch, 0, [this](auto& e) { OnTouch(e); });
    input.AddLateUpdateListener(*this, TouchType::TouchEnd, 0, [this](auto& e) { OnTouchEnd(e); });
    input.AddGlobalLateUpdateListener(*this, TouchType::TwoFingerBegin, [this](auto& e) { OnPinchBegin(e); });
    // The conditions are asked again at each step, so a panel that opens in the middle of a pinch
    // stops the zoom.
    input.AddGlobalLateUpdateListener(*this, TouchType::TwoFinger, [this](auto& e) {
        if (MayPinch(IsOnInterface(e)) && IsPinchable() && mIsControllable) pinch->OnPinch(e.deltaTwoFingerDistance);
    });
    input.AddGlobalLateUpdateListener(*this, TouchType::TwoFingerEnd, [this](auto&) {
        if (!IsLed() && IsPinchable() && mIsControllable) pinch->CancelPinch();
    });
    // Goes past Counts and MayDrag: here only a leader of the camera holds the edge motion back,
    // and ScreenEdgeMove tests its own switch.
    input.AddListener(*this, TouchType::Touch, 0, [this](auto& e) {
        if (!IsLed()) move->ScreenEdgeMove(e);
    });
}

void CameraController::OnLateUpdate() {
    if (mIsMoveable) move->MoveCamera();
    // ReadWheel runs even while control is off, because it also renews IsPinching, which MayDrag
    // asks about.
    if (const float spread = pinch->ReadWheel(); spread != 0 && mIsControllable) {
        const engine::Vec2 pointer = engine::The<engine::Input>().Now().pointer;
        if (MayPinch(EventData::IsPointerOverUIObject(pointer))) pinch->OnPinch(spread);
    }
}

void CameraController::IsMoveable(bool on) {
    mIsMoveable = on;
    // While motion is off MoveCamera isn't called, so a distance left over would wait and carry
    // the view off once motion is on again.
    if (!on) move->ClearRemainDistance();
}

// ---- touches ----

bool CameraController::Counts(const EventData& event) const {
    return !IsLed() && (isLimiterTouching ? isLimiterTouching() : !event.currentTouch->isPointerOnGameObject);
}

bool CameraController::MayDrag() const {
    return !rotate->IsCameraAutoRotate() && mIsControllable && mIsMoveable && !pinch->IsPinching();
}

bool CameraController::MayPinch(bool isOnInterface) const {
    return !isOnInterface && !IsLed() && !engine::The<AiHooks>().isDressUpPanelActive();
}

void CameraController::OnTouchBegin(const EventData& event) {
    if (!Counts(event)) return;
    move->CancelMove();
    pinch->CancelPinch();
    // The drag was cancelled just above, so a touch that may not drag now moves nothing later
    // either, even if dragging is allowed before the finger lifts.
    if (MayDrag()) move->MoveBegin();
}

void CameraController::OnTouch(const EventData& event) {
    if (Counts(event) && MayDrag()) move->Move(event);
}

void CameraController::OnTouchEnd(const EventData& event) {
    // Outside fitting the drag flag stays set until the next touch or pinch that counts.
    // CancelMove clears only that flag, so the distance already dragged still eases out.
    if (Counts(event) && engine::The<AiHooks>().isFitting() && MayDrag()) move->CancelMove();
}

void CameraController::OnPinchBegin(const EventData& event) {
    if (!MayPinch(IsOnInterface(event))) return;
    move->CancelMove();
    pinch->CancelPinch();
}

// ---- glides ----

void CameraController::DOOrthoSize(float size, float zoomDuration) {
    Glide(*this, zoomDuration,
          [this, from = mCamera->orthographicSize, size](float t) { SetOrthoSize(engine::Mix(from, size, t)); });
}

void CameraController::DOEulerAngle(Vec3 angle, float moveDuration) {
    Glide(*this, moveDuration, [this, from = mCamera->node->Rotation(), to = Quat::Euler(angle)](float t) {
        mCamera->node->SetRotation(Quat::Slerp(from, to, t));
    });
}

void CameraController::DOMove(Vec3 offset, float x, float y, float moveDuration, Done onComplete) {
    const float size = mCamera->orthographicSize;
    const Vec3 from = mCamera->node->Position(), right = mCamera->node->Rotation() * Vec3{1, 0, 0};
    // With a size of 5 and an aspect of 1.6, x = 1 goes 5 forward along the ground and y = 0.5
    // goes 4 to the right.
    const Vec3 to = from + offset + GetCameraForward() * (size * x) + right * (mCamera->Aspect() * size * y);
    Glide(*this, moveDuration, [this, from, to](float t) {
        mCamera->node->SetPosition(engine::Mix(from, to, t));
    }).OnComplete(std::move(onComplete));
}

void CameraController::DOVerticalRotate(Vec3 pos, float angle, float rotateDuration, Done onComplete) {
    rotate->DOVerticalRotate(pos, angle, rotateDuration, std::move(onComplete));
}

void CameraController::DOVerticalRotate(Vec3 endPos, Vec3 endAngle, float rotateDuration, Done onComplete) {
    // Also drops what is left of a drag, which would otherwise be added to the end position after
    // the turn.
    IsMoveable(false);
    mIsControllable = false;
    rotate->DOVerticalRotate({endPos, Quat::Euler(endAngle)}, rotateDuration, [this, onComplete] {
        // Both switches go on whatever they were before, and ahead of the callback, so that
        // onComplete can still switch them off.
        mIsMoveable = mIsControllable = true;
        if (onComplete) onComplete();
    });
}

// ---- questions ----

Vec3 CameraController::GetIntersectWithLineAndPlane(Vec3 point, Vec3 direct, Vec3 planeNormal, Vec3 planePoint) {
    return point + direct.Unit() * (Dot(planePoint - point, planeNormal) / Dot(direct, planeNormal));
}

std::optional<engine::RayHit> CameraController::RaycastForward(Vec3 start, int layer) const {
    return engine::Raycast({start, engine::Forward(*mCamera->node)}, SceneLayer::Mask(layer));
}

Vec3 CameraController::GetOrthographicPositionWithOffset(float x, float y) const {
    return mCamera->node->Position() - mCamera->node->Rotation() * Vec3{x, y, 0};
}

Vec3 CameraController::GetOrthographicToGridPositionWithOffset(int layer, float x, float y) const {
    const auto hit = RaycastForward(GetOrthographicPositionWithOffset(x, y), layer);
    // A miss gives the origin, which the caller can't tell from a hit there.
    return hit ? hit->point : Vec3{};
}

}  // namespace Graywick::CameraControl
