// Friendships between accounts. A rule that concerns two players takes a call for each: the one who acts comes first.
//
//     Call& host = NeedFriend(call, call.Text("friendId"));
//     AddLovingPoints(call, host, 10);
#pragma once
#include "standin/Call.h"

namespace standin {

inline const std::string& IdOf(const Call& call) { return call.player.Player.FriendId; }
inline FriendLedger& LedgerOf(Call& call) { return call.player.secrets.Friends; }
// One of the server's own players, who keep a lone player company.
inline bool IsNeighbour(const Account& account) { return account.secrets.Friends.IsNeighbour; }

// ---- who is what to whom ----
bool Lists(const std::vector<Tie>& ties, const std::string& friendId);
// Gives whether there was such an entry.
bool Untie(std::vector<Tie>& ties, const std::string& friendId);
bool AreFriends(const Account& player, const std::string& friendId);
// The other player; refused when either has blocked the other.
Call& NeedNoBlock(Call& call, const std::string& friendId);
// The same, and refused when they are no friends.
Call& NeedFriend(Call& call, const std::string& friendId);
// What the player has done in the game day that is running.
FriendDay& TodayOf(Call& call);

// ---- what one player does to another ----
void Apply(Call& asker, Call& asked);
void Agree(Call& asked, Call& asker);
// Leaves a like for the host to collect, once a day.
void LeaveLike(Call& guest, Call& host);
// Puts the host on the helper's list of today, and the helper among the host's visitors.
void NoteHelp(Call& helper, Call& host);
// Both grow fonder, each as far as their own rank allows, and get the rewards of the ranks that they complete. The
// answer to `call` tells of it, and the screen that asked may announce the rewards. Nothing happens between strangers.
// Gives what `call`'s player has gained.
int AddLovingPoints(Call& call, Call& other, int points, bool isAnnounced = false);

// ---- what the client is told ----
// How `other` appears in the lists of `viewer`.
Json FriendRow(const Account& viewer, const Account& other);
// Before each request: the neighbours have done what they were about to.
void CatchUpWithFriends(Call& call, const std::string& path);
// After each request: the player's lists and marks are made anew from the ledger.
void TellFriends(Call& call);
// The friend screen opens with several requests, one at once after the other: the step that this one is, and whether it
// follows that step. Others may come in between.
void GoOnOpening(Call& call, int step);
bool IsOpening(Call& call, int step);
// The player has been shown the list in which news of that kind stands.
void MarkSeen(Call& call, FriendNews::Kind kind);

}  // namespace standin
