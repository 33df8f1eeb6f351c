// What the stories ask of the missions, a later feature.
#pragma once
#include <functional>
#include <optional>

#include "engine/core/App.h"

struct StoryHooks {
    // The mission exists, and the player may see and take it.
    std::function<bool(int mTaskId)> isTaskPlayable = [](int) { return false; };
    // The rank that the player still lacks for it, if that is what holds it back.
    std::function<std::optional<int>(int mTaskId)> rankForTask = [](int) { return std::nullopt; };
};
