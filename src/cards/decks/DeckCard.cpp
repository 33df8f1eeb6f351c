/*
 * Shows one deck slot and opens the card list for it when tapped. Set works for both a card and an
 * empty slot, and stores the slot's index, which OnSlotClick later passes on as the selected slot.
 */
#include "cards/decks/DeckCard.h"

#include "cards/decks/DeckDataController.h"
#include "cards/decks/DeckIllustrationPanel.h"
#include "ui/Hooks.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(DeckCard, Component, FIELDS(illustration, skills, emptyFrame, eventMark), ACTIONS(OnSlotClick))

void DeckCard::Set(const std::shared_ptr<PlayerCardInfo>& card, int slot) {
    const auto& shown = DeckDataController::Instance();
    mCardId = card ? card->MId : 0;
    SelectedIdx = slot;
    // The index starts at 0 but the node's name at 1, so slot 0 is called "Slot1".
    node->name = engine::Format("Slot{0}", slot + 1);
    illustration->node->SetActive(card != nullptr);
    skills->node->SetActive(card != nullptr);
    emptyFrame->SetActive(!card);
    // SkillsOf depends on the deck on show, so the selection must be up to date before Set is
    // called.
    eventMark->SetActive(card && shown.IsEventDeck() && !shown.SkillsOf(card->Master()).empty());
    if (!card) return;
    illustration->Param.IsAutoNew = false;
    illustration->Set(card, false);
    skills->Set(card->Master());
}

void DeckCard::OnSlotClick() {
    engine::The<UiHooks>().playSound("se_common_positive");
    DeckIllustrationPanel::ShowFor(SelectedIdx);
}

}  // namespace ZQ::Deck
