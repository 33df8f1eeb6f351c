// A rotation in fixed-point numbers. Angles are degrees, unless they are said to be radians.
#pragma once
#include "ai/fixedpoint/FixedPointVector3.h"

namespace Graywick::Math::FixedPoint {

struct FixedPointQuaternion {
    using Number = FixedPoint64;
    using Vector = FixedPointVector3;
    using Quaternion = FixedPointQuaternion;
    static const Quaternion identity;

    // For a unit quaternion, x, y and z are the axis times the sine of half the angle, and w is
    // the cosine of that half.
    Number x, y, z, w;

    std::string ToString() const;
    // Compares components, so q and q * -1 differ here although they turn vectors alike.
    friend bool operator==(const Quaternion&, const Quaternion&) = default;
    friend Quaternion operator+(Quaternion a, Quaternion b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
    friend Quaternion operator-(Quaternion a, Quaternion b) { return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w}; }
    friend Quaternion operator*(Quaternion q, Number s) { return {q.x * s, q.y * s, q.z * s, q.w * s}; }
    // First b, then a.
    friend Quaternion operator*(Quaternion a, Quaternion b);
    friend Vector operator*(Quaternion q, Vector v);
    // Between unit quaternions this is the cosine of half the angle from one to the other; below
    // zero, the two lie on opposite sides and one has to be negated for the shorter way.
    static Number Dot(Quaternion a, Quaternion b) { return a.w * b.w + a.x * b.x + a.y * b.y + a.z * b.z; }
    static Quaternion Conjugate(Quaternion q) { return {-q.x, -q.y, -q.z, q.w}; }
    // Dividing by the squared length makes this right for other lengths too: (0, 0, 0, 2) gives
    // (0, 0, 0, 0.5).
    static Quaternion Inverse(Quaternion q) { return Conjugate(q) * (1 / Dot(q, q)); }
    Quaternion normalized() const { return *this * (1 / Number::Sqrt(Dot(*this, *this))); }
    void Normalize() { *this = normalized(); }

    // ---- making one ----
    static Quaternion CreateFromYawPitchRoll(Number yaw, Number pitch, Number roll);  // radians
    static Quaternion Euler(Number x, Number y, Number z);
    static Quaternion Euler(Vector angles) { return Euler(angles.x, angles.y, angles.z); }
    static Quaternion AngleAxis(Number angle, Vector axis);
    // Between exact opposites there is no shortest turn: that gives zero.
    static Quaternion FromToRotation(Vector from, Vector to);
    void SetFromToRotation(Vector from, Vector to) { *this = FromToRotation(from, to); }
    static Quaternion LookRotation(Vector forward, Vector upwards = Vector::up);
    // May throw for a matrix that is no rotation.
    static Quaternion CreateFromMatrix(const FixedPointMatrix& m);

    // ---- measuring and blending ----
    Vector eulerAngles() const;
    static Number Angle(Quaternion a, Quaternion b);
    static Quaternion Slerp(Quaternion from, Quaternion to, Number t);
    static Quaternion RotateTowards(Quaternion from, Quaternion to, Number maxDegreesDelta);
    static Quaternion Lerp(Quaternion a, Quaternion b, Number t) {
        return LerpUnclamped(a, b, FixedPointMath::Clamp(t, 0, 1));
    }
    // Blends along the straight line and then restores the length, so the speed is uneven: a
    // quarter of the way from identity to 90 degrees is about 21.6 degrees, not 22.5. Unlike Slerp
    // it does not negate b, so with a negative Dot it goes the longer way.
    static Quaternion LerpUnclamped(Quaternion a, Quaternion b, Number t) { return (a * (1 - t) + b * t).normalized(); }
};

// Defined out here because the type is still incomplete inside its own braces.
inline constexpr FixedPointQuaternion FixedPointQuaternion::identity{0, 0, 0, 1};

}  // namespace Graywick::Math::FixedPoint
