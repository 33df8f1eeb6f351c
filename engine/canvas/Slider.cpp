/*
 * Keeps a value between two bounds and shows it by the anchors of a fill and a handle on a common
 * track. Fingers go through Follow, which turns a place on the track into a value, and on through
 * SetValue to Set. Set rounds, clamps, shows and tells, in that order.
 */
#include "engine/canvas/Slider.h"

#include "engine/canvas/Build.h"

namespace engine {

DESCRIBE_LAYOUT(Slider, Control,
                FIELDS(minValue, maxValue, wholeNumbers, vertical, value, fillRect, handleRect, onValueChanged),
                ACTIONS(SetValue))

void Slider::OnCreate() {
    if (!fillRect && !handleRect && node->Children().empty()) Furnish();
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // doesn't allow.
    value = std::clamp(value, minValue, std::max(minValue, maxValue));
    Show();
}

void Slider::Furnish() {
    // The track stops 30 short of both ends, which is half of the 60 that the handle measures
    // along it.
    const float thick = The<Theme>().barWidth * 1.5f, reach = 30;
    auto track = AddImage(*node, "Track", Look::Track);
    Rect& along = *track->node->GetRect();
    if (vertical) {
        along.SetAnchors({0.5f, 0}, {0.5f, 1});
        along.SetOffsets({-thick / 2, reach}, {thick / 2, -reach});
    } else {
        along.SetAnchors({0, 0.5f}, {1, 0.5f});
        along.SetOffsets({reach, -thick / 2}, {-reach, thick / 2});
    }
    fillRect = AddImage(*track->node, "Fill", Look::Fill)->node->GetRect();
    auto handle = AddImage(*track->node, "Handle", Look::Handle);
    handleRect = handle->node->GetRect();
    // Across the track the anchors already span its thickness, so that is taken off to make the
    // handle 60 there too.
    handleRect->SetSizeDelta(vertical ? Vec2{2 * reach - thick, 2 * reach} : Vec2{2 * reach, 2 * reach - thick});
    if (!targetGraphic) targetGraphic = handle;
}

float Slider::NormalizedValue() const {
    return maxValue > minValue ? std::clamp((value - minValue) / (maxValue - minValue), 0.0f, 1.0f) : 0;
}

void Slider::Set(float input, bool tell) {
    if (wholeNumbers) input = std::round(input);
    input = std::clamp(input, minValue, std::max(minValue, maxValue));
    const bool isNew = std::exchange(value, input) != input;
    Show();  // its bounds may be others now
    if (isNew && tell) onValueChanged.Invoke(value);
}

void Slider::Show() {
    const float n = NormalizedValue();
    // The fill reaches from 0 to n, while both anchors of the handle lie at n, so it keeps its
    // length.
    if (fillRect) fillRect->SetAnchors({0, 0}, vertical ? Vec2{1, n} : Vec2{n, 1});
    if (handleRect) {
        const Vec2 from = vertical ? Vec2{0, n} : Vec2{n, 0};
        handleRect->SetAnchors(from, vertical ? Vec2{1, n} : Vec2{n, 1});
    }
}

void Slider::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}

void Slider::OnPointerDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    const Ref<Rect> part = handleRect ? handleRect : fillRect;
    if (!IsInteractable() || !part || !part->node->Parent()->GetRect()) return;
    const Box track = part->node->Parent()->GetRect()->Local();
    // Measured on the parent, which stands still, and not on the part, which moves with the value.
    // From 0 to 10 on a track of 600, a finger at 150 gives 2.5.
    const Vec2 at = Canvas::ToLocal(*part->node->Parent(), event.position) - track.min;
    const float length = vertical ? track.size.y : track.size.x;
    if (length > 0)
        SetValue(minValue + (maxValue - minValue) * std::clamp((vertical ? at.y : at.x) / length, 0.0f, 1.0f));
}

}  // namespace engine
