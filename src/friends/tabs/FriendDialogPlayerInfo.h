// The player's own block beside the friend list and the ranking, with the place that the player has there.
#pragma once
#include "engine/canvas/Label.h"
#include "friends/dialogs/FriendAvatar.h"

namespace ZQ::Friend {

class FriendDialogPlayerInfo : public Nuvo::UI::UIComponent {
  public:
    // The place counts from 1; with 0 there is no crown.
    void Set(int place);
    DESCRIBED

  private:
    Ref<FriendAvatar> Avatar;
    Ref<engine::Image> Crown;
    Ref<engine::Label> Name, LikeNum, Rank, CrownNum;
};

}  // namespace ZQ::Friend
