/*
 * Plays the animation for a deck that has just come into force and closes the panel when it ends.
 * Announce shows the panel and calls one of two hooks, depending on whether the tutorial is over.
 * OnShow then checks the animation on each update of the loop until it has run through.
 */
#include "cards/decks/DeckEffect.h"

#include "cards/Hooks.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/divination/CardService.h"
#include "cards/icons/IllustrationIcon.h"
#include "frame/log/GDebug.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(DeckEffect, Nuvo::UI::DialogPanel, FIELDS(animator, cards), ACTIONS())

void DeckEffect::Announce() {
    PanelController::Show<DeckEffect>();
    if (!Tutorial::TutorialManager::IsEndAllStep()) return engine::The<CardHooks>().showTutorialDeckEffect();
    engine::The<CardHooks>().showTownCardEffect();
}

void DeckEffect::OnShow() {
    // Coming back to the panel neither repeats the sound nor loads the cards again, but the
    // animation is watched anew.
    if (!isReturn()) {
        engine::The<UiHooks>().playSound("se_action_activateEffect");
        ShowCards();
    }
    // Drops an earlier watch first, so that one showing can't close the panel twice.
    watch.Disconnect();
    watch = engine::The<engine::Loop>().update.Connect(*this, [this] {
        if (animator->NormalizedTime() < 1) return;
        GDebug::Log("end of deck effect");
        watch.Disconnect();
        OnReturnBtn();
    });
}

void DeckEffect::ShowCards() {
    const auto deck = IllustCard::IllustCardUtility::EffectTownDeck();
    for (std::size_t slot = 0; slot < cards.size(); ++slot) {
        const bool hasSlot = deck && slot < deck->MCardIdAry.size();
        const auto card = hasSlot ? CardService::ToCardInfo(deck->MCardIdAry[slot]) : nullptr;
        // The parent node is switched, so whatever surrounds the picture vanishes with it when the
        // slot has no card.
        cards[slot]->node->Parent()->SetActive(card != nullptr);
        if (card) Nuvo::UI::Utility::ImageUtility::LoadAsync(cards[slot], IllustrationIcon::PathOf(*card, false));
    }
}

}  // namespace ZQ
