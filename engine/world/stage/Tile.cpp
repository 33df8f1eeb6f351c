/*
 * Turns triangles into samples, four to a pixel, by adding whole numbers along the rows and
 * filling four samples at once. Start says which samples count and what lies beneath, Draw adds
 * facets, and Finish reads the result. Nearness and owner share one key, so a single comparison
 * decides what is seen; the fills differ in how they test the key and whether they write it.
 * Opacity in `color` is not the picture's: it tells whether a sample can still take a shadow.
 */
#include "engine/world/stage/Tile.h"

namespace engine::stage {

using namespace lanes;
using Pixel = Picture::Pixel;

static constexpr int FullAlpha = int(0xff000000);

// Index 0 lies two samples outside the tile: for x = 1 the origin is 126, and the tile's first
// sample, 128, is at 2. Samples beyond `pixels` and their rim keep older contents.
void Tile::Start(int x, int y, const Area& pixels, Pixel background) {
    originX = 2 * x * Size - Rim, originY = 2 * y * Size - Rim;
    area = pixels;
    // Remembered because the colour becomes opaque here, as shadows need it. JoinRow later takes
    // the opacity from how many samples have a key.
    isClear = background >> 24 != 255;
    if (isClear) background = 0xff40405c;  // edges run out into a colour like that of their lines
    const Area s = Samples();
    for (int row = s.top; row < s.bottom; ++row) {
        std::fill_n(key + row * Stride + s.left, s.Width(), Nothing);
        std::fill_n(color + row * Stride + s.left, s.Width(), background);
    }
}

// `from` must hold good samples for all of `pixels`; its own area is not looked at.
void Tile::Start(const Tile& from, const Area& pixels) {
    originX = from.originX, originY = from.originY;
    area = pixels;
    isClear = from.isClear;
    const Area s = Samples();
    for (int row = s.top; row < s.bottom; ++row) {
        const int at = row * Stride + s.left;
        std::copy_n(from.key + at, s.Width(), key + at);
        std::copy_n(from.color + at, s.Width(), color + at);
    }
}

void Tile::Draw(const Facet& f) {
    switch (f.fill) {
        case Fill::Solid:
            return f.decal ? Draw<Fill::Solid, true>(f) : Draw<Fill::Solid, false>(f);
        case Fill::Shadow:
            return Draw<Fill::Shadow, false>(f);
        case Fill::Veil:
            return f.decal ? Draw<Fill::Veil, true>(f) : Draw<Fill::Veil, false>(f);
        case Fill::Mark:
            return Draw<Fill::Mark, false>(f);
        case Fill::Ghost:
            return f.decal ? Draw<Fill::Ghost, true>(f) : Draw<Fill::Ghost, false>(f);
    }
}

namespace {

// With 16 bits behind the point. What does not fit wraps around, and is back in range wherever the facet is.
std::uint32_t Fixed(float value) { return std::uint32_t(std::int64_t(value * 65536)); }

// Two samples' worth of a colour.
Short8 Twice(Float4 v) {
    const Short4 s = __builtin_convertvector(__builtin_convertvector(v, Int4), Short4);
    return __builtin_shufflevector(s, s, 0, 1, 2, 3, 4, 5, 6, 7);
}

// A number that changes along rows and from row to row.
struct Counter {
    std::uint32_t start = 0, across = 0, down = 0;
    Int4 At(int x, int y) const {
        return Int4(Word4{0, 1, 2, 3} * across + (start + across * std::uint32_t(x) + down * std::uint32_t(y)));
    }
};

Byte16 Texels(const Decal& decal, Int4 u, Int4 v) {
    const int width = decal.picture->Width(), height = decal.picture->Height();
    Word4 texels{};
    for (int i = 0; i < 4; ++i) {
        // The shift rounds down below 0 too: -0.5 gives -1, which a repeating picture 64 wide
        // reads at 63. Outside one that does not repeat, the texel stays 0.
        int x = u[i] >> 16, y = v[i] >> 16;
        if (decal.repeats) x = FloorMod(x, width), y = FloorMod(y, height);
        if (unsigned(x) < unsigned(width) && unsigned(y) < unsigned(height)) texels[i] = decal.picture->Row(y)[x];
    }
    return Byte16(texels);
}

// Of two samples whose parts go from 0 to 255.
Short8 Times(Short8 a, Short8 b) { return a * (b + 1) >> 8; }
// Opacity 255 becomes a share of 256 and replaces what is below; 0 leaves it as it was. The sum is
// at most 255 * 256 = 65280, which fits 16 bits.
Short8 Over(Short8 below, Short8 above) {
    const Short8 share = Opacities(above) + (Opacities(above) >> 7);
    return (below * (256 - share) + above * share) >> 8;
}

template <Fill fill>
Short8 WithDecal(Short8 surface, Short8 texels, Short8 light) {
    if (fill == Fill::Veil) return Times(surface, texels);
    const Short8 opacity{0, 0, 0, 0xffff, 0, 0, 0, 0xffff};
    return (Over(surface, Times(texels, light)) & ~opacity) | (surface & opacity);
}

}  // namespace

// Everything that changes along a row and from row to row does so by adding whole numbers: most triangles are only some
// samples wide, so what a row costs before its first sample matters most. Two triangles that share an edge count along
// it in the same steps, and leave no gap.
template <Fill fill, bool hasDecal>
void Tile::Draw(const Facet& f) {
    const Area clip = Samples();
    // A row counts when its centre lies inside: from y 3.2 to 5.7, with the origin at 0, these are
    // rows 3, 4 and 5. The corners must be sorted from top to bottom.
    auto rowOf = [&](float y) { return std::clamp(Ceiling(y - 0.5f) - originY, 0, Side); };
    const int first = rowOf(f.y[0]), middle = rowOf(f.y[1]);
    const int begin = std::max(first, clip.top), end = std::min(rowOf(f.y[2]), clip.bottom);
    const int column = std::clamp(Ceiling(f.Left()) - 1 - originX, 0, Side);
    if (begin >= end || column >= clip.right) return;
    // Neither `first` nor `column` depends on the clip, so a part of a tile gets the same values
    // as the whole.
    const float dx = float(column + originX) + 0.5f - f.x[0], dy = float(first + originY) + 0.5f - f.y[0];

    // Colours have 8 bits behind the point. `colorRow` holds two neighbouring samples; step2 leads
    // to the next two, step4 to the next four.
    const Short8 step = Twice(f.color.across), stepDown = Twice(f.color.down), step2 = step * 2, step4 = step * 4;
    Short8 colorRow = Twice(f.color.At(dx, dy)) + stepDown * std::uint16_t(begin - first) +
                      __builtin_shufflevector(Short8{}, step, 0, 1, 2, 3, 8, 9, 10, 11);
    const Counter depths{Fixed(f.nearness.At(dx, dy)), Fixed(f.nearness.across), Fixed(f.nearness.down)};
    const Int4 depthStep4 = All(int(depths.across * 4)), owner = All(f.owner);
    Counter u, v;
    Short8 light{};
    if constexpr (hasDecal) {
        u = {Fixed(f.texel.At(dx, dy).x), Fixed(f.texel.across.x), Fixed(f.texel.down.x)};
        v = {Fixed(f.texel.At(dx, dy).y), Fixed(f.texel.across.y), Fixed(f.texel.down.y)};
        light = LowHalf(Byte16(All(int(f.decal->light))));
    }

    // In 64 bits, since a nearly level side may move 40000 samples in one row, too many for 32
    // bits with 16 behind the point.
    struct Edge {
        std::int64_t x, step;
    };
    auto edge = [&](int corner, float slope, int from, int row) {  // rounded by adding half a sample
        const float x = f.x[corner] + (float(from + originY) + 0.5f - f.y[corner]) * slope - float(originX) + 0.5f;
        const auto each = std::int64_t(slope * 65536);
        return Edge{std::int64_t(x * 65536) + each * (row - from), each};
    };
    Edge longSide = edge(0, f.longSide, first, begin);
    Edge shortSide = begin < middle ? edge(0, f.shortSides[0], first, begin) : edge(1, f.shortSides[1], middle, begin);
    const bool longIsLeft = f.longIsLeft;
    // Must be called once for each row in turn, even an empty one, since it moves both sides on.
    auto nextSpan = [&](int row) {
        if (row == middle) shortSide = edge(1, f.shortSides[1], middle, row);
        const auto longX = int(longSide.x >> 16), shortX = int(shortSide.x >> 16);
        longSide.x += longSide.step, shortSide.x += shortSide.step;
        return std::pair{std::max(longIsLeft ? longX : shortX, clip.left),
                         std::min(longIsLeft ? shortX : longX, clip.right)};
    };
    auto fillFour = [&](int x, int row, Int4 inside, Int4 depth, Short8 color01) __attribute__((always_inline)) {
        int* keys = key + row * Stride + x;
        Pixel* colors = color + row * Stride + x;
        // The nearer wins, and at equal nearness the higher owner, so between two owners the order
        // of drawing solids does not matter. The owner must fit 16 bits.
        const Int4 before = Load<Int4>(keys), mine = (depth & All(-65536)) | owner;
        Int4 on = (fill == Fill::Ghost ? mine == before : mine > before) & inside;
        if (fill == Fill::Solid || fill == Fill::Mark) Store(keys, Choose(on, mine, before));
        if (fill == Fill::Mark) return;

        Short8 low = color01 >> 8, high = (color01 + step2) >> 8;
        if constexpr (hasDecal) {
            const Byte16 texels = Texels(*f.decal, u.At(x - column, row - first), v.At(x - column, row - first));
            low = WithDecal<fill>(low, LowHalf(texels), light);
            high = WithDecal<fill>(high, HighHalf(texels), light);
        }
        const Int4 under = Load<Int4>(colors);
        const Short8 lowUnder = LowHalf(Byte16(under)), highUnder = HighHalf(Byte16(under));
        Int4 over;
        if (fill == Fill::Solid) {
            over = Int4(Join(low, high)) | All(FullAlpha);
        } else if (fill == Fill::Shadow) {  // a sample without opacity has its shadow already
            // Shadows that overlap darken only once: the first takes the opacity away. A solid on
            // top gives it back.
            on &= (under & All(FullAlpha)) != 0;
            over = Int4(Join(Times(lowUnder, low), Times(highUnder, high))) & ~All(FullAlpha);
        } else {
            over = Int4(Join(Over(lowUnder, low), Over(highUnder, high))) | All(FullAlpha);
        }
        Store(colors, Choose(on, over, under));
    };

    // Rows of different lengths cost more in wrongly foreseen branches than in samples: a narrow facet gets the same
    // steps in every row.
    const int from = Ceiling(f.Left() - 0.51f) - originX, width = Ceiling(f.Right() - 0.49f) - originX - from;
    // Leaves the ends of each row to the mask. Near the right border the groups shift left to stay
    // within the row, so `x` may lie before `column`; the unsigned factor then wraps and still
    // comes out right.
    auto fillNarrow = [&](int steps) __attribute__((always_inline)) {
        const int x = std::clamp(from, 0, Stride - 4 * steps);
        const Int4 places = Int4{0, 1, 2, 3} + x, depthDown = All(int(depths.down));
        Word4 depth = Word4(depths.At(x - column, begin - first));
        colorRow += step * std::uint16_t(x - column);
        for (int row = begin; row < end; ++row, colorRow += stepDown, depth += Word4(depthDown)) {
            const auto [left, right] = nextSpan(row);
            for (int i = 0; i < steps; ++i)
                fillFour(x + 4 * i, row, (places + 4 * i >= All(left)) & (places + 4 * i < All(right)),
                         Int4(depth + Word4(depthStep4) * unsigned(i)), colorRow + step4 * std::uint16_t(i));
        }
    };
    if (!hasDecal && width <= 4) return fillNarrow(1);
    if (!hasDecal && width <= 8) return fillNarrow(2);

    for (int row = begin; row < end; ++row, colorRow += stepDown) {
        const auto [left, right] = nextSpan(row);
        if (left >= right) continue;
        Int4 depth = depths.At(left - column, row - first);
        Short8 color01 = colorRow + step * std::uint16_t(left - column);
        // Groups begin at the left end, so only the right needs a mask: 5 to 11 takes 5 to 8, then
        // 9 and 10 out of 9 to 12. The last group may run into the spare samples of the row, where
        // it writes back what it read.
        for (int x = left; x < right; x += 4, depth += depthStep4, color01 += step4)
            fillFour(x, row, Int4{0, 1, 2, 3} < All(right - x), depth, color01);
    }
}

}  // namespace engine::stage
