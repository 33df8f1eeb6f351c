// A flat grid of square nodes over the ground, centred on a point. It is measured in fixed-point numbers, so it has the
// same nodes on every device.
#pragma once
#include <memory>

#include "ai/fixedpoint/FixedPointVector3.h"
#include "ai/pathfinding/NodeGrid.h"
#include "engine/core/Ref.h"

namespace Graywick::PathFinding::FixedPoint {

using Math::FixedPoint::FixedPoint64;
using Math::FixedPoint::FixedPointVector3;
using Math::FixedPoint::ToFixedPointVector3;

class FixedPointBridge;
class FixedPointMoveAgent;

struct FixedPointGridSetting {
    FixedPoint64 nodeWidth = 1;
    FixedPoint64 diagonalPlus = FixedPoint64::FromFloat(1.4f);  // times a straight step
    FixedPointVector3 startPos;                                 // of no effect
    FixedPointVector3 offsetPos;                                // the middle
    int xCount = 100, zCount = 50;
    int neighborCount = 8;  // the development view marks nodes that have fewer
};

struct FixedPointNode : SearchNode<FixedPointNode, FixedPoint64> {
    FixedPointVector3 pos;
    bool Enable = false;               // there is ground; a path may end on one without, but never cross it
    FixedPoint64 consumeRoadSizePlus;  // to enter it
    FixedPoint64 consumeUsedPlus;      // above 0 it closes its bridge
    Ref<FixedPointBridge> bridge;

    int unitCount = 0;                                      // of the agents that have booked it
    std::weak_ptr<FixedPointMoveAgent> moveAgent;           // the last that has booked it or stood on it
    std::weak_ptr<FixedPointMoveAgent> tempBlockMoveAgent;  // waits on it for a bridge

    bool isBridge() const { return bool(bridge); }
    bool isTempBlock() const { return !tempBlockMoveAgent.expired(); }
    bool IsUsable() const { return Enable && !IsBlock; }
    FixedPoint64 Toll() const { return consumeRoadSizePlus; }
    bool LeadsOn() const { return Enable; }
};

using FixedPointPath = std::vector<FixedPointNode*>;

class FixedPointGrid : public NodeGrid<FixedPointNode> {
  public:
    // New nodes, all linked and none enabled.
    void Init(const FixedPointGridSetting& setting);
    const FixedPointGridSetting& GridSetting() const { return mGridSetting; }
    FixedPoint64 NodeSize() const { return mGridSetting.nodeWidth; }

    // The one whose middle is nearest; none outside.
    using NodeGrid::GetNode;
    FixedPointNode* GetNode(FixedPointVector3 position);
    // The same held inside, so far that a footprint of so many nodes which begins there fits; and that footprint.
    FixedPointNode* GetNearestNode(FixedPointVector3 position, int xOffset = 1, int yOffset = 1);
    FixedPointPath GetNearestNodes(FixedPointVector3 position, int xOffset, int yOffset);
    // Whether it is there, enabled and not blocked.
    bool CheckValid(int x, int z, FixedPointNode*& node) { return (node = GetNode(x, z)) && node->IsUsable(); }
    // The first such node in rings around the place, short of the ring that reaches the farthest edge.
    FixedPointNode* GetValidNode(FixedPointVector3 position);

  private:
    int IndexOf(FixedPoint64 fromStart) const { return FixedPoint64::Round(fromStart / NodeSize()).AsInt(); }

    FixedPointGridSetting mGridSetting;
    FixedPointVector3 mStartPos;  // of the node (0, 0)
};

}  // namespace Graywick::PathFinding::FixedPoint
