/*
 * Writes the edited tiles as JSON and hands it to the room data, as a floor or as a wall save. The
 * wall's text also names the pieces in each tile's furnitureOnGridList, so those lists must still
 * be filled when the save is sent.
 */
#include "room/tiles/FloorWallApiSender.h"

#include "frame/json/Json.h"
#include "protocol/RoomTiles.h"

namespace Tessaly::Room::RoomComponent {

using GameEngine::GameJson::Json;
using ZQ::Room::DefaultGoods;

struct WallTileData {
    int MId = 0, X = 0, Y = 0;
    std::string RoomBuildingIds, MGoodsIds;
    DESCRIBED
};
DESCRIBE(WallTileData, MId, X, Y, RoomBuildingIds, MGoodsIds)

Task<bool> FloorWallApiSender::SendSaveApi(ZQ::Room::RoomDataManagerBase& data, const Tiles& list) {
    // The first tile decides for the whole list, so floor and wall tiles must not be mixed.
    return list.front()->isFloorTile ? data.DressUpFloor(FloorJson(list)) : data.DressUpWall(WallJson(list));
}

std::string FloorWallApiSender::FloorJson(const Tiles& list) {
    std::vector<ZQ::FloorWallTileInfo> entries;
    for (const auto& tile : list)
        entries.push_back(
            {DefaultGoods::StoredId(true, tile->CurrentGoods->id), tile->X, tile->Y, tile->CurrentRotateAngle});
    return Json::ToJson(entries);
}

// A piece is named once in a save; where it comes again, its place in the list stays empty.
std::string FloorWallApiSender::WallJson(const Tiles& list) {
    std::vector<WallTileData> entries;
    // Shared by all tiles of the save, so a piece that spans two sections is named at the first
    // alone.
    std::set<int> written;
    for (const auto& tile : list) {
        WallTileData entry{DefaultGoods::StoredId(false, tile->CurrentGoods->id), tile->X, tile->Y};
        for (const auto& piece : tile->furnitureOnGridList) {
            if (!piece) continue;
            if (written.insert(piece->furnitureId).second) {
                entry.RoomBuildingIds += std::to_string(piece->furnitureId);
                entry.MGoodsIds += std::to_string(piece->data->id);
            }
            // Compares places, not pieces, because one piece may come twice. Pieces 7, 7, 9 give
            // "7,,9".
            if (&piece != &tile->furnitureOnGridList.back()) entry.RoomBuildingIds += ',', entry.MGoodsIds += ',';
        }
        entries.push_back(std::move(entry));
    }
    return Json::ToJson(entries);
}

}  // namespace Tessaly::Room::RoomComponent
