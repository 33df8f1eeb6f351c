// The rules by which missions are offered.
#include <algorithm>
#include <ctime>
#include <unordered_map>
#include <unordered_set>

#include "cards/decks/IllustCardUtility.h"
#include "cards/events/EventUtility.h"
#include "cards/magic/CostumeUtility.h"
#include "cards/magic/MagicCardUtility.h"
#include "content/OtherLookups.h"
#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionUtility.h"
#include "progression/missions/PlayerFacts.h"
#include "protocol/GameTimeUtility.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/TimeUtility.h"

namespace ZQ::Mission {

using namespace PlayerFacts;
using IllustCard::IllustCardUtility;
using MagicCards::MagicCardUtility;

namespace {

// What the test of each mission needs of the player, gathered once for all of them.
class Offers {
  public:
    // Keeps plain pointers into the player's records, so an Offers object must not outlive the
    // call that builds it or be used across a change of those records.
    Offers() {
        for (auto& record : PlayerState().PlayerTask) records.emplace(record->MTaskId, record.get());
        for (const int id : MissionUtility::GetPlayerPlayTaskIds()) held.insert(id);
    }

    bool CanView(const MTask& task, bool isPlayOnly) {
        if (!task.is_enable || task.task_type == ETaskType::None || held.contains(task.id)) return false;
        // A limit of 0 means no limit. With a limit of 3, the third clear hides the mission. While
        // no counts have arrived ClearCount gives 0, so no limit hides anything.
        if (task.clear_limit_count > 0 && MissionUtility::ClearCount(task.id) >= task.clear_limit_count) return false;
        if (task.task_type == ETaskType::Card && !IsCardTask(task.id)) return false;
        if (!MissionUtility::IsPlayOrViewCondtion(task.view_m_task_condition_id) || !IsInSeason(task)) return false;
        const auto record = records.find(task.id);
        // A mission with a record returns once its retry time is reached, that very second
        // included. One without a record depends on the time stamp kept by PersistentUserTask.
        const bool isDue = record == records.end() ? PersistentUserTask::IsViewTaskTimeStamp(task.id)
                                                   : now.seconds >= record->second->RetryEndAt;
        // Without isPlayOnly, missions that can be seen but not yet accepted pass as well.
        return isDue && (!isPlayOnly || MissionUtility::IsPlayOrViewCondtion(task.play_m_task_condition_id));
    }

  private:
    bool IsInSeason(const MTask& task) const {
        if (task.task_type == ETaskType::DayOfTheWeek &&
            !MissionUtility::IsOpenDayOfTheWeekMission(task.m_task_weekly_calender_id))
            return false;
        return TimeUtility::IsRange(task.start_at, task.end_at, now) &&
               EventUtility::IsOpenEventGroup(task.m_event_group_id);
    }

    bool IsCardTask(int id) {
        // Gathered at the first card mission and reused for the rest, so a list without any never
        // pays for it.
        if (!cardTaskIds) cardTaskIds = IllustCardUtility::TaskIds();
        return std::ranges::count(*cardTaskIds, id);
    }

    // One moment serves all missions of a list, so two with the same dates cannot be judged
    // differently.
    const DateTime now = GameEngine::GameTime::Utc::Now();
    std::unordered_map<int, const PlayerTaskInfo*> records;
    std::unordered_set<int> held;
    std::optional<std::vector<int>> cardTaskIds;
};

// Numbers below 1 are empty places and pass. {12, 0, 0} tests only 12, and a list with nothing but
// zeros holds.
template <class Test>
bool Each(std::span<const int> args, Test holds) {
    return std::ranges::all_of(args, [&](int id) { return id < 1 || holds(id); });
}

bool CanPayAll(std::span<const int> args) {
    // Reads nine numbers as three groups of three, so args must have at least nine. A group that
    // starts with 0 is skipped, but the groups after it still count.
    for (std::size_t i = 0; i < 9; i += 3)
        if (args[i] != 0 && !ResEnable::IsEnable(args[i], args[i + 1], args[i + 2])) return false;
    return true;
}

bool IsCalledOrLog(int id) {
    if (IsCalled(id)) return true;
    GDebug::Important.LogFormat("指定のキャラクターは呼ばれていません - ID: {0}", id);
    return false;
}

// Each type reads args in its own way: as one threshold, as a list of ids, or as a taste followed
// by the number needed. The fixed indexes and first() calls require args to be long enough.
bool Holds(ETaskConditionType type, std::span<const int> args) {
    using enum ETaskConditionType;
    switch (type) {
        case PlayerRank:
            return PlayerProfile().Rank >= args[0];
        case TimeSetting:
            return std::ranges::count(Positive(args.first(3)), int(GameTimeUtility::GetTimeScaleNow()));
        case ResItemHold:
            return CanPayAll(args);
        case CallCharacter:
            return Each(args, IsCalledOrLog);
        case CustomizeMyRoom:
            return Each(args, Placed);
        case TasteFurnitureFloorMyRoom:
            return FloorTilesOfTaste(args[0]) >= args[1];
        case TasteFurnitureWallMyRoom:
            return WallTilesOfTaste(args[0]) >= args[1];
        case TasteFurnitureFloorWallMyRoom:
            return std::ranges::all_of(Totals(args), [](auto& t) { return AllOfTaste(t.first) >= t.second; });
        case ClearTask:
            return Each(args, [](int id) { return MissionUtility::ClearCount(id) > 0; });
        case IllustCardHold:
            return IllustCardUtility::IsHave(Positive(args));
        case IllustCardAnyOneHold:
            return IllustCardUtility::IsHaveAnyOne(Positive(args));
        case MagicCardHold:
            return MagicCardUtility::IsHave(Positive(args));
        case CostumeHold:
            return IllustCard::CostumeUtility::IsHave(Positive(args));
        case ReadStory:
            return Each(args.first(9), HasReadStory);
        case IllustCardKind:
            return IllustCardUtility::GetKindCount() >= args[0];
        case MagicCardKind:
            return MagicCardUtility::GetKindCount() >= args[0];
        // A type unknown here fails, so its mission stays hidden or cannot be accepted.
        default:
            return false;
    }
}

}  // namespace

bool MissionUtility::IsPlayOrViewCondtion(int mTaskConditionId) {
    // No condition means the test passes, while an id whose row is missing fails.
    if (mTaskConditionId < 1) return true;
    const auto row = MasterDataManage::Get<MTaskCondition>(mTaskConditionId);
    return row && Holds(row->condition_type, CsvClassExtensions::Args(*row));
}

bool MissionUtility::CanView(int mTaskId, bool isPlayOnly) {
    const auto task = MasterDataManage::Get<MTask>(mTaskId);
    // Gathers the player's data for a single mission. For many, use GetShowTaskIdList, which
    // gathers it once.
    return task && Offers().CanView(*task, isPlayOnly);
}

std::vector<int> MissionUtility::GetShowTaskIdList(bool isPlayOnly) {
    Offers offers;
    std::vector<int> ids;
    for (auto& task : MasterDataManage::GetList<MTask>())
        if (offers.CanView(*task, isPlayOnly)) ids.push_back(task->id);
    // Sorted by id, so the result does not depend on the order of the master table.
    std::ranges::sort(ids);
    return ids;
}

bool MissionUtility::IsShowTask(bool isPlayOnly) {
    Offers offers;
    // Stops at the first mission that passes, so it is cheaper than building the list to see
    // whether it is empty.
    return std::ranges::any_of(MasterDataManage::GetList<MTask>(),
                               [&](auto& task) { return offers.CanView(*task, isPlayOnly); });
}

bool MissionUtility::IsOpenDayOfTheWeekMission(int mTaskWeeklyId) {
    const auto row = MasterDataManage::Get<MTaskWeeklyCalendar>(mTaskWeeklyId);
    if (!row) return false;
    const auto now = std::time_t(GameEngine::GameTime::Timestamp());
    std::tm local{};
    localtime_r(&now, &local);
    // tm_wday counts from 0 for Sunday, so the array must begin with Sunday; a Wednesday gives 3
    // and picks row->wednesday. The day is that of the local time zone.
    return std::array{
        row->sunday, row->monday, row->tuesday, row->wednesday, row->thursday, row->friday, row->saturday}[std::size_t(
        local.tm_wday)];
}

std::vector<int> MissionUtility::GetPlayerPlayTaskIds() {
    std::vector<int> ids;
    for (auto& record : PlayerState().PlayerPlayTask()) ids.push_back(record->MTaskId);
    return ids;
}

int MissionUtility::ClearCount(int mTaskId) {
    const auto& counts = MissionDataController::Instance().clearList;
    // Counts not yet received and a mission never cleared both give 0; callers cannot tell them
    // apart.
    if (!counts) return 0;
    const auto found = counts->find(mTaskId);
    return found == counts->end() ? 0 : found->second;
}

// An empty list counts as cleared. Until the counts have arrived, a list with any id in it does
// not.
bool MissionUtility::IsClear(const std::vector<int>& mTaskIds) {
    return std::ranges::all_of(mTaskIds, [](int id) { return ClearCount(id) > 0; });
}

}  // namespace ZQ::Mission
