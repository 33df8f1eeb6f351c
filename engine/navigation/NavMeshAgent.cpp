/*
 * Ties an agent's life to the crowd: enabling joins it, a new destination is planned at once, and
 * disabling leaves it and forgets destination and velocity.
 */
#include "engine/navigation/NavMeshAgent.h"

#include "engine/core/App.h"
#include "engine/navigation/Crowd.h"

namespace engine {

DESCRIBE_ENUM(Avoidance, None, Low, High)
DESCRIBE_LAYOUT(NavMeshAgent, Component,
                FIELDS(speed, angularSpeed, radius, stoppingDistance, avoidancePriority, avoidance), ACTIONS())

bool NavMeshAgent::SetDestination(Vec3 point) {
    // Refuses before storing, so the call leaves no destination behind on an inactive agent.
    if (!IsActive()) return false;
    destination = point;
    return The<Crowd>().Plan(*this);
}

void NavMeshAgent::OnEnable() { The<Crowd>().Join(*this); }

void NavMeshAgent::OnDisable() {
    The<Crowd>().Leave(*this);
    destination.reset();
    velocity = {};
}

}  // namespace engine
