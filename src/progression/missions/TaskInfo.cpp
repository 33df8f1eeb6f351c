/*
 * Joins a mission's master rows with the player's own record when the object is built, and answers
 * from the two how the mission stands. Status compares the record's times with the clock at each
 * call, while the rows, the record pointer and ClearCount are those found at construction.
 * IsPlayCondition builds on IsViewCondition, so a mission that can't be seen can't be taken
 * either.
 */
#include "progression/missions/TaskInfo.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/missions/MissionUtility.h"

namespace ZQ {

using Mission::MissionUtility;

TaskInfo::TaskInfo(int id) : mTaskId(id), mTask(MasterDataManage::Get<MTask>(id)) {
    // The first record with this id wins; without one, info stays null and Status answers Request.
    for (auto& record : PlayerState().PlayerTask)
        if (record->MTaskId == id && !info) info = record;
    // Past this return the condition rows and reward lists stay empty, which is why
    // IsViewCondition tests mTask first.
    if (!mTask) {
        GDebug::Error.LogFormat("Not Find `MTask.Id == {0}`", id);
        return;
    }
    mClearTaskCondition = MasterDataManage::Get<MTaskCondition>(mTask->clear_m_task_condition_id);
    mPlayTaskCondition = MasterDataManage::Get<MTaskCondition>(mTask->play_m_task_condition_id);
    mViewTaskCondition = MasterDataManage::Get<MTaskCondition>(mTask->view_m_task_condition_id);
    mTaskRewardList = RowsBy<MTaskRewards>(mTask->m_task_rewards_group_id);
    mTaskBonusRewardList = RowsBy<MTaskBonusRewards>(mTask->m_task_bonus_rewards_group_id);
    ClearCount = MissionUtility::ClearCount(id);
}

ETaskStatus TaskInfo::Status() const {
    using enum ETaskStatus;
    if (!info) return Request;
    const auto now = GameEngine::GameTime::Timestamp();
    if (info->Status == Play) {
        // An EndAt of 0 means no deadline, and the second of EndAt itself still counts as in time.
        if (info->EndAt > 0 && info->EndAt < now) return Fail;
        return MissionUtility::IsPlayerTaskClears(info) ? Complete : Play;
    }
    const bool isOver = info->Status == Received || (info->Status == Fail && info->IsShowWhenFailed);
    // With RetryEndAt at 500, a received mission is still Received at 500 and turns to Request at
    // 501. A failed one without IsShowWhenFailed stays Fail.
    return isOver && info->RetryEndAt < now ? Request : info->Status;
}

bool TaskInfo::IsViewCondition() const {
    return mTask && MissionUtility::IsPlayOrViewCondtion(mTask->view_m_task_condition_id);
}

bool TaskInfo::IsPlayCondition() const {
    return IsViewCondition() && MissionUtility::IsPlayOrViewCondtion(mTask->play_m_task_condition_id);
}

std::optional<int> TaskInfo::LackingRank() const {
    // The view condition comes first, so its rank is the one reported when both fall short.
    for (auto& condition : {mViewTaskCondition, mPlayTaskCondition})
        if (condition && condition->condition_type == ETaskConditionType::PlayerRank &&
            !MissionUtility::IsPlayOrViewCondtion(condition->id))
            return condition->arg1;
    return std::nullopt;
}

}  // namespace ZQ
