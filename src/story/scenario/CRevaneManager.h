// The bridge to the visual-novel scene: it holds which scenario is to play and whom to tell, for the components of that
// scene to find, and the parameters that every scenario starts with. It outlives a restart.
//
//     CRevaneManager::Ins().SetScenario(row.id).OnComplete(next).OnError(fail).Play();
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Task.h"

struct CScenarioData {
    void SetScenario(int scenarioId);

    int mStoryScenarioId = 0;
    std::string ScenarioName;  // empty when the table has no such row
    std::string StartName;
    std::function<void()> onComplete, onError;
};

class CRevaneManager {
  public:
    using Action = std::function<void()>;
    using addParamsDelegate = std::function<std::string()>;
    template <class Value>
    using Table = std::vector<std::pair<std::string, Value>>;  // in the order in which the names first came

    static CRevaneManager& Ins() { return engine::The<CRevaneManager>(); }

    CRevaneManager& SetScenario(int scenarioId);
    CRevaneManager& OnComplete(Action comp);
    CRevaneManager& OnError(Action error);
    // A scenario without a name, or a scene that cannot be entered, is an error.
    void Play();

    CRevaneManager& AddParams(const std::string& name, std::string text);
    // Its value is asked for at each start.
    CRevaneManager& AddParams(const std::string& name, addParamsDelegate action);
    Table<std::string> GetParams() const;

    // ---- for the scene ----
    void Close();
    void OnErrorClose() { OnError(); }
    void OnComplete() { OnClose(ScenarioData.onComplete); }
    void OnError();
    static void OnClose(Action callback);

    CScenarioData ScenarioData;

  private:
    Table<std::string> m_ConstParam;
    Table<addParamsDelegate> m_ParamDelegate;
};
