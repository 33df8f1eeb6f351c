// From a tile's samples to its pixels. Where neighbouring samples belong to different things there is a line, between
// parts of one thing a fainter one; the samples that smooth the edges also smooth the lines.
#include <array>

#include "engine/world/stage/Tile.h"

namespace engine::stage {

using namespace lanes;
using Pixel = Picture::Pixel;

// Whose the samples of a row are.
static void OwnersOf(const int* keys, std::uint16_t* owners, int count) {
    for (int x = 0; x < count; x += 8) {
        const Int4 a = Load<Int4>(keys + x), b = Load<Int4>(keys + x + 4);
        Store(owners + x, __builtin_convertvector(__builtin_shufflevector(a, b, 0, 1, 2, 3, 4, 5, 6, 7), Short8));
    }
}

// How strongly each sample of a row belongs to a line. False when there is none.
static bool InkOf(const std::uint16_t* above, const std::uint16_t* row, const std::uint16_t* below, std::uint8_t* ink,
                  int count) {
    constexpr std::uint16_t betweenThings = 31, betweenParts = 17;
    Short8 any{};
    auto strength = [&](int x) {
        const Short8 here = Load<Short8>(row + x);
        const Short8 other = (here ^ Load<Short8>(row + x - 1)) | (here ^ Load<Short8>(row + x + 1)) |
                             (here ^ Load<Short8>(above + x)) | (here ^ Load<Short8>(below + x));
        any |= other;
        const Short8 thing = Short8((other & 0xffc0) != 0), part = Short8(other != 0);
        return (thing & std::uint16_t(betweenThings - betweenParts)) + (part & betweenParts);
    };
    for (int x = 0; x < count; x += 16) Store(ink + x, Join(strength(x), strength(x + 8)));
    const auto halves = Load<std::array<std::uint64_t, 2>>(&any);
    return halves[0] | halves[1];
}

// The colour of the nearest sample around a pixel.
Pixel Tile::NearestAt(int x, int y) const {
    const int at = (y - 1) * Stride + x - 1;
    Int4 nearest = Load<Int4>(key + at), found = Load<Int4>(color + at);
    for (int i = 1; i < 4; ++i) {
        const Int4 keys = Load<Int4>(key + at + i * Stride), on = keys > nearest;
        nearest = Choose(on, keys, nearest), found = Choose(on, Load<Int4>(color + at + i * Stride), found);
    }
    auto better = [&](Int4 keys, Int4 colors) {
        const Int4 on = keys > nearest;
        nearest = Choose(on, keys, nearest), found = Choose(on, colors, found);
    };
    better(__builtin_shufflevector(nearest, nearest, 2, 3, 0, 1), __builtin_shufflevector(found, found, 2, 3, 0, 1));
    better(__builtin_shufflevector(nearest, nearest, 1, 0, 3, 2), __builtin_shufflevector(found, found, 1, 0, 3, 2));
    return Pixel(found[0]);
}

// A line has the surface's own colour, darker towards wine red, as the edges in the game's drawings have it.
static Pixel LineOn(Pixel surface) { return Between(surface, 0x29214du, 132u) | 0xff000000; }

void Tile::JoinRow(int row, Pixel* to) const {
    const int first = row * Stride + 2 * area.left + Rim;
    const Pixel *upper = color + first, *lower = upper + Stride;
    for (int x = 0; x < area.Width(); x += 4) {
        const Int4 a = Int4(Average(Load<Byte16>(upper + 2 * x), Load<Byte16>(lower + 2 * x)));
        const Int4 b = Int4(Average(Load<Byte16>(upper + 2 * x + 4), Load<Byte16>(lower + 2 * x + 4)));
        const Byte16 even = Byte16(__builtin_shufflevector(a, b, 0, 2, 4, 6));
        const Byte16 odd = Byte16(__builtin_shufflevector(a, b, 1, 3, 5, 7));
        Store(to + x, Word4(Average(even, odd)) | 0xff000000);
    }
    if (!isClear) return;
    for (int x = 0; x < area.Width(); ++x) {
        Pixel covered = 0;
        for (int sample : {0, 1, Stride, Stride + 1}) covered += key[first + 2 * x + sample] != Nothing;
        to[x] = (to[x] & 0xffffff) | covered * 255 / 4 << 24;
    }
}

void Tile::Finish(Picture& onto, int left, int top, float strength) const {
    constexpr float fullLine = 1300;  // as much ink as covers a pixel wholly
    const int weight = int(strength * 65536 / fullLine);
    // A ring of four rows is enough: a line is as wide as the four samples that each pixel looks at.
    std::uint16_t owners[4][Stride + 16]{};
    std::uint8_t ink[4][Stride + 16]{}, sum[Stride + 16]{};
    bool hasInk[4]{};
    const int count = Samples().Width();
    auto ownerRow = [&](int y) { OwnersOf(key + y * Stride + 2 * area.left, owners[y & 3] + 1, count); };
    auto inkRow = [&](int y) {
        ownerRow(y + 1);
        hasInk[y & 3] = InkOf(owners[(y - 1) & 3] + 1, owners[y & 3] + 1, owners[(y + 1) & 3] + 1, ink[y & 3], count);
    };
    ownerRow(2 * area.top), ownerRow(2 * area.top + 1);
    inkRow(2 * area.top + 1), inkRow(2 * area.top + 2);
    for (int y = area.top; y < area.bottom; ++y) {
        const int row = 2 * y + Rim;
        inkRow(row + 1), inkRow(row + 2);
        Pixel* to = onto.Row(top + y) + left + area.left;
        JoinRow(row, to);
        if (!hasInk[0] && !hasInk[1] && !hasInk[2] && !hasInk[3]) continue;

        auto inkAt = [&](int below, int x) { return Load<Byte16>(ink[(row + below) & 3] + x); };
        for (int x = 0; x < count; x += 16)
            Store(sum + x, inkAt(-1, x) + inkAt(2, x) + (inkAt(0, x) + inkAt(1, x)) * 3);
        for (int x = 0; x < area.Width(); ++x) {
            const std::uint8_t* s = sum + 2 * x + Rim - 1;
            if (!(Load<std::uint64_t>(s) | Load<std::uint64_t>(s + 2))) {  // nothing for four pixels
                x += 3;
            } else if (const int line = s[0] + s[3] + 3 * (s[1] + s[2])) {
                const Pixel surface = NearestAt(2 * (area.left + x) + Rim, row);
                to[x] = Between(to[x], LineOn(surface), Pixel(std::min(256, line * weight >> 8)));
            }
        }
    }
}

}  // namespace engine::stage
