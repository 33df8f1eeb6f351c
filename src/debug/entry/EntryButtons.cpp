/*
 * Carries out the hidden developer buttons: opening panels, deleting the player's data, playing
 * stories and completing a tutorial step. The longest path is that of OnPlay, which switches to
 * the story scene, starts PlayDrama there and comes back through storyEngineCallback to the
 * earlier scene, its panels, hub and music. Deletion asks first and restarts the application
 * afterwards.
 */
#include "debug/entry/EntryButtons.h"

#include "content/sound/SoundCueManager.h"
#include "debug/menu/ZQDebugPanel.h"
#include "debug/profiler/ZQDebugProfiler.h"
#include "frame/Run.h"
#include "story/drama/StoryEngine.h"
#include "tutorial/TutorialFlow.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/header/NormalHeader.h"
#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using Header::NormalHeader;

DESCRIBE_LAYOUT(DebugPanelBtn, DebugComponent, FIELDS(), ACTIONS(OnClick))
DESCRIBE_LAYOUT(DebugProfilerBtn, DebugComponent, FIELDS(), ACTIONS(OnConsole))
DESCRIBE_LAYOUT(DebugUserDelete, DebugComponent, FIELDS(), ACTIONS(OnDelete))
DESCRIBE_LAYOUT(DebugRevaneBtn, DebugComponent, FIELDS(), ACTIONS(OnClick, OnInitializeClick, OnReStart))
DESCRIBE_LAYOUT(DebugKyaragekiBtn, DebugComponent, FIELDS(inputField), ACTIONS(OnPlay))

void DebugPanelBtn::OnClick() { PanelController::Toggle<ZQDebugPanel>(true); }

void DebugProfilerBtn::OnConsole() { PanelController::Show<ZQDebugProfiler>(); }

// ---- a new player ----

static Task<> mDelete() {
    // Waited for, so that the restart does not begin on half-deleted data.
    co_await AppSettingController::DeleteUserCache();
    AppSettingController::ReStart();
}

void DebugUserDelete::OnDelete() {
    DialogController::Simple::Show("ユーザーデータを初期化しますか？",
                                   {ParentBtn(EBtnSprite::PINK, "削除", [] { Go(mDelete()); }), EBtnSprite::CLOSE});
}

// ---- stories ----

void DebugRevaneBtn::OnClick() { PlayFromDebugMenu(TestStoryId); }

void DebugRevaneBtn::OnInitializeClick() {
    PanelController::Init(false);
    OnClick();
}

void DebugRevaneBtn::OnReStart() {
    PanelController::Init(false);
    AppSettingController::ReStart();
}

static void storyEngineCallback() {
    // The interface is put back only once the switch to the earlier scene is complete, and the
    // header only if there is one.
    SceneSwitch::Return()
        .OnComplete([] {
            PanelController::ActiveLayer(true);
            StoryEngine::HideUI();
            if (PanelController::Get<NormalHeader>()) NormalHeader::SetPanelActive(true);
            PanelController::Return();
            engine::The<HubHooks>().setPanelActive(true);
            SoundCueManager::Instance().ReturnBgm();
        })
        .Play();
}

// Not every failure is reported by a call, so the way back begins with whichever word of the end comes first.
static Task<> PlayDrama(std::string storyId) {
    // Both callbacks and a failed start may call this. Copies of the lambda share one flag, so the
    // first call finds false and goes back, and later ones find true and do nothing; otherwise the
    // scene would return twice.
    const auto leave = [isOver = std::make_shared<bool>(false)] {
        if (!std::exchange(*isOver, true)) storyEngineCallback();
    };
    if (!co_await StoryEngine::Activate(std::move(storyId), leave, leave)) leave();
}

void DebugKyaragekiBtn::OnPlay() {
    if (!inputField || inputField->Text().empty()) return;
    if (PanelController::Get<ZQDebugPanel>()) PanelController::Toggle<ZQDebugPanel>(false);
    SceneSwitch(ESceneName::STORY)
        .BlockHideLoading()
        .OnComplete([storyId = inputField->Text()] {
            NormalHeader::SetPanelActive(false);
            // Ties the drama to the run rather than to the scope this callback is called in.
            engine::InScope in(Run::Current().scope);
            Go(PlayDrama(storyId));
        })
        .Play();
}

// ---- the lessons ----

namespace Tutorial {

DESCRIBE_LAYOUT(DebugTutorialCompleteButtonView, DebugComponent, FIELDS(), ACTIONS(Complete))

void DebugTutorialCompleteButtonView::OnCreate() {
    DebugComponent::OnCreate();
    button = node->Get<engine::Button>();
}

void DebugTutorialCompleteButtonView::OnEnable() {
    DebugComponent::OnEnable();
    if (!button) return;
    // The button can be enabled many times; clearing first leaves one listener, so that one press
    // completes one step. Listeners added by others go too.
    button->onClick.RemoveAllListeners();
    button->onClick.AddListener(*this, [this] { Complete(); });
}

void DebugTutorialCompleteButtonView::OnDisable() {
    if (button) button->onClick.RemoveAllListeners();
}

void DebugTutorialCompleteButtonView::Complete() { TutorialFlow::Instance().CompleteTutorialStep(); }

}  // namespace Tutorial
}  // namespace ZQ
