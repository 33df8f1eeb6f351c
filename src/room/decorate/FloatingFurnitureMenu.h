// A small menu that opens over a tile and stays there while the view moves. No screen opens it.
#pragma once
#include "engine/scene/Node.h"

class Furniture;

class FloatingFurnitureMenu : public Component {
  public:
    // Takes the place of one that is open.
    void ShowFloorWallMenu(const Furniture& sourceFurniture, engine::Vec2 offsetPx);
    void HideFurnitureMenu();

    void OnLateUpdate() override;
    DESCRIBED

  private:
    // In pixels from the middle of the screen.
    static engine::Vec2 SetPos(engine::Vec3 pos);
    void OpenPanel(engine::Vec2 offsetPx, const std::string& panelName, engine::Vec2 at, Node& trans);

    Ref<Node> furnitureEditControlPanel, pinnedTo;
    engine::Vec2 fromPin;  // pixels
};
