// Sounds that screens start: a panel's music, a character's line, a gauge that fills.
#pragma once
#include "ui/sound/SoundComponent.h"

namespace ZQ::Sound {

// The music of a panel. It plays where all music does, so it goes on when the next panel has the same.
class SoundBgm : public SoundComponent {
  public:
    using SoundComponent::PlaySound;
    void PlaySound() override;
    void ReturnBgm();
    DESCRIBED
};

// A new line cuts the old one off, also one that somebody has begun in the room or in town.
class SoundVoice : public SoundComponent {
  public:
    using SoundComponent::PlaySound;
    void PlaySound(const std::string& soundName);
    void StopSound() override;
    EVolumeType VolumeType() const override { return EVolumeType::Voice; }
    DESCRIBED

  private:
    EPlayType playType = EPlayType::StopToPlay;
};

// Repeats its sound until it is stopped.
class SoundGaugeSe : public SoundComponent {
  public:
    void OnPlaySe();
    void StopSound() override;
    EVolumeType VolumeType() const override { return EVolumeType::SE; }
    DESCRIBED

  private:
    float m_IntervalTime = 1;
    engine::Connection repetition;
};

}  // namespace ZQ::Sound
