/*
 * Computes with rotations as quaternions of unit length and turns colours into hex text and back.
 * Rotations are built from an axis and half the angle and joined by multiplication, where the
 * right factor acts first. Results that could drift from unit length are scaled back before they
 * are returned.
 */
#include "engine/core/Math.h"

namespace engine {

DESCRIBE(Vec2, x, y)
DESCRIBE(Vec3, x, y, z)
DESCRIBE(Color, r, g, b, a)

static constexpr float Degrees = 57.2957795f;

Quat operator*(Quat a, Quat b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

// Gives q * v * inverse of q with two cross products, for unit length only. A turn of 90 degrees
// about y takes (1, 0, 0) to (0, 0, -1).
Vec3 operator*(Quat q, Vec3 v) {
    const Vec3 axis{q.x, q.y, q.z};
    const Vec3 t = Cross(axis, v) * 2;
    return v + t * q.w + Cross(axis, t);
}

static Quat About(Vec3 axis, float degrees) {
    const float half = degrees / Degrees / 2, s = std::sin(half);
    return {axis.x * s, axis.y * s, axis.z * s, std::cos(half)};
}

Quat Quat::Euler(Vec3 d) { return About({0, 1, 0}, d.y) * About({1, 0, 0}, d.x) * About({0, 0, 1}, d.z); }

Vec3 Quat::Euler() const {
    // Rounding may push this just past 1, where asin gives no number.
    const float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    Vec3 e;
    e.x = std::asin(sinX);
    // Here y and z turn about the same line and can't be told apart, so z stays 0.
    if (std::abs(sinX) > 0.9999f) {  // looking straight up or down: y takes the whole turn
        e.y = std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
    } else {
        e.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
        e.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
    }
    // Turns -30 into 330, but leaves a tiny negative from rounding, which would otherwise show as
    // almost 360.
    auto positive = [](float a) { return a < -1e-4f ? a + 360 : a; };
    return {positive(e.x * Degrees), positive(e.y * Degrees), positive(e.z * Degrees)};
}

Quat Quat::Between(Vec3 from, Vec3 to) {
    from = from.Unit();
    to = to.Unit();
    const float d = Dot(from, to);
    // Opposite directions leave no cross product to use as axis. Any axis at a right angle will
    // do, made with a side that is not nearly parallel to `from`.
    if (d < -0.99999f) {
        const Vec3 side = std::abs(from.x) < 0.9f ? Vec3{1, 0, 0} : Vec3{0, 1, 0};
        return About(Cross(from, side).Unit(), 180);
    }
    const Vec3 c = Cross(from, to);
    // Sine and 1 + cosine of the angle, once scaled, are sine and cosine of its half. A zero
    // direction ends up as no turn.
    const Quat q{c.x, c.y, c.z, 1 + d};
    const float l = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    return {q.x / l, q.y / l, q.z / l, q.w / l};
}

Quat Quat::Slerp(Quat a, Quat b, float t) {
    float d = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A quaternion and its negative are the same turn; the flip picks the shorter way.
    if (d < 0) {
        b = {-b.x, -b.y, -b.z, -b.w};
        d = -d;
    }
    float wa = 1 - t, wb = t;
    // Closer than this the sine nears 0 and can't be divided by, so a straight mix serves.
    if (d < 0.9995f) {
        const float angle = std::acos(d), s = std::sin(angle);
        wa = std::sin((1 - t) * angle) / s;
        wb = std::sin(t * angle) / s;
    }
    const Quat q{a.x * wa + b.x * wb, a.y * wa + b.y * wb, a.z * wa + b.z * wb, a.w * wa + b.w * wb};
    const float l = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    return {q.x / l, q.y / l, q.z / l, q.w / l};
}

static int Digit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

bool Color::Read(std::string_view text, Color& color) {
    if (!text.empty() && text.front() == '#') text.remove_prefix(1);
    const std::size_t digits = text.size() <= 4 ? 1 : 2;  // of each part
    if (text.size() != 3 * digits && text.size() != 4 * digits) return false;
    float parts[4] = {0, 0, 0, 1};
    for (std::size_t i = 0; i < text.size(); i += digits) {
        // With one digit per part both read the same character: "8" counts as "88", which is 136.
        const int high = Digit(text[i]), low = Digit(text[i + digits - 1]);
        if (high < 0 || low < 0) return false;
        parts[i / digits] = float(high * 16 + low) / 255;
    }
    color = {parts[0], parts[1], parts[2], parts[3]};
    return true;
}

// Text that can't be read gives the default, opaque white.
Color Color::Hex(std::string_view text) {
    Color color;
    Read(text, color);
    return color;
}

std::string Color::ToHex() const {
    std::string text = "#";
    for (float part : {r, g, b, a}) {
        const int n = int(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
        text += "0123456789abcdef"[n / 16];
        text += "0123456789abcdef"[n % 16];
    }
    // Opaque colours drop their alpha: (1, 0.5, 0, 1) becomes "#ff8000".
    if (text.ends_with("ff")) text.resize(7);
    return text;
}

}  // namespace engine
