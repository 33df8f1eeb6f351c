/*
 * Copies the middles of a path's cells and spends a fixed distance on them in each update. Move
 * starts again at the first point, while clearing movable only pauses the walk.
 */
#include "ai/pathfinding/float/MoveAgent.h"

#include "engine/world/Geometry.h"

namespace Graywick::PathFinding::Float {

DESCRIBE_LAYOUT(MoveAgent, Component, FIELDS(movePerFrame, movable), ACTIONS())

void MoveAgent::Move(const Path& cells) {
    path.clear();
    for (const Node* cell : cells) path.push_back(cell->pos);
    mCurrentIndex = 0;
}

void MoveAgent::OnUpdate() {
    for (float budget = movePerFrame; movable && budget > 0 && !IsMoveDone();) {
        const engine::Vec3 next = path[mCurrentIndex], rest = next - node->Position();
        if (rest.Length() > 0) engine::LookAt(*node, next);
        // What is left after reaching a point goes into the next stretch: of 0.8, a point 0.3 away
        // leaves 0.5, so corners cost no distance.
        if (rest.Length() >= budget) return node->SetPosition(node->Position() + rest.Unit() * budget);
        node->SetPosition(next);
        budget -= rest.Length();
        ++mCurrentIndex;
    }
}

}  // namespace Graywick::PathFinding::Float
