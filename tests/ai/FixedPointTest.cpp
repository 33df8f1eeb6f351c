/*
 * Pins the arithmetic of the fixed-point number, which keeps 32 bits below the point. The first
 * test compares raw values bit for bit, including wrapping, stopping at the limits and division by
 * 0. The second walks round the circle and compares the angle functions with those of the standard
 * library, each within its own tolerance.
 */
#include <gtest/gtest.h>

#include "ai/fixedpoint/FixedPoint64.h"

using F = Graywick::Math::FixedPoint::FixedPoint64;

TEST(FixedPoint, GivesTheSameBitsEverywhere) {
    struct Case {
        const char* what;
        F got, expected;
    };
    const auto raw = F::FromRaw;
    // Some of the sums: half of raw -1 is -0.5 and goes down to -1. A third of -1 is
    // -1431655765.33 raw and loses its fraction towards zero. The remainders are -1, 5 and 0,
    // together 4. The halves give 2, 4 and -2, so 200 + 40 - 2 is 238. The float 0.1f keeps its
    // own error, which is why its raw value ends in 736 and not in 730.
    for (const Case& c : std::initializer_list<Case>{
             {"a product rounds down", raw(-1) * 0.5, raw(-1)},
             {"a product wraps", F::MaxValue * 2, raw(-4)},
             {"unless it is asked to stop", F::OverflowMul(F::MaxValue, -2), F::MinValue},
             {"a sum that stops", F::OverflowAdd(F::MaxValue, 1), F::MaxValue},
             {"a difference that stops", F::OverflowSub(F::MinValue, 1), F::MinValue},
             {"the least raw value negated", -F::NaN, F::MaxValue},
             {"a third", F(-1) / 3, raw(-1431655765)},
             {"a tenth rounds up", F::One / 10, F::EN1},
             {"degrees", F(180) / F::Pi, F::Rad2Deg},
             {"steps of the tables", F(205886) / F::PiOver2, F::LutInterval},
             {"by 0", F(7) / 0, -1},
             {"a quotient too large", -F::MaxValue / 0.5, F::MinValue},
             {"remainders", F(-7) % 3 + F(5) % 0 + F::NaN % raw(-1), 4},
             {"halves to even", F::Round(2.5) * 100 + F::Round(3.5) * 10 + F::Round(-2.5), 238},
             {"down and up", F::Floor(-1.25) * 10 + F::Ceiling(-1.25), -21},
             {"a float", 0.1f, raw(429496736)},
             {"too large a float", 1e30, F::PositiveInfinity},
             {"root of 2", F::Sqrt(2), raw(6074001000)},
             {"a large root", F::Sqrt(46340 * 46340), 46340},
             {"sine", F::Sin(-F::PiOver2), -1},
             {"sine of pi", F::Sin(F::Pi), 0},
             {"cosine", F::Cos(0), 1},
             {"behind", F::Atan2(0, -1), F::Pi},
             {"below", F::Atan2(-1, 0), -F::PiOver2},
             {"beyond 1", F::Acos(F::MaxValue), 0},
             {"of -1", F::Acos(-1), F::Pi},
         })
        EXPECT_EQ(c.got.RawValue(), c.expected.RawValue()) << c.what;
    EXPECT_THROW(F::Sqrt(-1), std::out_of_range);
    // Large but still positive: at the pole the result must not wrap round.
    EXPECT_GT(F::Tan(F::PiOver2), 100000);
}

TEST(FixedPoint, AnglesAgreeWithFloatingPointAllRoundTheCircle) {
    // From -7 to 7 is more than a full turn each way, so folding angles back into the circle is
    // tested too.
    for (double a = -7; a < 7; a += 0.0137) {
        ASSERT_NEAR(F::Sin(a).AsDouble(), std::sin(a), 1e-5) << a;
        ASSERT_NEAR(F::FastCos(a).AsDouble(), std::cos(a), 3e-5) << a;
        // Compared as angles, because near the pole a tiny error in the angle makes a huge one in
        // the tangent.
        ASSERT_NEAR(std::atan(F::Tan(a).AsDouble()), std::atan(std::tan(a)), 1e-6) << a;
        // Dividing by 7.5 keeps the argument within -1 and 1.
        ASSERT_NEAR(F::Asin(a / 7.5).AsDouble(), std::asin(a / 7.5), 1e-4) << a;
        ASSERT_NEAR(F::Atan2(std::sin(a), std::cos(a)).AsDouble(), std::atan2(std::sin(a), std::cos(a)), 0.005) << a;
    }
}
