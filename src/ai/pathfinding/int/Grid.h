// A path grid that is measured in whole units, with its corner at the origin.
#pragma once
#include "ai/pathfinding/NodeGrid.h"
#include "engine/scene/Component.h"

namespace Graywick::PathFinding::Int {

struct Vector3Int {
    int x = 0, y = 0, z = 0;
    friend bool operator==(const Vector3Int&, const Vector3Int&) = default;
};

struct GridSetting {
    int halfNodeWidth = 50;
    int diagonalPlus = 140;  // the whole cost of a diagonal step
    int xCount = 100, zCount = 50;

    int nodeWidth() const { return 2 * halfNodeWidth; }
};

struct Node : SearchNode<Node, int> {
    Vector3Int pos;  // its middle
};

class Grid : public Component, public NodeGrid<Node> {
  public:
    void Init(const GridSetting& setting) { mGridSetting = setting, Init(); }
    void Init();
    int xCount() const { return mGridSetting.xCount; }
    int zCount() const { return mGridSetting.zCount; }

    using NodeGrid::GetNode;
    Node* GetNode(Vector3Int pos) { return GetNode(IndexOf(pos.x), IndexOf(pos.z)); }
    // For a place outside, one at the edge.
    Node* GetNearestNode(Vector3Int pos);
    DESCRIBED

  private:
    int IndexOf(int along) const { return along / std::max(mGridSetting.nodeWidth(), 1); }

    GridSetting mGridSetting;
};

}  // namespace Graywick::PathFinding::Int
