// The player's box: materials, recipes and goods by category. Here things are looked at and sold, and room is bought.
#pragma once
#include "frame/single/DataController.h"
#include "production/ProductionService.h"
#include "production/box/MaterialBoxItem.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sort/SortCommonParts.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

namespace MaterialBox {

class MaterialBoxPanel;
struct MaterialBoxPanelDC : Nuvo::DataController<MaterialBoxPanelDC> {
    std::function<void(MaterialBoxPanel&)> Select;  // the tabs with which it opens
};

class MaterialBoxPanel final : public Nuvo::UI::DialogPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    void SelectCategory(EProductionCategory category, bool isGoods);
    // Shows where what it yields belongs. The production may be none.
    void SelectPlayerProductionInfo(const Production& production);

    void OnSortBtn();
    void OnSellMode(bool isOn);
    // More or fewer of the chosen item, and their sale.
    void OnCnt(bool isUp);
    void OnSellBtn();
    // Offers more room.
    void OnFreePocket();
    static std::string GetAddCapacityText(EProductionCategory category);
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
    // Another item than before is counted from 0. With none, nothing is chosen.
    void Choose(const Item& item);
    void SetCounterTxt();
    // False greys them.
    void OnDisableSellBtns(bool value);
    void AskHowMany(const Item& item);
    Task<> Sell(Entry entry, int count);
    Task<> AddCapacityApi(EProductionCategory category);
    void RefreshAfterTrade();

    Ref<SegmentController> segController, middleSegController, subMaterialSegController, subGoodsSegController;
    Ref<engine::ScrollView> materialFilterScroll, goodsFilterScroll;
    Ref<TableView> tableView, SortTableView;
    Ref<SortCommonParts> sortCommonParts;
    Ref<UIMaskDisable> sellSwitchBtnMask, plusBtnMask, minusBtnMask, sellBtnMask;
    Ref<Node> backListBtn, closeBtn, addSlotBtn, sellAreaRt, emptyText;
    Ref<engine::Label> haveCntTxt, counterTxt;

    BoxFilter filter;
    ESort m_Sort = ESort::GotAtUp;
    std::optional<std::pair<BoxFilter, ESort>> listed;  // what the list shows, which then stays where it is scrolled
    bool IsSellMode = false;
    Item selectedItemData;
    int Cnter = 0;  // of the chosen item, that are to be sold
    std::vector<FloorWallTileInfo> myRoomFloorWallTileList;
};

}  // namespace MaterialBox

}  // namespace ZQ
