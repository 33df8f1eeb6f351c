/*
 * Lists the player's goods or materials that may go into the share box, and passes the chosen item
 * and count to the caller. The middle tab picks goods or materials, its sub-tabs narrow the
 * filter, and each sub-tab or sort change ends in FilterAndSortList. A tapped icon asks for the
 * count in PairCookingItemBoxDetailDialog, and only a confirmed count closes the panel and reaches
 * ItemSelectdCallback.
 */
#include "friends/cooking/PairCookingItemBoxPanel.h"

#include "friends/cooking/PairCookingItemBoxDetailDialog.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/box/FilterButtons.h"
#include "ui/Hooks.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/panels/PanelController.h"

namespace ZQ::PairCooking {

using namespace MaterialBox;

DESCRIBE_LAYOUT(PairCookingItemBoxPanel, Nuvo::UI::DialogPanel,
                FIELDS(middleTabs, materialTabs, goodsTabs, tableView, SortTableView, sortCommonParts, emptyText),
                ACTIONS(OnSortBtn))

static std::string SortLabel(ESort sort) { return Localized("MaterialBoxSort_" + engine::NameOf(sort)); }

// An id without a row in the master table counts as not shareable.
template <class TRow>
static bool IsForParties(int id) {
    const auto row = MasterDataManage::Get<TRow>(id);
    return row && row->is_party_item;
}

// Goods and materials are looked up in different tables, so the resource type has to be tested
// before the id means anything. Other types are refused.
static bool CanBeShared(const PlayerMaterialBoxInfo& entry) {
    if (entry.MResourceId == EResourceType::Goods) return IsForParties<MGoods>(entry.MId);
    return entry.MResourceId == EResourceType::Material && IsForParties<MMaterial>(entry.MId);
}

void PairCookingItemBoxPanel::Open(Selected onSelected) {
    PanelController::Show<PairCookingItemBoxPanel>([onSelected](Ref<PairCookingItemBoxPanel> panel) {
        if (panel) panel->ItemSelectdCallback = onSelected;
    });
}

void PairCookingItemBoxPanel::OnInit() {
    middleTabs->OnEvent = [this](int index) { OnMiddleTypeFilter(index); };
    materialTabs->OnEvent = [this](int index) { OnMaterialTypeFilter(index); };
    goodsTabs->OnEvent = [this](int index) { OnGoodsTypeFilter(index); };
}

void PairCookingItemBoxPanel::OnShow() {
    // Coming back keeps the filter, the order and the list as they were.
    if (isReturn()) return;
    sortCommonParts->ShowSortPullDown(false, SortLabel(m_Sort));
    // The list is filled only from the sub-tab handlers and SetSort, so the first fill depends on
    // this selection setting off the tab handlers.
    middleTabs->SelectedFirst(true);
}

// ---- filters and order ----

void PairCookingItemBoxPanel::OnMiddleTypeFilter(int index) {
    // The whole filter is replaced, so a material type or goods category from the other tab does
    // not stay in force. Index 1 means goods, any other materials.
    filter = {.category = EProductionCategory::Cooking, .isGoods = index == 1};
    materialTabs->node->SetActive(!filter.isGoods);
    goodsTabs->node->SetActive(filter.isGoods);
    (filter.isGoods ? goodsTabs : materialTabs)->SelectedFirst(true);
}

void PairCookingItemBoxPanel::OnMaterialTypeFilter(int index) {
    // The filter value sits on the button, not in the index. The buttons must therefore be
    // MaterialBoxPanelSegmentItem: the cast throws for another type, and at() throws for an index
    // out of range.
    const auto& button = dynamic_cast<MaterialBoxPanelSegmentItem&>(*materialTabs->Buttons().at(std::size_t(index)));
    filter.materialType = button.filterMaterialType;
    FilterAndSortList();
}

void PairCookingItemBoxPanel::OnGoodsTypeFilter(int index) {
    const auto& button = dynamic_cast<MaterialBoxPanelGoodsSegmentItem&>(*goodsTabs->Buttons().at(std::size_t(index)));
    filter.goodsDetailType = button.goodsSelectedDetailType;
    filter.goodsCategory = button.filterCategory;
    FilterAndSortList();
}

void PairCookingItemBoxPanel::OnSortBtn() {
    if (!sortCommonParts->SwitchShowPullDown()) return;
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    // Offers the orders other than the current one. At most one of the four is left out, so `rows`
    // is not empty when back() is called, and the last row goes without its line.
    for (auto sort : {ESort::GotAtUp, ESort::GotAtDown, ESort::NameUp, ESort::NameDown})
        if (sort != m_Sort)
            rows.push_back(
                std::make_shared<SortTableViewBtnData>(SortLabel(sort), true, [this, sort] { SetSort(sort); }));
    rows.back()->IsShowedLineImage = false;
    SortTableView->SetData(rows, true);
}

void PairCookingItemBoxPanel::SetSort(ESort sort) {
    // Has to be set before FilterAndSortList, which reads it both to order the entries and to tell
    // whether the list has changed.
    m_Sort = sort;
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    sortCommonParts->ShowSortPullDown(false, SortLabel(sort));
    FilterAndSortList();
}

void PairCookingItemBoxPanel::FilterAndSortList() {
    std::vector<MaterialBoxItemData::Pointer> items;
    for (auto& entry : filter.List(m_Sort))
        if (CanBeShared(*entry))
            items.push_back(
                MaterialBoxItemData::SetInfo(entry, [this](auto& item) { OnSelectedIcon(item->materialInfo); }));
    const std::pair list(filter, m_Sort);
    // Stores the new filter and order and compares them with the last ones in one step. The flag
    // is true when either differs: changing from NameUp to NameDown gives true, and listing again
    // with the same settings gives false.
    tableView->SetData(items, std::exchange(listed, list) != list);
    emptyText->SetActive(items.empty());
}

// ---- choosing ----

void PairCookingItemBoxPanel::OnSelectedIcon(const Entry& entry) {
    // The entry's own count is the upper limit, so the player cannot offer more than this entry
    // holds.
    PairCookingItemBoxDetailDialog::Ask(ItemBoxDetailDialogType::AddBox, entry->MResourceId, entry->MId, entry->Count,
                                        [self = Ref<PairCookingItemBoxPanel>(this), entry](int count) {
                                            if (!self) return;
                                            // Leaves the panel first, then tells the caller. The
                                            // entry is captured by value, so it is still there
                                            // when the count arrives.
                                            self->OnReturnBtn();
                                            self->ItemSelectdCallback(entry->MResourceId, entry->MId, count);
                                        });
}

}  // namespace ZQ::PairCooking
