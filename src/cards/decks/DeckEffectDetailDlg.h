// Lists every kind of skill with what a deck has of it, be it nothing. An event's deck has only one kind.
#pragma once
#include "cards/decks/DeckEffectDialog.h"

namespace ZQ::Deck {

class DeckEffectDetailDlg : public SkillSumList {
  public:
    void OnShow() override;
    DESCRIBED
};

struct DeckEffectDetailDlgData : Nuvo::UI::ChildData<DeckEffectDetailDlg> {
    explicit DeckEffectDetailDlgData(std::shared_ptr<PlayerDeckInfo> deck);
    std::shared_ptr<PlayerDeckInfo> deckInfo;
    std::vector<MCardSkillInfo> skillInfoAry;
    bool isEventDeck = false;
};

}  // namespace ZQ::Deck
