/*
 * Carries the chosen scenario, its two callbacks and the start parameters from the caller to the
 * scene that plays it. The caller sets the scenario and callbacks, then Play switches the scene;
 * that scene reads ScenarioData and GetParams and reports back through Close or OnErrorClose,
 * which run the matching callback. Parameters sit in two tables, fixed texts and delegates, and
 * AddParams keeps a name in just one of them.
 */
#include "story/scenario/CRevaneManager.h"

#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "master/StoryRows.h"
#include "story/Arrives.h"
#include "story/drama/StoryTransition.h"

void CScenarioData::SetScenario(int scenarioId) {
    mStoryScenarioId = scenarioId;
    const auto row = MasterDataManage::Get<ZQ::MStoryScenario>(scenarioId);
    // An unknown id leaves the name empty, which makes Play report an error instead of switching
    // scenes.
    ScenarioName = row ? row->file_name : "";
    if (row)
        StartName = row->start_name;
    else
        GDebug::Error.LogFormat("シナリオが存在しません ID : {0}", scenarioId);
}

CRevaneManager& CRevaneManager::SetScenario(int scenarioId) { return ScenarioData.SetScenario(scenarioId), *this; }
CRevaneManager& CRevaneManager::OnComplete(Action comp) { return ScenarioData.onComplete = std::move(comp), *this; }
CRevaneManager& CRevaneManager::OnError(Action error) { return ScenarioData.onError = std::move(error), *this; }

static Task<> EnterScene() {
    ZQ::SceneSwitch move(ZQ::ESceneName::REVANE);
    move.OnStart([] { PanelController::ActiveLayer(false); }).OnDuplicate(true).BlockHideLoading().OnTransition(false);
    if (co_await ZQ::Story::Arrives<ZQ::StoryTransition>(move))
        PanelController::HideLongLoading();
    else
        CRevaneManager::Ins().OnError();
}

void CRevaneManager::Play() {
    // The error callback runs inside this call, so it has to be set before Play.
    if (ScenarioData.ScenarioName.empty()) return OnError();
    // Whoever calls may be of the scene that is about to go.
    const engine::InScope in(Nuvo::SceneManagement::SceneSwitcher::Instance().scope);
    Go(EnterScene());
}

template <class Value>
static void Put(CRevaneManager::Table<Value>& table, const std::string& name, Value value) {
    // Replacing in place keeps the order: after a, b and then a again, a is still first.
    const auto found = std::ranges::find(table, name, &std::pair<std::string, Value>::first);
    if (found == table.end())
        table.emplace_back(name, std::move(value));
    else
        found->second = std::move(value);
}

CRevaneManager& CRevaneManager::AddParams(const std::string& name, std::string text) {
    // Without this, a name that changes from delegate to text would come out of GetParams twice,
    // the old delegate's value last.
    std::erase_if(m_ParamDelegate, [&](auto& entry) { return entry.first == name; });
    Put(m_ConstParam, name, std::move(text));
    return *this;
}

CRevaneManager& CRevaneManager::AddParams(const std::string& name, addParamsDelegate action) {
    std::erase_if(m_ConstParam, [&](auto& entry) { return entry.first == name; });
    Put(m_ParamDelegate, name, std::move(action));
    return *this;
}

CRevaneManager::Table<std::string> CRevaneManager::GetParams() const {
    auto all = m_ConstParam;
    // The delegates are called here, so their values are as fresh as this call, and they follow
    // the fixed texts.
    for (auto& [name, compute] : m_ParamDelegate) all.emplace_back(name, compute());
    return all;
}

void CRevaneManager::Close() {
    GDebug::Important.Log("Complete Close");
    OnComplete();
}

void CRevaneManager::OnError() {
    if (ScenarioData.onError) GDebug::Error.Log("Error !!!");
    OnClose(ScenarioData.onError);
}

// A copy: the callback sets the next scenario's in its place.
void CRevaneManager::OnClose(Action callback) {
    if (callback) callback();
}
