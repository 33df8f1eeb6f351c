/*
 * Moves boxes on by one step of time and then parts those that overlap. Step slows and moves the
 * free boxes, then hands the pairs to Part, which asks Touch for the way out, shifts the boxes
 * along it and trades a push between them through two Yields. The bodies are changed in place, so
 * a later pair sees what an earlier one has done, and the order of the list has a bearing on the
 * result.
 */
#include "cards/divination/PlanarBody.h"

#include <array>
#include <optional>

namespace ZQ {

using engine::Vec2;

namespace {

constexpr float Drag = 4.5f, AngularDrag = 5;  // a second
constexpr float Bounciness = 0.2f;
constexpr int Passes = 3;  // a push travels through so many boxes in one step

float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
Vec2 Perpendicular(Vec2 v) { return {-v.y, v.x}; }

std::array<Vec2, 2> AxesOf(const PlanarBody& body) {
    const Vec2 x{std::cos(body.angle), std::sin(body.angle)};
    return {x, Perpendicular(x)};
}

// How far the box reaches from its middle in that direction.
float Reach(const PlanarBody& body, Vec2 direction) {
    const auto [x, y] = AxesOf(body);
    // A box with half sizes of 1 and 1, turned by 45 degrees, reaches about 1.41 along x.
    return std::abs(Dot(x, direction)) * body.halfSize.x + std::abs(Dot(y, direction)) * body.halfSize.y;
}

Vec2 NearestPoint(const PlanarBody& body, Vec2 point) {
    const auto [x, y] = AxesOf(body);
    const Vec2 away = point - body.position;
    // The offset is held within the half sizes along the box's own axes, so a point inside the box
    // comes back as itself.
    return body.position + x * std::clamp(Dot(away, x), -body.halfSize.x, body.halfSize.x) +
           y * std::clamp(Dot(away, y), -body.halfSize.y, body.halfSize.y);
}

struct Contact {
    Vec2 normal;  // from the first box to the second
    float depth;
};

// Two boxes are apart when they are apart along one of their four axes; otherwise the least overlap is the way out.
std::optional<Contact> Touch(const PlanarBody& a, const PlanarBody& b) {
    std::optional<Contact> least;
    for (const auto& axes : {AxesOf(a), AxesOf(b)})
        for (const Vec2 axis : axes) {
            const float distance = Dot(b.position - a.position, axis);
            const float depth = Reach(a, axis) + Reach(b, axis) - std::abs(distance);
            // Boxes whose edges just meet have a depth of 0 and count as apart.
            if (depth <= 0) return std::nullopt;
            // The axis is turned to point from a to b. Two unturned boxes with half sizes of 1,
            // lying 1.5 apart along x, overlap by 0.5 on x and by 2 on y, so the way out is 0.5
            // along x.
            if (!least || depth < least->depth) least = Contact{distance < 0 ? axis * -1 : axis, depth};
        }
    return least;
}

// How a box yields to a push at one point.
struct Yield {
    Yield(PlanarBody& pushed, Vec2 point) : body(pushed), arm(point - pushed.position) {
        // Both shares stay 0 for a kinematic box, so no push changes its velocity.
        if (body.isKinematic) return;
        sliding = 1;
        // The inverse inertia of a flat box with a mass of 1; half sizes of 1 and 1 give 1.5. At
        // least one half size must not be 0.
        turning = 3 / Dot(body.halfSize, body.halfSize);
    }
    Vec2 Velocity() const { return body.velocity + Perpendicular(arm) * body.angularVelocity; }
    float Along(Vec2 direction) const { return sliding + Cross(arm, direction) * Cross(arm, direction) * turning; }
    void Push(Vec2 impulse) const {
        body.velocity += impulse * sliding;
        body.angularVelocity += Cross(arm, impulse) * turning;
    }

    PlanarBody& body;
    Vec2 arm;
    float sliding = 0, turning = 0;
};

void Part(PlanarBody& first, PlanarBody& second) {
    // Without this, two kinematic boxes would make the sum of their sliding 0, and the division
    // below would fail.
    if (first.isKinematic && second.isKinematic) return;
    const auto contact = Touch(first, second);
    if (!contact) return;
    const Vec2 normal = contact->normal;
    const Vec2 point = NearestPoint(first, NearestPoint(second, NearestPoint(first, second.position)));
    const Yield a(first, point), b(second, point);

    // Two free boxes move by half the depth each; beside a kinematic box, the free one moves by
    // all of it.
    const Vec2 wayOut = normal * (contact->depth / (a.sliding + b.sliding));
    first.position -= wayOut * a.sliding;
    second.position += wayOut * b.sliding;

    const float approach = Dot(a.Velocity() - b.Velocity(), normal);
    // Boxes that are already moving apart get no push, since it would draw them back together.
    if (approach <= 0) return;
    // Two free boxes that meet head on without turning, closing at 10, get a push of 1.2 * 10 / 2
    // = 6 each and part at 2.
    const Vec2 impulse = normal * ((1 + Bounciness) * approach / (a.Along(normal) + b.Along(normal)));
    a.Push(impulse * -1);
    b.Push(impulse);
}

}  // namespace

void PlanarBody::Step(std::span<PlanarBody* const> bodies, float seconds) {
    for (PlanarBody* body : bodies) {
        if (body->isKinematic) continue;
        // With exp, the speed that is left does not depend on how the time is cut into steps: two
        // halves slow a box as much as one whole.
        body->velocity = body->velocity * std::exp(-Drag * seconds);
        body->angularVelocity *= std::exp(-AngularDrag * seconds);
        body->position += body->velocity * seconds;
        body->angle += body->angularVelocity * seconds;
    }
    for (int pass = 0; pass < Passes; ++pass)
        for (std::size_t i = 0; i < bodies.size(); ++i)
            for (std::size_t j = i + 1; j < bodies.size(); ++j) Part(*bodies[i], *bodies[j]);
}

}  // namespace ZQ
