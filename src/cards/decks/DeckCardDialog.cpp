/*
 * Fills the dialog that asks about a single card, with its wording chosen by whether the card goes
 * in or comes out. While it is open, SelectedCardId holds that card and blocks a second question;
 * OnHide lifts the block.
 */
#include "cards/decks/DeckCardDialog.h"

#include "cards/decks/DeckDataController.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(DeckCardDialog, Nuvo::UI::ChildPanel, FIELDS(descriptionTxt, cardNameTxt, illustration, toolTip),
                ACTIONS())

void DeckCardDialog::OnShow() {
    const auto& data = Data<DeckCardDialogData>();
    const MCardInfo& master = data.CardInfo->Master();
    descriptionTxt->text = Localized(data.IsSet ? "DeckCardSetDlgDescription" : "DeckCardRemoveDlgDescription");
    // A card without a base row keeps whatever name the label had, and the gap is logged.
    if (master.mCardBase)
        cardNameTxt->text = Localized(master.mCardBase->title);
    else
        GDebug::Error.Log(" Not Data PlayerCardInfo.MCardInfo.mCardBase");
    illustration->Param = {.IsAutoNew = false};
    illustration->Set(data.CardInfo, data.IsFullsize);
    toolTip->Set(master);
}

// However it was closed, the next card may be asked about.
void DeckCardDialog::OnHide() { DeckDataController::Instance().SelectedCardId = DeckDataController::NoCard; }

}  // namespace ZQ::Deck
