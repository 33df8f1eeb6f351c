/*
 * Keeps a cell's flags, its list of blockers and its current blocker in step as they come and go.
 */
#include "ai/grid/GridNode.h"

namespace Graywick::AI {

bool Node::IsBlockedBy(const engine::Node& go) const {
    return std::ranges::any_of(blockGoList, [&](auto& blocker) { return blocker == &go; });
}

void Node::Block(engine::Node& go, bool isVisible, bool isForce) {
    IsVisible = isVisible;
    // A refused blocker has still set IsVisible by now.
    if (!isForce && !IsEnable) return;
    blockGo = go;
    if (!IsBlockedBy(go)) blockGoList.emplace_back(go);
    IsBlock = true;
}

void Node::UnBlock(const engine::Node& go) {
    std::erase_if(blockGoList, [&](auto& blocker) { return blocker == &go; });
    IsBlock = !blockGoList.empty();
    // With A, B and C on the cell, taking C away makes A the current one.
    blockGo = IsBlock ? blockGoList.front() : nullptr;
}

void Node::Disable() {
    IsBlock = IsEnable = false;
    blockGo = nullptr;
    blockGoList.clear();
}

}  // namespace Graywick::AI
