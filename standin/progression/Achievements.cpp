// Achievements: what is counted for the day, for the week and for good, and their rewards.
#include <algorithm>

#include "standin/Calendar.h"
#include "standin/Holdings.h"
#include "standin/progression/ConditionTypes.h"
#include "standin/progression/Progress.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {
// The values are those of the type column in the achievement table, so they must not be
// renumbered.
enum AchievementType { Daily = 1, Weekly = 2, Lasting = 3 };
using Counts = std::map<int, int>;  // by the number of the condition
}  // namespace

static std::string CounterName(int condition) { return "Type" + std::to_string(condition); }

// Whatever is not Daily gets the weekly records, so Lasting must not be passed in; Claim sets it
// aside first.
static std::vector<PeriodAchievement>& RecordsOf(Call& call, int type) {
    return type == Daily ? call.player.PlayerAchievementDaily : call.player.PlayerAchievementWeek;
}

// Starts fresh daily and weekly records once a new period has begun. The result tells about the
// day alone; a renewed week is not reported.
bool RenewAchievements(Call& call) {
    const Calendar calendar(call.world.parameters, call.world.Config("AchievementDayOfTheWeek"));
    const auto renew = [&](int type, Time& period, Time now) {
        // Calling again within the same period changes nothing, and a clock that was set back does
        // not wipe progress.
        if (now <= period) return false;
        period = now;
        RecordsOf(call, type).clear();
        // The list is rebuilt from the table, so an achievement added to the table gets its record
        // at the next renewal, and until then Claim finds none.
        for (const Row& row : call.Rows("achievement").Where("type", type))
            RecordsOf(call, type).push_back({row.Id(), achievement::TypeOf(row)});
        return true;
    };
    renew(Weekly, call.player.secrets.Progress.Week, calendar.Week(call.now));
    return renew(Daily, call.player.secrets.Progress.Day, calendar.Day(call.now));
}

// ---- counting ----

static Counts Gains(const Deeds& deeds) {
    Counts gains;
    for (const Deed& deed : deeds) {
        switch (deed.kind) {
            case Deed::Login:
                ++gains[achievement::Login];
                break;
            case Deed::Helped:
                ++gains[achievement::HelpCooking];
                break;
            case Deed::Coins:
                gains[achievement::GetPumoCoin] += deed.amount;
                break;
            case Deed::DailyReceived:
                gains[achievement::DailyAchievementClearCount] += deed.amount;
                break;
            case Deed::WeeklyReceived:
                gains[achievement::WeeklyAchievementClearCount] += deed.amount;
                break;
            case Deed::DrawnForCoins:
                gains[achievement::PumoCoinGachaCount] += deed.amount;
                break;
            case Deed::Drawn:
                gains[achievement::GachaCount] += deed.amount;
                break;
            case Deed::Gathered:
                // Each piece of work counts twice: for the total and for its category, whose
                // counter stands that many places after the total. This relies on the order of the
                // numbers.
                ++gains[achievement::MaterialProductionCount],
                    ++gains[achievement::MaterialProductionCount + deed.category];
                break;
            case Deed::Made:
                ++gains[achievement::CraftCOunt], ++gains[achievement::CraftCOunt + deed.category];
                break;
            case Deed::Evolved:
                // Category 1 lands on R_IllustCardEvolutionCount itself and each higher one on the
                // counter before it, so 3 counts two places earlier.
                gains[achievement::R_IllustCardEvolutionCount + 1 - deed.category] += deed.amount;
                break;  // the rarest first
            case Deed::MissionCleared:
                gains[achievement::TaskClearCount] += deed.amount;
                break;
            case Deed::Liked:
                ++gains[achievement::GoodsDo];
                break;
            default:
                break;
        }
    }
    return gains;
}

static void NoteAffection(const Call& call, Counts& standings) {
    // Characters up to this number have a counter of their own, in a row from
    // CharacterID01Intimacy: character 3 uses the one two places further. Those above it still
    // count for the best rank and for the number at the top.
    constexpr int CharactersWithCounters = 13;
    for (const Character& character : call.player.PlayerCharacter) {
        const Row step = call.Rows("loving_character_rank").Find(character.MLovingCharacterRankId);
        if (!step) continue;
        standings[achievement::CharacterImtimacy] =
            std::max(standings[achievement::CharacterImtimacy], step.Int("rank"));
        standings[achievement::CharactersIntimacyMax] += IsAtTop(call, character);
        if (character.MCharacterId <= CharactersWithCounters)
            standings[achievement::CharacterID01Intimacy + character.MCharacterId - 1] = step.Int("rank");
    }
}

static void NoteFriends(const Call& call, Counts& standings) {
    const std::vector<Row> ladder = call.Rows("loving_friend").All();
    for (const Json& other : call.player.Others.at("PlayerFriends")) {
        const int points = other.value("LovingPoint", 0);
        // The level of a friend is one more than the steps reached, but no more than the ladder
        // has. With steps at 100, 300 and 600 points, 350 gives level 3; 700 also gives 3 and
        // counts as at the top.
        const auto passed =
            std::ranges::count_if(ladder, [&](auto& step) { return points >= step.Int("total_point"); });
        ++standings[achievement::FriendCount];
        standings[achievement::FriendIntimacy] =
            std::max(standings[achievement::FriendIntimacy], int(std::min(passed + 1, std::ssize(ladder))));
        standings[achievement::FriendsIntimacyMax] += passed == std::ssize(ladder);
    }
}

// What is read off the account, not added up.
static Counts Standings(const Call& call) {
    const Account& player = call.player;
    const StoryMemory& stories = player.PlayerStoryMemory;
    const Calendar calendar(call.world.parameters);
    // The elapsed time is the difference of two day values, so it stays 0 for the whole day of
    // signing up, whatever the hour.
    Counts standings = {
        {achievement::RegisterElapsedTime, int(calendar.Day(call.now) - calendar.Day(player.Player.SignUpAt))},
        {achievement::Rank, player.Player.Rank},
        {achievement::IllustCardKindAcquisition, int(player.PlayerCard.size())},
        {achievement::MagicCardKindAcquisition, int(player.PlayerMagicCard.size())}};
    for (const std::string* ids : {&stories.ReadMainMStoryIds, &stories.ReadSubMStoryIds, &stories.ReadCardMStoryIds})
        standings[achievement::StoryClear] += int(Numbers(*ids).size());
    // The counters of the goods categories follow each other from CookingKindAcquisition, so a
    // category's distance from Cooking picks the counter. Owned goods without a row in the table
    // are passed over.
    if (const auto owned = player.secrets.Owned.find(GoodsType); owned != player.secrets.Owned.end())
        for (const int id : owned->second)
            if (const Row goods = call.Rows("goods").Find(id))
                ++standings[achievement::CookingKindAcquisition + goods.Int("category") - Cooking];
    NoteAffection(call, standings);
    NoteFriends(call, standings);
    return standings;
}

void CountForAchievements(Call& call, const Deeds& deeds) {
    // Puts each value into the lasting counter and into the daily and weekly records with the same
    // condition. change decides how: gains are added with Raise, standings replace a lower value,
    // so counting the same standings again changes nothing.
    const auto count = [&](const Counts& counts, auto change) {
        for (const auto& [condition, value] : counts) {
            if (value < 1) continue;
            change(call.player.PlayerAchievementCount[CounterName(condition)], value);
            for (const int type : {Daily, Weekly})
                for (PeriodAchievement& record : RecordsOf(call, type))
                    if (record.ConditionType == condition) change(record.Count, value);
        }
    };
    count(Gains(deeds), Raise);
    count(Standings(call), [](int& best, int now) { best = std::max(best, now); });
}

// ---- rewards ----

// Notes that the reward is given, or says why it is not due.
static Code Claim(Call& call, const Row& row) {
    const int need = row.Int("condition_value");
    if (row.Int("type") != Lasting) {
        PeriodAchievement* record =
            Find(RecordsOf(call, row.Int("type")), &PeriodAchievement::MAchievementId, row.Id());
        if (!record || record->Count < need) return AchievementUnComplete;
        // exchange marks the record and returns the old mark in one step, so a second claim finds
        // it set.
        return std::exchange(record->IsReceived, true) ? AchievementRepeatReceive : Success;
    }
    // One counter serves the lasting achievements that share a condition: at 30, those that need
    // 10 or 30 are due and one that needs 50 is not.
    const auto counter = call.player.PlayerAchievementCount.find(CounterName(achievement::TypeOf(row)));
    if (counter == call.player.PlayerAchievementCount.end() || counter->second < need) return AchievementUnComplete;
    std::vector<LastingAchievement>& given = call.player.PlayerAchievementStatus;
    if (Find(given, &LastingAchievement::MAchievementId, row.Id())) return AchievementRepeatReceive;
    given.push_back({row.Id(), need});
    return Success;
}

// Those that are not due are passed over; a request that names only such is refused.
static void Receive(Call& call, int type) {
    Json received = Json::array(), changes = Json::array();
    // Stands for an empty list. Otherwise code ends up as the result of the last id, which is what
    // the refusal reports when none was due.
    Code code = RequestParamError;
    int exp = 0;
    for (const int id : call.Ints("mAchievementIds")) {
        const Row row = call.Need("achievement", id);
        // The type is checked before Claim is called, so a daily id sent to the weekly endpoint is
        // not marked as received.
        code = row.Int("type") == type && call.IsWithin(row) ? Claim(call, row) : AchievementUnComplete;
        if (code != Success) continue;
        received.push_back(id);
        exp += row.Int("exp");
        for (const Row& reward :
             call.Rows("achievement_rewards").Where("group_id", row.Int("m_achievement_rewards_group_id")))
            changes.push_back(Reward(call, ResourceOf(reward), row.Text("present_text")));
    }
    if (received.empty()) throw Refused{code, "nothing of this is due"};
    AddExp(call, exp);
    call.results["SuccessMAchievementIds"] = received;
    call.results["ResourceChange"] = changes;
}

Endpoints AchievementEndpoints() {
    const auto receive = [](int type) { return [type](Call& call) { Receive(call, type); }; };
    return {{"game/achievement/acceptDailyReward", "mAchievementIds:list", receive(Daily)},
            {"game/achievement/acceptWeekReward", "mAchievementIds:list", receive(Weekly)},
            {"game/achievement/acceptReward", "mAchievementIds:list", receive(Lasting)}};
}

}  // namespace standin
