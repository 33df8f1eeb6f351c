/*
 * Keeps two sets of drawn lines over the floor and both walls, one spaced for furniture and one
 * for tiles, in step with the grids of cells that the GridManager owns. Init must run first, as it
 * fetches the manager and creates the planes that the other methods use. ChangeGridSize then gives
 * cells and lines their size, and the show and hide methods only switch what is there.
 */
#include "room/scene/RoomGrids.h"

#include "room/scene/RoomGridIds.h"
#include "room/tiles/FloorWallTile.h"
#include "townsfolk/config/InGameConfig.h"

namespace ZQ::Room {

static constexpr int roomGrids[] = {FloorGrid, RightWallGrid, LeftWallGrid};

void RoomGrids::Init() {
    manager = Graywick::AI::GridManager::Instance();
    for (auto& setting : manager->gridSettings) setting.nodeSize = ROOM_NODE_SIZE;
    manager->InitGrids();
    for (const int id : roomGrids) {
        furniturePlanes[id] = DisplayGrid::Create(*manager->GetGrid(id)->node);
        floorWallPlanes[id] = DisplayGrid::Create(*manager->GetGrid(id)->node);
    }
}

void RoomGrids::ChangeGridSize(int width, bool isShow) {
    // A finger on the top of a tall piece points far behind the wall that the piece stands at.
    constexpr float reach = 8;
    constexpr float tile = Tessaly::Room::RoomComponent::FloorWallTile::SizePerTile;
    // A width of 12 makes 12 * 4 = 48 cells of 0.25.
    const int cells = width * CellsToAUnit;
    for (const int id : roomGrids) {
        auto& grid = *manager->GetGrid(id);
        // The floor grows both ways; a wall only gets longer and keeps its rows.
        grid.ChangeSize(cells, id == FloorGrid ? cells : grid.zCount());
        const engine::Vec2 size{float(width), float(grid.zCount()) * ROOM_NODE_SIZE};
        if (id == FloorGrid) grid.GetCollider()->size = {size.x + reach, 0.05f, size.y + reach};
        furniturePlanes[id]->SetSize(size, {1, 1});
        // On a wall the second spacing is the full height, so lines run only along its foot and
        // top, with uprights between tiles.
        floorWallPlanes[id]->SetSize(size, {tile, id == FloorGrid ? tile : size.y});
        if (isShow) grid.View().ShowGrid();
    }
}

void RoomGrids::InitRoomGrid() {
    mRoomStartSize = Config::InGameConfig::Single().roomStartSize;
    mRoomGrowPerStep = Config::InGameConfig::Single().roomGrowPerStep;
}

// Adds to the stored size itself, so every call goes one step further; InitRoomGrid must have set
// both values before.
void RoomGrids::GrowGridSize() { ChangeGridSize(mRoomStartSize += mRoomGrowPerStep, true); }

void RoomGrids::ShowOrHideFurnitureGrids(bool isShow) {
    // Covers every grid the manager has, not just the room's three.
    for (const auto& grid : manager->Grids()) isShow ? grid->View().DOShowGrid() : grid->View().DOHideGrid();
}

void RoomGrids::ShowOrHideViewGrids(bool isShow, bool isFloorWallMode) {
    for (const auto& plane : isFloorWallMode ? floorWallPlanes : furniturePlanes) plane->DoFade(isShow);
    // Forgets the last choice, so the next call for floor or walls fades in afresh.
    if (isFloorWallMode) isShowingFloor.reset();
}

void RoomGrids::ShowViewGridsInFloorWallMode(bool isShowFloor, bool isClickFloorWallTile) {
    // Stores the new choice and compares the old one: a click on a tile of the same kind leaves
    // the lines as they are, while any other call fades them in again.
    if (std::exchange(isShowingFloor, isShowFloor) == isShowFloor && isClickFloorWallTile) return;
    for (const int id : roomGrids)
        (id == FloorGrid) == isShowFloor ? floorWallPlanes[id]->DoFade(true) : floorWallPlanes[id]->Hide();
}

void RoomGrids::HideFurnitureViewGrids() {
    for (const auto& plane : furniturePlanes) plane->Hide();
}

}  // namespace ZQ::Room
