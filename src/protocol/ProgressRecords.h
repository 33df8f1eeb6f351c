// Records of the player's achievements and missions.
#pragma once
#include <array>

#include "protocol/Enums.h"
#include "protocol/Records.h"

namespace ZQ {

// A counter for each condition that achievements can have, named after the condition's number.
struct PlayerAchievementCountInfo {
    int Type100001 = 0, Type100002 = 0, Type100003 = 0, Type100010 = 0, Type100011 = 0, Type106101 = 0, Type110001 = 0,
        Type110002 = 0, Type120001 = 0, Type120002 = 0, Type173100 = 0, Type173101 = 0, Type173102 = 0, Type173103 = 0,
        Type183000 = 0, Type183001 = 0, Type183002 = 0, Type183003 = 0, Type191001 = 0, Type191002 = 0, Type191003 = 0,
        Type191004 = 0, Type191101 = 0, Type193001 = 0, Type193002 = 0, Type193003 = 0, Type200001 = 0, Type213700 = 0,
        Type300001 = 0, Type300002 = 0, Type400101 = 0, Type400102 = 0, Type400201 = 0, Type400202 = 0, Type400301 = 0,
        Type400302 = 0, Type400303 = 0, Type400304 = 0, Type400305 = 0, Type400306 = 0, Type400307 = 0, Type400308 = 0,
        Type400309 = 0, Type400310 = 0, Type400311 = 0, Type400312 = 0, Type400313 = 0;

    int GetValue(EAchievementConditionType type) const;
    DESCRIBED
};

// How far one achievement is.
struct PlayerAchievementBaseInfo {
    int MAchievementId = 0;
    EAchievementConditionType ConditionType{};
    int Count = 0;
    bool IsReceived = false;
    DESCRIBED
};

// An achievement of the day.
struct PlayerAchievementDailyInfo final : PlayerAchievementBaseInfo {
    DESCRIBED
};

// An achievement of the week.
struct PlayerAchievementWeekInfo final : PlayerAchievementBaseInfo {
    DESCRIBED
};

// What an achievement without an end waits for.
struct PlayerAchievementStatusInfo {
    int MAchievementId = 0, TargetCount = 0;
    EAchievementStatus AchievementStatus{};
    DESCRIBED
};

}  // namespace ZQ

// One mission that the player has met.
struct PlayerTaskInfo {
    int MTaskId = 0;
    int Arg1Count = 0, Arg2Count = 0, Arg3Count = 0, Arg4Count = 0, Arg5Count = 0;  // one for each condition
    std::int64_t RetryEndAt = 0;                                                    // until then it stays closed
    std::int64_t StartAt = 0;
    std::int64_t EndAt = 0;  // 0: it has no deadline
    ETaskStatus Status{};
    bool IsShowWhenFailed = false;  // the player knows that it failed

    std::array<int, 5> ArgCount() const { return {Arg1Count, Arg2Count, Arg3Count, Arg4Count, Arg5Count}; }
    DESCRIBED
};

// How often a mission was cleared.
struct MissionClearInfo {
    int MTaskId = 0, Count = 0;
    DESCRIBED
};
