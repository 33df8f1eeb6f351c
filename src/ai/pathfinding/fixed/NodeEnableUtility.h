// Marks a path grid from colliders: ground, roads, obstacles and bridges, each known by its layer. A node counts when a
// cube of 0.8 times its width around its middle touches one.
#pragma once
#include "ai/pathfinding/fixed/FixedPointGrid.h"

namespace engine {
class Collider;
}

namespace Graywick::PathFinding::FixedPoint::NodeEnableUtility {

using Colliders = std::vector<Ref<engine::Collider>>;
inline constexpr int RoadToll = 4;

// Those that are there now, the older first.
Colliders SceneColliders();

// Nodes on ground or on a road are enabled, and no others.
void EnableNodes(FixedPointGrid& grid, const Colliders& among = SceneColliders());
// Anything blocks but the ground that touches are aimed at.
void CheckNodeBlocking(FixedPointGrid& grid, const Colliders& among = SceneColliders());
// Gives each bridge's node its FixedPointBridge.
void CheckBridge(const std::shared_ptr<FixedPointGrid>& grid, const Colliders& among = SceneColliders());

void BlockForTown(const std::shared_ptr<FixedPointGrid>& grid, const Colliders& among = SceneColliders());
// All is ground, unless it is blocked.
void BlockForSample(FixedPointGrid& grid);

}  // namespace Graywick::PathFinding::FixedPoint::NodeEnableUtility
