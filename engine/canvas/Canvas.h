// The root of widgets. Its rectangle covers the screen and is 1920 x 1080 units large, more where the screen is wider
// or higher, so that the design always fits in. Widgets lie over each other in the order of the tree.
#pragma once
#include "engine/canvas/Screen.h"
#include "engine/scene/Rect.h"

namespace engine {

class CanvasGroup;
class Graphic;
class LayoutElement;
class LayoutPart;
class Mask;
class Painter;

// Where a rectangle stands: a turn, a scale and a shift from its own units to pixels.
struct Placing {
    float ax = 1, ay = 0, bx = 0, by = 1;  // what one unit to the right and one upward become
    Vec2 origin;
    // The placing of something at `at` inside this one.
    Placing Inside(Vec2 at, Quat turn, Vec3 scale) const;
    Vec2 operator()(Vec2 p) const { return {origin.x + ax * p.x + bx * p.y, origin.y + ay * p.x + by * p.y}; }
    Vec2 Back(Vec2 pixel) const;
    bool IsUpright() const { return ay == 0 && bx == 0 && ax > 0 && by > 0; }
};

// One node of a canvas in this frame. A node's descendants follow it, up to `end`.
struct Placed {
    Node* node = nullptr;
    Rect* rect = nullptr;  // none for a node without
    int parent = -1, end = 0;
    int firstGraphic = 0, endGraphic = 0, firstLayout = 0, endLayout = 0;
    CanvasGroup* group = nullptr;
    Mask* mask = nullptr;
    LayoutElement* element = nullptr;
    bool asked = false;                 // its parent's group or its own fitter wants to know its wish
    bool fitsX = false, fitsY = false;  // its own fitter gives it the size it wishes

    Placing placing;
    Vec2 size, pivot, wish;
    Box clip;  // in pixels
    float alpha = 1, sink = 0, paleness = 0;
    bool takesTouches = true;
    Box Local() const { return {Vec2{} - size * pivot, size}; }
};

class Canvas : public Component {
  public:
    int order = 0;  // among canvases and cameras
    // Pixels to a unit; 0 lets the design fit into the screen.
    float scaleFactor = 0;

    void OnEnable() override;
    void OnDisable() override;

    float Scale() const;
    // Units of this canvas, from its lower left corner.
    Vec2 FromScreen(Vec2 pixel) const { return pixel * (1 / Scale()); }
    // Where a node stands on the screen, and a pixel in the node's own units, around its pivot.
    static Placing Where(const Node& node);
    static Vec2 ToLocal(const Node& node, Vec2 pixel) { return Where(node).Back(pixel); }
    static Ref<Canvas> Of(const Node& node) { return node.GetInParents<Canvas>(); }
    // Whether all groups above let this node be used.
    static bool IsInteractable(const Node& node);

    // Layout groups place their children before each drawing; this does it now.
    void Arrange();

    void Draw(Painter& painter);
    // All that take touches there, the foremost first.
    std::vector<Ref<Node>> Hit(Vec2 pixel);

    DESCRIBED

  private:
    friend class CanvasPart;
    void TakeLayer();
    void Gather();
    void Gather(Node& node, int parent);
    void Fit();
    void Place();
    void Place(Placed& place);

    std::vector<Placed> places;
    std::vector<Graphic*> graphics;
    std::vector<LayoutPart*> layouts;
    int shape = -1;
    int layerOrder = 0;  // where it draws now
    Connection layer, frame;
};

// Base of all components that the canvas itself deals with.
class CanvasPart : public Component {
  public:
    // Tells the canvas what this is.
    virtual void Join(Canvas& canvas, Placed& place) = 0;

  protected:
    static std::vector<Graphic*>& Graphics(Canvas& canvas) { return canvas.graphics; }
    static std::vector<LayoutPart*>& Layouts(Canvas& canvas) { return canvas.layouts; }
};

}  // namespace engine
