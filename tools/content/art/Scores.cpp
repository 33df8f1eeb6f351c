/*
 * Turns tunes written as text into samples. The constructor reads the files into named sounds,
 * each a list of parts; Play sends the words of each part through a Player, which calls an
 * instrument's function for each note. The parts are added up, given an echo and brought to the
 * loudness of their manner, and a loop's tail is laid over its beginning. Babble makes speech
 * without words and shares the echo and the levelling. Instruments add to a track through Place,
 * so notes may overlap.
 */
#include "tools/content/art/Scores.h"

#include <array>
#include <charconv>
#include <cmath>
#include <numbers>
#include <numeric>
#include <random>
#include <sstream>
#include <stdexcept>

#include "engine/core/Files.h"

namespace art {

namespace {

constexpr float turn = 2 * std::numbers::pi_v<float>;
constexpr float second = float(Rate);

struct Note {
    float start, length, pitch;  // seconds, seconds, hertz
};

// Key 69 is the a of 440 hertz, and twelve keys double the pitch: key 60 gives 440 * 2^(-9/12),
// about 261.6.
float Hertz(int key) { return 440 * std::exp2(float(key - 69) / 12); }

// ---- instruments: each adds one note to the track ----

void Place(Samples& track, float start, float length, auto&& at) {
    // `at` is called once for each sample, in order, with the seconds since the note began. Harp,
    // Brush and Babble rely on that, as their functions carry state from one sample to the next.
    const std::size_t first = std::size_t(start * second), count = std::size_t(length * second);
    if (track.size() < first + count) track.resize(first + count);
    for (std::size_t i = 0; i < count; ++i) track[first + i] += at(float(i) / second);
}
float Fade(float t, float length, float attack, float release) {
    return std::min({1.f, t / attack, std::max(0.f, (length - t) / release)});
}
float Sine(float pitch, float t) { return std::sin(turn * pitch * t); }

// The overtones lie off the whole multiples, which sounds like metal, and die sooner than the
// ground tone. A note rings for 1.8 seconds whatever its written length.
void Box(Samples& track, const Note& n, float v) {  // a musical box
    Place(track, n.start, 1.8f, [&](float t) {
        const float ring = std::exp(-t * 3.2f);
        return v * Fade(t, 1.8f, 0.002f, 0.1f) *
               (ring * Sine(n.pitch, t) + 0.35f * ring * ring * Sine(n.pitch * 3.01f, t) +
                0.12f * std::exp(-t * 18) * Sine(n.pitch * 7.1f, t));
    });
}
void Wood(Samples& track, const Note& n, float v) {  // a marimba
    Place(track, n.start, 0.7f, [&](float t) {
        return v * Fade(t, 0.7f, 0.002f, 0.05f) *
               (std::exp(-t * 8) * Sine(n.pitch, t) + 0.3f * std::exp(-t * 26) * Sine(n.pitch * 4, t));
    });
}
void Harp(Samples& track, const Note& n, float v) {  // a plucked string: noise that goes round and grows soft
    // Seeded by the pitch, so the same note is plucked the same way each time.
    std::minstd_rand chance(unsigned(n.pitch * 100));
    std::vector<float> string(std::size_t(second / n.pitch) + 1);
    float before = 0;
    for (float& s : string) s = before = 0.5f * before + 0.5f * (float(chance() % 2000) / 1000 - 1);
    const float middle = std::accumulate(string.begin(), string.end(), 0.f) / float(string.size());
    for (float& s : string) s -= middle;  // what does not swing would thump
    const float length = std::min(2.2f, n.length + 1.2f);
    // The string is a whole number of samples long, and growing soft takes half a sample off each round. So it turns at
    // a speed of its own to be in tune.
    const float speed = n.pitch * (float(string.size()) - 0.5f) / second;
    std::size_t at = 0;
    float passed = 0;
    Place(track, n.start, length, [&](float t) {
        for (passed += speed; passed >= 1; passed -= 1) {
            const std::size_t next = (at + 1) % string.size();
            // The mean of two neighbours takes away the high tones first; as 0.4985 is a little
            // less than half, the whole string fades too.
            string[at] = 0.4985f * (string[at] + string[next]);
            at = next;
        }
        // `passed` is the part of a step still to go, so the value is read between two samples of
        // the string.
        const float sample = string[at] + passed * (string[(at + 1) % string.size()] - string[at]);
        return 1.6f * v * sample * Fade(t, length, 0.003f, 0.3f);
    });
}
void Flute(Samples& track, const Note& n, float v) {
    const float length = n.length + 0.12f;
    Place(track, n.start, length, [&](float t) {
        // Vibrato, made by shifting time by up to 0.15 milliseconds 5.2 times a second. That bends
        // the ground tone by about half a percent and takes a third of a second to reach its full
        // width.
        const float wave = 0.00015f * std::sin(turn * 5.2f * t) * std::min(1.f, t * 3);
        return v * Fade(t, length, 0.06f, 0.12f) *
               (Sine(n.pitch, t + wave) + 0.18f * Sine(n.pitch * 2, t) + 0.06f * Sine(n.pitch * 3, t));
    });
}
void Pad(Samples& track, const Note& n, float v) {
    const float length = n.length + 0.5f;
    Place(track, n.start, length, [&](float t) {
        float sum = 0;
        // Three voices slightly out of tune beat against each other: at 440 hertz the outer ones
        // are about 1.3 below and 1.5 above.
        for (float detune : {0.997f, 1.f, 1.0035f})
            sum += Sine(n.pitch * detune, t) + 0.25f * Sine(n.pitch * 2 * detune, t);
        return v * 0.3f * sum * Fade(t, length, 0.35f, 0.5f);
    });
}
void Bass(Samples& track, const Note& n, float v) {
    const float length = n.length * 0.9f + 0.05f;
    Place(track, n.start, length, [&](float t) {
        return v * Fade(t, length, 0.01f, 0.08f) * std::exp(-t * 1.2f) *
               (Sine(n.pitch, t) + 0.3f * Sine(n.pitch * 2, t) + 0.1f * Sine(n.pitch * 3, t));
    });
}
void Brush(Samples& track, const Note& n, float v) {  // the higher the note, the brighter
    std::minstd_rand chance(unsigned(n.start * 1000) + 7);
    // Also the strength of the filter below. Above 500 hertz the low part is mostly taken out of
    // the noise and a hiss remains; up to 500 only the low part is kept, made twice as loud.
    const float bright = std::clamp(n.pitch / 1000, 0.05f, 0.95f), length = std::max(0.05f, std::min(n.length, 1.5f));
    float low = 0;
    Place(track, n.start, length, [&](float t) {
        const float noise = float(chance() % 2000) / 1000 - 1;
        low += bright * (noise - low);
        return v * (bright > 0.5f ? noise - low * 0.6f : low * 2) *
               Fade(t, length, 0.004f + length * 0.15f, length * 0.8f);
    });
}
void Drum(Samples& track, const Note& n, float v) {
    Place(track, n.start, 0.3f, [&](float t) {
        // The second term adds 1.2 turns in all, most of them at once: the pitch starts 1.2 * 40 =
        // 48 hertz too high and drops within a few hundredths of a second.
        return v * 1.4f * std::exp(-t * 16) * std::sin(turn * (n.pitch * t + 1.2f * (1 - std::exp(-t * 40))));
    });
}
void Bend(Samples& track, const Note& n, float v) {  // slides up an octave: a bubble, a hop
    Place(track, n.start, n.length, [&](float t) {
        const float share = t / n.length;
        // The pitch heard is the growth of the phase, n.pitch * (1 + share), so a factor of 0.5
        // here is enough for a whole octave.
        return v * Fade(t, n.length, 0.01f, n.length * 0.5f) * std::sin(turn * n.pitch * t * (1 + 0.5f * share));
    });
}

// How an instrument plays a chord of so many beats.
enum class Manner { Together, Rising, Pumping, Root };
struct Instrument {
    void (*play)(Samples&, const Note&, float);
    Manner manner;
    int octave;  // where its chords lie
};
const std::map<std::string, Instrument, std::less<>> instruments{
    {"box", {Box, Manner::Rising, 5}},       {"wood", {Wood, Manner::Pumping, 4}},
    {"harp", {Harp, Manner::Rising, 4}},     {"flute", {Flute, Manner::Together, 4}},
    {"pad", {Pad, Manner::Together, 4}},     {"bass", {Bass, Manner::Root, 2}},
    {"brush", {Brush, Manner::Together, 5}}, {"drum", {Drum, Manner::Root, 2}},
    {"bend", {Bend, Manner::Together, 4}}};

// ---- notation ----

int KeyOf(std::string_view& text) {  // "c#" without its octave
    // Steps above c for the letters a to g; octaves begin at c, so a is 9 and b is 11.
    static constexpr int white[] = {9, 11, 0, 2, 4, 5, 7};
    const char letter = char(std::tolower(text.empty() ? 'x' : text[0]));
    if (letter < 'a' || letter > 'g') throw std::runtime_error("not a note: " + std::string(text));
    int key = white[letter - 'a'];
    text.remove_prefix(1);
    // Takes the sign off the text as well, so the caller goes on with what follows. A "b" after
    // the letter is a flat: "bb" is b flat, and "cb4" becomes key 59, one below c4.
    if (text.starts_with('#'))
        ++key, text.remove_prefix(1);
    else if (text.starts_with('b'))
        --key, text.remove_prefix(1);
    return key;
}

// What KeyOf leaves over names the kind, and nothing left means major. "C#m7" in octave 4 has the
// root 1 + 12 * 5 = 61 and gives 61, 64, 68, 71.
std::vector<int> ChordOf(std::string_view text, int octave) {
    const int root = KeyOf(text) + 12 * (octave + 1);
    static const std::map<std::string, std::vector<int>, std::less<>> kinds{
        {"", {0, 4, 7}},       {"m", {0, 3, 7}},   {"7", {0, 4, 7, 10}}, {"maj7", {0, 4, 7, 11}},
        {"m7", {0, 3, 7, 10}}, {"sus", {0, 5, 7}}, {"6", {0, 4, 7, 9}}};
    const auto kind = kinds.find(text);
    if (kind == kinds.end()) throw std::runtime_error("not a chord: " + std::string(text));
    std::vector<int> keys;
    for (int step : kind->second) keys.push_back(root + step);
    return keys;
}

// Plays one part onto a track of its own. `now` moves on by the length of each word, and `beat` is
// how many seconds a beat lasts.
class Player {
  public:
    Player(const Instrument& i, float v, float b) : instrument(i), volume(v), beat(b) {}
    Samples track;
    float now = 0;  // in beats

    // A word is a chord if it begins with a capital, otherwise one or more notes; "*" and a number
    // give its beats, else it lasts one. "c4+e4*2" holds two notes for two beats, and "-*4" rests
    // for four. A bar line returns before `now` moves, so it takes no time.
    void Play(std::string word) {
        float beats = 1;
        if (const auto star = word.find('*'); star != word.npos) {
            std::from_chars(word.data() + star + 1, word.data() + word.size(), beats);
            word.resize(star);
        }
        if (word == "|") return;
        if (word != "-")
            std::isupper(static_cast<unsigned char>(word[0])) ? Chord(ChordOf(word, instrument.octave), beats)
                                                              : Notes(word, beats);
        now += beats;
    }

  private:
    // Here beats become seconds and keys become hertz; `at` counts from the start of the word.
    void Sound(int key, float at, float beats, float loud = 1) {
        instrument.play(track, {(now + at) * beat, beats * beat, Hertz(key)}, volume * loud);
    }
    // All the notes of a word start together. The octave is a single digit, and the "+" between
    // notes may be left out.
    void Notes(std::string_view word, float beats) {
        while (!word.empty()) {
            const int key = KeyOf(word);
            if (word.empty() || !std::isdigit(static_cast<unsigned char>(word[0])))
                throw std::runtime_error("which octave?");
            // Octave 4 begins at key 60, so a4 is 9 + 60 = 69, the 440 hertz of Hertz.
            Sound(key + 12 * (word[0] - '0' + 1), 0, beats);
            word.remove_prefix(1);
            if (word.starts_with('+')) word.remove_prefix(1);
        }
    }
    void Chord(std::vector<int> keys, float beats) {
        const int count = int(keys.size());
        if (instrument.manner == Manner::Together)
            for (int key : keys) Sound(key, 0, beats, 0.7f);
        // The root for two beats, then the fifth above it every two beats after that. The last is
        // cut to fit: three beats give two of the root and one of the fifth.
        if (instrument.manner == Manner::Root)
            for (float at = 0; at < beats; at += 2)
                Sound(at > 0 ? keys[0] + 7 : keys[0], at, std::min(2.f, beats - at));
        // Strikes on the second beat, the fourth and so on, so a chord of a single beat is silent.
        if (instrument.manner == Manner::Pumping)
            for (float at = 1; at < beats; at += 2)
                for (int key : keys) Sound(key, at, 0.5f, 0.6f);
        if (instrument.manner == Manner::Rising) {
            // The octave above the root goes to the end, at index `count`. In a chord of three
            // keys the figure reaches it at step 3; in a chord of four, step 3 is the fourth key
            // and the octave is not played.
            keys.push_back(keys[0] + 12);
            static constexpr int steps[] = {0, 1, 2, 3, 2, 1, 2, 1};
            // A step each half beat, with the first of every four louder.
            for (int i = 0; float(i) * 0.5f < beats; ++i)
                Sound(keys[std::size_t(std::min(steps[i % 8], count))], float(i) * 0.5f, 0.5f, i % 4 ? 0.75f : 1);
        }
    }

    const Instrument& instrument;
    float volume, beat;
};

// A small room.
void Echo(Samples& track, float share) {
    // The delay lines must be fed with the sound as it was, while `track` already receives their
    // echoes.
    const Samples dry = track;
    // One second more for the echo to die away in.
    track.resize(dry.size() + std::size_t(Rate));
    for (auto [delay, left] :
         {std::pair(0.0297f, 0.72f), std::pair(0.0371f, 0.7f), std::pair(0.0411f, 0.68f), std::pair(0.0437f, 0.66f)}) {
        // A ring as long as the delay: what is written now comes back after one round. The four
        // lengths differ so that their echoes do not fall together.
        std::vector<float> line(std::size_t(delay * second));
        float soft = 0;
        for (std::size_t i = 0, at = 0; i < track.size(); ++i, at = (at + 1) % line.size()) {
            const float back = line[at];
            // Softens each round, so high tones leave the room first. `left` is below 1, which
            // makes the echo end.
            soft = 0.6f * soft + 0.4f * back;
            line[at] = (i < dry.size() ? dry[i] : 0) + soft * left;
            track[i] += back * share * 0.25f;
        }
    }
}

// ---- loudness, as broadcasters measure it: what lies high counts more, what lies very low not at all ----

Samples Filtered(const Samples& in, std::array<float, 3> b, std::array<float, 3> a) {
    // A filter of second order: each value comes from the last three inputs and the last two
    // outputs, divided by a[0]. Before the start it assumes silence.
    Samples out(in.size());
    for (std::size_t i = 0; i < in.size(); ++i)
        for (std::size_t back = 0; back < 3 && back <= i; ++back)
            out[i] += (b[back] * in[i - back] - (back ? a[back] * out[i - back] : 0)) / a[0];
    return out;
}

Samples AsHeard(const Samples& track) {
    // The tangent makes up for the bend in frequency that comes with turning an analogue filter
    // into a digital one, so the corners lie at 1682 and 38.1 hertz.
    const float high = std::tan(turn / 2 * 1682 / second), low = std::tan(turn / 2 * 38.1f / second);
    // 1.585 is 10^(4/20), and 1.259 is its square root.
    constexpr float lift = 1.585f, between = 1.259f, q = 0.707f;  // four decibels more, and the way there
    const Samples bright = Filtered(
        track,
        {lift + between * high / q + high * high, 2 * (high * high - lift), lift - between * high / q + high * high},
        {1 + high / q + high * high, 2 * (high * high - 1), 1 - high / q + high * high});
    return Filtered(bright, {1, -2, 1}, {1 + 2 * low + low * low, 2 * (low * low - 1), 1 - 2 * low + low * low});
}

struct Loudness {
    float decibels;  // of its loudest moment, or of music as a whole
    bool isMusic = false;
};
// The manners that a score may name; the constructor refuses others.
const std::map<std::string, Loudness, std::less<>> loudnesses{
    {"loop", {-21, true}}, {"film", {-24, true}}, {"fanfare", {-14}}, {"", {-18}}, {"soft", {-27}}, {"tick", {-27}}};

// Measures the mean power as AsHeard weighs it: for music over the whole track, otherwise in the
// loudest window of two fifths of a second. A shorter sound is still divided by the whole window,
// so 0.1 seconds count as about 6 decibels softer and are raised more.
void Level(Samples& track, Loudness wanted) {
    constexpr std::size_t blink = Rate * 2 / 5;  // what is shorter is heard as softer
    constexpr float highest = 0.7f;              // so that several sounds fit into one loudspeaker
    const std::size_t moment = wanted.isMusic ? track.size() : blink;
    const Samples heard = AsHeard(track);
    // The small starting values here and for `peak` keep silence away from the logarithm of zero
    // and a division by zero.
    double sum = 0, most = 1e-9;
    float peak = 1e-4f;
    for (std::size_t i = 0; i < track.size(); ++i) {
        // A running sum: the newest sample comes in and the one that leaves the window goes out.
        sum += heard[i] * heard[i] - (i < moment ? 0 : heard[i - moment] * heard[i - moment]);
        most = std::max(most, sum / double(moment));
        peak = std::max(peak, std::abs(track[i]));
    }
    const double loudness = 10 * std::log10(most) - 0.691;
    // The peak has the last word. From -20 to -14 decibels would be a factor of 2, but with a peak
    // of 0.5 it stays at 0.7 / 0.5 = 1.4.
    const float factor = std::min(float(std::pow(10, (wanted.decibels - loudness) / 20)), highest / peak);
    for (float& s : track) s *= factor;
}

}  // namespace

// The first word decides what a line is: "sound" opens a sound with name, tempo and manner, "+"
// adds notes to the part before, and anything else is an instrument with its volume and notes.
// Instrument names are looked up only in Play.
Scores::Scores(const std::string& folder) {
    for (auto& file : engine::ListFiles(folder)) {
        const std::string text = engine::ReadFile(folder + "/" + file).text;
        source += text;
        std::istringstream lines(text);
        std::string line;
        // Begins anew with each file, so notes cannot land in the last sound of the file before.
        Score* score = nullptr;
        for (int number = 1; std::getline(lines, line); ++number) {
            std::istringstream words(line.substr(0, line.find("//")));
            Part part{file + ":" + std::to_string(number), {}, 1, {}};
            if (!(words >> part.instrument)) continue;
            if (part.instrument == "sound") {
                std::string name;
                Score next;
                words >> name >> next.tempo >> next.manner;
                if (!loudnesses.contains(next.manner)) throw std::runtime_error(part.place + ": no such manner");
                // A later sound of the same name replaces the earlier one with all its parts.
                score = &(scores[name] = std::move(next));
                continue;
            }
            if (!score) throw std::runtime_error(part.place + ": notes outside a sound");
            const bool goesOn = part.instrument == "+";
            if (!goesOn) words >> part.volume;
            auto& notes = goesOn ? score->parts.at(score->parts.size() - 1).notes : part.notes;
            for (std::string note; words >> note;) notes.push_back(note);
            if (!goesOn) score->parts.push_back(std::move(part));
        }
    }
}

// The name must be one that the constructor has read.
Samples Scores::Play(std::string_view name) const {
    const Score& score = scores.find(name)->second;
    Samples all;
    // The longest part in beats, rests included; it decides where a loop turns.
    float beats = 0;
    for (const Part& part : score.parts) try {
            const auto instrument = instruments.find(part.instrument);
            if (instrument == instruments.end()) throw std::runtime_error("no such instrument: " + part.instrument);
            // At a tempo of 120 a beat lasts 60 / 120 = 0.5 seconds.
            Player player(instrument->second, part.volume, 60 / score.tempo);
            for (auto& note : part.notes) player.Play(note);
            beats = std::max(beats, player.now);
            if (all.size() < player.track.size()) all.resize(player.track.size());
            for (std::size_t i = 0; i < player.track.size(); ++i) all[i] += player.track[i];
        } catch (const std::exception& e) {
            // Puts the file and line in front of the message, which the notation functions do not
            // know.
            throw std::runtime_error(part.place + ": " + e.what());
        }
    if (score.manner != "tick") Echo(all, score.IsLoop() ? 0.5f : 0.35f);
    if (score.IsLoop()) {
        // The beats set the length, not the samples, as notes and echo ring on beyond it. 16 beats
        // at 120 make 8 seconds, and what sounds at 8.3 is added at 0.3, so the turn is not heard
        // as a gap.
        const std::size_t length = std::size_t(beats * 60 / score.tempo * second);
        for (std::size_t i = length; i < all.size(); ++i) all[i - length] += all[i];
        all.resize(length);
    }
    // After echo and folding, so that what is measured is what will be heard. The quiet end is cut
    // only now, because its limit of 0.002 refers to the final loudness. A loop keeps its end, or
    // it would lose the beat.
    Level(all, loudnesses.find(score.manner)->second);
    while (!score.IsLoop() && !all.empty() && std::abs(all.back()) < 0.002f) all.pop_back();
    return all;
}

// Each vowel rings at two heights of its own.
Samples Babble(const std::string& words, float pitch, float speed) {
    // Any letter not listed, capitals included, makes no sound but a pause of 0.06 seconds at
    // speed 1.
    static const std::map<char, std::pair<float, float>> vowels{
        {'a', {800, 1300}}, {'i', {320, 2300}}, {'u', {350, 1200}}, {'e', {520, 1900}}, {'o', {500, 900}}};
    Samples track;
    float start = 0;
    int syllable = 0;
    for (char letter : words) {
        const auto vowel = vowels.find(letter);
        const float length = 0.13f / speed;
        if (vowel != vowels.end()) {
            // Moves the voice by up to 9 percent from syllable to syllable; the same words always
            // get the same melody.
            const float height = pitch * (1 + 0.09f * std::sin(float(++syllable) * 1.7f));
            float low[2]{}, high[2]{};
            // A resonant filter that lets through what lies near `hertz`. `state` holds its two
            // memories between samples, and 0.16 is the damping: less would ring longer and
            // sharper.
            auto ring = [](float* state, float in, float hertz) {
                const float f = 2 * std::sin(std::numbers::pi_v<float> * hertz / second);
                state[0] += f * state[1];
                state[1] += f * (in - state[0] - 0.16f * state[1]);
                return state[1];
            };
            Place(track, start, length, [&](float t) {
                // The voice sinks within the syllable. As `glide` is multiplied by t, the pitch
                // heard runs from 1.06 down to 0.82 of `height`.
                const float glide = height * (1.06f - 0.12f * t / length), phase = std::fmod(glide * t, 1.f);
                // One push of the voice for each turn: it falls from 1 to 0 in the first 30
                // percent, then stays at -0.2, which brings the mean close to zero.
                const float pulse = phase < 0.3f ? 1 - phase / 0.3f : -0.2f;
                return (ring(low, pulse, vowel->second.first) + 0.5f * ring(high, pulse, vowel->second.second)) *
                       Fade(t, length, 0.015f, 0.04f);
            });
        }
        // A vowel gives way a little before its end, so neighbouring syllables run into each
        // other: at speed 1 it lasts 0.13 seconds and the next begins after 0.12.
        start += vowel != vowels.end() ? length * 0.92f : 0.06f / speed;
    }
    Echo(track, 0.15f);
    Level(track, {-19});
    return track;
}

}  // namespace art
