// Tells the server which tiles of one surface an edit has changed, and which pieces go with them.
#pragma once
#include "room/data/RoomDataManager.h"
#include "room/tiles/TileArray.h"

namespace Tessaly::Room::RoomComponent {

struct FloorWallApiSender {
    // The list is not empty.
    static Task<bool> SendSaveApi(ZQ::Room::RoomDataManagerBase& data, const Tiles& list);
    static std::string FloorJson(const Tiles& list);
    static std::string WallJson(const Tiles& list);
};

}  // namespace Tessaly::Room::RoomComponent
