// Likes, the friend points that they become, gifts, and the affection that grows between friends.
#include <algorithm>

#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/server/Endpoints.h"

namespace standin {

static constexpr int PointsForLike = 10;
static constexpr std::size_t MostHelpers = 30;

// ---- affection ----

// A row's total is where its rank ends. The climb stops at the end of the first rank that the player's own rank has not
// unlocked, without completing it. Rewards that no screen announces wait in the present box.
static int Climb(Call& call, const std::string& friendId, int points, bool isAnnounced) {
    static const std::string present = "LovingFriend_PresentText";
    Tie* tie = Find(LedgerOf(call).Friends, &Tie::FriendId, friendId);
    if (!tie) return 0;
    int& rewarded = LedgerOf(call).RanksRewarded[friendId];
    const int before = tie->LovingPoint;
    const std::vector<Row> ladder = call.Rows("loving_friend").All();
    for (const Row& rank : ladder) {
        const int end = rank.Int("total_point");
        const bool isLocked = call.player.Player.Rank < rank.Int("unlock_at_rank");
        tie->LovingPoint = std::max(before, std::min(before + points, end));
        if (tie->LovingPoint < end || (isLocked && rank.Id() != ladder.back().Id())) break;
        if (rank.Id() <= rewarded) continue;
        rewarded = rank.Id();
        for (const Row& reward :
             call.Rows("loving_friend_reward").Where("group_id", rank.Int("m_loving_friend_reward_group_id"))) {
            if (isAnnounced && before < end)  // and not when it had waited for the player's rank
                Reward(call, ResourceOf(reward), present);
            else
                SendPresent(call, ResourceOf(reward), present);
        }
    }
    return tie->LovingPoint - before;
}

// The answer names the highest rank that the two had reached before, also in an earlier friendship: the client knows by
// it whether a rank that is completed now has been rewarded already.
int AddLovingPoints(Call& call, Call& other, int points, bool isAnnounced) {
    if (!AreFriends(call.player, IdOf(other))) return 0;
    call.results["MLovingFriendIds"].push_back(
        {{"FriendId", IdOf(other)}, {"MLovingFriendId", LedgerOf(call).RanksRewarded[IdOf(other)] + 1}});
    Climb(other, IdOf(call), points, false);
    const int gained = Climb(call, IdOf(other), points, isAnnounced);
    call.results["AddFriendLovingPoint"] = gained;
    return gained;
}

// ---- likes ----

static int LikesADay(const Call& call) { return call.world.Config("LimitFriendPointNumNowDay"); }

void LeaveLike(Call& guest, Call& host) {
    std::set<std::string>& liked = TodayOf(guest).Liked;
    if (liked.contains(IdOf(host))) throw Refused{FriendRepeatAttention, "liked today already"};
    if (std::ssize(liked) >= LikesADay(guest)) throw Refused{FriendAttentionUpperLimit, "no more likes today"};
    if (host.player.Player.FriendPoint >= host.world.parameters.Int("MaxFriendPoint"))
        throw Refused{FriendPointUpperLimit, "they have all the points there are"};
    if (std::ssize(LedgerOf(host).Likes) >= LikesADay(host))
        throw Refused{FriendBeAttentionUpperLimit, "they have not collected their likes"};
    liked.insert(IdOf(host));
    if (IsNeighbour(host.player))
        ++host.player.Player.FriendPoint;  // nobody is there to collect it
    else
        LedgerOf(host).Likes.push_back({IdOf(guest), guest.now});
}

void NoteHelp(Call& helper, Call& host) {
    TodayOf(helper).Helped.insert(IdOf(host));
    if (IsNeighbour(host.player)) return;
    FriendLedger& ledger = LedgerOf(host);
    Untie(ledger.Helpers, IdOf(helper));
    ledger.Helpers.insert(ledger.Helpers.begin(), {IdOf(helper), helper.now});
    ledger.Helpers.resize(std::min(ledger.Helpers.size(), MostHelpers));
    ledger.News.push_back({FriendNews::Helped});
}

static void PayForLike(Call& call) {
    Reward(call, {Coin, PumoCoin, call.world.parameters.Int("FriendAttentionRewardCoin")}, "FriendLike_PresentText");
}

static void Like(Call& call) {
    Call& host = NeedNoBlock(call, call.Text("friendId"));
    LeaveLike(call, host);
    PayForLike(call);
    AddLovingPoints(call, host, PointsForLike, true);
}

static void LikeNpc(Call& call) {
    if (std::exchange(TodayOf(call).LikedNpc, true)) throw Refused{FriendRepeatAttention, "liked today already"};
    PayForLike(call);
}

static void ListVisitors(Call& call) {
    call.shown.insert({"PlayerFriendBeVisitedAttentionList", "PlayerFriendBeVisitedAttentionHelpList"});
    call.results["FriendTodayObtainCount"] = TodayOf(call).Collected;
    if (IsOpening(call, FriendLedger::Begun)) return GoOnOpening(call, FriendLedger::HasLists);
    GoOnOpening(call, FriendLedger::Done);
    MarkSeen(call, FriendNews::Helped);
    MarkSeen(call, FriendNews::GiftSent);
}

// The oldest first, as many as the day has room for; the others wait.
static void CollectLikes(Call& call) {
    std::vector<Tie>& likes = LedgerOf(call).Likes;
    if (likes.empty()) throw Refused{NoFriendAttention, "no like waits"};
    int& collected = TodayOf(call).Collected;
    const int count = std::min(int(likes.size()), LikesADay(call) - collected);
    if (count < 1) throw Refused{FriendAttentionReceiveLimit, "enough for today"};
    likes.erase(likes.begin(), likes.begin() + count);
    collected += count;
    int& points = call.player.Player.FriendPoint;
    points = std::min(points + count, call.world.parameters.Int("MaxFriendPoint"));
    ListVisitors(call);
}

// ---- gifts ----

static void SendGift(Call& call) {
    static const std::map<std::string, int> kinds = {{"Goods", GoodsType}, {"Material", Material}};
    Call& other = NeedFriend(call, call.Text("friendId"));
    const auto kind = kinds.find(call.Text("resType"));
    if (kind == kinds.end()) throw Refused{ResourceTypeError, "only goods and materials are given away"};
    const Resource gift{kind->second, call.Int("resId"), call.Int("resCount")};
    if (gift.amount < 1) throw Refused{ResourceCountError, "an empty gift"};
    if (!TodayOf(call).Gifted.insert(IdOf(other)).second) throw Refused{FriendSendGiftLimit, "one gift a day"};
    Take(call, gift);
    SendPresent(other, gift, "FriendGift_PresentText");
    LedgerOf(other).News.push_back({FriendNews::GiftSent});
}

Endpoints LikeEndpoints() {
    return {{"game/friend/attention", "friendId:text", Like},
            {"game/friend/npcAttention", "", LikeNpc},
            {"game/friend/beVisitedList", "", ListVisitors},
            {"game/friend/obtainAll", "", CollectLikes},
            {"game/friend/sendGift", "friendId:text resType:text resId resCount", SendGift}};
}

}  // namespace standin
