// Sounds that belong together, in two files: a WAVE file with all of them one after the other, and a list that says
// where each lies, a line each: its name, its first sample and how many there are.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct SoundSheet {
    static constexpr int Rate = 32000;  // samples a second, whatever the file has

    struct Cue {
        std::size_t first = 0, count = 0;
    };
    std::vector<std::int16_t> samples;
    int channels = 1;  // with two, left and right take turns
    std::map<std::string, Cue, std::less<>> cues;

    // Throws std::runtime_error, which says what is wrong with the files.
    static std::shared_ptr<const SoundSheet> Decode(std::string_view list, std::string_view wave);
};

}  // namespace engine
