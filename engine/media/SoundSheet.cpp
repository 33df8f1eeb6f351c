/*
 * Decodes a WAV file into 16-bit samples at the game's rate and cuts it into named cues by a text
 * list. The bytes are checked for completeness, loaded and converted; then each line's place is
 * scaled from the file's rate to the new one. Whatever does not fit throws, so a sheet is returned
 * whole or not at all.
 */
#include "engine/media/SoundSheet.h"

#include <SDL.h>
#include <cstring>
#include <sstream>
#include <stdexcept>

namespace engine {

namespace {

// The library makes room for as much as a part of the file claims to hold.
bool HasItsSamples(std::string_view wave) {
    constexpr std::size_t head = 8;  // a part's name and its length
    if (!wave.starts_with("RIFF")) return false;
    // The first 12 bytes are RIFF, a length and the kind of file; the parts follow.
    for (std::size_t at = 12; at + head <= wave.size();) {
        std::size_t length = 0;
        for (std::size_t i = 0; i < 4; ++i) length |= std::size_t(std::uint8_t(wave[at + 4 + i])) << (8 * i);
        // Subtracting from the size, which the loop condition keeps from going below zero, avoids
        // a sum that could overflow.
        if (length > wave.size() - at - head) return false;
        if (wave.substr(at, 4) == "data") return true;
        // Parts begin at even places: one of 5 bytes moves on by 8 + 5 + 1 = 14.
        at += head + length + length % 2;
    }
    return false;
}

struct Wave {
    explicit Wave(std::string_view bytes) {
        if (!HasItsSamples(bytes)) throw std::runtime_error("not a whole sound");
        if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, &format, &data, &size))
            throw std::runtime_error(std::string("not a sound: ") + SDL_GetError());
    }
    // The destructor frees the samples, so a copy would free them twice.
    Wave(const Wave&) = delete;
    ~Wave() { SDL_FreeWAV(data); }

    SDL_AudioSpec format{};
    Uint8* data = nullptr;
    Uint32 size = 0;
};

std::vector<std::int16_t> Samples(const Uint8* bytes, int size) {
    const auto* samples = reinterpret_cast<const std::int16_t*>(bytes);
    return {samples, samples + size / 2};
}

std::vector<std::int16_t> Convert(const Wave& wave, int channels) {
    SDL_AudioCVT convert;
    const int needed = SDL_BuildAudioCVT(&convert, wave.format.format, wave.format.channels, wave.format.freq,
                                         AUDIO_S16SYS, Uint8(channels), SoundSheet::Rate);
    if (needed < 0) throw std::runtime_error(std::string("not a sound for this game: ") + SDL_GetError());
    // Nothing to convert, so the samples are taken as they are.
    if (!needed || !wave.size) return Samples(wave.data, int(wave.size));
    // The conversion works in place, and its steps can need more room than the input or the
    // result.
    std::vector<Uint8> room(std::size_t(wave.size) * std::size_t(convert.len_mult));
    std::memcpy(room.data(), wave.data, wave.size);
    convert.buf = room.data();
    convert.len = int(wave.size);
    SDL_ConvertAudio(&convert);
    return Samples(room.data(), convert.len_cvt);
}

}  // namespace

std::shared_ptr<const SoundSheet> SoundSheet::Decode(std::string_view list, std::string_view bytes) {
    constexpr std::size_t mostBytes = 1 << 27;
    if (bytes.size() > mostBytes) throw std::runtime_error("the sound is too long");
    const Wave wave(bytes);
    auto sheet = std::make_shared<SoundSheet>();
    sheet->channels = std::min<int>(wave.format.channels, 2);
    sheet->samples = Convert(wave, sheet->channels);
    // Counted per channel, as the cues are.
    const std::size_t length = sheet->samples.size() / std::size_t(sheet->channels);
    const double scale = double(Rate) / wave.format.freq;

    std::istringstream lines{std::string(list)};
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string name;
        std::uint32_t first = 0, count = 0;
        if (!(words >> name >> first >> count)) throw std::runtime_error("not a line of a list of sounds: " + line);
        // Both ends are scaled from the start of the file, so rounding does not add up and
        // neighbours still meet. At a scale of 2, first 100 and count 50 become 200 to 300.
        const auto from = std::size_t(first * scale), to = std::size_t((double(first) + count) * scale);
        // The last one may lose a sample when the rate is changed.
        if (from >= length || to > length + 2) throw std::runtime_error("a sound lies outside its file: " + name);
        // A name that comes twice keeps its last place.
        sheet->cues[name] = {from, std::min(to, length) - from};
    }
    return sheet;
}

}  // namespace engine
