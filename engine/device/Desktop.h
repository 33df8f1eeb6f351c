// What only a window on a desktop has. Without one nothing is held and nobody listens.
#pragma once
#include "engine/core/Math.h"
#include "engine/core/Signal.h"

namespace engine {

struct Desktop {
    bool isLeftControlHeld = false;
    Signal<Vec2> resize;  // the game wants its window that large
};

}  // namespace engine
