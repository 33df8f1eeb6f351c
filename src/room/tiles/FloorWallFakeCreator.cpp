/*
 * Connects tiles outside the room to the signals of others. Linking changes no look by itself: a
 * tile follows once its source emits. SendPositionRotateAction goes through the lists that the two
 * Create methods have filled, so it comes after them.
 */
#include "room/tiles/FloorWallFakeCreator.h"

#include "content/OtherPathFactory.h"

namespace Tessaly::Room::RoomComponent {

using ZQ::OtherPathFactory;

void FloorWallFakeCreator::RemoveFakeTiles(const TileArray& surface) {
    for (const auto& tile : surface.all) tile->UnsetRelativeTile();
}

// With 4 tiles a side, (5, 1) follows (3, 1) and (5, 6) follows (3, 3).
void FloorWallFakeCreator::CreateFakeFloorTile(const TileArray& floor, int currentNumOfTile) {
    RemoveFakeTiles(floor);
    floorTileList = floor.Enabled();
    const int last = currentNumOfTile - 1;
    for (const auto& tile : floor.all)
        if (tile->X > last || tile->Y > last)
            tile->SetRelativeTile(floor.At(std::min(tile->X, last), std::min(tile->Y, last)));
}

// The links form a chain: SetLook emits in turn, so a look sent by the last inner section travels
// outwards.
void FloorWallFakeCreator::CreateFakeWallTile(const TileArray& walls) {
    RemoveFakeTiles(walls);
    wallTileList = walls.Enabled();
    for (const auto& tile : walls.all)
        if (!tile->IsEnable()) tile->SetRelativeTile(walls.At(tile->X - 1, tile->Y));
}

void FloorWallFakeCreator::SendPositionRotateAction() const {
    for (const auto& tile : floorTileList) {
        tile->OnFloorWallTileChangeAction.Emit(OtherPathFactory::GoodsObjectPath(tile->CurrentGoods->id));
        tile->OnFloorWallTileRotateAction.Emit(tile->CurrentRotateAngle);
    }
    for (const auto& tile : wallTileList)
        tile->OnFloorWallTileChangeAction.Emit(OtherPathFactory::GoodsObjectPath(ZQ::Room::DefaultGoods::Id(false)));
}

}  // namespace Tessaly::Room::RoomComponent
