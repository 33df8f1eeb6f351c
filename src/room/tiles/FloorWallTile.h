// One square of the floor, or one section of a wall. It is furniture only so that it can be pressed, and have the item
// control beside it. `data` is what the server has; while an edit is open the tile may show something else.
#pragma once
#include "room/furniture/Furniture.h"

namespace Tessaly::Room::RoomComponent {

using ZQ::Room::Goods;

class FloorWallTile : public Furniture {
  public:
    static constexpr int SizePerTile = 3, NumOfWall = 2;
    static constexpr int LeftWall = 0, RightWall = 1;

    bool isFloorTile = false;
    int X = 0, Y = 0;  // on a wall Y is the side
    Goods CurrentGoods;
    int CurrentRotateAngle = 0, OldRotateAngle = 0;  // degrees, which grow with every turn
    Ref<Node> Selector;                              // the highlight that the tiles of a surface share
    Ref<FloorWallTile> cornerTile;                   // of a wall's first tile: the other wall's

    bool IsEnable() const { return isEnable; }
    // It lies inside the room from now on.
    void SetEnable();
    bool IsDefault() const { return ZQ::Room::DefaultGoods::IsDefault(data->id); }

    // As the server has it.
    void SetGoodsData(Goods goods, int rotateAngle);
    void SetGoods(Goods goods);
    void SetRotateAngle(int angle);
    void Rotate() { SetRotateAngle(CurrentRotateAngle + 90); }
    void Confirm() { data = CurrentGoods, OldRotateAngle = CurrentRotateAngle; }
    void Cancel();
    void ShowOrHideHighLight(bool isShow);

    // ---- of a wall: what hangs on it or stands right before it, and has to make way for a window ----
    Furnitures furnitureOnGridList;
    bool CheckFurnitureOnWall();
    void ShowOrHideFurnitureOnWall(bool isShow);

    // ---- a tile outside the room may repeat the looks of another ----
    Ref<FloorWallTile> RelativeFloorWallTile;
    Signal<const std::string&> OnFloorWallTileChangeAction;  // with the path of the look
    Signal<int> OnFloorWallTileRotateAction;
    void SetRelativeTile(Ref<FloorWallTile> source);
    void UnsetRelativeTile();
    const std::string& LookPath() const { return lookPath; }
    DESCRIBED

  private:
    struct Section {
        Ref<Grid> grid;
        Graywick::AI::GridArea area;
    };
    std::array<Section, 2> WallSections() const;
    void SetLook(const std::string& path);
    void SetPlaceableArea();

    Ref<Node> lookPlace, look;
    std::string lookPath;
    bool isEnable = false;
    engine::Connection changes, turns;
};

}  // namespace Tessaly::Room::RoomComponent
