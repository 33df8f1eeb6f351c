/*
 * Shows the rewards of a completed rank, or another text when there is no reward. OnShowReward
 * leaves its arguments in the shared Completed before it opens the panel, and OnShow picks them up
 * there. The callback moves on into the panel and runs when the return button is pressed.
 */
#include "friends/loving/FriendLovingRewardDlg.h"

#include "frame/log/GDebug.h"
#include "frame/single/DataController.h"
#include "master/AffectionRows.h"
#include "master/RowsBy.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendLovingRewardDlg, Nuvo::UI::DialogPanel, FIELDS(IconParent, RewardText, NotRewardText), ACTIONS())

namespace {
// There is one instance for all calls, so a second call before the panel has opened replaces the
// values of the first.
struct Completed : Nuvo::DataController<Completed> {
    int groupId = 0;
    bool isReward = false;
    std::function<void()> onClose;
};
}  // namespace

void FriendLovingRewardDlg::OnShowReward(int groupId, bool isReward, std::function<void()> onClose) {
    auto& completed = Completed::Instance();
    completed.groupId = groupId;
    completed.isReward = isReward;
    completed.onClose = std::move(onClose);
    PanelController::Show<FriendLovingRewardDlg>([](Ref<FriendLovingRewardDlg> panel) {
        if (!panel) GDebug::Error.Log("Error Not FriendLovingRewardDlg");
    });
}

void FriendLovingRewardDlg::OnShow() {
    // The callback has left Completed by the time of a return; going on would overwrite onClose
    // with null and lose it.
    if (isReturn()) return;
    auto& completed = Completed::Instance();
    onClose = std::exchange(completed.onClose, nullptr);
    RewardText->SetActive(completed.isReward);
    NotRewardText->SetActive(!completed.isReward);
    IconParent->DestroyChildren();
    if (completed.isReward) Set(completed.groupId);
}

void FriendLovingRewardDlg::Set(int groupId) {
    const auto rewards = RowsBy<MLovingFriendReward>(groupId);
    // A group without rows is logged, and the panel opens without icons.
    if (rewards.empty()) GDebug::Error.LogFormat("Error ! MLovingFriendReward {0}", groupId);
    for (auto& row : rewards)
        ResIcon::Create(IconParent)->Set(std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount));
}

void FriendLovingRewardDlg::OnReturnBtn() {
    // Emptied before the call, so that a second press cannot run it again. It runs before the
    // panel closes.
    if (const auto action = std::exchange(onClose, nullptr)) action();
    DialogPanel::OnReturnBtn();
}

}  // namespace ZQ::Friend
