// A scene to try touches, camera, grids and walking together: drag, pinch and fling the view; lift a block by a long
// press, see free and taken cells, and set it down in the figures' way.
#pragma once
#include "ai/grid/GridManager.h"
#include "ai/scene/BaseSceneController.h"
#include "engine/canvas/Label.h"
#include "townsfolk/control/RoomCharacterController.h"

namespace ZQ::Demo {

class Playground : public BaseSceneController<Playground> {
  public:
    static void Register();
    void OnUpdate() override;
    DESCRIBED

  private:
    void InitEnviroment() override {}
    void InitBuildingGrid() override;
    void InitBuildings() override;
    void InitInput() override;
    void InitUnits() override;
    void InitCamera() override;

    // Blocks and view as they were at first.
    void OnReset();
    void Lift(Node& block);
    void Carry(Node& block);
    void SetDown(Node& block);
    // None where it reaches beyond the grid.
    Graywick::AI::Nodes CellsUnder(Node& block) const;

    Ref<Node> blocks;
    Ref<engine::Label> status;

    Ref<Graywick::AI::Grid> grid;
    Graywick::GameObjectDragService drag;
    std::unique_ptr<Character::RoomCharacterController> characters;
    std::vector<std::pair<Ref<Node>, engine::Vec3>> firstPlaces;
    Graywick::AI::Nodes hovered;
    engine::Vec3 liftedAt;
    int moved = 0;
};

}  // namespace ZQ::Demo
