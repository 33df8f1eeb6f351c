/*
 * Looks up a cue in its registered sheet and has the Sounds service play it under this component's
 * own source, the key for volume, stop and status.
 */
#include "engine/media/SoundSource.h"

#include "engine/core/App.h"

namespace engine {

DESCRIBE_LAYOUT(SoundSource, Component, FIELDS(cueSheet, cueName, loop, startTime), ACTIONS(Stop))

void SoundSource::SetVolume(float volume) { The<Sounds>().SetVolume(source, volume); }

Playback SoundSource::Play() {
    auto& sounds = The<Sounds>();
    Playback playback;
    if (auto sheet = sounds.Find(cueSheet))
        if (const auto cue = sheet->cues.find(cueName); cue != sheet->cues.end())
            playback = sounds.Start(source, sheet, cue->second, startTime / 1000.0, loop, share);
    // PlayEnd is stored at the very start, as GetStatus falls back on it only when no playback of
    // the source is left.
    last = playback == Playback() ? Status::Error : Status::PlayEnd;
    return playback;
}

void SoundSource::Stop() {
    The<Sounds>().Stop(source);
    last = Status::Stop;
}

SoundSource::Status SoundSource::GetStatus() const {
    switch (The<Sounds>().PlaybackOf(source).GetStatus()) {
        case Playback::Status::Prep:
            return Status::Prep;
        case Playback::Status::Playing:
            return Status::Playing;
        default:
            return last;
    }
}

// One-shots keep the source alive through their own shared pointer.
void SoundSource::OnDestroy() { The<Sounds>().Stop(source, Sounds::Which::Loops); }

}  // namespace engine
