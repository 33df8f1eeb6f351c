/*
 * Keeps a pressed and an inside flag from pointer events and shows them on the target graphic
 * through Refresh, which has to follow each change of the flags. Sliding off a pressed control
 * shows it released, and sliding back shows it pressed again.
 */
#include "engine/canvas/Control.h"

#include "engine/canvas/Theme.h"

namespace engine {

DESCRIBE_LAYOUT(Control, Component, FIELDS(interactable, targetGraphic), ACTIONS())

void Control::SetInteractable(bool on) {
    interactable = on;
    if (!on) pressed = false;
    // There may be no node yet; OnEnable refreshes later.
    if (node) Refresh();
}

void Control::Refresh() {
    if (!targetGraphic) targetGraphic = node->Get<Graphic>();
    if (!targetGraphic) return;
    auto& theme = The<Theme>();
    targetGraphic->tint = IsPressed() ? theme.pressed : Color{};
    targetGraphic->paleness = interactable ? 0 : theme.paleness;
    targetGraphic->sink = IsPressed() ? targetGraphic->Lip() * 0.8f : 0;
}

void Control::OnDisable() {
    pressed = inside = false;
    Refresh();
}

void Control::OnPointerDown(PointerEvent&) {
    if (!IsInteractable()) return;
    pressed = true;
    Refresh();
}

void Control::OnPointerUp(PointerEvent&) {
    pressed = false;
    Refresh();
}

void Control::OnPointerEnter(PointerEvent&) {
    inside = true;
    Refresh();
}

void Control::OnPointerExit(PointerEvent&) {
    inside = false;
    Refresh();
}

}  // namespace engine
