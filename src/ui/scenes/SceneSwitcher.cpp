#include "ui/scenes/SceneSwitcher.h"

#include "engine/scene/Scenes.h"
#include "frame/GDebug.h"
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

// A loading screen on its way out covers nothing: the scene would change before the player's eyes.
static Task<> Cover(UI::PanelId loading) {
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
    bool failed = false;
    try {
        if (!info.isReturn || FindReturn(info)) co_await Move(info, loading);
    } catch (const engine::CutOffError&) {
        co_return;  // the game restarts, and takes the panels away first
    } catch (...) {
        engine::ReportFault("switching to " + info.mSceneName, std::current_exception());
        failed = true;
    }
    if (info.isAutoHideLoading || failed) {
        co_await engine::Seconds{0.5};
        if (failed || nextTurn == mine + 1)
            PanelController::HideLongLoading();  // else the next switch goes on behind it
    }
    if (failed) UiSlots().offerRestart();
}

// A scene may have been opened directly, by a script or for those who work on it.
void SceneSwitcher::FollowScene() {
    const std::string& active = engine::The<engine::Scenes>().ActiveName();
    const bool known = active.empty() || std::any_of(history.begin(), history.end(),
                                                     [&](auto& info) { return info.mSceneName == active; });
    if (known) return;
    now = active;
    Record(SceneSwitcherInfo(active), false);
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
    target.mOnStart = std::move(info.mOnStart);
    target.mOnComplete = std::move(info.mOnComplete);
    info = std::move(target);
    return true;
}

// While a failed request has a question for the player, the loading screen makes way: the action may well be waiting
// for the answer.
Task<> SceneSwitcher::Await(Task<> action, UI::PanelId loading) {
    const auto hasQuestion = [] { return UiSlots().requests() == RequestState::Failed; };
    while (!action.Done()) {
        co_await engine::Frames{1};
        if (action.Done() || !hasQuestion()) continue;
        PanelController::HideLongLoading();
        while (!action.Done() && hasQuestion()) co_await engine::Frames{1};
        if (!hasQuestion()) co_await Cover(loading);
    }
    co_await action;  // with its fault, if any
}

Task<bool> SceneSwitcher::Move(SceneSwitcherInfo info, UI::PanelId loading) {
    co_await Cover(loading);
    const std::string before = std::exchange(now, info.mSceneName);
    if (info.mOnStart) co_await Await(info.mOnStart(), loading);
    const bool hasRequests = UiSlots().requests() != RequestState::Idle;
    co_await engine::Seconds{0.1};
    while (UiSlots().requests() == RequestState::Running) co_await engine::Frames{1};
    if (info.mOnStart && hasRequests && UiSlots().requests() == RequestState::Failed) {
        GDebug::Important.Log("APIでエラーが起きていたため、遷移を行いません");
        now = before;
        co_return false;
    }

    auto& scenes = engine::The<engine::Scenes>();
    if (info.isDuplicate || !scenes.IsLoaded(info.mSceneName)) {
        GDebug::Editor.Log("Scene Switcher !!! -> " + info.mSceneName);
        co_await scenes.Load(info.mSceneName, info.isSingle ? engine::SceneMode::Single : engine::SceneMode::Additive);
        PanelController::ReActiveLongLoading();
    }
    Record(info, info.isReturn);
    if (info.mOnComplete) co_await Await(info.mOnComplete(), loading);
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
