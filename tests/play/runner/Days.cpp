// The orders about days that pass, and about rewards that must neither be lost nor doubled.
#include <ctime>
#include <nlohmann/json.hpp>

#include "Resident.h"
#include "Script.h"
#include "content/PlayerState.h"
#include "engine/core/Clock.h"
#include "master/MasterDataManage.h"
#include "progression/missions/MissionUtility.h"
#include "standin/server/Server.h"
#include "tests/support/LongRun.h"

using namespace engine;
using ZQ::Mission::MissionUtility;

// Moves the server's clock and the device's by the same amount; if only one moved, the two would
// disagree about the day.
void Script::Pass(int seconds) {
    server->Command("clock +" + std::to_string(seconds));
    The<Clock>().MoveUtc(seconds);
}

// Missions of a weekday go by the device's date, so its zone is fixed too.
void Script::Tomorrow() {
    constexpr std::int64_t day = 86'400, zone = 9 * 3600, morning = 9 * 3600;
    // POSIX counts zones westward, so JST-9 means nine hours ahead of UTC, the same as the zone
    // constant above.
    setenv("TZ", "JST-9", 1);
    tzset();
    // At 22:00 local time 79,200 seconds have passed, so the step is 86,400 - 79,200 + 32,400 =
    // 39,600 seconds, eleven hours, and ends at nine in the morning.
    const std::int64_t sinceMidnight = (std::int64_t(The<Clock>().Utc()) + zone) % day;
    Pass(int(day - sinceMidnight + morning));
    Restart();
}

// Those that are done once, as far as they are switched on. A card's own missions wait for the luck of the draw.
static std::vector<int> SingleMissions(bool areCleared) {
    std::vector<int> ids;
    for (auto& task : MasterDataManage::GetList<ZQ::MTask>())
        if (task->is_enable && !task->is_tutorial && task->task_type != ZQ::ETaskType::Card &&
            task->clear_limit_count == 1 && MissionUtility::IsClear({task->id}) == areCleared)
            ids.push_back(task->id);
    return ids;
}

static std::string Listed(const std::vector<int>& ids) { return nlohmann::json(ids).dump(); }

// Without a fourth word, each day must clear at least one new mission. With one, idle days are
// allowed; the run ends early once no mission is left open, and fails if some still are after the
// last day.
void Script::Live(const Words& words) {
    const int days = std::stoi(words[1]), minutes = std::stoi(words[2]);
    const bool toTheEnd = words.size() > 3;
    for (int day = 1; day <= days; ++day) {
        Tomorrow();
        Do({"wait", "for", "text", "タップして町へ", "within", "60"});
        const auto before = SingleMissions(true);
        Resident(*client, [this](int seconds) { Pass(seconds); }).LiveOneDay(minutes);
        auto cleared = SingleMissions(true);
        // What was cleared before the day began is taken out, which leaves the day's own missions.
        std::erase_if(cleared, [&](int id) { return std::ranges::count(before, id); });
        std::printf("day %d: rank %d, new missions cleared %s\n", day, ZQ::PlayerProfile().Rank,
                    Listed(cleared).c_str());
        // The ids read so far must be a beginning of the full row: "1,2,3" passes and "1,3" does
        // not. An empty list passes as well.
        if (const auto& read = ZQ::PlayerState().PlayerStoryMemory->ReadMainMStoryIds;
            !std::string_view("1,2,3,4,5,6,7,8,9").starts_with(read))
            throw ScriptError("the chapters come in the order " + read);
        if (toTheEnd && SingleMissions(false).empty()) return;
        if (!toTheEnd && cleared.empty()) throw ScriptError("day " + std::to_string(day) + " brought nothing new");
    }
    if (toTheEnd) throw ScriptError("these missions are never cleared: " + Listed(SingleMissions(false)));
}

void Script::Browse(const Words& words) {
    constexpr int burst = 20;
    static constexpr const char* screens[] = {"Mission", "Mission",         "Trophy",
                                              "Present", "CharacterChange", "CollectionPicture"};
    const int taps = std::stoi(words[IsLongRun() ? 3 : 1]);
    // Taps are rounded up to whole bursts: 50 asked for makes three rounds, 60 taps.
    for (int round = 0; round * burst < taps; ++round) {
        if (round % 25 == 24) Tomorrow();  // with new things to receive
        Settle();
        // Rounds divisible by three open either Mission or Present, so the Present screen has
        // something fresh to hand out.
        if (round % 3 == 0) server->Command("present 61 1 10 Task_001_Name");
        Do({"open", screens[round % std::size(screens)]});
        // Seeded by the round, so a failing round can be repeated.
        Do({"random", std::to_string(burst), "seed", std::to_string(round)});
    }
}

// Compares the server's records with the game's own and throws at the first part that differs,
// showing both sides.
void Script::CompareBooks() {
    using Json = nlohmann::json;
    const Json book = Json::parse(server->Command("show"));
    const auto& state = ZQ::PlayerState();
    const auto same = [](const char* what, const Json& theirs, const Json& ours) {
        if (theirs != ours)
            throw ScriptError(std::string(what) + ": the server has " + theirs.dump() + ", the game " + ours.dump());
    };
    // Both sides are flattened into one row of numbers: items 5 (two of them) and 7 (one) become
    // 5, 2, 7, 1. Order and length therefore count too, and read must return its values in the
    // order of the keys.
    const auto sameList = [&](const char* part, std::vector<const char*> keys, const auto& records, auto read) {
        Json theirs = Json::array(), ours = Json::array();
        for (const Json& record : book.at(part))
            for (const char* key : keys) theirs.push_back(record.at(key));
        for (auto& record : records)
            for (const int value : read(*record)) ours.push_back(value);
        same(part, theirs, ours);
    };
    const Json& player = book.at("Player");
    same("the purse", {player.at("Coin"), player.at("FreeDiamond"), player.at("Rank"), player.at("Exp")},
         {state.Player->Coin, state.Player->FreeDiamond, state.Player->Rank, state.Player->Exp});
    const auto counted = [](auto& item) { return std::array{item.MId, item.Count}; };
    sameList("PlayerGoodsBox", {"MId", "Count"}, state.PlayerGoodsBox, counted);
    sameList("PlayerMaterialBox", {"MId", "Count"}, state.PlayerMaterialBox, counted);
    sameList("PlayerSundriesBox", {"MId", "Count"}, state.PlayerSundriesBox, counted);
    sameList("PlayerPresent", {"ID", "ResCount"}, state.PlayerPresent, [](auto& p) {
        return std::array{p.ID, p.ResCount};
    });
    sameList("PlayerTask", {"MTaskId", "Status"}, state.PlayerTask, [](auto& t) {
        // The status is cast because the array needs one type, and the server's record is compared
        // as a number.
        return std::array{t.MTaskId, int(t.Status)};
    });
}
