/*
 * Starts, crossfades, stops and saves the sounds under one label. Play picks a path by the
 * record's play mode; PlayAdd and PlayFade both get their sound from CreateNewAudio, which puts it
 * into AudioList, and PlayFade also makes it the main one. A sound that is over comes back through
 * Remove, which clears the references to it, and GoIfIdle may then give the whole player back to
 * its group.
 */
#include "story/sound/CuePlayer.h"

#include "story/sound/CueGroup.h"

namespace ZQ::Story {

using namespace engine::novel;

DESCRIBE_LAYOUT(CuePlayer, Component, FIELDS(), ACTIONS())

void CuePlayer::Play(const SoundData& data, float fadeInTime, float fadeOutTime) {
    switch (data.playMode) {
        case SoundData::PlayMode::Add:
            return PlayAdd(data, fadeInTime);
        case SoundData::PlayMode::Replay:
            return PlayFade(data, fadeInTime, fadeOutTime, true);
        case SoundData::PlayMode::NotPlaySame:
            if (!Audio || !Audio->IsPlaying(data)) PlayFade(data, fadeInTime, fadeOutTime, false);
    }
}

void CuePlayer::PlayAdd(const SoundData& data, float fadeInTime) {
    // The same record counts once per frame: OnLateUpdate empties this list, so two equal requests
    // in one frame sound once, and one in the next frame sounds again.
    for (auto& audio : CurrentFrameAudioList)
        if (audio && audio->IsEqualSoundData(data)) return;
    CurrentFrameAudioList.emplace_back(CreateNewAudio(data))->Play(fadeInTime, 0);
}

void CuePlayer::PlayFade(const SoundData& data, float fadeInTime, float fadeOutTime, bool crossFade) {
    // The new one comes first: a player without any sound might go.
    const Ref<CueAudio> next = CreateNewAudio(data), old = std::exchange(Audio, next);
    if (FadeOutAudio) FadeOutAudio->End();
    // Set before FadeOut, so that a sound which ends at once is still found and cleared by Remove.
    FadeOutAudio = old;
    if (old) old->FadeOut(fadeOutTime);
    next->Play(fadeInTime, old && !crossFade ? fadeOutTime : 0);
}

Ref<CueAudio> CuePlayer::CreateNewAudio(const SoundData& data) {
    const auto audio = node->AddChild(data.Name()).Add<CueAudio>();
    audio->Init(this, data);
    return AudioList.emplace_back(audio);
}

void CuePlayer::Stop(float fadeTime) {
    // Goes through a copy, since a sound that ends here would leave AudioList during the loop.
    for (auto& audio : std::vector(AudioList)) audio->FadeOut(fadeTime);
}

bool CuePlayer::IsPlaying() const {
    return std::ranges::any_of(AudioList, [](auto& audio) { return audio->IsPlaying(); });
}

bool CuePlayer::IsPlayingLoop() const {
    return std::ranges::any_of(AudioList, [](auto& audio) { return audio->IsPlayingLoop(); });
}

void CuePlayer::Remove(Ref<CueAudio> audio) {
    if (Audio == audio) Audio = nullptr;
    if (FadeOutAudio == audio) FadeOutAudio = nullptr;
    if (std::erase(AudioList, audio)) GoIfIdle();
}

void CuePlayer::GoIfIdle() {
    if (Group->autoDestoryPlayer && IsStop()) Group->Remove(Label());
}

void CuePlayer::Write(ByteWriter& writer) const {
    writer.Int(Version);
    writer.Int(int(AudioList.size()));
    for (auto& audio : AudioList) {
        writer.Bool(!audio->IsFadeOuting());
        if (!audio->IsFadeOuting()) writer.Block([&](ByteWriter& block) { audio->Data.Write(block); });
    }
    writer.Text(Audio ? Audio->node->name : "");
}

void CuePlayer::Read(ByteReader& reader) {
    constexpr float FadeIn = 0.1f;
    if (!reader.Version(Version)) return;
    for (int count = reader.Int(); count > 0; --count)
        if (reader.Bool()) reader.Block([this](ByteReader& block) { Play(SoundData::Read(block), FadeIn, 0); });
    if (const std::string main = reader.Text(); !main.empty()) {
        const auto found = std::ranges::find(AudioList, main, [](auto& audio) { return audio->node->name; });
        Audio = found == AudioList.end() ? nullptr : *found;
    }
    // A save in which every sound was fading out restores none, so the player may have to go.
    GoIfIdle();
}

}  // namespace ZQ::Story
