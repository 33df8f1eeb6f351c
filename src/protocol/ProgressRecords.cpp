/*
 * Describes the records of achievements and missions, and finds an achievement counter by its
 * condition's number. The descriptions do more than list names here: GetValue relies on them to
 * get from a number to a member.
 */
#include "protocol/ProgressRecords.h"

#include "frame/log/GDebug.h"

namespace ZQ {

// A new condition needs its member in the struct and its name in this list; otherwise GetValue
// logs it and gives 0.
DESCRIBE(PlayerAchievementCountInfo, Type100001, Type100002, Type100003, Type100010, Type100011, Type106101, Type110001,
         Type110002, Type120001, Type120002, Type173100, Type173101, Type173102, Type173103, Type183000, Type183001,
         Type183002, Type183003, Type191001, Type191002, Type191003, Type191004, Type191101, Type193001, Type193002,
         Type193003, Type200001, Type213700, Type300001, Type300002, Type400101, Type400102, Type400201, Type400202,
         Type400301, Type400302, Type400303, Type400304, Type400305, Type400306, Type400307, Type400308, Type400309,
         Type400310, Type400311, Type400312, Type400313)
DESCRIBE(PlayerAchievementBaseInfo, MAchievementId, ConditionType, Count, IsReceived)
DESCRIBE_MORE(PlayerAchievementDailyInfo, PlayerAchievementBaseInfo)
DESCRIBE_MORE(PlayerAchievementWeekInfo, PlayerAchievementBaseInfo)
DESCRIBE(PlayerAchievementStatusInfo, MAchievementId, TargetCount, AchievementStatus)

int PlayerAchievementCountInfo::GetValue(EAchievementConditionType type) const {
    // Condition 400101 becomes the name "Type400101", so the members must keep this pattern.
    if (auto* member = Describe().index->Find("Type" + std::to_string(int(type))))
        return *static_cast<const int*>(member->Place(static_cast<const void*>(this)));
    GDebug::Editor.LogFormat("任意のタイプのデータが存在しません Type:{0}, Name:{1}", engine::NameOf(type), int(type));
    return 0;
}

}  // namespace ZQ

// These two records are declared outside the namespace, so their descriptions stand outside it as
// well.
DESCRIBE(PlayerTaskInfo, MTaskId, Arg1Count, Arg2Count, Arg3Count, Arg4Count, Arg5Count, RetryEndAt, StartAt, EndAt,
         Status, IsShowWhenFailed)
DESCRIBE(MissionClearInfo, MTaskId, Count)
