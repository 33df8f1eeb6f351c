// The one clock of the game: the server's last word on the time, plus what has passed since. Before the server has
// spoken it is the system's.
#pragma once
#include <cstdint>
#include <string_view>

#include "frame/time/Date.h"

namespace GameEngine {

// A timestamp is a count of seconds since 1970, UTC. Dates are in standard time (UTC+9, no daylight saving), those of
// Utc in UTC. All of them have whole seconds.
class GameTime {
  public:
    // With the time that an answer has just brought; a time of 0 or less says nothing.
    static void Init(std::int64_t timestamp);

    static std::int64_t Timestamp();
    static DateTime Now() { return TimestampToDateTime(Timestamp()); }
    static std::int64_t ToTimestamp(DateTime date) { return Moved(date.seconds, -TimeDifference()); }
    // Of a text in UTC, as tables and answers have it. Throws std::invalid_argument when it is no date.
    static DateTime ToDateTime(std::string_view text) { return TimestampToDateTime(Utc::ToDateTime(text).seconds); }
    static DateTime TimestampToDateTime(std::int64_t timestamp) { return {Moved(timestamp, TimeDifference())}; }
    // Standard time runs so many seconds ahead of UTC.
    static constexpr std::int64_t TimeDifference() { return 9 * 60 * 60; }
    static std::int64_t UtcTimestampToStdTimestamp(std::int64_t timestamp) {
        return Moved(timestamp, TimeDifference());
    }

    struct Utc {
        static std::int64_t Timestamp() { return GameTime::Timestamp(); }
        static DateTime Now() { return {Timestamp()}; }
        static std::int64_t ToTimestamp(DateTime date) { return date.seconds; }
        static DateTime ToDateTime(std::string_view text);
        static DateTime TimestampToDateTime(std::int64_t timestamp) { return {timestamp}; }
        static std::int64_t StdTimestampToUtcTimestamp(std::int64_t timestamp) {
            return Moved(timestamp, -TimeDifference());
        }
    };

  private:
    // An answer may hold any number; at the end of all time its moments stand still.
    static std::int64_t Moved(std::int64_t timestamp, std::int64_t seconds) {
        std::int64_t moved;
        return __builtin_add_overflow(timestamp, seconds, &moved) ? timestamp : moved;
    }
};

}  // namespace GameEngine
