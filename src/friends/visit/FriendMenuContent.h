// The visiting menu in the room of another player, friend or not.
#pragma once
#include "friends/visit/IFriendMenuContentData.h"

namespace ZQ::Friend {

class FriendMenuContent final : public IFriendMenuContentData {
  public:
    ~FriendMenuContent() override { randomVisitDelay.Disconnect(); }
    void SetUp(Ref<BaseFriendMenuContent> view) override;
    void LikeAction() override;
    void HelpAction() override;
    void FriendProfileAction() override;
    void RandomJumpAction() override;
    void TogetherCookingAction() override;

  private:
    void ShowWhatIsLeft();
    void HoldRandomVisit();

    engine::Connection randomVisitDelay;
};

}  // namespace ZQ::Friend
