/*
 * Tests scene colliders against the grid and records on the nodes what they touch. All marking
 * runs through ForTouched, which picks colliders by layer mask and hands every touching pair of
 * node and collider to a callback. Enable and IsBlock are separate flags with separate passes, and
 * each pass first clears its own flag on all nodes, so that it can run again after the scene has
 * changed. The town combines ground with bridges; the sample enables everything and then looks for
 * obstacles.
 */
#include "ai/pathfinding/fixed/NodeEnableUtility.h"

#include "ai/pathfinding/fixed/FixedPointBridge.h"
#include "ai/scene/Layers.h"
#include "engine/world/Collider.h"

namespace Graywick::PathFinding::FixedPoint {

DESCRIBE_LAYOUT(FixedPointBridge, Component, FIELDS(), ACTIONS())

namespace NodeEnableUtility {

using engine::Collider;
using engine::Vec3;
using SceneLayer::Mask;

// Only the nodes within a collider's bounds are asked about.
static void ForTouched(FixedPointGrid& grid, const Colliders& among, int layers,
                       const std::function<void(FixedPointNode&, Collider&)>& mark) {
    // The nearest nodes below are used without a check, so there must be at least one node.
    if (grid.NodeList().empty()) return;
    // These are half widths: for a node 1 wide the box reaches 0.4 each way, so a collider that
    // reaches less than 0.1 over the edge does not mark it.
    const Vec3 extents = Vec3{1, 1, 1} * (0.4f * grid.NodeSize().AsFloat());
    for (const auto& collider : among) {
        if (!collider || !(Mask(collider->node->layer) & layers)) continue;
        const engine::Bounds bounds = collider->WorldBounds();
        const auto* first = grid.GetNearestNode(ToFixedPointVector3(bounds.Min()));
        const auto* last = grid.GetNearestNode(ToFixedPointVector3(bounds.Max()));
        for (int x = first->x; x <= last->x; ++x)
            for (int z = first->z; z <= last->z; ++z) {
                auto& node = *grid.GetNode(x, z);
                const auto touched = engine::OverlapBox({node.pos.ToVector3(), extents}, layers);
                // Bounds are only a box around the collider, and a turned or round one may miss
                // nodes inside them. The overlap can also return other colliders of these layers,
                // hence the search for this very one.
                if (std::ranges::count(touched, collider)) mark(node, *collider);
            }
    }
}

Colliders SceneColliders() { return engine::OverlapSphere({}, engine::Unlimited); }

void EnableNodes(FixedPointGrid& grid, const Colliders& among) {
    for (auto& node : grid.NodeList()) node.Enable = false;
    ForTouched(grid, among, Mask(SceneLayer::PathGround) | Mask(SceneLayer::Road),
               [](FixedPointNode& node, Collider& collider) {
                   // Where ground and road meet on one node, the callback runs for both, and the
                   // toll is set whichever comes first.
                   node.Enable = true;
                   if (collider.node->layer == SceneLayer::Road) node.consumeRoadSizePlus = RoadToll;
               });
}

void CheckNodeBlocking(FixedPointGrid& grid, const Colliders& among) {
    for (auto& node : grid.NodeList()) node.IsBlock = false;
    // The inverted mask takes in all other layers, PathGround and Road among them.
    ForTouched(grid, among, ~Mask(SceneLayer::Ground), [](FixedPointNode& node, Collider&) { node.IsBlock = true; });
}

void CheckBridge(const std::shared_ptr<FixedPointGrid>& grid, const Colliders& among) {
    ForTouched(*grid, among, Mask(SceneLayer::Bridge), [&](FixedPointNode& node, Collider& collider) {
        // All nodes under one collider go to the same FixedPointBridge, and a node that is a
        // bridge already is passed over.
        if (!node.isBridge()) collider.node->GetOrAdd<FixedPointBridge>()->AddNode(grid, node);
    });
}

void BlockForTown(const std::shared_ptr<FixedPointGrid>& grid, const Colliders& among) {
    EnableNodes(*grid, among);
    CheckBridge(grid, among);
}

void BlockForSample(FixedPointGrid& grid) {
    for (auto& node : grid.NodeList()) node.Enable = true;
    CheckNodeBlocking(grid);
}

}  // namespace NodeEnableUtility
}  // namespace Graywick::PathFinding::FixedPoint
