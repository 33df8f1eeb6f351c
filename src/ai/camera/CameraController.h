// The camera of room and town. The player drags and pinches it; features switch it off, let it glide, and ask it what
// lies under the finger. It brings the scene's touch dispatcher, and stands before the scene's controller.
#pragma once
#include "ai/camera/CameraMoveService.h"
#include "ai/camera/CameraPinchService.h"
#include "ai/camera/CameraRotateService.h"
#include "ai/camera/RaycastService.h"
#include "frame/single/Singletons.h"

namespace Graywick::CameraControl {

class CameraController : public SimpleSingleComponent<CameraController> {
  public:
    using Vec3 = engine::Vec3;
    using Done = std::function<void()>;

    // ---- switches and limits ----
    bool IsControllable() const { return mIsControllable; }
    void IsControllable(bool on) { mIsControllable = on; }
    bool IsMoveable() const { return mIsMoveable; }
    void IsMoveable(bool on);  // off stops the view at once
    bool IsPinchable() const { return pinch->IsPinchable; }
    void IsPinchable(bool on) { pinch->IsPinchable = on; }
    bool IsScreenEdgeMoveable() const { return move->IsScreenEdgeMoveable; }
    void IsScreenEdgeMoveable(bool on) { move->IsScreenEdgeMoveable = on; }
    float MoveSpeed() const { return move->MoveSpeed; }
    void MoveSpeed(float speed) { move->MoveSpeed = speed; }
    float MinPinchSize() const { return pinch->minSize; }
    void MinPinchSize(float size) { pinch->minSize = size; }
    float MaxPinchSize() const { return pinch->maxSize; }
    void MaxPinchSize(float size) { pinch->maxSize = size; }
    void SetCameraMoveArea(Ref<engine::BoxCollider> box) { move->SetMoveArea(std::move(box)); }
    void SetSubject(const engine::Bounds& subject) { move->subject = subject; }
    BaseCameraRotateService& Rotation() { return *rotate; }
    Ref<engine::Camera> Camera() const { return mCamera; }

    // What a room adds. While something else leads the camera, touches do nothing. A scene with a limiter says which
    // touches count; without one, all do that did not begin over the interface.
    std::function<bool()> isFollowerMoving, isLimiterTouching;

    // ---- at once, and gliding ----
    void SetOrthoSize(float size) { mCamera->orthographicSize = size; }
    void SetEulerAngle(Vec3 angle) { mCamera->node->SetRotation(engine::Quat::Euler(angle)); }
    void DOOrthoSize(float size, float zoomDuration);
    void DOEulerAngle(Vec3 angle, float moveDuration);
    // By the offset, by x half heights of the view along the ground, and by y half widths to the side.
    void DOMove(Vec3 offset, float x, float y, float moveDuration, Done onComplete = nullptr);
    void DOVerticalRotate(Vec3 pos, float angle, float rotateDuration, Done onComplete = nullptr);
    // Nothing moves or zooms the view meanwhile; afterwards everything does.
    void DOVerticalRotate(Vec3 endPos, Vec3 endAngle, float rotateDuration, Done onComplete = nullptr);

    // ---- questions; `layers` is a mask, `layer` a number ----
    Vec3 GetCameraForwardPosition() const { return BaseRaycastService::GetCameraForwardPosition(*mCamera); }
    Vec3 GetCameraForward() const { return move->GetCameraForward(); }
    Vec3 GetCameraRight() const { return move->GetCameraRight(); }
    static Vec3 GetIntersectWithLineAndPlane(Vec3 point, Vec3 direct, Vec3 planeNormal, Vec3 planePoint);
    std::optional<engine::RayHit> RaycastForward(Vec3 start, int layer) const;
    Vec3 GetOrthographicPositionWithOffset(float x, float y) const;
    Vec3 GetOrthographicToGridPositionWithOffset(int layer, float x, float y) const;
    std::optional<engine::RayHit> RaycastByDefaultTouch(int layers) const {
        return raycast->RaycastByDefaultTouchPosition(layers);
    }
    std::vector<engine::RayHit> RaycastAllByDefaultTouch(int layers) const {
        return raycast->RaycastAllByDefaultTouchPosition(layers);
    }

    void OnCreate() override;
    void OnStart() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    bool IsLed() const { return isFollowerMoving && isFollowerMoving(); }
    bool Counts(const EventData& event) const;
    bool MayDrag() const;
    bool MayPinch(bool isOnInterface) const;
    void OnTouchBegin(const EventData& event);
    void OnTouch(const EventData& event);
    void OnTouchEnd(const EventData& event);
    void OnPinchBegin(const EventData& event);

    bool mIsControllable = true, mIsMoveable = true;
    Ref<engine::Camera> mCamera;
    std::unique_ptr<BaseCameraMoveService> move;
    std::unique_ptr<BaseCameraPinchService> pinch;
    std::unique_ptr<BaseCameraRotateService> rotate;
    std::unique_ptr<BaseRaycastService> raycast;
};

}  // namespace Graywick::CameraControl
