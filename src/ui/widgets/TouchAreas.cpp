/*
 * Tells taps from drags to toggle an object, and tests the first touch against a rectangle in that
 * rectangle's own coordinates.
 */
#include "ui/widgets/TouchAreas.h"

#include "engine/canvas/Canvas.h"

DESCRIBE_LAYOUT(ShowAndHideMenu, Component, FIELDS(_canvas), ACTIONS())
DESCRIBE_LAYOUT(SwipeCanvasBase, Component, FIELDS(rectTransform), ACTIONS())

void ShowAndHideMenu::OnPointerClick(engine::PointerEvent& event) {
    // Only the straight distance from the start counts, so a finger that wanders off and comes
    // back still makes a tap.
    const float way = (event.position - event.start).Length();
    const bool isDrag = way >= float(engine::The<engine::Pointers>().DragThreshold());
    if (_canvas && !isDrag) _canvas->SetActive(!_canvas->IsActiveSelf());
}

bool SwipeCanvasBase::CheckCanvasInside() const {
    const auto& touches = engine::The<engine::Input>().Touches();
    if (touches.empty() || !rectTransform) return false;
    const engine::Vec2 at = engine::Canvas::ToLocal(*rectTransform->node, touches.front().position);
    const engine::Box area = rectTransform->Local();
    return at.x > area.min.x && at.y > area.min.y && at.x < area.Max().x && at.y < area.Max().y;
}
