// Spins its node about z: up along a curve, evenly for a number of steps, and down along another curve. The curves
// count fixed steps and give whole turns; one that does not stop at its last key never ends.
#pragma once
#include "engine/core/Curve.h"
#include "engine/scene/Component.h"

struct RotateClass {
    bool rotationOn = false;
    float frame = 3;   // steps of even spin; below 0 for ever
    float speed = 20;  // degrees a step
    DESCRIBED
};

class ZRotateTweenAnimation : public Component {
  public:
    RotateClass rotate;
    bool startAddOn = false, endDownOn = false;  // each is spent by one spin
    engine::Curve startAnimCure, endAnimCure;

    void OnFixedUpdate() override;
    DESCRIBED

  private:
    void Init();
    // False when the curve is over.
    bool Follow(const engine::Curve& curve, float fromAngle);
    void SpinEvenly();

    bool isinited = false, downStart = false;
    int frame = 1;
    float speed = 0, endsangle = 0;
};
