// A narrow stretch of the path grid that carries traffic in one direction at a time. It stands on the node of the
// collider that marks it.
#pragma once
#include "ai/pathfinding/fixed/FixedPointGrid.h"
#include "engine/scene/Component.h"

namespace Graywick::PathFinding::FixedPoint {

class FixedPointBridge : public Component {
  public:
    FixedPointVector3 forward;  // in which those on it have entered

    // It keeps the nodes of the grid that has marked it last.
    void AddNode(const std::shared_ptr<FixedPointGrid>& of, FixedPointNode& added) {
        if (std::exchange(grid, of) != of) mNodes.clear(), moveAgents.clear();
        mNodes.push_back(&added);
        added.bridge = this;
    }
    const FixedPointPath& GetNodes() const { return mNodes; }
    bool IsBlocked() const {
        return std::ranges::any_of(mNodes, [](auto* one) { return one->consumeUsedPlus > 0; });
    }

    bool isBridgeUsed() const { return !moveAgents.empty(); }
    void EnterBridge(const FixedPointMoveAgent& agent) { moveAgents.push_back(&agent); }
    void OutBridge(const FixedPointMoveAgent& agent) { std::erase(moveAgents, &agent); }
    DESCRIBED

  private:
    std::shared_ptr<FixedPointGrid> grid;
    FixedPointPath mNodes;
    std::vector<const FixedPointMoveAgent*> moveAgents;
};

}  // namespace Graywick::PathFinding::FixedPoint
