/*
 * Holds the working copy of the appeal deck during editing and gives the editor its list of owned
 * cards. Reset fills the copy from a deck, and the two arrays keep the same length, so one slot
 * index fits both. CallbackFilterIds stores a new filter result and then signals it, and listeners
 * can fetch the filtered list through GetSwitchSortList.
 */
#include "startup/profile/AppealDeckDataController.h"

#include "cards/filter/IllustCardFilterDataController.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"

namespace ZQ::UserProfile {

void AppealDeckDataController::Reset(const PlayerDeckInfo* deck) {
    DeckIdAry = deck ? *deck->MCardIdAry : std::vector<int>();
    ShowLevelAry = deck ? *deck->MShowLevelAry : std::vector<int>();
    // The longer array sets the number of slots and the shorter is filled with zeros: 4 ids and 6
    // levels give 6 slots, the last two with id 0.
    std::size_t slots = std::max(DeckIdAry.size(), ShowLevelAry.size());
    if (slots == 0) slots = DEFAULT_APPEALCAED_NUM;
    DeckIdAry.resize(slots);
    ShowLevelAry.resize(slots);
}

void AppealDeckDataController::CallbackFilterIds(std::vector<int> ids) {
    filterIds = std::move(ids);
    // Emitted after the ids are stored, because a listener that rebuilds its list reads filterIds
    // at once.
    FilterActionSubject.Emit();
}

Records<PlayerCardInfo> AppealDeckDataController::GetSwitchSortList(EDeckSort sort) const {
    using Card = std::shared_ptr<PlayerCardInfo>;
    // A copy of the list, so sorting and erasing leave the player's own list untouched. The cards
    // themselves are shared.
    std::vector<Card> cards = *PlayerState().PlayerCard;
    const auto record = [](const Card& card) { return card->ID; };
    switch (sort) {
        case EDeckSort::IllustIdOrder:
            std::ranges::stable_sort(cards, {}, [](const Card& card) { return card->MId; });
            break;
        case EDeckSort::Order:
            std::ranges::stable_sort(cards, {}, record);
            break;
        case EDeckSort::DecendOrder:
            std::ranges::stable_sort(cards, std::greater(), record);
            break;
        default:
            return {};
    }
    using namespace IllustCard::Filter;
    const bool isFiltered = IllustCardFilterDataController::IsFilter(ECacheKey::AppealDeck);
    GDebug::Trace.LogFormat(" IllustCardFilterDataController.IsFilter(ECacheKey.AppealDeck) {0}", isFiltered);
    if (isFiltered)
        std::erase_if(cards, [this](const Card& card) {
            // With the filter on, empty filterIds remove every card. With it off, filterIds is not
            // looked at, so old ids do no harm.
            return std::find(filterIds.begin(), filterIds.end(), card->MId) == filterIds.end();
        });
    return cards;
}

}  // namespace ZQ::UserProfile
