/*
 * Reads the room's records and passes changes to it on. The base class answers from the visit when
 * another's room is shown, and otherwise from PlayerState, and sorts the furniture in the bag into
 * lists. The remote manager sends one request per change and reduces the answer to success or
 * failure. The local one agrees without sending anything and sorts the bag by another field.
 */
#include "room/data/RoomDataManager.h"

#include "content/PlayerState.h"
#include "engine/core/Random.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "protocol/requests/Requests.h"
#include "room/data/RoomGoods.h"

namespace ZQ::Room {

using Lumeria::IMaster::IMasterDataManager;
using namespace API;

template <class Fits>
static RoomDataManagerBase::Bag FurnitureInBag(Fits fits) {
    RoomDataManagerBase::Bag found;
    // Entries whose goods row is not found are skipped; that test must come first, since the
    // category and fits both read the row.
    for (const auto& entry : PlayerState().PlayerGoodsBox)
        if (const auto& goods = entry->MGoods(); goods && goods->category == EProductionCategory::Furniture)
            if (fits(*goods)) found.push_back(entry);
    return found;
}

// Gives copies, so a caller may change the pieces without touching the records. The NPC branch
// only logs; its furniture is returned by the view mode test below it.
std::vector<RoomFurniture> RoomDataManagerBase::GetUserRoomFurnitures() const {
    if (visit.isNpc()) {
        GDebug::Important.LogFormat("ZQ.Friend.FriendDataController.Instance.GetNpcRoomFurntitureList() {0}",
                                    visit.furnitures.size());
        GDebug::Important.LogFormat("ZQ.Friend.FriendDataController.Instance.GetNpcRoomFloor() {0}",
                                    visit.floor.MRoomFloorId);
    }
    if (visit.isViewMode()) return visit.furnitures;
    std::vector<RoomFurniture> own;
    for (const auto& piece : PlayerState().PlayerRoomBuilding) own.push_back(*piece);
    return own;
}

// Of the player's floors only the first counts. None at all gives an empty result, which other
// methods here take to mean that there is no room yet.
std::optional<RoomFloor> RoomDataManagerBase::GetUserFloor() const {
    if (visit.isViewMode()) return visit.floor;
    const auto& floors = PlayerState().PlayerRoomFloor;
    return floors.empty() ? std::nullopt : std::optional(**floors.begin());
}

// An id without a row, such as that of a default RoomFloor, falls back to a row picked by a
// condition that every row meets. Callers use the result without a null test, so the table needs
// at least one row.
Row<MRoomFloor> RoomDataManagerBase::GetRoomFloor() const {
    const auto row = IMasterDataManager::Get<MRoomFloor>(GetUserFloor().value_or(RoomFloor()).MRoomFloorId);
    return row ? row : IMasterDataManager::Get<MRoomFloor>([](const MRoomFloor&) { return true; });
}

Row<MRoomFloor> RoomDataManagerBase::GetNextRoomFloor() const {
    return GetUserFloor() ? IMasterDataManager::Get<MRoomFloor>(GetRoomFloor()->next_m_room_floor_id) : nullptr;
}

// The comparison is strict because one more piece is to come: with a maximum of 20, 19 pieces
// allow another and 20 do not.
bool RoomDataManagerBase::CheckFurniturePlaceable() const {
    return GetUserFloor() && int(PlayerState().PlayerRoomBuilding.size()) < GetRoomFloor()->max_furniture_count;
}

void RoomDataManagerBase::InitFurnitureBagInfo() {
    // Floors and wallpapers of the furniture category are in this list as well as in their own
    // below.
    playerGoodsInfos = FurnitureInBag([](auto&) { return true; });
    playerFloors = FurnitureInBag([](auto& goods) { return goods.type == FloorTileType; });
    playerWallpapers = FurnitureInBag([](auto& goods) { return goods.type == WallTileType; });
}

// ---- with a server ----

static Task<bool> Agrees(Task<EResponseStatus> request) { co_return co_await request == EResponseStatus::OK; }

// Agrees counts only the status OK as success; every other status becomes false.
Task<bool> RemoteRoomDataManager::RequestRoomInfo() { return Agrees(Send<GetRoomApiLogic>()); }

Task<bool> RemoteRoomDataManager::RequestRoomBagInfo() {
    // After a failure the lists keep what the last split gave them.
    if (co_await Send<GetRoomBagApiLogic>() != EResponseStatus::OK) co_return false;
    InitFurnitureBagInfo();
    co_return true;
}

Task<bool> RemoteRoomDataManager::RequestFriendRoomInfo(std::string userId) {
    return Agrees(Send<ViewRoomApiLogic>(userId));
}

Task<std::optional<int>> RemoteRoomDataManager::PlaceNewFurnitureToRoom(RoomFurniture p) {
    if (co_await Send<PlaceFurnitureApiLogic>(p.MGoodsId, FloorId(), p.PosX, p.PosY, p.PosZ, p.RotateAngle,
                                              p.DbParentId) != EResponseStatus::OK)
        co_return std::nullopt;
    // ApiInfo is shared between requests, so the new id is read straight after the answer, before
    // anything else is awaited.
    co_return ZQGameModel::GetInstance()->ApiInfo->PlayerRoomBuildingId;
}

// Names the piece by its own ID, whereas placing a new one names its goods and the floor.
Task<bool> RemoteRoomDataManager::MoveFurnitureAtRoom(RoomFurniture p) {
    return Agrees(Send<MoveFurnitureApiLogic>(p.ID, p.PosX, p.PosY, p.PosZ, p.RotateAngle, p.DbParentId));
}

Task<bool> RemoteRoomDataManager::DropFurnitureFromRoom(int furnitureId) {
    return Agrees(Send<RemoveFurnitureApiLogic>(furnitureId));
}

Task<bool> RemoteRoomDataManager::DropAllFurnitureFromRoom() { return Agrees(Send<RemoveFurnitureAllApiLogic>()); }

// FloorId() is the ID of the floor's record, not the MRoomFloorId that names its size. Without a
// floor it is that of a default record.
Task<bool> RemoteRoomDataManager::ExpandRoomSize() { return Agrees(Send<RoomExpandApiLogic>(FloorId())); }

Task<bool> RemoteRoomDataManager::DressUp(int floorResourceId, int wallpaperResourceId) {
    return Agrees(Send<RoomDressUpApiLogic>(FloorId(), floorResourceId, wallpaperResourceId));
}

Task<bool> RemoteRoomDataManager::DressUpFloor(std::string json) {
    return Agrees(Send<RoomDressUpFloorApiLogic>(FloorId(), json));
}

Task<bool> RemoteRoomDataManager::DressUpWall(std::string json) {
    return Agrees(Send<RoomDressUpWallApiLogic>(FloorId(), json));
}

// ---- without one ----

void LocalRoomDataManager::InitFurnitureBagInfo() {
    playerGoodsInfos = FurnitureInBag([](auto&) { return true; });
    // Tells floors and wallpapers apart by furniture_type, where the base class compares the type
    // number.
    playerFloors = FurnitureInBag([](auto& goods) { return goods.furniture_type == EFurnitureType::Floor; });
    playerWallpapers = FurnitureInBag([](auto& goods) { return goods.furniture_type == EFurnitureType::Wallpaper; });
}

// Never fails. The id is random, and no record is stored, so GetUserRoomFurnitures does not return
// the piece afterwards.
Task<std::optional<int>> LocalRoomDataManager::PlaceNewFurnitureToRoom(RoomFurniture) {
    co_return engine::The<engine::Random>().Range(999, 999999);
}

}  // namespace ZQ::Room
