// A curve that repeats after some seconds.
#pragma once
#include <cmath>

#include "engine/core/Curve.h"

namespace ZQ::Tutorial {

struct AnimationCurveInfo {
    float duration = 0;
    engine::Curve curve;

    float Duration() const { return duration; }
    // 1 without a curve.
    float GetValue(float time) const {
        if (curve.keys.empty()) return 1;
        if (!(duration > 0)) return curve.Evaluate(0);
        const float rest = std::fmod(time, duration);
        return curve.Evaluate((rest < 0 ? rest + duration : rest) / duration);
    }
};

}  // namespace ZQ::Tutorial
