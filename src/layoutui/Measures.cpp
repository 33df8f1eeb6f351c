#include "layoutui/Measures.h"

#include "frame/OrvelUIEngine.h"

namespace OrvelUI {

// From the height itself: lengths are cut to whole pixels, and a quotient that is a hair too small would cost one.
float ScreenSizeFactor() { return CameraSize().y > 0 ? CameraSize().y / 1080 : 1; }

Vec2 CameraSize() { return Flat(OrvelUIEngine::CONSTANTS().UI_CAMERA_SIZE_PX); }

Vec2 AnchorPoint(int anchor, Vec2 size) {
    if (anchor < 1 || anchor > 9) return {};
    return Vec2{float((anchor - 1) % 3 - 1), float(1 - (anchor - 1) / 3)} * size * 0.5f;
}

}  // namespace OrvelUI
