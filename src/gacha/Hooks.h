// What gacha and events ask of features that are not there yet. Each fills in its part when the app starts it.
#pragma once
#include <functional>

#include "engine/core/App.h"

struct GachaHooks {
    // Opens the archive of stories at that filter. Without it the player is told that the place is not open yet.
    std::function<void(int filterIndex)> showStoryArchive;
};

inline GachaHooks& GachaSlots() { return engine::The<GachaHooks>(); }
