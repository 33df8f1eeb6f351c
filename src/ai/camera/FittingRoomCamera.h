// Draws its node, and whatever else is put on the fitting layer, over the scene from the main camera's point of view.
#pragma once
#include "engine/world/Camera.h"

class FittingRoomCamera : public Component {
  public:
    void OnStart() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<engine::Camera> mainCamera, fittingRoomCamera;
};
