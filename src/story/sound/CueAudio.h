// One sound of a scenario, from its start through its fades to its end, when it takes its node with it.
#pragma once
#include "engine/novel/NovelSounds.h"

namespace ZQ::Story {

class CueAssetFile;
class CueForRevane;
class CuePlayer;

class CueAudio : public Component {
  public:
    using SoundData = engine::novel::SoundData;
    void Init(Ref<CuePlayer> player, SoundData soundData);

    void Play(float fadeTime, float delay);
    void FadeOut(float fadeTime);
    // At once.
    void End();

    bool IsPlaying() const;
    bool IsPlaying(const SoundData& data) const { return IsEqualSoundData(data) && IsPlaying(); }
    bool IsPlayingLoop() const { return IsPlaying() && source->loop; }
    bool IsFadeOuting() const { return isFadeOuting; }
    bool IsEqualSoundData(const SoundData& data) const;
    float GetVolume() const;

    void OnUpdate() override;
    void OnLateUpdate() override { source->SetVolume(GetVolume()); }

    SoundData Data;
    DESCRIBED

  private:
    struct FadeInfo {
        void Start(float from, float to, float duration) { *this = {true, from, to, 0, duration, from}; }
        // False when no fade runs.
        bool Step(float seconds);
        bool Enable = false;
        float From = 0, To = 0, Time = 0, Duration = 0, Value = 0;
    };
    Task<> Begin(float fadeTime, float delay);
    void StopSource();
    const CueForRevane& Settings() const;

    Ref<CuePlayer> Player;
    const CueAssetFile* CueFile = nullptr;  // Data's, when it is of that kind
    Ref<engine::SoundSource> source;
    bool isFadeOuting = false, waitDelay = false;
    float fadeValue = 1;  // a factor: the record's own volume is not part of it
    FadeInfo fadeInfo;
};

}  // namespace ZQ::Story
