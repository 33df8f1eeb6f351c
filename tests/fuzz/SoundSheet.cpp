// Any two files as a sheet of sounds: each lies within the samples.
#include "engine/media/SoundSheet.h"

#include <cstdlib>
#include <stdexcept>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    const std::size_t wave = std::min(bytes.find("RIFF"), size);  // what stands before it is the list
    try {
        const auto sheet = engine::SoundSheet::Decode(bytes.substr(0, wave), bytes.substr(wave));
        for (auto& [name, cue] : sheet->cues)
            if ((cue.first + cue.count) * std::size_t(sheet->channels) > sheet->samples.size()) std::abort();
    } catch (const std::runtime_error&) {
    }
    return 0;
}
