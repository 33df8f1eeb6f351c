/*
 * Gives the pixels of a resized quad, each mixed from the four source pixels around its place.
 * Start picks a reduced source and the mapping into it and must run for each quad; after that Row
 * serves upright quads and Line turned ones. Both return a buffer that is used again. A size seen
 * in a second frame is kept as a finished copy, and Trim drops the copies that are no longer used.
 */
#include "engine/canvas/Resampler.h"

#include "engine/canvas/Blend.h"

namespace engine {

using namespace lanes;
using Pixel = Picture::Pixel;

// The limit is checked before a copy is added, so the total can exceed it by one copy.
static constexpr std::size_t MostKept = 24 << 20, LargestKept = 9 << 20;  // pixels

void Resampler::Trim() {
    smaller.Trim();
    if (++frame % 16) return;
    std::erase_if(copies, [this](auto& entry) {
        const auto& [picture, firstUsed, lastUsed] = entry.second;
        // Once copies fill more than half the limit, 30 unused frames are enough to go, otherwise
        // 600. Entries that never got a picture go after 120.
        const bool isOld =
            frame - lastUsed > (keptPixels > MostKept / 2 ? 30 : 600) || (!picture && frame - lastUsed > 120);
        if (isOld && picture) keptPixels -= std::size_t(picture->Width() * picture->Height());
        return isOld;
    });
}

void Resampler::Start(const Quad& q, const Picture& picture) {
    const Vec2 size{q.right - q.left, q.bottom - q.top}, part{q.u1 - q.u0, q.v1 - q.v0};
    const float share = std::min(size.x / std::max(1.0f, part.x), size.y / std::max(1.0f, part.y));
    const int level = picture.isMask ? 0 : Smaller::LevelFor(share);
    source = &smaller.Of(picture, level);
    // At level 2 a part 200 wide, shown 50 wide, has a scale of 200 / 50 / 4 = 1.
    origin = Vec2{q.u0, q.v0} * (1 / float(1 << level));
    scale = Vec2{part.x / size.x, part.y / size.y} * (1 / float(1 << level));
    // The sides of a shadow have the same pixel all along one direction.
    if (picture.isMask && part.x <= 1) origin.x += 0.5f, scale.x = 0;
    // The place is then v0 + 0.5 - 0.5, exactly one row, so no neighbour is mixed in.
    if (picture.isMask && part.y <= 1) origin.y += 0.5f, scale.y = 0;
    // No real row is -1, so the new quad never gets the old one's pixels.
    lastRow = {-1, 0, 0};
    // Comes last, because KeptCopy already resamples with everything set above.
    kept = q.turn < 0 && !picture.isMask && size.x * size.y <= LargestKept ? KeptCopy(q, picture) : nullptr;
}

const Picture* Resampler::KeptCopy(const Quad& q, const Picture& picture) {
    const int width = int(q.right) - int(q.left), height = int(q.bottom) - int(q.top);
    const Key key{picture.id, picture.Version(), q.u0, q.v0, q.u1, q.v1, width, height};
    Copy& copy = copies.try_emplace(key, Copy{nullptr, frame}).first->second;
    copy.lastUsed = frame;
    // The first frame only leaves a note, and a later one makes the copy. A quad that changes its
    // size in every frame thus never pays for a whole copy. The version is in the key, so a
    // changed picture starts over.
    if (!copy.picture && copy.firstUsed != frame && keptPixels < MostKept) {
        copy.picture = std::make_unique<Picture>(width, height);
        keptPixels += std::size_t(width * height);
        for (int y = 0; y < height; ++y) std::copy_n(Resample(y, 0, width), width, copy.picture->Row(y));
    }
    return copy.picture.get();
}

const Pixel* Resampler::Row(int y, int left, int right) {
    return kept ? kept->Row(y) + left : Resample(y, left, right);
}

// A place among the pixels of a row or a column, with 16 bits behind the point.
static std::int64_t Fixed(float at) { return std::int64_t(std::clamp(at, -1e7f, 1e7f) * 65536); }
// Leaves 8 bits behind the point: 2.5 becomes 640, pixel 2 with a share of 128 for pixel 3. The
// count must be at least 1.
static int Inside(std::int64_t at, int count) { return int(std::clamp<std::int64_t>(at, 0, (count - 1) << 16) >> 8); }

// First between two rows of the source, then along what that has given.
const Pixel* Resampler::Resample(int y, int left, int right) {
    const int down = Inside(Fixed(origin.y + (float(y) + 0.5f) * scale.y - 0.5f), source->Height());
    // The same place and stretch come again where the scale is 0 or the edge clamps, and `out`
    // still holds them.
    if (std::exchange(lastRow, {down, left, right}) == std::tuple{down, left, right}) return out.data();
    // Counted from the quad's left edge and not from `left`, so a strip drawn alone matches its
    // surroundings.
    const std::int64_t step = Fixed(scale.x), start = Fixed(origin.x + 0.5f * scale.x - 0.5f);
    auto across = [&, width = source->Width()](int x) { return Inside(start + step * x, width); };
    const int first = std::min(across(left), across(right - 1)) >> 8;
    // One column more than the last one hit, for its right neighbour: columns 3 to 7 need 6
    // pixels, 3 to 8.
    const int count = std::min((std::max(across(left), across(right - 1)) >> 8) + 2, source->Width()) - first;

    const Pixel* upper = source->Row(down >> 8) + first;
    const Pixel* lower = source->Row(std::min((down >> 8) + 1, source->Height() - 1)) + first;
    auto mixed = [&](Byte16 a, Byte16 b) {
        // Dimmed before mixing, or the hidden colour of clear pixels would bleed into the edges.
        if (!source->isOpaque) a = blend::Dimmed(a), b = blend::Dimmed(b);
        return Between(a, b, std::uint16_t(down & 255));
    };
    // The spare place is read at the source's right edge, where its share is 0.
    between.resize(std::max(between.size(), std::size_t(count) + 1));
    Pixel* row = between.data();
    int x = 0;
    for (; x + 4 <= count; x += 4) Store(row + x, mixed(Load<Byte16>(upper + x), Load<Byte16>(lower + x)));
    for (; x < count; ++x) row[x] = Word4(mixed(Byte16(Word4{upper[x]}), Byte16(Word4{lower[x]})))[0];

    out.resize(std::max(out.size(), std::size_t(right - left)));
    Pixel* to = out.data();
    for (x = left; x < right; ++x) {
        const int at = across(x);
        *to++ = Between(row[(at >> 8) - first], row[(at >> 8) - first + 1], Pixel(at & 255));
    }
    return out.data();
}

const Pixel* Resampler::Line(Vec2 from, Vec2 step, int count) {
    out.resize(std::max(out.size(), std::size_t(count)));
    const int width = source->Width(), height = source->Height();
    // `from` is already the middle of a pixel, so unlike in Resample only the source's half is
    // taken off.
    std::int64_t u = Fixed(origin.x + from.x * scale.x - 0.5f), v = Fixed(origin.y + from.y * scale.y - 0.5f);
    const std::int64_t stepU = Fixed(step.x * scale.x), stepV = Fixed(step.y * scale.y);
    for (Pixel& pixel : std::span(out).first(std::size_t(count))) {
        const int x = Inside(u, width), y = Inside(v, height), left = x >> 8, right = std::min(left + 1, width - 1);
        const Pixel *upper = source->Row(y >> 8), *lower = source->Row(std::min((y >> 8) + 1, height - 1));
        const Word4 around{upper[left], upper[right], lower[left], lower[right]};
        // Moves on before the shortcut below, which would otherwise stay in one place.
        u += stepU, v += stepV;
        pixel = 0;
        if (!((around[0] | around[1] | around[2] | around[3]) >> 24)) continue;
        const auto share = std::uint16_t(y & 255), rest = std::uint16_t(256 - share);
        // The shares add up to 256, so a channel reaches at most 255 * 256 = 65280 and fits 16
        // bits.
        const Short8 row =
            blend::Dimmed(LowHalf(Byte16(around))) * rest + blend::Dimmed(HighHalf(Byte16(around))) * share;
        const Word4 two = Word4(Join(row >> 8, row >> 8));
        pixel = Between(two[0], two[1], Pixel(x & 255));
    }
    return out.data();
}

}  // namespace engine
