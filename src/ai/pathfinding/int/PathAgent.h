// Finds paths on the integer grid, the node that seems cheapest first.
#pragma once
#include "ai/pathfinding/GridSearch.h"
#include "ai/pathfinding/int/Grid.h"

namespace Graywick::PathFinding::Int {

struct Transform {
    Vector3Int position, eulerAngles;
};

class PathAgent {
  public:
    using Path = std::vector<Node*>;

    explicit PathAgent(Ref<Grid> on) : grid(std::move(on)) {}

    Transform transform;

    // With both ends; empty where there is no way. The first form begins where the agent stands.
    Path StartFind(Vector3Int target) { return StartFind(grid->GetNode(transform.position), grid->GetNode(target)); }
    Path StartFind(Node* start, Node* target) { return search.Find(*grid, start, target); }
    // Whether the last path has been blocked since.
    bool IsPathBlock() const { return search.IsPathBlock(); }

  private:
    Ref<Grid> grid;
    GridSearch<Node> search;
};

}  // namespace Graywick::PathFinding::Int
