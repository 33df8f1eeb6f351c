// A point or a direction in the plane, in fixed-point numbers.
#pragma once
#include "ai/fixedpoint/FixedPointMath.h"

namespace Graywick::Math::FixedPoint {

// A declaration is enough for the return type of ToTSVector; its body sits in a source file that
// includes both vectors, so the two headers need not include each other.
struct FixedPointVector3;

struct FixedPointVector2 {
    using Number = FixedPoint64;
    using Vector = FixedPointVector2;
    static const Vector zero, one, right, left, up, down;

    Number x, y;

    constexpr FixedPointVector2() = default;
    constexpr FixedPointVector2(Number x, Number y) : x(x), y(y) {}
    // Explicit, so that adding a plain number to a vector does not compile by accident.
    constexpr explicit FixedPointVector2(Number both) : x(both), y(both) {}
    FixedPointVector3 ToTSVector() const;
    std::string ToString() const;
    // Equal vectors get equal hashes, but so do many others: (1, 2) and (2, 1) both give 3.
    int GetHashCode() const { return (x + y).AsInt(); }

    friend bool operator==(const Vector&, const Vector&) = default;
    friend Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y}; }
    friend Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y}; }
    friend Vector operator*(Vector v, Number s) { return {v.x * s, v.y * s}; }
    friend Vector operator*(Number s, Vector v) { return v * s; }
    // Between two vectors the star is the dot product and yields a number, while the slash below
    // divides by component. Scale is the product by component.
    friend Number operator*(Vector a, Vector b) { return Dot(a, b); }
    friend Vector operator/(Vector a, Vector b) { return {a.x / b.x, a.y / b.y}; }
    // By the reciprocal, unlike the vector in space.
    friend Vector operator/(Vector v, Number divisor) { return v * (1 / divisor); }
    Vector operator-() const { return {-x, -y}; }
    static Vector Scale(Vector a, Vector b) { return {a.x * b.x, a.y * b.y}; }
    static Number Dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y; }
    // The normal has to have length one. (1, -1) against (0, 1) has the dot product -1 and comes
    // back as (1, 1).
    static Vector Reflect(Vector v, Vector normal) { return v - 2 * Dot(v, normal) * normal; }

    // ---- lengths; the zero vector stays what it is ----
    Number LengthSquared() const { return Dot(*this, *this); }
    // The squares are summed before the root, so the squared length has to fit the number as it
    // does in space: a length of 40,000 needs 1.6 billion, but 50,000 needs 2.5 billion, which is
    // over 2^31.
    Number magnitude() const { return Number::Sqrt(LengthSquared()); }
    Vector normalized() const { return *this / magnitude(); }
    void Normalize() { *this = normalized(); }
    // A shorter one is stretched to that length too.
    static Vector ClampMagnitude(Vector v, Number maxLength) { return v.normalized() * maxLength; }
    // Spares the root, which is enough for comparing distances as long as the limit is squared
    // too.
    static Number DistanceSquared(Vector a, Vector b) { return (a - b).LengthSquared(); }
    static Number Distance(Vector a, Vector b) { return (a - b).magnitude(); }
    // Degrees.
    static Number Angle(Vector a, Vector b) { return Number::Acos(a.normalized() * b.normalized()) * Number::Rad2Deg; }

    // ---- FixedPointMath, for each component ----
    static Vector Max(Vector a, Vector b), Min(Vector a, Vector b), Clamp(Vector v, Vector min, Vector max);
    static Vector Lerp(Vector a, Vector b, Number t) { return LerpUnclamped(a, b, FixedPointMath::Clamp(t, 0, 1)); }
    // Beyond 0 to 1 it runs on past the ends: from 0 to 10, a t of 2 gives 20.
    static Vector LerpUnclamped(Vector a, Vector b, Number t) { return a + (b - a) * t; }
    static Vector Barycentric(Vector a, Vector b, Vector c, Number amount1, Number amount2);
    static Vector CatmullRom(Vector p, Vector q, Vector r, Vector s, Number t);
    static Vector Hermite(Vector p, Vector tp, Vector q, Vector tq, Number s);
    static Vector SmoothStep(Vector a, Vector b, Number t);
};

inline constexpr FixedPointVector2 FixedPointVector2::zero{0, 0}, FixedPointVector2::one{1, 1},
    FixedPointVector2::right{1, 0}, FixedPointVector2::left{-1, 0}, FixedPointVector2::up{0, 1},
    FixedPointVector2::down{0, -1};

}  // namespace Graywick::Math::FixedPoint
