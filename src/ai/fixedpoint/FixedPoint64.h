// A number with 32 binary places in one 64-bit integer: whatever is computed with it gives the same bits on every
// device. The operators wrap; only the division and the Overflow forms stop at the largest and the least value.
#pragma once
#include <bit>
#include <compare>
#include <cstdint>
#include <string>

namespace Graywick::Math::FixedPoint {

// The value is raw / 2^32, so whole parts run from -2^31 to just below 2^31. Three raw values at
// the ends stand for the infinities and NaN, but the operators treat them like any other bits, and
// comparison goes by raw value: NaN equals itself and is less than everything else.
class FixedPoint64 {
  public:
    using Raw = std::int64_t;
    static constexpr Raw MAX_VALUE = INT64_MAX, MIN_VALUE = INT64_MIN;
    static constexpr int NUM_BITS = 64, FRACTIONAL_PLACES = 32;
    static constexpr Raw ONE = Raw(1) << FRACTIONAL_PLACES, TEN = 10 * ONE, HALF = ONE / 2;
    // Raw values, each rounded by itself: the full circle is one more than twice PI.
    static constexpr Raw PI_TIMES_2 = 26986075409, PI = 13493037704, PI_OVER_2 = 6746518852;
    // Entries in each table. The tables' binary and LutInterval depend on it, so the three must
    // change together.
    static constexpr int LUT_SIZE = 205887;
    // The step from one number to the next.
    static constexpr double Precision = 0x1p-32;

    // Only declared here, since the class is not complete yet; the values follow below it.
    static const FixedPoint64 MaxValue, MinValue, One, Ten, Half, Zero, PositiveInfinity, NegativeInfinity, NaN;
    static const FixedPoint64 EN1, EN2, EN3, EN4, EN5, EN6, EN7, EN8, Epsilon;
    static const FixedPoint64 Pi, PiOver2, PiTimes2, PiInv, PiOver2Inv, Deg2Rad, Rad2Deg, LutInterval;

    // ---- from and to other numbers ----
    constexpr FixedPoint64() = default;
    // Takes a whole number, as the next one does: FixedPoint64(1) is One. Raw bits go through
    // FromRaw.
    constexpr FixedPoint64(int value) : FixedPoint64(Raw(value)) {}
    // Shifted as unsigned bits, so the upper half of a whole number that is too large is lost
    // without notice: 2147483648 turns into -2147483648.
    constexpr FixedPoint64(Raw whole) : raw(Raw(Bits(whole) << FRACTIONAL_PLACES)) {}
    // Cut off towards 0; what does not fit gives the nearest raw value that does, and what is no number 0.
    FixedPoint64(double value);
    static FixedPoint64 FromFloat(float value) { return double(value); }
    static constexpr FixedPoint64 FromRaw(Raw raw) {
        FixedPoint64 x;
        x.raw = raw;
        return x;
    }
    constexpr Raw RawValue() const { return raw; }
    // The shift keeps the sign, so -1.5 gives -2, not -1.
    constexpr Raw AsLong() const { return raw >> FRACTIONAL_PLACES; }  // rounded down
    // Fits an int, as the shift leaves 32 bits.
    constexpr int AsInt() const { return int(AsLong()); }
    // A float holds 24 binary digits, so most long fractions are rounded; nothing that must agree
    // between devices should go through it.
    constexpr float AsFloat() const { return float(raw) / float(ONE); }
    // Exact as long as the raw value needs no more than 53 binary digits.
    constexpr double AsDouble() const { return double(raw) / double(ONE); }
    static constexpr int ToInt(FixedPoint64 x) { return x.AsInt(); }
    static constexpr float ToFloat(FixedPoint64 x) { return x.AsFloat(); }
    std::string ToString() const;
    constexpr int CompareTo(FixedPoint64 other) const { return (raw > other.raw) - (raw < other.raw); }
    // Folds the whole part into the places; otherwise whole numbers, whose lower half is 0, would
    // differ little in the hash.
    constexpr int GetHashCode() const { return int(raw ^ raw >> 32); }

    // ---- arithmetic ----
    friend constexpr auto operator<=>(FixedPoint64, FixedPoint64) = default;
    // Added as unsigned bits, because an overflow of signed integers is undefined.
    friend constexpr FixedPoint64 operator+(FixedPoint64 x, FixedPoint64 y) { return Wrap(Bits(x.raw) + Bits(y.raw)); }
    friend constexpr FixedPoint64 operator-(FixedPoint64 x, FixedPoint64 y) { return Wrap(Bits(x.raw) - Bits(y.raw)); }
    // The product needs 128 bits before the shift. The shift rounds down, not towards 0: the raw
    // value -1 times Half stays -1. So the order of factors in a longer product can change the
    // last bit.
    friend constexpr FixedPoint64 operator*(FixedPoint64 x, FixedPoint64 y) {
        return Wrap(Bits(__int128(x.raw) * y.raw >> FRACTIONAL_PLACES));
    }
    // Rounded. A division by 0 gives -1, its remainder the dividend.
    friend FixedPoint64 operator/(FixedPoint64 x, FixedPoint64 y);
    // The result has the sign of the dividend: -7 % 3 is -1. A raw divisor of -1 is answered
    // apart, since dividing the least integer by it overflows.
    friend constexpr FixedPoint64 operator%(FixedPoint64 x, FixedPoint64 y) {
        return FromRaw(y.raw == 0 ? x.raw : y.raw == -1 ? 0 : x.raw % y.raw);
    }
    // The least raw value has no positive counterpart; it gives the raw value of MaxValue.
    constexpr FixedPoint64 operator-() const { return FromRaw(raw == MIN_VALUE ? MAX_VALUE - 1 : -raw); }
    FixedPoint64& operator+=(FixedPoint64 y) { return *this = *this + y; }
    FixedPoint64& operator-=(FixedPoint64 y) { return *this = *this - y; }
    // The Fast forms are the operators under other names, and wrap like them.
    static constexpr FixedPoint64 FastAdd(FixedPoint64 x, FixedPoint64 y) { return x + y; }
    static constexpr FixedPoint64 FastSub(FixedPoint64 x, FixedPoint64 y) { return x - y; }
    static constexpr FixedPoint64 FastMul(FixedPoint64 x, FixedPoint64 y) { return x * y; }
    static constexpr FixedPoint64 FastMod(FixedPoint64 x, FixedPoint64 y) { return x % y; }
    static FixedPoint64 OverflowAdd(FixedPoint64 x, FixedPoint64 y);
    static FixedPoint64 OverflowSub(FixedPoint64 x, FixedPoint64 y);
    static FixedPoint64 OverflowMul(FixedPoint64 x, FixedPoint64 y);
    // The sum wraps. The flag is set by a carry into the sign, and never cleared.
    static constexpr Raw AddOverflowHelper(Raw a, Raw b, bool& overflow) {
        const Raw sum = Raw(Bits(a) + Bits(b));
        overflow |= (a ^ b ^ sum) < 0;
        return sum;
    }
    // Gives 64 for 0.
    static constexpr int CountLeadingZeroes(std::uint64_t bits) { return std::countl_zero(bits); }

    static constexpr int Sign(FixedPoint64 x) { return (x.raw > 0) - (x.raw < 0); }
    // Differs from FastAbs in a single case: for the least raw value this gives MaxValue, while
    // FastAbs gives it back still negative.
    static constexpr FixedPoint64 Abs(FixedPoint64 x) { return x.raw < 0 ? -x : x; }
    static constexpr FixedPoint64 FastAbs(FixedPoint64 x) { return x.raw < 0 ? FixedPoint64() - x : x; }
    // Clearing the places goes down for negative numbers too: -1.5 is stored as -2 plus a half,
    // and becomes -2.
    static constexpr FixedPoint64 Floor(FixedPoint64 x) { return FromRaw(x.raw & ~(ONE - 1)); }
    static constexpr FixedPoint64 Ceiling(FixedPoint64 x) { return x == Floor(x) ? x : Floor(x) + 1; }
    static FixedPoint64 Round(FixedPoint64 x);  // halves to the even number
    // Throws std::out_of_range for a negative number.
    static FixedPoint64 Sqrt(FixedPoint64 x);
    // Tests for the two marks alone; MaxValue and MinValue count as finite.
    static constexpr bool IsInfinity(FixedPoint64 x) { return x.raw == MAX_VALUE || x.raw == MIN_VALUE + 1; }
    static constexpr bool IsNaN(FixedPoint64 x) { return x.raw == MIN_VALUE; }

    // ---- angles, in radians, from tables that the build makes ----
    static FixedPoint64 Sin(FixedPoint64 x), FastSin(FixedPoint64 x), Cos(FixedPoint64 x), FastCos(FixedPoint64 x);
    static FixedPoint64 Tan(FixedPoint64 x), Asin(FixedPoint64 x), Acos(FixedPoint64 x);
    // With x fixed at 1 the result stays in the right half of the circle.
    static FixedPoint64 Atan(FixedPoint64 y) { return Atan2(y, 1); }
    static FixedPoint64 Atan2(FixedPoint64 y, FixedPoint64 x);
    // Into the first quarter of the circle; the flags tell which one it came from.
    static FixedPoint64 ClampSinValue(FixedPoint64 angle, bool& flipHorizontal, bool& flipVertical);

  private:
    using Bits = std::uint64_t;
    // Conversion to the signed type keeps the bits, which gives the operators their wrapping.
    static constexpr FixedPoint64 Wrap(Bits bits) { return FromRaw(Raw(bits)); }
    Raw raw = 0;
};

// Both stop one step short of the infinities, and each is the negative of the other.
inline constexpr FixedPoint64 FixedPoint64::MaxValue = FromRaw(MAX_VALUE - 1),
                              FixedPoint64::MinValue = FromRaw(MIN_VALUE + 2);
inline constexpr FixedPoint64 FixedPoint64::One = 1, FixedPoint64::Ten = 10, FixedPoint64::Half = FromRaw(HALF),
                              FixedPoint64::Zero = 0;
inline constexpr FixedPoint64 FixedPoint64::PositiveInfinity = FromRaw(MAX_VALUE),
                              FixedPoint64::NegativeInfinity = FromRaw(MIN_VALUE + 1),
                              FixedPoint64::NaN = FromRaw(MIN_VALUE);
// Powers of ten, rounded to the nearest raw value: 0.1 is 429496729.6 steps and becomes 429496730.
// The small ones are coarse, as EN8 has just 43 steps. Epsilon is a thousandth, far above
// Precision.
inline constexpr FixedPoint64 FixedPoint64::EN1 = FromRaw(429496730), FixedPoint64::EN2 = FromRaw(42949673),
                              FixedPoint64::EN3 = FromRaw(4294967), FixedPoint64::EN4 = FromRaw(429497),
                              FixedPoint64::EN5 = FromRaw(42950), FixedPoint64::EN6 = FromRaw(4295),
                              FixedPoint64::EN7 = FromRaw(429), FixedPoint64::EN8 = FromRaw(43),
                              FixedPoint64::Epsilon = EN3;
// LutInterval is table steps per radian, about 131071.1; a quarter circle times it is 205886, the
// last index.
inline constexpr FixedPoint64 FixedPoint64::Pi = FromRaw(PI), FixedPoint64::PiOver2 = FromRaw(PI_OVER_2),
                              FixedPoint64::PiTimes2 = FromRaw(PI_TIMES_2), FixedPoint64::PiInv = FromRaw(1367130551),
                              FixedPoint64::PiOver2Inv = FromRaw(2734261102), FixedPoint64::Deg2Rad = FromRaw(74961321),
                              FixedPoint64::Rad2Deg = FromRaw(246083499217),
                              FixedPoint64::LutInterval = FromRaw(562946081331096);

}  // namespace Graywick::Math::FixedPoint
