// How the design of 1920 x 1080 units fits onto the screen that is there, and which part of that screen is free of
// notches and round corners.
#pragma once
#include "engine/core/Math.h"

namespace Nuvo {

struct Display {
    static constexpr engine::Vec2 BaseSize{1920, 1080};
    // 1 when the height decides (screens as wide as the design, or wider), else 0.
    static float MatchWidthOrHeight();
    // Pixels to a canvas unit: the design always fits into the safe area.
    static float CanvasScale() { return CanvasScale(MatchWidthOrHeight()); }
    static float CanvasScale(float heightMatch);
    static engine::Vec2 AspectScaleScreen();
    static float AspectScale();
};

// In shares of the screen. Phones with insets give a part of them back to the interface.
struct SafeArea {
    static constexpr float OutOffset = 0.3f;
    static engine::Box Pixels();
    static bool IsNotch();
    static engine::Vec2 AnchorMin();
    static engine::Vec2 AnchorMax();
};

}  // namespace Nuvo
