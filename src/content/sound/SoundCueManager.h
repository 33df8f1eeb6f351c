// Plays music, effects, voices and jingles by their names in the table of sounds, as loud as the player's options say.
// The files of a sound are held only while it plays.
//
//     SoundCueManager::Instance().Play("se_common_positive");
#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/core/Tween.h"
#include "engine/media/SoundSource.h"
#include "frame/Run.h"
#include "master/Row.h"
#include "master/SystemRows.h"

class SoundCueManager {
  public:
    using Playback = engine::Playback;
    static constexpr Playback InvalidPlayback{};  // what every call gives that plays nothing

    static constexpr const char* ContainerName = "SoundResourcesContainer";
    static constexpr const char* CUE_SHEET_FILE_EXTENSION = ".cues";
    static constexpr const char* WAVE_BANK_FILE_EXTENSION = ".wav";

    SoundCueManager() { Init(); }
    ~SoundCueManager();  // music and voices stop
    static SoundCueManager& Instance() { return OfRun<SoundCueManager>(); }
    static void Dispose() { Run::End<SoundCueManager>(); }

    // ---- by name; `volume` is on the options' scale of 0 to 100 ----
    // `isForce`: begins again although this music is already playing.
    Playback Play(const std::string& soundName, bool isForce = false) { return Play(soundName, 100, isForce); }
    Playback Play(const std::string& soundName, int volume, bool isForce);

    // ---- by kind; here `volume` is a factor ----
    Playback PlayBGM(const std::string& soundName, bool isForce = false, float volume = 1);
    // These sound on while others of their kind begin.
    Playback PlaySE(const std::string& soundName, float volume = 1);
    Playback PlayVoice(const std::string& soundName, float volume = 1);
    void StopVoices();
    // Somebody is speaking, be it on a source of a screen's own.
    bool IsVoicePlaying() const;
    Playback PlayJingle(const std::string& soundName, float volume = 1);

    // ---- the music ----
    struct BgmData {
        std::string SoundName, CueSheet, CueName;
        bool IsLoop = false;
        float StartTime = 0, Volume = 1;  // without the option's share
    };
    std::optional<BgmData> BgmDataNow, BgmDataAgo;
    Playback PlayBGM(const BgmData& data, bool isForce);
    void StopBGM();
    // To the music before this one; one step only.
    Playback ReturnBgm();
    // Down to silence. Music that starts in the meantime ends the fade, and its caller hears of it first.
    void FadeOutBGM(float duration, std::function<void()> complateCallback = nullptr);

    // ---- the player's options ----
    static constexpr float MAX_VOLUME = 100;
    static float BGM_VOLUME();
    static float SE_VOLUME();
    static float VOICE_VOLUME();
    // Drops what was not saved.
    void VolumeSync();
    // Heard at once, 0 to 1; anything else leaves that kind as it is. Saving the options is the caller's business.
    void UpdateVolume(float bgm, float se, float voice);

    // ---- for those who play on a source of their own ----
    void CheckAndAddCueSheet(const std::string& soundName);
    Playback PlaySource(Ref<engine::SoundSource> source, const std::string& cueSheet);
    Playback screenVoice;  // the latest line that one of them has begun
    // Calls back when the sound is over, and the delay after it. Gives the playback back.
    Playback PlayEnd(Playback playback, double delay, std::function<void()> callback);

    Scope scope;

  private:
    struct Channel {
        Ref<engine::SoundSource> source;
        float base = 1;  // of the music, without the option's share
        void Apply(float option) {
            if (source) source->SetVolume(option * base);
        }
    };
    bool Init();
    void ApplyVolumes();
    Playback PlayOn(Channel& channel, float option, const std::string& soundName, float volume);
    void CueSheetRemoveCheck(const std::string& cueSheet);
    Task<> WatchEnd(Playback playback, double delay, std::function<void()> callback);

    Ref<Node> container;
    Channel bgm, se, voice, jingle;
    std::map<std::string, int> cueSheetCallSize;  // how many playbacks of a sheet are not over
    engine::Tween fade;
    bool isFadedOut = false;  // or about to be
};

struct SoundPlaybackExtension {
    static engine::Playback OnEnd(engine::Playback playback, double delay, std::function<void()> callback) {
        return SoundCueManager::Instance().PlayEnd(playback, delay, std::move(callback));
    }
    static engine::Playback OnEnd(engine::Playback playback, std::function<void()> callback) {
        return OnEnd(playback, 0, std::move(callback));
    }
};
