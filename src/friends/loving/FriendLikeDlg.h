// What a like has earned: coins, and with a friend the affection that rises.
#pragma once
#include "friends/loving/FriendLovingState.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Friend {

class FriendLikeDlg : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<ResIcon> m_ResIcon;
    Ref<engine::Label> DesText, AddLovingPointTxt;
    Ref<FriendLovingState> LovingState;
    float NPC_LIKE_POSY = -50;
};

struct FriendLikeDlgData : Nuvo::UI::ChildData<FriendLikeDlg> {
    std::shared_ptr<ResIconData> resIConData;
    std::string DesText;
    bool IsNpc = false;
    // Of a friend, from before the like.
    std::string FriendId;
    int LovingId = 0;
    std::int64_t LovingPoint = 0;
};

}  // namespace ZQ::Friend
