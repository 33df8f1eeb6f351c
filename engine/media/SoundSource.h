// Makes sounds. What it starts while another still plays sounds at the same time. When it is destroyed, what repeats
// stops, and the rest sounds to its end: a button may close its own screen.
#pragma once
#include "engine/media/Sounds.h"
#include "engine/scene/Component.h"

namespace engine {

class SoundSource : public Component {
  public:
    enum class Status { Stop, Prep, Playing, PlayEnd, Error };

    std::string cueSheet, cueName;  // of a registered sheet
    bool loop = false;
    int startTime = 0;  // milliseconds
    float share = 1;    // of the volume, for what is started next

    float Volume() const { return source->volume; }
    // 0 to 1, also of what is playing.
    void SetVolume(float volume);

    // The playback of none, and the status Error, when there is no such sound.
    Playback Play();
    void Stop();
    Status GetStatus() const;
    bool IsPlaying() const { return GetStatus() == Status::Prep || GetStatus() == Status::Playing; }

    void OnDestroy() override;
    DESCRIBED

  private:
    const Sounds::SourcePtr source = std::make_shared<Sounds::Source>();
    Status last = Status::Stop;  // once nothing plays
};

}  // namespace engine
