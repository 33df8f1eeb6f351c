// What the server keeps of a player's missions and achievements.
#pragma once
#include <array>
#include <map>

#include "standin/Records.h"

namespace standin {

struct Mission {
    enum { Play = 2, Complete = 3, Received = 4, Fail = 5 };

    int MTaskId = 0, Status = Play;
    int Arg1Count = 0, Arg2Count = 0, Arg3Count = 0, Arg4Count = 0, Arg5Count = 0;
    Time StartAt = 0, EndAt = 0, RetryEndAt = 0;
    bool IsShowWhenFailed = false;
    KEYS(Mission, MTaskId, Status, Arg1Count, Arg2Count, Arg3Count, Arg4Count, Arg5Count, StartAt, EndAt, RetryEndAt,
         IsShowWhenFailed)

    int& Count(std::size_t n) { return *std::array{&Arg1Count, &Arg2Count, &Arg3Count, &Arg4Count, &Arg5Count}.at(n); }
    // It takes up one of the player's places.
    bool IsHeld() const { return Status != Received && !(Status == Fail && IsShowWhenFailed); }
};

// An achievement of the day or of the week.
struct PeriodAchievement {
    int MAchievementId = 0, ConditionType = 0, Count = 0;
    bool IsReceived = false;
    KEYS(PeriodAchievement, MAchievementId, ConditionType, Count, IsReceived)
};

// One of all time whose reward has been given.
struct LastingAchievement {
    int MAchievementId = 0, TargetCount = 0, AchievementStatus = 1;
    KEYS(LastingAchievement, MAchievementId, TargetCount, AchievementStatus)
};

struct ProgressLedger {
    std::map<int, int> Cleared;  // how often, by mission
    Time Day = 0, Week = 0;      // that the achievements of the day and of the week belong to
    KEYS(ProgressLedger, Cleared, Day, Week)
};

}  // namespace standin
