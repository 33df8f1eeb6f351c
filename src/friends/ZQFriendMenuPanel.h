// Takes the hub's place during a visit. It picks the content for the kind of host, and hands it the view and the
// presses.
#pragma once
#include "friends/FriendMenuContent.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class ZQFriendMenuPanel : public Nuvo::UI::ViewPanel {
  public:
    // Whoever opens the menu calls both, once it is shown.
    void SetType(EFriendMenuType type) { m_Type = type; }
    void OnSetShow();

    void OnShow() override;
    DESCRIBED

  private:
    void ButtonHandler_BackDoor() { Friend::VisitSlots().leave(); }
    void ButtonHandler_Like() { Press(&Friend::IFriendMenuContentData::LikeAction); }
    void ButtonHandler_Help() { Press(&Friend::IFriendMenuContentData::HelpAction); }
    void ButtonHandler_Friend();
    void ButtonHandle_RandomVisit();
    void Press(void (Friend::IFriendMenuContentData::*action)());

    EFriendMenuType m_Type = EFriendMenuType::Friend;
    Ref<Friend::BaseFriendMenuContent> baseFriendMenuContent;
    std::shared_ptr<Friend::IFriendMenuContentData> friendMenuContent;
};

}  // namespace ZQ
