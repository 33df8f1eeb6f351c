#include "engine/canvas/Shapes.h"

#include <cmath>

#include "engine/core/App.h"

namespace engine {

// `cover` gets the distance from the edge of the round shape, positive inside, and gives the opacity.
template <class F>
const Patch& Shapes::Get(Key key, int corner, F cover) {
    auto& fonts = The<Fonts>();
    if (std::exchange(generation, fonts.Generation()) != fonts.Generation()) known.clear();
    auto [place, isNew] = known.try_emplace(key);
    if (!isNew) return place->second;
    const int side = corner * 2 + 1;
    const float half = float(side) / 2, radius = float(key.radius);
    const float margin = float(key.kind == 2 ? key.width : 0);  // a shadow lies around the shape
    const float core = half - margin - radius;
    auto opacity = [&](int x, int y) {
        const float dx = std::abs(float(x) + 0.5f - half) - core, dy = std::abs(float(y) + 0.5f - half) - core;
        const float outside = std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) + std::min(std::max(dx, dy), 0.0f);
        return std::clamp(float(cover(radius - outside)), 0.0f, 1.0f);
    };
    return place->second = fonts.pages.Add(side, side, [&](int y, Picture::Pixel* row) {
        for (int x = 0; x < side; ++x) row[x] = 0xffffffu | Picture::Pixel(opacity(x, y) * 255 + 0.5f) << 24;
    });
}

const Patch& Shapes::Disc(int radius) {
    return Get({0, radius, 0}, radius, [](float inside) { return inside + 0.5f; });
}

const Patch& Shapes::Ring(int radius, int width) {
    auto cover = [&](float inside) {
        return std::clamp(inside + 0.5f, 0.0f, 1.0f) - std::clamp(inside - float(width) + 0.5f, 0.0f, 1.0f);
    };
    return Get({1, radius, width}, std::max(radius, width), cover);
}

const Patch& Shapes::Shadow(int radius, int reach) {
    auto cover = [&](float inside) {
        const float t = std::clamp((inside / float(reach) + 1) / 2, 0.0f, 1.0f);
        return t * t * (3 - 2 * t);
    };
    return Get({2, radius, reach}, ShadowCorner(radius, reach), cover);
}

}  // namespace engine
