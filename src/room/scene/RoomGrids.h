// The grids of floor and walls, and the lines that show them: a line a unit for furniture, a line a tile for floors and
// wallpapers.
#pragma once
#include <array>

#include "ai/grid/GridManager.h"
#include "room/scene/DisplayGrid.h"

namespace ZQ::Room {

class RoomGrids {
  public:
    void Init();
    // For a room that wide. What stands on the cells stays.
    void ChangeGridSize(int width, bool isShow);
    // Growth in the configuration's steps, whatever the records say. No screen uses it.
    void InitRoomGrid();
    void GrowGridSize();

    // The cells of all grids, those on furniture too.
    void ShowOrHideFurnitureGrids(bool isShow);
    void ShowOrHideViewGrids(bool isShow, bool isFloorWallMode);
    // The floor's tiles or the walls'. A tap on the surface that is shown changes nothing.
    void ShowViewGridsInFloorWallMode(bool isShowFloor, bool isClickFloorWallTile);
    void HideFurnitureViewGrids();

  private:
    using Planes = std::array<Ref<DisplayGrid>, 3>;  // by the id of their grid
    Ref<Graywick::AI::GridManager> manager;
    Planes furniturePlanes, floorWallPlanes;
    std::optional<bool> isShowingFloor;
    int mRoomStartSize = 0, mRoomGrowPerStep = 0;
};

}  // namespace ZQ::Room
