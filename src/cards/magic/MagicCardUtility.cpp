/*
 * Answers questions on owned magic cards and card backs from the player's state and the master
 * table.
 */
#include "cards/magic/MagicCardUtility.h"

#include <set>

#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "master/IMasterDataManager.h"

namespace ZQ::MagicCards {

int MagicCardUtility::GetKindCount() {
    // Several entries with the same id count once.
    std::set<int> kinds;
    for (auto& card : PlayerState().PlayerMagicCard) kinds.insert(card->MMagicCardId);
    return int(kinds.size());
}

bool MagicCardUtility::IsHave(const std::vector<int>& mCardIds) {
    // An empty list counts as owned.
    return std::ranges::all_of(mCardIds, [](int id) { return ResEnable::IsMagicCard(id, 1); });
}

int MagicCardUtility::CardBackId(ESeries series) {
    const auto back = Lumeria::IMaster::IMasterDataManager::Get<MMagicCard>(
        [series](const MMagicCard& row) { return row.is_card_back && row.series == series; });
    return back ? back->id : 0;
}

bool MagicCardUtility::IsAvailable(const Row<MMagicCard>& self) {
    // The null check comes first, as the comparison with the back reads the row.
    return self && (IsHave(self) || self->id == CardBackId(self->series));
}

}  // namespace ZQ::MagicCards
