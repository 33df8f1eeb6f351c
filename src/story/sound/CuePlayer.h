// What sounds under one label: a new sound joins the others or takes the place of the main one, as its record says.
#pragma once
#include "story/sound/CueAudio.h"

namespace ZQ::Story {

class CueGroup;

class CuePlayer : public Component {
  public:
    using SoundData = engine::novel::SoundData;
    const std::string& Label() const { return node->name; }

    void Play(const SoundData& data, float fadeInTime, float fadeOutTime);
    void Stop(float fadeTime);
    bool IsPlaying() const;
    bool IsPlayingLoop() const;
    bool IsStop() const { return AudioList.empty(); }
    // The sound is over.
    void Remove(Ref<CueAudio> audio);

    void Write(engine::novel::ByteWriter& writer) const;
    void Read(engine::novel::ByteReader& reader);

    void OnLateUpdate() override { CurrentFrameAudioList.clear(); }

    Ref<CueGroup> Group;
    Ref<CueAudio> Audio;                   // the main sound
    std::vector<Ref<CueAudio>> AudioList;  // all, also those that fade out
    DESCRIBED

  private:
    static constexpr int Version = 0;
    void PlayAdd(const SoundData& data, float fadeInTime);
    void PlayFade(const SoundData& data, float fadeInTime, float fadeOutTime, bool crossFade);
    Ref<CueAudio> CreateNewAudio(const SoundData& data);
    void GoIfIdle();

    Ref<CueAudio> FadeOutAudio;  // the main sound before this one
    std::vector<Ref<CueAudio>> CurrentFrameAudioList;
};

}  // namespace ZQ::Story
