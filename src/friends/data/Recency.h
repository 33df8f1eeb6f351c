// How long ago another player was seen, in words: minutes, hours, days, or just "long ago".
#pragma once
#include "protocol/FriendRecords.h"

namespace ZQ::Friend {

std::string RecencyText(std::int64_t timestamp);

// The ranking tells of the last request, all other lists of the last login.
inline std::string RecencyText(const IFriendInfo& player, bool isRanking) {
    return RecencyText(isRanking ? player.LastRequestAt : player.LastLoginAt);
}

}  // namespace ZQ::Friend
