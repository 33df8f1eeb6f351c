/*
 * Turns the stored timestamps into dates and a countdown. Timestamps count seconds, while the
 * remaining time is given in ticks, so the countdown divides it back.
 */
#include "production/ProductionInfo.h"

#include "frame/lists/BaseExtensions.h"
#include "frame/time/GameTime.h"
#include "protocol/Countdown.h"

namespace ZQ {

using GameEngine::GameTime;

constexpr std::int64_t TicksPerSecond = 10'000'000;

DateTime ProductionInfo::StartDatetime() const { return GameTime::TimestampToDateTime(StartAt); }
DateTime ProductionInfo::CompleteDatetime() const { return GameTime::TimestampToDateTime(CompleteAt); }
DateTime ProductionInfo::LastHelpedDatetime() const { return GameTime::TimestampToDateTime(LastHelpedAt); }

// With CompleteAt 5 seconds ahead the result is 50,000,000. At the very second of completion it is
// 0, which IsFinished does not yet count as over.
std::int64_t ProductionInfo::RemainingTime() const { return (CompleteAt - GameTime::Timestamp()) * TicksPerSecond; }

// The clock has whole seconds, so the one that is running is shown too.
static Task<> CountFrom(std::int64_t left, std::function<void(const std::string&)> show) {
    // Starting from 2 it shows 2, 1 and 0, then the closing text. A negative start skips the loop
    // and shows that text at once.
    for (EachSecond second; left >= 0; co_await second.Next()) show(BaseExtensions::HMSString({double(left--)}));
    show("できたよ!");
}

Task<> ProductionInfo::RemainingTimeDisplay(std::function<void(const std::string&)> show) const {
    return CountFrom(RemainingTime() / TicksPerSecond, std::move(show));
}

}  // namespace ZQ
