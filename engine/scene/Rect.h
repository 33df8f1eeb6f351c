// A node's rectangle on the canvas. Its corners hang on the parent's: anchors are shares of the parent's rectangle
// (0,0 lower left, 1,1 upper right), offsets are canvas units. Sizes are right whenever they are asked for.
#pragma once
#include "engine/scene/Node.h"

namespace engine {

class Rect : public Component {
  public:
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    Vec2 Pivot() const { return pivot; }
    // The pivot's distance from its place among the anchors.
    Vec2 AnchoredPosition() const { return anchoredPosition; }
    // What the size has beyond the distance of the anchors.
    Vec2 SizeDelta() const { return sizeDelta; }
    void SetAnchors(Vec2 min, Vec2 max) { anchorMin = min, anchorMax = max; }
    void SetPivot(Vec2 p) { pivot = p; }
    void SetAnchoredPosition(Vec2 p) { anchoredPosition = p; }
    void SetSizeDelta(Vec2 s) { sizeDelta = s; }
    // Distances of the lower left and upper right corners from their anchors.
    Vec2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
    void SetOffsets(Vec2 min, Vec2 max);
    // Fills the parent, less a margin.
    void Stretch(float margin = 0);
    // Keeps the anchors and changes the size delta to fit.
    void SetSize(Vec2 size);

    Vec2 Size() const;
    // Around the pivot, which is the node's own origin.
    Box Local() const { return {Vec2{} - Size() * pivot, Size()}; }
    // The pivot's place relative to the parent's pivot.
    Vec2 LocalPosition() const;
    void SetLocalPosition(Vec2 p);

    DESCRIBED

  private:
    const Rect* Above() const { return node && node->Parent() ? node->Parent()->GetRect() : nullptr; }
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, anchoredPosition, sizeDelta{100, 100};
};

}  // namespace engine
