/*
 * Two senders that end their step with a flag telling whether it may be skipped. The slot reads
 * its widget's state at the moment it is destroyed, while the close button starts a watch when the
 * lessons run. That watch waits until a dialog shows a production, sits out the remaining time,
 * and then replaces the receiver's target if that belongs to the same step.
 */
#include "tutorial/overlay/ProductionSenders.h"

#include "frame/log/GDebug.h"
#include "production/costume/CostumeProductionStatusDialog.h"
#include "production/dialogs/ProductionCheckDialog.h"
#include "production/slots/SlotWidget.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Tutorial {

DESCRIBE_LAYOUT(TutorialTargetSenderProductionSlot, TutorialTargetSender, FIELDS(skipStep), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetSenderProductionClose, TutorialTargetSender, FIELDS(skipStep), ACTIONS())

bool TutorialTargetSenderProductionSlot::CanSkipStep() const {
    if (const auto slot = node->Get<SlotWidget>()) return slot->State() == ProductionSlotState::Finished;
    GDebug::Editor.Log(
        "[Tutorial] TutorialTargetSenderProductionSlot.CanSendSpecialCondition() not found ProductionSlot component");
    return false;
}

template <class TDialog>
static bool IsShown() {
    const auto dialog = PanelController::Get<TDialog>();
    return dialog && dialog->IsShow();
}

static Production GetUsingPlayerProductionInfo() {
    if (IsShown<ProductionCheckDialog>()) return ProductionCheckDialogDC::Instance().ProductionInfo;
    if (IsShown<CostumeProductionStatusDialog>()) return CostumeProductionStatusDialogDC::Instance().ProductionInfo;
    return nullptr;
}

void TutorialTargetSenderProductionClose::OnLessonsRunning() {
    // The flag goes up before the watch starts, so a repeated call starts no second countdown and
    // sends no second time.
    if (!std::exchange(isWatching, true)) Go(WatchCountdown());
}

Task<> TutorialTargetSenderProductionClose::WatchCountdown() {
    co_await engine::Until([] { return GetUsingPlayerProductionInfo() != nullptr; });
    const Production production = GetUsingPlayerProductionInfo();
    co_await production->RemainingTimeDisplay([](const std::string&) {});
    // Set ahead of the check below, so DestroyMe passes the skip even when there is no target to
    // replace.
    isCreated = true;

    const auto receiver = TutorialFlow::Instance().TargetReceiver;
    const auto other = receiver ? receiver->CurrentTargetSender() : nullptr;
    if (!other || other->sendData.step != sendData.step) co_return;
    receiver->Withdraw();
    co_await engine::Frames{1};
    Send(sendData, false);
}

}  // namespace ZQ::Tutorial
