// Shows a card with its skills, and asks whether to put it into the deck or to take it out.
#pragma once
#include "cards/decks/IllustCardSkillToolTip.h"
#include "cards/icons/IllustrationIcon.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Deck {

class DeckCardDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    Ref<engine::Label> descriptionTxt, cardNameTxt;
    Ref<IllustrationIcon> illustration;
    Ref<IllustCard::IllustCardSkillToolTip> toolTip;
};

struct DeckCardDialogData : Nuvo::UI::ChildData<DeckCardDialog> {
    DeckCardDialogData(std::shared_ptr<PlayerCardInfo> card, bool isSet, bool isFullsize)
        : CardInfo(std::move(card)), IsSet(isSet), IsFullsize(isFullsize) {
        OverrideSize = {1400, 800};
    }
    std::shared_ptr<PlayerCardInfo> CardInfo;
    bool IsSet, IsFullsize;
};

}  // namespace ZQ::Deck
