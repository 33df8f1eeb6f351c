/*
 * Carries a step's data from a marked node to the overlay and ends the step afterwards. OnUpdate
 * waits until CanSend has held for the step's whole delay, then Send fills in the node and Deliver
 * hands the data to the receiver as soon as there is one. The receiver puts a
 * TutorialStepCallbackOnce on the target, whose tap leads back to DestroyMe and so to the next
 * step.
 */
#include "tutorial/overlay/TutorialTargetSender.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Toggle.h"
#include "engine/core/Clock.h"
#include "frame/log/GDebug.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialPanel.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"

namespace ZQ::Tutorial {

using enum ETutorialStep;

DESCRIBE_ENUM(EArrowState, DirTop, DirLeft, DirBottom, DirRight, Town, Hide)
DESCRIBE(TutorialTargetData, step, arrowState, OffsetPos, MessageDelayTime, TapDelayTime, isShowBlackBackground,
         messageKeys)
DESCRIBE_LAYOUT(TutorialStepMarker, Component, FIELDS(sendData), ACTIONS())
DESCRIBE_LAYOUT(TutorialTargetSender, TutorialStepMarker, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TutorialStepCallbackOnce, Component, FIELDS(), ACTIONS())

void TutorialStepMarker::OnEnable() {
    TutorialFlow::TutorialEndCheck(
        this, [this] { Destroy(); }, [this] { OnLessonsRunning(); });
}

bool TutorialStepMarker::IsCurrent() const { return TutorialManager::Instance().IsSameStep(sendData.step); }

// ---- sending ----

float TutorialTargetSender::DelayOf(ETutorialStep step) {
    switch (step) {
        case TS21_ChallengeOrder_Close:
        case TS31_Gacha_Exit:
        case TS33_Story_Start:
            return 1;
        case TS24_CostumeDresup_Exit:
            return 13;
        case TS32_Deck_Exit:
            return 3;
        case TS31_Gacha_Close:  // the player looks at the cards first, and at what they do to the town
        case TS32_Town_Effect:
            return 1.5f;
        default:
            return 0;
    }
}

void TutorialTargetSender::OnUpdate() {
    // The delay is set anew on each frame that cannot send, so it measures unbroken readiness: if
    // a wait of 3 seconds is interrupted after 2, it starts again at 3.
    if (!CanSend()) {
        sendDelaySeconds = DelayOf(sendData.step);
        return;
    }
    sendDelaySeconds = std::max(-1.0f, sendDelaySeconds - float(engine::The<engine::Clock>().UnscaledDelta()));
    Send(sendData, true);
}

// Force passes over CanSend alone; a running delay or a delivery under way still holds the data
// back. Without force the data is stored even when it cannot go yet, and OnUpdate sends it later.
void TutorialTargetSender::Send(TutorialTargetData data, bool force) {
    if (isSending) return;
    if (sendDelaySeconds > 0) return GDebug::Editor.LogFormat("ディレイ待機 : {0}sec.", sendDelaySeconds);
    sendData = std::move(data);
    sendData.Target = node;
    sendData.Sender = this;
    if (force || CanSend()) Go(Deliver());
}

Task<> TutorialTargetSender::Deliver() {
    // Covers the wait for the receiver, during which OnUpdate may call Send again.
    isSending = true;
    co_await engine::Until([] { return bool(TutorialFlow::Instance().TargetReceiver); });
    isSending = false;
    // Set before Receive, which may call DestroyMe on this sender at once when the data is for the
    // step only.
    IsSended = true;
    TutorialFlow::Instance().TargetReceiver->Receive(sendData);
}

bool TutorialTargetSender::CanSend() const {
    // IsSended limits OnUpdate to one delivery. Data with messages alone needs no reachable node,
    // because nothing on it has to be tapped.
    return !IsSended && IsCurrent() && !TutorialFlow::Instance().HasAdvancedInThisFrame() &&
           TutorialManager::CanGetTutorialStep() && Screens::IsAtRest() && IsTargetScene(sendData.step) &&
           (sendData.IsMessageOnly() || Screens::IsReachable(*node));
}

bool TutorialTargetSender::IsTargetScene(ETutorialStep step) {
    using Screens::IsIn;
    const auto* element = TutorialManager::Instance().GetStepData(step);
    // A step without a row belongs to no scene, so its sender stays silent.
    if (!element) return false;
    if (TutorialManager::IsStoryPlayStep(step) && IsIn(ESceneName::START)) return true;
    const bool isRegistration = step >= TS41_UserProfile_Show && step <= TS41_UserProfile_Register;
    if (isRegistration && (IsIn(ESceneName::NELIA_ROOM) || IsIn(ESceneName::NELIA_TOWN2D))) return true;
    return IsIn(element->TargetScene);
}

// ---- ending ----

void TutorialTargetSender::DestroyMe() {
    TutorialArrow::IsVisible().Set(false);
    EndStep(false, TS_End);
}

void TutorialTargetSender::EndStep(bool isSkip, ETutorialStep skipStep) {
    // The skip step is read in this branch alone, which is why DestroyMe can pass TS_End.
    if (isSkip) {
        TutorialManager::InitStepWithServer(skipStep);
        TutorialFlow::Instance().HideUI();
    } else {
        TutorialFlow::AdvanceNextStep();
    }
    Destroy();
}

// It listens instead of handling taps itself: a control that switches its node off would keep the tap from it.
void TutorialStepCallbackOnce::OnCreate() {
    auto handler = Screens::HandlerOf(*node);
    if (!handler) handler = node->Add<engine::Button>();
    if (auto* button = dynamic_cast<engine::Button*>(handler.Get())) {
        button->onClick.AddListener(*this, [this] { OnClick(); });
        return;
    }
    if (auto* toggle = dynamic_cast<engine::Toggle*>(handler.Get())) {
        toggle->onValueChanged.AddListener(*this, [this](bool) { OnClick(); });
        return;
    }
    // For handlers that are neither button nor toggle, the press is compared with the handler's
    // own node, which need not be this one.
    engine::The<engine::Pointers>().clicked.Connect(
        *this, [this, taker = Ref<Node>(handler->node)](const engine::PointerEvent& event) {
            if (event.pressed == taker) OnClick();
        });
}

void TutorialStepCallbackOnce::OnClick() {
    // Moved out before the call: the receiver's ending empties this callback through Disarm, and
    // would otherwise destroy the function while it runs.
    if (const auto call = std::exchange(callback, nullptr)) call();
    Destroy();
}

}  // namespace ZQ::Tutorial
