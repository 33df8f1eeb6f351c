/*
 * Runs the box screen as a cascade of filter rows. A tab sets the category and starts the middle
 * row anew, which resets the rest of the filter and starts the row of materials or goods, whose
 * handler ends in ShowList. ShowList turns filter, sort order and sell mode into cells and drops
 * the chosen item, so it also ends a selection begun for a sale. OnInit has to connect the rows
 * before OnShow selects the first tab, since the list is built by those handlers.
 */
#include "production/box/MaterialBoxPanel.h"

#include "content/PlayerState.h"
#include "content/ResSlot.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/box/FilterButtons.h"
#include "production/slots/SlotWidget.h"
#include "ui/Hooks.h"
#include "ui/lists/SortTableViewBtn.h"

namespace ZQ {

namespace MaterialBox {

DESCRIBE_LAYOUT(MaterialBoxPanel, Nuvo::UI::DialogPanel,
                FIELDS(segController, middleSegController, subMaterialSegController, subGoodsSegController,
                       materialFilterScroll, goodsFilterScroll, tableView, SortTableView, sortCommonParts,
                       sellSwitchBtnMask, plusBtnMask, minusBtnMask, sellBtnMask, backListBtn, closeBtn, addSlotBtn,
                       sellAreaRt, emptyText, haveCntTxt, counterTxt),
                ACTIONS(OnSortBtn, OnSellMode, OnCnt, OnSellBtn, OnFreePocket))

namespace {

using MaterialButton = MaterialBoxPanelSegmentItem;
using GoodsButton = MaterialBoxPanelGoodsSegmentItem;

// The index of a tab is used as an index here, and SelectCategory searches the other way round, so
// the order must match the tabs in the layout.
constexpr EProductionCategory m_MainTypeAry[] = {EProductionCategory::Costume, EProductionCategory::Cooking,
                                                 EProductionCategory::Furniture};

std::string SortLabel(ESort sort) { return Localized("MaterialBoxSort_" + engine::NameOf(sort)); }

// Throws if the index is out of range or the button is of another kind, so each row must hold a
// single kind of button.
template <class TButton>
TButton& ButtonOf(const SegmentController& row, int index) {
    return dynamic_cast<TButton&>(*row.Buttons().at(std::size_t(index)));
}

// Buttons are hidden and not removed, so their indices stay valid for the whole row.
template <class TButton>
void ShowButtons(SegmentController& row, EProductionCategory tab) {
    for (auto& button : row.Buttons()) button->node->SetActive(dynamic_cast<TButton&>(*button).IsShownFor(tab));
}

// Searches from the end, so the last of several fitting buttons wins. If none fits, the row keeps
// its selection.
template <class TButton>
void SelectWhere(SegmentController& row, const std::function<bool(const TButton&)>& fits) {
    for (int i = int(row.Buttons().size()) - 1; i >= 0; --i)
        if (fits(ButtonOf<TButton>(row, i))) return row.Index(i);
}

// Wallpaper and floor tiles in one list, taken from the first floor entry; empty if there is none.
std::vector<FloorWallTileInfo> TilesOfRoom() {
    const auto& floors = PlayerState().PlayerRoomFloor;
    if (floors.empty()) return {};
    auto tiles = ReadTiles(floors[0]->MGoodsWallpaperId);
    std::ranges::copy(ReadTiles(floors[0]->MGoodsFloorId), std::back_inserter(tiles));
    return tiles;
}

}  // namespace

void MaterialBoxPanel::OnInit() {
    segController->OnEvent = [this](int index) { OnTabs(index); };
    middleSegController->OnEvent = [this](int index) { OnMiddleTypeFilter(index); };
    subMaterialSegController->OnEvent = [this](int index) { OnMaterialFilter(index); };
    subGoodsSegController->OnEvent = [this](int index) { OnGoodsFilter(index); };
}

void MaterialBoxPanel::OnShow() {
    // With an item chosen the list is left alone, because ShowList would drop the choice and its
    // count in the middle of a sale.
    if (isReturn()) {
        if (!selectedItemData) ShowList();  // the way back may lead through the shop
        return;
    }
    SlotWidget::HideFinishEffectAllResIcon();
    // Read before a tab is selected, since that already builds the list, which needs the tiles to
    // count what is in use.
    myRoomFloorWallTileList = TilesOfRoom();
    // Forgets the last list, so the first one of this opening counts as new even with the same
    // filter.
    listed.reset();
    segController->SelectedFirst(true);
    // Runs after the default tab is set, so that the opener's choice has the last word.
    if (const auto& select = MaterialBoxPanelDC::Instance().Select) select(*this);
    sortCommonParts->ShowSortPullDown(false, SortLabel(m_Sort));
}

// ---- the three rows ----

void MaterialBoxPanel::OnTabs(int mainTypeIndex) {
    filter.category = m_MainTypeAry[mainTypeIndex];
    middleSegController->SelectedFirst(true);
}

void MaterialBoxPanel::OnMiddleTypeFilter(int index) {
    // Everything but the category returns to its default, or a recipe or goods choice from the
    // previous row would live on in the new one.
    filter = {.category = filter.category, .isGoods = index == 1};
    materialFilterScroll->node->SetActive(!filter.isGoods);
    goodsFilterScroll->node->SetActive(filter.isGoods);
    ShowButtons<MaterialButton>(*subMaterialSegController, filter.category);
    ShowButtons<GoodsButton>(*subGoodsSegController, filter.category);
    (filter.isGoods ? goodsFilterScroll : materialFilterScroll)->SetNormalizedPosition({0, 1});
    (filter.isGoods ? subGoodsSegController : subMaterialSegController)->SelectedFirst(true);
}

void MaterialBoxPanel::OnMaterialFilter(int index) {
    const auto& button = ButtonOf<MaterialButton>(*subMaterialSegController, index);
    filter.materialType = button.filterMaterialType;
    // The button says only that it stands for recipes; the open tab says of which category.
    filter.recipeCategory = button.isRecipe ? filter.category : EProductionCategory::None;
    ShowList();
}

void MaterialBoxPanel::OnGoodsFilter(int index) {
    const auto& button = ButtonOf<GoodsButton>(*subGoodsSegController, index);
    filter.goodsDetailType = button.goodsSelectedDetailType;
    filter.goodsCategory = button.filterCategory;
    ShowList();
}

void MaterialBoxPanel::SelectCategory(EProductionCategory category, bool isGoods) {
    // The category must be one of the three tabs: Cooking gives 1, but a miss would give 3, one
    // past the end. The tab goes first, because changing it resets the middle row.
    segController->Index(int(std::ranges::find(m_MainTypeAry, category) - m_MainTypeAry));
    middleSegController->Index(isGoods ? 1 : 0);
}

void MaterialBoxPanel::SelectPlayerProductionInfo(const Production& production) {
    if (!production) return;
    SelectCategory(production->Category, production->MMaterialId == 0);
    // A material leads to the button of its client_type. Without one the product decides, and a
    // product that is not goods leaves the selection as SelectCategory made it.
    if (const auto material = production->MMaterialId > 0 ? production->MMaterial() : nullptr) {
        SelectWhere<MaterialButton>(*subMaterialSegController,
                                    [&](auto& button) { return button.filterMaterialType == material->client_type; });
        Go(ScrollTo(subMaterialSegController, materialFilterScroll));
    } else if (const ZQResource product = ProductOf(*production); product.type == EResourceType::Goods) {
        const auto goods = MasterDataManage::Get<MGoods>(product.id);
        // If the goods are not found, no button fits and the row stays as it is.
        SelectWhere<GoodsButton>(*subGoodsSegController,
                                 [&](auto& button) { return goods && button.filterCategory == goods->ui_category; });
        Go(ScrollTo(subGoodsSegController, goodsFilterScroll));
    }
}

// The arguments are taken by value so that they outlive the wait for the next frame.
Task<> MaterialBoxPanel::ScrollTo(Ref<SegmentController> row, Ref<engine::ScrollView> scroll) {
    co_await engine::Frames{1};  // its buttons have their places by then
    int shown = 0, chosen = 0;
    for (auto& button : row->Buttons()) {
        shown += button->IsActive();
        if (button->isOn()) chosen = shown;
    }
    // Position 1 is the start of the row and 0 its end. With 8 buttons shown and the 2nd chosen
    // the result is 0.75, with the 8th it is 0. If none is on it stays at 1.
    if (shown > 0) scroll->SetNormalizedPosition({0, 1 - float(chosen) / float(shown)});
}

// ---- the list ----

bool MaterialBoxPanel::isMaxSelectedCategoryMateralBox() const {
    // Goods are treated as full, which hides the button for more room and makes OnFreePocket
    // return at once.
    return filter.isGoods || ResSlot::MaterialBox::IsMax(filter.category);
}

void MaterialBoxPanel::ShowList() {
    GDebug::LogFormat("----- FILTER -----\n{0}\n{1}\n{2}", engine::NameOf(filter.category),
                      engine::NameOf(filter.recipeCategory), engine::NameOf(filter.materialType));
    // The chosen item belongs to the cells about to be replaced, so it is let go before new ones
    // are made.
    Choose(nullptr);
    std::vector<Item> items;
    for (auto& entry : filter.List(m_Sort)) {
        items.push_back(MaterialBoxItemData::SetInfo(
            entry, [this](const Item& item) { OnSelectedIcon(item); }, myRoomFloorWallTileList));
        // Must be set before the list gets the cells, since drawing depends on it.
        items.back()->IsSellMode = IsSellMode;
    }
    const std::pair list(filter, m_Sort);
    // The exchange stores the new key and returns the old one, so the flag is true when filter or
    // order changed. Switching sell mode gives false.
    tableView->SetData(items, std::exchange(listed, list) != list);
    emptyText->SetActive(items.empty());
    addSlotBtn->SetActive(!IsSellMode && !isMaxSelectedCategoryMateralBox());
    // Goods show a bare number, the rest a number out of the capacity.
    haveCntTxt->text = filter.isGoods ? std::to_string(filter.Count())
                                      : Localized("MaterialBoxPanelHaveNumText", filter.Count(),
                                                  ResSlot::MaterialBox::Amount(filter.category));
}

void MaterialBoxPanel::OnSortBtn() {
    if (!sortCommonParts->SwitchShowPullDown()) return;
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    for (auto sort : {ESort::GotAtUp, ESort::GotAtDown, ESort::NameUp, ESort::NameDown})
        rows.push_back(std::make_shared<SortTableViewBtnData>(SortLabel(sort), sort != ESort::NameDown,
                                                              [this, sort] { SetSort(sort); }));
    SortTableView->SetData(rows, true);
}

void MaterialBoxPanel::SetSort(ESort sort) {
    // The order is stored before ShowList reads it. Picking the current order again leaves the
    // list, its choice included, as it is.
    if (std::exchange(m_Sort, sort) != sort) ShowList();
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    sortCommonParts->ShowSortPullDown(false, SortLabel(sort));
}

void MaterialBoxPanel::OnSellMode(bool isOn) {
    if (!isOn) engine::The<UiHooks>().playSound("se_common_negative");
    // Set before ShowList, which copies the mode into each new cell.
    IsSellMode = isOn;
    backListBtn->SetActive(isOn);
    sellAreaRt->SetActive(isOn);
    closeBtn->SetActive(!isOn);
    sellSwitchBtnMask->SetInteractable(!isOn);
    ShowList();
}

void MaterialBoxPanel::RefreshAfterTrade() {
    // Goods take this branch too, as the middle row leaves both fields at their defaults for them.
    // With a recipe or material filter set, the list is rebuilt directly, so that the filter
    // survives the trade.
    if (filter.recipeCategory == EProductionCategory::None && filter.materialType == EMaterialType::All)
        segController->Refresh();
    else
        ShowList();
}

}  // namespace MaterialBox

}  // namespace ZQ
