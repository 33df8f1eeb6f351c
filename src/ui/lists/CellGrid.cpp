/*
 * Holds what the lists have in common: where a cell stands, how many fit in a line, how large the
 * content is, and how cells are made, bound and removed. Derived lists decide which cells exist
 * and call setConstraintCountFitter before resizeContent, since the size follows from the cells in
 * a line.
 */
#include "ui/lists/CellGrid.h"

#include "engine/scene/Copy.h"

namespace Nuvo::UI {

using engine::Rect;
using engine::Vec2;

DESCRIBE_ENUM(EDirection, Horizontal, Vertical)
DESCRIBE_ENUM(CellGrid::TableViewType, Normal, InfinityLoop, RefreshView)
DESCRIBE_LAYOUT(CellGrid, engine::ScrollView,
                FIELDS(m_ItemPrototype, itemSize, m_Spacing, m_Padding, m_Direction, m_ConstraintCount,
                       m_ConstraintCountFitter, m_ContentsSizeFitter, m_Type),
                ACTIONS())

void CellGrid::OnCreate() {
    horizontal = !IsVertical();
    vertical = IsVertical();
    ScrollView::OnCreate();
    if (m_ItemPrototype) m_ItemPrototype->node->SetActive(false);
    setConstraintCountFitter();
}

void CellGrid::OnLateUpdate() {
    // The first pass only notes the size; Fit is called when a later one differs.
    if (viewport)
        if (const auto before = std::exchange(fitted, viewport->Size()); before && before != fitted) Fit();
    ScrollView::OnLateUpdate();
}

float CellGrid::contentAnchoredPosition() const {
    const Vec2 at = content->AnchoredPosition();
    // Scrolled down by 300, the content stands at y 300, and this gives -300. The setter turns the
    // sign back.
    return IsVertical() ? -at.y : at.x;
}

void CellGrid::contentAnchoredPosition(float position) {
    const Vec2 at = content->AnchoredPosition();
    SetContentPosition(IsVertical() ? Vec2{at.x, -position} : Vec2{position, at.y});
}

// ---- places ----

Vec2 CellGrid::ItemPosition(int index) {
    m_ConstraintCount = std::max(1, m_ConstraintCount);
    const int slot = nMod(index, m_ConstraintCount), line = (index - slot) / m_ConstraintCount;
    const Vec2 at = IsVertical() ? Vec2{float(slot), float(line)} : Vec2{float(line), float(slot)};
    const Vec2 centre = itemSize * 0.5f + (itemSize + m_Spacing) * at;
    return {m_Padding.left + centre.x, -(m_Padding.top + centre.y)};
}

void CellGrid::setConstraintCountFitter() {
    if (m_ConstraintCountFitter && content) {
        const bool isWide = content->AnchorMin() != content->AnchorMax();  // it is as broad as the view
        const Vec2 room = (isWide ? viewport : content)->Size() -
                          Vec2{m_Padding.left + m_Padding.right, m_Padding.top + m_Padding.bottom};
        // The last cell needs no gap after it, so one gap is added to the room: 320 with cells of
        // 100 and gaps of 10 gives 330 / 110 = 3. The small addition below keeps a quotient just
        // under 3 from being cut to 2.
        const Vec2 step = itemSize + m_Spacing, fits = room + m_Spacing;
        const float count = IsVertical() ? fits.x / std::max(1.0f, step.x) : fits.y / std::max(1.0f, step.y);
        m_ConstraintCount = int(count + 0.001f);
    }
    m_ConstraintCount = std::max(1, m_ConstraintCount);
}

// It grows and shrinks around its pivot.
void CellGrid::resizeContent() {
    if (!m_ContentsSizeFitter || !content) return;
    // A line begun counts as a whole one: 7 items at 3 in a line make 3 lines, 320 high with cells
    // of 100 and gaps of 10, before the padding.
    const auto count = float(m_ConstraintCount), lines = std::ceil(float(TotalItemCount()) / count);
    const Vec2 cells = IsVertical() ? Vec2{count, lines} : Vec2{lines, count};
    Vec2 size = itemSize * cells + m_Spacing * (cells - Vec2{1, 1});
    size += {m_Padding.left + m_Padding.right, m_Padding.top + m_Padding.bottom};
    content->SetSize({std::max(0.0f, size.x), std::max(0.0f, size.y)});
}

// ---- cells ----

Ref<Rect> CellGrid::AddCell(int index, int place) {
    Ref<Node> made = engine::Instantiate(*m_ItemPrototype->node, *content->node);
    made->name = std::to_string(index);
    Rect& cell = *made->GetRect();
    // ItemPosition counts from the upper left corner to the cell's centre; anchors and pivot have
    // to agree with that.
    cell.SetAnchors({0, 1}, {0, 1});
    cell.SetPivot({0.5f, 0.5f});
    cell.SetAnchoredPosition(ItemPosition(place));
    // Added at the end, so callers make the cells in rising order.
    m_Containers.emplace_back(cell);
    return cell;
}

void CellGrid::DestroyCells() {
    for (auto& cell : m_Containers)
        if (cell) {
            cell->node->SetActive(false);
            cell->node->Destroy();
        }
    m_Containers.clear();
}

// `item` is its place in the data; a cell without one is hidden.
void CellGrid::Bind(Rect& cell, int index, int item) {
    const bool isThere = item >= 0 && item < TotalItemCount();
    cell.node->SetActive(isThere);
    if (!isThere) return;
    // The delegate gets the cell's own index, which in a loop may be -1, and the data of `item`.
    if (auto delegate = cell.node->Get<ITableViewCellDelegate>())
        delegate->tableViewCell(index, m_DataList[std::size_t(item)]);
}

}  // namespace Nuvo::UI
