/*
 * Lays out rows of different sizes and keeps cells only for those in view. Refresh measures all
 * rows into sizes and begins, and ShowRows searches begins for the visible range and binds the
 * cells that show another row. The data must not change without a Refresh, because ShowRows counts
 * the rows in the data but reads their places from the last measurement.
 */
#include "ui/lists/VariableTableView.h"

#include "engine/scene/Copy.h"
#include "ui/lists/ScrollbarHandles.h"

namespace Nuvo::UI {

using engine::Vec2;

DESCRIBE_LAYOUT(VariableTableView, engine::ScrollView,
                FIELDS(itemPrototype, delegatePrototype, m_Padding, m_Spacing, m_Direction, m_ScrollBarSize,
                       m_HorizonScrollPoint, m_VerticalScrollPoint),
                ACTIONS())

void VariableTableView::OnCreate() {
    horizontal = !IsVertical();
    vertical = IsVertical();
    ScrollView::OnCreate();
    if (itemPrototype) itemPrototype->node->SetActive(false);
}

// Leaves one more begin than there are rows. With padding 10, spacing 5 and lengths 50 and 80,
// begins holds 10, 65 and 150. Without a delegate each row gets the prototype's size.
void VariableTableView::Measure() {
    const auto delegate = delegatePrototype ? delegatePrototype->Get<IVariableTableViewDelegate>() : nullptr;
    sizes.clear();
    begins = {IsVertical() ? m_Padding.top : m_Padding.left};
    for (int row = 0; row < TotalItemCount(); ++row) {
        sizes.push_back(delegate ? delegate->variableTableView(*this, row) : itemPrototype->Size());
        begins.push_back(begins.back() + std::max(1.0f, Along(sizes.back())) + Along(m_Spacing));
    }
}

void VariableTableView::Refresh(bool isResetScrollBar) {
    if (!content || !viewport || !itemPrototype) return;
    Measure();
    // The last begin includes a spacing that no row follows, so it is taken off: 150 becomes 145,
    // and the closing padding is added below.
    const float length = begins.back() - (sizes.empty() ? 0 : Along(m_Spacing));
    const Vec2 cell = itemPrototype->SizeDelta();
    content->SetSize(IsVertical() ? Vec2{cell.x + m_Padding.left + m_Padding.right, length + m_Padding.bottom}
                                  : Vec2{length + m_Padding.right, cell.y + m_Padding.top + m_Padding.bottom});
    StopMovement();
    if (isResetScrollBar) {
        SetContentPosition({});
        if (IsVertical() ? verticalScrollbar : horizontalScrollbar)
            SetNormalizedPosition({m_HorizonScrollPoint, m_VerticalScrollPoint});
    }
    // Forgets what the cells show, so that a row that stays in the same cell is still bound to its
    // new data.
    for (auto& shown : cells) shown.row = -1;
    ShowRows();
}

void VariableTableView::OnLateUpdate() {
    // Measured begins always hold at least the first padding, so an empty vector means that no
    // Refresh has got through yet.
    if (begins.empty() && !m_DataList.empty()) Refresh(true);  // the rows came while it had never been shown
    ScrollView::OnLateUpdate();
    LimitHandles(*this, m_ScrollBarSize);
    ShowRows();
}

void VariableTableView::ShowRows() {
    if (begins.empty()) return;
    const Vec2 at = content->AnchoredPosition();
    const float from = IsVertical() ? at.y : -at.x, to = from + Along(viewport->Size());
    const int count = TotalItemCount();
    // The first row is the last one that begins at or before the view's edge, and the range ends
    // before the first row that begins at or past the other edge. With begins 10, 65 and 150, a
    // view from 70 to 130 gives row 1 alone.
    const auto after = std::upper_bound(begins.begin(), begins.end(), from) - begins.begin();
    const int first = std::clamp(int(after) - 1, 0, count);
    const int last = std::clamp(int(std::lower_bound(begins.begin(), begins.end(), to) - begins.begin()), first, count);
    // A new count changes the modulo and so the cell of a row; every cell is therefore marked as
    // unbound before one is added.
    while (int(cells.size()) < last - first) {  // the rows move to other cells
        for (auto& shown : cells) shown.row = -1;
        Ref<Node> made = engine::Instantiate(*itemPrototype->node, *content->node);
        made->name = std::to_string(cells.size() + 1);
        cells.push_back({*made->GetRect()});
    }
    // There are at least as many cells as rows in the range, so no two rows meet in a cell: of 4
    // cells, rows 6 to 9 take 2, 3, 0 and 1.
    for (int row = first; row < last; ++row)
        if (auto& cell = cells[std::size_t(row) % cells.size()]; cell.row != row) Bind(cell, row);
    for (auto& cell : cells) cell.rect->node->SetActive(cell.row >= first && cell.row < last);
}

void VariableTableView::Bind(Cell& cell, int row) {
    const auto i = std::size_t(row);
    const Vec2 half = sizes[i] * 0.5f;
    cell.row = row;
    cell.rect->SetAnchors({0, 1}, {0, 1});
    cell.rect->SetPivot({0.5f, 0.5f});
    cell.rect->SetSizeDelta(sizes[i]);
    // The pivot is the middle and y grows upwards from the top left corner: a row that begins at
    // 65 with height 80 sits at -105.
    cell.rect->SetAnchoredPosition(IsVertical() ? Vec2{m_Padding.left + half.x, -(begins[i] + half.y)}
                                                : Vec2{begins[i] + half.x, -(m_Padding.top + half.y)});
    cell.rect->node->SetActive(true);
    if (auto delegate = cell.rect->node->Get<IVariableTableViewCellDelegate>())
        delegate->tableViewCell(row, m_DataList[i]);
}

}  // namespace Nuvo::UI
