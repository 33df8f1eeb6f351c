// Moves its node between two local positions, along one curve or along one for each axis. The curves count seconds.
#pragma once
#include "engine/core/Curve.h"
#include "ui/widgets/ThreeDTweenAnimation.h"

class MoveTweenAnimation : public ThreeDTweenAnimation {
  public:
    bool fromHere = false, separate = false;
    engine::Vec3 fromlocalPosition, tolocalPosition;
    engine::Curve moveCurve, xMoveCurve, yMoveCurve, zMoveCurve;

    void OnFixedUpdate() override;
    DESCRIBED

  private:
    // Both are false when there is nothing more to do.
    bool Init();
    bool Move();
    // By axis.
    std::array<const engine::Curve*, 3> Curves() const;
};
