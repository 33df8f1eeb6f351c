// Zooms a camera by two fingers, or by the wheel while the middle button is held.
#pragma once
#include "engine/world/Camera.h"

namespace Graywick::CameraControl {

class BaseCameraPinchService {
  public:
    BaseCameraPinchService(Ref<engine::Camera> camera, float min, float max)
        : minSize(min), maxSize(max), mCamera(std::move(camera)) {}
    virtual ~BaseCameraPinchService() = default;

    bool IsPinchable = true;
    float minSize, maxSize;
    bool IsPinching() const { return mIsPinching; }
    void CancelPinch() { mIsPinching = false; }

    virtual void Init() {}

    // By how many pixels the fingers have spread.
    virtual void OnPinch(float spread) = 0;
    // By how many pixels the wheel spreads two fingers in this frame: it counts while the middle button is held.
    float ReadWheel();

  protected:
    float Zoomed(float size, float spread) const;
    Ref<engine::Camera> mCamera;

  private:
    static constexpr float mPinchRadiu = 0.009f;  // zoom to a pixel
    bool mIsPinching = false;
};

// Changes how much the camera sees.
class OrthographicsCameraPinchService : public BaseCameraPinchService {
  public:
    explicit OrthographicsCameraPinchService(Ref<engine::Camera> camera)
        : BaseCameraPinchService(std::move(camera), 2, 5) {}
    void OnPinch(float spread) override { mCamera->orthographicSize = Zoomed(mCamera->orthographicSize, spread); }
};

// Changes how far it is from the ground that it looks at.
class PerspectiveCameraPinchService : public BaseCameraPinchService {
  public:
    explicit PerspectiveCameraPinchService(Ref<engine::Camera> camera)
        : BaseCameraPinchService(std::move(camera), 10, 40) {}
    void Init() override { SetCameraDistance(); }
    void OnPinch(float spread) override;

  private:
    void SetCameraDistance();
    float mCurrentDistance = 30;
};

}  // namespace Graywick::CameraControl
