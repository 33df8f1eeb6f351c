/*
 * Tells the player of rewards, one dialog after another. ShowEach puts a notice into the shared
 * IllustCardEnhanceRewardDC and opens the dialog, whose OnShow reads it from there. It then waits
 * for OnClose or OnMission before it takes the next. As there is one shared place for the notice,
 * the dialogs have to follow each other. The result is true if the player chose the mission
 * button, and the notices that remain are then dropped.
 */
#include "cards/training/IllustCardEnhanceReward.h"

#include "content/picturebook/PictureBookDataController.h"
#include "engine/canvas/Button.h"
#include "engine/scene/Copy.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnhanceReward, Nuvo::UI::DialogPanel,
                FIELDS(captionTxt, itemSection, skillEnhanceSection, skillOpenSection, imageSection, skillBefore,
                       skillAfter, skillOpened, achievedPart, achievedImageTxt, achievedStoryTxt, confirmPart,
                       confirmImageTxt, confirmStoryTxt, itemOriginal, missionBtn),
                ACTIONS(OnClose, OnMission))

Task<bool> IllustCardEnhanceReward::ShowEach(std::vector<RewardNotice> notices) {
    for (auto& notice : notices) {
        // Comparing addresses finds the first notice, which needs no pause before it. The guard
        // lives to the end of this block, so just for the pause.
        if (&notice != &notices.front()) {
            InputGuard guard;
            co_await engine::Seconds{0.5};
        }
        // The cast assigns only the notice part of the controller. It must happen before the
        // dialog is shown, because OnShow reads it.
        static_cast<RewardNotice&>(IllustCardEnhanceRewardDC::Instance()) = notice;
        const auto dialog = co_await PanelController::ShowTask<IllustCardEnhanceReward>();
        if (!dialog) break;
        // Both buttons end the same wait; the value tells them apart.
        const auto closed = engine::FromCallback<bool>([&](engine::Callback<bool> end) {
            dialog->m_CloseAction = [end] { end(false); };
            dialog->m_MissionAction = [end] { end(true); };
        });
        const bool isToMission = co_await closed;
        if (isToMission) co_return true;
    }
    co_return false;
}

void IllustCardEnhanceReward::OnShow() {
    const RewardNotice& notice = IllustCardEnhanceRewardDC::Instance();
    const RewardCategory category = notice.Category;
    const bool isOfSkill = category == RewardCategory::SKILL_ENHANCE || category == RewardCategory::SKILL_OPEN;
    captionTxt->text = Localized(isOfSkill                            ? "CardRewardSkillAhead"
                                 : notice.Type == RewardType::CONFIRM ? "IllustCardDetailLevelUpRewardTxt"
                                                                      : "IllustCardRewardDecTxt");
    // Items from an earlier showing would otherwise stay beside the new ones.
    itemSection->DestroyChildren();
    itemSection->SetActive(category == RewardCategory::ITEM);
    skillEnhanceSection->SetActive(category == RewardCategory::SKILL_ENHANCE);
    skillOpenSection->SetActive(category == RewardCategory::SKILL_OPEN);
    imageSection->SetActive(category == RewardCategory::IMAGE_CHANGE);
    // Off by default; only ShowPictureAndStory below may turn it on.
    missionBtn->SetActive(false);

    if (category == RewardCategory::ITEM) ShowItems(notice.ItemRewardList);
    if (category == RewardCategory::IMAGE_CHANGE) ShowPictureAndStory(notice);
    if (notice.OpenSkillInfo) skillOpened->Set(*notice.OpenSkillInfo, "IllustCardDeckBuffValue_004");
    if (notice.EnhanceSkillList) {
        skillBefore->Set(notice.EnhanceSkillList->first);
        skillAfter->Set(notice.EnhanceSkillList->second);
    }
}

void IllustCardEnhanceReward::ShowItems(const RewardRows& rewards) {
    for (auto& reward : rewards) {
        const auto item = engine::Instantiate(*itemOriginal, *itemSection);
        item->SetActive(true);
        ResIcon::Create(item)->Set(std::make_shared<ResIconData>(reward->res_type, reward->res_id, reward->res_amount));
        const auto tapArea = item->GetInChildren<engine::Button>();
        // The icon was just added to the item, so the button is moved behind it in the order of
        // children to lie on top and get the touch.
        tapArea->node->SetAsLast();
        // The listener keeps its own copy of the row, since the next notice overwrites the shared
        // list that the loop runs over.
        tapArea->onClick.AddListener(
            *item, [reward] { engine::The<UiHooks>().openItemDetail(reward->res_type, reward->res_id); });
        PictureBook::PictureBookDataController::Instance().SetSee(reward->res_type, reward->res_id);
    }
}

void IllustCardEnhanceReward::ShowPictureAndStory(const RewardNotice& notice) {
    const bool isReceived = notice.Type == RewardType::RECEIVED;
    achievedPart->SetActive(isReceived);
    confirmPart->SetActive(!isReceived);
    (isReceived ? achievedImageTxt : confirmImageTxt)->SetActive(notice.IsChangeImage);
    (isReceived ? achievedStoryTxt : confirmStoryTxt)->SetActive(notice.IsStoryOpen);
    // A preview offers no way to the story; the button needs one that has really been received.
    missionBtn->SetActive(isReceived && notice.IsStoryOpen);
}

void IllustCardEnhanceReward::OnClose() {
    // The other action is dropped first, so that a dialog gives one answer only.
    m_MissionAction = nullptr;
    DialogPanel::OnReturnBtn();
    // The action is emptied before the call, because it wakes ShowEach, which may set new actions
    // on a dialog. Clearing afterwards could wipe those.
    if (const auto action = std::exchange(m_CloseAction, nullptr)) action();
}

// The mirror of OnClose: the panel goes back first, and then the wait in ShowEach ends with true.
void IllustCardEnhanceReward::OnMission() {
    m_CloseAction = nullptr;
    DialogPanel::OnReturnBtn();
    if (const auto action = std::exchange(m_MissionAction, nullptr)) action();
}

}  // namespace ZQ::IllustCardAlbum
