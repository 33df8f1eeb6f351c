/*
 * Does the sums for matrices, rays and upright boxes, and the turning of nodes built on them.
 * Boxes are compared and clamped one coordinate at a time. World matrices are multiplied up the
 * chain of parents at each call, and WorldScale reads its lengths from them. LookAt and
 * RotateAround get their turns from LookRotation and AngleAxis.
 */
#include "engine/world/Geometry.h"

#include "engine/scene/Node.h"

namespace engine {

static Vec3 Abs(Vec3 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }
static Vec3 Least(Vec3 a, Vec3 b) { return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)}; }
static Vec3 Most(Vec3 a, Vec3 b) { return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)}; }

// Each vector is where the turn takes one axis, stretched by its scale; `q` must have length 1.
// For a quarter turn around z (z = w = 0.707), x becomes (0,1,0).
Matrix Matrix::Of(Vec3 position, Quat q, Vec3 scale) {
    const Vec3 x{1 - 2 * (q.y * q.y + q.z * q.z), 2 * (q.x * q.y + q.w * q.z), 2 * (q.x * q.z - q.w * q.y)};
    const Vec3 y{2 * (q.x * q.y - q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z), 2 * (q.y * q.z + q.w * q.x)};
    const Vec3 z{2 * (q.x * q.z + q.w * q.y), 2 * (q.y * q.z - q.w * q.x), 1 - 2 * (q.x * q.x + q.y * q.y)};
    return {x * scale.x, y * scale.y, z * scale.z, position};
}

std::optional<Vec3> Ray::AtHeight(float y) const {
    if (std::abs(along.y) < 1e-6f) return std::nullopt;
    // The distance may be negative, so a plane behind the start is met too. From height 10 with
    // along.y = -0.5, height 0 is at 20.
    return At((y - from.y) / along.y);
}

bool Bounds::Contains(Vec3 point) const { return Intersects({point, {}}); }

bool Bounds::Intersects(const Bounds& other) const {
    // Centres 3 apart with extents 1 and 2 leave a gap of 0, which still touches.
    const Vec3 gap = Abs(other.center - center) - extents - other.extents;
    return gap.x <= 0 && gap.y <= 0 && gap.z <= 0;
}

Vec3 Bounds::ClosestPoint(Vec3 point) const { return Least(Most(point, Min()), Max()); }

Bounds Bounds::With(const Bounds& other) const { return Between(Least(Min(), other.Min()), Most(Max(), other.Max())); }

Bounds Bounds::Placed(const Matrix& place) const {
    // Adds up how far each turned axis reaches. Extents of 1 turned by 45 degrees around z reach
    // 0.707 + 0.707 = 1.414 along x.
    return {place(center), Abs(place.x * extents.x) + Abs(place.y * extents.y) + Abs(place.z * extents.z)};
}

Matrix LocalMatrix(const Node& node) {
    return Matrix::Of(node.LocalPosition(), node.LocalRotation(), node.LocalScale());
}

Matrix WorldMatrix(const Node& node) {
    return node.Parent() ? WorldMatrix(*node.Parent()) * LocalMatrix(node) : LocalMatrix(node);
}

Vec3 WorldScale(const Node& node) {
    const Matrix m = WorldMatrix(node);
    return {m.x.Length(), m.y.Length(), m.z.Length()};
}

Vec3 Forward(const Node& node) { return node.Rotation() * Vec3{0, 0, 1}; }

Quat AngleAxis(float degrees, Vec3 axis) {
    const Vec3 v = axis.Unit() * std::sin(degrees * Degree / 2);
    return axis.Unit() == Vec3{} ? Quat{} : Quat{v.x, v.y, v.z, std::cos(degrees * Degree / 2)};
}

Quat LookRotation(Vec3 forward, Vec3 up) {
    const Vec3 z = forward.Unit();
    if (z == Vec3{}) return {};
    // Only pitch and yaw, without roll. The clamp keeps a rounding error from making asin return
    // NaN.
    const Quat level =
        Quat::Euler({-std::asin(std::clamp(z.y, -1.0f, 1.0f)) / Degree, std::atan2(z.x, z.z) / Degree, 0});
    const Vec3 wanted = level.Inverse() * up;
    // When `up` runs along the view there is no roll to choose, and the level turn stays.
    if (std::hypot(wanted.x, wanted.y) < 1e-4f) return level;
    return level * AngleAxis(std::atan2(-wanted.x, wanted.y) / Degree, {0, 0, 1});
}

void LookAt(Node& node, Vec3 point) {
    const Vec3 to = point - node.Position();
    // A point at the node's own place gives no direction, so its rotation is kept.
    if (to.Unit() != Vec3{}) node.SetRotation(LookRotation(to));
}

void RotateAround(Node& node, Vec3 point, Vec3 axis, float degrees) {
    const Quat turn = AngleAxis(degrees, axis);
    node.SetPosition(point + turn * (node.Position() - point));
    node.SetRotation(turn * node.Rotation());
}

void SetLayers(Node& node, int layer) {
    node.layer = layer;
    for (auto& child : node.Children()) SetLayers(*child, layer);
}

}  // namespace engine
