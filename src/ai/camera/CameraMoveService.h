// Moves a camera over the ground by drags: eases through what was dragged, grows stiff at the rim of its area, and
// springs back into it.
#pragma once
#include <array>

#include "ai/input/EventData.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"

namespace Graywick::CameraControl {

class BaseCameraMoveService {
  public:
    explicit BaseCameraMoveService(Ref<engine::Camera> camera) : mCamera(std::move(camera)) {}
    virtual ~BaseCameraMoveService() = default;

    float MoveSpeed = 2;
    bool IsScreenEdgeMoveable = false;
    void SetMoveArea(Ref<engine::BoxCollider> box) { mMoveArea = std::move(box); }
    // What the middle of the view stays on. The area alone would let a small view leave what stands in it.
    std::optional<engine::Bounds> subject;

    void MoveBegin() { mIsTouching = true; }
    void CancelMove() { mIsTouching = false; }
    void Move(const EventData& event);
    // A drag in pixels, to the right and upward.
    void Move(float x, float y);
    void ScreenEdgeMove(const EventData& event);
    void ClearRemainDistance() { mRemainForwardDistance = mRemainRightDistance = {}; }
    // One frame of easing, and then of springing back.
    void MoveCamera();
    void MoveBack();

    // Along the ground.
    engine::Vec3 GetCameraForward() const;
    engine::Vec3 GetCameraRight() const;
    // How far the view would reach beyond the area with the camera there.
    engine::Vec3 GetMoveAreOffset(engine::Vec3 targetPos) const;

  protected:
    virtual std::array<engine::Ray, 4> ViewCorners(engine::Vec3 targetPos) const = 0;
    Ref<engine::Camera> mCamera;

  private:
    engine::Vec3 GetSubjectOffset(engine::Vec3 targetPos) const;
    static constexpr float mSmooth = 20;              // of what is left, how much a second covers
    static constexpr float mMaxOverDistance = 0.05f;  // three of these beyond the area, a drag adds nothing
    static constexpr float mKeyboardSpeed = 1000;     // pixels a second at the screen's edge
    engine::Vec3 mRemainRightDistance, mRemainForwardDistance;
    Ref<engine::BoxCollider> mMoveArea;
    bool mIsTouching = false;
};

// Screens that are wider than 16:9 are measured as 16:9.
class OrthographicCameraMoveService : public BaseCameraMoveService {
  public:
    using BaseCameraMoveService::BaseCameraMoveService;

  private:
    std::array<engine::Ray, 4> ViewCorners(engine::Vec3 targetPos) const override;
};

// Measures the camera where it stands.
class PerspectiveCameraMoveService : public BaseCameraMoveService {
  public:
    explicit PerspectiveCameraMoveService(Ref<engine::Camera> camera) : BaseCameraMoveService(std::move(camera)) {
        MoveSpeed = 0.5f;
    }

  private:
    std::array<engine::Ray, 4> ViewCorners(engine::Vec3 targetPos) const override;
};

}  // namespace Graywick::CameraControl
