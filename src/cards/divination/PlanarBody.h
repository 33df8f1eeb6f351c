// Flat boxes on a table: they slide, spin, slow down and push each other aside. All weigh the same.
#pragma once
#include <span>

#include "engine/core/Math.h"

namespace ZQ {

struct PlanarBody {
    engine::Vec2 position, velocity, halfSize{1, 1};
    float angle = 0, angularVelocity = 0;  // radians, against the clock
    bool isKinematic = false;              // its owner moves it: it pushes, and nothing pushes it

    static void Step(std::span<PlanarBody* const> bodies, float seconds);
};

}  // namespace ZQ
