// Plays one clip, and can pause it.
#pragma once
#include "content/gameassets/AssetKinds.h"
#include "engine/media/Sounds.h"

namespace GameEngine::Res {

class AudioSource : public Component {
  public:
    AudioClip clip;
    bool loop = false;

    double Length() const;  // of the clip, in seconds
    float Volume() const { return source->volume; }
    void SetVolume(float volume);

    void Play() { PlayFrom(0); }
    void Pause();
    void UnPause();
    void Stop();
    bool IsPaused() const { return pausedAt.has_value(); }

    void OnDisable() override { Stop(); }
    DESCRIBED

  private:
    void PlayFrom(double second);

    const engine::Sounds::SourcePtr source = std::make_shared<engine::Sounds::Source>();
    engine::Playback playback;
    std::optional<double> pausedAt;  // below 0: it had come to its end
};

}  // namespace GameEngine::Res
