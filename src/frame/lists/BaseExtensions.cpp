/*
 * Brings a number back into a range by remainders; one that already lies within, ends included,
 * stays as it is.
 */
#include "frame/lists/BaseExtensions.h"

#include <cmath>
#include <cstdint>

namespace BaseExtensions {

int Wrap(int value, int from, int to) {
    const std::int64_t count = std::int64_t(to) - from + 1;
    if (value >= from && value <= to) return value;
    if (count <= 0) return value < from ? to : from;
    // The remainder takes the sign of the dividend: -7 in 0 to 4 gives -2, then 3.
    const std::int64_t steps = (std::int64_t(value) - from) % count;
    return int(from + (steps < 0 ? steps + count : steps));
}

float Wrap(float value, float from, float to) {
    if (value < from) return to - std::fmod(from - value, to - from);
    if (value > to) return from + std::fmod(value - to, to - from);
    return value;
}

}  // namespace BaseExtensions
