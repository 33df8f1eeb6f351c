/*
 * Keeps a voice for each started sound and moves the voices on in one of two ways: Mix adds them
 * into the loudspeaker's buffer, while PassFrame only counts samples as long as nothing is heard.
 * Both drop voices that are over. Callers hold a mere id, which is looked up under the lock, so an
 * id whose voice has gone reads as Removed.
 */
#include "engine/media/Sounds.h"

#include <cmath>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"

namespace engine {

Playback::Status Playback::GetStatus() const { return The<Sounds>().StatusOf(*this); }

Sounds::Sounds() {
    The<Loop>().update.Connect(scope, [this] { PassFrame(); });
}

bool Sounds::Register(const std::string& name, const std::string& listFile, const std::string& waveFile) {
    try {
        const auto list = ReadFile(pathOf(listFile)), wave = ReadFile(pathOf(waveFile));
        if (list.state != FileState::There || wave.state != FileState::There)
            throw std::runtime_error("its files cannot be read");
        // The right side runs first: when Decode throws, a sheet already registered under this
        // name stays, and no empty entry arises. Voices hold their own pointer, so replacing a
        // sheet does not disturb them.
        sheets[name] = SoundSheet::Decode(list.text, wave.text);
        return true;
    } catch (const std::exception& fault) {
        Report(Severity::Error, "sound " + name + ": " + fault.what());
        return false;
    }
}

std::shared_ptr<const SoundSheet> Sounds::Find(const std::string& name) const {
    const auto found = sheets.find(name);
    return found == sheets.end() ? nullptr : found->second;
}

Playback Sounds::Start(SourcePtr source, std::shared_ptr<const SoundSheet> sheet, const SoundSheet::Cue& cue,
                       double fromSecond, bool loop, float share) {
    // Positions count samples of one channel: 1.5 seconds is 48000.
    const std::size_t at = std::size_t(std::max(0.0, fromSecond) * SoundSheet::Rate);
    // This keeps `at` below the count, on which the voices rely: AddTo reads a sample before it
    // tests the position, and Pass divides by the count.
    if (cue.count == 0 || at >= cue.count) return {};
    std::lock_guard in(lock);
    voices.push_back({++lastId, std::move(source), std::move(sheet), cue, at, loop, share});
    return {lastId};
}

void Sounds::Stop(const SourcePtr& source, Which which) {
    std::lock_guard in(lock);
    for (auto& voice : voices)
        if (voice.source == source && (which == Which::All || voice.loop)) voice.stopped = true;
    // While heard, a stopped voice stays for one more Mix, which fades it out. Unheard, it can go
    // at once.
    if (!heard) std::erase_if(voices, [](auto& voice) { return voice.stopped; });
}

void Sounds::SetVolume(const SourcePtr& source, float volume) {
    std::lock_guard in(lock);
    source->volume = std::clamp(volume, 0.f, 1.f);
}

Playback::Status Sounds::StatusOf(Playback playback) {
    std::lock_guard in(lock);
    // A voice that is still fading out already counts as removed.
    for (auto& voice : voices)
        if (voice.id == playback.id && !voice.stopped)
            return voice.begun ? Playback::Status::Playing : Playback::Status::Prep;
    return Playback::Status::Removed;
}

double Sounds::SecondOf(Playback playback) {
    std::lock_guard in(lock);
    for (auto& voice : voices)
        if (voice.id == playback.id && !voice.stopped) return double(voice.at) / SoundSheet::Rate;
    return -1;
}

Playback Sounds::PlaybackOf(const SourcePtr& source) {
    std::lock_guard in(lock);
    // New voices are added at the back, so the first match from there is the latest.
    for (auto voice = voices.rbegin(); voice != voices.rend(); ++voice)
        if (voice->source == source && !voice->stopped) return {voice->id};
    return {};
}

// ---- time passes ----

// What is too loud for the loudspeaker is bent, as cutting it off would crackle.
static float Bent(float sample) {
    // Up to 0.8 nothing changes; above that the curve nears 1. A sample of 1.0 is 0.2 beyond and
    // becomes 0.8 + 0.2 * tanh(1), about 0.95.
    constexpr float straight = 0.8f, rest = 1 - straight;
    const float beyond = std::abs(sample) - straight;
    return beyond <= 0 ? sample : std::copysign(straight + rest * std::tanh(beyond / rest), sample);
}

void Sounds::Mix(std::span<float> samples) {
    std::ranges::fill(samples, 0.f);
    std::lock_guard in(lock);
    for (auto& voice : voices) voice.AddTo(samples);
    std::erase_if(voices, [](auto& voice) { return voice.over; });
    // Bending comes after all voices are added, since only their sum shows what is too loud.
    for (float& sample : samples) sample = Bent(sample);
}

void Sounds::PassFrame() {
    // Mix moves the voices on while they are heard; doing it here as well would count the time
    // twice.
    if (heard) return;
    due += The<Clock>().UnscaledDelta() * SoundSheet::Rate;
    // Only whole samples pass, and the fraction waits for the next frame. At 60 frames a second
    // each brings 533.3, so about every third frame passes 534 and no time is lost.
    const auto count = std::size_t(due);
    due -= double(count);
    std::lock_guard in(lock);
    for (auto& voice : voices) voice.Pass(count);
    std::erase_if(voices, [](auto& voice) { return voice.over || voice.stopped; });
}

void Sounds::Voice::Pass(std::size_t count) {
    begun = true;
    at += count;
    if (at < cue.count) return;
    over = !loop;
    // A loop of 1000 samples at 900 that moves on by 533 comes to 433.
    at %= cue.count;
}

// The volume glides from one call to the next, also when the sound is stopped: a jump would click. So would what begins
// in the midst of a sound, and what repeats begins in its own echo.
void Sounds::Voice::AddTo(std::span<float> samples) {
    const std::size_t count = samples.size() / 2, channels = std::size_t(sheet->channels);
    const float target = stopped ? 0 : source->volume * share;
    if (!begun && !loop && !at) gain = target;
    // With 512 pairs, a rise from 0 to 1 takes 1/512 each. The maximum avoids dividing by zero for
    // an empty buffer.
    const float step = (target - gain) / float(std::max<std::size_t>(count, 1));
    const std::int16_t* sound = sheet->samples.data() + cue.first * channels;
    for (std::size_t i = 0; i < count && !over; ++i) {
        gain += step;
        const std::int16_t* sample = sound + at * channels;
        samples[i * 2] += gain * float(sample[0]) / 32768;
        // With one channel this is sample 0 again, so both sides get the same.
        samples[i * 2 + 1] += gain * float(sample[channels - 1]) / 32768;
        if (++at < cue.count) continue;
        over = !loop;
        at = 0;
    }
    // Set outright, so that rounding in the steps does not add up from call to call.
    gain = target;
    begun = true;
    over = over || stopped;
}

}  // namespace engine
