// Its descendants are seen and touched only inside its rectangle.
#pragma once
#include "engine/canvas/Canvas.h"

namespace engine {

class Mask : public CanvasPart {
  public:
    void Join(Canvas&, Placed& place) override { place.mask = this; }
    DESCRIBED
};

}  // namespace engine
