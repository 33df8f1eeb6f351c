/*
 * Lays out the nodes and finds them again by one rule: a node's index times the width, plus
 * mStartPos, is its middle. Init sets mStartPos and the setting and must run before a lookup,
 * which turns that rule round and rounds to the nearest index.
 */
#include "ai/pathfinding/fixed/FixedPointGrid.h"

namespace Graywick::PathFinding::FixedPoint {

void FixedPointGrid::Init(const FixedPointGridSetting& setting) {
    mGridSetting = setting;
    const FixedPoint64 width = setting.nodeWidth;
    // Half the span goes to each side: 120 nodes of 0.5 span 119 * 0.5 = 59.5, so the first middle
    // lies 29.75 before offsetPos and the last 29.75 after it.
    mStartPos = setting.offsetPos - FixedPointVector3(setting.xCount - 1, 0, setting.zCount - 1) * width / 2;
    Build(setting.xCount, setting.zCount, width, setting.diagonalPlus * width);
    for (auto& node : NodeList()) node.pos = {node.x * width + mStartPos.x, 0, node.z * width + mStartPos.z};
    CalculateNeighbors();
}

FixedPointNode* FixedPointGrid::GetNode(FixedPointVector3 position) {
    return GetNode(IndexOf(position.x - mStartPos.x), IndexOf(position.z - mStartPos.z));
}

FixedPointNode* FixedPointGrid::GetNearestNode(FixedPointVector3 position, int xOffset, int yOffset) {
    // For 120 nodes and a footprint of 3 the last corner is 117, which covers 117 to 119. The
    // lower bound is applied last, so a footprint wider than the grid begins at 0.
    const auto inside = [this](FixedPoint64 along, int last) { return std::max(std::min(IndexOf(along), last), 0); };
    return GetNode(inside(position.x - mStartPos.x, mGridSetting.xCount - xOffset),
                   inside(position.z - mStartPos.z, mGridSetting.zCount - yOffset));
}

FixedPointPath FixedPointGrid::GetNearestNodes(FixedPointVector3 position, int xOffset, int yOffset) {
    FixedPointPath footprint;
    if (const auto* corner = GetNearestNode(position, xOffset, yOffset))
        for (int i = 0; i < xOffset; ++i)
            for (int j = 0; j < yOffset; ++j)
                if (auto* node = GetNode(corner->x + i, corner->z + j)) footprint.push_back(node);
    return footprint;
}

FixedPointNode* FixedPointGrid::GetValidNode(FixedPointVector3 position) {
    const auto* nearest = GetNearestNode(position);
    if (!nearest) return nullptr;
    const int x = nearest->x, z = nearest->z;
    const int rings = std::max({mGridSetting.xCount - x - 1, x, mGridSetting.zCount - z - 1, z});
    for (int i = 0; i < rings; ++i)
        for (int j = 0; j <= i; ++j) {
            // j runs from the middle of a side to its corner and these eight mirror it, so a
            // ring's corners are tried last. Ring 0 is the nearest node itself, and steps off the
            // grid fail in CheckValid.
            const int steps[8][2] = {{-i, j}, {i, j}, {j, -i}, {j, i}, {-i, -j}, {i, -j}, {-j, -i}, {-j, i}};
            for (const auto [dx, dz] : steps)
                if (FixedPointNode* node = nullptr; CheckValid(x + dx, z + dz, node)) return node;
        }
    return nullptr;
}

}  // namespace Graywick::PathFinding::FixedPoint
