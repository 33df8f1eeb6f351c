/*
 * Prepares a triangle for filling: its corners are put in order from top to bottom for the edges,
 * while colour, nearness and texels become linear slopes over the picture. The slopes start at the
 * upper corner but are worked out in the caller's order, which the sorting leaves alone.
 */
#include "engine/world/stage/Facet.h"

namespace engine::stage {

void Facet::Set(const Corner* corners[3], const Float4 colors[3], const Vec2* texels) {
    // Sorted by counting: no processor foresees which corner is the upper one.
    const int over10 = corners[1]->y < corners[0]->y, over20 = corners[2]->y < corners[0]->y,
              over21 = corners[2]->y < corners[1]->y;
    // With heights 5, 1 and 3 only over10 and over20 are set: top is 1, low is 0 and the middle
    // one is 2.
    const int top = (over10 & ~over21) + 2 * (over20 & over21), low = 2 - (over21 & ~over10) - 2 * (over10 & over20);
    const int middle = 3 - top - low;
    const int order[] = {top, middle, low};
    for (int i = 0; i < 3; ++i) x[i] = corners[order[i]]->x, y[i] = corners[order[i]]->y;
    // The lower bound keeps a level side from dividing by zero.
    auto aside = [this](int i, int j) { return (x[j] - x[i]) / std::max(y[j] - y[i], 1e-4f); };
    longSide = aside(0, 2), shortSides[0] = aside(0, 1), shortSides[1] = aside(1, 2);
    // Compares the long side with the middle corner, on that corner's row.
    longIsLeft = x[0] + (y[1] - y[0]) * longSide < x[1];

    const Corner &a = *corners[0], &b = *corners[1], &c = *corners[2];
    // Divides by twice the area, so the triangle must have one; Facet::IsSeen tells beforehand.
    const float by = 1 / ((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y));
    const Vec2 ab = Vec2{b.x - a.x, b.y - a.y} * by, ac = Vec2{c.x - a.x, c.y - a.y} * by;
    auto slope = [&]<class T>(const T* values) {
        const T first = values[1] - values[0], second = values[2] - values[0];
        return Slope<T>{values[top], first * ac.y - second * ab.y, second * ab.x - first * ac.x};
    };
    const float near[] = {a.nearness, b.nearness, c.nearness};
    nearness = slope(near);
    // A little room at both ends, so that rounding along a row never leaves the range.
    constexpr float scale = 64900, least = 300;
    const Float4 wide[] = {colors[0] * scale + least, colors[1] * scale + least, colors[2] * scale + least};
    color = slope(wide);
    if (texels) texel = slope(texels);
}

}  // namespace engine::stage
