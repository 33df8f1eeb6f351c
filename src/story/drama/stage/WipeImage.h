// Covers the screen with puffs that grow from one corner to the other, until all is one colour.
#pragma once
#include "engine/canvas/Image.h"

namespace ZQ {

class WipeImage : public engine::Image {
  public:
    float Progress = 1;  // 1: clear, 0: covered
    float Edge = 0;      // 0 to 1: how solid the puffs are

    void Paint(engine::Painter& painter, engine::Box box) override;
    DESCRIBED
};

}  // namespace ZQ
