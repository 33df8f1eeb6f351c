// A point or a direction in space, in fixed-point numbers. Its squared length must stay below 2^31.
#pragma once
#include "ai/fixedpoint/FixedPointMath.h"
#include "engine/core/Math.h"

namespace Graywick::Math::FixedPoint {

struct FixedPointVector2;

struct FixedPointVector3 {
    using Number = FixedPoint64;
    using Vector = FixedPointVector3;
    // Measured against the squared length, so the length it stands for is its square root.
    static constexpr Number ZeroEpsilonSq = Number::Epsilon;
    static const Vector zero, left, right, up, down, back, forward, one, MinValue, MaxValue;

    Number x, y, z;

    constexpr FixedPointVector3() = default;
    constexpr FixedPointVector3(Number x, Number y, Number z) : x(x), y(y), z(z) {}
    // Explicit for the same reason as in the plane: a number must not pass for a vector unnoticed.
    constexpr explicit FixedPointVector3(Number all) : x(all), y(all), z(all) {}
    FixedPointVector2 ToTSVector2() const;
    engine::Vec3 ToVector3() const { return {x.AsFloat(), y.AsFloat(), z.AsFloat()}; }
    std::string ToString() const;
    // The order of the components does not count, and two equal ones cancel out: (1, 1, 5) and (2,
    // 2, 5) share a hash.
    int GetHashCode() const { return x.GetHashCode() ^ y.GetHashCode() ^ z.GetHashCode(); }

    friend bool operator==(const Vector&, const Vector&) = default;
    friend Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vector operator*(Vector v, Number s) { return {v.x * s, v.y * s, v.z * s}; }
    friend Vector operator*(Number s, Vector v) { return v * s; }
    // Two products have operators here: the star is the dot product and gives a number, the
    // percent sign is the cross product and gives a vector.
    friend Number operator*(Vector a, Vector b) { return Dot(a, b); }
    friend Vector operator/(Vector v, Number s) { return {v.x / s, v.y / s, v.z / s}; }
    friend Vector operator%(Vector a, Vector b) { return Cross(a, b); }
    Vector operator-() const { return {-x, -y, -z}; }
    Vector& operator+=(Vector b) { return *this = *this + b; }
    static Vector Scale(Vector a, Vector b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    static Number Dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
    // Swapping the arguments flips the sign. Right with up gives forward: (1, 0, 0) and (0, 1, 0)
    // make (0, 0, 1).
    static Vector Cross(Vector a, Vector b) {
        return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
    }
    static Vector Abs(Vector v), Min(Vector a, Vector b), Max(Vector a, Vector b);
    // The share is not limited, unlike that of the vector in the plane.
    static Vector Lerp(Vector from, Vector to, Number percent) { return from + (to - from) * percent; }
    // As a row, times the matrix or its transpose.
    static Vector Transform(Vector p, const FixedPointMatrix& m);
    static Vector TransposedTransform(Vector p, const FixedPointMatrix& m);

    // ---- lengths; the zero vector stays what it is ----
    Number sqrMagnitude() const { return Dot(*this, *this); }
    Number magnitude() const { return Number::Sqrt(sqrMagnitude()); }
    // Multiplies by one reciprocal instead of dividing three times. The low bits can differ from
    // those of a division by magnitude(), so exchanging one for the other may change results that
    // have to match exactly.
    Vector normalized() const { return *this * (1 / magnitude()); }
    void Normalize() { *this = normalized(); }
    // The squares of very small components can round to zero in fixed point, so a vector may count
    // as zero here without being equal to zero.
    bool IsZero() const { return sqrMagnitude() == 0; }
    bool IsNearlyZero() const { return sqrMagnitude() < ZeroEpsilonSq; }
    // A shorter one is stretched to that length too.
    static Vector ClampMagnitude(Vector v, Number maxLength) { return v.normalized() * maxLength; }
    // The limit on the squared length holds for the difference as well: points at 40,000 and
    // -40,000 on one axis are each within it, but 80,000 apart they are not.
    static Number Distance(Vector a, Vector b) { return (a - b).magnitude(); }
    // Degrees.
    static Number Angle(Vector a, Vector b) { return Number::Acos(a.normalized() * b.normalized()) * Number::Rad2Deg; }
};

// MinValue and MaxValue carry the limit in each component. They can be compared or go through Min
// and Max, but their length is far out of range.
inline constexpr FixedPointVector3 FixedPointVector3::zero{0, 0, 0}, FixedPointVector3::left{-1, 0, 0},
    FixedPointVector3::right{1, 0, 0}, FixedPointVector3::up{0, 1, 0}, FixedPointVector3::down{0, -1, 0},
    FixedPointVector3::back{0, 0, -1}, FixedPointVector3::forward{0, 0, 1}, FixedPointVector3::one{1, 1, 1},
    FixedPointVector3::MinValue{FixedPoint64::MinValue}, FixedPointVector3::MaxValue{FixedPoint64::MaxValue};

// Floats enter the fixed-point world here and leave it through ToVector3. Whatever was computed in
// floats beforehand may differ between machines, and that difference comes in with the value.
inline FixedPointVector3 ToFixedPointVector3(engine::Vec3 v) {
    return {FixedPoint64::FromFloat(v.x), FixedPoint64::FromFloat(v.y), FixedPoint64::FromFloat(v.z)};
}

}  // namespace Graywick::Math::FixedPoint
