// The requests: those that the player has received, to accept or refuse, and those that the player has sent.
#pragma once
#include "friends/data/FriendKinds.h"
#include "friends/tabs/FriendDialogStateBase.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Friend {

class FriendDialogApprovalState : public FriendDialogStateBase {
    DESCRIBED

  private:
    void OnEnter() override;
    void onResetTableView();
    // The same for somebody who may outlive the tab.
    std::function<void()> Rebuild();
    FriendRow RowOf(const IFriendInfo& other, bool isReceived);
    Task<> OnApproval(std::string friendId, std::string name);
    Task<> Drop(std::string friendId, bool isReceived);
    Task<> Refresh();

    Ref<SegmentController> tabs;
};

}  // namespace ZQ::Friend
