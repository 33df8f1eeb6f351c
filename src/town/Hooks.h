// What the town leaves to others.
#pragma once
#include <functional>

#include "engine/core/App.h"

namespace ZQ::Town {

struct TownHooks {
    // The grid on which units could find their way: made when the town is set up, and stepped with each fixed step. The
    // town's people do not need it; they walk on the navigation mesh.
    std::function<void()> initUnitGrid = [] {}, stepUnitGrid = [] {};
};

inline TownHooks& TownSlots() { return engine::The<TownHooks>(); }

}  // namespace ZQ::Town
