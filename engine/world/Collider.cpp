/*
 * Keeps a register of the enabled colliders and answers rays and overlaps by asking each one in
 * turn. Raycast brings the ray to length 1 and lets the shape's Enter find the distance and
 * normal, while the overlap questions rest on ClosestPoint. Both shapes first work out their place
 * with InWorld at every question, so a node that has moved counts at once. Boxes are solved in
 * their own unturned frame, capsules as a line with a radius.
 */
#include "engine/world/Collider.h"

#include <map>

#include "engine/core/App.h"

namespace engine {

DESCRIBE_LAYOUT(Collider, Component, FIELDS(center), ACTIONS())
DESCRIBE_LAYOUT(BoxCollider, Collider, FIELDS(size), ACTIONS())
DESCRIBE_LAYOUT(CapsuleCollider, Collider, FIELDS(radius, height), ACTIONS())

namespace {

struct Colliders {
    // Walked by rising InstanceId, which gives the overlap lists their order and settles ties
    // between equally near hits.
    std::map<int, Ref<Collider>> byAge;

    // `call` must not enable or disable colliders: erasing the current entry would break the loop.
    template <class F>
    void Each(int layers, F call) const {
        for (auto& [id, collider] : byAge)
            if (collider && !collider->IsDying() && layers >> std::clamp(collider->node->layer, 0, 31) & 1)
                call(*collider);
    }
};

// Lets the loop in BoxCollider::Enter treat x, y and z alike.
constexpr float Vec3::*Axes[] = {&Vec3::x, &Vec3::y, &Vec3::z};

Vec3 OnLine(Vec3 from, Vec3 to, Vec3 point) {
    const Vec3 line = to - from;
    const float square = Dot(line, line);
    // The share along the line is held between 0 and 1. From (0,0,0) to (0,2,0), the point (1,3,0)
    // has a share of 6 / 4, so the end (0,2,0) is returned. A line without length gives its start.
    return square > 1e-12f ? from + line * std::clamp(Dot(point - from, line) / square, 0.0f, 1.0f) : from;
}

// The first t at which |from + along * t| is the radius.
std::optional<float> FirstAt(Vec3 from, Vec3 along, float radius) {
    const float square = Dot(along, along);
    if (square < 1e-10f) return std::nullopt;
    // Goes to the t nearest to the origin, then back by half the chord. From (0,0,-5) along z with
    // radius 1: nearest is 5, the miss is 0, the result 5 - 1 = 4. It is negative when the entry
    // lies behind the start.
    const float nearest = -Dot(from, along) / square;
    const Vec3 miss = from + along * nearest;
    const float rest = radius * radius - Dot(miss, miss);
    return rest < 0 ? std::nullopt : std::optional(nearest - std::sqrt(rest / square));
}

}  // namespace

void Collider::OnEnable() { The<Colliders>().byAge[InstanceId()] = this; }
void Collider::OnDisable() { The<Colliders>().byAge.erase(InstanceId()); }

std::optional<RayHit> Collider::Raycast(const Ray& ray) {
    // With length 1, the distance is in world units and can be compared with `reach`.
    const Ray unit{ray.from, ray.along.Unit()};
    const auto entry = Enter(unit);
    if (!entry) return std::nullopt;
    return RayHit{this, node, unit.At(entry->distance), entry->normal, entry->distance};
}

// ---- boxes ----

BoxCollider::Placed BoxCollider::InWorld() const {
    const Vec3 half = size * WorldScale(*node) * 0.5f;
    // Negative sizes are made positive here, as the tests against the extents need it.
    return {node->ToWorld(center), {std::abs(half.x), std::abs(half.y), std::abs(half.z)}, node->Rotation()};
}

Bounds BoxCollider::WorldBounds() const {
    const Placed box = InWorld();
    return Bounds{{}, box.extents}.Placed(Matrix::Of(box.center, box.rotation));
}

Vec3 BoxCollider::ClosestPoint(Vec3 point) const {
    const Placed box = InWorld();
    const Vec3 own = box.rotation.Inverse() * (point - box.center);
    const Vec3 closest = Bounds{{}, box.extents}.ClosestPoint(own);
    // Inside, the very point is returned, so that no rounding from turning there and back gives it
    // a distance.
    return closest == own ? point : box.center + box.rotation * closest;
}

std::optional<Collider::Entry> BoxCollider::Enter(const Ray& ray) const {
    const Placed box = InWorld();
    const Vec3 from = box.rotation.Inverse() * (ray.from - box.center), along = box.rotation.Inverse() * ray.along;
    // Each axis narrows the stretch in which the ray is between that pair of faces; the box is hit
    // where all three overlap.
    float in = -Unlimited, out = Unlimited;
    Vec3 normal;
    for (auto axis : Axes) {
        // A ray beside these faces cannot cross them: it misses if it starts outside them, and
        // otherwise the other axes decide.
        if (std::abs(along.*axis) < 1e-7f) {
            if (std::abs(from.*axis) > box.extents.*axis) return std::nullopt;
            continue;
        }
        const float side = along.*axis > 0 ? -1 : 1;
        // With an extent of 1, a start at -5 and a direction of 1, the ray enters at (-1 + 5) / 1
        // = 4 and leaves at 6.
        const float first = (side * box.extents.*axis - from.*axis) / along.*axis;
        out = std::min(out, (-side * box.extents.*axis - from.*axis) / along.*axis);
        if (first <= in) continue;
        in = first;
        // The last face to be entered is the one that is hit, so its normal replaces the earlier
        // one.
        normal = {};
        normal.*axis = side;
    }
    // Either it leaves one pair of faces before entering another, or the entry lies behind the
    // start.
    if (in > out || in < 0) return std::nullopt;
    return Entry{in, box.rotation * normal};
}

// ---- capsules ----

CapsuleCollider::Placed CapsuleCollider::InWorld() const {
    const Vec3 scale = WorldScale(*node), middle = node->ToWorld(center);
    const float wide = std::abs(radius) * std::max(scale.x, scale.z);
    // Height 2 and radius 0.5 at scale 1 put the caps' middles 0.5 from the centre. When the
    // height is less than both caps need, the middles coincide and a ball remains.
    const Vec3 up = node->Rotation() * Vec3{0, std::max(height * scale.y / 2 - wide, 0.0f), 0};
    return {middle - up, middle + up, wide};
}

Bounds CapsuleCollider::WorldBounds() const {
    const Placed capsule = InWorld();
    const Vec3 cap = Vec3{1, 1, 1} * capsule.radius;
    return Bounds{capsule.low, cap}.With({capsule.high, cap});
}

Vec3 CapsuleCollider::ClosestPoint(Vec3 point) const {
    const Placed capsule = InWorld();
    const Vec3 core = OnLine(capsule.low, capsule.high, point), out = point - core;
    return out.Length() <= capsule.radius ? point : core + out.Unit() * capsule.radius;
}

std::optional<Collider::Entry> CapsuleCollider::Enter(const Ray& ray) const {
    const Placed capsule = InWorld();
    float first = Unlimited;
    for (Vec3 cap : {capsule.low, capsule.high})
        first = std::min(first, FirstAt(ray.from - cap, ray.along, capsule.radius).value_or(Unlimited));
    const Vec3 line = capsule.high - capsule.low, up = line.Unit();
    // Without the part along the axis, the side becomes a circle that FirstAt can solve as it does
    // a ball.
    auto across = [up](Vec3 v) { return v - up * Dot(v, up); };
    if (const auto side = FirstAt(across(ray.from - capsule.low), across(ray.along), capsule.radius)) {
        const float high = Dot(ray.At(*side) - capsule.low, up);
        // The side reaches only from one cap's middle to the other's; beyond them the balls above
        // decide.
        if (high >= 0 && high <= line.Length()) first = std::min(first, *side);
    }
    if (first < 0 || first == Unlimited) return std::nullopt;
    const Vec3 point = ray.At(first);
    return Entry{first, (point - OnLine(capsule.low, capsule.high, point)).Unit()};
}

// ---- all of them ----

std::vector<RayHit> RaycastAll(const Ray& ray, int layers, float reach) {
    std::vector<RayHit> hits;
    The<Colliders>().Each(layers, [&](Collider& collider) {
        if (auto hit = collider.Raycast(ray); hit && hit->distance <= reach) hits.push_back(std::move(*hit));
    });
    // Stable, so that equal distances keep the register's order.
    std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.distance < b.distance; });
    return hits;
}

std::optional<RayHit> Raycast(const Ray& ray, int layers, float reach) {
    auto hits = RaycastAll(ray, layers, reach);
    return hits.empty() ? std::nullopt : std::optional(std::move(hits.front()));
}

// Two shapes without dents touch when going from the one to the other and back, by closest points, comes to rest.
static bool Touches(const Collider& collider, const Bounds& box) {
    // Cheap test first, which spares distant colliders the rounds below.
    if (!collider.WorldBounds().Intersects(box)) return false;
    Vec3 point = box.center;
    // When the box's centre is inside the collider, the first round already ends with a gap of 0.
    // Pairs whose gap has not closed to 1e-4 after 32 rounds count as apart.
    for (int i = 0; i < 32; ++i) {
        const Vec3 there = collider.ClosestPoint(point);
        point = box.ClosestPoint(there);
        if ((there - point).Length() < 1e-4f) return true;
    }
    return false;
}

std::vector<Ref<Collider>> OverlapBox(const Bounds& box, int layers) {
    std::vector<Ref<Collider>> found;
    The<Colliders>().Each(layers, [&](Collider& collider) {
        if (Touches(collider, box)) found.push_back(&collider);
    });
    return found;
}

std::vector<Ref<Collider>> OverlapSphere(Vec3 center, float radius, int layers) {
    std::vector<Ref<Collider>> found;
    The<Colliders>().Each(layers, [&](Collider& collider) {
        // Inside a collider the distance is 0, so even a radius of 0 finds it.
        if ((collider.ClosestPoint(center) - center).Length() <= radius) found.push_back(&collider);
    });
    return found;
}

}  // namespace engine
