/*
 * Carries out those vector functions that need both vector types complete, the matrix, or the text
 * formatter. Bounds and curves are worked out for each component on its own by FixedPointMath, so
 * the components never influence one another there. Going from the plane to space sets z to zero,
 * and going back drops it.
 */
#include "ai/fixedpoint/FixedPointMatrix.h"
#include "ai/fixedpoint/FixedPointVector2.h"
#include "ai/fixedpoint/FixedPointVector3.h"
#include "engine/core/Format.h"

namespace Graywick::Math::FixedPoint {

using Scalar = FixedPointMath;
using Vector2 = FixedPointVector2;
using Vector3 = FixedPointVector3;

// ---- in the plane ----

Vector3 Vector2::ToTSVector() const { return {x, y, 0}; }
// Goes through floats and a short format, so different vectors can print alike; the text is no
// substitute for comparing them.
std::string Vector2::ToString() const { return engine::Format("({0:F1}, {1:F1})", x.AsFloat(), y.AsFloat()); }

Vector2 Vector2::Max(Vector a, Vector b) { return {Scalar::Max(a.x, b.x), Scalar::Max(a.y, b.y)}; }
Vector2 Vector2::Min(Vector a, Vector b) { return {Scalar::Min(a.x, b.x), Scalar::Min(a.y, b.y)}; }
// The lower bound is applied last and wins if the bounds are crossed: 5 with a min of 8 and a max
// of 3 gives 8.
Vector2 Vector2::Clamp(Vector v, Vector min, Vector max) { return Max(Min(v, max), min); }

Vector2 Vector2::Barycentric(Vector a, Vector b, Vector c, Number amount1, Number amount2) {
    return {Scalar::Barycentric(a.x, b.x, c.x, amount1, amount2), Scalar::Barycentric(a.y, b.y, c.y, amount1, amount2)};
}

Vector2 Vector2::CatmullRom(Vector p, Vector q, Vector r, Vector s, Number t) {
    return {Scalar::CatmullRom(p.x, q.x, r.x, s.x, t), Scalar::CatmullRom(p.y, q.y, r.y, s.y, t)};
}

Vector2 Vector2::Hermite(Vector p, Vector tp, Vector q, Vector tq, Number s) {
    return {Scalar::Hermite(p.x, tp.x, q.x, tq.x, s), Scalar::Hermite(p.y, tp.y, q.y, tq.y, s)};
}

Vector2 Vector2::SmoothStep(Vector a, Vector b, Number t) {
    return {Scalar::SmoothStep(a.x, b.x, t), Scalar::SmoothStep(a.y, b.y, t)};
}

// ---- in space ----

Vector2 Vector3::ToTSVector2() const { return {x, y}; }

std::string Vector3::ToString() const {
    return engine::Format("({0:F1}, {1:F1}, {2:F1})", x.AsFloat(), y.AsFloat(), z.AsFloat());
}

Vector3 Vector3::Abs(Vector v) { return {Number::Abs(v.x), Number::Abs(v.y), Number::Abs(v.z)}; }

Vector3 Vector3::Min(Vector a, Vector b) {
    return {Scalar::Min(a.x, b.x), Scalar::Min(a.y, b.y), Scalar::Min(a.z, b.z)};
}

Vector3 Vector3::Max(Vector a, Vector b) {
    return {Scalar::Max(a.x, b.x), Scalar::Max(a.y, b.y), Scalar::Max(a.z, b.z)};
}

Vector3 Vector3::Transform(Vector p, const FixedPointMatrix& m) {
    // The rows are what the three axes turn into, weighted by the components of p: (1, 0, 0) gives
    // the first row.
    return m.Row1() * p.x + m.Row2() * p.y + m.Row3() * p.z;
}

Vector3 Vector3::TransposedTransform(Vector p, const FixedPointMatrix& m) {
    // For a rotation matrix this undoes Transform, because its transpose is its inverse: the first
    // row comes back as (1, 0, 0).
    return {Dot(p, m.Row1()), Dot(p, m.Row2()), Dot(p, m.Row3())};
}

}  // namespace Graywick::Math::FixedPoint
