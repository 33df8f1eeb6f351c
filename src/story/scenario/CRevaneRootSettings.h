// Starts the scenario that the bridge names, and tells the bridge, once, how it ended.
#pragma once
#include "engine/novel/NovelStarter.h"
#include "story/scenario/CRevaneBase.h"

namespace RevaneCustom {

class CRevaneRootSettings : public CRevaneBase {
  public:
    static std::string ServerRootUrl();
    const std::string& ScenarioName() const { return m_ScenarioName; }
    const std::string& StartName() const { return m_StartName; }

    void OnAwake() override;
    void OnStart() override { OnPlay(); }
    void OnPlay() { Go(Play()); }
    DESCRIBED

  private:
    Task<> Play();
    void SetScenarioLabel();
    void SetScenarioParameters();
    Task<> OnSetVolume();
    void OnEndScenario();
    void OnLoadError();

    engine::novel::Storage Strage = engine::novel::Storage::Server;
    Ref<engine::novel::NovelStarter> starter;
    std::string m_ScenarioName, m_StartName;
    bool IsClosing = false;
};

}  // namespace RevaneCustom
