// What finishing a production at once costs, from the time that is left.
#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "protocol/SystemInfo.h"

namespace ZQ::Cost {

class Utility {
  public:
    static std::int64_t NowTS();
    // Negative once the moment has passed.
    static std::int64_t SecondsUntil(std::int64_t timestamp);
    // Between two points the price rises by one for each whole share of the time between them; beyond the last point
    // the table begins anew on top of its price. Without a usable table there is no price, and it throws.
    static std::int64_t m_DoDiamonds(std::int64_t res, const List<CRes>& range);
};

namespace Time {

class Utility : public Cost::Utility {
  public:
    // Of so many seconds.
    static int Cost(std::int64_t seconds) { return m_DoDiamondRange(seconds); }
    static int m_DoDiamondRange(std::int64_t seconds);
    static int CostFromEndAtTime(std::int64_t endAt) { return Cost(SecondsUntil(endAt)); }
    // Shows the price now and whenever it has changed, once a second, until the end has passed.
    static Task<> ObservableCost(std::int64_t endAt, std::function<void(int)> show);
};

}  // namespace Time
}  // namespace ZQ::Cost
