// What rays can hit: boxes and capsules on nodes. They push nothing, and count while they are enabled and their node is
// active. A flat box, or one whose node has a scale of 0 along an axis, is as good as any other.
#pragma once
#include <limits>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/world/Geometry.h"

namespace engine {

class Collider;

struct RayHit {
    Ref<Collider> collider;
    Ref<Node> node;
    Vec3 point, normal;
    float distance = 0;
};

class Collider : public Component {
  public:
    Vec3 center;  // in the node's own units

    virtual Bounds WorldBounds() const = 0;
    // The point itself where it is inside.
    virtual Vec3 ClosestPoint(Vec3 point) const = 0;
    // Where the ray goes in. One that begins inside hits nothing.
    std::optional<RayHit> Raycast(const Ray& ray);

    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED

  protected:
    struct Entry {
        float distance;
        Vec3 normal;
    };
    virtual std::optional<Entry> Enter(const Ray& ray) const = 0;
};

class BoxCollider : public Collider {
  public:
    Vec3 size{1, 1, 1};

    // As it stands in the world.
    struct Placed {
        Vec3 center, extents;
        Quat rotation;
    };
    Placed InWorld() const;
    Bounds WorldBounds() const override;
    Vec3 ClosestPoint(Vec3 point) const override;
    DESCRIBED

  private:
    std::optional<Entry> Enter(const Ray& ray) const override;
};

// It stands along its node's y.
class CapsuleCollider : public Collider {
  public:
    float radius = 0.5f, height = 2;  // the height includes both caps

    struct Placed {
        Vec3 low, high;  // the middles of the caps
        float radius;
    };
    Placed InWorld() const;
    Bounds WorldBounds() const override;
    Vec3 ClosestPoint(Vec3 point) const override;
    DESCRIBED

  private:
    std::optional<Entry> Enter(const Ray& ray) const override;
};

// ---- questions to all of them; `layers` has a bit for each layer of nodes ----

inline constexpr float Unlimited = std::numeric_limits<float>::infinity();

// The nearest hit.
std::optional<RayHit> Raycast(const Ray& ray, int layers = -1, float reach = Unlimited);
// Nearest first; of those that are equally near, the older collider first.
std::vector<RayHit> RaycastAll(const Ray& ray, int layers = -1, float reach = Unlimited);
// Those that touch the box or the ball, the older first.
std::vector<Ref<Collider>> OverlapBox(const Bounds& box, int layers = -1);
std::vector<Ref<Collider>> OverlapSphere(Vec3 center, float radius, int layers = -1);

}  // namespace engine
