// What another player's profile says of them, and the two tabs that turn between it and their deck.
#pragma once
#include "engine/canvas/Label.h"
#include "friends/dialogs/FriendAvatar.h"
#include "protocol/FriendRecords.h"
#include "ui/lists/TableView.h"

namespace ZQ::Friend {

class FriendProfilePanelProfileContent : public Nuvo::UI::UIComponent {
  public:
    void Set(const IFriendInfo& data, bool isRanking);
    DESCRIBED

  private:
    void SetAppealDeck(const List<FriendDeckInfo>& deck);

    Ref<FriendAvatar> Avatar;
    Ref<engine::Label> FriendRankNum, PlayerName, FriendId, LikeNum, IntroductionText, Birthday, TitleText, LastTimeTxt;
    Ref<TableView> appealDeckTableView;
};

// Each selected tab holds its page.
class ProfileAndAppealTab : public Nuvo::UI::UIComponent {
  public:
    void ClickProfileTab() { Turn(true); }
    void ClickAppealTab() { Turn(false); }
    // The profile is in front.
    bool CheckTab() const;
    DESCRIBED

  private:
    void Turn(bool toProfile);
    Ref<Node> UnSelectProfileTab, SelectProfileTab, UnSelectAppealTab, SelectAppealTab;
};

}  // namespace ZQ::Friend
