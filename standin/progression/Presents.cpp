// The present box and the daily login bonus.
#include <algorithm>

#include "standin/Calendar.h"
#include "standin/Holdings.h"
#include "standin/server/Endpoints.h"

namespace standin {

// Moves the present from the box to the history and hands over what it holds.
static Json Receive(Call& call, const std::string& uuid) {
    const Present* found = Find(call.player.PlayerPresent, &Present::Uuid, uuid);
    if (!found) {
        // The history holds 100 entries, so a present received longer ago than those is answered
        // as one that does not exist.
        const bool had = Find(call.player.LogReceivedPresent, &ReceivedPresent::PresentUuid, uuid);
        throw Refused{had ? SysPresentRepeatReceive : SysPresentInvalid, had ? "received before" : "no such present"};
    }
    // A copy, as the original is erased before the history entry is written from it.
    const Present present = *found;
    if (present.EndTime <= call.now) throw Refused{SysPresentInvalid, "it has expired"};
    // Comes before the present leaves the box, so that it stays there if Give refuses. ReceiveAll
    // relies on this for what does not fit.
    const Json change = Give(call, {present.ResType, present.ResId, present.ResCount});
    std::erase_if(call.player.PlayerPresent, [&](const Present& p) { return p.Uuid == uuid; });
    std::vector<ReceivedPresent>& log = call.player.LogReceivedPresent;
    log.insert(log.begin(),
               {present.ID, present.PresentType, present.ResType, present.ResId, present.ResCount, present.Uuid,
                present.Title, present.Content, true, present.CreatedAt, call.now, present.EndTime});
    // Each call adds one entry at the front, so dropping one from the back is enough to keep 100.
    if (log.size() > 100) log.pop_back();
    return change;
}

static void ReceiveOne(Call& call) {
    const std::string& uuid = call.Text("uuid");
    const Json changes = Json::array({Receive(call, uuid)});
    call.results["ResourceChange"] = changes;
    call.results["PresentResult"] = {
        {"ID", call.world.NewId()}, {"SuccessIds", {uuid}}, {"FailIds", Json::array()}, {"ResourceChange", changes}};
    call.shown.insert("PlayerPresent");
}

// In the order of the player's list, by which the client tells beforehand what there is room for: the newest first. What
// does not fit stays.
static void ReceiveAll(Call& call) {
    Json received = Json::array(), failed = Json::array(), changes = Json::array();
    // A copy, since Receive erases from the player's list while the loop runs.
    std::vector<Present> presents = call.player.PlayerPresent;
    std::ranges::sort(presents, std::greater(), [](const Present& p) { return std::pair(p.CreatedAt, p.ID); });
    for (const Present& present : presents) {
        // Expired ones are passed over in silence and appear neither in SuccessIds nor in FailIds.
        if (present.EndTime <= call.now) continue;
        try {
            changes.push_back(Receive(call, present.Uuid));
            received.push_back(present.Uuid);
        } catch (const Refused& refused) {
            // A refusal is noted and the loop goes on with the next present; other exceptions
            // leave the handler.
            failed.push_back(
                {{"FailId", present.Uuid}, {"ErrorCode", refused.code}, {"ErrorTitle", ""}, {"ErrorText", ""}});
        }
    }
    call.results["ResourceChange"] = changes;
    call.results["PresentResult"] = {
        {"ID", call.world.NewId()}, {"SuccessIds", received}, {"FailIds", failed}, {"ResourceChange", changes}};
    call.shown.insert("PlayerPresent");
}

static void ShowHistory(Call& call) { call.shown.insert("LogReceivedPresent"); }

enum BonusType { Normal = 1, Beginner = 2, Special = 3, Birthday = 4, Comeback = 5, PreRegistration = 6 };

// The day number that the player gets of this bonus today, or 0.
static int DayOf(const Call& call, const Row& bonus, const BonusDays& had, int days) {
    const PlayerInfo& player = call.player.Player;
    const Calendar calendar(call.world.parameters);
    if (!call.IsWithin(bonus)) return 0;
    const auto start = bonus.Date("start_at");
    // Counted from the start date whatever the player has had, so a missed day is lost: with a
    // start on day 10, day 12 gives 3.
    if (bonus.Int("is_pin_point") && start) return int(calendar.Day(call.now) - calendar.Day(*start)) + 1;
    switch (bonus.Int("type")) {
        case Normal:
            // Starts over after the last day: of 7 days, a Count of 6 gives 7 and a Count of 7
            // gives 1. The max keeps an empty list from dividing by zero.
            return had.Count % std::max(days, 1) + 1;
        case Birthday:  // once a year, however often the player moves it
            return calendar.IsBirthday(player.Birthday, call.now) && calendar.Day(call.now) >= had.LastDay + 365;
        case Comeback: {
            const Time away = calendar.Day(call.now) - calendar.Day(player.LastLoginBonusAt);
            // A long enough absence starts at day 1, even in the middle of an earlier round.
            // Without one, a round that has begun goes on to its last day, but none begins.
            if (player.LastLoginBonusAt && away >= bonus.Int("comeback_trigger_days")) return 1;
            return had.Count > 0 && had.Count < days ? had.Count + 1 : 0;
        }
        default:
            // Runs through once: when Count has reached the number of days, this gives 0 from then
            // on.
            return had.Count < days ? had.Count + 1 : 0;
    }
}

// Once a game day; one that is over does not come again. The rewards wait in the present box.
static void CrossDay(Call& call) {
    Json counts = Json::array(), stamps = Json::array();
    PlayerInfo& player = call.player.Player;
    const Calendar calendar(call.world.parameters);
    // Also true if the clock now stands on an earlier day than the last bonus, so turning it back
    // gives no second one.
    const bool again = player.LastLoginBonusAt && calendar.Day(player.LastLoginBonusAt) >= calendar.Day(call.now);
    // On a repeated call the list is empty, but the results below are still filled.
    for (const Row& bonus : again ? std::vector<Row>() : call.Rows("login_bonus").All()) {
        const std::vector<Row> days = call.Rows("login_bonus_daily").Where("m_login_bonus_id", bonus.Id());
        BonusDays& had = call.player.secrets.Bonuses[bonus.Id()];
        const int day = DayOf(call, bonus, had, int(days.size()));
        const auto today = std::find_if(days.begin(), days.end(), [&](const Row& d) { return d.Int("days") == day; });
        // Leaves Count and LastDay as they were, so a day without a row does not count as had.
        if (day == 0 || today == days.end()) continue;
        had.Count = day;
        had.LastDay = calendar.Day(call.now);
        // A new round begins, so the stamps of the last one go.
        if (day == 1) had.Days.clear();
        had.Days.push_back(day);
        for (const Row& reward :
             call.Rows("login_bonus_rewards").Where("group_id", today->Int("m_login_bonus_rewards_group_id")))
            SendPresent(call, ResourceOf(reward), today->Text("present_text"));
        counts.push_back({{"MLoginBonusId", bonus.Id()}, {"Count", day}});
        stamps.push_back({{"MId", bonus.Id()}, {"Days", had.Days}});
    }
    call.results["LoginBonusCountInfo"] = counts;
    call.results["LoginBonusDaysInfo"] = stamps;
    player.DailyLoginCount += again ? 0 : 1;
    // Set after the loop, because DayOf measures a comeback from the old value. The max keeps a
    // clock that went back from lowering it.
    player.LastLoginBonusAt = std::max(player.LastLoginBonusAt, call.now);
    call.results["LoginCount"] = player.DailyLoginCount;
}

Endpoints PresentEndpoints() {
    return {{"game/present/single", "uuid:text", ReceiveOne},
            {"game/present/multi", "", ReceiveAll},
            {"game/present/queryLog", "", ShowHistory},
            {"game/loginBonus/crossDay", "", CrossDay}};
}

}  // namespace standin
