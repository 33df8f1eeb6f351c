// One cell of a grid, and who stands on it.
#pragma once
#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace Graywick::AI {

struct Node {
    int x = 0, z = 0;
    engine::Vec3 pos;  // of its middle, in the grid's own space
    bool IsBlock = false, IsEnable = true;
    bool IsVisible = false;                      // it keeps the colour of a blocked cell when a hover ends
    Ref<engine::Node> blockGo;                   // the last to come, or the first that is left
    std::vector<Ref<engine::Node>> blockGoList;  // all, each once

    bool IsFree() const { return IsEnable && !IsBlock; }
    float GetDistance(const Node& other) const { return (other.pos - pos).Length(); }  // in the same grid
    bool IsBlockedBy(const engine::Node& go) const;
    // A disabled cell is blocked only by force.
    void Block(engine::Node& go, bool isVisible, bool isForce);
    void UnBlock(const engine::Node& go);
    // Nobody stands on it any more, and nobody may.
    void Disable();
    std::string ToString() const { return std::to_string(x) + '-' + std::to_string(z); }
};
using Nodes = std::vector<Node*>;

// Sorts the cells of a grid by their distance from one of them, the nearest first.
struct NodeDistanceComparer {
    const Node& referenceNode;
    // 1 when x is farther than y, -1 when it is nearer, 0 when they are equally far.
    int Compare(const Node& x, const Node& y) const {
        const float a = x.GetDistance(referenceNode), b = y.GetDistance(referenceNode);
        return (a > b) - (a < b);
    }
    bool operator()(const Node* x, const Node* y) const { return Compare(*x, *y) < 0; }
};

}  // namespace Graywick::AI
