/*
 * Shares one drag between a button and the list around it. The list gets the events from the start
 * and scrolls, while each move is measured against the point where the drag began. Once the move
 * qualifies, the list is put back, OnDragEvent is called once, and further moves no longer reach
 * the list until the drag ends.
 */
#include "ui/widgets/DragButton.h"

#include <numbers>

#include "frame/log/GDebug.h"

namespace Nuvo::UI {

using engine::PointerEvent;
using engine::Vec2;

DESCRIBE_ENUM(ManufactureOrderIconButton::DragMode, x, y, xy)
DESCRIBE_LAYOUT(ManufactureOrderIconButton, Nuvo_Button,
                FIELDS(OnDragEvent, dragMode, scrollRect, DIST_X_DRAG_EVENT, DIST_Y_DRAG_EVENT, DIST_XY_DRAG_EVENT,
                       angleRange),
                ACTIONS())

void ManufactureOrderIconButton::OnEnable() {
    Nuvo_Button::OnEnable();
    if (!scrollRect) scrollRect = node->GetInParents<engine::ScrollView>();
}

void ManufactureOrderIconButton::OnDisable() {
    Nuvo_Button::OnDisable();
    // A button switched off in mid-drag may not see the drag's end, and a flag left set would
    // swallow the next drag.
    isInvokedDragEvent = false;
}

void ManufactureOrderIconButton::OnPointerClick(PointerEvent& event) {
    if (!event.dragging) Nuvo_Button::OnPointerClick(event);
}

void ManufactureOrderIconButton::OnPointerUp(PointerEvent& event) {
    // A release on the button drops the callback, so a later exit doesn't call it.
    OnPointerExitDragingCallback = nullptr;
    Nuvo_Button::OnPointerUp(event);
}

void ManufactureOrderIconButton::OnPointerExit(PointerEvent& event) {
    Nuvo_Button::OnPointerExit(event);
    // From here on vertical travel counts from where the pointer left the button; x keeps its
    // start.
    originPosition.y = At(event).y;
    // Emptied before the call, so the callback may set a new one for the next exit.
    if (auto call = std::exchange(OnPointerExitDragingCallback, nullptr)) call();
}

// ---- drags ----

Vec2 ManufactureOrderIconButton::At(const PointerEvent& event) const {
    auto canvas = engine::Canvas::Of(*node);
    return canvas ? canvas->FromScreen(event.position) : event.position;
}

bool ManufactureOrderIconButton::Qualifies(Vec2 moved) const {
    switch (dragMode) {
        case DragMode::x: {
            const float angle = std::abs(std::atan2(moved.y, moved.x)) * 180 / std::numbers::pi_v<float>;
            if (std::abs(moved.x) <= DIST_X_DRAG_EVENT || angle > 90) return false;
            GDebug::Editor.LogFormat("angle: {0} - ({1:F1}, {2:F1}) - ({3:F1}, {4:F1})", angle, originPosition.x,
                                     originPosition.y, originPosition.x + moved.x, originPosition.y + moved.y);
            // The range is split evenly above and below: 75 allows 37.5 degrees each way. A move
            // of (100, 60) has about 31 degrees and passes, (100, 80) has about 39 and doesn't.
            return angle <= angleRange / 2;
        }
        case DragMode::y:
            return std::abs(moved.y) > DIST_Y_DRAG_EVENT;
        default:
            return moved.Length() > DIST_XY_DRAG_EVENT;
    }
}

void ManufactureOrderIconButton::OnPointerCatch(PointerEvent& event) {
    if (scrollRect) scrollRect->OnPointerCatch(event);
}

void ManufactureOrderIconButton::OnPointerBeginDrag(PointerEvent& event) {
    originPosition = At(event);
    if (!scrollRect) return;
    listPosition = scrollRect->content->AnchoredPosition();
    scrollRect->OnPointerBeginDrag(event);
}

void ManufactureOrderIconButton::OnPointerDrag(PointerEvent& event) {
    if (!isInvokedDragEvent && Qualifies(At(event) - originPosition)) {
        isInvokedDragEvent = true;
        if (scrollRect) {  // until now it has followed
            // The position is set last, after the list's own drag and any movement have ended, so
            // that neither shifts it again.
            scrollRect->OnPointerEndDrag(event);
            scrollRect->StopMovement();
            scrollRect->content->SetAnchoredPosition(listPosition);
        }
        OnDragEvent.Invoke();
    }
    if (isInvokedDragEvent || !scrollRect) return;
    event.pressed = scrollRect->node;
    scrollRect->OnPointerDrag(event);
}

void ManufactureOrderIconButton::OnPointerEndDrag(PointerEvent& event) {
    isInvokedDragEvent = false;
    if (scrollRect) scrollRect->OnPointerEndDrag(event);
}

}  // namespace Nuvo::UI
