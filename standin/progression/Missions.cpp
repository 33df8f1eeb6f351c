// Missions: taking one, handing it in, its reward, giving it up.
#include <algorithm>

#include "standin/Calendar.h"
#include "standin/account/ClockAhead.h"
#include "standin/cards/Skills.h"
#include "standin/friends/Friends.h"
#include "standin/gacha/Gacha.h"
#include "standin/progression/Condition.h"
#include "standin/server/Endpoints.h"
#include "standin/together/KitchenRecords.h"

namespace standin {

namespace {
// The task types that are treated apart: a card task needs its card, and the others come again by
// the calendar instead of after retry_minutes.
enum TaskType { CardTask = 3, DayOfTheWeek = 4, DailyTask = 5, WeeklyTask = 6 };
}

// When the exchanges of its festival have closed, which alone take the points that it gives. 0: never.
static Time FestivalEnd(const Call& call, const Row& task) {
    Time end = 0;
    for (const Row& event : call.Rows("event").Where("group_id", task.Int("m_event_group_id"))) {
        const auto until = event.Date("exchange_until");
        // One event without a closing date leaves the whole festival without an end; otherwise the
        // latest date counts. A task without events gets 0 as well.
        if (!until) return 0;
        end = std::max(end, *until);
    }
    return end;
}

static Time EndOf(const Call& call, const Mission& mission, const Row& task) {
    return mission.EndAt || !task ? mission.EndAt : FestivalEnd(call, task);
}

void FailLateMissions(Call& call) {
    for (Mission& mission : call.player.PlayerTask) {
        if (mission.Status != Mission::Play) continue;
        const Row task = call.Rows("task").Find(mission.MTaskId);
        const Time end = EndOf(call, mission, task);
        // The last second still counts as in time.
        if (end < 1 || end >= call.now) continue;
        mission.Status = Mission::Fail;
        // The wait runs from the deadline and not from the moment the lateness is noticed: with an
        // end at 1000 and 10 retry minutes it is over at 1600, even if this runs at 5000.
        mission.RetryEndAt = end + (task ? Time(task.Int("retry_minutes")) * 60 : 0);
    }
}

void CountForMissions(Call& call, const Deeds& deeds) {
    for (Mission& mission : call.player.PlayerTask) {
        const Row task = mission.Status == Mission::Play ? call.Rows("task").Find(mission.MTaskId) : Row();
        if (!task) continue;
        const Condition condition(call, task.Int("clear_m_task_condition_id"));
        for (const Deed& deed : deeds) condition.Count(mission, deed);
        condition.CountRefusedGifts(mission);
    }
}

void TellClearCounts(Call& call) {
    Json& counts = call.results["TaskClearLimitCount"] = Json::array();
    for (const auto& [id, count] : call.player.secrets.Progress.Cleared)
        counts.push_back({{"MTaskId", id}, {"Count", count}});
    call.shown.insert("PlayerTask");
}

// ---- taking ----

// The device goes by the date in its own time zone, whichever that is.
static bool IsItsWeekday(const Call& call, const Row& task) {
    // Day 0 of Unix time, 1 January 1970, was a Thursday, so the days since then modulo 7 index
    // this list: day 4 gives monday.
    static constexpr const char* days[] = {"thursday", "friday",  "saturday", "sunday",
                                           "monday",   "tuesday", "wednesday"};
    const Row calendar = call.Rows("task_weekly_calendar").Find(task.Int("m_task_weekly_calender_id"));
    // The westernmost and easternmost offsets from UTC, and UTC between them, cover each date that
    // is current somewhere. On a Tuesday at 11:00 UTC they give Monday, Tuesday and Wednesday.
    for (const Time hours : {-12, 0, 14})
        if (calendar && calendar.Int(days[(call.now + hours * 3600) / 86'400 % 7])) return true;
    return false;
}

static bool HasItsCard(const Call& call, const Row& task) {
    // One owned card from any card group tied to this task is enough, if its training has reached
    // the level that the group's row asks for.
    for (const Row& base : call.Rows("card_base").Where("m_task_id", task.Id()))
        for (const Row& row : call.Rows("card").Where("m_card_base_group_id", base.Int("group_id")))
            if (const Card* card = Find(call.player.PlayerCard, &Card::MId, row.Id()))
                if (card->TrainingLevel >= base.Int("level")) return true;
    return false;
}

static bool IsOffered(const Call& call, const Row& task) {
    const std::vector<Row> events = call.Rows("event").Where("group_id", task.Int("m_event_group_id"));
    // A task with no events passes the event test, as all_of holds for an empty list; with
    // several, all must be running.
    return task.Int("is_enable") && task.Int("task_type") != 0 && call.IsWithin(task) &&
           std::ranges::all_of(events, [&](const Row& event) { return call.IsWithin(event); }) &&
           (task.Int("task_type") != DayOfTheWeek || IsItsWeekday(call, task)) &&
           Condition(call, task.Int("view_m_task_condition_id")).Holds();
}

// What the player can do only once a day, and so could not do again for a mission that is taken afterwards.
static Deeds DoneToday(Call& call) {
    const FriendDay& today = TodayOf(call);
    // One deed for each time it was done: three in Liked and a LikedNpc of 1 make four equal
    // deeds.
    Deeds deeds(today.Liked.size() + today.LikedNpc, {Deed::Liked});
    deeds.insert(deeds.end(), today.Helped.size() + KitchenOf(call).Today.HelpedNpc, {Deed::Helped});
    for (const Json& fortune : call.player.Others.at("PlayerCardDivine"))
        if (fortune.value("IsReceive", false) && call.now <= fortune.value("EndTime", Time(0)))
            deeds.push_back({Deed::Divined});
    return deeds;
}

static void Accept(Call& call) {
    const Row task = call.Need("task", call.Int("mTaskId"));
    std::vector<Mission>& missions = call.player.PlayerTask;
    // Points into the list that erase_if changes below, so it must not be used after that.
    const Mission* earlier = Find(missions, &Mission::MTaskId, task.Id());
    const auto& cleared = call.player.secrets.Progress.Cleared;
    const int limit = task.Int("clear_limit_count");
    // Of several reasons to refuse, the first in this order gives the error code.
    if (earlier && earlier->IsHeld()) throw Refused{TaskRepeatAccept, "the player has it already"};
    if (!IsOffered(call, task)) throw Refused{TaskCantView, "it is not on offer"};
    if (task.Int("task_type") == CardTask && !HasItsCard(call, task))
        throw Refused{TaskNoCardCantPlay, "its card is missing"};
    // A clear_limit_count of 0 sets no limit.
    if (limit > 0 && cleared.contains(task.Id()) && cleared.at(task.Id()) >= limit)
        throw Refused{TaskAcceptLimit, "it has been cleared as often as it can be"};
    if (earlier && call.now < earlier->RetryEndAt) throw Refused{TaskAcceptLimit, "it comes again later"};
    if (!Condition(call, task.Int("play_m_task_condition_id")).Holds()) throw Refused{TaskCantPlay, "it is locked"};
    if (std::ranges::count_if(missions, &Mission::IsHeld) >= call.world.parameters.Int("MaxAcceptTask"))
        throw Refused{TaskAcceptMax, "the player has enough to do"};

    // A task has one record at most, so the ended one makes way for the new. NeedMission finds
    // missions by task id and relies on this.
    std::erase_if(missions, [&](const Mission& mission) { return mission.MTaskId == task.Id(); });
    const Time seconds = Time(task.Int("limit_minutes")) * 60;
    // An EndAt of 0 stands for no deadline of its own, and then EndOf asks the festival.
    missions.push_back({.MTaskId = task.Id(), .StartAt = call.now, .EndAt = seconds > 0 ? call.now + seconds : 0});
    const Condition condition(call, task.Int("clear_m_task_condition_id"));
    for (const Deed& deed : DoneToday(call)) condition.Count(missions.back(), deed);
}

// ---- ending ----

static Mission& NeedMission(Call& call, int id, int status) {
    Mission& mission = Need(call.player.PlayerTask, &Mission::MTaskId, id, TaskStatusNotMatch);
    if (mission.Status != status) throw Refused{TaskStatusNotMatch, "its status is " + std::to_string(mission.Status)};
    return mission;
}

static Time ComesAgainAt(const Call& call, const Row& task) {
    const Calendar calendar(call.world.parameters, call.world.Config("AchievementDayOfTheWeek"));
    const int type = task.Int("task_type");
    // These wait the retry_minutes of their row; 0 is no wait at all.
    if (type != DailyTask && type != DayOfTheWeek && type != WeeklyTask)
        return task.Int("retry_minutes") > 0 ? call.now + Time(task.Int("retry_minutes")) * 60 : 0;
    // The start of the next game day. A weekly task then moves on a day at a time until the week's
    // number changes: from the third day of a week it starts at the fourth and takes four steps
    // more.
    Time next = calendar.StartOfDay(calendar.Day(call.now) + 1);
    while (type == WeeklyTask && calendar.Week(next) == calendar.Week(call.now)) next += 86'400;
    return next;
}

void BringBackMissions(Call& call) {
    constexpr Time week = 7 * 86'400;
    for (Mission& mission : call.player.PlayerTask) {
        const Row task = call.Rows("task").Find(mission.MTaskId);
        if (!task) continue;
        const std::string name = "Mission." + std::to_string(task.Id());
        const Time limit = Time(task.Int("limit_minutes")) * 60, rest = Time(task.Int("retry_minutes")) * 60;
        // The reverse of FailLateMissions, with the same end. It comes before the times below are
        // adjusted, so it judges by the deadline as it was stored.
        if (mission.Status == Mission::Fail && EndOf(call, mission, task) >= call.now) {  // its time is not up yet
            mission.Status = Mission::Play;
            mission.RetryEndAt = 0;
            // Cleared so that a later failure starts out unacknowledged.
            mission.IsShowWhenFailed = false;
        }
        BringBack(call, name + ".Start", mission.StartAt, call.now, call.now);
        if (limit > 0) BringBack(call, name + ".End", mission.EndAt, call.now + limit, call.now + limit);
        // A failed mission waits at most limit and rest from now, a weekly one up to a week, so
        // the larger of the two is the bound. With 60 and 120 minutes that is 10,800 seconds
        // against 604,800, and the week decides.
        BringBack(call, name + ".Retry", mission.RetryEndAt, call.now + std::max(limit + rest, week),
                  ComesAgainAt(call, task));
    }
}

static Resource WithSkills(const Call& call, Resource reward) {
    if (reward.type == Coin && reward.id == PumoCoin)
        reward.amount += SkillValue(call, CoinSkill, NoSkill, int(reward.amount), 0, 0);
    return WithEventDeck(call, reward);
}

// Gives the experience that it is worth.
static int Pay(Call& call, int id) {
    const Row task = call.Need("task", id);
    Mission& mission = NeedMission(call, id, Mission::Complete);
    // NeedMission asks for Complete, so this change bars a second payment.
    mission.Status = Mission::Received;
    mission.RetryEndAt = ComesAgainAt(call, task);
    ++call.player.secrets.Progress.Cleared[id];

    std::vector<Row> rows = call.Rows("task_rewards").Where("group_id", task.Int("m_task_rewards_group_id"));
    for (const Row& bonus :
         call.Rows("task_bonus_rewards").Where("group_id", task.Int("m_task_bonus_rewards_group_id")))
        if (call.IsWithin(bonus)) rows.push_back(bonus);
    // Rows of one kind are summed before the skills apply: 100 and 50 of a coin are raised once as
    // 150, and the device is told of one change.
    std::vector<Resource> rewards;  // each kind once
    for (const Row& row : rows) {
        const Resource reward = ResourceOf(row);
        const auto same =
            std::ranges::find_if(rewards, [&](auto& r) { return r.type == reward.type && r.id == reward.id; });
        if (same == rewards.end())
            rewards.push_back(reward);
        else
            same->amount += reward.amount;
    }
    for (const Resource& reward : rewards) {
        const Json change = Reward(call, WithSkills(call, reward), task.Text("name"));
        if (reward.type == Story)
            call.results["RealRewardStories"].push_back(reward.id);
        else
            call.results["ResourceChange"].push_back(change);
    }
    // Returned and not yet added, so that HandIn can add the experience of several missions in one
    // go.
    return task.Int("exp");
}

static void BeginRewards(Call& call) {
    call.results["ResourceChange"] = call.results["RealRewardStories"] = Json::array();
}

static void HandIn(Call& call) {
    BeginRewards(call);
    int exp = 0;
    for (const int id : call.Ints("mTaskIds")) {
        const Row task = call.Need("task", id);
        Mission& mission = NeedMission(call, id, Mission::Play);
        const Condition condition(call, task.Int("clear_m_task_condition_id"));
        // Judged one after another: what an earlier mission in the list used up is gone by now.
        if (!condition.IsMet(mission)) throw Refused{TaskNotComplete, "its condition is not met"};
        // Must come before Pay, which accepts no other status.
        mission.Status = Mission::Complete;
        if (task.Int("is_consumption"))
            for (const Resource& item : condition.Items()) Take(call, item);
        // Where the flag is 0, the mission stays Complete until GiveReward pays for it.
        if (task.Int("is_complete_need_receive")) exp += Pay(call, id);
    }
    AddExp(call, exp);
    TellClearCounts(call);
}

static void GiveReward(Call& call) {
    BeginRewards(call);
    AddExp(call, Pay(call, call.Int("mTaskId")));
    TellClearCounts(call);
}

static void GiveUp(Call& call) {
    // The id is copied, since erase_if moves the missions that a reference would point into.
    const int id = NeedMission(call, call.Int("mTaskId"), Mission::Play).MTaskId;
    std::erase_if(call.player.PlayerTask, [&](const Mission& mission) { return mission.MTaskId == id; });
}

static void AcknowledgeFailure(Call& call) {
    NeedMission(call, call.Int("mTaskId"), Mission::Fail).IsShowWhenFailed = true;
}

// The second text lists the arguments that the handler reads: a plain name by Int, one marked
// :list by Ints.
Endpoints MissionEndpoints() {
    return {{"game/task/queryMission", "", TellClearCounts},
            {"game/task/acceptMission", "mTaskId", Accept},
            {"game/task/completeMission", "mTaskIds:list", HandIn},
            {"game/task/acceptMissionReward", "mTaskId", GiveReward},
            {"game/task/cancelMission", "mTaskId", GiveUp},
            {"game/task/updateIsShowWhenFailed", "mTaskId", AcknowledgeFailure}};
}

}  // namespace standin
