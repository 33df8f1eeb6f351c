/*
 * Shows one skill's points on a gauge, either at once or as an animated fill. Begin must come
 * first, since it stores the record and resets the counters that Draw, Fill and RankUpIdUp read.
 * The end of a fill comes back through the gauge's OnFinish, and the outcome goes to
 * PrevPlayerSkillData, which is shared.
 */
#include "production/SkillState.h"

#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/SkillUtility.h"
#include "protocol/PlayerSkillService.h"

namespace ZQ {

DESCRIBE_LAYOUT(SkillState, Component, FIELDS(Gauge), ACTIONS())

void SkillState::OnCreate() {
    if (Gauge) Gauge->OnFinish.Connect(*this, [this] { RankUpIdUp(); });
}

bool SkillState::Begin(const PlayerSkillInfo& skillInfo) {
    prevSkillInfo = skillInfo;
    loopSkillCnt = rankUpCount = 0;
    if (!SkillUtility::IsLastSkillRank(skillInfo)) return false;
    Gauge->SetLockIcon(false);
    Gauge->SetLovingRankTxt(std::to_string(skillInfo.Lv));
    // LastSkillRank can't be null here, as IsLastSkillRank has just found it. The range covers all
    // points from 0, so the bar has no next rank to aim at.
    Fill(0, SkillUtility::LastSkillRank(skillInfo)->total_point, false);
    return true;
}

void SkillState::Fill(std::int64_t from, std::int64_t to, bool isAnimated) {
    Gauge->GaugeSlide->minValue = float(from);
    Gauge->GaugeSlide->maxValue = float(to);
    Gauge->UpdateGauge(prevSkillInfo.TotalExp, to, isAnimated);
}

bool SkillState::Draw(bool isAnimated) {
    const auto rank = SkillUtility::GetMSkillRank(prevSkillInfo);
    if (!rank) return false;
    Gauge->SetLockIcon(!SkillUtility::IsSkillUnLock(prevSkillInfo));
    Gauge->SetLovingRankTxt(std::to_string(prevSkillInfo.Lv));
    // The bar starts where the rank before ended. The row with the preceding id may belong to
    // another skill's group; then this is the first rank and the bar starts at 0.
    const auto before = MasterDataManage::Get<MSkillRank>(rank->id - 1);
    Fill(before && before->group_id == rank->group_id ? before->total_point : 0, rank->total_point, isAnimated);
    return true;
}

void SkillState::InitSetUpGauge(const PlayerSkillInfo& skillInfo) {
    // With no animation there is no fill to wait for, so the flag is cleared here.
    if (!Begin(skillInfo) && Draw(false)) PrevPlayerSkillData::Instance().IsResultSkill = false;
}

void SkillState::SetPrevSkillData(const PlayerSkillInfo& skillInfo) {
    if (Begin(skillInfo)) return;
    const auto now = PlayerSkillService::Instance().GetPlayerSkillInfoBySkillTarget(skillInfo.MId);
    if (!now) return GDebug::Error.LogFormat("Error ! skill {0}", skillInfo.MId);
    // Set before Draw starts the fill, because RankUpIdUp compares against it. From level 5 to 7
    // gives 2; a lower level now counts as 0.
    rankUpCount = std::max(now->Lv - skillInfo.Lv, 0);
    Draw(true);
}

// With level 5 and two ranks gained, the first fill sets RankUpLevel to 7; the second sets it to 0
// and clears IsResultSkill. With none gained, the first fill is already the last.
void SkillState::RankUpIdUp() {
    GDebug::Log("this.Gauge.OnFinish");
    auto& result = PrevPlayerSkillData::Instance();
    const bool isDone = ++loopSkillCnt >= rankUpCount;
    GDebug::LogFormat("loopSkillCnt {0} :: rankUpCount {1}", loopSkillCnt, rankUpCount);
    result.RankUpLevel = isDone ? 0 : prevSkillInfo.Lv + rankUpCount;
    if (isDone) result.IsResultSkill = false;
}

}  // namespace ZQ
