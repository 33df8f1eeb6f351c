/*
 * Keeps two states of a tile: CurrentGoods and CurrentRotateAngle are shown, `data` and
 * OldRotateAngle are saved. Confirm copies the first pair to the second, Cancel goes the other
 * way. Setting goods on an enabled wall tile also opens or closes grid cells, since nothing may be
 * placed at a window.
 */
#include "room/tiles/FloorWallTile.h"

#include "ai/grid/GridManager.h"
#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "engine/scene/Templates.h"
#include "room/scene/RoomGridIds.h"

namespace Tessaly::Room::RoomComponent {

using namespace ZQ::Room;

DESCRIBE_LAYOUT(FloorWallTile, Component, FIELDS(isFloorTile, lookPlace), ACTIONS())

void FloorWallTile::SetEnable() {
    if (std::exchange(isEnable, true)) return;
    node->SetActive(true);
    // Goods set while the tile lay outside were only remembered; now they get their look and, on a
    // wall, their cells.
    if (CurrentGoods) SetGoods(CurrentGoods);
}

void FloorWallTile::SetGoodsData(Goods goods, int rotateAngle) {
    SetGoods(std::move(goods));
    SetRotateAngle(rotateAngle);
    // Comes last, so that the default, put in for missing goods, is what counts as saved.
    Confirm();
}

void FloorWallTile::SetGoods(Goods goods) {
    CurrentGoods = goods ? std::move(goods) : DefaultGoods::Get(isFloorTile);
    if (!isEnable) return;
    SetLook(ZQ::OtherPathFactory::GoodsObjectPath(CurrentGoods->id));
    if (isFloorTile) return;
    // Goods other than a window open the strip again, corner included. If the other wall has a
    // window there, its area must be closed once more.
    SetPlaceableArea();
    // The two share the floor in the corner.
    if (cornerTile && cornerTile->CurrentGoods && cornerTile->CurrentGoods->is_window) cornerTile->SetPlaceableArea();
}

void FloorWallTile::SetLook(const std::string& path) {
    // The same path keeps the look that stands, but the signal below goes out even so, which lets
    // mirrors catch up.
    if (std::exchange(lookPath, path) != path) {
        if (look) look->Destroy();
        look = engine::The<engine::Templates>().Has(path) ? Nuvo::Res::Instantiate(path, lookPlace) : nullptr;
        // A surface is one thing, with only faint lines between its tiles.
        if (const auto renderer = look ? look->Get<engine::MeshRenderer>() : nullptr) renderer->joined = true;
    }
    OnFloorWallTileChangeAction.Emit(path);
}

void FloorWallTile::SetRotateAngle(int angle) {
    if (!isFloorTile) return;
    CurrentRotateAngle = angle;
    // The stored angle runs on, only the node's is cut: 450 turns it to 90.
    node->SetRotation(engine::Quat::Euler({0, float(angle % 360), 0}));
}

// Works on the furniture list but leaves it filled; the caller empties it.
void FloorWallTile::Cancel() {
    ShowOrHideFurnitureOnWall(true);
    SetGoods(data);
    SetRotateAngle(OldRotateAngle);
}

void FloorWallTile::ShowOrHideHighLight(bool isShow) {
    Selector->SetActive(isShow);
    Selector->SetPosition(node->Position());
    Selector->SetRotation(node->Rotation());
}

// ---- a wall and the furniture ----

// Its part of the wall, and the strip of floor before it.
auto FloorWallTile::WallSections() const -> std::array<Section, 2> {
    constexpr int WallUnit = SizePerTile * CellsToAUnit, FloorAffectedUnit = 2;
    const auto& grids = *Graywick::AI::GridManager::Instance();
    const int first = X * WallUnit;
    // The right wall runs along the floor's second axis and the left along its first, so the
    // strip's two ranges swap places. Section 2 starts at 2 * WallUnit on either.
    const auto floor = grids.GetGrid(FloorGrid);
    if (Y == RightWall)
        return {Section{grids.GetGrid(RightWallGrid), {first, WallUnit}},
                {floor, {0, FloorAffectedUnit, first, WallUnit}}};
    return {Section{grids.GetGrid(LeftWallGrid), {first, WallUnit}}, {floor, {first, WallUnit, 0, FloorAffectedUnit}}};
}

void FloorWallTile::SetPlaceableArea() {
    for (const auto& [grid, area] : WallSections()) grid->EnableOrDisableNodesArea(area, !CurrentGoods->is_window);
}

// Starts afresh with each call. A piece that both grids report is listed twice, and entries may be
// null, so users of the list must cope with both.
bool FloorWallTile::CheckFurnitureOnWall() {
    furnitureOnGridList.clear();
    for (const auto& [grid, area] : WallSections())
        for (const auto& blocker : grid->CheckIfFurnitureOnGrid(area))
            furnitureOnGridList.push_back(blocker->Get<Furniture>());
    return !furnitureOnGridList.empty();
}

void FloorWallTile::ShowOrHideFurnitureOnWall(bool isShow) {
    for (const auto& piece : furnitureOnGridList) {
        if (!piece) continue;
        piece->node->SetActive(isShow);
        // Visibility and cells change together: a hidden piece frees its cells, a returning one
        // takes them again.
        piece->BlockOrUnBlockNodes(isShow);
    }
}

// ---- mirrors ----

void FloorWallTile::SetRelativeTile(Ref<FloorWallTile> source) {
    // Drops the old links first, so a tile never follows two sources.
    UnsetRelativeTile();
    RelativeFloorWallTile = source;
    if (!source) return;
    changes = source->OnFloorWallTileChangeAction.Connect(*this, [this](const std::string& path) { SetLook(path); });
    turns = source->OnFloorWallTileRotateAction.Connect(*this, [this](int angle) { SetRotateAngle(angle); });
}

void FloorWallTile::UnsetRelativeTile() {
    changes.Disconnect();
    turns.Disconnect();
    RelativeFloorWallTile = nullptr;
}

}  // namespace Tessaly::Room::RoomComponent
