/*
 * Finds the default floor covering and wallpaper, taking the id from the client config and the row
 * from master data.
 */
#include "room/data/RoomGoods.h"

#include "master/IConfig.h"
#include "master/IMasterDataManager.h"

namespace ZQ::Room {

int DefaultGoods::Id(bool isFloor) { return ClientConfig(isFloor ? "DefaultFloorId" : "DefaultWallId").ToInt(0); }

Goods DefaultGoods::Get(bool isFloor) { return Lumeria::IMaster::IMasterDataManager::Get<MGoods>(Id(isFloor)); }

}  // namespace ZQ::Room
