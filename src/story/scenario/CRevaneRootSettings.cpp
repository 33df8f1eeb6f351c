/*
 * Prepares the starter from the manager's ScenarioData at awake, then at start loads the engine,
 * sets parameters and volumes, and begins play. The end of the scenario and a load error both
 * report to the manager; they share IsClosing, so the first report wins and later ones are
 * dropped.
 */
#include "story/scenario/CRevaneRootSettings.h"

#include "content/JoinPath.h"
#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/SystemInfo.h"
#include "story/scenario/CRevaneManager.h"

namespace RevaneCustom {

DESCRIBE_LAYOUT(CRevaneRootSettings, CRevaneBase, FIELDS(Strage, starter), ACTIONS(OnPlay))

std::string CRevaneRootSettings::ServerRootUrl() {
    const auto parameter = ZQ::API::ZQSystemParameter::Parameter();
    return parameter ? parameter->AdvUrl : "";
}

void CRevaneRootSettings::OnAwake() {
    // Has to come first, as it fills the name used below. The starter's rootResourceDir is copied
    // before the lower-casing: for "Ep01" it stays "Ep01", while the server path ends in "ep01".
    SetScenarioLabel();
    // The cast matters because tolower is undefined for negative values, which a plain char can
    // hold.
    for (char& c : m_ScenarioName) c = char(std::tolower(static_cast<unsigned char>(c)));
    starter->storage = Strage;
    if (Strage == engine::novel::Storage::Server) starter->serverUrl = ZQ::JoinPath({ServerRootUrl(), m_ScenarioName});
    // Counts languages from JP, so JP itself becomes 0.
    advEngine().config.language = int(ZQ::ZQLanguageManager::Language()) - int(EZQLanguage::JP);
    advEngine().onEndScenario.Connect(*this, [this] { OnEndScenario(); });
}

void CRevaneRootSettings::SetScenarioLabel() {
    const auto& data = CRevaneManager::Ins().ScenarioData;
    GDebug::Editor.Log("ScenarioName : " + data.ScenarioName + ", " + data.StartName);
    starter->rootResourceDir = m_ScenarioName = data.ScenarioName;
    starter->startLabel = m_StartName = data.StartName;
}

Task<> CRevaneRootSettings::Play() {
    co_await starter->LoadEngine([this] { OnLoadError(); });
    // A load error has already told the manager, so the engine must not be started after it.
    if (IsClosing) co_return;
    // Set between load and start, so that the scenario finds the values from its first command on.
    SetScenarioParameters();
    co_await OnSetVolume();
    starter->StartEngine();
}

void CRevaneRootSettings::SetScenarioParameters() {
    for (auto& [name, value] : CRevaneManager::Ins().GetParams()) advEngine().parameters.Set(name, value);
}

// The player comes with the scene, so the factors never add up.
Task<> CRevaneRootSettings::OnSetVolume() {
    co_await WhileLoading();
    auto& config = advEngine().config;
    // Scales the configured volume by the game's: 0.5 with a factor of 0.8 becomes 0.4. Ambience
    // has no factor of its own and follows the music's.
    config.bgmVolume *= SoundCueManager::BGM_VOLUME();
    config.seVolume *= SoundCueManager::SE_VOLUME();
    config.voiceVolume *= SoundCueManager::VOICE_VOLUME();
    config.ambienceVolume *= SoundCueManager::BGM_VOLUME();
}

void CRevaneRootSettings::OnEndScenario() {
    if (!std::exchange(IsClosing, true)) CRevaneManager::Ins().Close();
}

void CRevaneRootSettings::OnLoadError() {
    GDebug::Error.Log("On Load Error.");
    if (!std::exchange(IsClosing, true)) CRevaneManager::Ins().OnErrorClose();
}

}  // namespace RevaneCustom
