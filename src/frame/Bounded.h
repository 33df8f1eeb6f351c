// For sums and differences of what the server says, which may be any numbers.
#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

// The nearest int.
constexpr int Bounded(std::int64_t value) {
    using Int = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(value, Int::min(), Int::max()));
}
