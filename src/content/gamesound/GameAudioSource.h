// One sound of the SoundController, on a node of its own: it loads its clip, fades in, plays, fades out and removes
// itself.
#pragma once
#include "content/gameassets/AudioSource.h"

namespace GameEngine::Sound {

enum class ESoundType { BGM = 1, SE = 2, VOICE = 3 };

struct MSoundData {
    int id = 0;
    std::string soundName, soundPath;  // the key; the clip, with its extension
    ESoundType soundType{};
    float volumeScale = 1;
    bool loop = false;
    bool single = false;            // never sounds twice at a time
    float fadeIn = 0, fadeOut = 0;  // seconds, where the caller names none
    float soundTime = -1;           // after which it stops; 0 or less: the clip's length
    bool isLocal = false;
    // Each runs once for the row, and is then cleared.
    std::function<void(const Res::AudioClip&)> startAction, endAction;

    const std::string& keyString() const { return soundName; }
};
using SoundRow = std::shared_ptr<MSoundData>;

class GameAudioSource : public Component {
  public:
    static Ref<GameAudioSource> Create(SoundRow soundData, Node& parent);
    const MSoundData& Data() const { return *soundData; }

    // Of its channel.
    void SetVolume(float channelVolume);
    // From the beginning, as soon as the clip is there.
    void Play(float fadeIn = 0);
    void Pause() { isPaused = true, audioSource->Pause(); }
    void UnPause() { isPaused = false, audioSource->UnPause(); }
    void Stop(float fadeOut = 0);
    // It has been told to stop, or has come to its end.
    bool IsStopping() const { return state == State::Stopping; }

    void OnUpdate() override;
    DESCRIBED

  private:
    enum class State { Idle, Waiting, Playing, Stopping };
    Task<> LoadClip();
    void Begin();
    void End();
    void SetLevel(float to);

    Ref<Res::AudioSource> audioSource;
    SoundRow soundData;
    State state = State::Idle;
    float volume = 1, level = 0;  // level: how much of the volume the fade lets through
    float fade = 0;               // seconds of the fade that runs
    float fadeFrom = 1;
    double played = 0;
    bool isPaused = false;
};

}  // namespace GameEngine::Sound
