// Three by three fixed-point numbers, for rotations. Vectors are rows, and stand to the left of it.
#pragma once
#include "ai/fixedpoint/FixedPointVector3.h"

namespace Graywick::Math::FixedPoint {

struct FixedPointQuaternion;

struct FixedPointMatrix {
    using Number = FixedPoint64;
    using Vector = FixedPointVector3;
    using Matrix = FixedPointMatrix;
    static const Matrix Identity, Zero;

    Number M11, M12, M13, M21, M22, M23, M31, M32, M33;

    static Matrix FromRows(Vector a, Vector b, Vector c) { return {a.x, a.y, a.z, b.x, b.y, b.z, c.x, c.y, c.z}; }
    Vector Row1() const { return {M11, M12, M13}; }
    Vector Row2() const { return {M21, M22, M23}; }
    Vector Row3() const { return {M31, M32, M33}; }
    // Of the raw values.
    std::string ToString() const;
    int GetHashCode() const { return Row1().GetHashCode() ^ Row2().GetHashCode() ^ Row3().GetHashCode(); }

    friend bool operator==(const Matrix&, const Matrix&) = default;
    friend Matrix operator*(const Matrix& a, const Matrix& b);
    friend Matrix operator*(const Matrix& m, Number s) { return FromRows(m.Row1() * s, m.Row2() * s, m.Row3() * s); }
    friend Matrix operator+(const Matrix& a, const Matrix& b);
    friend Matrix operator-(const Matrix& a, const Matrix& b) { return a + b * -1; }
    static Matrix Transpose(const Matrix& m) { return {m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, m.M13, m.M23, m.M33}; }
    Number Trace() const { return M11 + M22 + M33; }
    Number Determinant() const;
    // Of a singular one the negated adjugate.
    static Matrix Invert(const Matrix& m);
    // Keeps more bits. Of a singular one PositiveInfinity in every entry.
    static Matrix Inverse(const Matrix& m);

    // ---- rotations, by radians ----
    static Matrix CreateRotationX(Number radians), CreateRotationY(Number radians), CreateRotationZ(Number radians);
    static Matrix CreateFromQuaternion(const FixedPointQuaternion& q);
    static Matrix CreateFromYawPitchRoll(Number yaw, Number pitch, Number roll);
    // The axis has length 1.
    static Matrix CreateFromAxisAngle(Vector axis, Number angle);
    static Matrix AngleAxis(Number angle, Vector axis) { return CreateFromAxisAngle(axis, angle); }
    static Matrix LookAt(Vector forward, Vector upwards);
    static Matrix CreateFromLookAt(Vector position, Vector target) { return LookAt(target - position, Vector::up); }
    // Degrees.
    Vector eulerAngles() const;
};

inline constexpr FixedPointMatrix FixedPointMatrix::Identity{1, 0, 0, 0, 1, 0, 0, 0, 1}, FixedPointMatrix::Zero{};

}  // namespace Graywick::Math::FixedPoint
