// Keeps a node that fills its parent from growing too tall: an upright window then shows a novel's picture as a band
// across its middle, and not a sliver of it blown up.
#pragma once
#include "engine/scene/Component.h"

namespace engine::novel {

class NovelFrame : public Component {
  public:
    void OnLateUpdate() override;
    DESCRIBED

  private:
    float mostHeight = 0.75f;  // as a share of the width
};

}  // namespace engine::novel
