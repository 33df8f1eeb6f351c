// What a canvas shows. Its members can be changed at any time; the next drawing follows them.
#pragma once
#include "engine/canvas/Canvas.h"

namespace engine {

class Graphic : public CanvasPart {
  public:
    Color color;
    // Touches stop here, even where nothing can be seen.
    bool raycastTarget = true;

    // `box` is its rectangle around the pivot, in units.
    virtual void Paint(Painter& painter, Box box) = 0;
    virtual bool Hits(Box box, Vec2 local) { return box.Contains(local); }
    // How large its content is by itself, for layout groups; 0 has no wish.
    virtual float PreferredWidth() { return 0; }
    virtual float PreferredHeight(float width) { return 0; }

    // Multiplied with the colour: a control shows its state with it.
    Color tint;
    // 0 to 1: how much a control that cannot be used pales, with all that lies on it.
    float paleness = 0;
    // How far a pressed control sinks; whatever lies on it sinks too.
    float sink = 0;
    // How thick it is below its face. What lies on it is centred on the face.
    virtual float Lip() const { return 0; }

    void Join(Canvas& canvas, Placed& place) override;
    DESCRIBED
};

// Shows nothing and takes touches.
class HitArea : public Graphic {
  public:
    void Paint(Painter&, Box) override {}
    DESCRIBED
};

}  // namespace engine
