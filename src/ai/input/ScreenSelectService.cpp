/*
 * Follows finger 0 from touch to release and keeps its first and latest position in pixels. The
 * same two points give the box drawn in each frame and the rectangle handed to onSelected at the
 * end. EasyInput's instance must exist before the constructor runs, since it is dereferenced
 * there.
 */
#include "ai/input/ScreenSelectService.h"

#include "ai/input/EasyInput.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Screen.h"
#include "engine/device/Desktop.h"

namespace Graywick::SceneControl {

using engine::Box;
using engine::The;
using engine::Vec2;

ScreenSelectService::ScreenSelectService() {
    EasyInput& input = *EasyInput::Instance();
    input.AddListener(scope, TouchType::TouchBegin, 0, [this](auto& e) {
        // The key counts only when the finger comes down; letting go of it later does not stop the
        // selection.
        mIsSelecting |= The<engine::Desktop>().isLeftControlHeld;
        mStartPos = mCurrentPos = e.currentTouch->startTouch.position;
    });
    input.AddListener(scope, TouchType::Touch, 0, [this](auto& e) { mCurrentPos = e.currentTouch->touch.position; });
    input.AddListener(scope, TouchType::TouchEnd, 0, [this](auto&) {
        // The flag is cleared first, so the selection is over before the callback runs, and also
        // when none is set.
        if (std::exchange(mIsSelecting, false) && onSelected) onSelected(Selection());
    });
    The<engine::Screen>().AddLayer(scope, std::numeric_limits<int>::max(), [this](engine::Painter& painter) {
        if (mIsSelecting) DrawSelectGUI(painter);
    });
}

bool ScreenSelectService::IsInSelectRect(Box rect, float x, float y) {
    return x > rect.min.x && x < rect.Max().x && y > rect.min.y && y < rect.Max().y;
}

// Works for a drag in any direction: from (300, 100) to (120, 180) the corner is (120, 100) and
// the size 180 by 80.
Box ScreenSelectService::Selection() const {
    const Vec2 span = mCurrentPos - mStartPos;
    return {{std::min(mStartPos.x, mCurrentPos.x), std::min(mStartPos.y, mCurrentPos.y)},
            {std::abs(span.x), std::abs(span.y)}};
}

void ScreenSelectService::DrawSelectGUI(engine::Painter& painter) const {
    constexpr engine::Color inside{0, 1, 0, 0.3f}, frame{0, 0, 0, 1};
    const Box box = Selection();
    painter.Place({}, 1, {{}, painter.Size()}, 1);
    painter.Fill(box, inside);
    // The far lines lie one pixel inside the edge: a box from 100 to 180 has them at 100 and 179.
    for (const float y : {box.min.y, box.Max().y - 1}) painter.Fill({{box.min.x, y}, {box.size.x, 1}}, frame);
    for (const float x : {box.min.x, box.Max().x - 1}) painter.Fill({{x, box.min.y}, {1, box.size.y}}, frame);
}

}  // namespace Graywick::SceneControl
