/*
 * Turns the time since a timestamp into one localized phrase, trying days before hours and hours
 * before minutes.
 */
#include "friends/data/Recency.h"

#include <cstdlib>

#include "frame/time/GameTime.h"
#include "master/IConfig.h"
#include "master/Localized.h"

namespace ZQ::Friend {

std::string RecencyText(std::int64_t timestamp) {
    const std::int64_t span = GameEngine::GameTime::Timestamp() - timestamp;
    // Hours and minutes are remainders: 93,780 seconds make 1 day, 2 hours and 3 minutes.
    const std::int64_t days = span / 86'400, hours = span / 3600 % 24, minutes = span / 60 % 60;
    if (days >= ClientConfig("FriendLastLoginTimeSpanDays").ToInt(10)) return Localized("FriendLastLoginTimeTenDays");
    if (days >= 1) return Localized("FriendLastLoginTimeDay", days);
    if (hours >= 1 && hours < ClientConfig("FriendLastLoginTimeSpanHours").ToInt(24))
        return Localized("FriendLastLoginTimeHour", hours);
    // A timestamp slightly ahead of the game's clock gives negative minutes; abs shows -2 as 2.
    return Localized("FriendLastLoginTimeMin", std::abs(minutes));
}

}  // namespace ZQ::Friend
