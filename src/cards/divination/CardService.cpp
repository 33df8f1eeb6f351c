/*
 * Looks through the player's state on each call and keeps nothing itself; CanDivine builds on
 * MostRecentDivineInfo, and ToCardInfoId on ToCardInfo.
 */
#include "cards/divination/CardService.h"

#include "cards/divination/DivineRecord.h"
#include "content/PlayerState.h"

namespace ZQ {

std::shared_ptr<PlayerCardInfo> CardService::ToCardInfo(int mCardId) {
    for (auto& card : PlayerState().PlayerCard)
        if (card->MId == mCardId) return card;
    return nullptr;
}

int CardService::ToCardInfoId(int mCardId) {
    const auto card = ToCardInfo(mCardId);
    return card ? card->ID : 0;
}

std::shared_ptr<PlayerCardDivineInfo> CardService::MostRecentDivineInfo() {
    const auto& records = PlayerState().PlayerCardDivine;
    // The empty list is caught first, as max_element would give the end iterator, which must not
    // be dereferenced.
    return records.empty() ? nullptr : *std::ranges::max_element(records, {}, &PlayerCardDivineInfo::EndTime);
}

bool CardService::CanDivine() {
    const auto latest = MostRecentDivineInfo();
    return !latest || DivineRecord::CanDivineNext(*latest);
}

}  // namespace ZQ
