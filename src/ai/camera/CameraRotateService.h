// Turns a camera about a point on the ground, at once or in a glide.
#pragma once
#include "engine/core/Tween.h"
#include "engine/world/Camera.h"

namespace Graywick::CameraControl {

class BaseCameraRotateService {
  public:
    struct Pose {
        engine::Vec3 position;
        engine::Quat rotation;
    };
    explicit BaseCameraRotateService(Ref<engine::Camera> camera) : mCamera(std::move(camera)) {}

    // Kept for callers; no drag turns the camera.
    float RotateSpeed = 10;
    bool IsVerticalRotateable = false, IsHorizontalRotateable = false;
    float minAngle = 20, maxAngle = 55;

    // Degrees: 0 looks level, 90 straight down.
    float CurrentVerticalAngle() const;
    void VerticalRotate(float angle);
    void HorizontalRotate(float angle);
    // About the camera's right axis through `pos`; or to a pose.
    void DOVerticalRotate(engine::Vec3 pos, float angle, float rotateDuration, std::function<void()> onComplete);
    void DOVerticalRotate(Pose end, float rotateDuration, std::function<void()> onComplete);
    bool IsCameraAutoRotate() const { return mIsCameraAutoRotate; }

    // Where the node would be; it is not moved.
    static Pose RotateAround(const Node& trans, engine::Vec3 center, engine::Vec3 axis, float angle);
    static engine::Vec3 Rotate(engine::Vec3 pos, engine::Vec3 axis, float angle) {
        return engine::AngleAxis(angle, axis) * pos;
    }

  private:
    engine::Vec3 Right() const { return mCamera->node->Rotation() * engine::Vec3{1, 0, 0}; }
    Scope scope;
    Ref<engine::Camera> mCamera;
    bool mIsCameraAutoRotate = false;
};

}  // namespace Graywick::CameraControl
