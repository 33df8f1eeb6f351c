// The calendar of the game. Its day begins at an hour that the server sets, not at midnight; dates are in UTC unless
// said otherwise.
#pragma once
#include <string_view>

#include "frame/time/GameTime.h"

namespace ZQ {

class TimeUtility {
  public:
    // As date columns of the master tables have it: from the start on, up to but not including the end. A blank text is
    // no limit; a text that is no date shuts everything out.
    static bool IsRange(std::string_view start, std::string_view end, DateTime now = GameEngine::GameTime::Utc::Now());

    // Whether it lies in the game day that is running.
    static bool IsCurrentResetDay(DateTime date);
    static bool IsCurrentResetDay(std::int64_t timestamp);
    // The first beginning of a game day, or of a game week, after that time.
    static DateTime NextDaylyTimeAt(std::int64_t timestamp);
    static DateTime NextWeeklyTimeAt(std::int64_t timestamp);

    // When the player's birthday begins this year, or MinDate when no birthday is known.
    static DateTime GetBirthdayUtcDateTime();
    static bool IsBirthday();

    // Stands for "no limit".
    static bool IsInfinity(std::int64_t timestamp);

    // In standard time; only its hour counts: the one at which a game day begins.
    static DateTime StdStartAtToDataTime();
};

}  // namespace ZQ
