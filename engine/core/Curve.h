// A line through keys, as layouts draw the way of a fade or a throw. It can also be one of the eases, by its name.
#pragma once
#include <limits>
#include <string_view>
#include <vector>

#include "engine/core/Tween.h"

namespace engine {

struct CurveKey {
    static constexpr float Smooth = std::numeric_limits<float>::quiet_NaN();
    float time = 0, value = 0;
    float in = Smooth, out = Smooth;  // slopes before and after the key; smooth ones follow from the neighbours
    DESCRIBED
};

enum class Wrap { Clamp, Loop, PingPong };  // what comes before the first key and after the last one
DESCRIBED_ENUM(Wrap)

class Curve {
  public:
    Curve() = default;
    Curve(std::vector<CurveKey> k) : keys(std::move(k)) {}

    float Evaluate(float time) const;
    float operator()(float time) const { return Evaluate(time); }  // for a tween's ease
    // The last key's time.
    float Length() const { return keys.empty() ? 1 : keys.back().time; }
    // The name of an ease.
    static bool Read(std::string_view text, Curve& curve);

    std::vector<CurveKey> keys;  // by time
    Ease ease = Ease::Linear;    // where there are no keys
    Wrap before = Wrap::Clamp, after = Wrap::Clamp;
    DESCRIBED

  private:
    float Slope(std::size_t i) const;
};

}  // namespace engine
