// A simple floor of square panels that know which kind of furniture stands on them. No scene has one.
#pragma once
#include "engine/scene/Node.h"

enum class FurnitureTypeEnum { NONE, BED, CHAIR, CLOSET, TRANSF1, TRANSF2 };

class GridPanel : public Component {
  public:
    int r = 0, c = 0;
    FurnitureTypeEnum furniture = FurnitureTypeEnum::NONE;  // by the tag of what touched it last; none once any leaves

    // Free panels light up.
    void updateEnableSelection() { Show(furniture == FurnitureTypeEnum::NONE); }
    void hideEnableSelection() { Show(false); }
    void OnFixedUpdate() override;
    DESCRIBED

  private:
    void Show(bool on);
    std::vector<Ref<Node>> touching;
};

class Grids : public Component {
  public:
    Ref<Node> GridPanelRef;
    int rowCount = 20, colCount = 20;
    float left = 0, top = 0, tickbase = 1;
    std::vector<Ref<GridPanel>> panels;  // row by row

    void OnStart() override;
    DESCRIBED
};
