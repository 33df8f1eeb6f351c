/*
 * Turns a list of rewards, or the server's last answer if no list is given, into icons that pop up
 * in a dialog. Show builds the data first and opens the dialog only if it holds a reward. OnShow
 * then starts Fill, which makes the icons over several frames through Add. The data carries
 * wasShown from one showing to the next, so that Fill can tell a first showing from a return.
 */
#include "ui/resources/RewardDialog.h"

#include "protocol/GameModel.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

DESCRIBE_LAYOUT(RewardDialog, Nuvo::UI::ChildPanel, FIELDS(iconRt, confetti), ACTIONS())

// First what came as it was named, then what it was turned into, then stories.
static RewardDialog::Rewards LastAnswer() {
    std::vector<ResIcon::Data> icons;
    auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->ApiInfo) return icons;
    const auto& info = *model->ApiInfo;
    for (const bool isChange : {false, true})
        for (auto& change : info.ResourceChange)
            if (change->IsChange == isChange)
                icons.push_back(
                    isChange ? std::make_shared<ResIconData>(change->ChangeResType, change->ChangeResId,
                                                             change->ChangeAmount)
                             : std::make_shared<ResIconData>(change->GetResType, change->GetResId, change->GetAmount));
    for (const int story : info.RealRewardStories)
        icons.push_back(std::make_shared<ResIconData>(EResourceType::Story, story, 0));
    return icons;
}

RewardDialogData::RewardDialogData(RewardDialog::Rewards rewardList)
    : ResRewardList(rewardList ? std::move(rewardList) : LastAnswer()) {
    // Five rewards give a height of 510, six give 740. It grows no further: twenty get 740 as
    // well.
    constexpr std::size_t InARow = 5;
    OverrideSize = {1180, ResRewardList.size() <= InARow ? 510.0f : 740.0f};
}

void RewardDialog::Show(Rewards rewardList, std::function<void()> callback) {
    auto data = std::make_shared<RewardDialogData>(std::move(rewardList));
    if (data->IsReward())
        DialogController::Simple::Show(data, {ParentBtn(EBtnSprite::CLOSE, std::move(callback))});
    else if (callback)
        callback();
}

void RewardDialog::OpenDetailDialog(EResourceType mType, int mId) { engine::The<UiHooks>().openItemDetail(mType, mId); }

void RewardDialog::OnShow() { Go(Fill()); }

Task<> RewardDialog::Fill() {
    constexpr int InOneFrame = 4;
    auto& data = Data<RewardDialogData>();
    const bool isNew = !std::exchange(data.wasShown, true);
    if (confetti) confetti->SetActive(isNew);
    const auto rewards = data.ResRewardList;
    int made = 0;
    for (auto& reward : rewards) {
        // A wait comes before the first icon, the fifth, the ninth and so on, where made is 0, 4
        // and 8. Nine rewards take three waits.
        if (made++ % InOneFrame == 0) co_await engine::Frames{1};
        Add(reward, isNew);
    }
}

void RewardDialog::Add(ResIcon::Data reward, bool isNew) {
    auto icon = ResIcon::Create(iconRt);
    if (!icon) return;
    icon->Set(reward);
    // Type and id are copied into the callback. Capturing the reward itself would make it own a
    // pointer to itself, and it would never be freed.
    reward->Param.callBack = [type = reward->mType, id = reward->mId] { OpenDetailDialog(type, id); };
    if (!isNew) return;
    engine::Tween::Of<ResIcon, float>(*icon, 0.3, 0.2f, 1, [icon](float s) {
        icon->node->SetLocalScale({s, s, 1});
    }).SetEase(engine::Ease::OutBack);
}

}  // namespace ZQ
