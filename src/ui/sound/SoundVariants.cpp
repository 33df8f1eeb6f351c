/*
 * Makes the sound components known to the engine and defines how music, voices and gauges play.
 * SoundBgm hands its name to the shared manager, SoundVoice plays on its own source but leaves the
 * playback with the manager as screenVoice, and SoundGaugeSe repeats by a timer.
 */
#include "ui/sound/SoundVariants.h"

#include "content/sound/SoundCueManager.h"
#include "engine/scene/ComponentTypes.h"
#include "frame/log/GDebug.h"
#include "ui/Hooks.h"
#include "ui/Register.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ::Sound {

DESCRIBE_LAYOUT(SoundBgm, SoundComponent, FIELDS(), ACTIONS(ReturnBgm))
DESCRIBE_LAYOUT(SoundVoice, SoundComponent, FIELDS(playType), ACTIONS())
DESCRIBE_LAYOUT(SoundGaugeSe, SoundComponent, FIELDS(m_IntervalTime), ACTIONS(OnPlaySe))

void AddComponents() {
    engine::The<UiHooks>().playSound = [](auto& name) { SoundCueManager::Instance().Play(name); };
    engine::The<engine::ComponentTypes>()
        .Add<engine::SoundSource, SoundBgm, SoundSe, SoundVoice, SoundGaugeSe, SoundScroll, SoundToggle>();
}

void SoundBgm::PlaySound() { SoundCueManager::Instance().PlayBGM(SoundName()); }

void SoundBgm::ReturnBgm() { SoundCueManager::Instance().ReturnBgm(); }

void SoundVoice::PlaySound(const std::string& soundName) {
    // Returns before StopVoices, so a muted or nameless line does not cut off a running one.
    if (!CanSound() || soundName.empty() || SoundCueManager::VOICE_VOLUME() <= 0) return;
    SetSoundName(soundName);
    auto& sounds = SoundCueManager::Instance();
    sounds.StopVoices();
    sounds.screenVoice = PlaySound(playType);
}

void SoundVoice::StopSound() {
    if (m_Source && m_Source->IsPlaying()) m_Source->Stop();
}

void SoundGaugeSe::OnPlaySe() {
    GDebug::Log("OnPlaySe");
    repetition.Disconnect();
    PlaySound();
    // The type is Normal, so a beat during the sound is dropped: at interval 1, a sound 1.5 long
    // starts at 0 and 2.
    repetition = engine::Every(*this, m_IntervalTime, [this] { PlaySound(); });
}

void SoundGaugeSe::StopSound() {
    GDebug::Log("StopSound");
    // Otherwise the timer would start the sound again at its next beat.
    repetition.Disconnect();
    SoundComponent::StopSound();
}

}  // namespace ZQ::Sound
