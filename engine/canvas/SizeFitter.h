// Sizes its own rectangle to what its content wants.
#pragma once
#include "engine/canvas/Layout.h"

namespace engine {

class SizeFitter : public LayoutPart {
  public:
    bool horizontal = false, vertical = true;
    void Join(Canvas& canvas, Placed& place) override;
    void Measure(Places& all, int me, int axis) override;
    void Apply(Places& all, int me, int axis) override;
    DESCRIBED
};

}  // namespace engine
