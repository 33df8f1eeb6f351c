// Turns its model about the upright axis while a finger moves sideways anywhere on the screen.
#pragma once
#include "engine/scene/Component.h"

class SwipeModelRotate : public Component {
  public:
    float swipeRotPower = 0;  // the last turn, in degrees
    void OnUpdate() override;
    DESCRIBED
};
