// The one screen on which the player manages friends: five tabs around one list. Each tab is a state on the same node,
// and at most one of them is in force.
#pragma once
#include <array>

#include "friends/data/FriendKinds.h"
#include "friends/tabs/FriendDialogStateBase.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Friend {

class FriendDialogManager : public Nuvo::UI::ViewPanel {
  public:
    // As a tap on its button does.
    void Select(EFriendDialogTabEnum tab) { tabs->Index(int(tab)); }
    // Somebody in the list has turned out to be no friend or no visitor any more.
    static void RenewList();

    void OnAwake() override;
    void OnShowApiReq() override;
    void OnShow() override;
    DESCRIBED

  private:
    void SetTabEnum(int index);
    Task<> SetStateBase(EFriendDialogTabEnum tab);

    Ref<SegmentController> tabs;
    Ref<FriendList> TableViewObj;
    std::array<Ref<FriendDialogStateBase>, 5> states;  // by tab
};

}  // namespace ZQ::Friend
