// Keeps the pieces of the room, and edits them: one at a time is lifted, moved and turned, and then placed, put away or
// put back. The server is asked before anything counts, and afterwards the room is made to match its records.
#pragma once
#include <set>

#include "ai/grid/GridManager.h"
#include "room/furniture/Furniture.h"

namespace ZQ::Room {
class RoomController;
}

namespace ZQ::Build {

class FurnitureTouches;

class FurnitureController {
  public:
    using Grid = Graywick::AI::Grid;
    explicit FurnitureController(Room::RoomController& room);
    ~FurnitureController();

    Furniture::Furnitures placedFurnitures;  // with a new one that is not placed yet
    Observable<int> placedCount;
    // Removes, moves and adds pieces until they are what the records say. The lifted one is left where it is.
    void FollowRecords();
    void SetFurnituresActive(bool isShow);
    // Merges the first mesh of each piece. None of them can be moved afterwards.
    void Combine();
    void ShowOrHideFurnitureGridViews(bool isShow);

    // ---- edit mode ----
    bool isPlaceMode = false;          // from the camera's arrival until it is back
    bool isFloorWallMode = false;      // touches are meant for tiles
    bool isDrawFloorWallMode = false;  // and drags lay them
    bool IsMoving() const { return mIsMoving; }
    // Refused while the camera moves. True when it enters.
    bool ToggleFurnitureEdit(std::function<void()> onEditMode = nullptr, std::function<void()> onNormalMode = nullptr);
    void SendSelectFloorWallTile(Ref<Furniture> tile);

    // ---- the lifted piece ----
    Ref<Furniture> currentFurniture;
    Observable<bool> isPlaceable{true};
    void SetFurniture(Ref<Furniture> furniture);
    // Lifted, where there is room for it. None, and a message, where there is not.
    Task<Ref<Furniture>> CreateFurniture(Room::Goods goods);
    void SetNode(Grid& grid, engine::Vec3 targetPos);
    void Rotate();
    // False when it stays lifted: others are in its way, or the server has said no.
    Task<bool> Place();
    Task<bool> Drop();
    void Cancel();

    Task<bool> DropAllFurnitures();
    // Here only, with all that stands on it.
    void Drop(Ref<Furniture> furniture);

    Scope scope;

  private:
    Ref<Furniture> CreateFurnitureObject(Room::Goods goods);
    Ref<Furniture> Find(int furnitureId) const;
    void LoadMissing(const std::vector<RoomFurniture>& records);
    void LoadFurniture(const RoomFurniture& record);
    Grid& GridAt(const Furniture& furniture, engine::Vec3 position) const;
    Grid& MatchGrid(const Furniture& furniture, engine::Vec3 position) const;
    void CheckPriorityForRug(const Ref<Furniture>& furniture);
    bool CheckFurniturePlaceable(Furniture::Furnitures& inTheWay);
    void OnMoved();
    void OnPlace(const Ref<Furniture>& furniture, const RoomFurniture& pose);
    void Deselect();

    Room::RoomController& room;
    Ref<Graywick::AI::GridManager> grids = Graywick::AI::GridManager::Instance();
    Ref<Node> furnitureRoot;
    std::unique_ptr<FurnitureTouches> touches;
    std::set<int> unknown;  // records whose goods the tables don't have
    int lastLocalId = 0;
    bool mIsMoving = false;
};

}  // namespace ZQ::Build
