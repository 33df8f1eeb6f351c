// The back end of the scenarios' sounds: named groups of labelled players, which it can save and restore.
#pragma once
#include "story/sound/CueForRevane.h"
#include "story/sound/CueGroup.h"

namespace ZQ::Story {

class CueSoundManagerSystem final : public engine::novel::SoundSystem {
  public:
    explicit CueSoundManagerSystem(Ref<CueForRevane> settings) : settings(settings) {}

    void Init(engine::novel::NovelSounds& soundManager) override { SoundManager = &soundManager; }
    void Play(Name groupName, Name label, const engine::novel::SoundData& data, float fadeInTime,
              float fadeOutTime) override;
    void Stop(Name groupName, Name label, float fadeTime) override;
    bool IsPlaying(Name groupName, Name label) override;
    // Neither is supported: none, and 0.
    Ref<engine::SoundSource> GetAudioSource(Name groupName, Name label) override;
    float GetSamplesVolume(Name groupName, Name label) override;
    void StopGroup(Name groupName, float fadeTime) override;
    void StopGroupIgnoreLoop(Name groupName, float fadeTime) override;
    void StopAll(float fadeTime) override;
    void StopAllLoop(float fadeTime) override;
    float GetMasterVolume(Name groupName) override;
    void SetMasterVolume(Name groupName, float volume) override;
    float GetGroupVolume(Name groupName) override;
    void SetGroupVolume(Name groupName, float volume, float fadeTime) override;
    bool IsMultiPlay(Name groupName) override;
    void SetMultiPlay(Name groupName, bool multiPlay) override;
    void WriteSaveData(engine::novel::ByteWriter& writer) override;
    void ReadSaveDataBuffer(engine::novel::ByteReader& reader) override;
    bool IsLoading() const override { return false; }

    // Every operation that names a group makes it so.
    Ref<CueGroup> GetGroupOrCreateIfMissing(Name groupName);

  private:
    static constexpr int Version = 0;
    Ref<engine::novel::NovelSounds> SoundManager;
    Ref<CueForRevane> settings;
    std::vector<Ref<CueGroup>> groupTbl;  // in the order of their making, each named like its node
};

}  // namespace ZQ::Story
