/*
 * Plays one sound on a node of its own, from the loading of its clip to the destruction of the
 * node. Play may come before the clip is there; the sound then waits, and OnUpdate begins it.
 * OnUpdate also moves the fades along and stops a sound that has run its time. Stop fades out or
 * ends at once, and End silences the source, destroys the node and reports the end.
 */
#include "content/gamesound/GameAudioSource.h"

#include "content/gameassets/GameAssetManager.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Sound {

DESCRIBE_LAYOUT(GameAudioSource, Component, FIELDS(), ACTIONS())

Ref<GameAudioSource> GameAudioSource::Create(SoundRow soundData, Node& parent) {
    Node& own = parent.AddChild(soundData->soundName);
    const auto source = own.Add<GameAudioSource>();
    source->audioSource = own.Add<Res::AudioSource>();
    source->audioSource->loop = soundData->loop;
    // Moved only after the name and the loop flag have been read, and before LoadClip, which reads
    // the row through the member.
    source->soundData = std::move(soundData);
    Go(source->LoadClip());
    return source;
}

Task<> GameAudioSource::LoadClip() {
    try {
        co_await Res::GameAssetManager::LoadAsync(soundData->soundPath, audioSource, soundData->isLocal);
    } catch (const std::exception& e) {  // no store is set up, or it went with its scene
        Debuger::LogError(e.what());
    }
    // The clip itself tells whether the load worked. Without one the sound ends, and its endAction
    // gets an empty clip.
    if (audioSource->clip) co_return;
    Debuger::Log("Not find sound :" + soundData->soundName);
    End();
}

void GameAudioSource::SetLevel(float to) {
    // The level is the place in the fade alone and is kept apart from the volume. With a
    // volumeScale of 0.5, a channel at 0.8 and a level of 0.5, the source gets 0.2.
    level = std::clamp(to, 0.0f, 1.0f);
    audioSource->SetVolume(volume * level);
}

void GameAudioSource::SetVolume(float channelVolume) {
    volume = soundData->volumeScale * channelVolume;
    SetLevel(level);
}

void GameAudioSource::Play(float fadeIn) {
    if (IsDying()) return;
    // A time of 0 or less stands for the row's own fade.
    fade = fadeIn > 0 ? fadeIn : soundData->fadeIn;
    state = State::Waiting;
    isPaused = false;
    if (audioSource->clip) Begin();
}

void GameAudioSource::Begin() {
    state = State::Playing;
    played = 0;
    // Without a fade the level is 1 at once, so OnUpdate does not enter the fade-in, which divides
    // by the fade time.
    SetLevel(fade > 0 ? 0 : 1);
    audioSource->Play();
    // If isPaused was set during the wait for the clip, the sound is started and held at its
    // beginning.
    if (isPaused) audioSource->Pause();
    // The action is taken out of the row before it is called, so it runs once even if it leads
    // back here.
    if (const auto action = std::exchange(soundData->startAction, nullptr)) action(audioSource->clip);
}

void GameAudioSource::Stop(float fadeOut) {
    if (IsDying()) return;
    // Read before the state changes. A sound that still waits for its clip has nothing to fade and
    // ends at once.
    const bool isHeard = state == State::Playing || state == State::Stopping;
    fade = fadeOut > 0 ? fadeOut : soundData->fadeOut;
    // The fade runs from the present level, so it takes its full time from wherever it starts:
    // from 0.6 over 2 seconds, an update of 0.5 seconds takes off 0.15.
    fadeFrom = level;
    state = State::Stopping;
    if (fade <= 0 || !isHeard) End();
}

void GameAudioSource::End() {
    if (IsDying()) return;
    state = State::Stopping;
    SetLevel(0);
    node->Destroy();
    if (const auto action = std::exchange(soundData->endAction, nullptr)) action(audioSource->clip);
}

void GameAudioSource::OnUpdate() {
    const auto passed = float(engine::The<engine::Clock>().Delta());
    if (state == State::Waiting && audioSource->clip) {
        Begin();
    } else if (state == State::Playing && !isPaused) {
        if (level < 1) SetLevel(level + passed / fade);
        played += passed;
        // A soundTime above 0 replaces the clip's own length. Paused time is not counted in
        // `played`, and a looping sound ignores both.
        const double length = soundData->soundTime > 0 ? soundData->soundTime : audioSource->Length();
        if (!soundData->loop && played >= length) Stop();
    } else if (state == State::Stopping && !IsDying()) {
        SetLevel(level - fadeFrom * passed / fade);
        if (level <= 0) End();
    }
}

}  // namespace GameEngine::Sound
