// Limits and curves on fixed-point numbers. Each product is rounded on its own, so the order of the terms is part of
// the result.
#pragma once
#include "ai/fixedpoint/FixedPoint64.h"

namespace Graywick::Math::FixedPoint {

struct FixedPointMatrix;

struct FixedPointMath {
    using Number = FixedPoint64;
    static constexpr Number Pi = Number::Pi, PiOver2 = Number::PiOver2, Epsilon = Number::Epsilon;
    static constexpr Number Deg2Rad = Number::Deg2Rad, Rad2Deg = Number::Rad2Deg;

    static constexpr auto Sqrt = Number::Sqrt, Sin = Number::Sin, Cos = Number::Cos, Tan = Number::Tan;
    static constexpr auto Asin = Number::Asin, Acos = Number::Acos, Atan = Number::Atan;
    static constexpr auto Round = Number::Round, Floor = Number::Floor, Abs = Number::Abs;
    static constexpr auto Atan2 = Number::Atan2;
    static constexpr auto Sign = Number::Sign;
    // Leaves the number as it is; FixedPoint64::Ceiling is the one that rounds up.
    static Number Ceiling(Number value) { return value; }

    static Number Max(Number a, Number b) { return b < a ? a : b; }
    static Number Max(Number a, Number b, Number c) { return Max(Max(a, b), c); }
    static Number Min(Number a, Number b) { return a < b ? a : b; }
    // Where the limits cross, the lower one holds.
    static Number Clamp(Number value, Number min, Number max) { return Max(Min(value, max), min); }
    static Number Distance(Number a, Number b) { return Abs(a - b); }
    static FixedPointMatrix Absolute(FixedPointMatrix matrix);

    // None of these limits its amount, except SmoothStep.
    static Number Lerp(Number from, Number to, Number amount) { return from + (to - from) * amount; }
    static Number Barycentric(Number value1, Number value2, Number value3, Number amount1, Number amount2) {
        return value1 + (value2 - value1) * amount1 + (value3 - value1) * amount2;
    }
    // From q to r.
    static Number CatmullRom(Number p, Number q, Number r, Number s, Number t) {
        const Number t2 = t * t, t3 = t * t2;
        return Number::Half * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t2 + (3 * q - p - 3 * r + s) * t3);
    }
    // From p to q, with their tangents.
    static Number Hermite(Number p, Number tp, Number q, Number tq, Number s) {
        if (s == 0 || s == 1) return s == 0 ? p : q;
        const Number s2 = s * s, s3 = s * s2;
        return p + tp * s + (3 * q - 3 * p - 2 * tp - tq) * s2 + (2 * p - 2 * q + tq + tp) * s3;
    }
    static Number SmoothStep(Number from, Number to, Number amount) {
        return Hermite(from, 0, to, 0, Clamp(amount, 0, 1));
    }
};

}  // namespace Graywick::Math::FixedPoint
