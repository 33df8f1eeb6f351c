// Small cameramen that a scene may put on its main camera in place of the controller.
#pragma once
#include "engine/core/Signal.h"
#include "engine/scene/Component.h"

// Shifts the camera against the drags that the publisher on its node tells.
class CameraMover : public Component {
  public:
    void SetMoveCameraObserver();
    void RemoveMoveCameraObserver() { dragAmount.Disconnect(); }
    DESCRIBED

  private:
    engine::Connection dragAmount;
};

// Zooms by the pinch handler on its node.
class CameraPinch : public Component {
  public:
    float pinchMultiply = 0.002f, minZoom = 1, maxZoom = 2.5f;
    void OnStart() override;
    DESCRIBED
};

// Glides up into an overview, and down again.
class CameraEasing : public Component {
  public:
    float upDistance = 0, overViewAngle = 0, duration = 0;
    void MoveOverView() { Ease(true); }
    void MoveDefaultView() { Ease(false); }
    DESCRIBED

  private:
    void Ease(bool toOverView);
    bool isOverView = false;
};
