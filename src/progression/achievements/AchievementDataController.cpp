/*
 * Joins the achievement rows of the master data with the player's records into one list that holds
 * at most one step of each chain. UpdateViewData builds and sorts that list, and
 * FilterAchievementDataList and ReceivableIds answer from it without looking at the records again.
 * A change in the records therefore shows only after a forced rebuild, which UpdateBadge does
 * before it counts.
 */
#include "progression/achievements/AchievementDataController.h"

#include <algorithm>
#include <set>

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

static Rows<MAchievement> Chain(int group) { return RowsBy<MAchievement, &MAchievement::achievement_group_id>(group); }

AchievementDialogCellData::AchievementDialogCellData(Row<MAchievement> row)
    : mAchievement(row), mAchievementRewards(RowsBy<MAchievementRewards>(row->m_achievement_rewards_group_id)) {
    // True when the chain has a row numbered one higher. With steps 1, 2 and 3 it holds for 2 and
    // not for 3, which DueStep uses to know the end of a chain.
    IsStepOrder =
        std::ranges::any_of(Chain(row->achievement_group_id), [&](auto& r) { return r->step == row->step + 1; });
    const auto& state = PlayerState();
    const auto readFrom = [&](const auto& records) {
        // Without a matching record Value stays 0 and IsReceived false, so an achievement not yet
        // begun needs no record.
        for (auto& record : records)
            if (record->MAchievementId == row->id) Value = record->Count, IsReceived = record->IsReceived;
    };
    // The period is reckoned from the later of the two times, so the end shown belongs to the day
    // or week of that login.
    const auto login = std::max(PlayerProfile().LastLoginAt, PlayerProfile().LastLoginBonusAt);
    if (row->type == EAchievementType::Daily) {
        readFrom(state.PlayerAchievementDaily);
        EndAt = TimeUtility::NextDaylyTimeAt(login).seconds;
    } else if (row->type == EAchievementType::Weekly) {
        readFrom(state.PlayerAchievementWeek);
        EndAt = TimeUtility::NextWeeklyTimeAt(login).seconds;
    } else if (row->type == EAchievementType::Infinity) {
        // This count is kept by condition type, not by achievement, so steps with the same
        // condition share one Value and differ only in their condition_value.
        if (state.PlayerAchievementCount) Value = state.PlayerAchievementCount->GetValue(row->condition_type);
        IsReceived = std::ranges::any_of(state.PlayerAchievementStatus, [&](auto& record) {
            return record->MAchievementId == row->id && record->AchievementStatus == EAchievementStatus::Receive;
        });
        EndAt = ParseDate(row->end_at).value_or(DateTime()).seconds;
    }
    GDebug::Editor.LogFormat("SetEndTimeAt : {0} - EndAt: {1}", engine::NameOf(row->type), DateTime{EndAt});
}

namespace Achievement {

static std::shared_ptr<AchievementDialogCellData> DueStep(int group) {
    for (auto& row : Sorted(Chain(group), &MAchievement::step)) {
        // A step outside its dates is passed over, not taken as the end of the chain, so a later
        // step can still be due.
        if (!TimeUtility::IsRange(row->start_at, row->end_at)) continue;
        auto step = std::make_shared<AchievementDialogCellData>(row);
        // A step is left behind only when it is cleared, received and followed by another. With
        // steps 1 to 3, receiving 1 brings up 2, and after 3 is received it stays in the list as
        // done.
        if (!step->IsReceived || !step->IsClear() || !step->IsStepOrder) return step;
    }
    return nullptr;
}

void AchievementDataController::UpdateViewData(bool isForce) {
    // An empty list is built even without force, so the first reader needs no earlier call.
    if (!isForce && !AchievementViewDataList.empty()) return;
    std::set<int> groups;
    for (auto& row : MasterDataManage::GetList<MAchievement>()) groups.insert(row->achievement_group_id);
    AchievementViewDataList.clear();
    for (const int group : groups)
        if (auto step = DueStep(group)) AchievementViewDataList.push_back(std::move(step));
    std::ranges::sort(AchievementViewDataList, {}, [](auto& step) {
        // False sorts before true: first what can be received, then what is still open, then what
        // is done. Within each of these, steps with an end come before those without, the soonest
        // first, and the id settles ties.
        return std::tuple(!step->IsReceivable(), step->IsClear(), step->EndAt < 1, step->EndAt, step->mAchievement->id);
    });
}

AchievementDataController::DataList AchievementDataController::FilterAchievementDataList(ESegment segment) {
    Instance().UpdateViewData(false);
    // The copy can be thinned out without harm to the kept list, but both point to the same steps,
    // so a change to a step shows in both.
    DataList list = Instance().AchievementViewDataList;
    // The comparison relies on ESegment and EAchievementType using the same numbers.
    if (segment != ESegment::ALL)
        std::erase_if(list, [&](auto& step) { return int(step->mAchievement->type) != int(segment); });
    return list;
}

std::vector<int> AchievementDataController::ReceivableIds(ESegment segment) {
    std::vector<int> ids;
    for (auto& step : FilterAchievementDataList(segment))
        if (step->IsReceivable()) ids.push_back(step->mAchievement->id);
    return ids;
}

// This runs after every answer, so the file is written only when a count has changed.
void AchievementDataController::UpdateBadge() {
    Instance().UpdateViewData(true);
    const auto count = [](ESegment segment) { return int(ReceivableIds(segment).size()); };
    auto& record = PersistentUserBadgeInfo::DB().achievement;
    // The tie holds references, so assigning to it below writes the three counts straight into the
    // record.
    auto kept = std::tie(record.DailyClearCount, record.WeeklyClearCount, record.AllClearCount);
    const std::tuple now(count(ESegment::Daily), count(ESegment::Weekly), count(ESegment::ALL));
    if (kept == now) return;
    kept = now;
    PersistentUserBadgeInfo::Save();
}

}  // namespace Achievement
}  // namespace ZQ
