// Edits floors and wallpapers. The player lays chosen goods by dragging over tiles, fills a surface, or turns a floor
// tile; all that is one edit, which is saved or undone as a whole. A window first asks about the furniture in its way.
#pragma once
#include "room/tiles/FloorWallCreator.h"

namespace Tessaly::Room::RoomComponent {

class FloorWallController : public Component {
  public:
    void Build();
    // The room has grown.
    void Expand();
    const TileArray& Surface(bool isFloor) const {
        return isFloor ? floorWallCreator->floorTiles : floorWallCreator->wallTiles;
    }

    // ---- how many ----
    // The tiles of a surface that the default could still be laid on, and all of them.
    std::pair<int, int> GetDefaultCount(bool isFloor) const;
    // Those that are left, and those that are owned.
    int GetRemainCount(const ZQ::MGoods& goods) const;
    int GetGoodsRemainCount(const ZQ::MGoods& goods) const;

    // ---- from the panel ----
    void OnSwitchFloorWallMode(bool isFloor);
    void ChangeGoods(Goods goods);
    void Fill(Goods goods);
    // Every tile of the open edit shows them, and the item control goes.
    void ChangeGoodsList(const Goods& goods);

    // ---- from the finger ----
    void OnSelected(Ref<FloorWallTile> tile);
    void OnDrawStart();
    void OnDraw(Ref<FloorWallTile> tile);
    void OnDrawEnd();

    // ---- from the item control ----
    void Rotate();
    void PutAway();
    Task<> Confirm();
    void Cancel();

    const Tiles& CurrentFloorWallTileList() const { return editList; }
    // One of the sides that have a wall.
    static bool IsWallRange(int id) { return id >= 0 && id < FloorWallTile::NumOfWall; }
    DESCRIBED

  private:
    // Runs `lay` at once, or when the player has agreed that what is in the way of a window goes.
    void CheckIfSetGoods(Tiles tiles, const ZQ::MGoods& goods, std::function<void()> lay);
    void OnWindowAnswer(const Tiles& tiles, bool isAgreed, const std::function<void()>& lay);
    void Highlight(Ref<FloorWallTile> tile);
    void ShowControl(Ref<FloorWallTile> tile);
    void UpdateRemainCountAndName(const ZQ::MGoods& goods);
    void ShowName(const ZQ::MGoods& goods, int count);
    bool IsEdited(const Ref<FloorWallTile>& tile) const { return std::ranges::count(editList, tile); }
    void CleanUp();

    Ref<FloorWallCreator> floorWallCreator;
    Ref<FloorWallTile> CurrentFloorWallTile;  // that is marked; none after a fill
    Tiles editList, askedAbout;
    Goods currentGoods;  // that is being laid
    int remainCount = 0;
    bool IsFloorMode = true, isShowPopupForWallFurniture = false;
};

}  // namespace Tessaly::Room::RoomComponent
