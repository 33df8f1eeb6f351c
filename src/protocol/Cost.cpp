/*
 * Prices the remaining time in diamonds. An end time becomes seconds, and m_DoDiamonds reads the
 * price for them from the points of the system parameters. ObservableCost repeats this each second
 * and passes on only changes.
 */
#include "protocol/Cost.h"

#include "frame/time/GameTime.h"
#include "protocol/Countdown.h"

namespace ZQ::Cost {

std::int64_t Utility::NowTS() { return GameEngine::GameTime::Timestamp(); }

std::int64_t Utility::SecondsUntil(std::int64_t timestamp) {
    // Without the clamp, an extreme timestamp could overflow in the subtraction.
    constexpr std::int64_t end = 500'000'000'000;  // further than any date
    return std::clamp(timestamp, -end, end) - NowTS();
}

std::int64_t Utility::m_DoDiamonds(std::int64_t res, const List<CRes>& range) {
    if (res < 1) return 0;
    if (range.empty() || range[range.size() - 1].Res < 1) throw std::logic_error("no prices for finishing at once");
    const CRes& last = range[range.size() - 1];
    // With points of 60 s for 1 and 300 s for 5, 480 s make one round for 5 and a rest of 180 s.
    // That rest costs 1 + (180 - 60) / 60 = 3, so the price is 8.
    const std::int64_t rounds = res > last.Res ? res / last.Res : 0;
    const std::int64_t rest = res - rounds * last.Res, base = rounds * last.Diamond;
    if (rest < 1) return base;
    if (range[0].Res >= rest) return base + range[0].Diamond;
    // The rest is never greater than the last point's Res, so the search stops within the table.
    std::size_t i = 0;
    while (range[i + 1].Res < rest) ++i;
    const std::int64_t more = range[i + 1].Diamond - range[i].Diamond;
    const std::int64_t step = more ? (range[i + 1].Res - range[i].Res) / more : 0;
    return base + range[i].Diamond + (step ? (rest - range[i].Res) / step : 0);
}

int Time::Utility::m_DoDiamondRange(std::int64_t seconds) {
    auto parameter = API::ZQSystemParameter::Parameter();
    // The table is built on first use. Without parameters the list stays empty, and any time of a
    // second or more throws.
    if (parameter && !parameter->TimeCostRange) parameter->SetTimeResRange();
    return int(m_DoDiamonds(seconds, parameter ? parameter->TimeCostRange : List<CRes>()));
}

Task<> Time::Utility::ObservableCost(std::int64_t endAt, std::function<void(int)> show) {
    // Empty at first, so that even a price of 0 is shown once.
    std::optional<int> shown;
    for (EachSecond second; endAt >= NowTS(); co_await second.Next()) {
        const int price = CostFromEndAtTime(endAt);
        if (shown == price) continue;
        shown = price;
        show(price);
    }
}

}  // namespace ZQ::Cost
