/*
 * Keeps the obstacle in the crowd's list just while it is enabled, because that list holds plain
 * pointers.
 */
#include "engine/navigation/NavMeshObstacle.h"

#include "engine/core/App.h"
#include "engine/navigation/Crowd.h"

namespace engine {

DESCRIBE_LAYOUT(NavMeshObstacle, Component, FIELDS(radius), ACTIONS())

void NavMeshObstacle::OnEnable() { The<Crowd>().Join(*this); }
void NavMeshObstacle::OnDisable() { The<Crowd>().Leave(*this); }

}  // namespace engine
