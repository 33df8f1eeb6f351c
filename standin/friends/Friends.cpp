// Finding other players, asking them, answering, parting and blocking.
#include "standin/friends/Friends.h"

#include <algorithm>

#include "standin/Calendar.h"
#include "standin/server/Endpoints.h"

namespace standin {

static constexpr std::size_t MostBlocked = 10, MostRecommended = 3;

bool Lists(const std::vector<Tie>& ties, const std::string& friendId) { return Find(ties, &Tie::FriendId, friendId); }

bool Untie(std::vector<Tie>& ties, const std::string& friendId) {
    // More than one entry for the same id would go too, so nothing is left of the tie afterwards.
    return std::erase_if(ties, [&](const Tie& tie) { return tie.FriendId == friendId; }) > 0;
}

bool AreFriends(const Account& player, const std::string& friendId) {
    return Lists(player.secrets.Friends.Friends, friendId);
}

Call& NeedNoBlock(Call& call, const std::string& friendId) {
    Call& other = call.Other(friendId);
    // The player's own block is looked at first, so when both have blocked each other the answer
    // is FriendIsBlock.
    if (Lists(LedgerOf(call).Blocked, friendId)) throw Refused{FriendIsBlock, "the player has blocked them"};
    if (Lists(LedgerOf(other).Blocked, IdOf(call))) throw Refused{FriendIsBeBlock, "they have blocked the player"};
    return other;
}

Call& NeedFriend(Call& call, const std::string& friendId) {
    Call& other = NeedNoBlock(call, friendId);
    if (!AreFriends(call.player, friendId)) throw Refused{NotFriend, "they are no friends"};
    return other;
}

FriendDay& TodayOf(Call& call) {
    FriendDay& today = LedgerOf(call).Today;
    // The record is renewed when it is first asked for on a later day, which empties the sets and
    // zeroes the count. Read or change today's record through this function, or yesterday's
    // entries would still count. A clock that went back keeps the record.
    if (const Time day = Calendar(call.world.parameters).Day(call.now); today.Day < day) today = {.Day = day};
    return today;
}

static bool HasRoom(Call& call) {
    const Row rank = call.Rows("player_rank").Find("rank", call.player.Player.Rank);
    // The smaller of the two limits holds, and a rank without a row allows one friend. If the rank
    // allows 30 and MaxFriend is 25, the 25th friend still fits and the 26th does not.
    return std::ssize(LedgerOf(call).Friends) <
           std::min(rank ? rank.Int("max_friend_num") : 1, call.world.parameters.Int("MaxFriend"));
}

static void NeedRoom(Call& player, Call& other) {
    if (!HasRoom(player)) throw Refused{FriendNumLack, "the player has no room for another friend"};
    if (!HasRoom(other)) throw Refused{OtherFriendNumLack, "they have no room for another friend"};
}

// Gives whether there was a request.
static bool DropRequest(Call& asker, Call& asked) {
    // A request stands in two ledgers, with the asker and with the asked, and has to leave both.
    // The asker's side decides the result.
    Untie(LedgerOf(asked).BeApplies, IdOf(asker));
    return Untie(LedgerOf(asker).Applies, IdOf(asked));
}

static bool Part(Call& one, Call& other) {
    // The loving points go with the tie, but RanksRewarded stays on both sides: friends who come
    // together again climb from 0 and are not paid twice for a rank.
    Untie(LedgerOf(other).Friends, IdOf(one));
    return Untie(LedgerOf(one).Friends, IdOf(other));
}

void Apply(Call& asker, Call& asked) {
    FriendLedger& ledger = LedgerOf(asker);
    // The checks come before the first change, so a refused request leaves both ledgers as they
    // were. As a request in the other direction is refused below, two players never have requests
    // crossing through here.
    if (Lists(ledger.Friends, IdOf(asked)) || Lists(ledger.Applies, IdOf(asked)))
        throw Refused{IsFriendOrApply, "a friend, or asked already"};
    if (Lists(ledger.BeApplies, IdOf(asked))) throw Refused{IsBeFriendOrApply, "they have asked first"};
    // Room is only looked at, not kept: either list may fill up while the request waits, so Agree
    // asks again.
    NeedRoom(asker, asked);
    ledger.Applies.push_back({IdOf(asked), asker.now});
    LedgerOf(asked).BeApplies.push_back({IdOf(asker), asker.now});
}

void Agree(Call& asked, Call& asker) {
    if (!Lists(LedgerOf(asked).BeApplies, IdOf(asker))) throw Refused{NoFriendApply, "they have not asked"};
    // This stands before the request is dropped, so that it goes on waiting when one of them has
    // no room and can be accepted later.
    NeedRoom(asked, asker);
    DropRequest(asker, asked);
    // Both sides get the same time, and a new tie starts with no loving points.
    LedgerOf(asked).Friends.push_back({IdOf(asker), asked.now});
    LedgerOf(asker).Friends.push_back({IdOf(asked), asked.now});
    // Only the asker gets news of it, since the other one has just answered.
    LedgerOf(asker).News.push_back({FriendNews::Agreed});
}

static void CancelRequest(Call& call) {
    // Here the caller is the one who asked; in Refuse the caller is the one who was asked, so the
    // arguments change places.
    if (!DropRequest(call, call.Other(call.Text("friendId")))) throw Refused{NoFriendApply, "no such request"};
}

static void Refuse(Call& call) {
    if (!DropRequest(call.Other(call.Text("applicantId")), call)) throw Refused{NoFriendApply, "no such request"};
}

static void Delete(Call& call) {
    if (!Part(call, call.Other(call.Text("friendId")))) throw Refused{NotFriend, "they are no friends"};
}

// A block ends all that was between the two.
static void SetBlocklist(Call& call) {
    Call& other = call.Other(call.Text("friendId"));
    FriendLedger& ledger = LedgerOf(call);
    if (call.Flag("isDelete")) {
        // Lifting a block brings back neither the friendship nor the requests that it ended.
        if (!Untie(ledger.Blocked, IdOf(other))) throw Refused{NotFriendBlocklist, "they are not blocked"};
        return;
    }
    if (Lists(ledger.Blocked, IdOf(other))) throw Refused{FriendIsBlock, "they are blocked already"};
    if (ledger.Blocked.size() >= MostBlocked) throw Refused{FriendBlocklistCountLimit, "the block list is full"};
    ledger.Blocked.push_back({IdOf(other), call.now});
    // The results are not looked at, because a block is also allowed between players who had no
    // tie. The request is dropped in both directions, as either of them may have asked.
    Part(call, other);
    DropRequest(call, other);
    DropRequest(other, call);
    Untie(ledger.Likes, IdOf(other));
    Untie(ledger.Helpers, IdOf(other));
}

static void QueryAll(Call& call) {
    call.shown.insert({"PlayerFriends", "PlayerFriendApplies", "PlayerFriendBeApplies"});
    const FriendDay& today = TodayOf(call);
    call.results["FriendAttentionInfo"] = today.Liked;
    call.results["FriendHelpInfo"] = today.Helped;
    // HasLists is reached when the blocked list and then the visitors were asked for just before.
    // The step is read before GoOnOpening sets it to Done, or the Agreed marks would never be
    // cleared here.
    call.results["FriendGiftInfo"] = today.Gifted;
    // Other tabs and questions ask for this too; the friends are what the screen opens with.
    if (IsOpening(call, FriendLedger::HasLists)) MarkSeen(call, FriendNews::Agreed);
    GoOnOpening(call, FriendLedger::Done);
}

static void ListBlocked(Call& call) {
    call.shown.insert("PlayerFriendBlocklist");
    // The first step of the opening: ListVisitors takes it from Begun to HasLists, and QueryAll
    // ends it.
    GoOnOpening(call, FriendLedger::Begun);
}

// Those without a name have not arrived yet, and who has blocked the player is not there for them.
static bool CanBeSeen(const Call& call, const Account& other) {
    return other.Player.FriendId != IdOf(call) && !other.Player.Name.empty() &&
           !Lists(other.secrets.Friends.Blocked, IdOf(call));
}

static void Search(Call& call) {
    const Account* found = call.world.FindByFriendId(call.PublicId("friendId"));
    // A player who is unknown and one who may not be seen give the same empty object, so the
    // answer does not tell that somebody has blocked the player.
    call.results["SearchFriend"] = found && CanBeSeen(call, *found) ? FriendRow(call.player, *found) : Json::object();
}

// Some of those with whom the player has nothing to do yet, by chance; others than the last time, as far as there are.
static void Recommend(Call& call) {
    FriendLedger& ledger = LedgerOf(call);
    std::vector<const Account*> strangers;
    for (const auto& [uuid, account] : call.world.players) {
        const std::string& id = account.Player.FriendId;
        if (CanBeSeen(call, account) && !Lists(ledger.Friends, id) && !Lists(ledger.Applies, id) &&
            !Lists(ledger.BeApplies, id) && !Lists(ledger.Blocked, id))
            strangers.push_back(&account);
    }
    // With a fixed order the draws below do not depend on how the accounts are stored, and the
    // stable partition keeps that order within its two groups.
    std::ranges::sort(strangers, {}, [](const Account* account) { return account->Player.ID; });
    // Those not shown the last time move to the front; what comes back is the rest, those shown
    // already.
    const auto known = std::ranges::stable_partition(
        strangers, [&](const Account* account) { return !ledger.Recommended.contains(account->Player.FriendId); });
    const std::size_t others = strangers.size() - known.size();
    while (strangers.size() > MostRecommended) {
        // As long as some of the known ones are left behind the new ones, one of them is struck
        // out; only then do the new ones lose any. With 5 new and 2 known, both known ones go
        // first and then 2 new. With 1 new and 4 known, the new one stays along with 2 known.
        // Three or fewer strangers are all kept.
        const std::size_t from = strangers.size() > others ? others : 0;
        strangers.erase(strangers.begin() + call.world.random.Range(int(from), int(strangers.size())));
    }
    // The old set was needed for the partition above and can be replaced only now.
    ledger.Recommended.clear();
    Json& rows = call.results["FriendRecommends"] = Json::array();
    for (const Account* account : strangers) {
        rows.push_back(FriendRow(call.player, *account));
        ledger.Recommended.insert(account->Player.FriendId);
    }
}

static void QueryRanking(Call& call) {
    // The player stands first before sorting, and the sort is stable: among equal points the
    // player comes before the friends, and the friends keep the order of the ledger.
    std::vector<Json> rows{FriendRow(call.player, call.player)};
    for (const Tie& tie : LedgerOf(call).Friends)
        if (const Account* account = call.world.FindByFriendId(tie.FriendId))
            rows.push_back(FriendRow(call.player, *account));
    std::ranges::stable_sort(rows, std::greater(), [](const Json& row) { return row.at("FriendPoint").get<int>(); });
    call.results["PlayerFriendPointRankings"] = rows;
}

// Apply goes through NeedNoBlock, while agree needs no such check: a block has dropped the
// requests in both directions, and Agree refuses where none waits.
Endpoints FriendEndpoints() {
    return {{"game/friend/queryAll", "", QueryAll},
            {"game/friend/search", "friendId:text", Search},
            {"game/friend/recommend", "", Recommend},
            {"game/friend/queryRanking", "", QueryRanking},
            {"game/friend/apply", "friendId:text",
             [](Call& call) { Apply(call, NeedNoBlock(call, call.Text("friendId"))); }},
            {"game/friend/agree", "applicantId:text",
             [](Call& call) { Agree(call, call.Other(call.Text("applicantId"))); }},
            {"game/friend/cancel", "friendId:text", CancelRequest},
            {"game/friend/refuse", "applicantId:text", Refuse},
            {"game/friend/delete", "friendId:text", Delete},
            {"game/friend/blocklist", "", ListBlocked},
            {"game/friend/setBlocklist", "friendId:text isDelete:flag", SetBlocklist}};
}

}  // namespace standin
