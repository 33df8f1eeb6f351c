/*
 * Copies plain values out of PlayerState, so later changes to the player's cards do not reach a
 * snapshot.
 */
#include "ui/resources/CardSnapshot.h"

#include "content/PlayerState.h"

namespace ZQ {

CardSnapshot CardSnapshot::Take() {
    CardSnapshot now;
    for (auto& card : PlayerState().PlayerCard) now.cards.push_back({card->ID, card->MId, card->UpperLevel});
    return now;
}

// Null when the card was not there; the pointer is valid only while `cards` stays unchanged.
const CardSnapshot::Card* CardSnapshot::Find(int playerCardId) const {
    const auto found = std::ranges::find(cards, playerCardId, &Card::ID);
    return found != cards.end() ? &*found : nullptr;
}

bool CardSnapshot::HasMaster(int mCardId) const { return std::ranges::count(cards, mCardId, &Card::MId) > 0; }

}  // namespace ZQ
