/*
 * Turns the name of a sound into a playback on one of four shared sources, which hang under a
 * container node that has to exist when the manager is made. A play call looks up the row, sees
 * that its sheet is registered, sets up the source and ends in PlaySource. That counts the
 * playback against the sheet and starts a watcher, whose end lowers the count again and
 * unregisters the sheet at zero. Music takes a path of its own, as it also remembers its
 * predecessor and can fade.
 */
#include "content/sound/SoundCueManager.h"

#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "master/IMasterDataManager.h"

using engine::The;
using Lumeria::IMaster::IMasterDataManager;
using Options = ZQ::PersistentUserOptionSetting;
using Playback = SoundCueManager::Playback;

static ZQ::Row<ZQ::MSoundCue> Find(const std::string& soundName) {
    return IMasterDataManager::Get<ZQ::MSoundCue>(soundName);
}

bool SoundCueManager::Init() {
    container = The<engine::World>().FindNamed(ContainerName);
    if (!container) return true;
    auto take = [this](const char* name) {
        const auto child = container->Find(name);
        return child ? child->Get<engine::SoundSource>() : nullptr;
    };
    bgm.source = take("Bgm"), se.source = take("Se"), voice.source = take("Voice"), jingle.source = take("Jingle");
    return true;
}

SoundCueManager::~SoundCueManager() {
    if (!container) return;
    for (auto* channel : {&bgm, &voice})
        if (channel->source) channel->source->Stop();
    for (auto& [sheet, count] : cueSheetCallSize) The<engine::Sounds>().Unregister(sheet);
}

// ---- by name ----

Playback SoundCueManager::Play(const std::string& soundName, int volume, bool isForce) try {
    const auto row = Find(soundName);
    const float factor = float(volume) / MAX_VOLUME;
    // A volume of 50 has become a factor of 0.5; an unknown name goes by way of Error to
    // InvalidPlayback.
    switch (row ? row->sound_type : ZQ::ESoundType::Error) {
        case ZQ::ESoundType::Bgm:
            return PlayBGM(soundName, isForce, factor);
        case ZQ::ESoundType::Se:
            return PlaySE(soundName, factor);
        case ZQ::ESoundType::Voice:
            return PlayVoice(soundName, factor);
        case ZQ::ESoundType::Jingle:
            return PlayJingle(soundName, factor);
        default:
            return InvalidPlayback;
    }
} catch (...) {
    GDebug::Exception.Log(std::current_exception());
    return InvalidPlayback;
}

Playback SoundCueManager::PlaySE(const std::string& soundName, float volume) {
    return PlayOn(se, SE_VOLUME(), soundName, volume);
}

Playback SoundCueManager::PlayVoice(const std::string& soundName, float volume) {
    return PlayOn(voice, VOICE_VOLUME(), soundName, volume);
}

void SoundCueManager::StopVoices() {
    if (voice.source) voice.source->Stop();
}

bool SoundCueManager::IsVoicePlaying() const {
    return (voice.source && voice.source->IsPlaying()) || screenVoice.GetStatus() != Playback::Status::Removed;
}

Playback SoundCueManager::PlayJingle(const std::string& soundName, float volume) {
    return PlayOn(jingle, BGM_VOLUME(), soundName, volume);
}

// Shared by effects, voices and jingles. The channel's base stays 1 for them, so the option alone
// sets the source's volume, while the loudness of the one sound goes into share: a row volume of
// 0.8 played at 0.5 gives 0.4.
Playback SoundCueManager::PlayOn(Channel& channel, float option, const std::string& soundName, float volume) {
    const auto row = Find(soundName);
    if (!row || !channel.source) return InvalidPlayback;
    CheckAndAddCueSheet(soundName);
    channel.source->cueSheet = row->cue_sheet_path;
    channel.source->cueName = row->cue_name;
    channel.source->share = row->volume * volume;  // what still sounds keeps its own
    channel.Apply(option);
    return PlaySource(channel.source, row->cue_sheet_path);
}

// ---- the music ----

Playback SoundCueManager::PlayBGM(const std::string& soundName, bool isForce, float volume) {
    const auto row = Find(soundName);
    if (!row) return InvalidPlayback;
    return PlayBGM({soundName, row->cue_sheet_path, row->cue_name, row->loop, row->start_time, row->volume * volume},
                   isForce);
}

Playback SoundCueManager::PlayBGM(const BgmData& data, bool isForce) {
    if (!bgm.source) return InvalidPlayback;
    // Comes first because completing a fade runs its callback, which may itself change the music
    // that is compared below, and because a fade left running would pull the new music down to
    // silence.
    fade.Complete();
    const bool isSame = BgmDataNow && BgmDataNow->CueSheet == data.CueSheet && BgmDataNow->CueName == data.CueName;
    if (isSame && !isForce && !isFadedOut && bgm.source->IsPlaying()) return InvalidPlayback;
    CheckAndAddCueSheet(data.SoundName);
    bgm.source->Stop();
    if (!isSame || isForce) BgmDataAgo = BgmDataNow;  // taking it up again is no change of music
    BgmDataNow = data;
    isFadedOut = false;
    bgm.source->cueSheet = data.CueSheet;
    bgm.source->cueName = data.CueName;
    bgm.source->loop = data.IsLoop;
    bgm.source->startTime = int(data.StartTime * 1000);
    // Kept apart from the option so that ApplyVolumes can work out the loudness anew: a base of
    // 0.8 gives 0.4 at an option of 50, and 0.8 at 100.
    bgm.base = data.Volume;
    bgm.Apply(BGM_VOLUME());
    return PlaySource(bgm.source, data.CueSheet);
}

void SoundCueManager::StopBGM() {
    if (!bgm.source) return;
    // With this empty, the next music finds no predecessor to store, and ReturnBgm after it plays
    // nothing.
    BgmDataNow.reset();
    bgm.source->Stop();
}

Playback SoundCueManager::ReturnBgm() {
    if (!BgmDataAgo) return InvalidPlayback;
    // The copy is needed because PlayBGM overwrites BgmDataAgo while it still reads its argument.
    // It leaves the music just stopped in there, and the reset below keeps a second call from
    // swinging back to it.
    const Playback playback = PlayBGM(BgmData(*BgmDataAgo), false);
    BgmDataAgo.reset();
    return playback;
}

void SoundCueManager::FadeOutBGM(float duration, std::function<void()> complateCallback) {
    fade.Complete();
    // Set before the first step, so that a change of options during the fade does not lift the
    // volume again. It stays set until PlayBGM clears it; the source itself is not stopped here.
    isFadedOut = true;
    const float from = bgm.source ? bgm.source->Volume() : 0;
    fade = engine::Tween::Of<SoundCueManager, float>(*this, duration, from, 0, [this](float volume) {
        if (bgm.source) bgm.source->SetVolume(volume);
    });
    if (complateCallback) fade.OnComplete(std::move(complateCallback));
}

// ---- the player's options ----

static float Share(int volume) { return float(volume) / SoundCueManager::MAX_VOLUME; }
float SoundCueManager::BGM_VOLUME() { return Share(Options::DB().BgmVolume); }
float SoundCueManager::SE_VOLUME() { return Share(Options::DB().SeVolume); }
float SoundCueManager::VOICE_VOLUME() { return Share(Options::DB().VoiceVolume); }

void SoundCueManager::VolumeSync() {
    Options::ReLoad();
    ApplyVolumes();
}

void SoundCueManager::UpdateVolume(float bgmShare, float seShare, float voiceShare) {
    auto store = [](int& option, float share) {
        constexpr float rounding = 0.001f;  // 0.53 is 53, although the product is a little less
        if (share >= 0 && share <= 1) option = int(MAX_VOLUME * share + rounding);
    };
    auto& options = Options::DB();
    store(options.BgmVolume, bgmShare), store(options.SeVolume, seShare), store(options.VoiceVolume, voiceShare);
    ApplyVolumes();
}

void SoundCueManager::ApplyVolumes() {
    if (!isFadedOut) bgm.Apply(BGM_VOLUME());
    se.Apply(SE_VOLUME());
    voice.Apply(VOICE_VOLUME());
}

// ---- sheets come and go ----

void SoundCueManager::CheckAndAddCueSheet(const std::string& soundName) {
    const auto row = Find(soundName);
    auto& sounds = The<engine::Sounds>();
    if (!row || sounds.Find(row->cue_sheet_path)) return;
    GDebug::Log("CueSheetを登録します : " + row->cue_sheet_path);
    // The files are named after the sound, not the sheet, since SoundService finds the row again
    // from that name. The count starts at 0 and is raised by PlaySource; an entry left from an
    // earlier registration is used again.
    if (sounds.Register(row->cue_sheet_path, soundName + CUE_SHEET_FILE_EXTENSION,
                        soundName + WAVE_BANK_FILE_EXTENSION))
        cueSheetCallSize.try_emplace(row->cue_sheet_path, 0);
}

Playback SoundCueManager::PlaySource(Ref<engine::SoundSource> source, const std::string& cueSheet) {
    constexpr double sheetRelease = 1.5;
    if (!source) return InvalidPlayback;
    if (const auto calls = cueSheetCallSize.find(cueSheet); calls != cueSheetCallSize.end())
        ++calls->second;
    else
        GDebug::Error.Log("Cue Sheet が読み込まれていません  - " + cueSheet);
    return PlayEnd(source->Play(), sheetRelease, [this, cueSheet] { CueSheetRemoveCheck(cueSheet); });
}

// Two overlapping playbacks bring the count to 2; the first to end leaves 1 and the sheet stays,
// the second brings it to 0 and the sheet goes. A sheet without an entry is left alone.
void SoundCueManager::CueSheetRemoveCheck(const std::string& cueSheet) {
    const auto calls = cueSheetCallSize.find(cueSheet);
    if (calls == cueSheetCallSize.end() || --calls->second >= 1) return;
    GDebug::Trace.Log("CueSheetを破棄しました  - " + cueSheet);
    The<engine::Sounds>().Unregister(cueSheet);
}

Playback SoundCueManager::PlayEnd(Playback playback, double delay, std::function<void()> callback) {
    if (container) Go(WatchEnd(playback, delay, std::move(callback)));
    return playback;
}

// Looks once a frame, and takes its arguments by value since they must outlast the caller. A
// playback that is already removed goes straight to the delay.
Task<> SoundCueManager::WatchEnd(Playback playback, double delay, std::function<void()> callback) {
    while (playback.GetStatus() != Playback::Status::Removed) co_await engine::Frames{1};
    co_await engine::Seconds{delay};
    if (callback) callback();
}
