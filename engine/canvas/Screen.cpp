#include "engine/canvas/Screen.h"

#include "engine/media/Fonts.h"

namespace engine {

void Screen::Set(Vec2 pixels, float dotsPerInch, Box safeArea) {
    if (safeArea.size.x <= 0 || safeArea.size.y <= 0) safeArea = {{}, pixels};
    if (!(dotsPerInch > 0)) dotsPerInch = 160;
    if (pixels == size && dotsPerInch == dpi && safeArea == safe) return;
    size = pixels;
    dpi = dotsPerInch;
    safe = safeArea;
    changed.Emit();
}

// Those that have gone make room here, since without a display nothing may ever be drawn.
Signal<Painter&>& Screen::NewLayer(int order) {
    if (!isDrawing) std::erase_if(layers, [](Layer& layer) { return !layer.signal->HasListeners(); });
    return *layers.emplace_back(Layer{order, std::make_unique<Signal<Painter&>>()}).signal;
}

void Screen::Draw(Painter& painter) {
    The<Fonts>().Trim();
    isDrawing = true;
    std::stable_sort(layers.begin(), layers.end(), [](const Layer& a, const Layer& b) { return a.order < b.order; });
    for (std::size_t i = 0; i < layers.size(); ++i) layers[i].signal->Emit(painter);  // drawing may add some
    isDrawing = false;
}

}  // namespace engine
