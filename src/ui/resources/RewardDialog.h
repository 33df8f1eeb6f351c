// Shows the player what has just been received. Every request that gives something ends here.
//
//     RewardDialog::Show([this] { GoOn(); });      // what the last answer has brought
#pragma once
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"

namespace ZQ {

class RewardDialog final : public Nuvo::UI::ChildPanel {
  public:
    // None: what the last answer of the server has brought. Without any reward no dialog opens. The callback runs when
    // it is closed, or at once.
    using Rewards = List<ResIcon::Data>;
    static void Show(Rewards rewardList, std::function<void()> callback = nullptr);
    static void Show(std::function<void()> callback = nullptr) { Show(Rewards(), std::move(callback)); }
    static void OpenDetailDialog(EResourceType mType, int mId);

    void OnShow() override;
    DESCRIBED

  private:
    // The icons come a few at a time, so that a long list opens without a halt.
    Task<> Fill();
    void Add(ResIcon::Data reward, bool isNew);
    Ref<Node> iconRt, confetti;
};

class RewardDialogData final : public Nuvo::UI::ChildData<RewardDialog> {
  public:
    explicit RewardDialogData(RewardDialog::Rewards rewardList = {});
    bool IsReward() const { return ResRewardList && !ResRewardList.empty(); }
    RewardDialog::Rewards ResRewardList;
    bool wasShown = false;  // a dialog in front has closed: no second fanfare
};

}  // namespace ZQ
