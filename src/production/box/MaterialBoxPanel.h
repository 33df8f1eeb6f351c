// The player's box: materials, recipes and goods by category. Here things are looked at and sold, and room is bought.
#pragma once
#include "production/ProductionService.h"
#include "production/box/MaterialBoxItem.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sort/SortCommonParts.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

namespace MaterialBox {

class MaterialBoxPanel final : public Nuvo::UI::DialogPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    // What the player has chosen stays.
    Task<> Refresh() override { return Show({.isReturn = true, .isForceShow = true, .isPanelAnim = false}); }
    void SelectCategory(EProductionCategory category);
    // Shows where what it yields belongs. The production may be none.
    void SelectPlayerProductionInfo(const Production& production);

    void OnSortBtn();
    void OnSellMode(bool isOn);
    // Offers more room.
    void OnFreePocket();
    DESCRIBED

  private:
    using Item = MaterialBoxItemData::Pointer;

    // ---- the three rows, each of which begins those below it anew ----
    void OnTabs(int mainTypeIndex);
    void OnMiddleTypeFilter(int index);
    void OnMaterialFilter(int index);
    void OnGoodsFilter(int index);
    Task<> ScrollTo(Ref<SegmentController> row, Ref<engine::ScrollView> scroll);
    void SetSort(ESort sort);
    void ShowList();
    bool isMaxSelectedCategoryMateralBox() const;

    // ---- selling and buying, in MaterialBoxTrade.cpp ----
    void OnSelectedIcon(const Item& item);
    void Mark(const Item& item);
    void AskHowMany(const Item& item, int counter);
    void OnSellBtn(const Item& item, int count);
    Task<> Sell(Entry entry, int count);
    Task<> AddCapacityApi(EProductionCategory category);
    void RefreshAfterTrade();

    Ref<SegmentController> segController, middleSegController, subMaterialSegController, subGoodsSegController;
    Ref<engine::ScrollView> materialFilterScroll, goodsFilterScroll;
    Ref<TableView> tableView, SortTableView;
    Ref<SortCommonParts> sortCommonParts;
    Ref<UIMaskDisable> sellSwitchBtnMask;
    Ref<Node> backListBtn, closeBtn, addSlotBtn, sellAreaRt, emptyText;
    Ref<engine::Label> haveCntTxt;

    BoxFilter filter;
    ESort m_Sort = ESort::GotAtUp;
    bool IsSellMode = false;
    Item selectedItemData;
    std::vector<FloorWallTileInfo> myRoomFloorWallTileList;
};

}  // namespace MaterialBox

}  // namespace ZQ
