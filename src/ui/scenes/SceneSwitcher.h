// The way from one scene to another, behind a loading screen:
//
//     SceneSwitch(ESceneName::NeliaRoom).OnComplete([] { ... }).Play();
//     SceneSwitch::Return().Play();
//
// A switch that is asked for while another one runs waits its turn. Whatever fails, the loading screen goes.
#pragma once
#include "frame/SceneName.h"
#include "frame/single/DataController.h"
#include "ui/loading/SceneLoading.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::SceneManagement {

// One request. The actions are functions, or tasks that the switch awaits; given both, it runs the function first.
class SceneSwitcherInfo {
  public:
    explicit SceneSwitcherInfo(std::string sceneName) : mSceneName(std::move(sceneName)) {}
    // Back to the scene before this one.
    static SceneSwitcherInfo Return();

    // Before the move: requests whose answers the new scene needs. When one of them fails, and the player does not
    // try it again, the scene stays.
    template <class F>
    SceneSwitcherInfo& OnStart(F action) {
        mOnStart.Set(std::move(action));
        return *this;
    }
    // When the new scene stands, still behind the loading screen.
    template <class F>
    SceneSwitcherInfo& OnComplete(F action) {
        mOnComplete.Set(std::move(action));
        return *this;
    }
    SceneSwitcherInfo& Mode(bool isSingle);
    // Whether a return can lead to it.
    SceneSwitcherInfo& OnTransition(bool value);
    // The scene may be loaded although it is there already.
    SceneSwitcherInfo& OnDuplicate(bool value);
    // The caller takes the loading screen down.
    SceneSwitcherInfo& BlockHideLoading();

    template <class TLoading = ZQ::Loading::SceneLoading>
    void Play() const {
        Play(&UI::panelOf<TLoading>);
    }

  private:
    friend class SceneSwitcher;
    struct Actions {
        std::function<void()> function;
        std::function<Task<>()> task;
        template <class F>
        void Set(F action) {
            if constexpr (std::is_void_v<decltype(action())>)
                function = std::move(action);
            else
                task = std::move(action);
        }
        Task<> Run() const {
            if (function) function();
            return task ? task() : engine::Finished<>();
        }
    };
    void Play(UI::PanelId loading) const;

    std::string mSceneName;
    Actions mOnStart, mOnComplete;
    bool isSingle = true, isAutoHideLoading = true, isReturn = false, isTransition = true, isDuplicate = false;
};

class SceneSwitcher : public Nuvo::DataController<SceneSwitcher> {
  public:
    static constexpr const char* startScene = "Start";
    // The target of the switch that runs, or else the scene that is there.
    const std::string& NowSceneName() const { return now; }
    bool IsSwitching() const { return turn < nextTurn; }
    // The scene that was switched to leads on to this one by itself: for a return the two are one.
    void PassOn(std::string scene) { passedOnTo = std::move(scene); }

  private:
    friend class SceneSwitcherInfo;
    Task<> Switch(SceneSwitcherInfo info, UI::PanelId loading);
    Task<bool> Prepare(SceneSwitcherInfo info);
    Task<bool> Move(SceneSwitcherInfo info, UI::PanelId loading);
    void FollowScene();
    bool FindReturn(SceneSwitcherInfo& info);
    void Record(const SceneSwitcherInfo& info, bool isReturn);

    std::vector<SceneSwitcherInfo> history{SceneSwitcherInfo(startScene)};  // the last one is the current scene
    std::string now = startScene;
    std::string here;  // the active scene as the last switch left it, recorded or not
    std::string passedOnTo;
    int nextTurn = 0, turn = 0;
};

}  // namespace Nuvo::SceneManagement

namespace ZQ {

class SceneSwitch : public Nuvo::SceneManagement::SceneSwitcherInfo {
  public:
    explicit SceneSwitch(ESceneName scene) : SceneSwitcherInfo(SceneName::GetSceneName(scene)) {}
};

}  // namespace ZQ
