/*
 * Reads the player's profile deck and the titles of the player's cards from the player state and
 * the master tables.
 */
#include "content/IllustCardUtility.h"

#include <set>

#include "content/PlayerState.h"
#include "master/IMasterDataManager.h"
#include "master/PlayerRows.h"

namespace ZQ::IllustCard {

using Lumeria::IMaster::IMasterDataManager;

std::shared_ptr<PlayerDeckInfo> IllustCardUtility::AppealDeck() { return PlayerState().PlayerAppealDeck; }

std::vector<int> IllustCardUtility::GetPlayerTitleIds() {
    // The set drops repeats and sorts; an id without a title row is not taken in.
    std::set<int> ids;
    for (auto& card : PlayerState().PlayerCard)
        if (const auto row = IMasterDataManager::Get<MCard>(card->MId))
            if (IMasterDataManager::Get<MPlayerTitle>(row->m_player_title_id)) ids.insert(row->m_player_title_id);
    return {ids.begin(), ids.end()};
}

}  // namespace ZQ::IllustCard
