/*
 * Shows one card of a list and passes a tap on to the callback that came with the card's data.
 * Data of another type leaves the cell without any, and a tap then does nothing.
 */
#include "cards/decks/DeckIllustrationPanelCell.h"

#include "cards/decks/DeckDataController.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ::Deck {

using Tutorial::TutorialManager;

DESCRIBE_LAYOUT(DeckIllustrationPanelCell, Component, FIELDS(illustration, eventMark), ACTIONS(OnClick))

void DeckIllustrationPanelCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    mCellData = std::dynamic_pointer_cast<DeckIllustrationPanelCellData>(data);
    if (!mCellData) return;
    const auto& card = mCellData->playerCardInfo;
    const auto& shown = DeckDataController::Instance();
    node->name = engine::Format("Card{0}", card->MId);
    illustration->Param = {
        .IsAutoNew = false, .IsSkillIcon = true, .IsSelected = card->MId == shown.SelectedMCardIdInDeck()};
    illustration->Set(card, false);
    eventMark->SetActive(shown.IsEventDeck() && shown.UseEventDeckId > 0 && !shown.SkillsOf(card->Master()).empty());
}

void DeckIllustrationPanelCell::OnClick() {
    // The local copy keeps the data alive even if the callback binds the cell anew.
    const auto data = mCellData;
    if (!data) return;
    // Until the tutorial has ended only its own card reacts.
    if (TutorialManager::IsEndAllStep() || data->playerCardInfo->MId == TutorialManager::DeckIllustrationMId)
        data->onClick();
}

}  // namespace ZQ::Deck
