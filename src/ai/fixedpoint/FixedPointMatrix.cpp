/*
 * Multiplies, inverts and builds rotation matrices whose rows are the images of the three axes.
 * Most work is done on whole rows through the vector type, and the rotations take their sines and
 * cosines from the number type. Products are rounded one by one, so rewriting a formula in an
 * equal form can change its last bits, and with them what devices must agree on.
 */
#include "ai/fixedpoint/FixedPointMatrix.h"

#include "ai/fixedpoint/FixedPointQuaternion.h"
#include "engine/core/Format.h"

namespace Graywick::Math::FixedPoint {

using Matrix = FixedPointMatrix;

// Defined here because FixedPointMath only knows the matrix by a forward declaration.
Matrix FixedPointMath::Absolute(Matrix m) {
    return Matrix::FromRows(Matrix::Vector::Abs(m.Row1()), Matrix::Vector::Abs(m.Row2()),
                            Matrix::Vector::Abs(m.Row3()));
}

// Raw values make the text exact, so equal texts mean equal bits.
std::string Matrix::ToString() const {
    return engine::Format("{0}|{1}|{2}|{3}|{4}|{5}|{6}|{7}|{8}", M11.RawValue(), M12.RawValue(), M13.RawValue(),
                          M21.RawValue(), M22.RawValue(), M23.RawValue(), M31.RawValue(), M32.RawValue(),
                          M33.RawValue());
}

// Each row of `a` is carried through `b`. With vectors on the left, `a` therefore acts first and
// `b` second.
Matrix operator*(const Matrix& a, const Matrix& b) {
    const auto times = [&](FixedPointVector3 row) { return FixedPointVector3::Transform(row, b); };
    return Matrix::FromRows(times(a.Row1()), times(a.Row2()), times(a.Row3()));
}

Matrix operator+(const Matrix& a, const Matrix& b) {
    return Matrix::FromRows(a.Row1() + b.Row1(), a.Row2() + b.Row2(), a.Row3() + b.Row3());
}

// ---- inverting ----

FixedPoint64 Matrix::Determinant() const {
    return M11 * M22 * M33 + M31 * (M12 * M23) + M32 * (M13 * M21) - M12 * (M33 * M21) - M11 * (M23 * M32) -
           M13 * (M22 * M31);
}

// The adjugate times a whole number, which goes in before the products are rounded.
static Matrix Adjugate(const Matrix& m, FixedPoint64 factor) {
    using Vector = FixedPointVector3;
    // The cross products of the rows are the cofactors; transposed they form the adjugate. The
    // factor goes into one side of each product, so 1024 saves ten more binary places from the
    // rounding.
    return Matrix::Transpose(Matrix::FromRows(Vector::Cross(m.Row2() * factor, m.Row3()),
                                              Vector::Cross(m.Row3() * factor, m.Row1()),
                                              Vector::Cross(m.Row1() * factor, m.Row2())));
}

// The reciprocal is rounded before it is multiplied: for a determinant of 1000000 it is only 4295
// raw steps. Inverse divides each entry instead.
Matrix Matrix::Invert(const Matrix& m) { return Adjugate(m, 1) * (1 / m.Determinant()); }

Matrix Matrix::Inverse(const Matrix& m) {
    // The factor is in the determinant as well as in the adjugate, and cancels in the division. It
    // also takes room: a scaled product of three entries that reaches 2^31 wraps.
    constexpr Number factor = 1024;
    const Vector a = m.Row1() * factor;
    const Number det = a.x * m.M22 * m.M33 - a.x * m.M23 * m.M32 - a.y * m.M21 * m.M33 + a.y * m.M23 * m.M31 +
                       a.z * m.M21 * m.M32 - a.z * m.M22 * m.M31;
    // Tested before the division, which would give -1 for a divisor of 0 and so hide the case.
    if (const Vector infinite(Number::PositiveInfinity); det == 0) return FromRows(infinite, infinite, infinite);
    const Matrix adjugate = Adjugate(m, factor);
    return FromRows(adjugate.Row1() / det, adjugate.Row2() / det, adjugate.Row3() / det);
}

// ---- rotations ----

Matrix Matrix::CreateRotationX(Number radians) {
    const Number c = Number::Cos(radians), s = Number::Sin(radians);
    return {1, 0, 0, 0, c, s, 0, -s, c};
}

Matrix Matrix::CreateRotationY(Number radians) {
    const Number c = Number::Cos(radians), s = Number::Sin(radians);
    return {c, 0, -s, 0, 1, 0, s, 0, c};
}

Matrix Matrix::CreateRotationZ(Number radians) {
    const Number c = Number::Cos(radians), s = Number::Sin(radians);
    return {c, s, 0, -s, c, 0, 0, 0, 1};
}

// Expects a quaternion of length 1; (0, 0, 0, 1) gives Identity. The signs agree with the
// single-axis rotations above.
Matrix Matrix::CreateFromQuaternion(const FixedPointQuaternion& q) {
    const auto [x, y, z, w] = q;
    return FromRows({1 - 2 * (z * z + y * y), 2 * (z * w + x * y), 2 * (x * z - y * w)},
                    {2 * (x * y - z * w), 1 - 2 * (z * z + x * x), 2 * (x * w + y * z)},
                    {2 * (y * w + x * z), 2 * (y * z - x * w), 1 - 2 * (y * y + x * x)});
}

Matrix Matrix::CreateFromYawPitchRoll(Number yaw, Number pitch, Number roll) {
    return CreateFromQuaternion(FixedPointQuaternion::CreateFromYawPitchRoll(yaw, pitch, roll));
}

Matrix Matrix::CreateFromAxisAngle(Vector axis, Number angle) {
    const auto [x, y, z] = axis;
    const Number s = Number::Sin(angle), c = Number::Cos(angle);
    // The diagonal entries; `across` makes the part that mirrored entries share, to which the sine
    // is added on one side and taken off on the other. The axis (0, 0, 1) gives the matrix of
    // CreateRotationZ.
    const auto along = [&](Number a) { return a * a + c * (1 - a * a); };
    const auto across = [&](Number a, Number b) { return a * b - c * (a * b); };
    return FromRows({along(x), across(x, y) + s * z, across(x, z) - s * y},
                    {across(x, y) - s * z, along(y), across(y, z) + s * x},
                    {across(x, z) + s * y, across(y, z) - s * x, along(z)});
}

// `upwards` need not be square to `forward`, as the second row is taken anew from the other two.
// It must not be parallel to it, or the cross product is 0 and there is no direction to the right.
Matrix Matrix::LookAt(Vector forward, Vector upwards) {
    const Vector ahead = forward.normalized(), right = Vector::Cross(upwards, ahead).normalized();
    return FromRows(right, Vector::Cross(ahead, right), ahead);
}

FixedPointVector3 Matrix::eulerAngles() const {
    // The root is never negative, so the middle angle stays within a quarter circle either way.
    const Vector radians{Number::Atan2(M32, M33), Number::Atan2(-M31, Number::Sqrt(M32 * M32 + M33 * M33)),
                         Number::Atan2(M21, M11)};
    // These entries hold negated sines, hence the minus. A turn of 30 degrees about x has M32 =
    // -0.5 and M33 = 0.866, which gives about -30 and here 30.
    return -(radians * Number::Rad2Deg);
}

}  // namespace Graywick::Math::FixedPoint
