// Finds paths on the floating-point grid, the cell that seems cheapest first, and straightens them.
#pragma once
#include "ai/pathfinding/SearchQueue.h"
#include "ai/pathfinding/SingleComponent.h"
#include "ai/pathfinding/float/Grid.h"

namespace Graywick::PathFinding::Float {

struct PathModifier {
    bool isRaycast = false;

    Path SmoothPath(const Path& path) const { return isRaycast ? SmoothWithRay(Smooth(path)) : Smooth(path); }
    // The cells at which it turns, and the last; not the first.
    static Path Smooth(const Path& path);
    // Without those that a straight line free of obstacles can leave out.
    static Path SmoothWithRay(const Path& path);
    DESCRIBED
};

class PathAgent : public Component {
  public:
    Ref<Grid> grid;  // the current one, unless it is given
    bool isSmooth = true;
    PathModifier pathModifier;
    int groupId = 0;
    bool isLeader = false;

    // The cell on which it stands, or none.
    Node* CurrentNode() const { return grid ? grid->GetNode(node->Position()) : nullptr; }
    // Empty where there is no way. The first form begins where it stands.
    Path StartFind(engine::Vec3 target) { return grid ? StartFind(CurrentNode(), grid->GetNode(target)) : Path(); }
    Path StartFind(Node* start, Node* target);
    // Whether a cell of the last path, straightened or not, has been blocked since.
    bool IsPathBlock() const { return grid && search.IsPathBlock(); }

    void OnStart() override { grid = grid ? grid : Grid::current(); }
    DESCRIBED

  private:
    GridSearch<Node> search;
};

// The scene's queue of searches, worked off in each frame.
class PathAgentPool : public SingleComponent<PathAgentPool>, public SearchQueue<Ref<PathAgent>, Node> {
  public:
    void OnUpdate() override { RunSearches(); }
    DESCRIBED
};

}  // namespace Graywick::PathFinding::Float
