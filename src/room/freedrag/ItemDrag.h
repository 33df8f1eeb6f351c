// Moves a thing freely over the ground, outside the room's grids. No scene uses these components.
#pragma once
#include "engine/canvas/Button.h"

// Beside a thing, and always turned like the camera, whichever way the thing is turned.
class FacingMenu : public Component {
  public:
    void SwitchActive() { node->SetActive(!node->IsActiveSelf()); }
    void OnUpdate() override;
    DESCRIBED
};

// Base of what follows a finger that has gone down on the node's collider.
class Held : public Component {
  public:
    void OnUpdate() override;

  protected:
    // Until it lifts, in each frame; that is the last one.
    virtual void Follow(const engine::Touch& finger) = 0;

  private:
    bool isHeld = false;
};

// While it observes, the finger takes the node along.
class ItemDrag : public Held {
  public:
    void SetDragItemObserver() { isObserving = true; }
    void DisposeDragItemObserver() { isObserving = false; }
    DESCRIBED

  private:
    void Follow(const engine::Touch& finger) override;
    bool isObserving = false;
};

// The menu's button that lets the thing be moved; and the one that ends that.
class SwitchMovingFurniture : public Component {
  public:
    std::vector<Ref<engine::Button>> OtherButtons;
    void OnStart() override;
    DESCRIBED

  protected:
    virtual void Tell(ItemDrag& drag) { drag.SetDragItemObserver(); }
};
class OffMovingFurniture : public SwitchMovingFurniture {
  public:
    DESCRIBED

  private:
    void Tell(ItemDrag& drag) override { drag.DisposeDragItemObserver(); }
};

// Puts the node onto the lattice of the scene's Grids when the finger lifts.
class SnappingtoTile : public Held {
  public:
    // Halves go to the even neighbour.
    static float offsetRound(float target, float offset) { return std::nearbyint(target + offset) - offset; }
    void OnStart() override;
    DESCRIBED

  private:
    void Follow(const engine::Touch& finger) override;
    engine::Vec2 offsetCordinate;
};
