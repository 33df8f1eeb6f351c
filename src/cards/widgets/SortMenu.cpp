/*
 * Keeps the labels and the order in force, and builds the menu's rows when it opens. A choice
 * updates the order, closes the menu and then tells listeners, if the order is a new one.
 */
#include "cards/widgets/SortMenu.h"

#include "ui/Hooks.h"
#include "ui/lists/SortTableViewBtn.h"

namespace ZQ {

DESCRIBE_LAYOUT(SortMenu, Component, FIELDS(sortCommonParts, sortTable, sheet), ACTIONS(OnSortBtn, Close))

void SortMenu::Set(std::vector<std::string> orderLabels, int current) {
    labels = std::move(orderLabels);
    shown = current;
    Close();
}

void SortMenu::Close() {
    // Without labels there is nothing to index; otherwise `shown` must be a valid index, or at()
    // throws.
    sortCommonParts->ShowSortPullDown(false, labels.empty() ? std::string() : labels.at(std::size_t(shown)));
    isOpen.Set(false);
}

void SortMenu::OnSortBtn() {
    engine::The<UiHooks>().playSound("se_common_positive");
    isOpen.Set(sortCommonParts->SwitchShowPullDown());
    if (!IsOpen()) return;
    const int count = int(labels.size());
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    for (int order = 0; order < count; ++order)
        rows.push_back(std::make_shared<SortTableViewBtnData>(labels[std::size_t(order)], order + 1 < count,
                                                              [this, order] { Choose(order); }));
    // The negated height delta is added to the rows: a delta of -20 with 4 rows of 60 makes the
    // sheet 260 high.
    const float rim = -sortTable->node->GetRect()->SizeDelta().y;
    sheet->SetSize({sheet->Size().x, float(count) * sortTable->m_ItemSize() + rim});
    sortTable->SetData(rows, true);
}

void SortMenu::Choose(int order) {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    // Stored before Close, which puts the label of `shown` on the button.
    const bool isOther = std::exchange(shown, order) != order;
    Close();
    if (isOther) chosen.Emit(order);
}

}  // namespace ZQ
