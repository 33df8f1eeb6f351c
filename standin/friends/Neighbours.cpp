// The server's own players. They move in when somebody first looks for friends or comes back on another day, agree to a
// request after a while or write first, and as friends come by once a day to leave a like and to lend a hand. They act
// by the same rules as everybody.
#include <algorithm>

#include "standin/Calendar.h"
#include "standin/account/NewAccount.h"
#include "standin/friends/Friends.h"
#include "standin/together/Together.h"

namespace standin {

namespace {
struct Neighbour {
    const char *friendId, *name, *birthday;
    int rank, photo, comment, friendPoints;
    Time away;  // since they were last seen
};
}  // namespace

static constexpr Neighbour Neighbours[] = {
    {"100000001", "マリー", "4-12", 12, 7, 1, 42, 240},        {"100000002", "トビン", "9-3", 7, 4, 2, 17, 1500},
    {"100000003", "ピッパ", "12-24", 4, 10, 0, 3, 7500},       {"100000004", "ロレッタ", "2-2", 21, 13, 1, 128, 30'000},
    {"100000005", "ジュニパー", "6-21", 9, 5, 2, 17, 200'000},
};
static constexpr Time AgreesAfter = 20, ComesByAfter = 90;

static void FillAppealDeck(const World& world, Account& account, std::size_t first) {
    const std::vector<Row> cards = world.tables["card"].All();
    Deck* deck = Find(account.PlayerCardDeck, &Deck::DeckType, AppealDeck);
    if (!deck || cards.empty()) return;
    std::vector<int> ids(6), levels(6);
    for (std::size_t i = 0; i < std::min(cards.size(), 3 + first % 4); ++i) {
        ids[i] = cards[(first * 3 + i) % cards.size()].Id();
        levels[i] = 1;
    }
    deck->MIds = Joined(ids);
    deck->ShowUpperLevel = Joined(levels);
}

static void MoveIn(World& world, Time now) {
    for (const Neighbour& neighbour : Neighbours) {
        if (const Account* known = world.FindByFriendId(neighbour.friendId)) {
            if (IsNeighbour(*known)) world.players.at(known->Player.Uuid).Player.LastLoginAt = now - neighbour.away;
            continue;
        }
        Account account = NewAccount(world, now);
        account.secrets.Friends.IsNeighbour = true;
        PlayerInfo& player = account.Player;
        player.FriendId = neighbour.friendId;
        player.Name = neighbour.name;
        player.Birthday = neighbour.birthday;
        player.Rank = neighbour.rank;
        player.ProfilePhoto = neighbour.photo;
        player.Comment = neighbour.comment;
        player.FriendPoint = neighbour.friendPoints;
        player.LastLoginAt = now - neighbour.away;
        FillAppealDeck(world, account, std::size_t(&neighbour - Neighbours));
        world.players.emplace(player.Uuid, account);
    }
}

// For each neighbour who has stood in that list for so long. What the rules refuse them, they try again later.
static void EachNeighbour(Call& call, std::vector<Tie> ties, Time after, void (*act)(Call& neighbour, Call& player)) {
    for (const Tie& tie : ties) {
        const Account* account = call.world.FindByFriendId(tie.FriendId);
        if (!account || !IsNeighbour(*account) || call.now < tie.At + after) continue;
        try {
            act(call.Other(tie.FriendId), call);
        } catch (const Refused&) {
        }
    }
}

// Another friend each day, as far as there are others.
static void LendAHand(Call& call) {
    std::vector<Tie> friends = LedgerOf(call).Friends;
    if (friends.empty()) return;
    std::ranges::rotate(friends, friends.begin() + Calendar(call.world.parameters).Day(call.now) % std::ssize(friends));
    EachNeighbour(call, friends, ComesByAfter, HelpUnasked);
}

// A new day brings a letter from one of them, unless the two know each other already.
static void WriteFirst(Call& call) {
    const Calendar calendar(call.world.parameters);
    const Time today = calendar.Day(call.now);
    const PlayerInfo& player = call.player.Player;
    if (calendar.Day(std::max(player.LastLoginAt, player.SignUpAt)) >= today) return;
    MoveIn(call.world, call.now);
    try {
        Apply(NeedNoBlock(call, Neighbours[std::size_t(today) % std::size(Neighbours)].friendId), call);
    } catch (const Refused&) {
    }
}

void CatchUpWithFriends(Call& call, const std::string& path) {
    if (!path.starts_with("game/") && path != "player/signIn") return;  // the others may change the account
    const bool isAboutFriends = path.starts_with("game/friend/");
    if (isAboutFriends || path == "game/together/queryShareGirdInfo") MoveIn(call.world, call.now);
    EachNeighbour(call, LedgerOf(call).Applies, AgreesAfter, Agree);
    // Not while likes are collected: the client counts them by how the list shrinks.
    if ((isAboutFriends && path != "game/friend/obtainAll") || path == "player/signIn")
        EachNeighbour(call, LedgerOf(call).Friends, ComesByAfter, LeaveLike);
    if (path != "player/signIn") return;
    LendAHand(call);
    WriteFirst(call);
}

}  // namespace standin
