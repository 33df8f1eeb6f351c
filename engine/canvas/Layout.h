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

inline float& Part(Vec2& v, int axis) { return axis ? v.y : v.x; }
inline float Part(const Vec2& v, int axis) { return axis ? v.y : v.x; }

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

  protected:
    // The places of the children that take part.
    static std::vector<int> Children(const Places& all, int me);
    // What the padding takes at the left or upper side, and at both.
    float Before(int axis) const { return axis ? padding.top : padding.left; }
    float Around(int axis) const { return axis ? padding.top + padding.bottom : padding.left + padding.right; }
    // 0: at the left or upper side, 1: at the other one.
    float Alignment(int axis) const { return float(axis ? int(childAlignment) / 3 : int(childAlignment) % 3) / 2; }
    // How large a child is by itself, also when it was made to fill its parent.
    static float Own(const Placed& child, int axis);
    // Puts one side of a rectangle; `from` is the distance from the parent's left or upper side.
    static void Put(Rect& rect, int axis, float from, float size);
};

}  // namespace engine
