// Touches as widgets meet them. An event goes to the nearest node, from the one really hit upward, that has a handler
// of its kind; all handlers on that node get it, from a copied list. A component handles events by inheriting the
// interfaces below.
#pragma once
#include <unordered_map>

#include "engine/canvas/Input.h"
#include "engine/scene/Node.h"

namespace engine {

struct PointerEvent {
    int finger = 0;
    int button = 0;        // 0: finger or left button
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

// NAME##Handler with void OnPointerNAME(PointerEvent&).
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
POINTER_HANDLER(BeginDrag)
POINTER_HANDLER(Drag)
POINTER_HANDLER(EndDrag)
POINTER_HANDLER(Wheel)
#undef POINTER_HANDLER

class Pointers {
  public:
    Pointers();

    // Whether a widget that takes touches lies there; "is this finger over the interface?"
    bool IsOver(int finger) const;
    Ref<Node> Hit(Vec2 pixel) const;
    // All that lie there, the foremost first.
    std::vector<Ref<Node>> HitAll(Vec2 pixel) const;

    // Pixels that a finger moves before its press becomes a drag.
    int DragThreshold() const { return dragThreshold; }
    void SetDragThreshold(int pixels) { dragThreshold = pixels; }

    // What the last press landed on, and what the keys go to.
    Ref<Node> Selected() const { return selected; }
    void Select(Ref<Node> node) { selected = std::move(node); }

    // After every click that a handler took, with the node that took it.
    Signal<const PointerEvent&> clicked;

  private:
    struct Finger : PointerEvent {
        std::vector<Ref<Node>> inside;  // the hit node and those above it
    };
    void Read(const InputFrame& frame);
    void Follow(Finger& finger, Ref<Node> hit);
    void Begin(Finger& finger);
    void Move(Finger& finger);
    void End(Finger& finger, bool cancelled);

    Scope scope;
    std::unordered_map<int, Finger> fingers;
    Ref<Node> selected;
    int dragThreshold = 40;
};

}  // namespace engine
