// What the fixed-point, the floating-point and the integer path grid have in common: a rectangle of nodes, each linked
// to up to eight neighbours with the cost of the step.
#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace Graywick::PathFinding {

template <class Self, class CostType>
class SearchNode {
  public:
    using Cost = CostType;
    struct Link {
        Self* neighbor;
        Cost consume;
    };

    int x = 0, z = 0;
    bool IsBlock = false;

    // Of the search whose stamp it bears; no search clears the grid.
    Cost G{}, H{}, F{};
    Self* previous = nullptr;
    std::int64_t isOpen = 0, isClose = 0;

    // Left, down, right, up, then the diagonals.
    std::span<const Link> Links() const { return {links.data(), linkCount}; }
    void Unlink() { linkCount = 0; }
    // Refuses a missing or a blocked one.
    bool AddNeighbor(Self* neighbor, Cost consume) {
        if (!neighbor || neighbor->IsBlock) return false;
        links.at(linkCount++) = {neighbor, consume};
        return true;
    }

    // A kind of node may hide these: what it costs to enter beyond the step, and whether a path may lead on from it.
    Cost Toll() const { return {}; }
    bool LeadsOn() const { return true; }

  private:
    std::array<Link, 8> links{};
    std::size_t linkCount = 0;
};

template <class NodeType>
class NodeGrid {
  public:
    using Cost = typename NodeType::Cost;

    // None outside.
    NodeType* GetNode(int x, int z) {
        return x >= 0 && x < columns && z >= 0 && z < rows ? &nodes[std::size_t(x * rows + z)] : nullptr;
    }
    // Column by column.
    std::span<NodeType> NodeList() { return nodes; }

    // A diagonal never cuts the corner of a node that is blocked now. Links stay as they are when one is blocked later.
    void CalculateNeighbor(NodeType& node) {
        const auto link = [&](int dx, int dz) {
            return node.AddNeighbor(GetNode(node.x + dx, node.z + dz), dx && dz ? diagonal : straight);
        };
        node.Unlink();
        const bool left = link(-1, 0), down = link(0, -1), right = link(1, 0), up = link(0, 1);
        if (left && down) link(-1, -1);
        if (left && up) link(-1, 1);
        if (right && down) link(1, -1);
        if (right && up) link(1, 1);
    }
    void CalculateNeighbors() {
        for (auto& node : nodes) CalculateNeighbor(node);
    }
    void Reset() {
        for (auto& node : nodes) node.previous = nullptr;
    }

    // One that no node bears yet. It is counted by the grid, so any number of agents can take turns on it.
    std::int64_t NewStamp() { return ++stamp; }

    // Breadth first along the links, the start first, until `goesOn` says no.
    enum class Blocked { Crossed, Avoided };
    template <class GoesOn>
    void Flood(NodeType& start, Blocked blocked, GoesOn goesOn) {
        start.isOpen = NewStamp();
        std::vector<NodeType*> reached{&start};
        for (std::size_t next = 0; next < reached.size() && goesOn(*reached[next]); ++next)
            for (const auto& link : reached[next]->Links())
                if (link.neighbor->isOpen != stamp && (blocked == Blocked::Crossed || !link.neighbor->IsBlock))
                    reached.emplace_back(link.neighbor)->isOpen = stamp;
    }

  protected:
    // New nodes, not linked yet. Paths over the old ones are void.
    void Build(int xCount, int zCount, Cost straightStep, Cost diagonalStep) {
        columns = xCount > 0 ? xCount : 0, rows = zCount > 0 ? zCount : 0;
        straight = straightStep, diagonal = diagonalStep;
        nodes = std::vector<NodeType>(std::size_t(columns * rows));
        for (int i = 0; auto& node : nodes) node.x = i / rows, node.z = i % rows, ++i;
    }

  private:
    std::vector<NodeType> nodes;
    int columns = 0, rows = 0;
    Cost straight{}, diagonal{};
    std::int64_t stamp = 0;
};

}  // namespace Graywick::PathFinding
