// One slot of a deck: its card with the skills, or an empty frame. A tap leads to the choice of a card.
#pragma once
#include "cards/decks/IllustCardSkillToolTip.h"
#include "cards/icons/IllustrationIcon.h"

namespace ZQ::Deck {

class DeckCard : public Component {
  public:
    void Set(const std::shared_ptr<PlayerCardInfo>& card, int slot);
    void OnSlotClick();

    int mCardId = 0, SelectedIdx = 0;
    DESCRIBED

  private:
    Ref<IllustrationIcon> illustration;
    Ref<IllustCard::IllustCardSkillToolTip> skills;
    Ref<Node> emptyFrame, eventMark;
};

}  // namespace ZQ::Deck
