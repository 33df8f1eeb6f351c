// A small menu that opens over a tile and stays there while the view moves. It comes from the layout document, which is
// loaded for it. No screen opens it.
#pragma once
#include "layoutui/items/OrvelUI_Panel.h"

class Furniture;

class FloatingFurnitureMenu : public Component {
  public:
    // Takes the place of one that is open.
    Task<> ShowFloorWallMenu(Ref<Furniture> sourceFurniture, engine::Vec2 offsetPx);
    void HideFurnitureMenu();

    void OnDestroy() override;
    DESCRIBED

  private:
    Task<> OpenPanel(engine::Vec2 offsetPx, std::string panelName, Ref<Node> trans);
    Ref<OrvelUI::OrvelUI_Panel> furnitureEditControlPanel;
};
