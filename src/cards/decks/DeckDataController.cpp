/*
 * Answers questions about the selected deck from the ids that the screens store here. The event
 * deck is found by its type alone, a town deck by its ID.
 */
#include "cards/decks/DeckDataController.h"

#include "cards/decks/IllustCardUtility.h"

namespace ZQ {

using IllustCard::IllustCardUtility;

std::shared_ptr<PlayerDeckInfo> DeckDataController::SelectedDeckInfo() const {
    if (IsEventDeck()) return IllustCardUtility::EventDeck();
    for (auto& deck : IllustCardUtility::TownDeckList())
        if (deck->ID == SelectedDeckID) return deck;
    return nullptr;
}

int DeckDataController::SelectedMCardIdInDeck() const {
    const auto deck = SelectedDeckInfo();
    // The cast turns a negative index into a huge one, so the bounds check below catches it too.
    const auto slot = std::size_t(SelectedCardIdxInDeck);
    return deck && slot < deck->MCardIdAry.size() ? deck->MCardIdAry[slot] : 0;
}

std::vector<MCardSkillInfo> DeckDataController::SkillsOf(const MCardInfo& card) const {
    if (!IsEventDeck()) return card.mCardSkillList;
    // Works on a copy, because the master card's own list must stay whole for other events.
    auto skills = card.mEventCardSkillList;
    std::erase_if(skills, [this](auto& skill) {
        return !skill.mCardSkill || skill.mCardSkill->m_event_group_id != UseEventDeckId;
    });
    return skills;
}

}  // namespace ZQ
