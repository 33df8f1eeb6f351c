// Small sound files whose samples are easy to recognise.
#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Files.h"

// One channel, all on the same level of -1 to 1.
inline std::string FlatWave(float level, std::uint32_t samples, std::uint32_t rate = 32000) {
    std::string wave;
    auto put = [&wave](std::uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) wave += char(value >> (8 * i));
    };
    wave = "RIFF", put(36 + samples * 2, 4);
    wave += "WAVEfmt ", put(16, 4), put(1, 2), put(1, 2), put(rate, 4), put(rate * 2, 4), put(2, 2), put(16, 2);
    wave += "data", put(samples * 2, 4);
    for (std::uint32_t i = 0; i < samples; ++i) put(std::uint32_t(std::int32_t(level * 32768)), 2);
    return wave;
}

// A sheet of one sound with the name of the file.
inline void WriteFlatSound(const std::string& folder, const std::string& name, float level, double seconds) {
    const auto samples = std::uint32_t(seconds * 32000);
    engine::MakeFolders(folder);
    engine::WriteFile(folder + "/" + name + ".cues", name + " 0 " + std::to_string(samples) + "\n");
    engine::WriteFile(folder + "/" + name + ".wav", FlatWave(level, samples));
}
