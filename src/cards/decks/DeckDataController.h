// Which deck, slot and card the deck screens are at.
#pragma once
#include "frame/single/DataController.h"
#include "protocol/CardRecords.h"

namespace ZQ {

class DeckDataController : public Nuvo::DataController<DeckDataController> {
  public:
    static constexpr int NoCard = -1;

    int SelectedDeckID = 0;
    EDeckType SelectedDeckType = EDeckType::None;
    int SelectedCardIdxInDeck = 0;
    int SelectedCardId = NoCard;  // the player's card that a dialog asks about
    int UseEventDeckId = 0;       // the event's group while the event deck is shown
    int JumpSelectedDeckID = 0;   // the tab that the screen opens with next

    bool IsEventDeck() const { return SelectedDeckType == EDeckType::Event; }
    // As the server last told it; none where there is no such deck.
    std::shared_ptr<PlayerDeckInfo> SelectedDeckInfo() const;
    int SelectedMCardIdInDeck() const;
    // Those of the card's skills that count in this deck.
    std::vector<MCardSkillInfo> SkillsOf(const MCardInfo& card) const;
};

inline DeckDataController& Decks() { return DeckDataController::Instance(); }

}  // namespace ZQ
