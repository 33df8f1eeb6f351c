// What the dialogs of edit mode show inside their frames.
#pragma once
#include "master/RoomRows.h"
#include "room/data/RoomGoods.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

// A piece, a floor or a wallpaper before it is placed.
class FurnitureDetailSimpleChild : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<GoodsIcon> icon;
    Ref<engine::Label> nameText, flavorText;
};
struct FurnitureDetailChildData : Nuvo::UI::ChildData<FurnitureDetailSimpleChild> {
    explicit FurnitureDetailChildData(Room::Goods goods) : MGoods(std::move(goods)) { OverrideSize = {1120, 600}; }
    Room::Goods MGoods;
};

// Asks whether what is in a window's way may go.
class FurnitureDropSimpleChild : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> message;
};
struct FurnitureDropChildData : Nuvo::UI::ChildData<FurnitureDropSimpleChild> {};

// The room as it is and as it would be, and what that costs.
class ExpandRoomSimpleChild : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> currentRoomSize, newRoomSize, currentFurnitureCount, newFurnitureCount, haveDiamonds,
        resultDiamonds, message, insufficientMessage;
};
struct ExpandRoomChildData : Nuvo::UI::ChildData<ExpandRoomSimpleChild> {
    ExpandRoomChildData(Row<MRoomFloor> now, Row<MRoomFloor> next) : now(std::move(now)), next(std::move(next)) {
        OverrideSize = {1060, 760};
    }
    static int Diamonds();
    int DiamondsLeft() const { return Diamonds() - next->free_dia_cost; }
    Row<MRoomFloor> now, next;
};

}  // namespace ZQ
