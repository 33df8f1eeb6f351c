/*
 * Runs searches on the grid, at once or spread over frames: positions are turned into nodes, and
 * these go to the search with the order that it shall use. The finds all work in that one member,
 * which StartFindSlowly keeps in use across frames.
 */
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"

#include "engine/core/Loop.h"

namespace Graywick::PathFinding::FixedPoint {

FixedPointPath FixedPointPathAgent::StartFind(FixedPointVector3 startPos, FixedPointVector3 targetPos) {
    return StartFind(mGrid->GetNode(startPos), mGrid->GetNode(targetPos));
}

FixedPointPath FixedPointPathAgent::StartFind(FixedPointNode* startNode, FixedPointNode* targetNode) {
    return search.Find(*mGrid, startNode, targetNode, Thorough());
}

FixedPointPath FixedPointPathAgent::StartFindFast(FixedPointNode* startNode, FixedPointNode* targetNode) {
    return search.Find(*mGrid, startNode, targetNode, {Search::Order::Reached});
}

Task<FixedPointPath> FixedPointPathAgent::StartFindSlowly(FixedPointVector3 startPos, FixedPointVector3 targetPos) {
    GDebug::Log("_StartFind");
    search.Begin(*mGrid, mGrid->GetNode(startPos), mGrid->GetNode(targetPos), Thorough());
    // A frame passes before each step, the first one too, so the call itself takes none.
    do co_await engine::Frames{1};
    while (search.Step());
    co_return search.Result();
}

FixedPointNode* FixedPointPathAgent::GetAvailableNode(FixedPointNode& start) {
    FixedPointNode* found = nullptr;
    mGrid->Flood(start, FixedPointGrid::Blocked::Crossed, [&](FixedPointNode& node) {
        // The flood goes on while this returns true, so it ends at the first usable node; where it
        // meets none, the result is null.
        if (node.IsUsable()) found = &node;
        return !found;
    });
    return found;
}

}  // namespace Graywick::PathFinding::FixedPoint
