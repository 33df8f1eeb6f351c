/*
 * Shows what a dish cooked together has brought, by setting the skills from before the collecting
 * request against those after it. RememberBefore has to run ahead of that request and TakeAnswer
 * right behind it: the one keeps the old skills in PrevPlayerSkillData, the other stores the
 * friend results and waits for the new skills. OnShow then fills the skill part from the recipe
 * and the friend part from the relation to the other cook. A request for friendship goes out
 * through FriendAPIService.
 */
#include "friends/cooking/PairCookingResultSimpleChild.h"

#include "cards/decks/ECardSkillExtension.h"
#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/SkillUtility.h"
#include "protocol/PlayerSkillService.h"
#include "ui/panels/InputGuard.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::PairCooking {

using Friend::FriendAPIService;
using Friend::FriendDataController;
using ResultData = PairCookingResultChildData;

DESCRIBE_LAYOUT(PairCookingResultSimpleChild, Nuvo::UI::ChildPanel,
                FIELDS(userText, recipeText, skillPointText, skillNameText, lovingPointText, requestText, dishIcon,
                       skillIcon, Avatar, skillBlock, lovingBlock, requestButton, skillState, lovingState),
                ACTIONS(OnFriendRequest))

// ---- the data ----

void ResultData::RememberBefore() {
    auto& before = PrevPlayerSkillData::Instance();
    before.PrevPlayerSkillInfos = PlayerSkillService::Instance().playerSkillInfos;
    before.IsResultSkill = true;
    before.RankUpLevel = 0;  // that of the last result may be another skill's
}

Task<> ResultData::TakeAnswer() {
    // Both values are taken out of the answer before the wait below, since Answer() holds them
    // only until then.
    FriendDataController::Instance().MLovingFriendIdList = FriendAPIService::Answer().MLovingFriendIds;
    FriendDataController::Instance().AddLovingPoint = FriendAPIService::Answer().AddFriendLovingPoint;
    co_await PlayerSkillService::Instance().Update();
}

ResultData::PairCookingResultChildData(std::string friendId, std::string name, EPlayerAvatar avatar, int mPartyRecipeId)
    : FriendId(std::move(friendId)),
      FriendName(std::move(name)),
      Avatar(avatar),
      mPartyRecipe(MasterDataManage::Get<MPartyRecipe>(mPartyRecipeId)) {
    OverrideSize = {1200, 860};
    // An unknown id is only logged. The row stays empty, and OnShow hides the skill block instead
    // of reading from it.
    if (!mPartyRecipe) GDebug::Error.LogFormat("Error NUll MPartyRecipe  {0}", mPartyRecipeId);
}

// ---- the content ----

void PairCookingResultSimpleChild::OnShow() {
    const auto& data = Data<ResultData>();
    userText->text = Localized("PairCookingUserTxt", data.FriendName);
    skillBlock->SetActive(bool(data.mPartyRecipe));
    if (data.mPartyRecipe) {
        recipeText->text = Localized("PairCookingRecipeTxt", ResName::Goods(data.mPartyRecipe->goods_id));
        dishIcon->Show(EResourceType::Goods, data.mPartyRecipe->goods_id);
        SetSkillInfo(*data.mPartyRecipe);
    }
    SetFriendInfo();
}

// Looks in the remembered skills first, then in the current ones, and at last makes a new record
// for the id. The result is therefore never null, and callers read from it without a check.
static std::shared_ptr<PlayerSkillInfo> SkillBefore(int mSkillId) {
    for (auto& skill : PrevPlayerSkillData::Instance().PrevPlayerSkillInfos)
        if (skill->MId == mSkillId) return skill;
    if (auto skill = PlayerSkillService::Instance().GetPlayerSkillInfoBySkillTarget(mSkillId)) return skill;
    GDebug::Error.LogFormat("Error! NUll this.data.mPartyRecipe.m_skill_id {0}", mSkillId);
    auto fresh = std::make_shared<PlayerSkillInfo>();
    fresh->Init(mSkillId);
    return fresh;
}

// With its bonuses, where the server has told the skill anew; else what the recipe promises.
static int PointsGained(const MPartyRecipe& recipe, const std::shared_ptr<PlayerSkillInfo>& before) {
    if (SkillUtility::IsLastSkillRank(*before)) return 0;
    const auto now = PlayerSkillService::Instance().GetPlayerSkillInfoBySkillTarget(recipe.m_skill_id);
    // With a TotalExp of 120 before and 150 now this gives 30. If both pointers are the same
    // record, the difference could only be 0, so the recipe's own figure is taken.
    return now && now != before ? now->TotalExp - before->TotalExp : recipe.skill_point;
}

void PairCookingResultSimpleChild::SetSkillInfo(const MPartyRecipe& recipe) {
    const auto skill = ECardSkill(recipe.m_skill_id);
    const auto before = SkillBefore(recipe.m_skill_id);
    int& level = PrevPlayerSkillData::Instance().RankUpLevel;
    // RememberBefore leaves 0 here, so the first showing stores the old level, say 4. When the
    // content is made again, that 4 is written back into the record. The variable has to be a
    // reference for the level to last from one showing to the next.
    if (level < 1)
        level = before->Lv;
    else
        before->Lv = level;
    skillPointText->text = engine::Format("+{0}", PointsGained(recipe, before));
    Nuvo::UI::Utility::ImageUtility::LoadAsync(skillIcon, ImagePathFactory::GetCardSkillIconPath(skill));
    if (const auto target = ECardSkillExtension::MCardSkillTarget(skill))
        skillNameText->text = Localized(target->buff_name);
    skillState->SetSkillGaugeActive(true);
    const auto now = PlayerSkillService::Instance().GetPlayerSkillInfoBySkillTarget(recipe.m_skill_id);
    skillState->InitSetUpGauge(now ? *now : *before);
}

void PairCookingResultSimpleChild::SetFriendInfo() {
    const auto& data = Data<ResultData>();
    // The pointer holds until the next answer, so it is used within this method, which has no
    // wait, and is not kept.
    const auto* asFriend = FriendAPIService::FindFriend(data.FriendId);
    const auto relation = FriendAPIService::RelationTo(data.FriendId);
    // A friend's photo comes from the friend list; for anybody else the one from the cooking
    // record has to do.
    Avatar->Show(asFriend ? asFriend->ProfilePhoto : data.Avatar);
    lovingBlock->SetActive(asFriend);
    // Somebody on the block list gets neither the affection block nor the button.
    requestButton->node->SetActive(!asFriend && relation != Friend::TypeProfile::Block);
    if (asFriend) {
        lovingPointText->text = engine::Format("+{0}", FriendDataController::Instance().AddLovingPoint);
        lovingState->ShowIfFriend(data.FriendId);
    } else {
        // RelationTo gives Cansel for an id among PlayerFriendApplies. The button then stays
        // visible with another text but cannot be pressed, so the same request is not made twice.
        const bool isAsked = relation == Friend::TypeProfile::Cansel;
        requestText->text = Localized(isAsked ? "FriendClaimed" : "PairCookingFriendRequest");
        requestButton->SetInteractable(!isAsked);
    }
}

// The notice that follows covers the dialog, whose content is then made anew.
static Task<> AskToBeFriends(std::string friendId, std::string name) {
    // Lives in the coroutine's frame and so lasts through the wait, until the notice has been
    // called. The two strings are parameters by value for the same reason: the dialog's data may
    // be gone by then.
    const InputGuard guard;
    if (co_await FriendAPIService::FriendApplyApiSetError(friendId)) Friend::FriendDlgService::OnRequestSent(name);
}

void PairCookingResultSimpleChild::OnFriendRequest() {
    // Must stand before Go, so that the task starts under the scope of the run and not under that
    // of the content.
    const engine::InScope outlivesTheContent(Run::Current().scope);
    Go(AskToBeFriends(Data<ResultData>().FriendId, Data<ResultData>().FriendName));
}

}  // namespace ZQ::PairCooking
