#include "ui/scenes/SceneSwitcher.h"

#include "engine/scene/Scenes.h"
#include "frame/log/GDebug.h"
#include "protocol/requests/APIManager.h"
#include "ui/Hooks.h"
#include "ui/scenes/BackKeyController.h"

namespace Nuvo::SceneManagement {

using UI::PanelController;

SceneSwitcherInfo SceneSwitcherInfo::Return() {
    SceneSwitcherInfo info{std::string()};
    info.isReturn = true;
    return info;
}

SceneSwitcherInfo& SceneSwitcherInfo::Mode(bool single) { return isSingle = single, *this; }
SceneSwitcherInfo& SceneSwitcherInfo::OnTransition(bool value) { return isTransition = value, *this; }
SceneSwitcherInfo& SceneSwitcherInfo::OnDuplicate(bool value) {
    isDuplicate = value;
    isTransition = false;
    return *this;
}
SceneSwitcherInfo& SceneSwitcherInfo::BlockHideLoading() { return isAutoHideLoading = false, *this; }

void SceneSwitcherInfo::Play(UI::PanelId loading) const { Go(SceneSwitcher::Instance().Switch(*this, loading)); }

// A loading screen on its way out covers nothing: the scene would change before the player's eyes. Until the new one
// stands, the old scene's buttons would still answer.
static Task<> Cover(UI::PanelId loading) {
    const InputGuard guard(InputGuard::System);
    constexpr double Patience = 3;
    const double end = engine::The<engine::Clock>().Unscaled() + Patience;
    while (PanelController::IsLongLoadingLeaving() && engine::The<engine::Clock>().Unscaled() < end)
        co_await engine::Frames{1};
    if (!PanelController::IsLongLoading()) co_await PanelController::ShowTask(loading);
}

Task<> SceneSwitcher::Switch(SceneSwitcherInfo info, UI::PanelId loading) {
    const int mine = nextTurn++;
    BackKeyController::Block backKey;
    while (turn < mine) co_await engine::Frames{1};
    struct Turn {
        int& turn;
        ~Turn() { ++turn; }
    } end{turn};

    FollowScene();
    const std::string before = now;
    bool isDone = false, isFaulty = false;
    try {
        if (!info.isReturn || FindReturn(info)) isDone = co_await Move(info, loading);
    } catch (const engine::CutOffError&) {  // an action has gone with its owner
    } catch (...) {
        engine::ReportFault("switching to " + info.mSceneName, std::current_exception());
        isFaulty = true;
    }
    const std::string& active = engine::The<engine::Scenes>().ActiveName();
    if (std::exchange(here, active) == active && !isDone) now = before;
    if (isDone && !info.isAutoHideLoading) co_return;
    co_await engine::Seconds{0.5};
    const bool isLast = nextTurn == mine + 1;
    if (isLast || isFaulty) PanelController::HideLongLoading();  // else the next switch goes on behind it
    // Whoever is stopped on the way into the game has no screen to go on with.
    const bool isStranded =
        !isDone && isLast && !info.isReturn && PanelController::TransitionPanelCount() == 0 &&
        (active == startScene || active == ZQ::SceneName::GetSceneName(ZQ::ESceneName::DOWNLOADING));
    if (isFaulty || isStranded) engine::The<UiHooks>().offerRestart();
}

// A scene may have been opened directly, by a script or for those who work on it.
void SceneSwitcher::FollowScene() {
    const std::string& active = engine::The<engine::Scenes>().ActiveName();
    if (active.empty() || std::exchange(here, active) == active) return;
    now = active;
    if (active != std::exchange(passedOnTo, {})) Record(SceneSwitcherInfo(active), false);
}

// The scene before the last one, with the actions of the return. The history is cut when the switch has succeeded.
bool SceneSwitcher::FindReturn(SceneSwitcherInfo& info) {
    // The title is no place to return to: only a restart leads there.
    if (history.size() < 2 || history[history.size() - 2].mSceneName == startScene) {
        GDebug::Error.Log("戻るシーンが存在しません");
        return false;
    }
    SceneSwitcherInfo target = history[history.size() - 2];
    target.isSingle = true;
    target.isReturn = true;
    target.isAutoHideLoading = info.isAutoHideLoading;
    target.mOnStart = std::move(info.mOnStart);
    target.mOnComplete = std::move(info.mOnComplete);
    info = std::move(target);
    return true;
}

// Runs the start action and waits for all answers; a question about one stands in front of the loading screen. False
// when the action has not got what it asked for. Failures of others stop nobody: the action may have closed the screen
// that the player would be left with.
Task<bool> SceneSwitcher::Prepare(SceneSwitcherInfo info) {
    const auto& queue = GameEngine::API::APIManager::Instance();
    const int asked = queue.asked, givenUp = queue.givenUp;
    co_await info.mOnStart.Run();
    const bool hasAsked = queue.asked != asked;
    co_await engine::Seconds{0.1};
    while (PanelController::IsSendApi() || PanelController::HasQuestion()) co_await engine::Frames{1};
    co_return !hasAsked || (queue.givenUp == givenUp && engine::The<UiHooks>().requests() != RequestState::Failed);
}

Task<bool> SceneSwitcher::Move(SceneSwitcherInfo info, UI::PanelId loading) {
    co_await Cover(loading);
    now = info.mSceneName;
    if (!co_await Prepare(info)) {
        GDebug::Important.Log("APIでエラーが起きていたため、遷移を行いません");
        co_return false;
    }

    auto& scenes = engine::The<engine::Scenes>();
    if (info.isDuplicate || !scenes.IsLoaded(info.mSceneName)) {
        GDebug::Editor.Log("Scene Switcher !!! -> " + info.mSceneName);
        co_await scenes.Load(info.mSceneName, info.isSingle ? engine::SceneMode::Single : engine::SceneMode::Additive);
        PanelController::ReActiveLongLoading();
    } else {
        GDebug::Important.Log("Scene Switcher !!! -- Don`t Double Call Scene.  : " + info.mSceneName);
    }
    Record(info, info.isReturn);
    co_await info.mOnComplete.Run();
    co_return true;
}

void SceneSwitcher::Record(const SceneSwitcherInfo& info, bool isReturn) {
    if (isReturn) history.resize(history.size() - 2, SceneSwitcherInfo(startScene));
    if (info.mSceneName == startScene) history.assign(1, SceneSwitcherInfo(startScene));
    const bool isSame = !history.empty() && history.back().mSceneName == info.mSceneName;
    if (!info.isTransition) {
        GDebug::Important.LogFormat("このシーンは遷移情報を保持しません - {0}", info.mSceneName);
    } else if (!isSame) {
        history.push_back(info);
        history.back().isReturn = false;
    }
}

}  // namespace Nuvo::SceneManagement
