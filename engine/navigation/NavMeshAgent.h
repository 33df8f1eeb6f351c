// Walks its node over the navigation mesh and round other agents, and turns it the way it goes. While it is enabled it
// keeps its node on the ground; whoever wants the node elsewhere switches it off. Paths are found at once.
#pragma once
#include <optional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

enum class Avoidance { None, Low, High };  // how carefully it looks for a way round others
DESCRIBED_ENUM(Avoidance)

class NavMeshAgent : public Component {
  public:
    float speed = 1;
    float angularSpeed = 420;  // degrees a second
    float radius = 0.5f;       // among other agents, in units of the world
    float stoppingDistance = 0.05f;
    int avoidancePriority = 50;  // one that rests gives way only to those of the same or a lower number
    Avoidance avoidance = Avoidance::High;
    bool isStopped = false;     // it keeps its path
    bool keepsHeading = false;  // it does not turn the way it goes
    bool squeezes = false;      // it makes itself slim to get through a crowd

    // It goes as near as it can get. False where there is no ground.
    bool SetDestination(Vec3 point);
    bool IsOnNavMesh() const { return slot >= 0; }
    // Less than its radius while it squeezes, and for a second after that.
    float Girth() const { return radius * share; }
    // Along the path; 0 without one.
    float RemainingDistance() const { return remaining; }
    // From where it stands; of a long path only the first ones.
    const std::vector<Vec3>& Corners() const { return corners; }
    Vec3 Velocity() const { return velocity; }
    // It stands at once, without slowing down.
    void ClearVelocity() { velocity = {}; }

    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED

  private:
    friend class Crowd;
    std::optional<Vec3> destination;
    std::vector<Vec3> corners;
    Vec3 velocity;
    Vec3 placedAt;  // by the crowd; a node that is found elsewhere was moved by somebody else
    float remaining = 0, share = 1;
    int slot = -1;
};

}  // namespace engine
