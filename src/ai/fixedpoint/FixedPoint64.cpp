/*
 * Holds the parts of the number type that need more than a line: conversion from double, the
 * saturating forms, division, rounding and the square root. The saturating forms compute in 128
 * bits and then cut. Division and root work on unsigned bits, a group of digits or a single one at
 * a time, and carry the remainder on.
 */
#include "ai/fixedpoint/FixedPoint64.h"

#include <bit>
#include <cmath>
#include <stdexcept>

#include "engine/core/Format.h"

namespace Graywick::Math::FixedPoint {

using Fixed = FixedPoint64;

Fixed::FixedPoint64(double value) {
    const double scaled = value * double(ONE);
    // The range is tested before the cast, because casting a double that does not fit is
    // undefined.
    raw = std::isnan(scaled) ? 0 : scaled >= 0x1p63 ? MAX_VALUE : scaled <= -0x1p63 ? MIN_VALUE : Raw(scaled);
}

std::string Fixed::ToString() const { return engine::Format("{0}", AsFloat()); }

static Fixed Saturated(__int128 raw) {
    if (raw > Fixed::MAX_VALUE) return Fixed::MaxValue;
    return raw < Fixed::MIN_VALUE ? Fixed::MinValue : Fixed::FromRaw(Fixed::Raw(raw));
}

Fixed Fixed::OverflowAdd(Fixed x, Fixed y) { return Saturated(__int128(x.raw) + y.raw); }
Fixed Fixed::OverflowSub(Fixed x, Fixed y) { return Saturated(__int128(x.raw) - y.raw); }
Fixed Fixed::OverflowMul(Fixed x, Fixed y) { return Saturated(__int128(x.raw) * y.raw >> FRACTIONAL_PLACES); }

// Long division with one place more than is kept, which rounds a half away from 0.
Fixed operator/(Fixed x, Fixed y) {
    using Bits = std::uint64_t;
    if (y.raw == 0) return -1;
    const bool isNegative = (x.raw ^ y.raw) < 0;
    // FastAbs wraps the least raw value to itself, which read as unsigned is its true magnitude.
    Bits remainder = Bits(Fixed::FastAbs(x).raw), divider = Bits(Fixed::FastAbs(y).raw), quotient = 0;
    int place = Fixed::FRACTIONAL_PLACES + 1;
    // Zeros at the end of the divider are dropped in fours, each time for four places less. A
    // whole divider such as 2 loses all 32, and one round is enough.
    for (; (divider & 0xF) == 0 && place >= 4; place -= 4) divider >>= 4;
    for (; remainder != 0 && place >= 0; --place) {
        const int shift = std::min(std::countl_zero(remainder), place);
        remainder <<= shift;
        place -= shift;
        const Bits digits = remainder / divider;
        // Digits that the shift by `place` would push out at the top mean that the quotient does
        // not fit.
        if (digits & ~(~Bits(0) >> place)) return isNegative ? Fixed::MinValue : Fixed::MaxValue;
        quotient += digits << place;
        // The shift by one goes with the --place of the loop.
        remainder = remainder % divider << 1;
    }
    // Drops the extra place: 3 / 2 arrives here as 3 << 32 and leaves as 1.5.
    quotient = (quotient + 1) >> 1;
    return Fixed::Wrap(isNegative ? 0 - quotient : quotient);
}

Fixed Fixed::Round(Fixed x) {
    const Fixed below = Floor(x);
    const Raw rest = x.raw & (ONE - 1);
    // The bit at ONE tells whether the number below is odd: 2.5 gives 2, 3.5 gives 4 and -2.5
    // gives -2.
    return rest > HALF || (rest == HALF && (below.raw & ONE)) ? below + One : below;
}

// Digit by digit: first the whole part, then the places.
Fixed Fixed::Sqrt(Fixed x) {
    if (x.raw < 0) throw std::out_of_range("Negative value passed to Sqrt (x)");
    Bits rest = Bits(x.raw), root = 0;
    const auto digits = [&](Bits bit) {
        for (; bit != 0; bit >>= 2) {
            const bool fits = rest >= root + bit;
            if (fits) rest -= root + bit;
            root = (root >> 1) + (fits ? bit : 0);
        }
    };
    // Starts at the highest power of four within the number; for 0 it falls to 0 and the first
    // pass does nothing.
    Bits first = Bits(1) << 62;
    while (first > rest) first >>= 2;
    digits(first);
    if (rest >= Bits(ONE)) {  // too large to be shifted: the half is taken out first
        rest = ((rest - root) << 32) - HALF;
        root = (root << 32) + HALF;
    } else {
        rest <<= 32;
        root <<= 32;
    }
    // Sixteen more digits. For 4, raw 1 << 34, the first pass leaves 1 << 17; shifted to 1 << 49
    // and halved sixteen times it is 1 << 33, which is 2.
    digits(Bits(1) << 30);
    // A remainder above the root means that the next digit would be 1, so the result is rounded
    // up.
    return Wrap(root + (rest > root));
}

}  // namespace Graywick::Math::FixedPoint
