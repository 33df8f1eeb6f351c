/*
 * Shows the target of a tutorial step and waits for the player to finish with it. Receive clears
 * whatever was shown, lays the panel over the new target, starts its messages and arms one ending:
 * a tap on the target or, for data with messages alone, the closing of the message window. That
 * ending disarms the overlay and tells the sender to end the step. Late updates keep the panel on
 * the target, or clear it when the target has vanished during its own step.
 */
#include "tutorial/overlay/TutorialTargetReceiver.h"

#include "frame/log/GDebug.h"
#include "protocol/tutorial/TutorialManager.h"
#include "tutorial/overlay/TutorialMessageWindow.h"
#include "tutorial/overlay/TutorialPanel.h"

namespace ZQ::Tutorial {

using engine::Canvas;
using engine::Vec2;

DESCRIBE_LAYOUT(TutorialTargetReceiver, Component, FIELDS(panelParent, panel, messageWindow, messages), ACTIONS())

Ref<TutorialTargetSender> TutorialTargetReceiver::CurrentTargetSender() const {
    // The record stays after its sender has gone, so having targetData does not mean that a target
    // is showing. A sender already being destroyed counts as gone.
    return targetData && targetData->Sender && !targetData->Sender->IsDying() ? targetData->Sender : nullptr;
}

Ref<Node> TutorialTargetReceiver::TargetObject() const { return CurrentTargetSender() ? targetData->Target : nullptr; }

bool TutorialTargetReceiver::IsHintShown() const { return panel->IsArrowShown() || messageWindow->IsOpen(); }

// ---- a new target ----

void TutorialTargetReceiver::Receive(const TutorialTargetData& data) {
    // An equal step passes, so a second target for the same step replaces the first.
    if (targetData && data.step < targetData->step) return;
    GDebug::Editor.LogFormat("Receive: step = {0} - sender: {1} ⇒ {2}", engine::NameOf(data.step),
                             targetData && targetData->Target ? targetData->Target->name : "null",
                             data.Target ? data.Target->name : "null");
    Disarm();
    targetData = data;
    if (data.IsStepOnly()) {
        if (data.Sender) data.Sender->DestroyMe();
        return panel->CallOnTutorialTargetChanged(data);
    }
    // Follow has to come first, since ShowMessages reads the rectangle that it sets.
    Follow();
    ShowMessages();
    ArmEnd();
}

void TutorialTargetReceiver::ShowMessages() {
    GDebug::Editor.LogFormat("data.messageKeys LENGTH: {0} ", targetData->messageKeys.size());
    const auto& target = *panelParent->GetRect();
    // From centre and size to a corner: centre (30, 60) and size (40, 80) give (10, 20).
    messageWindow->KeepClearOf({target.LocalPosition() - target.Size() * 0.5f, target.Size()});
    messages->RegistMessage(targetData->messageKeys);
    messages->SetDelayTime(targetData->MessageDelayTime, targetData->TapDelayTime);
    messages->DispNextMessage();
}

void TutorialTargetReceiver::ArmEnd() {
    const auto end = [this, sender = targetData->Sender] {
        Disarm();
        if (sender) sender->DestroyMe();
    };
    if (targetData->IsMessageOnly()) {
        messageWindow->OnClosedOnce = end;
        return;
    }
    if (targetData->messageKeys.empty()) TutorialArrow::IsVisible().Set(true);
    stepCallback = targetData->Target->Add<TutorialStepCallbackOnce>();
    stepCallback->callback = end;
}

// Pages that the player has not waited for go with their target.
void TutorialTargetReceiver::Disarm() {
    // The callback is emptied before its component goes, and OnClosedOnce before Close, so that
    // clearing an old target cannot end its step.
    if (const auto callback = std::exchange(stepCallback, nullptr)) {
        callback->callback = nullptr;
        callback->Destroy();
    }
    messageWindow->OnClosedOnce = nullptr;
    messages->Close();
}

void TutorialTargetReceiver::Withdraw() {
    // Destroy, unlike DestroyMe, does not advance the step.
    if (const auto sender = CurrentTargetSender()) sender->Destroy();
    Disarm();
    HideUI();
}

void TutorialTargetReceiver::HideUI() { panel->HideUI(); }

// ---- while it is shown ----

void TutorialTargetReceiver::OnLateUpdate() {
    if (CurrentTargetSender()) return Follow();
    // A target that has gone with its screen leaves no bright hole and no message behind.
    if (targetData && !targetData->Target && TutorialManager::Instance().IsSameStep(targetData->step)) Withdraw();
}

// By way of the screen, because the target may be scaled, or lie on another canvas.
void TutorialTargetReceiver::Follow() {
    const Node& target = *targetData->Target;
    Vec2 from, to;
    if (target.GetRect() && !targetData->IsMessageOnly()) {
        const engine::Box box = target.GetRect()->Local();
        from = Canvas::ToLocal(*node, Canvas::Where(target)(box.min));
        to = Canvas::ToLocal(*node, Canvas::Where(target)(box.Max()));
    }
    // Corners (10, 20) and (50, 100) give the centre (30, 60) and the size (40, 80); abs keeps the
    // size positive whichever corner comes out lower.
    panelParent->GetRect()->SetLocalPosition((from + to) * 0.5f);
    panelParent->GetRect()->SetSize({std::abs(to.x - from.x), std::abs(to.y - from.y)});
    panel->CallOnTutorialTargetChanged(*targetData);
}

}  // namespace ZQ::Tutorial
