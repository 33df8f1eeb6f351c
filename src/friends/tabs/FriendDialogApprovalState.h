// The requests: those that the player has received, to accept or refuse, and those that the player has sent.
#pragma once
#include "friends/data/FriendKinds.h"
#include "friends/tabs/FriendDialogStateBase.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Friend {

class FriendDialogApprovalState : public FriendDialogStateBase {
  public:
    void Renew() override { onResetTableView(); }
    DESCRIBED

  private:
    void OnEnter() override;
    void onResetTableView();
    FriendRow RowOf(const IFriendInfo& other, bool isReceived);
    Task<> OnApproval(std::string friendId, std::string name);
    Task<> Drop(std::string friendId, bool isReceived);
    // Asks for the lists anew. Also after a refusal, which brings none, although it says that they have changed.
    Task<> Refresh();
    // The same for a dialog, which may outlive the tab.
    std::function<void()> RefreshLater();

    Ref<SegmentController> tabs;
};

}  // namespace ZQ::Friend
