/*
 * Runs the search on the agent's grid and thins out the cells it returns. Smooth drops the cells
 * in the middle of straight runs, and SmoothWithRay can then drop turns that a free line of sight
 * makes needless.
 */
#include "ai/pathfinding/float/PathAgent.h"

#include "ai/scene/Layers.h"
#include "engine/world/Collider.h"

namespace Graywick::PathFinding::Float {

DESCRIBE(PathModifier, isRaycast)
DESCRIBE_LAYOUT(PathAgent, Component, FIELDS(grid, isSmooth, pathModifier, groupId, isLeader), ACTIONS())
DESCRIBE_LAYOUT(PathAgentPool, Component, FIELDS(maxSearchNodePerFrame), ACTIONS())

Path PathAgent::StartFind(Node* start, Node* target) {
    if (!grid) return {};
    const Path& path = search.Find(*grid, start, target);
    return isSmooth ? pathModifier.SmoothPath(path) : path;
}

Path PathModifier::Smooth(const Path& path) {
    const auto stepTo = [&](std::size_t i) {
        return std::pair(path[i]->x - path[i - 1]->x, path[i]->z - path[i - 1]->z);
    };
    Path turns;
    // For (0,0), (1,0), (2,0), (2,1), (2,2) the step changes only at (2,0), so that cell and the
    // last remain. Writing i + 1 < size keeps an empty path from wrapping around.
    for (std::size_t i = 1; i + 1 < path.size(); ++i)
        if (stepTo(i) != stepTo(i + 1)) turns.push_back(path[i]);
    if (!path.empty()) turns.push_back(path.back());
    return turns;
}

// The first one stays: the way to it has not been looked at.
Path PathModifier::SmoothWithRay(const Path& path) {
    // A single cell would otherwise be added twice, as front and as back.
    if (path.size() < 2) return path;
    Path kept{path.front()};
    for (std::size_t i = 1; i + 1 < path.size(); ++i) {
        // The ray runs from the last kept cell to the one after i; only if it hits something is i
        // needed as a corner.
        const engine::Vec3 from = kept.back()->pos, line = path[i + 1]->pos - from;
        if (engine::Raycast({from, line.Unit()}, SceneLayer::Mask(Grid::blockLayer), line.Length()))
            kept.push_back(path[i]);
    }
    kept.push_back(path.back());
    return kept;
}

}  // namespace Graywick::PathFinding::Float
