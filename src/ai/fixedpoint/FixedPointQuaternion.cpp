/*
 * Builds rotations from angles, axes, directions and matrices, turns vectors with them, and
 * measures and blends them. A unit quaternion holds the sine and cosine of half its angle, which
 * is why angles are halved on the way in. Turning, measuring and blending along an arc expect unit
 * quaternions and do not normalise their input.
 */
#include "ai/fixedpoint/FixedPointQuaternion.h"

#include "ai/fixedpoint/FixedPointMatrix.h"
#include "engine/core/Format.h"

namespace Graywick::Math::FixedPoint {

using Number = FixedPoint64;
using Vector = FixedPointVector3;
using Quaternion = FixedPointQuaternion;

static Quaternion Of(Vector v, Number w) { return {v.x, v.y, v.z, w}; }

std::string Quaternion::ToString() const {
    return engine::Format("({0:F1}, {1:F1}, {2:F1}, {3:F1})", x.AsFloat(), y.AsFloat(), z.AsFloat(), w.AsFloat());
}

Quaternion operator*(Quaternion a, Quaternion b) {
    const Vector u{a.x, a.y, a.z}, v{b.x, b.y, b.z};
    return Of(u * b.w + v * a.w + Vector::Cross(u, v), a.w * b.w - Vector::Dot(u, v));
}

Vector operator*(Quaternion q, Vector v) {
    // The doubled products make up the rotation matrix, whose rows are then dotted with v. For 90
    // degrees about up, y and w are 0.7071, so yy and wy are 1 and forward (0, 0, 1) becomes (1,
    // 0, 0).
    const Number X = q.x * 2, Y = q.y * 2, Z = q.z * 2;
    const Number xx = q.x * X, yy = q.y * Y, zz = q.z * Z, xy = q.x * Y, xz = q.x * Z, yz = q.y * Z;
    const Number wx = q.w * X, wy = q.w * Y, wz = q.w * Z;
    return {Vector::Dot({1 - (yy + zz), xy - wz, xz + wy}, v), Vector::Dot({xy + wz, 1 - (xx + zz), yz - wx}, v),
            Vector::Dot({xz - wy, yz + wx, 1 - (xx + yy)}, v)};
}

// ---- making one ----

Quaternion Quaternion::CreateFromYawPitchRoll(Number yaw, Number pitch, Number roll) {
    // This is the product of three turns written out: roll about z acts first, then pitch about x,
    // then yaw about y.
    const Number sr = Number::Sin(roll * Number::Half), cr = Number::Cos(roll * Number::Half);
    const Number sp = Number::Sin(pitch * Number::Half), cp = Number::Cos(pitch * Number::Half);
    const Number sy = Number::Sin(yaw * Number::Half), cy = Number::Cos(yaw * Number::Half);
    return {cy * sp * cr + sy * cp * sr, sy * cp * cr - cy * sp * sr, cy * cp * sr - sy * sp * cr,
            cy * cp * cr + sy * sp * sr};
}

Quaternion Quaternion::Euler(Number x, Number y, Number z) {
    return CreateFromYawPitchRoll(y * Number::Deg2Rad, x * Number::Deg2Rad, z * Number::Deg2Rad);
}

// Scaling the axis first changes only its low bits, which have to be the same everywhere.
Quaternion Quaternion::AngleAxis(Number angle, Vector axis) {
    const Number half = angle * Number::Deg2Rad * Number::Half;
    return Of((axis * Number::Deg2Rad).normalized() * Number::Sin(half), Number::Cos(half));
}

Quaternion Quaternion::FromToRotation(Vector from, Vector to) {
    // The cross product and the sum stand to each other as the sine and cosine of half the angle.
    // Right to up gives (0, 0, 1, 1), which normalises to 90 degrees about z. The product of both
    // squared lengths has to fit the number.
    const Number lengths = Number::Sqrt(from.sqrMagnitude() * to.sqrMagnitude());
    return Of(Vector::Cross(from, to), Vector::Dot(from, to) + lengths).normalized();
}

Quaternion Quaternion::LookRotation(Vector forward, Vector upwards) {
    return CreateFromMatrix(FixedPointMatrix::LookAt(forward, upwards));
}

// The largest component comes from the diagonal, and the others from it.
Quaternion Quaternion::CreateFromMatrix(const FixedPointMatrix& m) {
    const auto parts = [](Number sum) {
        // For a rotation, sum + 1 is four times the square of the wanted component. Half the root
        // is therefore that component, and k is one over four times it.
        const Number root = Number::Sqrt(sum + 1);
        return std::pair(root * Number::Half, Number::Half / root);
    };
    // Above zero, w is more than one half; otherwise one of x, y and z is at least that, so the
    // root never gets near zero. A half turn about x has the diagonal 1, -1, -1, which gives root
    // 2, x 1 and k 0.25.
    if (m.Trace() > 0) {
        const auto [w, k] = parts(m.Trace());
        return {(m.M23 - m.M32) * k, (m.M31 - m.M13) * k, (m.M12 - m.M21) * k, w};
    }
    if (m.M11 >= m.M22 && m.M11 >= m.M33) {
        const auto [x, k] = parts(m.M11 - m.M22 - m.M33);
        return {x, (m.M12 + m.M21) * k, (m.M13 + m.M31) * k, (m.M23 - m.M32) * k};
    }
    if (m.M22 > m.M33) {
        const auto [y, k] = parts(m.M22 - m.M11 - m.M33);
        return {(m.M21 + m.M12) * k, y, (m.M32 + m.M23) * k, (m.M31 - m.M13) * k};
    }
    const auto [z, k] = parts(m.M33 - m.M11 - m.M22);
    return {(m.M31 + m.M13) * k, (m.M32 + m.M23) * k, z, (m.M12 - m.M21) * k};
}

// ---- measuring and blending ----

Vector Quaternion::eulerAngles() const {
    // Rounding can push the sine just past one near 90 degrees, hence the clamp before Asin.
    const Vector radians{Number::Atan2(2 * (y * z - w * x), -2 * (x * x + y * y) + 1),
                         Number::Asin(FixedPointMath::Clamp(-2 * (x * z + w * y), -1, 1)),
                         Number::Atan2(2 * (x * y - w * z), -2 * (y * y + z * z) + 1)};
    return -(radians * Number::Rad2Deg);
}

Number Quaternion::Angle(Quaternion a, Quaternion b) {
    const Number angle = Number::Acos((b * Inverse(a)).w) * 2 * Number::Rad2Deg;
    // Twice the arc cosine runs up to 360 degrees, and beyond 180 the other way round is shorter:
    // 300 becomes 60.
    return angle > 180 ? 360 - angle : angle;
}

namespace {

// The shorter way from one rotation to another.
struct Arc {
    // Negating b leaves its rotation the same but brings it to the near side, so half stays
    // between 0 and 90 degrees.
    Arc(Quaternion a, Quaternion b)
        : from(a), to(Quaternion::Dot(a, b) < 0 ? b * -1 : b), half(Number::Acos(Number::Abs(Quaternion::Dot(a, b)))) {}

    Quaternion At(Number t) const {
        const Number span = Number::Sin(half);
        if (span == 0) return to;  // both are the same
        // Weighting by sines makes equal steps of t turn by equal angles. From identity to a 90
        // degree turn at t 0.5, both weights are 0.3827 / 0.7071 = 0.5412, which gives 45 degrees.
        return (from * Number::Sin((1 - t) * half) + to * Number::Sin(t * half)) * (1 / span);
    }

    Quaternion from, to;
    Number half;  // of its angle, in radians
};

}  // namespace

Quaternion Quaternion::Slerp(Quaternion from, Quaternion to, Number t) {
    return Arc(from, to).At(FixedPointMath::Clamp(t, 0, 1));
}

Quaternion Quaternion::RotateTowards(Quaternion from, Quaternion to, Number maxDegreesDelta) {
    const Arc arc(from, to);
    const Number most = maxDegreesDelta * Number::Deg2Rad, whole = arc.half * 2;
    // With 90 degrees to go and a step of 30, t is 1/3. The first case also keeps a zero step
    // between equal rotations from dividing by zero. The target may come back negated, which is
    // the same rotation but not equal by ==.
    return most >= whole ? arc.to : arc.At(most / whole);
}

}  // namespace Graywick::Math::FixedPoint
