/*
 * Lays out cells in world space, marks those that overlap an obstacle and links the free ones for
 * the search. Init builds everything once; later changes go through recalculateBlocks, which
 * OnUpdate turns into one new pass over blocks and links. The remaining methods only read the
 * result: they turn positions into cells, collect free cells nearby or follow a straight line.
 */
#include "ai/pathfinding/float/Grid.h"

#include "ai/scene/Layers.h"
#include "engine/core/App.h"
#include "engine/world/Collider.h"

namespace Graywick::PathFinding::Float {

using engine::Vec3;

DESCRIBE_LAYOUT(Grid, Component, FIELDS(edgeLength, anglePlus, startPos, xCount, yCount), ACTIONS())

Ref<Grid>& Grid::current() { return engine::The<Ref<Grid>>(); }

void Grid::OnCreate() {
    current() = this;
    Init();
}

void Grid::Init() {
    xCount = std::max(xCount, 1), yCount = std::max(yCount, 1);
    Build(xCount, yCount, edgeLength, edgeLength * anglePlus);
    // With an edge of 1 and the default start, cell (2, 3) has its middle at (2.5, 0, 3.5).
    for (Node& cell : NodeList()) cell.pos = startPos + Vec3{float(cell.x), 0, float(cell.z)} * edgeLength;
    CalculateBlockNode();
    CalculateNeighbors();
}

void Grid::OnUpdate() {
    if (!std::exchange(recalculateBlocks, false)) return;
    CalculateBlockNode();
    CalculateNeighbors();
}

void Grid::CalculateBlockNode() {
    for (Node& cell : NodeList()) {
        if (engine::OverlapSphere(cell.pos, edgeLength * 0.25f, SceneLayer::Mask(blockLayer)).empty()) continue;
        cell.IsBlock = true;
        // Wall sides are found through the links that the blocked cell still has, so this must run
        // before CalculateNeighbors unlinks it.
        for (const auto& link : cell.Links()) link.neighbor->isWallSide = true;
    }
}

void Grid::CalculateNeighbors() {
    for (Node& cell : NodeList()) cell.IsBlock ? cell.Unlink() : CalculateNeighbor(cell);
}

Node* Grid::GetNode(Vec3 pos) {
    // Clamping comes before the conversion, so that a far position cannot overflow an int; -1 is
    // already outside. As startPos is a middle, rounding finds the cell: 1.2 along x gives 0.7,
    // and so index 1.
    const auto index = [this](float along) { return int(std::lrint(std::clamp(along / edgeLength, -1.0f, 1e6f))); };
    return GetNode(index(pos.x - startPos.x), index(pos.z - startPos.z));
}

Path Grid::GetNearest(Node* start, int count) {
    Path found;
    if (start)
        Flood(*start, Blocked::Avoided, [&](Node& cell) {
            if (&cell != start) found.push_back(&cell);
            // The flood goes on while this is true, so it ends with the cell that fills the count.
            return std::ssize(found) < count;
        });
    return found;
}

Node* Grid::Raycast(Node& start, Node& end) {
    const Vec3 line = end.pos - start.pos;
    // Looks at one point per edge length, the start included: a line of 3.5 with edge 1 is tested
    // at 0, 1 and 2, and the end separately below. With no length the loop does not run.
    for (int i = 0; i < int(line.Length() / edgeLength); ++i)
        if (Node* cell = GetNode(start.pos + line.Unit() * (edgeLength * float(i))); cell && cell->IsBlock) return cell;
    return end.IsBlock ? &end : nullptr;
}

}  // namespace Graywick::PathFinding::Float
