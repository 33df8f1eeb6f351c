// The ranking of the player and the friends, as the server has made it. It is asked for once in each opening, and again
// when friends have come or gone, or points have changed.
#pragma once
#include "friends/data/FriendRanking.h"
#include "friends/tabs/FriendDialogPlayerInfo.h"
#include "friends/tabs/FriendDialogStateBase.h"

namespace ZQ::Friend {

class FriendDialogRankingState : public FriendDialogStateBase {
  public:
    void Forget();
    DESCRIBED

  private:
    void OnEnter() override { Go(Enter()); }
    void Renew() override { OnEnter(); }
    Task<> Enter();
    void MakeList();

    Ref<FriendDialogPlayerInfo> playerInfo;
    Ref<engine::Label> MyRankingText;
    Records<PlayerFriendPointRankings> FriendRankingSaveList;
    std::vector<FriendRankingData> rankedFor;  // whom, with what points
};

}  // namespace ZQ::Friend
