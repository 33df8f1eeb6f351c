/*
 * Works out how far the whole screen exceeds the design in canvas units, and applies that once to
 * an element's position and to its size or scale. The element is moved from the middle of the safe
 * area to the middle of the screen. The same canvas scale is given to the canvas itself by
 * CanvasScalerSetting, so both sides count in equal units.
 */
#include "ui/widgets/OutCanvasScaler.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Screen.h"
#include "frame/log/GDebug.h"
#include "ui/widgets/Display.h"

namespace Nuvo::UI {

using engine::Vec2;

DESCRIBE_ENUM(OutCanvasScaler::EScaleType, Scale, Pixcel)
DESCRIBE_LAYOUT(OutCanvasScaler, UIComponent, FIELDS(m_IsAspectScale, m_IsMax, m_EScaleType), ACTIONS())

// How much larger the screen is than the design, in canvas units.
static Vec2 Growth() { return Display::AspectScaleScreen() * (1 / Display::CanvasScale()); }

// From the middle of the screen to the middle of the area that panels keep to.
static Vec2 AreaPosition() {
    const Vec2 units = engine::The<engine::Screen>().Size() * (1 / Display::CanvasScale());
    // With 2400 units across, a left anchor of 0.035 and a right one of 1, the area's middle lies
    // 0.035 * 2400 / 2 = 42 units to the right.
    return (SafeArea::AnchorMin() - (Vec2{1, 1} - SafeArea::AnchorMax())) * units * 0.5f;
}

// On a 2400 x 1080 screen without insets the growth is (1.25, 1), so 1920 x 1080 becomes 2400 x
// 1080.
Vec2 OutCanvasScaleUtility::ToOutSizeDelta(const Rect& rt) { return rt.Size() * Growth(); }

Vec2 OutCanvasScaleUtility::ToOutScale(const Rect&, Vec2 scaleBase) { return Growth() * scaleBase; }

Vec2 OutCanvasScaleUtility::ToOutScaleAspect(const Rect&, bool isMax) {
    const Vec2 growth = Growth();
    const float by = isMax ? std::max(growth.x, growth.y) : std::min(growth.x, growth.y);
    return {by, by};
}

Vec2 OutCanvasScaleUtility::ToOutSizeDeltaAspect(const Rect& rt, bool isMax) {
    return ToOutScaleAspect(rt, isMax) * rt.Size();
}

Vec2 OutCanvasScaleUtility::ToOutCanvasSafeAreaPosition(const Rect& rt) { return rt.LocalPosition() - AreaPosition(); }

void OutCanvasScaler::OnCreate() {
    using Out = OutCanvasScaleUtility;
    auto& rt = rectTransform();
    // Counts from the present position, so a second run would shift the element again.
    rt.SetLocalPosition(Out::ToOutCanvasSafeAreaPosition(rt));
    if (m_EScaleType == EScaleType::Pixcel) {
        rt.SetSize(m_IsAspectScale ? Out::ToOutSizeDeltaAspect(rt, m_IsMax) : Out::ToOutSizeDelta(rt));
    } else {
        const auto now = node->LocalScale();
        // The aspect variant replaces the element's x and y scale, the other one multiplies it.
        const Vec2 scale = m_IsAspectScale ? Out::ToOutScaleAspect(rt, m_IsMax) : Out::ToOutScale(rt, {now.x, now.y});
        node->SetLocalScale({scale.x, scale.y, now.z});
    }
}

}  // namespace Nuvo::UI

namespace Nuvo {

DESCRIBE_LAYOUT(CanvasScalerSetting, UI::UIComponent, FIELDS(), ACTIONS())

void CanvasScalerSetting::Refresh() {
    if (auto canvas = node->Get<engine::Canvas>())
        canvas->scaleFactor = Display::CanvasScale();
    else
        GDebug::Error.Log("CanvasScalerが存在しません : " + node->name);
}

}  // namespace Nuvo
