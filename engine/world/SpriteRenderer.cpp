/*
 * Draws a sprite, or a plain box of one unit while there is none, placed around its node by the
 * pivot.
 */
#include "engine/world/SpriteRenderer.h"

#include "engine/canvas/Painter.h"
#include "engine/core/App.h"

namespace engine {

DESCRIBE_LAYOUT(SpriteRenderer, Graphic, FIELDS((sprite, SetSprite), pixelsPerUnit, pivot, flipX, flipY, sortingOrder),
                ACTIONS())

void SpriteRenderer::SetSprite(std::string path) {
    sprite = std::move(path);
    shown = The<Sprites>().Find(sprite);
}

Box SpriteRenderer::Bounds() const {
    // 200 pixels at 100 per unit are 2 units, from -1 to 1 with a centred pivot.
    const Vec2 size = shown ? shown->area.size * (1 / std::max(pixelsPerUnit, 1e-3f)) : Vec2{1, 1};
    return {Vec2{} - size * pivot, size};
}

void SpriteRenderer::Paint(Painter& painter, Box) {
    // Mirrors about the node, not about the picture's middle.
    if (flipX || flipY) painter.Put({}, 0, {flipX ? -1.0f : 1.0f, flipY ? -1.0f : 1.0f});
    if (shown)
        painter.Draw(*shown->picture, shown->area, Bounds(), color * tint);
    else
        painter.Fill(Bounds(), color * tint);
}

}  // namespace engine
