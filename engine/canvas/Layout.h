// What groups that place their children have in common.
#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/media/Sprite.h"

namespace engine {

enum class Align {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
};
DESCRIBED_ENUM(Align)

// The canvas asks all of them four times: for wished widths from below, then to give widths from above, then the same
// for heights. Axis 0 is the width.
class LayoutPart : public CanvasPart {
  public:
    using Places = std::vector<Placed>;
    virtual void Measure(Places& all, int me, int axis) {}
    virtual void Apply(Places& all, int me, int axis) {}
    void Join(Canvas& canvas, Placed& place) override;
};

// What a group should know of one of its children.
class LayoutElement : public CanvasPart {
  public:
    bool ignoreLayout = false;
    Vec2 minSize, preferredSize;  // 0: what its content wants
    Vec2 flexible;                // its share of the room that is left
    void Join(Canvas& canvas, Placed& place) override { place.element = this; }
    DESCRIBED
};

class LayoutGroup : public LayoutPart {
  public:
    Edges padding;
    Align childAlignment = Align::UpperLeft;
    DESCRIBED
};

}  // namespace engine
