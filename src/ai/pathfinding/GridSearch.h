// The search of all three path finders. It keeps its state in the grid's nodes, so searches on one grid must take
// turns. It finds a path whenever there is one, and need not find the cheapest.
#pragma once
#include <algorithm>

#include "ai/pathfinding/NodeGrid.h"
#include "engine/core/App.h"
#include "frame/log/GDebug.h"

namespace Graywick::PathFinding {

template <class NodeType>
class GridSearch {
  public:
    using Cost = typename NodeType::Cost;
    using Path = std::vector<NodeType*>;

    enum class Order {
        Reached,   // first in, first out
        Cheapest,  // by F; of equals the latest
    };
    struct Rules {
        Order order = Order::Cheapest;
        bool improves = false;  // a node that still waits takes over a cheaper way to it
        Cost perCell = 1;       // H is this times the columns and rows that are left
    };

    // How many neighbours all searches on this kind of node have weighed. Whoever budgets them sets it back.
    static int& nodeCountSearched() { return engine::The<Counter>().count; }

    // From the start to the target, with both. Empty where one is missing, or there is no way.
    const Path& Find(NodeGrid<NodeType>& grid, NodeType* start, NodeType* target, Rules with = {}) {
        Begin(grid, start, target, with);
        while (Step()) {
        }
        return resultPath;
    }

    void Begin(NodeGrid<NodeType>& grid, NodeType* start, NodeType* target, Rules with) {
        openList.clear(), resultPath.clear();
        head = 0;
        targetNode = start ? target : nullptr;
        if (!targetNode) return;
        rules = with;
        stamp = grid.NewStamp();
        start->G = start->H = start->F = {};
        start->previous = nullptr;
        openList.push_back(start);
    }

    // Takes one node. False when the search is over.
    bool Step() {
        if (!targetNode) return false;
        if (head == openList.size()) {
            GDebug::Log("target can't be reached!");
        } else if (NodeType* node = openList[head++]; node == targetNode) {
            resultPath = GetMovePath(node);
        } else {
            return Expand(*node), true;
        }
        targetNode = nullptr;
        return false;
    }

    const Path& Result() const { return resultPath; }
    bool IsPathBlock() const {
        return std::ranges::any_of(resultPath, [](const NodeType* node) { return node->IsBlock; });
    }
    // To a node that the last search has reached.
    static Path GetMovePath(NodeType* node) {
        Path path;
        for (; node; node = node->previous) path.push_back(node);
        std::ranges::reverse(path);
        return path;
    }

  private:
    struct Counter {
        int count = 0;
    };

    void Expand(NodeType& node) {
        node.isClose = stamp;
        if (!node.LeadsOn()) return;
        int& weighed = nodeCountSearched();
        for (const auto& [next, consume] : node.Links()) {
            const bool isOpen = next->isOpen == stamp;
            if (next->isClose == stamp || next->IsBlock || (isOpen && !rules.improves)) continue;
            ++weighed;
            const Cost g = node.G + consume + next->Toll();
            if (isOpen && next->G <= g) continue;
            next->G = g;
            next->H = Cost(std::abs(targetNode->x - next->x) + std::abs(targetNode->z - next->z)) * rules.perCell;
            next->F = g + next->H;
            next->previous = &node;
            if (!isOpen) Open(*next);
        }
    }

    void Open(NodeType& node) {
        node.isOpen = stamp;
        auto place = openList.end();
        if (rules.order == Order::Cheapest)
            place = std::partition_point(openList.begin() + std::ptrdiff_t(head), place,
                                         [&](const NodeType* waiting) { return waiting->F < node.F; });
        openList.insert(place, &node);
    }

    Rules rules;
    Path openList, resultPath;  // what has been taken stays in the open list, before its head
    std::size_t head = 0;
    NodeType* targetNode = nullptr;  // while a search runs
    std::int64_t stamp = 0;
};

}  // namespace Graywick::PathFinding
