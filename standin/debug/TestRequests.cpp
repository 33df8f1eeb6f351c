/*
 * Carries out the requests under game/test/, which write to the player's data directly or call the
 * same helpers as the game does for presents, affection and experience. TestEndpoints ties each
 * path to its fields and its handler. The handlers that take a playerUuid begin with NeedOwnUuid,
 * so that nothing has changed when the id is refused. Numbers that set or add an amount go through
 * NeedCount, which keeps out negative ones.
 */
#include "standin/debug/TestRequests.h"

#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/progression/Progress.h"

namespace standin {

// Nobody changes another player.
static void NeedOwnUuid(const Call& call) {
    if (call.Text("playerUuid") != call.player.Player.Uuid) throw Refused{Unauth, "another player's id"};
}

// Both ends are allowed, 0 and the limit itself. The default limit leaves room in an int: two such
// counts make 2,000,000,000 at most.
static int NeedCount(const Call& call, const std::string& field, int most = 1'000'000'000) {
    const int count = call.Int(field);
    if (count < 0 || count > most) throw Refused{BadRequest, field + " is out of range"};
    return count;
}

static void AddPresents(Call& call) {
    NeedOwnUuid(call);
    // Each id gets its own run of presents: two ids with a recordCount of 3 and a resCount of 5
    // make six presents of 5.
    for (const int id : call.Ints("resIds"))
        for (int left = NeedCount(call, "recordCount", 1000); left > 0; --left)
            SendPresent(call, {call.Int("resType"), id, NeedCount(call, "resCount")}, "Debug");
}

static void CompleteMission(Call& call) {
    // Only the status changes here; no reward is paid in this step.
    Mission& mission = Need(call.player.PlayerTask, &Mission::MTaskId, call.Int("mTaskId"), TaskStatusNotMatch);
    if (!mission.IsHeld()) throw Refused{TaskStatusNotMatch, "the player does not hold it"};
    mission.Status = Mission::Complete;
}

static void RaiseCharacters(Call& call) {
    NeedOwnUuid(call);
    for (const int id : call.Ints("mCharacterIds")) AddAffection(call, id, NeedCount(call, "addPoint"));
}

// A character's rank is the record of the rewards that were paid: from the first rank the points climb and pay again.
static void ResetCharacters(Call& call, bool keepsPoints) {
    for (const int id : call.Ints("mCharacterIds"))
        if (Character* character = Find(call.player.PlayerCharacter, &Character::MCharacterId, id)) {
            // The points are taken out before they are given back, or they would count twice: a
            // character at 120 drops to 0 and then gets 120 as if newly earned. Ids of characters
            // that the player does not have are passed over.
            const int points = std::exchange(character->TotalPoint, 0);
            character->MLovingCharacterRankId = 0;
            AddAffection(call, id, keepsPoints ? points : 0);
        }
}

static void RaiseFriend(Call& call) {
    NeedOwnUuid(call);
    const int points = NeedCount(call, "addPoint");
    // Both friends climb by this. As nothing is announced, the rewards go to the present box. The
    // friend points below rise by the number asked for, even if the climb has stopped short of it.
    AddLovingPoints(call, NeedFriend(call, call.Text("friendId")), points);
    if (call.Flag("isAddFriendPoint")) Raise(call.player.Player.FriendPoint, points);
}

static void ResetFriends(Call& call) {
    // Only this player's side of each friendship is set back. RanksRewarded stays, so the ranks
    // climbed again pay nothing until friendResetReward has cleared it.
    for (Tie& tie : LedgerOf(call).Friends) tie.LovingPoint = 0;
}

// An empty field leaves its member as it is. All players share one clock, so a player's offset moves the times of their
// last visit the other way.
static void UpdatePlayer(Call& call) {
    NeedOwnUuid(call);
    PlayerInfo& player = call.player.Player;
    // The member keeps its value when the field is empty, while a 0 that was sent is written.
    const auto take = [&](const char* field, auto& member) {
        if (!call.Text(field).empty()) member = NeedCount(call, field, std::numeric_limits<int>::max());
    };
    take("coin", player.Coin);
    take("gacha_point", player.GachaPoint);
    take("diamond", player.Diamond);
    take("free_diamond", player.FreeDiamond);
    take("rank", player.Rank);
    take("exp", player.Exp);
    take("last_login_bonus_at", player.LastLoginBonusAt);
    take("last_login_at", player.LastLoginAt);
    // The rank is looked up even if none was sent, as other rules read their limits from its row.
    if (!call.Rows("player_rank").Find("rank", player.Rank)) throw Refused{BadRequest, "no such rank"};
    if (call.Text("time_offset").empty()) return;
    // This comes after the fields above, so the offset also moves times that were set by the same
    // request. With an offset of 3600 a time of 10000 becomes 6400, and one of 2000 stops at 0.
    for (Time* time : {&player.LastLoginBonusAt, &player.LastLoginAt})
        *time = std::max<Time>(0, *time - call.Int("time_offset"));
}

// The fields of updatePlayer are declared as text because UpdatePlayer has to tell an empty one
// from a zero.
Endpoints TestEndpoints() {
    return {
        {"game/test/addPlayerPresent", "playerUuid:text resType resIds:list resCount recordCount", AddPresents},
        {"game/test/addPlayerExp", "exp", [](Call& call) { AddExp(call, NeedCount(call, "exp")); }},
        {"game/test/characterAddTotalPoint", "playerUuid:text mCharacterIds:list addPoint", RaiseCharacters},
        {"game/test/characterResetReward", "mCharacterIds:list", [](Call& call) { ResetCharacters(call, true); }},
        {"game/test/characterResetTotalPoint", "mCharacterIds:list", [](Call& call) { ResetCharacters(call, false); }},
        {"game/test/clearGachaLimit", "", [](Call& call) { call.player.secrets.Gacha.Gachas.clear(); }},
        {"game/test/completeTask", "mTaskId", CompleteMission},
        {"game/test/friendAddLovingPoint", "playerUuid:text friendId:text addPoint isAddFriendPoint:flag", RaiseFriend},
        {"game/test/friendResetLovingPoint", "", ResetFriends},
        {"game/test/friendResetReward", "", [](Call& call) { LedgerOf(call).RanksRewarded.clear(); }},
        {"game/test/updatePlayer",
         "playerUuid:text coin:text gacha_point:text diamond:text free_diamond:text rank:text exp:text "
         "last_login_bonus_at:text last_login_at:text time_offset:text",
         UpdatePlayer}};
}

}  // namespace standin
