// Lists whose rows unfold in their place.
#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/canvas/ScrollView.h"

namespace Nuvo::UI {

// The list scrolls no further than it takes to see the whole row, or the upper part of one that is longer than the view.
inline void BringIntoSight(const engine::Rect& row) {
    const auto list = row.node->GetInParents<engine::ScrollView>();
    if (!list) return;
    if (const auto canvas = engine::Canvas::Of(*list->node)) canvas->Arrange();  // the row may have grown just now
    const float view = list->viewport->Size().y, last = std::max(0.0f, list->content->Size().y - view);
    const float top = -row.LocalPosition().y - row.Size().y * (1 - row.Pivot().y), bottom = top + row.Size().y;
    const engine::Vec2 at = list->content->AnchoredPosition();
    list->StopMovement();
    list->content->SetAnchoredPosition({at.x, std::min(std::max(std::min(at.y, last), bottom - view), top)});
}

}  // namespace Nuvo::UI
