/*
 * Draws staggered rows of puffs whose size grows as Progress falls from 1 to 0, starting at one
 * corner. At full cover, or without a ready picture, it fills the box with plain colour instead.
 */
#include "story/drama/stage/WipeImage.h"

#include "engine/canvas/Painter.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(WipeImage, Image, FIELDS(), ACTIONS())

void WipeImage::Paint(Painter& painter, Box box) {
    constexpr float Cell = 180, FullSize = Cell * 1.7f;
    constexpr float Lead = 0.55f;  // by which the first corner is ahead of the last
    const float cover = 1 - Progress;
    if (cover <= 0) return;
    if (cover >= 1 || !Shown() || !Shown()->picture->IsReady())
        return painter.Fill(box, color.WithAlpha(std::min(cover, 1.f)));

    const Color puff = color.WithAlpha(std::clamp(0.6f + Edge, 0.f, 1.f));
    for (int row = 0; float(row - 1) * Cell < box.size.y; ++row)
        for (float x = row % 2 ? -Cell / 2 : 0; x - Cell < box.size.x; x += Cell) {
            const Vec2 at{x, float(row) * Cell};
            const float way = std::clamp((at.x + box.size.y - at.y) / (box.size.x + box.size.y), 0.f, 1.f);
            // At a cover of 0.55 the first corner (way 0) is already at full size, while the last
            // (way 1) is just about to start; at 1 both are full.
            const float size = FullSize * std::clamp((cover - Lead * way) / (1 - Lead), 0.f, 1.f);
            const Vec2 extent{size, size};
            if (size > 0) painter.Draw(*Shown()->picture, Shown()->area, {box.min + at - extent * 0.5f, extent}, puff);
        }
}

}  // namespace ZQ
