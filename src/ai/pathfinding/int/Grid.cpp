/*
 * Places the cells of the integer grid and finds the cell for a position, even one beyond the
 * edge.
 */
#include "ai/pathfinding/int/Grid.h"

namespace Graywick::PathFinding::Int {

DESCRIBE_LAYOUT(Grid, Component, FIELDS(), ACTIONS())

void Grid::Init() {
    const int half = mGridSetting.halfNodeWidth, width = mGridSetting.nodeWidth();
    Build(xCount(), zCount(), width, mGridSetting.diagonalPlus);
    // With a half width of 50, cell 2 has its middle at 250.
    for (Node& cell : NodeList()) cell.pos = {half + width * cell.x, 0, half + width * cell.z};
    CalculateNeighbors();
}

Node* Grid::GetNearestNode(Vector3Int pos) {
    // The upper limit goes first, so that the index is never negative, even for a count of 0.
    const auto inside = [this](int along, int count) { return std::max(std::min(IndexOf(along), count - 1), 0); };
    return GetNode(inside(pos.x, xCount()), inside(pos.z, zCount()));
}

}  // namespace Graywick::PathFinding::Int
