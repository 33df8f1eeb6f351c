// Keeps a shadow on the ground below a character who flies.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ::Story {

class PumoShadow : public Component {
  public:
    void OnLateUpdate() override {
        const engine::Vec3 pos = node->Position();
        node->SetPosition({pos.x, 0, pos.z});
    }
    DESCRIBED
};

}  // namespace ZQ::Story
