/*
 * Mixes rows of pixels in place, with two pixels of widened channels to a Short8. Lay, LayDimmed
 * and Fill bring the upper colour into dimmed form and hand it to Over; Each takes them along the
 * row. Undim turns a finished row back into plain colours.
 */
#include "engine/canvas/Blend.h"

namespace engine::blend {

using namespace lanes;

static constexpr Pixel White = 0xffffffff;

static Short8 Twice(Pixel color) { return Dimmed(LowHalf(Byte16(All(int(color))))); }
// Dimmed colours don't exceed their opacity, so the sum fits: 128 over 255 gives 128 + 127 = 255.
static Short8 Over(Short8 under, Short8 over) { return over + Times(under, 255 - Opacities(over)); }

// `call(x, load)` gives the pixels from x on: four at a time, and the last ones one by one.
template <class F>
static void Each(Pixel* onto, int count, F call) {
    int x = 0;
    for (; x + 4 <= count; x += 4) Store(onto + x, call(x, [](const Pixel* from) { return Load<Byte16>(from); }));
    // The one pixel fills all four places, so `call` works unchanged and its tests of whole groups
    // still hold.
    for (; x < count; ++x) onto[x] = Word4(call(x, [](const Pixel* from) { return Byte16(All(int(*from))); }))[0];
}

template <bool isDimmed>
static void LayRow(Pixel* onto, const Pixel* from, int count, Pixel tint) {
    const Short8 factor = Twice(tint);
    Each(onto, count, [&](int x, auto load) {
        constexpr std::uint64_t opacities = 0xff000000ff000000;
        const Byte16 over = load(from + x), under = load(onto + x);
        const auto halves = Load<std::array<std::uint64_t, 2>>(&over);
        if (!((halves[0] | halves[1]) & opacities)) return under;
        // Opaque pixels are the same dimmed or not, so they can be copied as they are.
        if (tint == White && (halves[0] & halves[1] & opacities) == opacities) return over;
        auto mixed = [&](Short8 below, Short8 above) {
            if (!isDimmed) above = Dimmed(above);
            return Over(below, tint == White ? above : Times(above, factor));
        };
        return Join(mixed(LowHalf(under), LowHalf(over)), mixed(HighHalf(under), HighHalf(over)));
    });
}

void Lay(Pixel* onto, const Pixel* from, int count, Pixel tint) { LayRow<false>(onto, from, count, tint); }
void LayDimmed(Pixel* onto, const Pixel* from, int count, Pixel tint) { LayRow<true>(onto, from, count, tint); }

void Fill(Pixel* onto, int count, Pixel color) {
    if (color >> 24 == 255) return void(std::fill_n(onto, count, color));
    const Short8 over = Twice(color);
    Each(onto, count, [&](int x, auto load) {
        const Byte16 under = load(onto + x);
        return Join(Over(LowHalf(under), over), Over(HighHalf(under), over));
    });
}

void Undim(Pixel* pixels, int count) {
    for (Pixel& pixel : std::span(pixels, std::size_t(count))) {
        const Pixel opacity = pixel >> 24;
        // Opacity 0 would divide by zero, and 255 changes nothing.
        if (opacity == 0 || opacity == 255) continue;
        // Rounds down: 64 at opacity 128 becomes 127. The limit keeps a part from spilling into
        // its neighbour.
        auto part = [&](int shift) { return std::min(255u, (pixel >> shift & 255) * 255 / opacity) << shift; };
        pixel = part(0) | part(8) | part(16) | opacity << 24;
    }
}

}  // namespace engine::blend
