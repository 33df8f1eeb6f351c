/*
 * Fetches the player's skills, keeps them for look-ups by target, and makes the initial record of
 * a skill for comparison.
 */
#include "protocol/PlayerSkillService.h"

#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"

namespace ZQ {

Task<bool> PlayerSkillService::Fetch() {
    const auto status = co_await API::Send<API::PariCooking::GetPlayerSkillInfo>();
    // After a failure the skills of the last successful fetch stay.
    if (status != API::EResponseStatus::OK) co_return false;
    // The answer is read from the shared model, not from Send. The records are kept here because a
    // later answer normally begins with a new ApiInfo.
    playerSkillInfos = API::ZQGameModel::GetInstance()->ApiInfo->TogetherSkillInfo;
    co_return true;
}

std::shared_ptr<PlayerSkillInfo> PlayerSkillService::GetPlayerSkillInfoBySkillTarget(int skillTarget) const {
    for (auto& skill : playerSkillInfos)
        if (skill->MId == skillTarget) return skill;
    return nullptr;
}

int PlayerSkillService::GetRate(int skillTarget) const {
    const auto skill = GetPlayerSkillInfoBySkillTarget(skillTarget);
    return skill ? skill->RateOfUp : 0;
}

std::shared_ptr<PlayerSkillInfo> PrevPlayerSkillData::GetInitSkillInfo(int mId) {
    // An unknown skill is logged and gives null, so callers must check the result.
    if (!MasterDataManage::Get<MSkill>(mId)) {
        GDebug::Error.LogFormat("Error ! MSkill MId {0}", mId);
        return nullptr;
    }
    auto skill = std::make_shared<PlayerSkillInfo>();
    skill->Init(mId);
    return skill;
}

}  // namespace ZQ
