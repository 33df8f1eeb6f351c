/*
 * Keeps a row of kitchen slots up to date. Reload marks the row stale and refreshes at once if the
 * panel shows; otherwise OnShowApiReq finds the mark later and runs the subclass's Query.
 */
#include "friends/cooking/KitchenPanel.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(KitchenPanel, Nuvo::UI::DialogPanel, FIELDS(pool, gridParent, gridTemplate), ACTIONS())

void KitchenPanel::OnShowApiReq() {
    // The exchange stands first so that the mark is cleared even when the data is outdated anyway;
    // otherwise a second query would follow.
    if (std::exchange(isStale, false) || IsOutdated()) Query();
}

// It would glitter through what lies over it.
void KitchenPanel::OnHide() {
    for (auto& cell : cells) cell->HideFinishEffect();
}

void KitchenPanel::Reload() {
    isStale = true;
    if (IsShow()) Go(Refresh());
}

std::function<void()> KitchenPanel::Reloader() {
    return [self = Ref<KitchenPanel>(this)] {
        if (self) self->Reload();
    };
}

void KitchenPanel::ShowCells(std::vector<KitchenGridData> row) {
    pool->Clean<KitchenGrid>();
    cells.clear();
    for (auto& data : row) {
        const auto cell = cells.emplace_back(pool->Get(gridTemplate, gridParent));
        // The cell is already in the list here, so the names begin with Slot1.
        cell->node->name = engine::Format("Slot{0}", cells.size());
        cell->Set(std::move(data));
    }
}

}  // namespace ZQ::PairCooking
