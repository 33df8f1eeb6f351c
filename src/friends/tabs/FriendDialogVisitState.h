// The visitors: those who left a like, which the player collects here, and those who helped with the cooking.
#pragma once
#include "friends/tabs/FriendDialogStateBase.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Friend {

class FriendDialogVisitState : public FriendDialogStateBase {
  public:
    void Renew() override { MakeList(); }
    DESCRIBED

  private:
    void OnEnter() override;
    void MakeList();
    Task<> sendObtainAll();

    Ref<SegmentController> tabs;
    Ref<engine::Button> AllReceiveButton;
    Ref<engine::Label> LimitText;
};

}  // namespace ZQ::Friend
