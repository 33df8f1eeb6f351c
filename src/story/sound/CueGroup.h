// The sounds of one kind, such as the music: its players by their labels, and a volume that glides to where it is set
// and sinks while another group is heard.
#pragma once
#include "story/sound/CuePlayer.h"

namespace ZQ::Story {

class CueForRevane;

class CueGroup : public Component {
  public:
    void Init(Ref<engine::novel::NovelSounds> soundManager, Ref<CueForRevane> soundSettings);

    void Play(const std::string& label, const engine::novel::SoundData& data, float fadeInTime, float fadeOutTime);
    void Stop(const std::string& label, float fadeTime);
    void StopAll(float fadeTime);
    void StopAllLoop(float fadeTime);
    void StopAllIgnoreLoop(float fadeTime);
    bool IsPlaying() const;
    bool IsPlaying(const std::string& label) const;
    bool IsPlayingLoop(const std::string& label) const;
    // The factor of a sound with that tag.
    float GetVolume(const std::string& tag) const;

    Ref<CuePlayer> GetPlayer(const std::string& label) const;
    Ref<CuePlayer> GetPlayerOrCreateIfMissing(const std::string& label);
    // The player goes.
    void Remove(const std::string& label);

    void Write(engine::novel::ByteWriter& writer) const;
    void Read(engine::novel::ByteReader& reader);

    void OnUpdate() override;

    Ref<CueForRevane> settings;
    bool multiPlay = false;          // several labels at once
    bool autoDestoryPlayer = false;  // a player goes with its last sound
    float masterVolume = 1, groupVolume = 1, groupVolumeFadeTime = 1;
    std::vector<Ref<CueGroup>> duckGroups;
    DESCRIBED

  private:
    static constexpr int Version = 1;  // 0 had no volume
    Ref<CuePlayer> GetOnlyOnePlayer(const std::string& label, float fadeOutTime);
    void UpdateDucking();
    static float UpdateFade(float from, float to, float fadeTime, float& velocity);

    Ref<engine::novel::NovelSounds> SoundManager;
    std::vector<Ref<CuePlayer>> playerList;
    float CurrentGroupVolume = 1, groupVolumeVelocity = 1;
    float DuckVolume = 1, duckVelocity = 1;
};

}  // namespace ZQ::Story
