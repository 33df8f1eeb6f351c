// What the title and the profile ask of later features. Each fills in its part when the app starts it; until then
// these hold.
#pragma once
#include <functional>

#include "engine/core/App.h"

struct StartupHooks {
    // The title begins: the lessons make their overlay ready.
    std::function<void()> prepareLessons = [] {};
    // The player has signed in: a lesson that was broken off goes back to where it can begin.
    std::function<void()> recoverLessons = [] {};
};
