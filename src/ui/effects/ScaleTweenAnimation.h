// Scales its node from one size to another along a curve, or along one for each axis.
#pragma once
#include "engine/core/Curve.h"
#include "ui/widgets/ThreeDTweenAnimation.h"

class ScaleTweenAnimation : public ThreeDTweenAnimation {
  public:
    bool fromThis = false;  // begins with the size that the node has
    engine::Vec3 startSize, endSize;
    bool separate = false;
    engine::Curve scaleCurve, xScaleCurve, yScaleCurve, zScaleCurve;

    void OnFixedUpdate() override;
    DESCRIBED

  private:
    void InitData();
    void GiveUp(const char* warning);
    std::array<engine::Curve*, 3> Curves();
};
