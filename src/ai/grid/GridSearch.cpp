/*
 * Answers questions about cells from their flags: a free one near the middle, room for a
 * footprint, what can be reached from a cell, and what blocks a line. Steps to other cells go
 * through GetNode, which gives none outside the grid, so the loops may run over the border.
 */
#include "ai/grid/Grid.h"

namespace Graywick::AI {

Node& Grid::GetFreeNodeNearCenter() const {
    Node& center = CenterNode();
    // The whole middle column is tried before the next ones, so an offset of (0, 5) comes before
    // (1, 0).
    for (int i = 0; i < xCount(); ++i)
        for (int j = 0; j < zCount(); ++j)
            for (const auto& [dx, dz] : {std::pair{i, j}, {i, -j}, {-i, -j}, {-i, j}})
                if (Node* cell = GetNode(center.x + dx, center.z + dz); cell && cell->IsFree()) return *cell;
    return center;
}

Task<Node*> Grid::GetFreeNodeNearCenterByRange(int x, int z, std::function<bool(const Node&)> condition) {
    // Dead blockers go first, because the room test below counts the list.
    for (Node* cell : mNodeList) std::erase_if(cell->blockGoList, [](auto& blocker) { return !blocker; });
    co_await engine::Frames{1};

    Nodes candidates;
    std::ranges::copy_if(mNodeList, std::back_inserter(candidates), [&](auto* cell) { return condition(*cell); });
    co_await engine::Frames{1};

    std::ranges::stable_sort(candidates, NodeDistanceComparer{CenterNode()});
    co_await engine::Frames{1};

    const auto isFreeAround = [&](const Node& middle) {
        for (int i = 0; i < x; ++i)
            for (int k = 0; k < z; ++k) {
                // For x = 3 the columns run from one before the middle to one after it; for x = 4,
                // from two before to one after.
                const Node* cell = GetNode(middle.x - x / 2 + i, middle.z - z / 2 + k);
                if (!cell || !(cell->IsFree() || (cell->blockGoList.size() <= 1 && condition(*cell)))) return false;
            }
        return true;
    };
    const auto found = std::ranges::find_if(candidates, [&](auto* cell) { return isFreeAround(*cell); });
    co_return found == candidates.end() ? nullptr : *found;
}

Nodes Grid::Neighbors(const Node& cell) const {
    Nodes found;
    for (const auto& [dx, dz] : {std::pair{-1, 0}, {0, -1}, {1, 0}, {0, 1}, {-1, -1}, {-1, 1}, {1, -1}, {1, 1}})
        if (Node* other = GetNode(cell.x + dx, cell.z + dz)) found.push_back(other);
    return found;
}

Nodes Grid::GetNearest(Node& start, int count) const {
    Nodes found{&start};
    std::set<const Node*> seen{&start};
    // The list grows while it is walked, so it is read by index. It also holds the start, which is
    // why count more may follow it.
    for (std::size_t i = 0; i < found.size(); ++i)
        for (Node* next : Neighbors(*found[i]))
            if (std::ssize(found) <= count && !next->IsBlock && seen.insert(next).second) found.push_back(next);
    found.erase(found.begin());
    return found;
}

Node* Grid::Raycast(const Node& start, Node& end) const {
    const Vec3 way = end.pos - start.pos, step = way.Unit() * mGridSetting.nodeSize;
    // A way of three cells tests the points at 0, 1 and 2 steps; the end is tested after the loop.
    for (int i = 0; i < GetIndex(way.Length()); ++i) {
        const Vec3 at = start.pos + step * float(i);
        if (Node* cell = GetNode(GetIndex(at.x), GetIndex(at.z)); cell && cell->IsBlock) return cell;
    }
    return end.IsBlock ? &end : nullptr;
}

}  // namespace Graywick::AI
