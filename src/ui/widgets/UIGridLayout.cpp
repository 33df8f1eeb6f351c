/*
 * Lays out the active children in lines, with a pen that moves along the start axis and steps
 * across it when Wraps finds the line full. Axis 0 is x and 1 is y, so Part lets the same code
 * fill rows or columns. Distances are counted inward from the chosen corner and get their sign
 * only when a child is placed.
 */
#include "ui/widgets/UIGridLayout.h"

#include "engine/canvas/Layout.h"

using engine::Part;
using engine::Vec2;

DESCRIBE_ENUM(UIGridLayout::Corner, UpperLeft, UpperRight, LowerLeft, LowerRight)
DESCRIBE_ENUM(UIGridLayout::Axis, Horizontal, Vertical)
DESCRIBE_LAYOUT(UIGridLayout, Component,
                FIELDS(m_IsRealSize, m_IsSizeFitter, m_StartCorner, m_StartAxis, m_Padding, m_Spacing, m_Row, m_Column),
                ACTIONS(Refresh))

struct UIGridLayout::Pen {
    Vec2 at;         // where the next cell begins, from the corner
    int count = 0;   // cells in this line
    float last = 0;  // how thick the last cell of the line is
};

bool UIGridLayout::Wraps(const Pen& pen, Vec2 child) const {
    const int axis = int(m_StartAxis), limit = axis ? m_Row : m_Column;
    // An empty line takes its child even if it is too large, since a new line would offer no more
    // room.
    if (pen.count == 0) return false;
    if (limit > 0 && pen.count >= limit) return true;
    const float after = axis ? m_Padding.bottom : m_Padding.right;
    return !m_IsSizeFitter && Part(node->GetRect()->Size(), axis) < Part(pen.at, axis) + Part(child, axis) + after;
}

void UIGridLayout::Refresh() {
    const int axis = int(m_StartAxis), across = 1 - axis, corner = int(m_StartCorner);
    const Vec2 begin{m_Padding.left, m_Padding.top};
    // LowerLeft = 2 gives the anchor (0, 0) and the sign (1, 1); UpperRight = 1 gives (1, 1) and
    // (-1, -1), so children run left and down.
    const Vec2 anchor{float(corner % 2), corner < 2 ? 1.0f : 0.0f};
    const Vec2 sign{1 - 2 * anchor.x, 1 - 2 * anchor.y};
    Pen pen{begin};
    Vec2 most;
    for (auto& child : node->Children()) {
        auto* rect = child->GetRect();
        if (!rect || !child->IsActiveSelf() || child->IsDying()) continue;
        const auto scale = child->LocalScale();
        const Vec2 size = rect->Size() * (m_IsRealSize ? Vec2{scale.x, scale.y} : Vec2{1, 1});
        if (Wraps(pen, size)) {
            Part(pen.at, axis) = Part(begin, axis);
            Part(pen.at, across) += Part(m_Spacing, across) + pen.last;
            pen.count = 0;
            pen.last = 0;
        }
        // Spacing goes in before a cell and not after it, so the measured content has no gap at
        // its end.
        if (pen.count > 0) Part(pen.at, axis) += Part(m_Spacing, axis);
        rect->SetPivot(anchor);
        rect->SetAnchors(anchor, anchor);
        rect->SetAnchoredPosition(pen.at * sign);
        Part(pen.at, axis) += Part(size, axis);
        pen.last = Part(size, across);
        ++pen.count;
        Part(most, axis) = std::max(Part(most, axis), Part(pen.at, axis));
        Part(most, across) = std::max(Part(most, across), Part(pen.at, across) + pen.last);
    }
    // The pen starts inside the left and top padding, so most contains these already and only the
    // other two are added.
    if (m_IsSizeFitter) node->GetRect()->SetSize(most + Vec2{m_Padding.right, m_Padding.bottom});
}
