// One mission as the screens see it: its rows, the player's record of it, and the status that follows from both. It is
// built anew whenever a screen refreshes.
#pragma once
#include <memory>
#include <string>

#include "master/MissionRows.h"
#include "master/Row.h"
#include "protocol/ProgressRecords.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

class TaskInfo : public Nuvo::UI::ITableViewCellData {
  public:
    explicit TaskInfo(int mTaskId);

    // Complete as soon as the conditions are met, which the server may not know yet.
    ETaskStatus Status() const;
    bool IsServerComplete() const { return info && info->Status == ETaskStatus::Complete; }
    bool IsViewCondition() const;
    bool IsPlayCondition() const;
    // The rank that it asks for, where that keeps the player from seeing it, or else from taking it.
    std::optional<int> LackingRank() const;

    static constexpr const char* IconBasePath = "Images/Common/base_mission_chara_01";

    int mTaskId = 0;
    std::shared_ptr<PlayerTaskInfo> info;  // none for a mission that the player has never taken
    Row<MTask> mTask;
    Row<MTaskCondition> mViewTaskCondition, mPlayTaskCondition, mClearTaskCondition;
    Rows<MTaskRewards> mTaskRewardList;
    Rows<MTaskBonusRewards> mTaskBonusRewardList;  // whatever their period
    int ClearCount = 0;
};

}  // namespace ZQ
