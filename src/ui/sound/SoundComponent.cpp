/*
 * Plays one named sound. Initialize resolves m_SoundName to a table row and hands its sheet and
 * cue to the source; it runs on creation and after SetSoundName. PlaySound() asks m_CanSound, then
 * passes DefaultPlayType to the overload that deals with a sound still running.
 */
#include "ui/sound/SoundComponent.h"

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"

namespace ZQ::Sound {

using engine::SoundSource;

DESCRIBE_ENUM(SoundComponent::EPlayType, Normal, Duplicate, StopToPlay, Toggle)
DESCRIBE_LAYOUT(SoundComponent, Nuvo::UI::UIPanelSound, FIELDS(m_Source, m_SoundName, m_CanSound), ACTIONS(StopSound))

void SoundComponent::SetSoundName(std::string name) {
    m_SoundName = std::move(name);
    Initialize();
}

void SoundComponent::Initialize() {
    row = nullptr;
    if (m_SoundName.empty()) return;
    // Comes after the check for a name, so a nameless component adds no source to its node.
    if (!m_Source) m_Source = node->GetOrAdd<SoundSource>();
    row = Lumeria::IMaster::IMasterDataManager::Get<MSoundCue>(m_SoundName);
    if (!row) GDebug::Error.Log("サウンドが存在しません  --  " + m_SoundName);
    m_Source->cueSheet = row ? row->cue_sheet_path : "";
    m_Source->cueName = row ? row->cue_name : "";
}

void SoundComponent::PlaySound() {
    if (m_CanSound) PlaySound(DefaultPlayType());
}

// Does not ask m_CanSound; SoundToggle and SoundVoice check it before they call this.
engine::Playback SoundComponent::PlaySound(EPlayType playType) {
    if (!m_Source || !row) return SoundCueManager::InvalidPlayback;
    auto& sounds = SoundCueManager::Instance();
    sounds.CheckAndAddCueSheet(m_SoundName);
    const auto status = m_Source->GetStatus();
    if (status != SoundSource::Status::Stop && status != SoundSource::Status::PlayEnd) {
        // Duplicate matches neither test and starts over the running sound.
        if (playType == EPlayType::Normal || playType == EPlayType::Toggle) return SoundCueManager::InvalidPlayback;
        if (playType == EPlayType::StopToPlay) m_Source->Stop();
    }
    // Read at each start, so a changed option takes hold with the next sound.
    m_Source->SetVolume(GetVolume());
    return sounds.PlaySource(m_Source, row->cue_sheet_path);
}

void SoundComponent::StopSound() {
    if (m_Source) m_Source->Stop();
}

float SoundComponent::GetVolume() const {
    switch (VolumeType()) {
        case EVolumeType::SE:
            return SoundCueManager::SE_VOLUME();
        case EVolumeType::Voice:
            return SoundCueManager::VOICE_VOLUME();
        default:
            return SoundCueManager::BGM_VOLUME();
    }
}

}  // namespace ZQ::Sound
