/*
 * Turns a light's settings into a Lighting, and from that the colour of a surface by how far it
 * faces the light. Now limits the values, On blends the tones, and DiffersFrom tells whether two
 * results are visibly apart.
 */
#include "engine/world/Light.h"

#include "engine/world/Geometry.h"
#include "engine/world/Material.h"

namespace engine {

DESCRIBE_LAYOUT(Light, Component, FIELDS(color, intensity, ambient, shade, shadow, lamps, ground, cullingMask),
                ACTIONS())

Lighting Light::Now() const {
    // An own part of 0.5 at intensity 1.5 with 0.1 from the sky gives 0.85.
    auto part = [this](float own, float sky) { return std::clamp(own * intensity + sky, 0.0f, 1.0f); };
    const Color lit{part(color.r, ambient.r), part(color.g, ambient.g), part(color.b, ambient.b)};
    return {Forward(*node) * -1,           lit,   lit * shade, std::clamp(shadow, 0.0f, 0.5f),
            std::clamp(lamps, 0.0f, 1.0f), ground};
}

static float Smooth(float from, float to, float x) {
    const float t = std::clamp((x - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

Color Lighting::On(Color surface, float facing) const {
    // Runs from -0.2 at a facing of -0.3 or less, through 0 between 0.25 and 0.45, to 0.13 from
    // 0.95 on.
    const float tone = -0.2f + 0.2f * Smooth(-0.3f, 0.25f, facing) + 0.13f * Smooth(0.45f, 0.95f, facing);
    return Tone(surface, tone) * Mix(shade, color, Smooth(-0.3f, 0.5f, facing));
}

bool Lighting::DiffersFrom(const Lighting& other) const {
    // A change of one step in 255 passes as equal, two steps do not.
    constexpr float seen = 1.5f / 255;
    auto far = [](float a, float b) { return std::abs(a - b) > seen; };
    auto farColors = [&](Color a, Color b) { return far(a.r, b.r) || far(a.g, b.g) || far(a.b, b.b); };
    return (towards - other.towards).Length() > 0.004f || farColors(color, other.color) ||
           farColors(shade, other.shade) || far(shadow, other.shadow) || far(lamps, other.lamps) ||
           ground != other.ground;
}

}  // namespace engine
