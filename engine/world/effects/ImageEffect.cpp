/*
 * Runs a camera's drawing through the active effects on its node. The drawing goes into a frame
 * held by the first of them, each effect reads the picture before it and fills its own, and the
 * last is painted. Without an active effect the drawing goes straight to the painter.
 */
#include "engine/world/effects/ImageEffect.h"

#include "engine/canvas/Painter.h"
#include "engine/canvas/Raster.h"
#include "engine/scene/Node.h"

namespace engine {

void ImageEffect::OnDisable() { frame = nullptr, result = nullptr; }

void ImageEffect::Paint(const Node& camera, Painter& painter, Color background,
                        const std::function<void(Painter&)>& draw) {
    auto effects = camera.GetAll<ImageEffect>();
    std::erase_if(effects, [](auto& effect) { return !effect->IsActive(); });
    if (effects.empty()) return draw(painter);

    const Vec2 size = painter.Size();
    const auto blank = [size] { return std::make_shared<Picture>(int(size.x), int(size.y)); };
    auto& frame = effects.front()->frame;
    if (!frame || frame->Target()->Size() != size) frame = std::make_shared<Raster>(blank());
    Painter plain(size);
    draw(plain);
    frame->Draw(plain, background.WithAlpha(background.a >= 1 ? 1 : 0));

    const Picture* shown = frame->Target().get();
    for (auto& effect : effects) {
        // Each effect keeps its own picture between calls, so it never writes into the one it
        // reads.
        if (!effect->result || effect->result->Size() != size) effect->result = blank();
        effect->OnRenderImage(*shown, *effect->result);
        effect->result->Changed();
        shown = effect->result.get();
    }
    const Box all{{}, size};
    painter.Place({}, 1, all, 1);
    painter.Pale({}, 0);
    painter.Draw(*shown, all, all, {});
}

}  // namespace engine
