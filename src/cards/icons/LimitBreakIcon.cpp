/*
 * Shows one mark of a row, and builds the row by copying its own node into a parent.
 */
#include "cards/icons/LimitBreakIcon.h"

#include "engine/scene/Copy.h"

namespace ZQ {

DESCRIBE_LAYOUT(LimitBreakIcon, Nuvo::UI::UIComponent, FIELDS(onImg, offImg), ACTIONS())

void LimitBreakIcon::Init(bool isOn) {
    onImg->SetActive(isOn);
    offImg->SetActive(!isOn);
}

void LimitBreakIcon::MakeRow(Node& parent, int upperLevel, int maxUpperLevel) const {
    parent.DestroyChildren();
    // With upperLevel 3 and maxUpperLevel 5 there are four marks, the first two lit; a maximum of
    // 1 leaves the row empty.
    for (int level = 1; level < maxUpperLevel; ++level) {
        const auto mark = engine::Instantiate(*node, parent);
        mark->SetActive(true);
        mark->Get<LimitBreakIcon>()->Init(level < upperLevel);
    }
}

}  // namespace ZQ
