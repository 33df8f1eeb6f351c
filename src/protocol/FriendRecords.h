// Records of other players.
#pragma once
#include "protocol/Enums.h"
#include "protocol/Records.h"

// Something happened among the player's friends.
struct PushInfo {
    int Action = 0, Count = 0;
    DESCRIBED
};

namespace ZQ::Friend {

// A card of another player's deck.
struct FriendDeckInfo {
    int UpperLevel = 0, MId = 0;
    DESCRIBED
};

// Another player, whatever they are to this one.
struct IFriendInfo {
    std::string FriendId, Name;
    int Rank = 0;
    EPlayerAvatar ProfilePhoto{};
    EPlayerComment Comment{};
    std::string Birthday;
    int MPlayerTitleId = 0, FriendPoint = 0;
    std::int64_t LovingPoint = 0;
    List<FriendDeckInfo> FriendDecks;
    std::string ShowId;
    std::int64_t AgreeTime = 0, CreatedAt = 0, LastLoginAt = 0, LastRequestAt = 0, LastHelpTime = 0;
    DESCRIBED
};

// A friend.
struct PlayerFriends : IFriendInfo {
    DESCRIBED
};
// Somebody whom the player asked to be a friend.
struct PlayerFriendApplies : IFriendInfo {
    DESCRIBED
};
// Somebody who asked the player.
struct PlayerFriendBeApplies : IFriendInfo {
    DESCRIBED
};
// Somebody whom the player wants nothing to do with.
struct PlayerFriendBlocklist : IFriendInfo {
    DESCRIBED
};
// Somebody who came by and liked something, or helped.
struct PlayerFriendBeVisitedList : IFriendInfo {
    DESCRIBED
};
// Somebody who was found by their id.
struct SearchFriend : IFriendInfo {
    DESCRIBED
};
// Somebody whom the server recommends.
struct FriendRecommends : IFriendInfo {
    DESCRIBED
};
// A place in the ranking by friend points.
struct PlayerFriendPointRankings : IFriendInfo {
    DESCRIBED
};
// Somebody with whom the player cooked.
struct TogetherCookingLog : IFriendInfo {
    std::int64_t CookingAt = 0;
    int CookingShareGrid = 0, Count = 0;
    std::int64_t EndAt = 0;
    int MId = 0, MPartyRecipeId = 0;
    DESCRIBED
};

// The rank that a friendship has reached.
struct MLovingFriendIds {
    std::string FriendId;
    int MLovingFriendId = 0;
    DESCRIBED
};

}  // namespace ZQ::Friend
