/*
 * Looks sines, tangents and arc cosines up in tables built into the program, and works arc
 * tangents out by a formula. An angle is first folded into the quarter circle that a table covers,
 * and the sign or the mirrored half is put back afterwards. Cosine and arc sine are led back to
 * sine and arc cosine by a shift of a quarter.
 */
#include <algorithm>

#include "ai/fixedpoint/FixedPoint64.h"

// Sines, tangents and arc cosines, one table after the other, as tables.py writes them.
asm(".pushsection .rodata\n.balign 8\nfixedPointTables: .incbin \"fixed_point_tables.bin\"\n.popsection");
// The asm block above defines this symbol, so the names must agree, and the binary must hold three
// tables of LUT_SIZE entries in the order of Table.
extern "C" const std::int64_t fixedPointTables[3][Graywick::Math::FixedPoint::FixedPoint64::LUT_SIZE];

namespace Graywick::Math::FixedPoint {

using Fixed = FixedPoint64;

namespace {

enum Table { SinLut, TanLut, AcosLut };
constexpr int Last = Fixed::LUT_SIZE - 1;

Fixed Entry(Table table, std::int64_t index) {
    return Fixed::FromRaw(fixedPointTables[table][std::clamp<std::int64_t>(index, 0, Last)]);
}

// The nearest entry, and a share of the step to its neighbour.
Fixed Between(Table table, Fixed index) {
    // Past the end the nearest entry is the last one, and Entry gives it for the neighbour too;
    // the difference is then 0, and even a large error adds nothing.
    const Fixed nearest = std::min(Fixed::Round(index), Fixed(Last)), error = index - nearest;
    const Fixed value = Entry(table, nearest.AsLong());
    return value + error * Fixed::Abs(value - Entry(table, nearest.AsLong() + Fixed::Sign(error)));
}

Fixed Sine(Fixed angle, std::int64_t (*indexOf)(Fixed)) {
    bool isFalling, isBelow;
    // The cap is needed by FastSin, whose shift can give 205887 just below a quarter circle, one
    // more than the last index.
    const std::int64_t index = std::min<std::int64_t>(indexOf(Fixed::ClampSinValue(angle, isFalling, isBelow)), Last);
    // ClampSinValue does not mirror a falling quarter, so the table is read from its end. For 300
    // degrees it gives 30 with both flags set; the entry for 60 is read and negated.
    const Fixed value = Entry(SinLut, isFalling ? Last - index : index);
    return isBelow ? -value : value;
}

// Cosine is the sine a quarter ahead. A positive angle goes back three quarters instead, which is
// the same place on the circle and cannot wrap.
Fixed QuarterAhead(Fixed x) { return x > 0 ? x - Fixed::Pi - Fixed::PiOver2 : x + Fixed::PiOver2; }

}  // namespace

Fixed Fixed::ClampSinValue(Fixed angle, bool& flipHorizontal, bool& flipVertical) {
    const Raw inCircle = angle.raw % PI_TIMES_2 + (angle.raw < 0 ? PI_TIMES_2 : 0), inHalf = inCircle % PI;
    flipVertical = inCircle >= PI;
    flipHorizontal = inHalf >= PI_OVER_2;
    return FromRaw(flipHorizontal ? inHalf - PI_OVER_2 : inHalf);
}

Fixed Fixed::Sin(Fixed x) {
    return Sine(x, [](Fixed clamped) { return Round(clamped * LutInterval).AsLong(); });
}
Fixed Fixed::FastSin(Fixed x) {
    return Sine(x, [](Fixed clamped) { return clamped.raw >> 15; });
}
Fixed Fixed::Cos(Fixed x) { return Sin(QuarterAhead(x)); }
Fixed Fixed::FastCos(Fixed x) { return FastSin(QuarterAhead(x)); }

Fixed Fixed::Tan(Fixed x) {
    Fixed angle = Abs(x % Pi);
    bool isNegative = x % Pi < 0;
    // The second half of the period mirrors the first with the other sign: 120 degrees becomes 60,
    // negated.
    if (angle > PiOver2) isNegative = !isNegative, angle = Pi - angle;
    const Fixed value = Between(TanLut, angle * LutInterval);
    return isNegative ? -value : value;
}

Fixed Fixed::Atan2(Fixed y, Fixed x) {
    if (x == 0) return PiOver2 * Sign(y);
    const Fixed bend = EN2 * 28, z = y / x, divisor = One + bend * z * z;
    if (divisor == MaxValue) return y < 0 ? -PiOver2 : PiOver2;
    // For a slope below 1 the angle is about z / (1 + 0.28 z²), moved by half a circle where x is
    // negative. Steeper ones are measured from the quarter circle below: y = x = 1 gives about
    // 0.790, where the true value is 0.785.
    if (Abs(z) < One) return z / divisor + (x >= 0 ? Zero : y < 0 ? -Pi : Pi);
    return PiOver2 - z / (z * z + bend) - (y < 0 ? Pi : Zero);
}

Fixed Fixed::Acos(Fixed x) {
    if (x == 0) return PiOver2;
    // The limit of 2 keeps the product from wrapping. Whatever lies beyond 1 reads the last entry.
    const Fixed value = Between(AcosLut, std::min(Abs(x), Fixed(2)) * LUT_SIZE);
    return x < 0 ? Pi - value : value;
}

Fixed Fixed::Asin(Fixed x) { return PiOver2 - Acos(x); }

}  // namespace Graywick::Math::FixedPoint
