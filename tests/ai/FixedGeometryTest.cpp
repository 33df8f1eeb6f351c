/*
 * Checks the fixed-point vectors, matrices and quaternions in two ways. The first test pins exact
 * raw values and edge cases, so a changed rounding shows even when the result is still close. The
 * others draw random input, compute the same thing in doubles or with the engine's own geometry,
 * and allow a small difference. Draws feeds both sides of each comparison with the same numbers.
 */
#include <gtest/gtest.h>
#include <random>

#include "ai/fixedpoint/FixedPointMatrix.h"
#include "ai/fixedpoint/FixedPointQuaternion.h"
#include "ai/fixedpoint/FixedPointVector2.h"
#include "engine/world/Geometry.h"

using namespace Graywick::Math::FixedPoint;
using engine::Quat;
using engine::Vec3;
using Number = FixedPoint64;
using Vector2 = FixedPointVector2;
using Vector = FixedPointVector3;
using Matrix = FixedPointMatrix;
using Quaternion = FixedPointQuaternion;

static double Off(Vector a, Vec3 b) { return (a.ToVector3() - b).Length(); }

// The seed is fixed, so a failing draw comes again on the next run.
struct Draws {
    std::mt19937 generator{7};
    float operator()(float most) { return std::uniform_real_distribution<float>(-most, most)(generator); }
    // Braces are evaluated from left to right, so x, y and z take their draws in that order.
    Vec3 Vec(float most) { return {(*this)(most), (*this)(most), (*this)(most)}; }
};

TEST(FixedGeometry, TheLowBitsAreTheSameEverywhere) {
    const Vector2 unit = Vector2(3, 4).normalized();
    // 0.6 * 2^32 is 2576980377.6 and 0.8 * 2^32 is 3435973836.8: both are cut off, not rounded.
    EXPECT_EQ(unit.x.RawValue(), 2576980377);
    EXPECT_EQ(unit.y.RawValue(), 3435973836);
    // Two thirds are 2863311530.67 raw. The two-dimensional vector rounds this down and the
    // three-dimensional one up, and both habits are pinned.
    EXPECT_EQ((Vector2(2, 2) / Number(3)).x.RawValue(), 2863311530);
    EXPECT_EQ((Vector(2, 2, 2) / 3).x.RawValue(), 2863311531);
    // One raw step less than 90 * 2^32.
    EXPECT_EQ(Vector2::Angle({1, 0}, {0, 1}).RawValue(), 386547056639);
    EXPECT_EQ(Vector::zero.normalized(), Vector::zero);
    // The length is set to 5 even though the vector was shorter.
    EXPECT_EQ(Vector2::ClampMagnitude({1, 0}, 5), Vector2(5, 0));
    // A share of 2 stops at the end in two dimensions and runs past it in three.
    EXPECT_EQ(Vector2::Lerp({0, 0}, {1, 2}, 2), Vector2(1, 2));
    EXPECT_EQ(Vector::Lerp({}, {1, 2, 3}, 2), Vector(2, 4, 6));
    EXPECT_EQ(FixedPointMath::Clamp(5, 10, 0), 10);
    EXPECT_EQ(Vector2(1.5, -2).ToString(), "(1.5, -2.0)");
    // The quarter turn gives exact zeros and ones, with no remainder from the sine or cosine.
    EXPECT_EQ(Matrix::CreateRotationZ(Number::PiOver2), Matrix::FromRows({0, 1, 0}, {-1, 0, 0}, {0, 0, 1}));
    EXPECT_EQ(Matrix::LookAt(Vector::forward, Vector::up), Matrix::Identity);
    // A matrix without an inverse gives infinity and does not throw.
    EXPECT_EQ(Matrix::Inverse(Matrix::Zero).M23, Number::PositiveInfinity);
    // Between equal rotations the angle is 0, and so is its sine, by which the usual formula
    // divides.
    EXPECT_EQ(Quaternion::Slerp(Quaternion::identity, Quaternion::identity, 0.5), Quaternion::identity);
}

TEST(FixedGeometry, VectorsAndCurvesAgreeWithDoubles) {
    Draws draw;
    for (int i = 0; i < 500; ++i) {
        // The share t lies between 0 and 1, and u is the rest up to 1. Both also serve as
        // coordinates further down.
        const double p = draw(30), q = draw(30), r = draw(30), s = draw(30), t = (draw(1) + 1) / 2, u = 1 - t;
        // The curve from a to b with the tangents ta and tb: t = 0 leaves a, and t = 1 leaves b.
        const auto hermite = [&](double a, double ta, double b, double tb) {
            return u * u * (1 + 2 * t) * a + t * u * u * ta + t * t * (3 - 2 * t) * b - t * t * u * tb;
        };
        EXPECT_NEAR(FixedPointMath::Hermite(p, q, r, s, t).AsDouble(), hermite(p, q, r, s), 1e-6);
        // The curve runs from q to r, and each tangent is half the way between the neighbours on
        // either side.
        EXPECT_NEAR(FixedPointMath::CatmullRom(p, q, r, s, t).AsDouble(), hermite(q, (r - p) / 2, r, (s - q) / 2),
                    1e-6);
        // The same curve with level ends, so both tangents are 0.
        EXPECT_NEAR(Vector2::SmoothStep({p, q}, {r, s}, t).y.AsDouble(), hermite(q, 0, s, 0), 1e-6);
        EXPECT_NEAR(Vector::Distance({p, q, r}, {s, t, u}).AsDouble(), std::hypot(p - s, q - t, r - u), 1e-6);
        EXPECT_NEAR(Vector::Cross({p, q, r}, {s, t, u}).y.AsDouble(), r * s - p * u, 1e-6);
        const double cosine = (p * r + q * s) / std::hypot(p, q) / std::hypot(r, s);
        EXPECT_NEAR(Vector2::Angle({p, q}, {r, s}).AsDouble(), std::acos(cosine) / engine::Degree, 0.25);
    }
}

TEST(FixedGeometry, EveryFormOfARotationTurnsLikeTheEngines) {
    Draws draw;
    for (int i = 0; i < 300; ++i) {
        const Vec3 angles = draw.Vec(180), others = draw.Vec(180), point = draw.Vec(1), axis = draw.Vec(1).Unit();
        const Vector p = ToFixedPointVector3(point), fixedAxis = ToFixedPointVector3(axis);
        const Quat a = Quat::Euler(angles), b = Quat::Euler(others);
        const auto qa = Quaternion::Euler(ToFixedPointVector3(angles)),
                   qb = Quaternion::Euler(ToFixedPointVector3(others));
        const Matrix ma = Matrix::CreateFromQuaternion(qa), mb = Matrix::CreateFromQuaternion(qb);
        // The matrix builders take radians, while Euler and the quaternion's AngleAxis take
        // degrees.
        const Number radians = Number(angles.x) * Number::Deg2Rad;
        const float share = (draw(1) + 1) / 2;
        // Name, fixed-point result, engine result. Vectors are rows to the matrices, so the factor
        // on the left acts first: mb * ma matches a * b, where b turns the point first. Doubling
        // ma makes its inverse halve the point, which a mere transpose would not do. The case
        // "from to" turns the axis towards p, whose length is not 1, so a unit vector is wanted.
        const std::tuple<const char*, Vector, Vec3> cases[] = {
            {"quaternion", qa * p, a * point},
            {"product", qa * qb * p, a * b * point},
            {"matrix product", Vector::Transform(p, mb * ma), a * b * point},
            {"back from the matrix", Quaternion::CreateFromMatrix(ma) * p, a * point},
            {"inverse", Quaternion::Inverse(qa) * p, a.Inverse() * point},
            {"Inverse", Vector::Transform(p, Matrix::Inverse(ma * 2)), a.Inverse() * point * 0.5f},
            {"Invert", Vector::Transform(p, Matrix::Invert(ma * 2)), a.Inverse() * point * 0.5f},
            {"transposed", Vector::TransposedTransform(p, ma), a.Inverse() * point},
            {"axis", Quaternion::AngleAxis(angles.x, fixedAxis) * p, engine::AngleAxis(angles.x, axis) * point},
            {"axis matrix", Vector::Transform(p, Matrix::AngleAxis(radians, fixedAxis)),
             engine::AngleAxis(angles.x, axis) * point},
            {"about x", Vector::Transform(p, Matrix::CreateRotationX(radians)), Quat::Euler({angles.x, 0, 0}) * point},
            {"about y", Vector::Transform(p, Matrix::CreateRotationY(radians)), Quat::Euler({0, angles.x, 0}) * point},
            {"look", Quaternion::LookRotation(fixedAxis) * p, engine::LookRotation(axis) * point},
            {"from to", Quaternion::FromToRotation(fixedAxis, p) * fixedAxis, point.Unit()},
            {"slerp", Quaternion::Slerp(qa, qb, share) * p, Quat::Slerp(a, b, share) * point},
        };
        for (const auto& [name, got, wanted] : cases) ASSERT_LT(Off(got, wanted), 1e-3) << name;
        const double whole = Quaternion::Angle(qa, qb).AsDouble();
        // Turns by 40 degrees at most and does not overshoot: of 100 degrees it makes 40, of 25 it
        // makes 25.
        EXPECT_NEAR(Quaternion::Angle(qa, Quaternion::RotateTowards(qa, qb, 40)).AsDouble(), std::min(whole, 40.0),
                    0.1);
    }
    // The arc tangent is a rough one.
    EXPECT_LT(Off(Quaternion::Euler(0, 0, 50).eulerAngles(), {0, 0, 50}), 0.5);
    // Built from 0.5 radians but read back in degrees, about 28.65.
    EXPECT_LT(Off(Matrix::CreateRotationY(0.5).eulerAngles(), {0, 0.5f / engine::Degree, 0}), 0.5);
}
