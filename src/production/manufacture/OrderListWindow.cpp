/*
 * Lists the materials of one category for the chosen tab. Setup stores the category and the
 * callbacks, then has the tabs refreshed. Their event leads to changeTab, which filters and sorts
 * the table rows and hands them to the table view as cells with those callbacks.
 */
#include "production/manufacture/OrderListWindow.h"

#include "cards/events/EventUtility.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"

namespace ZQ {

DESCRIBE_LAYOUT(OrderListWindow, Nuvo::UI::UIComponent,
                FIELDS(materialCategoryTabs, tableView, emptyText, isProducibleOnly, isOrderedById, isScrollKept),
                ACTIONS())

void OrderListWindow::Setup(OrderItemListData listData) {
    // Compared before the move below overwrites the old category. Another facility starts on the
    // first tab, the same one keeps its tab.
    const bool isOther = data.category != listData.category;
    data = std::move(listData);
    materialCategoryTabs->OnEvent = [this](int index) { changeTab(index); };
    if (isOther) materialCategoryTabs->Show(0);
    materialCategoryTabs->Refresh();
}

void OrderListWindow::changeTab(int index) {
    GDebug::ToDo.LogFormat(isProducibleOnly ? "OrderListPanel.changeTab({0})" : "ManufacturePanel.changeTab({0})",
                           index);
    // The first tab takes group 0 alone, any other the groups now open. If none are open, the list
    // is empty and the text for that appears.
    const std::vector<int> groups = index == 0 ? std::vector{0} : EventUtility::GetOpenEventGroupIds();
    auto materials = MasterDataManage::GetList<MMaterial>([&](const MMaterial& material) {
        return material.category == data.category && std::ranges::count(groups, material.m_event_group_id) > 0 &&
               (material.can_produce || !isProducibleOnly);
    });
    std::ranges::sort(materials, {}, [this](auto& material) {
        // Rank comes first, then the table's order, then the id. With isOrderedById the middle
        // part is 0 for all, so ids decide within a rank.
        return std::tuple(material->unlock_at_rank, isOrderedById ? 0 : material->order_index, material->id);
    });

    std::vector<std::shared_ptr<ManufactureOptionIconData>> cells;
    for (auto& material : materials) {
        auto& cell = *cells.emplace_back(std::make_shared<ManufactureOptionIconData>());
        cell.MMaterial = material;
        cell.TapHandler = data.onSelectCallback;
        cell.DragHandler = data.onPressDurationCallback;
    }
    emptyText->SetActive(cells.empty());
    const std::pair list(data.category, index);
    // The exchange remembers this list and compares it with the last. The flag is false only if
    // category and tab are the same and isScrollKept is set.
    tableView->SetData(cells, std::exchange(listed, list) != list || !isScrollKept);
}

}  // namespace ZQ
