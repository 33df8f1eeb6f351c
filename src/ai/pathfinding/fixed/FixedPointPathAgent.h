// Finds paths on a fixed-point grid. It goes breadth first, so a path has about the fewest steps; costs only choose
// between the ways into a node that still waits.
#pragma once
#include "ai/pathfinding/SearchQueue.h"
#include "ai/pathfinding/fixed/FixedPointGrid.h"
#include "engine/core/Task.h"

namespace Graywick::PathFinding::FixedPoint {

class FixedPointPathAgent {
  public:
    explicit FixedPointPathAgent(std::shared_ptr<FixedPointGrid> grid) : mGrid(std::move(grid)) {}
    FixedPointGrid& Grid() const { return *mGrid; }

    // With both ends; empty where one lies outside, or there is no way.
    FixedPointPath StartFind(FixedPointVector3 startPos, FixedPointVector3 targetPos);
    FixedPointPath StartFind(FixedPointNode* startNode, FixedPointNode* targetNode);
    // The first way into a node holds, whatever it costs.
    FixedPointPath StartFindFast(FixedPointNode* startNode, FixedPointNode* targetNode);
    // One node a frame, to be watched. Nobody else may search on the grid meanwhile.
    Task<FixedPointPath> StartFindSlowly(FixedPointVector3 startPos, FixedPointVector3 targetPos);

    // Whether the last path has been blocked since.
    bool IsPathBlock() const { return search.IsPathBlock(); }
    // The usable node that is the fewest links away, or none.
    FixedPointNode* GetAvailableNode(FixedPointNode& start);

    Scope scope;

  private:
    using Search = GridSearch<FixedPointNode>;
    Search::Rules Thorough() const { return {Search::Order::Reached, true, mGrid->NodeSize()}; }

    std::shared_ptr<FixedPointGrid> mGrid;
    Search search;
};

class PathAgentPool : public SearchQueue<std::shared_ptr<FixedPointPathAgent>, FixedPointNode> {
  public:
    void OnUpdate() { RunSearches(); }
};

}  // namespace Graywick::PathFinding::FixedPoint
