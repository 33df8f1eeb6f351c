/*
 * Builds the coloured cells on a child node of their own and paints them all in the normal colour.
 */
#include "ai/pathfinding/GridView.h"

#include "frame/log/GDebug.h"

namespace Graywick::PathFinding {

DESCRIBE_LAYOUT(GridView, Component, FIELDS(normalColor, blockColor, hoverColor, disableColor), ACTIONS())

void GridView::InitGridView(int xCount, int yCount, float gridSize, int layer) {
    // A second call replaces the old grid.
    if (cells) cells->node->Destroy();
    mXCount = xCount, mYCount = yCount, mNodeSize = gridSize;
    engine::Node& corner = node->AddChild("Grid");
    // Half the extent back: 20 by 20 cells of size 1 start at (-10, 0, -10).
    corner.SetLocalPosition(Vec3{float(xCount), 0, float(yCount)} * (-gridSize / 2));
    cells = corner.Add<AI::GridView>();
    cells->InitGridView(xCount, yCount, gridSize, layer, 0);
    ResetNodeColors();
    GDebug::LogFormat("mXCount:{0};mYCount:{1}", xCount, yCount);
}

void GridView::ResetNodeColors() {
    // Cells are addressed by their middle, measured from the corner: at size 2, cell (3, 0) is (7,
    // 0, 1).
    for (int x = 0; x < mXCount; ++x)
        for (int z = 0; z < mYCount; ++z)
            cells->SetNodeByLocalPosition(Vec3{float(x) + 0.5f, 0, float(z) + 0.5f} * mNodeSize, normalColor);
    ApplyColors();
}

}  // namespace Graywick::PathFinding
