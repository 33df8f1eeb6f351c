/*
 * Forwards button presses to a content object made for the kind of host. SetType must come before
 * OnSetShow, which passes m_Type to makeContent. While there is no content a press does nothing,
 * except for the back door, which goes straight to the visit slots.
 */
#include "friends/ZQFriendMenuPanel.h"

namespace ZQ {

using Friend::IFriendMenuContentData;

DESCRIBE_LAYOUT(ZQFriendMenuPanel, Nuvo::UI::ViewPanel, FIELDS(baseFriendMenuContent),
                ACTIONS(ButtonHandler_BackDoor, ButtonHandler_Like, ButtonHandler_Help, ButtonHandler_Friend,
                        ButtonHandle_RandomVisit))

void ZQFriendMenuPanel::OnShow() {
    // On a first showing the opener calls OnSetShow itself; only a return has to make the content
    // anew here.
    if (isReturn()) OnSetShow();
}

void ZQFriendMenuPanel::OnSetShow() {
    friendMenuContent = Friend::VisitSlots().makeContent(m_Type);
    if (friendMenuContent) friendMenuContent->SetUp(baseFriendMenuContent);
}

// The action may lead to another host, whose content replaces this one.
void ZQFriendMenuPanel::Press(void (IFriendMenuContentData::*action)()) {
    // The local copy of the pointer keeps the content alive until its action has ended.
    if (const auto content = friendMenuContent) (*content.*action)();
}

void ZQFriendMenuPanel::ButtonHandler_Friend() {
    if (m_Type == EFriendMenuType::Friend) Press(&IFriendMenuContentData::FriendProfileAction);
}

void ZQFriendMenuPanel::ButtonHandle_RandomVisit() {
    if (m_Type == EFriendMenuType::Friend) Press(&IFriendMenuContentData::RandomJumpAction);
}

}  // namespace ZQ
