/*
 * Lists the skills of the master data with the level and effect that the player has reached.
 * OnShowApiReq asks the server for the player's records, OnShow takes them over, and SetGrid fills
 * one pooled grid for each skill. A grid gets only the skill's id and the points, and works out
 * the rank from these itself.
 */
#include "startup/profile/UserProfileSkillDialog.h"

#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "production/SkillUtility.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::UserProfile {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(UserProfileSkillGrid, Nuvo::UI::UIComponent,
                FIELDS(skillIcon, badgeIcon, skillTitleTxt, skillValueTxt, skillLevelTxt), ACTIONS())
DESCRIBE_LAYOUT(UserProfileSkillDialog, DialogPanel, FIELDS(Grid, pool), ACTIONS())

void UserProfileSkillDialog::OnShowApiReq() {
    if (IsOutdated()) API::ZQApiLogic::Get<API::PariCooking::GetPlayerSkillInfo>()->Send();
}

void UserProfileSkillDialog::OnShow() {
    const auto& info = API::ZQGameModel::GetInstance()->ApiInfo;
    // A missing response or an empty list leaves the records of an earlier show in place.
    if (info && !info->TogetherSkillInfo.empty()) TogetherSkillInfo = info->TogetherSkillInfo;
    SetGrid();
}

void UserProfileSkillDialog::SetGrid() {
    // Grids of the last show go back first, or the new ones would be added to them.
    pool->Clean<UserProfileSkillGrid>();
    for (auto& skill : MasterDataManage::GetList<MSkill>()) {
        const auto learnt = std::find_if(TogetherSkillInfo.begin(), TogetherSkillInfo.end(),
                                         [&](auto& record) { return record->MId == skill->id; });
        // A skill without a record is still listed, with 0 points.
        const int points = learnt == TogetherSkillInfo.end() ? 0 : (*learnt)->TotalExp;
        pool->Get(Grid, Ref<Node>(Grid->node->Parent()))->Set(skill->id, points);
    }
}

void UserProfileSkillGrid::Set(int mSkillId, int totalPoint) {
    const auto skill = MasterDataManage::Get<MSkill>(mSkillId);
    if (!skill) return GDebug::Error.LogFormat("Skill Not Find   MSKillId == {0}", mSkillId);
    const PlayerSkillInfo learnt{.MId = mSkillId, .TotalExp = totalPoint};
    const auto last = SkillUtility::LastSkillRank(learnt);
    // The last rank is taken directly when the points match its total exactly. If it needs 500,
    // then 500 gives the last rank, while 499 is left to GetMSkillRank. Both ways may give null,
    // which the texts below show as level 0 and a value of 0.
    const auto current = last && last->total_point == totalPoint ? last : SkillUtility::GetMSkillRank(learnt);

    ImageUtility::LoadAsync(skillIcon, ImagePathFactory::GetSkillIcon(mSkillId));
    ImageUtility::LoadAsync(badgeIcon, ImagePathFactory::GetSkillLevelBase(mSkillId));
    skillTitleTxt->text = Localized(skill->name);
    // The rate is stored in hundredths: 250 becomes 2.5. The cast comes before the division, which
    // would otherwise drop the fraction.
    skillValueTxt->text = Localized(skill->value_text, current ? float(current->rate_of_up) / 100 : 0.0f);
    skillLevelTxt->text = std::to_string(current ? current->level : 0);
}

}  // namespace ZQ::UserProfile
