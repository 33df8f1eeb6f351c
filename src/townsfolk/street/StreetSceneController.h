// The street scene's touches: a finger carries the walker that it lands on, or else pushes the view over the ground.
#pragma once
#include <optional>

#include "frame/OrvelUIEngine.h"

namespace ZQ {

class StreetSceneController : public OrvelUI::OrvelUISceneController {
  public:
    float camMoveRate = 0.6f;

    void OnStart() override { StartOrvelUI(); }
    void OnUpdate() override;
    DESCRIBED

  private:
    void Press();
    void Hold();
    void Release();

    bool onDrag = false;
    Ref<Node> avator;
    std::optional<engine::Vec3> preHitPos;  // the last ground under the finger
    engine::Vec3 offset;                    // from there to the walker
};

}  // namespace ZQ
