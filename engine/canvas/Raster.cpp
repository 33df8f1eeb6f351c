/*
 * Repaints only those parts of the target that differ from the drawing before. Damage turns the
 * painter's quads into items and runs; a run is cleared unless it is covered, gets the items that
 * cross it in their order, and is then reported to the picture. Upright items go row by row,
 * resized ones through the resampler, and turned ones by mapping target pixels back into the quad.
 */
#include "engine/canvas/Raster.h"

#include "engine/canvas/Blend.h"

namespace engine {

using Pixel = Picture::Pixel;

void Raster::Draw(const Painter& painter, Color background) {
    resampler.Trim();
    // Any visible background is made fully opaque, so 0 can only mean the clear one, even for
    // black.
    const Pixel clear = background.a > 0 ? Picture::ToPixel(background) | 0xff000000 : 0;
    damage.Compare(painter, target->Width(), target->Height(), clear);
    target->isOpaque = clear != 0;
    int band = -1;
    for (const auto& [area, first, isCovered] : damage.runs) {
        // Runs with one top share a list of items, so they must come one after another and have
        // the same bottom.
        if (std::exchange(band, area.top) != area.top) {
            inBand.clear();
            for (std::size_t i = 0; i < damage.items.size(); ++i)
                if (damage.items[i].area.top < area.bottom && damage.items[i].area.bottom > area.top)
                    inBand.push_back(i);
        }
        for (int y = area.top; y < area.bottom && !isCovered; ++y)
            std::fill_n(target->Row(y) + area.left, area.Width(), clear);
        for (std::size_t i : inBand)
            if (const Area part = damage.items[i].area & area; i >= first && !part.IsEmpty())
                Draw(damage.items[i], part);
        for (int y = area.top; y < area.bottom && !clear; ++y) blend::Undim(target->Row(y) + area.left, area.Width());
        target->Changed(area.left, area.top, area.right, area.bottom);
    }
}

void Raster::Draw(const Damage::Item& item, const Area& area) {
    const Quad& q = *item.quad;
    // Row and Line both work from what Start has set, so a turned picture must never be marked
    // exact.
    if (item.picture && !item.isExact) resampler.Start(q, *item.picture);
    if (item.turn) return DrawTurned(item, area);
    const int left = area.left - int(q.left), count = area.Width();
    const bool isPlain = item.picture && item.picture->isOpaque && q.color == 0xffffffff;
    for (int y = area.top; y < area.bottom; ++y) {
        Pixel* onto = target->Row(y) + area.left;
        if (!item.picture) {
            blend::Fill(onto, count, q.color);
            continue;
        }
        const int row = y - int(q.top);
        const Pixel* from = item.isExact ? item.picture->Row(row + int(q.v0)) + int(q.u0) + left
                                         : resampler.Row(row, left, left + count);
        if (isPlain)
            std::copy_n(from, count, onto);
        else
            (item.isExact ? blend::Lay : blend::LayDimmed)(onto, from, count, q.color);
    }
}

// Narrows a stretch of steps to those at which `start + step * n` lies between 0 and `size`.
static void Narrow(float start, float step, float size, float& first, float& end) {
    if (std::abs(step) < 1e-6f) {
        // The value stays the same at all steps, so the whole stretch is in or out.
        if (start < 0 || start >= size) end = first;
        return;
    }
    // A start of -2, step 0.5 and size 4 give 4 and 12: steps 4 to 11 remain. A negative step
    // swaps the two.
    const float in = -start / step, out = (size - start) / step;
    first = std::max(first, std::ceil(std::min(in, out)));
    end = std::min(end, std::ceil(std::max(in, out)));
}

// Each row crosses the turned rectangle along a line.
void Raster::DrawTurned(const Damage::Item& item, const Area& area) {
    const Quad& q = *item.quad;
    const auto& [origin, right, down] = *item.turn;
    const float whole = right.x * down.y - right.y * down.x;
    // A quad squeezed to a line has no way back from target to quad; NaN ends here too.
    if (!(std::abs(whole) > 1e-9f)) return;
    const Vec2 step = Vec2{down.y, -right.y} * (1 / whole), stepDown = Vec2{-down.x, right.x} * (1 / whole);
    for (int y = area.top; y < area.bottom; ++y) {
        const Vec2 start = step * (0.5f - origin.x) + stepDown * (float(y) + 0.5f - origin.y) - Vec2{q.left, q.top};
        float first = float(area.left), end = float(area.right);
        Narrow(start.x, step.x, q.right - q.left, first, end);
        Narrow(start.y, step.y, q.bottom - q.top, first, end);
        if (!(first < end)) continue;
        Pixel* onto = target->Row(y) + int(first);
        const int count = int(end - first);
        if (item.picture)
            blend::LayDimmed(onto, resampler.Line(start + step * first, step, count), count, q.color);
        else
            blend::Fill(onto, count, q.color);
    }
}

}  // namespace engine
