/*
 * Describes the records about other players. The common fields are listed once for IFriendInfo,
 * and the derived records build on that list; among them only TogetherCookingLog adds fields of
 * its own.
 */
#include "protocol/FriendRecords.h"

DESCRIBE(PushInfo, Action, Count)

namespace ZQ::Friend {

// The element type of FriendDecks, which the list for IFriendInfo names below.
DESCRIBE(FriendDeckInfo, UpperLevel, MId)
DESCRIBE(IFriendInfo, FriendId, Name, Rank, ProfilePhoto, Comment, Birthday, MPlayerTitleId, FriendPoint, LovingPoint,
         FriendDecks, ShowId, AgreeTime, CreatedAt, LastLoginAt, LastRequestAt, LastHelpTime)
DESCRIBE_MORE(PlayerFriends, IFriendInfo)
DESCRIBE_MORE(PlayerFriendApplies, IFriendInfo)
DESCRIBE_MORE(PlayerFriendBeApplies, IFriendInfo)
DESCRIBE_MORE(PlayerFriendBlocklist, IFriendInfo)
DESCRIBE_MORE(PlayerFriendBeVisitedList, IFriendInfo)
DESCRIBE_MORE(SearchFriend, IFriendInfo)
DESCRIBE_MORE(FriendRecommends, IFriendInfo)
DESCRIBE_MORE(PlayerFriendPointRankings, IFriendInfo)
DESCRIBE_MORE(TogetherCookingLog, IFriendInfo, CookingAt, CookingShareGrid, Count, EndAt, MId, MPartyRecipeId)
DESCRIBE(MLovingFriendIds, FriendId, MLovingFriendId)

}  // namespace ZQ::Friend
