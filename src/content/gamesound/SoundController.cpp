/*
 * Keeps the table of sound rows and the state of the three channels, and plays sounds as
 * GameAudioSource components below its own node. No list of running sounds is held: the node's
 * children are searched at each call, so a source that removes itself needs no deregistering. A
 * row has to be in the table before its name can be played. SetVolume and SetVolumeOnOff change
 * the channel and the stored setting together, then Refresh hands the new level to the sources.
 */
#include "content/gamesound/SoundController.h"

#include "frame/records/SJson.h"

namespace GameEngine::Sound {

DESCRIBE_LAYOUT(SoundController, Component, FIELDS(), ACTIONS())

// ---- settings ----

namespace {
struct SoundControllerSettings : SJson<SoundControllerSettings> {
    std::map<std::string, float> values;  // a switch is 1 or 0
    DESCRIBED

    static float Get(const std::string& key) { return DB().values.contains(key) ? DB().values.at(key) : 1; }
    static void Set(const std::string& key, float value) { DB().values[key] = value, Save(); }
};
DESCRIBE(SoundControllerSettings, values)
using Settings = SoundControllerSettings;
}  // namespace

// Before the first sound, which would otherwise be heard although its channel is switched off.
void SoundController::OnCreate() {
    for (Channel& channel : channels) {
        // Clamped again on reading, because the stored number may lie outside the range, for
        // instance after SetDefaultVolume, which does not clamp.
        channel.volume = std::clamp(Settings::Get(channel.key), 0.0f, 1.0f);
        // The switch is stored under the channel's key with a suffix, such as "BGMVolumeOnOff". A
        // key that was never stored reads as 1, so the channel starts switched on.
        channel.isOn = Settings::Get(channel.key + "OnOff") == 1;
    }
}

void SoundController::SetDefaultVolume(float bgmVolume, float seVolume, float voiceVolume) {
    // insert passes over keys that are already there; an assignment would overwrite the player's
    // choice.
    Settings::DB().values.insert({{"BGMVolume", bgmVolume}, {"SEVolume", seVolume}, {"VoiceVolume", voiceVolume}});
    Settings::Save();
}

void SoundController::SetVolume(ESoundType type, float volume) {
    Channel& channel = GetInstance().ChannelOf(type);
    // The clamped value goes to both places: 1.4 is kept and stored as 1.
    Settings::Set(channel.key, channel.volume = std::clamp(volume, 0.0f, 1.0f));
    GetInstance().Refresh(type);
}

void SoundController::SetVolumeOnOff(ESoundType type, bool on) {
    Channel& channel = GetInstance().ChannelOf(type);
    Settings::Set(channel.key + "OnOff", channel.isOn = on);
    GetInstance().Refresh(type);
}

void SoundController::Refresh(ESoundType type) {
    // Sources that are fading out are included, unlike in Sources(), so that they follow the
    // change too.
    for (auto& source : node->GetAllInChildren<GameAudioSource>(engine::Inactive::Include))
        if (source->Data().soundType == type) source->SetVolume(ChannelOf(type).Heard());
}

// ---- rows ----

void SoundController::SetData(const std::vector<SoundRow>& soundDataList) {
    auto& rows = GetInstance().soundDictionary;
    // The old rows go first; when a repeated name throws, the table holds the rows that came
    // before it.
    rows.clear();
    for (auto& row : soundDataList)
        if (!rows.try_emplace(row->keyString(), row).second)
            throw std::invalid_argument("two sounds are named " + row->keyString());
}

void SoundController::SetData(const SoundRow& soundData) {
    GetInstance().soundDictionary.try_emplace(soundData->keyString(), soundData);
}

SoundRow SoundController::GetSoundData(const std::string& soundName) {
    const auto& rows = GetInstance().soundDictionary;
    const auto found = rows.find(soundName);
    return found == rows.end() ? nullptr : found->second;
}

// ---- playing ----

std::vector<Ref<GameAudioSource>> SoundController::Sources(ESoundType type, const std::string* name) {
    auto sources = GetInstance().node->GetAllInChildren<GameAudioSource>(engine::Inactive::Include);
    // Stopping sources do not count, so a sound that is still fading out can be started again.
    // Without a name, the whole channel matches.
    std::erase_if(sources, [&](auto& source) {
        return source->IsStopping() || source->Data().soundType != type || (name && source->Data().soundName != *name);
    });
    return sources;
}

// If the name is already in the table, the row stored there is played, not the one passed in.
Ref<GameAudioSource> SoundController::SoundPlay(const SoundRow& soundData, float fadeIn, float fadeOut) {
    SetData(soundData);
    return SoundPlay(soundData->soundName, fadeIn, fadeOut);
}

Ref<GameAudioSource> SoundController::SoundPlay(const std::string& soundName, float fadeIn, float fadeOut) {
    const SoundRow row = GetSoundData(soundName);
    // ChannelOf would throw for a type outside the enum: a row left at 0 would give a huge index
    // after the subtraction.
    if (!row || row->soundType < ESoundType::BGM || row->soundType > ESoundType::VOICE) return nullptr;
    const bool isMusic = row->soundType == ESoundType::BGM;
    // Must come before StopBGM: music that is asked for again plays on, whereas once stopped it
    // would no longer be found and would start anew.
    if ((isMusic || row->single) && Contains(row->soundType, soundName)) return nullptr;
    // Before Create, as the new source would otherwise be among those that are stopped.
    if (isMusic) StopBGM(fadeOut);
    const auto source = GameAudioSource::Create(row, *GetInstance().node);
    source->SetVolume(GetInstance().ChannelOf(row->soundType).Heard());
    source->Play(fadeIn);
    return source;
}

void SoundController::Stop(ESoundType type, const std::string* name, float fadeOut) {
    for (auto& source : Sources(type, name)) source->Stop(fadeOut);
}

void SoundController::BGMPause(bool pause) {
    for (auto& music : Sources(ESoundType::BGM)) pause ? music->Pause() : music->UnPause();
}

void SoundController::BGMReplay() {
    for (auto& music : Sources(ESoundType::BGM)) music->Play();
}

void SoundController::OnEnable() {
    for (auto& source : node->GetAllInChildren<GameAudioSource>(engine::Inactive::Include))
        if (!source->IsStopping()) source->Play();
}

}  // namespace GameEngine::Sound
