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
    bool IsBlockedBy(const engine::Node& go) const;
    // A disabled cell is blocked only by force.
    void Block(engine::Node& go, bool isVisible, bool isForce);
    void UnBlock(const engine::Node& go);
    // Nobody stands on it any more, and nobody may.
    void Disable();
    std::string ToString() const { return std::to_string(x) + '-' + std::to_string(z); }
};
using Nodes = std::vector<Node*>;

}  // namespace Graywick::AI
