#include "engine/canvas/Raster.h"

#include <cmath>

namespace engine {

using Pixel = Picture::Pixel;

// ---- pixels: red and blue are worked on together, as are green and opacity ----

static constexpr Pixel Pair = 0x00ff00ff;

// An opacity of 0 to 255 as a factor of 0 to 256.
static Pixel Factor(Pixel opacity) { return opacity + (opacity >> 7); }

static Pixel Mixed(Pixel under, Pixel over, Pixel factor) {
    constexpr Pixel half = 0x00800080;
    const Pixel rest = 256 - factor;
    over |= 0xff000000;
    const Pixel rb = ((under & Pair) * rest + (over & Pair) * factor + half) >> 8 & Pair;
    const Pixel ga = (under >> 8 & Pair) * rest + (over >> 8 & Pair) * factor + half;
    return rb | (ga & ~Pair);
}

static Pixel Times(Pixel a, Pixel b) {  // channel by channel
    Pixel result = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const Pixel product = (a >> shift & 255) * (b >> shift & 255) + 128;
        result |= (product + (product >> 8)) >> 8 << shift;
    }
    return result;
}

static void Put(Pixel& under, Pixel over) { under = Mixed(under, over, Factor(over >> 24)); }

// What was drawn onto a clear ground has its colours multiplied with its opacity.
static Pixel Undimmed(Pixel pixel) {
    const Pixel opacity = pixel >> 24;
    if (opacity == 0 || opacity == 255) return pixel;
    auto part = [&](int shift) { return std::min(255u, (pixel >> shift & 255) * 255 / opacity) << shift; };
    return part(0) | part(8) | part(16) | opacity << 24;
}

// The picture between its pixels, each counted as much as it can be seen.
static Pixel Sample(const Picture& picture, float x, float y) {
    x = std::clamp(x - 0.5f, 0.0f, float(picture.Width() - 1));
    y = std::clamp(y - 0.5f, 0.0f, float(picture.Height() - 1));
    const int left = int(x), top = int(y);
    const int right = std::min(left + 1, picture.Width() - 1), low = std::min(top + 1, picture.Height() - 1);
    const auto fx = Pixel((x - float(left)) * 16), fy = Pixel((y - float(top)) * 16);
    const Pixel texels[] = {picture.Row(top)[left], picture.Row(top)[right], picture.Row(low)[left],
                            picture.Row(low)[right]};
    if (texels[0] == texels[1] && texels[0] == texels[2] && texels[0] == texels[3]) return texels[0];
    const Pixel shares[] = {(16 - fx) * (16 - fy), fx * (16 - fy), (16 - fx) * fy, fx * fy};
    Pixel opacity = 0, sum[3]{};
    for (int i = 0; i < 4; ++i) {
        const Pixel weight = shares[i] * (texels[i] >> 24);
        opacity += weight;
        for (int c = 0; c < 3; ++c) sum[c] += (texels[i] >> (8 * c) & 255) * weight;
    }
    if (!opacity) return 0;
    return sum[0] / opacity | sum[1] / opacity << 8 | sum[2] / opacity << 16 | opacity >> 8 << 24;
}

// ---- quads ----

void Raster::Draw(const Painter& painter, Color background) {
    smaller.Trim();
    const std::span all(target->Row(0), std::size_t(target->Width()) * std::size_t(target->Height()));
    std::fill(all.begin(), all.end(), background.a > 0 ? Picture::ToPixel(background) | 0xff000000 : 0);
    for (auto& batch : painter.Batches()) Draw(painter, batch);
    if (background.a <= 0)
        for (Pixel& pixel : all) pixel = Undimmed(pixel);
    target->Changed();
}

void Raster::Draw(const Painter& painter, const Batch& batch) {
    const Span clip{std::max(batch.left, 0), std::max(batch.top, 0), std::min(batch.right, target->Width()),
                    std::min(batch.bottom, target->Height())};
    for (auto i = batch.first; i < batch.end; ++i) {
        const Quad& q = painter.Quads()[i];
        const float share = std::min((q.right - q.left) / std::max(1.0f, q.u1 - q.u0),
                                     (q.bottom - q.top) / std::max(1.0f, q.v1 - q.v0));
        const int level = batch.picture && !batch.picture->isMask ? Smaller::LevelFor(share) : 0;
        const Picture* picture = batch.picture ? &smaller.Of(*batch.picture, level) : nullptr;
        const float scale = 1 / float(1 << level);
        if (q.turn >= 0) {
            Turned(clip, q, painter.Turns()[std::size_t(q.turn)], picture, scale);
            continue;
        }
        const Span span{std::max(clip.left, int(q.left)), std::max(clip.top, int(q.top)),
                        std::min(clip.right, int(q.right)), std::min(clip.bottom, int(q.bottom))};
        if (span.left >= span.right || span.top >= span.bottom) continue;
        const bool whole = q.right - q.left == q.u1 - q.u0 && q.bottom - q.top == q.v1 - q.v0 &&
                           q.u0 == std::floor(q.u0) && q.v0 == std::floor(q.v0);
        if (!picture)
            Fill(span, q.color);
        else if (!whole && picture->isMask)
            StretchMask(span, q, *picture);
        else if (!whole)
            Stretch(span, q, *picture, scale);
        else if (picture->isMask)
            Stamp(span, q, *picture);
        else
            Copy(span, q, *picture);
    }
}

void Raster::Fill(const Span& s, Pixel color) {
    for (int y = s.top; y < s.bottom; ++y) {
        Pixel* row = target->Row(y);
        if (color >> 24 == 255)
            std::fill(row + s.left, row + s.right, color);
        else
            for (int x = s.left; x < s.right; ++x) Put(row[x], color);
    }
}

// Letters and corners: one colour, more or less of it.
void Raster::Stamp(const Span& s, const Quad& q, const Picture& picture) {
    const Pixel strength = Factor(q.color >> 24);
    for (int y = s.top; y < s.bottom; ++y) {
        const Pixel* from = picture.Row(y - int(q.top) + int(q.v0)) + int(q.u0) - int(q.left);
        Pixel* row = target->Row(y);
        for (int x = s.left; x < s.right; ++x)
            if (const Pixel cover = from[x] >> 24) row[x] = Mixed(row[x], q.color, Factor(cover) * strength >> 8);
    }
}

void Raster::Copy(const Span& s, const Quad& q, const Picture& picture) {
    for (int y = s.top; y < s.bottom; ++y) {
        const Pixel* from = picture.Row(y - int(q.top) + int(q.v0)) + int(q.u0) - int(q.left);
        Pixel* row = target->Row(y);
        for (int x = s.left; x < s.right; ++x) Put(row[x], q.color == 0xffffffff ? from[x] : Times(from[x], q.color));
    }
}

// The sides of a shadow have the same pixel all along one direction; so most of the work is done once.
void Raster::StretchMask(const Span& s, const Quad& q, const Picture& picture) {
    const float stepX = (q.u1 - q.u0) / (q.right - q.left), stepY = (q.v1 - q.v0) / (q.bottom - q.top);
    const bool alongX = q.u1 - q.u0 <= 1, alongY = q.v1 - q.v0 <= 1;
    const Pixel strength = Factor(q.color >> 24);
    auto cover = [&](float x, float y) {
        const float u = alongX ? q.u0 + 0.5f : q.u0 + (x + 0.5f - q.left) * stepX;
        const float v = alongY ? q.v0 + 0.5f : q.v0 + (y + 0.5f - q.top) * stepY;
        return Factor(Sample(picture, u, v) >> 24) * strength >> 8;
    };
    std::vector<Pixel> covers(std::size_t(s.right - s.left));
    for (int y = s.top; y < s.bottom; ++y) {
        if (alongX)
            std::fill(covers.begin(), covers.end(), cover(0, float(y)));
        else if (y == s.top || !alongY)
            for (int x = s.left; x < s.right; ++x) covers[std::size_t(x - s.left)] = cover(float(x), float(y));
        Pixel* row = target->Row(y) + s.left;
        for (std::size_t x = 0; x < covers.size(); ++x) row[x] = Mixed(row[x], q.color, covers[x]);
    }
}

void Raster::Stretch(const Span& s, const Quad& q, const Picture& picture, float scale) {
    const float stepX = (q.u1 - q.u0) / (q.right - q.left) * scale, stepY = (q.v1 - q.v0) / (q.bottom - q.top) * scale;
    for (int y = s.top; y < s.bottom; ++y) {
        const float v = q.v0 * scale + (float(y) + 0.5f - q.top) * stepY;
        Pixel* row = target->Row(y);
        for (int x = s.left; x < s.right; ++x)
            Put(row[x], Times(Sample(picture, q.u0 * scale + (float(x) + 0.5f - q.left) * stepX, v), q.color));
    }
}

// Each pixel asks where it lies in the turned rectangle.
void Raster::Turned(const Span& clip, const Quad& q, const Turn& turn, const Picture* picture, float scale) {
    const float whole = turn.right.x * turn.down.y - turn.right.y * turn.down.x;
    if (whole == 0 || q.right <= q.left || q.bottom <= q.top) return;
    const Vec2 corners[] = {turn(q.left, q.top), turn(q.right, q.top), turn(q.left, q.bottom), turn(q.right, q.bottom)};
    Vec2 min = corners[0], max = corners[0];
    for (auto& c : corners) {
        min = {std::min(min.x, c.x), std::min(min.y, c.y)};
        max = {std::max(max.x, c.x), std::max(max.y, c.y)};
    }
    const Span s{std::max(clip.left, int(std::floor(min.x))), std::max(clip.top, int(std::floor(min.y))),
                 std::min(clip.right, int(std::ceil(max.x))), std::min(clip.bottom, int(std::ceil(max.y)))};
    for (int y = s.top; y < s.bottom; ++y)
        for (int x = s.left; x < s.right; ++x) {
            const Vec2 d = Vec2{float(x) + 0.5f, float(y) + 0.5f} - turn.origin;
            const Vec2 at{(d.x * turn.down.y - d.y * turn.down.x) / whole,
                          (d.y * turn.right.x - d.x * turn.right.y) / whole};
            if (at.x < q.left || at.x >= q.right || at.y < q.top || at.y >= q.bottom) continue;
            const float u = q.u0 + (q.u1 - q.u0) * (at.x - q.left) / (q.right - q.left);
            const float v = q.v0 + (q.v1 - q.v0) * (at.y - q.top) / (q.bottom - q.top);
            Put(target->Row(y)[x], picture ? Times(Sample(*picture, u * scale, v * scale), q.color) : q.color);
        }
}

}  // namespace engine
