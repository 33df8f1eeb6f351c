// What the server keeps of a player's dealings with other players. The lists that the client sees are made from it.
#pragma once
#include <set>

#include "standin/Records.h"

namespace standin {

// Another player, and since when.
struct Tie {
    std::string FriendId;
    Time At = 0;
    int LovingPoint = 0;  // of a friend
    KEYS(Tie, FriendId, At, LovingPoint)
};

// Something to be marked on the friend button until it has been looked at.
struct FriendNews {
    enum Kind { Applied = 1, Agreed = 2, Liked = 3, Helped = 4, GiftSent = 8 };
    int Action = 0;
    KEYS(FriendNews, Action)
};

// What can be done once a game day, by the ids of those it was done for.
struct FriendDay {
    Time Day = 0;
    std::set<std::string> Liked, Helped, Gifted;
    bool LikedNpc = false;
    int Collected = 0;  // likes
    KEYS(FriendDay, Day, Liked, Helped, Gifted, LikedNpc, Collected)
};

struct FriendLedger {
    std::vector<Tie> Friends, Applies, BeApplies, Blocked;
    std::vector<Tie> Likes, Helpers;  // likes that wait to be collected, the oldest first; who helped, the latest first
    std::vector<FriendNews> News;
    std::map<std::string, int> RanksRewarded;  // by friend; it outlives the friendship
    std::set<std::string> Recommended;         // the last time
    FriendDay Today;
    Time LastRequestAt = 0;
    bool IsNeighbour = false;
    // The friend screen opens by asking for the blocked and the visitors at once, whatever it then shows.
    enum { Done, Begun, HasLists };
    int Opening = Done;
    Time OpeningAt = 0;  // when it has asked last
    KEYS(FriendLedger, Friends, Applies, BeApplies, Blocked, Likes, Helpers, News, RanksRewarded, Recommended, Today,
         LastRequestAt, IsNeighbour, Opening, OpeningAt)
};

}  // namespace standin
