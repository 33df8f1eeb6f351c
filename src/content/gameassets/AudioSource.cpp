/*
 * Drives one source of the sound engine with one clip. Starting and pausing both go through Stop,
 * which also clears pausedAt, so the place of a pause has to be stored after that call.
 */
#include "content/gameassets/AudioSource.h"

namespace GameEngine::Res {

using engine::Sounds;
using engine::SoundSheet;
using engine::The;

DESCRIBE_LAYOUT(AudioSource, Component, FIELDS(loop), ACTIONS(Play, Pause, UnPause, Stop))

static SoundSheet::Cue AllOf(const SoundSheet& clip) { return {0, clip.samples.size() / std::size_t(clip.channels)}; }

// Counts frames and not single samples: with two channels, 2 * Rate samples last one second.
double AudioSource::Length() const { return clip ? double(AllOf(*clip).count) / SoundSheet::Rate : 0; }

void AudioSource::SetVolume(float volume) { The<Sounds>().SetVolume(source, std::clamp(volume, 0.0f, 1.0f)); }

void AudioSource::PlayFrom(double second) {
    Stop();
    // A clip without length starts nothing, and neither does a second below 0, which a pause after
    // the end leaves behind.
    if (Length() > 0 && second >= 0) playback = The<Sounds>().Start(source, clip, AllOf(*clip), second, loop);
}

void AudioSource::Pause() {
    // A second pause would ask a stopped playback for its place and lose the one that is kept.
    if (pausedAt) return;
    const double second = The<Sounds>().SecondOf(playback);
    Stop();
    pausedAt = second;
}

void AudioSource::UnPause() {
    if (pausedAt) PlayFrom(*pausedAt);
}

void AudioSource::Stop() {
    // The sound service may be absent here. Then only the pause is cleared.
    if (auto* sounds = engine::App::Current().services.Find<Sounds>()) sounds->Stop(source);
    pausedAt.reset();
}

}  // namespace GameEngine::Res
