// Moves a thing freely over the ground, outside the room's grids. No scene uses these components.
#pragma once
#include "engine/canvas/Button.h"

// Beside a thing, and always turned like the camera.
class FacingMenu : public Component {
  public:
    void SwitchActive() { node->SetActive(!node->IsActiveSelf()); }
    void OnUpdate() override;
    DESCRIBED
};

// While it observes, a finger that goes down on the node's collider takes the node along.
class ItemDrag : public Component {
  public:
    void SetDragItemObserver() { isObserving = true; }
    void DisposeDragItemObserver() { isObserving = isHeld = false; }
    void OnUpdate() override;
    DESCRIBED

  private:
    bool isObserving = false, isHeld = false;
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

// Puts what was pressed onto the lattice of the scene's Grids when the finger lifts.
class SnappingtoTile : public Component {
  public:
    // Halves go to the even neighbour.
    static float offsetRound(float target, float offset) { return std::nearbyint(target + offset) - offset; }
    void OnStart() override;
    DESCRIBED
};
