/*
 * Compares the screen with the design's base size, and turns the safe area's pixels into anchors
 * from 0 to 1. Each call reads the screen anew, so a caller that keeps a result must ask again
 * after a change.
 */
#include "ui/widgets/Display.h"

#include "engine/canvas/Screen.h"
#include "engine/core/App.h"

namespace Nuvo {

using engine::Vec2;

static Vec2 ScreenSize() { return engine::The<engine::Screen>().Size(); }

float Display::MatchWidthOrHeight() {
    const Vec2 size = ScreenSize();
    return size.x * BaseSize.y >= size.y * BaseSize.x ? 1 : 0;
}

float Display::CanvasScale(float heightMatch) {
    const Vec2 size = SafeArea::Pixels().size;
    // Mixing logarithms blends the ratios by multiplication: 1 and 4 at 0.5 give 2, not 2.5. A
    // match of 0 or 1 picks one ratio alone.
    return std::exp2(engine::Mix(std::log2(size.x / BaseSize.x), std::log2(size.y / BaseSize.y), heightMatch));
}

Vec2 Display::AspectScaleScreen() {
    const Vec2 size = ScreenSize();
    return {size.x / BaseSize.x, size.y / BaseSize.y};
}

float Display::AspectScale() {
    const Vec2 scale = AspectScaleScreen();
    return std::max(scale.x, scale.y);
}

engine::Box SafeArea::Pixels() { return engine::The<engine::Screen>().SafeArea(); }

bool SafeArea::IsNotch() {
    const Vec2 lost = ScreenSize() - Pixels().size;
    return std::abs(lost.x) > 1 || std::abs(lost.y) > 1;
}

Vec2 SafeArea::AnchorMin() {
    const Vec2 size = ScreenSize(), min = Pixels().min;
    const Vec2 share{min.x / size.x, min.y / size.y};
    return IsNotch() ? share * (1 - OutOffset) : share;
}

Vec2 SafeArea::AnchorMax() {
    const Vec2 size = ScreenSize(), max = Pixels().Max();
    const Vec2 share{max.x / size.x, max.y / size.y};
    // With an inset of 0.05 on this side the anchor moves from 0.95 to 0.965.
    return IsNotch() ? share + (Vec2{1, 1} - share) * OutOffset : share;
}

}  // namespace Nuvo
