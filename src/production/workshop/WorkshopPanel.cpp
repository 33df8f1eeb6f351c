/*
 * Runs a workshop screen with a half for recipes and a half for slots, one visible at a time.
 * OnInit() wires slots and tabs once; OnShow() fills them each time. A chosen recipe opens the
 * start dialog, whose actions Serve() sets, and a start leads to OnStarted() and the slots. A
 * tapped slot leads to the recipes, the purchase, the running dialog or the collecting.
 */
#include "production/workshop/WorkshopPanel.h"

#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "production/Screens.h"
#include "production/dialogs/CommonProductionStart.h"
#include "production/dialogs/RunningProductionDialog.h"
#include "production/effects/CompleteEffect.h"
#include "ui/Hooks.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE(WorkshopVoices, awakeVoice, confirmVoice, startVoice, extendsFrameVoice, finishVoice)
DESCRIBE_LAYOUT(WorkshopPanel, Nuvo::UI::ViewPanel,
                FIELDS(category, stateToggleSegment, NewStateContent, CurrentStateContent, slots, deckEffectInfo,
                       effectExecInfo, voiceComponent, voices, startedKey, startedSound, tipsId),
                ACTIONS(OnItemBoxButton))

// ---- coming and going ----

void WorkshopPanel::OnInit() {
    slots->onTapped = [this](SlotWidget& slot) { onTappedSlot(slot); };
    // The order of the tabs has to match State: index 0 is New and 1 is Current.
    stateToggleSegment->OnEvent = [this](int index) { setState(State(index)); };
    CreateTabs();
    stateToggleSegment->Refresh();
}

void WorkshopPanel::OnShow() {
    const SlotLine line{category};
    slots->Build(line);
    // The category is copied into the action, so reopening the workshop does not depend on this
    // panel.
    deckEffectInfo->Init(line, this, [category = category] { return ShowWorkshop(category); });
    effectExecInfo->Setup();
    // Coming back from a dialog renews the slots and recipes but keeps the chosen tab, and neither
    // voice nor tips start again.
    if (isReturn()) return RefreshRecipes();

    // With something to collect the slots come first, otherwise the recipes.
    const bool isFinished = std::ranges::any_of(line.List(), [](auto& production) { return production->IsFinished(); });
    NewStateContent->SetActive(true);  // a list has to be there to be filled
    ResetRecipes();
    stateToggleSegment->Index(int(isFinished ? State::Current : State::New));
    stateToggleSegment->Refresh();
    Say(voices.awakeVoice);
    engine::The<UiHooks>().showTips(tipsId, false, nullptr);
}

void WorkshopPanel::OnHide() { SlotWidget::HideFinishEffectAllResIcon(); }

void WorkshopPanel::OnReturnBtn() {
    voiceComponent->StopSound();
    ViewPanel::OnReturnBtn();
}

void WorkshopPanel::OnItemBoxButton() { ShowMaterialBox(category); }

void WorkshopPanel::setState(State state) {
    NewStateContent->SetActive(state == State::New);
    CurrentStateContent->SetActive(state == State::Current);
}

void WorkshopPanel::Say(const std::string& voice) { voiceComponent->PlaySound(voice); }

// ---- starting ----

void WorkshopPanel::onSelectedRecipe(Row<MGoodsRecipe> recipe) {
    // The recipe travels through this shared object, not through Show(), so it has to be set
    // before the dialog opens.
    CommonProductionStartDC::Instance().MGoodsRecipe = std::move(recipe);
    // The callback runs later, so it tests the panel before using it.
    PanelController::Show<CommonProductionStart>([self = Ref<WorkshopPanel>(this)](Ref<StartDialog> dialog) {
        if (self) self->Serve(dialog);
    });
}

// Subclasses with a start dialog of their own call this too. Without a dialog nothing is wired and
// no voice plays.
void WorkshopPanel::Serve(Ref<StartDialog> dialog) {
    if (!dialog) return;
    const Ref<WorkshopPanel> self = this;
    dialog->OnStartedRecipe = [self, dialog] {
        // The dialog closes first, so that the notice and the switch to the slots follow on the
        // panel itself.
        dialog->OnReturnBtn();
        if (self) self->OnStarted();
    };
    dialog->NoFreeSlotEvent = [self] {
        if (self) self->popupBuySlot();
    };
    Say(voices.confirmVoice);
}

void WorkshopPanel::OnStarted() {
    // The slots are rebuilt before their tab is chosen, so the new production is there when they
    // come into view.
    slots->Rebuild();
    stateToggleSegment->Index(int(State::Current));
    // The sound is set before Show(), and copied so that it needs no panel when it plays.
    AutoDialog::ShowAction() = [sound = startedSound] { engine::The<UiHooks>().playSound(sound); };
    AutoDialog::Show(Localized(startedKey));
    Say(voices.startVoice);
}

// ---- the slots ----

void WorkshopPanel::onTappedSlot(SlotWidget& slot) {
    GDebug::Trace.LogFormat("{0}.onTappedSlot()", node->name);
    using enum ProductionSlotState;
    const Production& production = slot.ProductionInfo();
    // The order of these tests matters. An open slot has no production either, and would otherwise
    // land in the purchase; what is left without one is locked or for sale.
    if (slot.State() == Open) return stateToggleSegment->Index(int(State::New));
    if (!production) return popupBuySlot();
    // A friend's dish may look finished although time is left, and only hurrying it costs glass.
    if (slot.State() == Finished && production->EndAt <= GameEngine::GameTime::Timestamp())
        return Go(getFinishedProduction(slot));
    RunningProductionDialog::Open(production, [self = Ref<WorkshopPanel>(this)] {
        if (self) self->OnProductionCanceled();
    });
}

Task<> WorkshopPanel::getFinishedProduction(Ref<SlotWidget> slot) {
    // The guard lives in the coroutine's frame, so it holds through both waits until the slots are
    // rebuilt.
    InputGuard guard;
    slot->HideFinishEffect();
    const auto yield = co_await ProductionActions::Instance().CollectGoods(slot->ProductionInfo());
    // Without a yield there is no voice and no effect, but the slots are still rebuilt below,
    // which also renews the glitter hidden above.
    if (yield) {
        Say(voices.finishVoice);
        if (voices.finishVoice.empty())  // the carpenter says nothing
            engine::The<UiHooks>().playSound("se_actionResult_acquisition_item");
        // The effect plays on this slot's icon, so it is awaited before the slots are rebuilt.
        co_await CompleteEffect::Play(CompleteEffectType::PRODUCTION, slot->IconNode(), yield->production->Count);
        ProductionActions::ShowCollected(*yield);
    }
    slots->Rebuild();
}

void WorkshopPanel::popupBuySlot() {
    slots->popupBuySlot({.onBought = [this] { Say(voices.extendsFrameVoice); }});
}

}  // namespace ZQ
