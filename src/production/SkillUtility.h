// What the deck in force and the skills of cooking together do to times and amounts. The server decides; these numbers
// are for the screens.
#pragma once
#include "master/PlayerRows.h"
#include "master/Row.h"
#include "protocol/CardRecords.h"

namespace ZQ {

struct SkillUtility {
    enum class EValueType { None = 0, Value = 1, Percent = 2 };  // percent in ten-thousandths

    static int TotalSkillValue(ECardSkill eSkill, int eventGroupId, int cluster);
    // Times, in seconds, are shortened and amounts raised. The result may be below 0.
    static int GetSkillAppliedValue(ECardSkill eSkill, int baseValue, int eventGroupId, int cluster);
    // The skill for all kinds whose value adds to this one's, or none.
    static ECardSkill GetAllTypeSKillId(ECardSkill eSkill);
    static EValueType ValueType(ECardSkill eSkill);

    // ---- the skills of a category ----
    static ECardSkill CraftTimeSkill(EProductionCategory category);
    static ECardSkill GetTimeSkillType(EProductionCategory category);  // of its materials
    static ECardSkill GetAmountSkillType(EProductionCategory category);

    // ---- the ranks of a skill of cooking together ----
    static bool IsLastSkillRank(const PlayerSkillInfo& skillInfo);
    // The rank that the player is working on; none beyond the last.
    static Row<MSkillRank> GetMSkillRank(const PlayerSkillInfo& skillInfo);
    static Row<MSkillRank> LastSkillRank(const PlayerSkillInfo& skillInfo);
    static bool IsSkillUnLock(const PlayerSkillInfo& prevSkillInfo);
    static bool IsNextSkillRank(int mSkillRankId);
};

}  // namespace ZQ
