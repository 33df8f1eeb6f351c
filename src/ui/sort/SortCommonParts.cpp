/*
 * Shows and hides the list of orders; both ways of switching go through ShowSortPullDown, so list
 * and arrow change together.
 */
#include "ui/sort/SortCommonParts.h"

namespace ZQ {

DESCRIBE_LAYOUT(SortCommonParts, Component, FIELDS(sortMainButtonText, sortPullDownParent, pullDownStateImage),
                ACTIONS(HideSortPullDown))

void SortCommonParts::ShowSortPullDown(bool isOpen, const std::string& text) {
    sortPullDownParent->SetActive(isOpen);
    pullDownStateImage->node->SetLocalRotation(engine::Quat::Euler({0, 0, isOpen ? 180.0f : 0.0f}));
    if (!text.empty()) sortMainButtonText->text = text;
}

bool SortCommonParts::SwitchShowPullDown() {
    // The node's own flag is the state, so no second one can disagree.
    const bool isOpen = !sortPullDownParent->IsActiveSelf();
    ShowSortPullDown(isOpen);
    return isOpen;
}

}  // namespace ZQ
