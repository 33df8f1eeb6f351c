// Tells that a friendship has completed a rank, and shows what that gives.
#pragma once
#include <functional>

#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

class FriendLovingRewardDlg : public Nuvo::UI::DialogPanel {
  public:
    static void OnShowReward(int groupId, bool isReward, std::function<void()> onClose = nullptr);
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // its opener still waits
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void Set(int groupId);

    Ref<Node> IconParent, RewardText, NotRewardText;
    std::function<void()> onClose;
};

}  // namespace ZQ::Friend
