// A sound on a screen, bound to a name in the table of sounds. It plays on a source of its own, at the volume that the
// options have for its kind.
#pragma once
#include "engine/media/SoundSource.h"
#include "master/Row.h"
#include "master/SystemRows.h"
#include "ui/panels/BaseViewPanel.h"

namespace ZQ::Sound {

class SoundComponent : public Nuvo::UI::UIPanelSound {
  public:
    // What happens when it is played while it still sounds: nothing; both sound; the old one stops; nothing.
    enum class EPlayType { Normal = 0, Duplicate = 10, StopToPlay = 20, Toggle = 30 };
    enum class EVolumeType { BGM, SE, Voice };

    const std::string& SoundName() const { return m_SoundName; }
    void SetSoundName(std::string name);
    bool CanSound() const { return m_CanSound; }
    void SetCanSound(bool on) { m_CanSound = on; }

    void OnCreate() override { Initialize(); }
    // Looks the name up again.
    void Initialize();

    void PlaySound() override;
    engine::Playback PlaySound(EPlayType playType);
    virtual EVolumeType VolumeType() const { return EVolumeType::BGM; }
    virtual EPlayType DefaultPlayType() const { return EPlayType::Normal; }
    virtual void StopSound();
    virtual float GetVolume() const;
    DESCRIBED

  protected:
    Ref<engine::SoundSource> m_Source;  // the one on its node unless the template names another
    std::string m_SoundName;
    bool m_CanSound = true;

  private:
    Row<MSoundCue> row;
};
DESCRIBED_ENUM(SoundComponent::EPlayType)

}  // namespace ZQ::Sound
