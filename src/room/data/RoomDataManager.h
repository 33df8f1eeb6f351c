// Where a room's records come from, and where changes to it go. A request gives false, or none, when it has failed.
#pragma once
#include <optional>

#include "master/RoomRows.h"
#include "protocol/BoxRecords.h"
#include "room/data/RoomVisit.h"

namespace ZQ::Room {

class RoomDataManagerBase {
  public:
    using Bag = std::vector<std::shared_ptr<PlayerGoodsInfo>>;
    explicit RoomDataManagerBase(RoomVisit shown = {}) : visit(std::move(shown)) {}
    virtual ~RoomDataManagerBase() = default;

    // ---- the room that is shown; the player's own is read anew each time ----
    const RoomVisit visit;
    std::vector<RoomFurniture> GetUserRoomFurnitures() const;
    std::optional<RoomFloor> GetUserFloor() const;
    // Its size; the smallest where the records name none.
    Row<MRoomFloor> GetRoomFloor() const;
    // What the player's room would grow to; none at the largest.
    Row<MRoomFloor> GetNextRoomFloor() const;
    bool CheckFurniturePlaceable() const;
    bool CheckExpandable() const { return true; }  // the server judges

    // ---- the furniture in the bag, as it was at the last split ----
    virtual void InitFurnitureBagInfo();
    Bag playerGoodsInfos, playerWallpapers, playerFloors;
    Bag playerAllFurnitures, playerLargeFurnitures, playerSmallFurnitures, playerApplianceFurnitures;  // stay empty

    virtual Task<bool> RequestRoomInfo() = 0;
    virtual Task<bool> RequestRoomBagInfo() = 0;
    virtual Task<bool> RequestFriendRoomInfo(std::string userId) = 0;
    // Gives the new piece's id.
    virtual Task<std::optional<int>> PlaceNewFurnitureToRoom(RoomFurniture piece) = 0;
    virtual Task<bool> MoveFurnitureAtRoom(RoomFurniture piece) = 0;
    virtual Task<bool> DropFurnitureFromRoom(int furnitureId) = 0;
    virtual Task<bool> DropAllFurnitureFromRoom() = 0;
    virtual Task<bool> ExpandRoomSize() = 0;
    virtual Task<bool> DressUp(int floorResourceId, int wallpaperResourceId) = 0;
    virtual Task<bool> DressUpFloor(std::string json) = 0;
    virtual Task<bool> DressUpWall(std::string json) = 0;

    Scope scope;
};

// Asks the game server.
class RemoteRoomDataManager : public RoomDataManagerBase {
  public:
    using RoomDataManagerBase::RoomDataManagerBase;
    Task<bool> RequestRoomInfo() override;
    Task<bool> RequestRoomBagInfo() override;
    Task<bool> RequestFriendRoomInfo(std::string userId) override;
    Task<std::optional<int>> PlaceNewFurnitureToRoom(RoomFurniture piece) override;
    Task<bool> MoveFurnitureAtRoom(RoomFurniture piece) override;
    Task<bool> DropFurnitureFromRoom(int furnitureId) override;
    Task<bool> DropAllFurnitureFromRoom() override;
    Task<bool> ExpandRoomSize() override;
    Task<bool> DressUp(int floorResourceId, int wallpaperResourceId) override;
    Task<bool> DressUpFloor(std::string json) override;
    Task<bool> DressUpWall(std::string json) override;

  private:
    int FloorId() const { return GetUserFloor().value_or(RoomFloor()).ID; }
};

// Agrees to everything at once and keeps nothing: for work on the room without a server.
class LocalRoomDataManager : public RoomDataManagerBase {
  public:
    void InitFurnitureBagInfo() override;
    Task<bool> RequestRoomInfo() override { return Agreed(); }
    Task<bool> RequestRoomBagInfo() override { return InitFurnitureBagInfo(), Agreed(); }
    Task<bool> RequestFriendRoomInfo(std::string) override { return Agreed(); }
    Task<std::optional<int>> PlaceNewFurnitureToRoom(RoomFurniture piece) override;
    Task<bool> MoveFurnitureAtRoom(RoomFurniture) override { return Agreed(); }
    Task<bool> DropFurnitureFromRoom(int) override { return Agreed(); }
    Task<bool> DropAllFurnitureFromRoom() override { return Agreed(); }
    Task<bool> ExpandRoomSize() override { return Agreed(); }
    Task<bool> DressUp(int, int) override { return Agreed(); }
    Task<bool> DressUpFloor(std::string) override { return Agreed(); }
    Task<bool> DressUpWall(std::string) override { return Agreed(); }

  private:
    static Task<bool> Agreed() { return engine::Finished<bool>(true); }
};

}  // namespace ZQ::Room
