/*
 * Turns the UTC clock into a step of the game's day and the progress within a step. Both read the
 * server's parameters anew at each call through Steps; without parameters the length is 0, which
 * gives Morning and a progress of 0.
 */
#include "protocol/GameTimeUtility.h"

#include "frame/time/GameTime.h"
#include "protocol/SystemInfo.h"

namespace ZQ {

DESCRIBE_ENUM(EGameTimeScale, Error, Morning, Noon, Evening, Night)

namespace {
struct Steps {
    int start = 0, hours = 0;
    Steps() {
        if (const auto parameter = API::ZQSystemParameter::Parameter()) {
            start = parameter->GameTimeStartAt;
            hours = parameter->GameTimeIntervals;
        }
    }
};
}  // namespace

int GameTimeUtility::GameTimeAt() {
    // The remainder of a negative number is negative in C++, hence the added 24: at hour 2 with a
    // start of 5, -3 becomes 21.
    return ((PartsOf(GameEngine::GameTime::Utc::Now()).hour - Steps().start) % 24 + 24) % 24;
}

EGameTimeScale GameTimeUtility::GetTimeScaleNow() {
    const Steps steps;
    if (steps.hours < 1) return EGameTimeScale::Morning;
    // Adding 1 skips Error. With steps of 6 hours, hour 13 gives 13 / 6 = 2, then 3, which is
    // Evening.
    return EGameTimeScale(GameTimeAt() / steps.hours % EGameTimeScaleLength + 1);
}

float GameTimeUtility::GetTimeScaleProgress() {
    const Steps steps;
    if (steps.hours < 1) return 0;
    const std::int64_t length = std::int64_t(steps.hours) * 60 * 60;
    const std::int64_t sinceMidnight = GameEngine::GameTime::Utc::Timestamp() % DaySeconds;
    return float(double(sinceMidnight % length) / double(length));
}

}  // namespace ZQ
