// Space as the world needs it: matrices, rays and upright boxes. x goes right, y up, z away from the viewer.
#pragma once
#include <optional>

#include "engine/core/Math.h"

namespace engine {

class Node;

inline constexpr float Degree = 0.0174532925f;

// Where a thing's own axes and its origin are, in the space around it.
struct Matrix {
    Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;

    Vec3 Direction(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
    Vec3 operator()(Vec3 point) const { return Direction(point) + at; }
    friend Matrix operator*(const Matrix& a, const Matrix& b) {
        return {a.Direction(b.x), a.Direction(b.y), a.Direction(b.z), a(b.at)};
    }
    friend bool operator==(const Matrix&, const Matrix&) = default;

    // Scales, then turns, then moves.
    static Matrix Of(Vec3 position, Quat rotation = {}, Vec3 scale = {1, 1, 1});
    static Matrix Move(float x, float y, float z) { return {.at = {x, y, z}}; }
    static Matrix Scale(float x, float y, float z) { return {{x, 0, 0}, {0, y, 0}, {0, 0, z}, {}}; }
    // Degrees, in the order of Quat::Euler.
    static Matrix Turn(float x, float y, float z) { return Of({}, Quat::Euler({x, y, z})); }
};

struct Ray {
    Vec3 from, along{0, 0, 1};  // `along` has length 1

    Vec3 At(float distance) const { return from + along * distance; }
    // Where it meets a level plane: the ground, or a table's top. None when it runs beside it.
    std::optional<Vec3> AtHeight(float y) const;
};

// A box along the axes.
struct Bounds {
    Vec3 center, extents;  // extents: half of its size

    static Bounds Between(Vec3 min, Vec3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
    Vec3 Min() const { return center - extents; }
    Vec3 Max() const { return center + extents; }
    Vec3 Size() const { return extents * 2; }
    // Its faces belong to it.
    bool Contains(Vec3 point) const;
    bool Intersects(const Bounds& other) const;
    Vec3 ClosestPoint(Vec3 point) const;
    Bounds With(const Bounds& other) const;
    // The least one around this, once it has been moved, turned and scaled.
    Bounds Placed(const Matrix& place) const;
};

// ---- of nodes ----

Matrix LocalMatrix(const Node& node);
Matrix WorldMatrix(const Node& node);
// How long its own units are in the world; never negative.
Vec3 WorldScale(const Node& node);
Vec3 Forward(const Node& node);

Quat AngleAxis(float degrees, Vec3 axis);
// The rotation that takes z to `forward` and keeps y as near to `up` as it can. No rotation for no direction.
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});
void LookAt(Node& node, Vec3 point);
void RotateAround(Node& node, Vec3 point, Vec3 axis, float degrees);
// Of the node and everything below it.
void SetLayers(Node& node, int layer);

}  // namespace engine
