// Base of the animations that move and scale things of the scene along a curve.
#pragma once
#include "engine/scene/Component.h"

class ThreeDTweenAnimation : public Component {
  public:
    bool play = false;
    bool useStopTime = false;
    float stopTime = 0;  // seconds after the start at which it stops; 0: never
    DESCRIBED

  protected:
    bool isInited = false;  // the derived one has read where it begins
    double startTime = 0;
};
