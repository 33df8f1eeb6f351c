/*
 * Builds the two tile arrays for the largest room, fills them from a record and enables the part
 * that the room covers. Create comes first, since the other methods only walk the arrays. Load
 * touches every tile, enabled or not, so a later Expand finds the goods in place.
 */
#include "room/tiles/FloorWallCreator.h"

#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "protocol/RoomTiles.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "ui/Hooks.h"

namespace Tessaly::Room::RoomComponent {

DESCRIBE_LAYOUT(FloorWallCreator, Component,
                FIELDS(floor, leftWall, rightWall, floorTile, wallTile, floorSelector, wallSelector, floorEffect),
                ACTIONS())

static constexpr float tileSize = FloorWallTile::SizePerTile;

void FloorWallCreator::Create(int totalNumOfTile) {
    floorTiles = {totalNumOfTile, totalNumOfTile};
    wallTiles = {totalNumOfTile, FloorWallTile::NumOfWall};
    for (int x = 0; x < totalNumOfTile; ++x) {
        const float along = tileSize * float(x);
        // TileArray::At reads all[x * rows + y], so each x must add all its rows before the next,
        // and the left wall (0) before the right (1). In a 4 by 4 floor, At(2, 1) is element 9.
        for (int y = 0; y < totalNumOfTile; ++y) floorTiles.all.push_back(Make(*floorTile, *floor, x, y, along));
        wallTiles.all.push_back(Make(*wallTile, *leftWall, x, FloorWallTile::LeftWall, along));
        wallTiles.all.push_back(Make(*wallTile, *rightWall, x, FloorWallTile::RightWall, -along));
    }
    // The first sections of the two walls meet in the corner and get to know each other; 1 - side
    // swaps 0 and 1.
    for (int side = 0; FloorWallController::IsWallRange(side); ++side)
        if (const auto first = wallTiles.At(0, side)) first->cornerTile = wallTiles.At(0, 1 - side);
}

// Whether it is a floor tile comes with the copy. Only there does y move it: with tiles of 3,
// floor tile (2, 1) lies at (6, 0, 3).
Ref<FloorWallTile> FloorWallCreator::Make(const Node& original, Node& parent, int x, int y, float along) {
    const auto tile = parent.AddChild(engine::Copy(original)).Get<FloorWallTile>();
    tile->X = x, tile->Y = y;
    tile->Selector = tile->isFloorTile ? floorSelector : wallSelector;
    tile->node->name = engine::Format("{0}_{1}_{2}", original.name, x, y);
    tile->node->SetLocalPosition({along, 0, tile->isFloorTile ? tileSize * float(y) : 0});
    return tile;
}

static void LoadSurface(const TileArray& tiles, const std::string& text, int goodsType) {
    std::map<std::pair<int, int>, ZQ::FloorWallTileInfo> entries;
    for (const auto& entry : ZQ::ReadTiles(text)) {
        GDebug::Editor.LogFormat("floorWallTileInfo.MId : {0}", entry.MId);
        // Where a square is named twice, the later entry wins.
        entries[{entry.X, entry.Y}] = entry;
    }
    for (const auto& tile : tiles.all) {
        // A square without an entry gets an empty one here, so no tile keeps its former goods.
        // Goods of the other surface's type count as unknown.
        const auto& entry = entries[{tile->X, tile->Y}];
        const Goods goods = Lumeria::IMaster::IMasterDataManager::Get<ZQ::MGoods>(entry.MId);
        tile->SetGoodsData(goods && goods->type == goodsType ? goods : nullptr, entry.RotateAngle);
    }
}

void FloorWallCreator::Load(const RoomFloor& record) {
    LoadSurface(floorTiles, record.MGoodsFloorId, ZQ::Room::FloorTileType);
    LoadSurface(wallTiles, record.MGoodsWallpaperId, ZQ::Room::WallTileType);
}

// Only lets tiles in; a smaller number takes none away. For walls Y is the side and is not
// compared with the size.
void FloorWallCreator::Expand(int currentNumOfTile) {
    for (const TileArray* surface : {&floorTiles, &wallTiles})
        for (const auto& tile : surface->all)
            if (tile->X < currentNumOfTile && (!tile->isFloorTile || tile->Y < currentNumOfTile)) tile->SetEnable();
}

void FloorWallCreator::ShowFloorEffect(int currentNumOfTile) {
    engine::The<UiHooks>().playSound("se_top_gameStart");
    // Looks at enabled tiles, so Expand must have run. For 4 it picks the 7 tiles with X or Y
    // equal to 3.
    for (const auto& tile : floorTiles.Enabled())
        if (std::max(tile->X, tile->Y) == currentNumOfTile - 1)
            ZQ::Room::RoomController::PlayEffect(floorEffect, tile->node->Position());
}

}  // namespace Tessaly::Room::RoomComponent
