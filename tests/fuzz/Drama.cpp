// Any drama: it is refused, or it ends at the latest when the reader has pressed the skip button.
#include <cstdlib>

#include "ai/Hooks.h"
#include "drama/Theatre.h"
#include "engine/canvas/Canvas.h"

static bool IsRefused(const std::string& file) try {
    // Read only to see whether it throws; the result is dropped, and a refused file never reaches
    // the theatre.
    Story::RAW_StoryData::Read(file);
    return false;
} catch (const std::runtime_error&) {
    return true;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string file(reinterpret_cast<const char*>(data), size);
    if (IsRefused(file)) return 0;
    // One theatre serves all accepted files, so its reports are cleared for each.
    static Theatre theatre;
    theatre.reports.clear();
    const auto wait = [](double seconds) {
        // Steps of a quarter second, 56 at most for 14 seconds, cut short as soon as the drama
        // finishes.
        for (; seconds > 0 && !theatre.finishes; seconds -= 0.25) The<engine::Loop>().Frame(0.25);
    };
    if (theatre.OpenFile(file)) {
        wait(14);
        if (const auto skip = theatre.Named("buttonSkip"); skip && !theatre.finishes)
            theatre.Tap(0, engine::Canvas::Where(*skip)(skip->GetRect()->Local().Center()));
        wait(5);
        if (!theatre.finishes) std::abort();
    }
    // Checked even if the file did not open.
    if (The<AiHooks>().StoryIsPlaying.Value()) std::abort();
    return 0;
}
