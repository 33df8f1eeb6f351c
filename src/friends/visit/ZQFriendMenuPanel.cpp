/*
 * Builds the content that suits the kind of host and passes the visiting menu's presses on to it.
 * SetType has to come before OnSetShow, which reads the type; a press before any content exists
 * does nothing. The door bypasses the content and goes straight to the visit service.
 */
#include "friends/visit/ZQFriendMenuPanel.h"

#include "friends/visit/FriendMenuContent.h"
#include "friends/visit/NpcFriendMenuContent.h"
#include "friends/visit/VisitService.h"
#include "ui/header/NormalHeader.h"

namespace ZQ {

DESCRIBE_LAYOUT(ZQFriendMenuPanel, Nuvo::UI::ViewPanel, FIELDS(baseFriendMenuContent, Host),
                ACTIONS(ButtonHandler_BackDoor, ButtonHandler_Like, ButtonHandler_Help, ButtonHandler_Friend,
                        ButtonHandle_CookingTogether, ButtonHandle_RandomVisit))

void ZQFriendMenuPanel::OnShow() {
    if (isReturn()) OnSetShow();
}

void ZQFriendMenuPanel::OnUpdate() { Header::NormalHeader::MakeWay(*Host); }

void ZQFriendMenuPanel::OnSetShow() {
    if (m_Type == EFriendMenuType::NPC)
        friendMenuContent = std::make_shared<Friend::NpcFriendMenuContent>(EPlayerAvatar::LUSANE);
    else
        friendMenuContent = std::make_shared<Friend::FriendMenuContent>();
    friendMenuContent->SetUp(baseFriendMenuContent);
}

void ZQFriendMenuPanel::ButtonHandler_BackDoor() { Friend::VisitService::SetBackOutDlg(); }

// The action may lead to another host, whose content replaces this one.
void ZQFriendMenuPanel::Press(void (Content::*action)()) {
    // The local copy keeps the content alive until its action has returned, even if OnSetShow
    // replaces the member meanwhile.
    if (const auto content = friendMenuContent) (*content.*action)();
}

}  // namespace ZQ
