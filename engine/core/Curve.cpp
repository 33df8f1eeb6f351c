/*
 * Gives a curve's value at a time. Without keys it is an ease over 0 to 1, otherwise a cubic
 * Hermite curve between the two keys around the time. Times outside the range are first brought
 * into it, by `before` or `after`. The keys must be sorted by time, because they are searched by
 * halving.
 */
#include "engine/core/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine {

DESCRIBE(CurveKey, time, value, in, out)
DESCRIBE_ENUM(Wrap, Clamp, Loop, PingPong)
DESCRIBE(Curve, keys, ease, before, after)

bool Curve::Read(std::string_view text, Curve& curve) {
    Ease ease{};
    if (!ReadText(typeOf<Ease>, &ease, text)) return false;
    // Reached only after the ease was read, so a failure leaves the curve untouched. Old keys go,
    // as they would win over the ease.
    curve = {};
    curve.ease = ease;
    return true;
}

static float Wrapped(float time, float from, float to, Wrap wrap) {
    const float length = to - from;
    if (wrap == Wrap::Clamp || length <= 0) return std::clamp(time, from, std::max(from, to));
    // From 0 to 2, time 2.5 gives 1 turn and a rest of 0.5: Loop returns 0.5, PingPong runs back
    // to 1.5. Rounding down keeps the rest positive for times before the start too.
    const float turns = std::floor((time - from) / length), rest = time - from - turns * length;
    const bool back = wrap == Wrap::PingPong && std::fmod(std::abs(turns), 2.0f) == 1;
    return back ? to - rest : from + rest;
}

// Of the line between the neighbours; at both ends that of the only one.
float Curve::Slope(std::size_t i) const {
    const auto &a = keys[i ? i - 1 : 0], &b = keys[std::min(i + 1, keys.size() - 1)];
    return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return engine::Evaluate(ease, Wrapped(time, 0, 1, time < 0 ? before : after));
    const float first = keys.front().time, last = keys.back().time;
    if (time < first) time = Wrapped(time, first, last, before);
    if (time > last) time = Wrapped(time, first, last, after);
    // Finds the first key later than the time. Of several keys at one time the last therefore
    // counts, and length below is never 0.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, auto& key) { return t < key.time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const auto i = std::size_t(next - keys.begin());
    const CurveKey &a = keys[i - 1], &b = keys[i];
    const float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    // NaN asks for the slope between the neighbours. Slopes are per unit of time, but t runs from
    // 0 to 1, hence the factor length.
    const float out = (std::isnan(a.out) ? Slope(i - 1) : a.out) * length;
    const float in = (std::isnan(b.in) ? Slope(i) : b.in) * length;
    if (std::isinf(out) || std::isinf(in)) return a.value;  // a step
    return a.value * (2 * t3 - 3 * t2 + 1) + out * (t3 - 2 * t2 + t) + b.value * (3 * t2 - 2 * t3) + in * (t3 - t2);
}

}  // namespace engine
