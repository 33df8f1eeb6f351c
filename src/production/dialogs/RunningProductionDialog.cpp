/*
 * Opens the dialog that fits a running production and drives what such dialogs share. Open leaves
 * the production in a data controller, shows the panel and connects its callbacks; OnShow then
 * fetches it through Input, lets the subclass draw it and starts the countdown. Both buttons go
 * through ProductionActions, and the callbacks close the dialog or show the notice. The tasks in
 * `live` belong to one showing and are cancelled when it ends.
 */
#include "production/dialogs/RunningProductionDialog.h"

#include "frame/log/GDebug.h"
#include "production/Hooks.h"
#include "production/ProductionActions.h"
#include "production/costume/CostumeProductionStatusDialog.h"
#include "production/dialogs/ProductionCheckDialog.h"
#include "production/dialogs/ProductionQuitConfirmSimpleDialog.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using QuitData = ProductionQuitConfirmSimpleDialogData;

DESCRIBE_LAYOUT(RunningProductionDialog, Nuvo::UI::DialogPanel,
                FIELDS(windowTitle, countdown, quickFinishButton, cancelButton, continueKey, cancelKey),
                ACTIONS(OnQuickFinishButton, OnCancelProductionButton, OnCloseButton))

void RunningProductionDialog::Open(const Production& production, std::function<void()> onCanceled) {
    // The hook is optional: without it, a dish cooked together opens in the ordinary dialog below.
    if (auto& showPair = engine::The<ProductionHooks>().showPairCookingCheck; showPair && production->IsTogetherCooking)
        return showPair(production);

    // Holds copies of the production and the callback, since the handlers made here are called
    // long after Open has returned.
    const auto connect = [production, onCanceled](Ref<RunningProductionDialog> dialog) {
        if (!dialog) return;
        const auto close = [dialog] {
            // Tested again at the time of the call, as the dialog may have gone since it was
            // connected.
            if (dialog) dialog->OnReturnBtn();
        };
        dialog->OnQuickFinishedProduction = close;
        dialog->OnQuitConfirmProduction = [=] {
            DialogController::Simple::Show(
                std::make_shared<QuitData>(production, production->Category, QuitData::Mode::Complete),
                {ParentBtn(EBtnSprite::CLOSE, close)});
            // Runs as soon as the notice has been put up, not when its button is pressed; that
            // button only closes the dialog.
            if (onCanceled) onCanceled();
        };
    };
    if (production->Category == EProductionCategory::Costume) {
        // Has to be set before the panel is shown, because OnShow reads it through Input.
        CostumeProductionStatusDialogDC::Instance().ProductionInfo = production;
        PanelController::Show<CostumeProductionStatusDialog>(connect);
    } else {
        ProductionCheckDialogDC::Instance().ProductionInfo = production;
        PanelController::Show<ProductionCheckDialog>(connect);
    }
}

void RunningProductionDialog::OnShow() {
    // Ends the tasks of an earlier showing, so that two countdowns never write to the same label.
    OnHide();
    production = Input();
    ShowProduct(*production);
    // A production that is no longer listed offers neither hurrying nor cancelling.
    ShowButtons(ProductionService::IsListed(production));
    auto counting = CountDown();
    // The outer task goes to the front so that OnHide cancels it before the ticking it awaits. In
    // the other order it might go on to ShowButtons while the dialog is being hidden.
    live.insert(live.begin(), counting);
}

void RunningProductionDialog::OnHide() {
    // The list is emptied before the tasks are cancelled, so a second call finds nothing left to
    // cancel.
    for (auto& task : std::exchange(live, {})) task.Cancel();
}

Task<> RunningProductionDialog::CountDown() {
    auto ticking = production->RemainingTimeDisplay([this](const std::string& left) { countdown->text = left; });
    live.push_back(ticking);
    co_await ticking;
    // Reached when the countdown has run out: from then on there is nothing to hurry or cancel.
    ShowButtons(false);
}

void RunningProductionDialog::ShowButtons(bool on) {
    quickFinishButton->SetActive(on);
    cancelButton->SetActive(on);
}

void RunningProductionDialog::OnQuickFinishButton() {
    GDebug::LogFormat("{0}.OnQuickFinishButton()", node->name);
    ProductionActions::Instance().AskQuickFinish(production,
                                                 {.leftForShop = {this}, .onFinished = OnQuickFinishedProduction});
}

void RunningProductionDialog::OnCancelProductionButton() {
    GDebug::LogFormat("{0}.OnCancelProductionButton()", node->name);
    DialogController::Simple::Show(
        std::make_shared<QuitData>(production, production->Category, QuitData::Mode::Check),
        {ParentBtn(EBtnSprite::GOLD, Localized(continueKey)),
         ParentBtn(EBtnSprite::PINK, Localized(cancelKey), [dialog = Ref<RunningProductionDialog>(this)] {
             Go(dialog->Cancel());
         }).SetSoundName("se_common_retire")});
}

Task<> RunningProductionDialog::Cancel() {
    // The callback runs only after a cancel that succeeded; otherwise the dialog stays as it was.
    if (co_await ProductionActions::Instance().Cancel(production) && OnQuitConfirmProduction) OnQuitConfirmProduction();
}

}  // namespace ZQ
