/*
 * Works out how skills change times and amounts, and where a player stands among the ranks of a
 * skill. The first half adds up the effects of the deck and of the player's own skills, then
 * applies the sum as a plain value or a percentage. The second half reads the rank table through
 * RanksOf, whose order by points the other lookups build on. Nothing is kept between calls;
 * missing rank data is logged and answered with null or false.
 */
#include "production/SkillUtility.h"

#include "cards/decks/IllustCardUtility.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "protocol/PlayerSkillService.h"

namespace ZQ {

// ---- times and amounts ----

ECardSkill SkillUtility::GetAllTypeSKillId(ECardSkill eSkill) {
    using enum ECardSkill;
    switch (eSkill) {
        case CostumeCraftTime:
        case CookingCraftTime:
        case FurnitureCraftTime:
            return AllCraftTime;
        case CookingProductionAmount:
        case FurnitureProductionAmount:
        case AllProductionAmount:
            return AllProductionAmount;
        case CookingProductionTime:
        case FurnitureProductionTime:
        case AllProductionTime:
            return AllProductionTime;
        default:
            return None;
    }
}

// Adds the deck's value for the skill, the deck's value for its all-kinds skill, and the rate from
// PlayerSkillService: 500, 200 and 100 give 800. AllProductionAmount and AllProductionTime are
// their own all-kinds skill, and the comparison keeps them from being counted twice.
int SkillUtility::TotalSkillValue(ECardSkill eSkill, int eventGroupId, int cluster) {
    auto sums = IllustCard::IllustCardUtility::EffectTownDeckSkills(eventGroupId, cluster);
    const ECardSkill all = GetAllTypeSKillId(eSkill);
    return sums[eSkill] + (all != eSkill ? sums[all] : 0) + PlayerSkillService::Instance().GetRate(int(eSkill));
}

// A skill without a row gives None, which GetSkillAppliedValue treats like a plain value.
SkillUtility::EValueType SkillUtility::ValueType(ECardSkill eSkill) {
    const auto row = MasterDataManage::Get<MCardSkill>([&](const MCardSkill& r) { return r.skill_target == eSkill; });
    return row ? EValueType(row->effect_value_type) : EValueType::None;
}

static bool IsTimeSkill(ECardSkill skill) {
    using enum ECardSkill;
    // This list decides the sign in GetSkillAppliedValue: a time skill that is not entered here
    // would lengthen the time instead of shortening it.
    static constexpr ECardSkill times[] = {CostumeCraftTime,      CookingCraftTime,      FurnitureCraftTime,
                                           CookingProductionTime, CostumeProductionTime, FurnitureProductionTime,
                                           AllProductionTime};
    return std::ranges::count(times, skill) > 0;
}

// A percentage of 2500 is a quarter: a time of 3600 becomes 3600 - 900 = 2700. Fractions are cut
// off, so an amount of 10 gains 2, not 2.5, and becomes 12. A plain value is used as it is,
// without regard to the base.
int SkillUtility::GetSkillAppliedValue(ECardSkill eSkill, int baseValue, int eventGroupId, int cluster) {
    int value = TotalSkillValue(eSkill, eventGroupId, cluster);
    if (ValueType(eSkill) == EValueType::Percent) value = int(float(value) / 10000.0f * float(baseValue));
    return IsTimeSkill(eSkill) ? baseValue - value : baseValue + value;
}

// The category serves as the index, so the order of this array must match the enum's values. A
// category outside the array, even a negative one, gives None.
static ECardSkill Pick(EProductionCategory category, ECardSkill cooking, ECardSkill furniture, ECardSkill costume) {
    const ECardSkill skills[] = {ECardSkill::None, cooking, furniture, costume};
    return std::size_t(category) < std::size(skills) ? skills[int(category)] : ECardSkill::None;
}

ECardSkill SkillUtility::CraftTimeSkill(EProductionCategory category) {
    using enum ECardSkill;
    return Pick(category, CookingCraftTime, FurnitureCraftTime, CostumeCraftTime);
}

ECardSkill SkillUtility::GetTimeSkillType(EProductionCategory category) {
    using enum ECardSkill;
    return Pick(category, CookingProductionTime, FurnitureProductionTime, CostumeProductionTime);
}

ECardSkill SkillUtility::GetAmountSkillType(EProductionCategory category) {
    using enum ECardSkill;
    return Pick(category, CookingProductionAmount, FurnitureProductionAmount, CostumeProductionAmount);
}

// ---- ranks ----

// By their points, ascending.
static std::vector<Row<MSkillRank>> RanksOf(const PlayerSkillInfo& skillInfo) {
    const auto skill = MasterDataManage::Get<MSkill>(skillInfo.MId);
    if (!skill) {
        GDebug::Error.LogFormat("Error ! MSkill MId {0}", skillInfo.MId);
        return {};
    }
    auto ranks = MasterDataManage::GetList<MSkillRank>(
        [&](const MSkillRank& rank) { return rank.group_id == skill->m_skill_rank_group_id; });
    if (ranks.empty()) GDebug::Error.LogFormat("Error ! mSkillRank {0}", skill->m_skill_rank_group_id);
    // FirstNotPassed takes the first match and LastSkillRank the last element, so both depend on
    // this order.
    std::ranges::stable_sort(ranks, {}, [](auto& rank) { return rank->total_point; });
    return ranks;
}

// The end of a rank still belongs to it. With ranks ending at 100, 300 and 600, 100 points give
// the first, 101 the second, and 601 none, which is logged.
static Row<MSkillRank> FirstNotPassed(const PlayerSkillInfo& skillInfo) {
    for (auto& rank : RanksOf(skillInfo))
        if (rank->total_point >= skillInfo.TotalExp) return rank;
    GDebug::Error.LogFormat("Error ! mSkillRank {0}", skillInfo.MId);
    return nullptr;
}

Row<MSkillRank> SkillUtility::LastSkillRank(const PlayerSkillInfo& skillInfo) {
    const auto ranks = RanksOf(skillInfo);
    return ranks.empty() ? nullptr : ranks.back();
}

// A skill without ranks counts as not finished.
bool SkillUtility::IsLastSkillRank(const PlayerSkillInfo& skillInfo) {
    const auto last = LastSkillRank(skillInfo);
    return last && skillInfo.TotalExp >= last->total_point;
}

// At exactly 100 points FirstNotPassed still gives the rank that ends there, though it is full;
// the player is then working on the one after it. That one is found by id + 1, so the ids within a
// group have to be consecutive.
Row<MSkillRank> SkillUtility::GetMSkillRank(const PlayerSkillInfo& skillInfo) {
    const auto rank = FirstNotPassed(skillInfo);
    if (rank && rank->total_point == skillInfo.TotalExp && IsNextSkillRank(rank->id))
        return MasterDataManage::Get<MSkillRank>(rank->id + 1);
    return rank;
}

bool SkillUtility::IsNextSkillRank(int mSkillRankId) {
    if (MasterDataManage::Get<MSkillRank>(mSkillRankId + 1)) return true;
    GDebug::Error.LogFormat("Error ! mSkillRankId {0}", mSkillRankId);
    return false;
}

// Asks FirstNotPassed rather than GetMSkillRank, so a rank that is exactly full is judged by its
// own unlock_at_rank, not by the next one's. Without a rank the skill counts as locked.
bool SkillUtility::IsSkillUnLock(const PlayerSkillInfo& prevSkillInfo) {
    GDebug::Important.LogFormat("prevSkillInfo.MId {0} :: prevSkillInfo.Lv {1} :: ", prevSkillInfo.MId,
                                prevSkillInfo.Lv);
    const auto rank = FirstNotPassed(prevSkillInfo);
    if (!rank || PlayerProfile().Rank <= rank->unlock_at_rank) return false;
    GDebug::LogFormat("mSkillRank.unlock_at_rank {0} :: Player.Rank {1} :: ", rank->unlock_at_rank,
                      PlayerProfile().Rank);
    return true;
}

}  // namespace ZQ
