// Casts the ray under a point of the screen into the scene. `layers` is a mask; the nearest hit comes first.
#pragma once
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"

namespace Graywick::CameraControl {

class BaseRaycastService {
  public:
    explicit BaseRaycastService(Ref<engine::Camera> camera) : mCamera(std::move(camera)) {}
    virtual ~BaseRaycastService() = default;

    std::optional<engine::RayHit> RaycastByTouchPosition(engine::Vec2 touchPosition, int layers) const {
        return engine::Raycast(RayAt(touchPosition), layers);
    }
    std::vector<engine::RayHit> RaycastAllByTouchPosition(engine::Vec2 touchPosition, int layers) const {
        return engine::RaycastAll(RayAt(touchPosition), layers);
    }
    // Under the first touch.
    std::optional<engine::RayHit> RaycastByDefaultTouchPosition(int layers) const;
    std::vector<engine::RayHit> RaycastAllByDefaultTouchPosition(int layers) const;

    // The ground in the middle of the view. The second form gives the origin where there is none.
    static std::optional<engine::Vec3> GroundAhead(const engine::Camera& camera);
    static engine::Vec3 GetCameraForwardPosition(const engine::Camera& camera) {
        return GroundAhead(camera).value_or(engine::Vec3{});
    }

  protected:
    virtual engine::Ray RayAt(engine::Vec2 touchPosition) const = 0;
    Ref<engine::Camera> mCamera;
};

class OrthographicsRaycastService : public BaseRaycastService {
  public:
    using BaseRaycastService::BaseRaycastService;
    engine::Vec3 ScreenPositionToOrthograhicCameraPosition(engine::Vec2 touchPos) const;

  private:
    engine::Ray RayAt(engine::Vec2 touchPosition) const override;
};

class PerspectiveRaycastService : public BaseRaycastService {
  public:
    using BaseRaycastService::BaseRaycastService;

  private:
    engine::Ray RayAt(engine::Vec2 touchPosition) const override;
};

}  // namespace Graywick::CameraControl
