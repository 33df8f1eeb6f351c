// Vectors, rotations and colours.
#pragma once
#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"

namespace engine {

struct Vec2 {
    float x = 0, y = 0;
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    // Part by part, not a dot product; it scales each axis by its own factor.
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    friend bool operator==(const Vec2&, const Vec2&) = default;
    // hypot avoids the overflow that squaring very large parts would bring.
    float Length() const { return std::hypot(x, y); }
    DESCRIBED
};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
    friend Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    Vec3& operator+=(Vec3 b) { return *this = *this + b; }
    friend bool operator==(const Vec3&, const Vec3&) = default;
    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    Vec3 Unit() const {
        const float l = Length();
        // Too short to have a direction: the result is zero instead of a division by almost
        // nothing, so callers can't count on length 1.
        return l > 1e-6f ? *this * (1 / l) : Vec3{};
    }
    DESCRIBED
};
// For two unit vectors this is the cosine of the angle between them.
inline float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// At right angles to both, and zero when they are parallel. Swapping a and b flips the sign.
inline Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

// Holds a unit axis times the sine of half the angle, and in w the cosine; the default is no turn.
// Equality compares the numbers, so q and its negative differ although they turn alike.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;
    friend Quat operator*(Quat a, Quat b);
    friend Vec3 operator*(Quat q, Vec3 v);
    friend bool operator==(const Quat&, const Quat&) = default;
    // Holds for unit length only, as nothing is divided by the length.
    Quat Inverse() const { return {-x, -y, -z, w}; }
    // Degrees, applied about z, then x, then y.
    static Quat Euler(Vec3 degrees);
    // Gives the same turn, but not always the angles it was made from: (100, 0, 0) comes back as
    // (80, 180, 180).
    Vec3 Euler() const;
    // The shortest turn that takes one direction to the other.
    static Quat Between(Vec3 from, Vec3 to);
    // Goes the shorter way round at an even pace, from a at t = 0 to b at t = 1.
    static Quat Slerp(Quat a, Quat b, float t);
};

// Parts run from 0 to 1, though nothing here holds them to it; only ToHex clamps, and only in its
// text.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    friend bool operator==(const Color&, const Color&) = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // "#rrggbb", "#rrggbbaa", or "#f80" and "#f80c" for "#ff8800" and "#ff8800cc"; false leaves the colour as it was.
    static bool Read(std::string_view text, Color& color);
    static Color Hex(std::string_view text);
    std::string ToHex() const;
    DESCRIBED
};

struct Box {  // an upright rectangle, its lower left corner first
    Vec2 min, size;
    Vec2 Max() const { return min + size; }
    Vec2 Center() const { return min + size * 0.5f; }
    // The left and lower edges belong to the box, the others don't, so a point on the edge shared
    // by two neighbours is in just one. A size of 0 contains nothing.
    bool Contains(Vec2 p) const { return p.x >= min.x && p.y >= min.y && p.x < min.x + size.x && p.y < min.y + size.y; }
    friend bool operator==(const Box&, const Box&) = default;
};

template <class T>
T Mix(T a, T b, float t) {
    // t is not clamped: from 10 to 20, 0.25 gives 12.5 and 1.5 gives 25.
    return a + (b - a) * t;
}
// Needed because Color has no plus or minus for the template to use. Alpha is mixed like the other
// parts and doesn't weigh them.
inline Color Mix(Color a, Color b, float t) {
    return {Mix(a.r, b.r, t), Mix(a.g, b.g, t), Mix(a.b, b.b, t), Mix(a.a, b.a, t)};
}

}  // namespace engine
