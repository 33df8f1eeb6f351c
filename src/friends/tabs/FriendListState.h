// The first tab: the friends and the player, by friend points. Each friend can be liked, helped and visited from here.
#pragma once
#include "friends/tabs/FriendDialogPlayerInfo.h"
#include "friends/tabs/FriendDialogStateBase.h"

namespace ZQ::Friend {

class FriendListState : public FriendDialogStateBase {
  public:
    void OnCreate() override;
    void Renew() override { MakeList(); }
    DESCRIBED

  private:
    void OnEnter() override { MakeList(); }
    void MakeList();
    FriendRow RowOf(const IFriendInfo& other);
    Task<> RefrashPanel();
    Task<> onLikeApi(std::string friendId, std::string name);
    void OnHelpButton(const IFriendInfo& other);
    void SetBlockList();
    void SearchBtn();

    Ref<FriendDialogPlayerInfo> PlayerStateInfo;
    Ref<engine::Label> FriendCount, BlocklistCount;
    Ref<Node> AddFriendButton;
};

}  // namespace ZQ::Friend
