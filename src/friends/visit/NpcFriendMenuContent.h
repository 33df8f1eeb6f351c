// The visiting menu in the room of the friend whom everybody has. That friend can be liked and helped once a game day.
#pragma once
#include "friends/visit/IFriendMenuContentData.h"

namespace ZQ::Friend {

class NpcFriendMenuContent final : public IFriendMenuContentData {
  public:
    explicit NpcFriendMenuContent(EPlayerAvatar avatar) : mPlayerAvater(avatar) {}
    void SetUp(Ref<BaseFriendMenuContent> view) override;
    void LikeAction() override;
    void HelpAction() override;

  private:
    EPlayerAvatar mPlayerAvater;
    std::string name;
};

}  // namespace ZQ::Friend
