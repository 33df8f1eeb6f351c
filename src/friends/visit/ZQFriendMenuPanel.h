// Takes the hub's place during a visit. It picks the content for the kind of host, and hands it the view and the
// presses.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "friends/visit/IFriendMenuContentData.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

enum class EFriendMenuType { Friend, NPC };

class ZQFriendMenuPanel : public Nuvo::UI::ViewPanel {
  public:
    // Whoever opens the menu calls both, once it is shown.
    void SetType(EFriendMenuType type) { m_Type = type; }
    void OnSetShow();

    void OnShow() override;
    void OnUpdate() override;
    // Behind this menu lies the player's own hub, so the back key is the door.
    void OnReturnBtn() override { ButtonHandler_BackDoor(); }
    DESCRIBED

  private:
    using Content = Friend::IFriendMenuContentData;
    void ButtonHandler_BackDoor();
    void ButtonHandler_Like() { Press(&Content::LikeAction); }
    void ButtonHandler_Help() { Press(&Content::HelpAction); }
    void ButtonHandler_Friend() { Press(&Content::FriendProfileAction); }
    void ButtonHandle_CookingTogether() { Press(&Content::TogetherCookingAction); }
    void ButtonHandle_RandomVisit() { Press(&Content::RandomJumpAction); }
    void Press(void (Content::*action)());

    EFriendMenuType m_Type = EFriendMenuType::Friend;
    Ref<Friend::BaseFriendMenuContent> baseFriendMenuContent;
    Ref<engine::CanvasGroup> Host;
    std::shared_ptr<Content> friendMenuContent;
};

}  // namespace ZQ
