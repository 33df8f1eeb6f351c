// Where a friendship stands on the ladder of affection.
#pragma once
#include "master/AffectionRows.h"
#include "master/Row.h"

namespace ZQ::Friend {

struct FriendLovingData {
    Row<MLovingFriend> MLovingFriendData;
    std::int64_t Point = 0;
    bool IsRankUp = false;
};

}  // namespace ZQ::Friend
