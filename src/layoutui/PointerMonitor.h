// Tells items what the primary pointer does to them, while the engine can be interacted with.
#pragma once
#include "layoutui/items/OrvelUI_Item.h"

namespace engine {
struct PointerEvent;
}

namespace OrvelUI {

// The finger that went down first, or the mouse's left button, in this frame.
struct Pointer {
    static bool Is(const engine::PointerEvent& event);
    static bool WentDown();
    static bool IsHeld();
    static bool WentUp();
    static Vec2 Position();  // in pixels of the interface's camera
    // The item whose touch box lies foremost there; none where something else covers it, or the touch was cancelled.
    static Ref<OrvelUI_Item> Hit();
};

class PointerMonitor : public Component {
  public:
    // As the items' own signals, for all items; each item hears first.
    Signal<Ref<IOrvelUIElement>> OnInteract, OnDragOver, OnActivate;

    // From the touch boxes.
    void Press(Ref<OrvelUI_Item> item);
    void Click() { isClicked = true; }

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

  private:
    void Hold(const Ref<OrvelUI_Item>& hit);

    Ref<OrvelUI_Item> tracked;
    Vec2 pressedAt;
    bool isClicked = false, wasReleased = false;
};

}  // namespace OrvelUI
