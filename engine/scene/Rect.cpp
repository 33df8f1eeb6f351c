/*
 * Works out a rectangle's size and place from its anchors on demand, climbing from parent to
 * parent, so nothing stored needs refreshing when a parent changes.
 */
#include "engine/scene/Rect.h"

namespace engine {

DESCRIBE_LAYOUT(Rect, Component, FIELDS(anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta), ACTIONS())

void Rect::SetOffsets(Vec2 min, Vec2 max) {
    sizeDelta = max - min;
    anchoredPosition = min + sizeDelta * pivot;
}

void Rect::Stretch(float margin) {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    SetOffsets({margin, margin}, {-margin, -margin});
}

void Rect::SetSize(Vec2 wanted) {
    const Rect* above = Above();
    // Size solved for the delta: under a parent 400 wide with anchors 0 and 1, a wanted width of
    // 300 gives -100.
    SetSizeDelta(above ? wanted - above->Size() * (anchorMax - anchorMin) : wanted);
}

Vec2 Rect::Size() const {
    if (anchorMin == anchorMax) return sizeDelta;
    const Rect* above = Above();
    return above ? above->Size() * (anchorMax - anchorMin) + sizeDelta : sizeDelta;
}

// Where the pivot stands among the anchors, relative to the parent's pivot.
static Vec2 AnchorPoint(const Rect& rect, const Rect* above) {
    if (!above) return {};
    const Vec2 among = rect.AnchorMin() + (rect.AnchorMax() - rect.AnchorMin()) * rect.Pivot();
    // With both anchors at 1 and a parent 400 wide with pivot 0.5, this is 400 * (1 - 0.5) = 200.
    return above->Size() * (among - above->Pivot());
}

Vec2 Rect::LocalPosition() const { return AnchorPoint(*this, Above()) + anchoredPosition; }

void Rect::SetLocalPosition(Vec2 p) { SetAnchoredPosition(p - AnchorPoint(*this, Above())); }

}  // namespace engine
