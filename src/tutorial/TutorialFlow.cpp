/*
 * Takes the player through the numbered lesson steps, and sets the diamond limit and the overlay
 * to suit. AdvanceNextStep is the centre: it raises the step by one, reports it where asked, and
 * on leaving certain steps starts a story or the registration, whose end advances again. The
 * overlay is made by a task that waits for the player's record. After a restart
 * CheckTutorialRecovery picks the step to go on from and starts the repairs, whose state is kept
 * in repair.
 */
#include "tutorial/TutorialFlow.h"

#include "engine/core/Clock.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/MasterDataManage.h"
#include "master/StoryRows.h"
#include "startup/profile/UserRegistPanel.h"
#include "story/StoryController.h"
#include "town/sky/TownCardAndBirthdayEffectController.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "tutorial/recovery/LessonRepairs.h"
#include "tutorial/recovery/TutorialRecoveryPointRegister.h"
#include "ui/application/AppSettingController.h"
#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::Tutorial {

using engine::NameOf;
using engine::The;
using engine::Until;
using enum ETutorialStep;

static TutorialManager& Manager() { return TutorialManager::Instance(); }

static void LimitDiamonds(ETutorialStep step) {
    // A step without a row in the table has no limit, which the largest int stands for.
    const auto* element = Manager().GetStepData(step);
    The<HubHooks>().DiamondDisplayLimit.Set(element ? element->DiamondLimitCount : std::numeric_limits<int>::max());
}

// ---- from step to step ----

int TutorialFlow::AdvanceNextStep() {
    // The flags belong to the step being left, so they are read before it changes. The result
    // equals left when the advance was refused.
    const int left = int(Manager().CurrentStep());
    Instance().AdvanceNextStep(Manager().IsUpdateServer(left), Manager().IsHideUI(left));
    return int(Manager().CurrentStep());
}

bool TutorialFlow::HasAdvancedInThisFrame() const { return lastAdvanceFrame == The<engine::Clock>().Frame(); }

void TutorialFlow::AdvanceNextStep(bool isUpdateServer, bool isHideUI) {
    const ETutorialStep old = Manager().CurrentStep(), next = ETutorialStep(int(old) + 1);
    // From TS_End on there is no further step to take; only the diamond limit is set.
    if (old >= TS_End) return LimitDiamonds(TS_Completed);
    // Two calls in one frame would skip a step. The second is dropped, not kept for later.
    if (HasAdvancedInThisFrame()) return;
    lastAdvanceFrame = The<engine::Clock>().Frame();
    const engine::InScope in(scope);  // whoever has ended the step is about to go

    // This must come before the stories below, as PlayLessonStory notes the current step as the
    // one that its story will end.
    Manager().SetStep(int(next), true);
    LimitDiamonds(next);
    GDebug::Editor.LogFormat("<color=yellow>[{0}]</color> current step = {1} ({2})", lastAdvanceFrame, int(next),
                             NameOf(next));
    // The end is reported whatever isUpdateServer says, and Finish sends TS_Completed in place of
    // next.
    if (next == TS_End)
        Finish();
    else if (isUpdateServer)
        TutorialManager::InitStepWithServer(next);
    if (isHideUI) HideUI();
    GDebug::Editor.LogFormat("チュートリアル進行度: {0} ⇒ {1}{2}", NameOf(old), NameOf(next),
                             isUpdateServer || next == TS_End ? " - UpdateServer" : "");

    // The choice goes by the step that was left, so each story plays while the step after its
    // start is current.
    if (old == TS11_Story_Start) Go(PlayLessonStory(tutorialStoryId1));
    if (old == TS26_Story_Start) Go(PlayLessonStory(tutorialStoryId2));
    if (old == TS33_Story_Start) Go(PlayLessonStory(tutorialStoryId3));
    if (old == TS41_UserProfile_Show) Go(Register());
}

void TutorialFlow::Finish() {
    // The name movie refers to the record itself, so the change is made there before Save. Other
    // values are left alone and cause no save.
    if (auto& movie = PersistentUserAuthInfo::DB().DidWatchStartVideo; movie == EMovieType::TutorialProgress) {
        movie = EMovieType::TutorialComplete;
        PersistentUserAuthInfo::Save();
    }
    TutorialManager::InitStepWithServer(TS_Completed, AppSettingController::ToInDownload);
}

// True says that the lessons were still running, even if the advance was dropped as the second in
// its frame.
bool TutorialFlow::OnEndStory() {
    if (TutorialManager::IsEndAllStep()) return false;
    AdvanceNextStep();
    return true;
}

void TutorialFlow::CompleteTutorialStep() {
    TutorialManager::InitStepWithServer(TS_Completed);
    // Once the step is TS_End or later, this check takes the overlay down.
    CheckTutorialRecovery();
}

static Task<> CrTutorialEndCheck(std::function<void()> onEnd, std::function<void()> onNotEnd) {
    co_await Until(TutorialManager::CanGetTutorialStep);
    if (const auto& call = TutorialManager::IsEndAllStep() ? onEnd : onNotEnd) call();
}

void TutorialFlow::TutorialEndCheck(Ref<Component> behaviour, std::function<void()> onEnd,
                                    std::function<void()> onNotEnd) {
    if (!behaviour) return;
    // The wait belongs to the component, so that the callbacks are not run for one that has gone
    // meanwhile.
    const engine::InScope in(behaviour->scope);
    Go(CrTutorialEndCheck(std::move(onEnd), std::move(onNotEnd)));
}

// ---- stories and the registration ----

// The step that waits for the story ends with it.
Task<> TutorialFlow::PlayLessonStory(int storyId) {
    // Noted before the waits: if something else, such as OnEndStory, has moved the step on by the
    // time the story ends, it must not be moved twice.
    const ETutorialStep waiting = Manager().CurrentStep();
    // A loading screen that comes up within these frames is still waited for below.
    co_await engine::Frames{10};
    co_await Until([] { return !PanelController::IsLongLoading(); });
    co_await engine::Seconds{1};
    co_await PlayStory(storyId);
    if (Manager().IsSameStep(waiting)) AdvanceNextStep();
}

Task<> TutorialFlow::PlayStory(int storyId, bool isFinishToDownload) {
    GDebug::Editor.LogFormat("ストーリー再生: {0} isFinishToDownload: {1}", storyId, isFinishToDownload);
    // A story missing from the master data ends the task normally, so PlayLessonStory goes on and
    // the lessons do not stop here.
    if (!MasterDataManage::Get<MStory>(storyId))
        co_return GDebug::Error.LogFormat("再生するストーリーが取得できない: {0}", storyId);
    // From the START scene the room is entered first, and the story waits until that switch is
    // complete.
    if (Screens::IsIn(ESceneName::START))
        co_await engine::FromCallback([](engine::Callback<> arrived) {
            SceneSwitch(ESceneName::NELIA_ROOM).OnComplete([arrived] { arrived(); }).Play();
        });
    GDebug::Info.Log("ストーリ再生:開始");
    const bool isPlayed = co_await Story::StoryController::PlayTask(storyId);
    GDebug::Info.Log(isPlayed ? "ストーリ再生:完了" : "ストーリ再生:エラー");
    if (isFinishToDownload) AppSettingController::ToInDownload();
}

Task<> TutorialFlow::Register() {
    // Both must hold in the same check, so a loading screen that ends while still in REVANE is not
    // enough.
    co_await Until([] { return !PanelController::IsLongLoading() && !Screens::IsIn(ESceneName::REVANE); });
    co_await engine::Seconds{0.1};
    CallUserRegist();
}

void TutorialFlow::CallUserRegist() {
    PanelController::Show<UserRegist::UserRegistPanel>([](Ref<UserRegist::UserRegistPanel> panel) {
        // The step is left when the registration ends, not when its panel appears.
        if (panel) panel->SetEndCallBack([] { AdvanceNextStep(); });
    });
}

void TutorialFlow::ShowDeckEffect() {
    const auto camera = The<engine::World>().FindNamed("TownCamera");
    // Without the camera or its controller nothing happens.
    if (const auto effects = camera ? camera->Get<Town::TownCardAndBirthdayEffectController>() : nullptr)
        effects->ShowEffect();
}

// ---- the overlay ----

void TutorialFlow::CreatetReceiver() { Go(CrCreateTutorialTargetReceiver()); }

// It goes by the server's step: the local one may still be that of whoever played here before.
Task<> TutorialFlow::CrCreateTutorialTargetReceiver() {
    co_await Until([] { return TutorialManager::CanGetTutorialStep() && PanelController::IsActive(); });
    const auto root = The<engine::World>().Find<Nuvo::UI::PanelRoot>();
    // Tested only after the wait, as the server's step is not known earlier and another call may
    // have made the overlay meanwhile.
    if (TargetReceiver || !root || TutorialManager::IsEnd(TutorialManager::TutorialStep())) co_return;
    const auto overlay = The<engine::Templates>().Instantiate("Prefabs/Tutorial/TutorialTargetReceiver", *root->node);
    TargetReceiver = overlay->Get<TutorialTargetReceiver>();
    RecoveryRegister = overlay->Get<TutorialRecoveryPointRegister>();
    // The overlay takes over the place that Loading has among the children of the root.
    if (const auto loading = root->node->Find("Loading")) overlay->SetSibling(loading->Sibling());
}

void TutorialFlow::DestroyReceiver() {
    // The field is emptied before the node is destroyed, so a second call finds nothing to do.
    if (const auto receiver = std::exchange(TargetReceiver, nullptr)) receiver->node->Destroy();
}

void TutorialFlow::HideUI() {
    if (TargetReceiver) TargetReceiver->HideUI();
}

// ---- after a restart ----

void TutorialFlow::CheckTutorialRecovery() {
    const ETutorialStep reported = Manager().CurrentStep();
    LimitDiamonds(TS_Completed);
    // A player still at TS_Start has no lesson to resume, and neither branch below touches them.
    isRecovery = reported > TS_Start && reported < TS_Completed;
    if (reported >= TS_End) {
        DestroyReceiver();
    } else if (isRecovery) {
        recoveredStep = LessonRepairs::StepOfDeeds(reported);
        const auto* element = Manager().GetStepData(recoveredStep);
        // The row can send the player elsewhere, but only with the Step flag set and a target
        // other than TS_Completed. If step 20 names 18 and has the flag, the lesson goes on at 18;
        // without the flag it stays at 20.
        const bool isMoved = element && HasFlag(element->RecoveryFlag, ETutorialRecoveryFlag::Step) &&
                             element->RecoveryStep != TS_Completed;
        Manager().SetStep(int(isMoved ? element->RecoveryStep : recoveredStep), true);
        if (!Manager().IsSameStep(reported))
            GDebug::Editor.LogFormat("[Tutorial] changed step. prev: {0}, curr: {1}", NameOf(reported),
                                     NameOf(Manager().CurrentStep()));
        Go(RunRepairs());
    }
    GDebug::Editor.LogFormat("[Tutorial] CheckTutorialRecovery. Recovery: {0}", isRecovery);
}

Task<> TutorialFlow::RunRepairs() {
    // Set before the wait, so that the initial Done is not taken for a result. The repairs go by
    // recoveredStep, which can differ from the step the player was put back to.
    repair = Repair::Running;
    const bool isDone = co_await LessonRepairs::Run(recoveredStep);
    repair = isDone ? Repair::Done : Repair::Failed;
}

}  // namespace ZQ::Tutorial
