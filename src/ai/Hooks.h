// What touches and cameras ask of the later features.
#pragma once
#include <functional>

#include "engine/core/App.h"
#include "engine/core/Signal.h"

struct AiHooks {
    // The story engine keeps it; scenes ignore touches while it is true.
    Observable<bool> StoryIsPlaying;
    // The wardrobe stands over the room: pinches do nothing.
    std::function<bool()> isDressUpPanelActive = [] { return false; };
    // The room's camera has reached the fitting view, and a costume is being changed behind the curtain.
    std::function<bool()> isFittingModeToggleEnd = [] { return false; };
    std::function<bool()> isFitting = [] { return false; };
};
