// How surfaces look in a light: three soft tones rather than a photograph's many.
#pragma once
#include "engine/core/Math.h"

namespace engine {

struct Lighting {
    Vec3 towards = Vec3{-0.45f, 0.8f, -0.5f}.Unit();
    Color color, shade{0.94f, 0.93f, 0.96f};
    float shadow = 0.24f, lamps = 0, ground = 0;

    // `facing` goes from -1, turned away from the light, to 1.
    Color On(Color surface, float facing) const;
    // False while nobody would see the difference.
    bool DiffersFrom(const Lighting& other) const;
};

}  // namespace engine
