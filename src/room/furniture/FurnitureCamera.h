// Lets the camera glide to a piece that has just come into the room. Touches wait meanwhile.
#pragma once
#include "engine/core/Tween.h"
#include "frame/single/Singletons.h"

class FurnitureCamera : public SimpleSingleComponent<FurnitureCamera> {
  public:
    void FollowTarget(Ref<Node> target);
    void Stop() { glide.Kill(); }
    bool IsMove() const { return glide.IsActive(); }
    DESCRIBED

  private:
    float _moveSpeed = 0.5f;  // seconds
    engine::Tween glide;
};
