// The asset framework's player of music, effects and voices, from rows that its caller gives it. Each channel has a
// volume and a switch that are kept on the device. The game's own sounds go through the SoundCueManager.
#pragma once
#include "content/gamesound/GameAudioSource.h"
#include "frame/single/SingleComponent.h"

namespace GameEngine::Sound {

class SoundController : public SingleComponent<SoundController> {
  public:
    static constexpr bool IsDontDestroy = true;

    // ---- settings ----
    // For those of the three that the player has never set; it counts from the next start on.
    static void SetDefaultVolume(float bgmVolume, float seVolume, float voiceVolume);
    static float Volume(ESoundType channel) { return GetInstance().ChannelOf(channel).volume; }
    static bool VolumeOnOff(ESoundType channel) { return GetInstance().ChannelOf(channel).isOn; }
    static void SetVolume(ESoundType channel, float volume);
    static void SetVolumeOnOff(ESoundType channel, bool on);

    // ---- rows ----
    // In place of all others. Throws std::invalid_argument at a name that comes twice.
    static void SetData(const std::vector<SoundRow>& soundDataList);
    // The first row of a name stays.
    static void SetData(const SoundRow& soundData);
    static SoundRow GetSoundData(const std::string& soundName);
    static bool IsExists(const std::string& soundName) { return bool(GetSoundData(soundName)); }

    // ---- playing; a fade of 0 is the row's own ----
    // `fadeOut` is that of the music which it replaces. None when nothing was started.
    static Ref<GameAudioSource> SoundPlay(const std::string& soundName, float fadeIn = 0, float fadeOut = 0);
    static Ref<GameAudioSource> SoundPlay(const SoundRow& soundData, float fadeIn = 0, float fadeOut = 0);
    static bool ContainsSoundSE(const std::string& soundName) { return Contains(ESoundType::SE, soundName); }
    static bool ContainsSoundVoice(const std::string& soundName) { return Contains(ESoundType::VOICE, soundName); }

    static void StopSE(const std::string& soundName) { Stop(ESoundType::SE, &soundName, 0); }
    static void StopVoice(const std::string& name, float fadeOut = 0) { Stop(ESoundType::VOICE, &name, fadeOut); }
    static void StopBGM(float fadeOut = 0) { Stop(ESoundType::BGM, nullptr, fadeOut); }
    static void StopAllSE() { Stop(ESoundType::SE, nullptr, 0); }
    static void StopAllVoice() { Stop(ESoundType::VOICE, nullptr, 0); }
    static void StopAll() { StopAllSE(), StopBGM(), StopAllVoice(); }
    static void BGMPause(bool pause);
    static void BGMReplay();

    void OnCreate() override;
    void OnEnable() override;
    DESCRIBED

  private:
    struct Channel {
        std::string key;
        float volume = 1;
        bool isOn = true;
        float Heard() const { return isOn ? volume : 0; }
    };
    Channel& ChannelOf(ESoundType type) { return channels.at(std::size_t(type) - 1); }
    void Refresh(ESoundType type);
    // Those that have not been stopped, in the order in which they began.
    static std::vector<Ref<GameAudioSource>> Sources(ESoundType type, const std::string* name = nullptr);
    static bool Contains(ESoundType type, const std::string& name) { return !Sources(type, &name).empty(); }
    static void Stop(ESoundType type, const std::string* name, float fadeOut);

    std::map<std::string, SoundRow> soundDictionary;
    std::array<Channel, 3> channels{{{"BGMVolume"}, {"SEVolume"}, {"VoiceVolume"}}};
};

}  // namespace GameEngine::Sound
