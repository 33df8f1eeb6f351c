// Shapes a piece's template into a plain box, which stands in while the piece has no model.
#pragma once
#include "engine/scene/Node.h"

class FurnitureCreater : public Component {
  public:
    bool load = false;  // set it, and the next frame shapes the box
    int x = 0, z = 0, y = 0;
    float unit = 0.5f;

    void Load();
    void OnUpdate() override;
    DESCRIBED
};
