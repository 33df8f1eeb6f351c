/*
 * Each late update projects the target's offset point to a pixel, turns that into the parent's
 * coordinates and scales the widget with the camera's zoom.
 */
#include "town/panel/WorldPin.h"

#include "engine/world/Camera.h"

namespace ZQ {

DESCRIBE_LAYOUT(WorldPin, Nuvo::UI::UIComponent, FIELDS(target, offset, unitsInMetre), ACTIONS())

void WorldPin::OnStart() {
    camera = engine::Camera::Main();
    OnLateUpdate();
}

void WorldPin::OnLateUpdate() {
    if (!camera || !target) return;
    const engine::Placing parent = engine::Canvas::Where(*node->Parent());
    const engine::Vec2 pixel = camera->ToScreen(target->ToWorld(offset));
    rectTransform().SetAnchoredPosition(parent.Back({std::round(pixel.x), std::round(pixel.y)}));
    const float pixelsInMetre = camera->PixelSize().y / 2 / camera->orthographicSize;
    // With parent.ax at 1, 135 pixels in a metre give 135 / 67.5 = 2, the upper bound.
    const float scale = std::clamp(pixelsInMetre / parent.ax / unitsInMetre, 0.85f, 2.0f);
    node->SetLocalScale({scale, scale, 1});
}

}  // namespace ZQ
