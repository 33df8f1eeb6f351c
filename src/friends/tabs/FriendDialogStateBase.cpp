/*
 * Puts a tab's controls, frame and list in place before OnEnter fills it; ShowRows drops rows that
 * come after the controls have been switched off.
 */
#include "friends/tabs/FriendDialogStateBase.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogStateBase, Nuvo::UI::UIComponent,
                FIELDS(controls, TableViewRect, panelBase, framePosition, frameSize), ACTIONS())

void FriendDialogStateBase::SetContent() {
    controls->SetActive(true);
    panelBase->SetAnchoredPosition(framePosition);
    panelBase->SetSize(frameSize);
    TableViewRect->node->SetActive(HasList());
    // Must be set before OnEnter, which may call ShowRows at once and so use the flag up.
    mIsRefresh = true;
    OnEnter();
}

void FriendDialogStateBase::ShowRows(const FriendRows& rows) {
    if (IsInForce()) TableViewRect->Show(rows, std::exchange(mIsRefresh, false));
}

}  // namespace ZQ::Friend
