/*
 * Checks the lesson screens on each late update for as long as the overlay exists. It first brings
 * the hub, the arrow and the mask into line with the step and with open questions, then decides
 * whether the curtain has to block touches. While the player is bound to the lesson and the
 * screens are at rest, it adds up the time without a usable target, and finally closes a covering
 * panel or offers the restart.
 */
#include "tutorial/overlay/TutorialWatch.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Clock.h"
#include "master/Localized.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "story/StoryController.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialPanel.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Tutorial {

DESCRIBE_LAYOUT(TutorialWatch, Component, FIELDS(curtain), ACTIONS())

static constexpr double Moment = 0.5;

static int GivenUp() { return GameEngine::API::APIManager::Instance().givenUp; }

// The count is a baseline: a later difference means that a request has been given up since.
void TutorialWatch::OnCreate() { givenUp = GivenUp(); }

// Stories, openings and the registration have buttons of their own.
bool TutorialWatch::IsPlayerFree() {
    if (!Screens::IsInLessonScene()) return true;
    const bool isRegistering = TutorialManager::Instance().IsSameStep(ETutorialStep::TS41_UserProfile_Edit);
    const bool isHubCovered = PanelController::TransitionPanelCount() > 1;
    return isHubCovered && (isRegistering || Story::StoryController::Instance().IsPlaying());
}

// A newcomer sees the room alone until the first story has been told.
void TutorialWatch::ShowHub() {
    const auto panel = PanelController::Get<ZQMainMenuPanel>();
    const Ref<Node> hub = panel ? panel->node : nullptr;
    const bool isSeen = TutorialManager::Instance().IsOverStep(ETutorialStep::TS11_Story_End);
    // The alpha is written only when the hub or its visibility has changed. A missing hub is
    // remembered too, so one that comes back is set up again.
    if (std::exchange(shownHub, hub) == hub && isHubSeen == isSeen) return;
    isHubSeen = isSeen;
    if (!hub) return;
    for (auto& part : hub->Children()) part->GetOrAdd<engine::CanvasGroup>()->alpha = isSeen;
}

void TutorialWatch::OnLateUpdate() {
    auto& flow = TutorialFlow::Instance();
    if (!flow.TargetReceiver) return;
    if (Screens::IsIn(ESceneName::DOWNLOADING) && TutorialManager::IsEndAllStep()) return flow.DestroyReceiver();
    ShowHub();
    TutorialArrow::HasApiError().Set(PanelController::HasQuestion());
    TutorialMask::IsIgnore().Set(PanelController::HasQuestion());

    const auto target = flow.TargetReceiver->TargetObject();
    // Keeps the number of panels from the moment the target changed, so that LookForDeadEnd can
    // tell what was opened later.
    if (std::exchange(lastTarget, target) != target) screensAtTarget = PanelController::TransitionPanelCount();
    const bool isFree = IsPlayerFree();
    curtain->SetActive(!isFree && (!target || PanelController::HasQuestion()));  // questions lie above it
    // Requests given up while the player is free are taken into the baseline and do not count
    // against the lesson.
    if (isFree) givenUp = GivenUp();
    if (isFree || !Screens::IsAtRest())
        stalled = 0;
    else
        LookForDeadEnd(target);
}

void TutorialWatch::LookForDeadEnd(const Ref<Node>& target) {
    const auto& flow = TutorialFlow::Instance();
    const bool isRefused = givenUp != GivenUp() || flow.repair == TutorialFlow::Repair::Failed;
    const bool canGoOn = target && (flow.TargetReceiver->CurrentTargetSender()->sendData.IsMessageOnly() ||
                                    Screens::IsReachable(*target));
    // A refusal lets the time run even if the target can be tapped.
    stalled = canGoOn && !isRefused ? 0 : stalled + engine::The<engine::Clock>().UnscaledDelta();
    if (stalled < Moment) return;
    // A refusal brings the offer after half a second, a mere lack of targets after more than 15.
    // In between, a target that appeared with one panel open and now has two has the top one
    // closed.
    if (isRefused || stalled > Patience) return OfferRestart();
    // A long press, or a small button on the target, has opened something in front of it.
    if (target && PanelController::TransitionPanelCount() > screensAtTarget) PanelController::Return();
}

void TutorialWatch::OfferRestart() {
    // Starts the count afresh, or the question would be asked again on the next frame.
    stalled = 0;
    auto& hooks = engine::The<ProtocolHooks>();
    hooks.AskAboutError(
        {.msg = Localized("TutorialStartAgain"), .buttons = {{EBtnSprite::GOLD, Localized("ReStart"), hooks.ReStart}}});
}

}  // namespace ZQ::Tutorial
