/*
 * Gives pickers a position and an item length that read the same in both directions, and resets
 * items for reuse.
 */
#include "ui/widgets/DrumRoll.h"

DESCRIBE_ENUM(DrumRollScroll::Direction, Vertical, Horizontal)
DESCRIBE_LAYOUT(DrumRollScroll, Component, FIELDS(parentObj, itemPrototype, itemCount, scrollRect, direction),
                ACTIONS())
DESCRIBE_LAYOUT(DrumRollItem, Component, FIELDS(uiText, uiBack, uiIcon, btn), ACTIONS())

float DrumRollScroll::anchoredPosition() const {
    const engine::Vec2 at = rectTransform().AnchoredPosition();
    // The vertical sign is turned: a y of -120 gives 120.
    return direction == Direction::Horizontal ? at.x : -at.y;
}

float DrumRollScroll::ItemScale() {
    // Below zero means not measured yet. The first length is kept, so later changes of the
    // prototype's size don't count.
    if (itemScale < 0 && itemPrototype)
        itemScale = direction == Direction::Horizontal ? itemPrototype->Size().x : itemPrototype->Size().y;
    return itemScale;
}

void DrumRollScroll::SetParent(bool isActive) {
    if (parentObj) parentObj->SetActive(isActive);
}

void DrumRollItem::UpdateItem(const std::string& count) {
    if (uiText) uiText->text = count;
    // Listeners of the former value go, so a new one must be added after this call.
    if (btn) btn->onClick.RemoveAllListeners();
}
