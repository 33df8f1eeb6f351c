/*
 * Keeps the button's mask and its message in step with the first town deck. WhyNot alone decides
 * whether that deck can be put in force; Setup shows its answer after a deck change, and a press
 * asks again before the question opens. The effect runs only from the OK button of that question.
 */
#include "production/deck/ProductionEffectExec.h"

#include "cards/decks/DeckEffectDialog.h"
#include "cards/decks/IllustCardUtility.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/TownDecks.h"

namespace ZQ {

using IllustCard::IllustCardUtility;

DESCRIBE_LAYOUT(ProductionEffectExec, Nuvo::UI::UIComponent, FIELDS(effectExecBtnAnnounceTxt, effectExeBtnMask),
                ACTIONS(OnExecButton))

// The key of the reason; empty when the first deck is ready. While it is not, another one may be at work.
static std::string WhyNot() {
    const auto decks = IllustCardUtility::TownDeckList();
    // The test for an empty list has to come first, since front() must not be called on one.
    const bool isFilled = !decks.empty() && decks.front()->HasSetUpCard();
    if (isFilled && decks.front()->Status() == EDeckStatus::None) return "";
    // Asked before the first deck is looked at more closely, so an effect at work is the reason
    // given even when that deck is not filled.
    if (IllustCardUtility::EffectTownDeck()) return "IllustCardDetailDisable1";
    return isFilled ? "IllustCardDetailDisable2" : "NotCardSet";
}

void ProductionEffectExec::OnCreate() {
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) { Setup(); });
}

void ProductionEffectExec::Setup() {
    const std::string reason = WhyNot();
    effectExecBtnAnnounceTxt->text = Localized(reason);
    effectExeBtnMask->SetInteractable(reason.empty());
}

void ProductionEffectExec::OnExecButton() {
    // The answer may have changed since the mask was last set, so a press that comes too late
    // refreshes the reason instead of opening the question.
    if (!WhyNot().empty()) return Setup();
    const auto content = std::make_shared<Deck::DeckEffectDialogData>(Localized(engine::Format("DeckSlotName{0}", 1)),
                                                                      IllustCardUtility::TownDeckList().front());
    DialogController::Show(
        "", content,
        {ParentBtn(EBtnSprite::GOLD, Localized("DeckEffectDlgCancel")),
         ParentBtn(EBtnSprite::PINK, Localized("DeckEffectDlgOK"), [] { IllustCardUtility::ExecDeckEffect(); })},
        {.titleWidth = 0, .fieldSize = {.IsIgnore = true}});
}

}  // namespace ZQ
