/*
 * Draws the small shapes that panels are made of into the pages of the fonts and remembers them by
 * kind and measures. Each public method sets up one or two rounded boxes and a function for the
 * opacity at a point. Get runs that function for the pixels of a shape it doesn't know yet and
 * hands out the stored patch otherwise.
 */
#include "engine/canvas/Shapes.h"

#include <cmath>

#include "engine/core/App.h"

namespace engine {

namespace {

struct RoundBox {
    float left, top, right, bottom, radius;
    // The distance from its edge, positive inside.
    float Depth(float x, float y) const {
        // How far the point lies past the straight part of the edge, into the zone of the corner.
        // In a box from 0 to 10 with radius 3, the point 5, 1 has dx -2 and dy 2, which gives a
        // depth of 3 - 2 = 1.
        const float dx = std::abs(x - (left + right) / 2) - (right - left) / 2 + radius;
        const float dy = std::abs(y - (top + bottom) / 2) - (bottom - top) / 2 + radius;
        return radius - std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) - std::min(std::max(dx, dy), 0.0f);
    }
    float Cover(float x, float y) const { return std::clamp(Depth(x, y) + 0.5f, 0.0f, 1.0f); }
};

}  // namespace

// `cover` gives the opacity at the middle of a pixel.
template <class F>
const Patch& Shapes::Get(Key key, int width, int height, F cover) {
    auto& fonts = The<Fonts>();
    // A new generation of the fonts makes the remembered patches worthless, so they are dropped
    // before the search. Until then a returned reference stays good, since a map doesn't move its
    // entries. The key alone is compared: it must hold whatever changes size or cover.
    if (std::exchange(generation, fonts.Generation()) != fonts.Generation()) known.clear();
    auto [place, isNew] = known.try_emplace(key);
    if (!isNew) return place->second;
    return place->second = fonts.pages.Add(width, height, [&](int y, Picture::Pixel* row) {
        for (int x = 0; x < width; ++x) {
            const float opacity = std::clamp(float(cover(float(x) + 0.5f, float(y) + 0.5f)), 0.0f, 1.0f);
            row[x] = 0xffffffu | Picture::Pixel(opacity * 255 + 0.5f) << 24;
        }
    });
}

const Patch& Shapes::Disc(int radius) {
    const int side = radius * 2 + 1;
    const RoundBox box{0, 0, float(side), float(side), float(radius)};
    return Get({Kind::Disc, radius, 0, 0}, side, side, [&](float x, float y) { return box.Cover(x, y); });
}

const Patch& Shapes::Ring(int radius, int width) {
    // With a width above the radius the square still has room for the whole border on both sides
    // of its middle.
    const int side = std::max(radius, width) * 2 + 1;
    const RoundBox box{0, 0, float(side), float(side), float(radius)};
    return Get({Kind::Ring, radius, width, 0}, side, side, [&](float x, float y) {
        return box.Cover(x, y) - std::clamp(box.Depth(x, y) - float(width) + 0.5f, 0.0f, 1.0f);
    });
}

const Patch& Shapes::Shadow(int radius, int reach, int drop) {
    // The fade goes `reach` outwards and `reach` inwards, and a corner must hold both. Radius 10,
    // reach 6 and drop 4 give a corner of 16 and a patch of 33 x 37.
    const int corner = reach + std::max(radius, reach), width = corner * 2 + 1, height = width + drop;
    const float far = float(reach), down = float(drop);
    const RoundBox shadow{far, far, float(width) - far, float(height) - far, float(radius)};
    RoundBox face = shadow;
    face.top -= down, face.bottom -= down;
    return Get({Kind::Shadow, radius, reach, drop}, width, height, [&](float x, float y) {
        const float t = std::clamp((shadow.Depth(x, y) / far + 1) / 2, 0.0f, 1.0f);
        // Eases the fade at both ends, then cuts out the face. The cut starts half a pixel inside
        // the face's edge, so the shadow goes on a little below it.
        return t * t * (3 - 2 * t) * (1 - std::clamp(face.Depth(x, y) - 0.5f, 0.0f, 1.0f));
    });
}

// Both go a pixel below the face, or the ground would shine through where they meet.
const Patch& Shapes::Lip(int radius, int depth) {
    const int width = radius * 2 + 1, height = radius + depth + 1;
    // The top lies far above the patch, so that the upper corners don't show in it. Shine does the
    // same with its bottom.
    const RoundBox body{0, -2.0f * float(radius + depth), float(width), float(height), float(radius)};
    RoundBox face = body;
    face.bottom -= float(depth) + 1;
    return Get({Kind::Lip, radius, depth, 0}, width, height,
               [&](float x, float y) { return body.Cover(x, y) - face.Cover(x, y); });
}

const Patch& Shapes::Shine(int radius, int depth) {
    const int width = radius * 2 + 1, height = radius + depth + 1;
    const RoundBox body{0, 0, float(width), 3.0f * float(height), float(radius)};
    RoundBox face = body;
    face.top += float(depth) + 1;
    return Get({Kind::Shine, radius, depth, 0}, width, height,
               [&](float x, float y) { return body.Cover(x, y) - face.Cover(x, y); });
}

}  // namespace engine
