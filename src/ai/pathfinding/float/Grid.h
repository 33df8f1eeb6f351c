// A path grid in the world's own units. It finds its blocked cells by itself, and a cell once blocked stays so.
#pragma once
#include "ai/pathfinding/NodeGrid.h"
#include "engine/scene/Node.h"

namespace Graywick::PathFinding::Float {

struct Node : SearchNode<Node, float> {
    engine::Vec3 pos;         // its middle
    bool isWallSide = false;  // it was linked to a cell when that was found blocked
};

using Path = std::vector<Node*>;

class Grid : public Component, public NodeGrid<Node> {
  public:
    static constexpr int blockLayer = 9, groundLayer = 8;

    float edgeLength = 1;
    float anglePlus = 1.4f;                // a diagonal step costs so many straight ones
    engine::Vec3 startPos{0.5f, 0, 0.5f};  // of the cell (0, 0)
    int xCount = 1, yCount = 1;            // along x and z
    bool recalculateBlocks = true;         // in the next frame

    // The one that was created last.
    static Ref<Grid>& current();

    void Init();
    void CalculateBlockNode();
    // Blocked cells get no links.
    void CalculateNeighbors();

    // None outside.
    using NodeGrid::GetNode;
    Node* GetNode(engine::Vec3 pos);
    // The free cells around one, the nearest first, without itself.
    Path GetNearest(Node* start, int count);
    // The first blocked cell on the straight line, or none.
    Node* Raycast(Node& start, Node& end);

    void OnCreate() override;
    void OnUpdate() override;
    DESCRIBED
};

}  // namespace Graywick::PathFinding::Float
