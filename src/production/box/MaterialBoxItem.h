// One place in the box: something that the player holds, or a free one.
#pragma once
#include "engine/canvas/Button.h"
#include "production/box/BoxFilter.h"
#include "production/icons/IconPlace.h"
#include "protocol/RoomTiles.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

namespace MaterialBox {

struct MaterialBoxItemData final : Nuvo::UI::ITableViewCellData {
    using Pointer = std::shared_ptr<MaterialBoxItemData>;
    // It gets the data, since a cell shows something else as soon as the list scrolls.
    using Callback = std::function<void(const Pointer&)>;

    // `tiles`: those of the player's room.
    static Pointer SetInfo(Entry info, Callback callback, const std::vector<FloorWallTileInfo>& tiles = {});
    static Pointer SetFree(bool isAdd, int cost, Callback callback);
    bool IsFree() const { return !materialInfo; }
    // What stands in the room is not for sale.
    bool IsSellable() const { return materialInfo->CanSell() && SettingCount < materialInfo->Count; }

    bool IsAdd = false;  // a free place that can be bought
    int AddCost = 0;
    Entry materialInfo;
    ResIcon::Data iconData;
    bool IsSellMode = false, IsSettingRoom = false;
    int SettingCount = 0;  // in the room
    Callback m_Callback;
};

class MaterialBoxItem final : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    void OnBtnClick();
    DESCRIBED

  private:
    Ref<Node> FreePocket, AddPocketIcon, NotForSale, roomSettingParent;
    Ref<engine::Label> addCostTxt;
    Ref<IconPlace> m_IconParent;
    Ref<engine::Button> SelecteButton;
    MaterialBoxItemData::Pointer m_ItemData;
};

}  // namespace MaterialBox

}  // namespace ZQ
