/*
 * Shows a long list with a few cells that are moved and bound again as the content scrolls.
 * OnStart makes the cells, Refresh sizes the content and binds them from the line in view, and
 * OnLateUpdate carries lines from one end to the other. _nextInsertItemNo and
 * _prevAnchoredPosition describe the same first line, so Show and MoveCells change them together.
 */
#include "ui/lists/TableView.h"

#include "ui/Hooks.h"
#include "ui/lists/ScrollbarHandles.h"

namespace Nuvo::UI {

using engine::Rect;
using engine::Vec2;

DESCRIBE(TableViewScrollbarSize, min, max)
DESCRIBE_LAYOUT(TableView, CellGrid, FIELDS(m_ScrollBarSize, m_HorizonScrollPoint, m_VerticalScrollPoint), ACTIONS())

void TableView::OnCreate() {
    CellGrid::OnCreate();
    onValueChanged.AddListener(*this, [this](Vec2) { ScrollBarValueChanged(); });
}

// The first cells are made here; a Refresh before this only prepares the content, as it adds cells
// just to a pool that has some.
void TableView::OnStart() {
    createPoolItems();
    resizeContent();
    Show(0);
    scrollLock();
    ScrollBarValueChanged();
}

// Fills up to whole lines and never removes cells. A view of 500 with items of 120 needs 5 lines,
// so 7 are made, which is 21 cells at 3 to a line.
void TableView::createPoolItems() {
    const int lines = int(std::ceil(viewportSize() / std::max(1.0f, m_ItemSize()))) + 2;
    for (int i = int(m_Containers.size()); i < lines * m_ConstraintCount || i % m_ConstraintCount; ++i) AddCell(i, i);
}

void TableView::Refresh(bool isResetScrollBar) {
    if (!content || !viewport) return;
    setConstraintCountFitter();
    resizeContent();
    if (!m_Containers.empty()) createPoolItems();  // the view may have grown
    if (isResetScrollBar) {
        StopMovement();
        SetContentPosition({});
    } else {
        // Along the scroll axis this is negative once the list has moved on. With a view of 500
        // and a content of 800 the furthest place is -300, so -600 becomes -300.
        float at = contentAnchoredPosition();
        if (m_Type != TableViewType::InfinityLoop)  // it may have got shorter
            at = std::max(at, std::min(0.0f, viewportSize() - contentSize()));
        SetContentPosition(IsVertical() ? Vec2{0, -at} : Vec2{at, 0});
    }
    const float position = contentAnchoredPosition();
    const float line = position == 0 ? 0 : std::floor((Along(m_Spacing) - position - m_Padding.top) / Step());
    Show(m_Type == TableViewType::InfinityLoop ? int(line) : std::max(0, int(line)));
    if (isResetScrollBar) {
        if (horizontalScrollbar) horizontalScrollbar->Set(m_HorizonScrollPoint, true);
        if (verticalScrollbar) verticalScrollbar->Set(m_VerticalScrollPoint, true);
    }
    scrollLock();
}

// Binds all cells, from that line on.
void TableView::Show(int line) {
    _nextInsertItemNo = line * m_ConstraintCount;
    _prevAnchoredPosition = -float(line) * Step();
    int index = _nextInsertItemNo;
    for (auto& cell : m_Containers) Update(*cell, index++);
}

// The place follows the running index and only the row wraps: in a loop of 10 rows, index 12 lies
// two places after index 10 and shows row 2.
void TableView::Update(Rect& cell, int index) {
    cell.SetAnchoredPosition(ItemPosition(index));
    const bool wraps = m_Type == TableViewType::InfinityLoop && TotalItemCount() > 0;
    const int item = wraps ? nMod(index, TotalItemCount()) : index;
    Bind(cell, item, item);
}

// A list that is no longer than its view stays where it is, and so do all while the tutorial points at their rows.
void TableView::scrollLock() {
    // This also takes a scrolled list back to its start; the cells follow in the next
    // OnLateUpdate.
    if (engine::The<UiHooks>().areListsHeld()) {
        horizontal = vertical = false;
        return SetContentPosition({});
    }
    const bool scrolls = contentSize() > viewportSize();
    (IsVertical() ? vertical : horizontal) = scrolls;
    if (!scrolls) contentAnchoredPosition(0);
}

// ---- while it scrolls ----

void TableView::OnLateUpdate() {
    CellGrid::OnLateUpdate();
    ScrollBarValueChanged();
    if (m_DataList.empty() || m_Containers.empty()) return;
    const float position = contentAnchoredPosition();
    // After a jump all cells are bound anew, however many lines lie between.
    const int lines = int(m_Containers.size()) / m_ConstraintCount;
    if (const float moved = _prevAnchoredPosition - position; std::abs(moved) > Step() * float(lines + 2))
        Show(_nextInsertItemNo / m_ConstraintCount + int(std::floor(moved / Step())));
    while (IsScrollUp()) MoveCells(1);
    while (IsScrollDown()) MoveCells(-1);
}

// One line from one end to the other.
void TableView::MoveCells(int lines) {
    // The aligned position moves by one step for the whole line, while the index moves by one for
    // each cell in it. Going forward from index 0 with 21 cells, the first cell gets item 21;
    // going back, the index is lowered before it is used.
    _prevAnchoredPosition -= float(lines) * Step();
    for (int i = 0; i < m_ConstraintCount; ++i) {
        if (lines > 0) {
            m_Containers.push_back(m_Containers.front());
            m_Containers.pop_front();
            Update(*m_Containers.back(), _nextInsertItemNo + int(m_Containers.size()));
            ++_nextInsertItemNo;
        } else {
            m_Containers.push_front(m_Containers.back());
            m_Containers.pop_back();
            Update(*m_Containers.front(), --_nextInsertItemNo);
        }
    }
}

void TableView::ScrollBarValueChanged() { LimitHandles(*this, m_ScrollBarSize); }

}  // namespace Nuvo::UI
