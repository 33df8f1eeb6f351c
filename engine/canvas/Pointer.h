// Touches as widgets meet them. An event goes to the nearest node, from the one really hit upward, that has a handler
// of its kind; all handlers on that node get it, from a copied list. A component handles events by inheriting the
// interfaces below. Only entering and leaving is told to all nodes on the way up.
#pragma once
#include <map>

#include "engine/canvas/Input.h"
#include "engine/scene/Node.h"

namespace engine {

class Canvas;

struct PointerEvent {
    int finger = 0;
    Vec2 position, delta;  // pixels, origin lower left
    Vec2 start;            // where the finger went down
    Ref<Node> hit;         // the node under the finger
    Ref<Node> pressHit;    // the node that it went down on
    Ref<Node> pressed;     // took the press; with another node in its place no click follows
    Ref<Node> dragged;     // takes the drag
    bool dragging = false;
    bool mayClick = true;
    Vec2 wheel;
};

// DownHandler has OnPointerDown(PointerEvent&), and so on.
#define POINTER_HANDLER(Name)                            \
    struct Name##Handler {                               \
        virtual ~Name##Handler() = default;              \
        virtual void OnPointer##Name(PointerEvent&) = 0; \
    };
POINTER_HANDLER(Down)
POINTER_HANDLER(Up)
POINTER_HANDLER(Click)
POINTER_HANDLER(Enter)
POINTER_HANDLER(Exit)
POINTER_HANDLER(Catch)  // the finger is down on something that it may drag
POINTER_HANDLER(BeginDrag)
POINTER_HANDLER(Drag)
POINTER_HANDLER(EndDrag)
POINTER_HANDLER(Wheel)
#undef POINTER_HANDLER

class Pointers {
  public:
    Pointers();

    // Whether a widget that takes touches lies there: "is this finger over the interface?"
    bool IsOver(int finger) const;
    Ref<Node> Hit(Vec2 pixel) const;
    // All that lie there, the foremost first.
    std::vector<Ref<Node>> HitAll(Vec2 pixel) const;
    // What takes a click there, or the shade that takes none.
    Ref<Node> Target(Vec2 pixel) const;

    // Pixels that a finger moves before its press becomes a drag.
    int DragThreshold() const { return dragThreshold; }
    void SetDragThreshold(int pixels) { dragThreshold = pixels; }

    // What the last press landed on, and what the keys go to.
    Ref<Node> Selected() const { return selected; }
    void Select(Ref<Node> node) { selected = std::move(node); }

    // After every click that a handler took; `pressed` is its node.
    Signal<const PointerEvent&> clicked;

    // Canvases tell where widgets are.
    void Add(Canvas& canvas) { canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(canvases, &canvas); }

  private:
    struct Finger : PointerEvent {
        std::vector<Ref<Node>> inside;  // the hit node and those above it
        bool over = false;
    };
    void Read(const InputFrame& frame);
    void Follow(Finger& finger, Ref<Node> hit);
    void Begin(Finger& finger);
    void Move(Finger& finger);
    void Loosen(Finger& finger);
    void End(Finger& finger, bool cancelled);

    Scope scope;
    std::map<int, Finger> fingers;
    std::vector<Canvas*> canvases;
    Ref<Node> selected;
    int dragThreshold = 40;
};

}  // namespace engine
