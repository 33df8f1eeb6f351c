/*
 * Plays one cue through a sound source on its own node. Play launches Begin, which waits out the
 * delay, sets up the fade-in and hands the source to SoundCueManager. From then on OnUpdate moves
 * the fade and OnLateUpdate applies the resulting volume. Once the source no longer plays,
 * OnUpdate calls End, which destroys the node and takes the sound off its player.
 */
#include "story/sound/CueAudio.h"

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "story/sound/CueForRevane.h"
#include "story/sound/CueGroup.h"

namespace ZQ::Story {

using Status = engine::SoundSource::Status;

DESCRIBE_LAYOUT(CueAudio, Component, FIELDS(), ACTIONS())

bool CueAudio::FadeInfo::Step(float seconds) {
    if (!Enable) return false;
    Time += seconds;
    // From 0 to 1 over 2 seconds, the value is 0.25 after 0.5 seconds. The step that reaches
    // Duration gives exactly To and still returns true, so the caller takes the final value; the
    // next one returns false.
    Enable = Time < Duration;
    Value = Enable ? From + (To - From) * Time / Duration : To;
    return true;
}

void CueAudio::Init(Ref<CuePlayer> player, SoundData soundData) {
    Player = player;
    Data = std::move(soundData);
    CueFile = dynamic_cast<const CueAssetFile*>(Data.file.get());
    source = node->Add<engine::SoundSource>();
}

const CueForRevane& CueAudio::Settings() const { return *Player->Group->settings; }

void CueAudio::Play(float fadeTime, float delay) {
    if (CueFile) return Go(Begin(fadeTime, delay));
    GDebug::Error.Log("Not Support Audio Clip");
    End();
}

Task<> CueAudio::Begin(float fadeTime, float delay) {
    if (Settings().debugLog) GDebug::LogFormat("Play {0} FadeIn{1}", CueFile->CueName, fadeTime);
    source->loop = Data.isLoop;
    source->cueSheet = CueFile->CueSheet;
    source->cueName = CueFile->CueName;
    // Keeps OnUpdate from taking a source that has not started yet for one that has finished.
    waitDelay = true;
    co_await engine::Seconds{delay, engine::TimeKind::Scaled};
    if (!std::exchange(waitDelay, false)) co_return;  // ended in this very frame

    if (!Settings().enableFadeOnData && fadeTime > 0) {
        fadeInfo.Start(0, 1, fadeTime);
        // The volume is set just below, before OnUpdate has stepped the fade; without this the
        // sound would begin at full volume.
        fadeValue = 0;
    }
    source->SetVolume(GetVolume());
    auto& sounds = SoundCueManager::Instance();
    sounds.CheckAndAddCueSheet(CueFile->SoundName);
    sounds.PlaySource(source, CueFile->CueSheet);
}

void CueAudio::FadeOut(float fadeTime) {
    // IsPlaying is also false during the delay and during a fade-out, so a call in either state
    // ends the sound at once.
    if (!IsPlaying()) return End();
    if (fadeTime <= 0 || Settings().enableFadeOnData) return StopSource();
    isFadeOuting = true;
    // Starts from the present value, so a fade-in broken off at 0.4 goes down from 0.4 without a
    // jump.
    fadeInfo.Start(fadeValue, 0, fadeTime);
}

void CueAudio::StopSource() {
    if (Settings().debugLog) GDebug::LogFormat("Stop {0}", CueFile->CueName);
    // Just stops the source; OnUpdate then notices that it is silent and calls End.
    source->Stop();
}

void CueAudio::End() {
    waitDelay = false;
    source->Stop();
    node->Destroy();
    Player->Remove(this);
}

bool CueAudio::IsPlaying() const { return !isFadeOuting && source->GetStatus() == Status::Playing; }

bool CueAudio::IsEqualSoundData(const SoundData& data) const {
    const auto* other = dynamic_cast<const CueAssetFile*>(data.file.get());
    return other && CueFile && other->CueName == CueFile->CueName && other->CueSheet == CueFile->CueSheet;
}

float CueAudio::GetVolume() const { return fadeValue * Data.volume * Player->Group->GetVolume(Data.tag); }

// A fade-out reaches 0 in one frame and stops the source in the next, when Step returns false
// while isFadeOuting is still set.
void CueAudio::OnUpdate() {
    if (fadeInfo.Step(float(engine::The<engine::Clock>().Delta())))
        fadeValue = fadeInfo.Value;
    else if (isFadeOuting)
        StopSource();
    else
        fadeValue = 1;
    if (!waitDelay && !source->IsPlaying()) End();
}

}  // namespace ZQ::Story
