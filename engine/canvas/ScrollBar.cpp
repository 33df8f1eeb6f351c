/*
 * Turns a value and a size, both 0 to 1, into the anchors of a handle. A finger's place on the
 * handle's parent becomes a value again by the reverse sum. A press notes its grip first and then
 * goes on as a drag, which subtracts that grip.
 */
#include "engine/canvas/ScrollBar.h"

#include "engine/canvas/Build.h"

namespace engine {

DESCRIBE_LAYOUT(ScrollBar, Control, FIELDS(vertical, value, size, handleRect, onValueChanged), ACTIONS(SetValue))

void ScrollBar::OnCreate() {
    if (!handleRect && node->Children().empty()) {
        if (!node->Get<Graphic>()) node->Add<Image>()->look = Look::Track;
        auto handle = AddImage(*node, "Handle", Look::Bar);
        handleRect = handle->node->GetRect();
        if (!targetGraphic) targetGraphic = handle;
    }
    Show();
}

void ScrollBar::SetSize(float s) {
    size = std::clamp(s, 0.0f, 1.0f);
    Show();
}

void ScrollBar::Set(float v, bool tell) {
    v = std::clamp(v, 0.0f, 1.0f);
    if (v == value) return;
    value = v;
    Show();
    if (tell) onValueChanged.Invoke(value);
}

void ScrollBar::Show() {
    if (!handleRect) return;
    // With value 0.5 and size 0.2 the handle reaches from 0.4 to 0.6; with value 1 it ends at 1.
    const float from = value * (1 - size), to = from + size;
    handleRect->SetAnchors(vertical ? Vec2{0, from} : Vec2{from, 0}, vertical ? Vec2{1, to} : Vec2{to, 1});
}

float ScrollBar::Along(const PointerEvent& event) const {
    const Rect* track = handleRect ? handleRect->node->Parent()->GetRect() : nullptr;
    if (!track) return 0;
    const Vec2 at = Canvas::ToLocal(*track->node, event.position) - track->Local().min;
    const Vec2 whole = track->Size();
    return vertical ? at.y / std::max(1.0f, whole.y) : at.x / std::max(1.0f, whole.x);
}

void ScrollBar::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    const float from = value * (1 - size);
    grip = Along(event) - from;
    if (grip < 0 || grip > size) grip = size / 2;  // beside the handle: it comes to the finger
    OnPointerDrag(event);
}

void ScrollBar::OnPointerDrag(PointerEvent& event) {
    // A handle that fills the track has nowhere to go, and 1 - size would be a division by zero
    // below.
    if (!IsInteractable() || size >= 1) return;
    SetValue((Along(event) - grip) / (1 - size));
}

}  // namespace engine
