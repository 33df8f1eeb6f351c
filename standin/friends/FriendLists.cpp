// The lists of other players and the marks for news, as the client gets them.
#include <algorithm>

#include "standin/friends/Friends.h"

namespace standin {

static Json DeckOf(const Account& account) {
    Json cards = Json::array();
    // A player without such a deck gets an empty list, not a null.
    const Deck* deck = Find(account.PlayerCardDeck, &Deck::DeckType, AppealDeck);
    if (!deck) return cards;
    // The two lists belong together by position. Where the levels are fewer than the cards, the
    // cards left over show level 0: ids 7, 8, 9 with levels 2, 1 give 2, 1 and 0.
    const std::vector<int> ids = Numbers(deck->MIds), levels = Numbers(deck->ShowUpperLevel);
    for (std::size_t i = 0; i < ids.size(); ++i)
        cards.push_back({{"MId", ids[i]}, {"UpperLevel", i < levels.size() ? levels[i] : 0}});
    return cards;
}

// The tie is looked up on the viewer's side, so the points and the time are those of the viewer's
// own ledger. For a stranger, or for the viewer's own row, both are 0.
Json FriendRow(const Account& viewer, const Account& other) {
    const PlayerInfo& player = other.Player;
    const Tie* tie = Find(viewer.secrets.Friends.Friends, &Tie::FriendId, player.FriendId);
    return {{"FriendId", player.FriendId},
            {"Name", player.Name},
            {"Rank", player.Rank},
            {"ProfilePhoto", player.ProfilePhoto},
            {"Comment", player.Comment},
            {"Birthday", player.Birthday},
            {"MPlayerTitleId", player.MPlayerTitleId},
            {"FriendPoint", player.FriendPoint},
            {"LovingPoint", tie ? tie->LovingPoint : 0},
            {"FriendDecks", DeckOf(other)},
            {"AgreeTime", tie ? tie->At : 0},
            {"LastLoginAt", player.LastLoginAt},
            {"LastRequestAt", std::max(other.secrets.Friends.LastRequestAt, player.LastLoginAt)}};
}

static Json RowsOf(const Call& call, const std::vector<Tie>& ties, const char* since = "CreatedAt") {
    Json rows = Json::array();
    for (const Tie& tie : ties) {
        const Account* other = call.world.FindByFriendId(tie.FriendId);
        // An entry whose player is not found is left out of the answer but stays in the ledger.
        if (!other) continue;
        rows.push_back(FriendRow(call.player, *other));
        // The time of the tie goes under a name that the list chooses: the helpers use
        // LastHelpTime, the others CreatedAt.
        rows.back()[since] = tie.At;
    }
    return rows;
}

// Requests and likes are marked for as long as they wait.
static Json Marks(const FriendLedger& ledger) {
    Json marks = Json::array();
    // One mark is made for each thing, with a Count of 1, and not one mark with a sum: two
    // requests, one like and one Helped entry give four marks with the actions 1, 1, 3 and 4.
    const auto add = [&](int action, std::size_t count) {
        while (count--) marks.push_back({{"Action", action}, {"Count", 1}});
    };
    add(FriendNews::Applied, ledger.BeApplies.size());
    add(FriendNews::Liked, ledger.Likes.size());
    for (const FriendNews& news : ledger.News) add(news.Action, 1);
    return marks;
}

void GoOnOpening(Call& call, int step) {
    LedgerOf(call).Opening = step;
    LedgerOf(call).OpeningAt = call.now;
}

bool IsOpening(Call& call, int step) {
    const FriendLedger& ledger = LedgerOf(call);
    // A step counts as following only while the clock has moved by 1 at most: one noted at 100 is
    // still open at 101 and over at 102.
    return ledger.Opening == step && call.now <= ledger.OpeningAt + 1;
}

void MarkSeen(Call& call, FriendNews::Kind kind) {
    // All entries of the kind go at once. Requests and likes are not in News; their marks end when
    // the lists they are counted from get shorter.
    std::erase_if(LedgerOf(call).News, [kind](const FriendNews& news) { return news.Action == kind; });
}

void TellFriends(Call& call) {
    FriendLedger& ledger = LedgerOf(call);
    // This is the time that other players see as LastRequestAt in FriendRow.
    ledger.LastRequestAt = call.now;
    auto& parts = call.player.Others;
    parts["PlayerFriends"] = RowsOf(call, ledger.Friends);
    parts["PlayerFriendApplies"] = RowsOf(call, ledger.Applies);
    parts["PlayerFriendBeApplies"] = RowsOf(call, ledger.BeApplies);
    parts["PlayerFriendBlocklist"] = RowsOf(call, ledger.Blocked);
    parts["PlayerFriendBeVisitedAttentionList"] = RowsOf(call, ledger.Likes);
    parts["PlayerFriendBeVisitedAttentionHelpList"] = RowsOf(call, ledger.Helpers, "LastHelpTime");
    parts["PushInfo"] = Marks(ledger);
}

}  // namespace standin
