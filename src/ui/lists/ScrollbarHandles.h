// Keeps the handles of a list's scroll bars large enough for a finger, however long the list is.
#pragma once
#include "ui/lists/TableView.h"

namespace Nuvo::UI {

// After the view's own late step, which sizes them anew in every frame.
inline void LimitHandles(const engine::ScrollView& view, TableViewScrollbarSize limits) {
    for (auto& bar : {view.horizontalScrollbar, view.verticalScrollbar})
        if (bar) bar->SetSize(std::clamp(bar->Size(), limits.min, limits.max));
}

}  // namespace Nuvo::UI
