// A triangle as it lies in the picture, ready to be filled wherever a tile is. Places are in samples, two to a pixel.
#pragma once
#include "engine/core/Area.h"
#include "engine/core/Lanes.h"
#include "engine/media/Picture.h"

namespace engine::stage {

using lanes::Float4;

// In the order of drawing.
enum class Fill : std::uint8_t {
    Solid,
    Shadow,  // darkens each sample once, however many triangles lie there
    Veil,
    Mark,   // only the depth of a ghost, so that it is seen through as a whole
    Ghost,  // its colour, where its mark is the nearest
};
constexpr int Bit(Fill fill) { return 1 << int(fill); }

struct Corner {
    static constexpr float Nearest = 32000;
    float x, y, nearness;
};

// A picture on facets.
struct Decal {
    const Picture* picture;
    Picture::Pixel light;  // its texels are multiplied with it
    bool repeats;
};

// A value at the facet's upper corner, and how it changes from sample to sample and from row to row.
template <class T>
struct Slope {
    T top, across, down;
    T At(float dx, float dy) const { return top + across * dx + down * dy; }
};

struct Facet {
    Slope<Float4> color;  // 8 bits, and 8 more behind the point
    Slope<float> nearness;
    Slope<Vec2> texel;
    const Decal* decal;
    float x[3], y[3];               // from the upper to the lower corner
    float longSide, shortSides[2];  // how far they go aside with each row
    std::uint16_t owner;            // 10 bits for the thing, 6 for its part
    bool longIsLeft;
    Fill fill;

    // False for one that is turned away, is smaller than `least`, or lies between the samples.
    static bool IsSeen(const Corner& a, const Corner& b, const Corner& c, float least);
    // Colours go from 0 to 1. Texels only for one with a decal.
    void Set(const Corner* corners[3], const Float4 colors[3], const Vec2* texels);
    float Left() const { return std::min(x[0], std::min(x[1], x[2])); }
    float Right() const { return std::max(x[0], std::max(x[1], x[2])); }
};

inline bool Facet::IsSeen(const Corner& a, const Corner& b, const Corner& c, float least) {
    if (!((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y) > least)) return false;
    using lanes::Int4;
    // Along x and y the first sample that it may cover, and the first beyond it.
    auto both = [](const Corner& p) { return Float4{p.x, p.y, p.x, p.y}; };
    const Float4 min = __builtin_elementwise_min(both(a), __builtin_elementwise_min(both(b), both(c)));
    const Float4 max = __builtin_elementwise_max(both(a), __builtin_elementwise_max(both(b), both(c)));
    const Float4 ends = __builtin_shufflevector(min, max, 0, 1, 6, 7) - 0.5f;
    Int4 box = __builtin_convertvector(ends, Int4);
    box -= ends > __builtin_convertvector(box, Float4);
    return std::min(box[2] - box[0], box[3] - box[1]) > 0;
}

}  // namespace engine::stage
