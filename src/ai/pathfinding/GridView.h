// Shows a path grid as coloured cells, centred on its node. A point paints the cell that is drawn under it.
#pragma once
#include "ai/grid/GridView.h"

namespace Graywick::PathFinding {

// Puts names and four fixed roles of colour on top of the cell view it holds. InitGridView must
// come first, since the other calls go through `cells`, which only it sets.
class GridView : public Component {
  public:
    using Color = engine::Color;
    using Vec3 = engine::Vec3;
    using Points = std::vector<Vec3>;

    // Read at the moment of painting: a cell already painted does not follow a later change until
    // it is painted again.
    Color normalColor{0, 1, 0, 0.5f}, blockColor{1, 0, 0, 0.5f}, hoverColor{0, 0, 1, 0.5f}, disableColor{1, 1, 1, 0.5f};

    // Anew: hidden, and every cell in the normal colour.
    void InitGridView(int xCount = 20, int yCount = 20, float gridSize = 1, int layer = 0);

    // ---- one cell, to be seen after ApplyColors ----
    void SetNodeByWorldPosition(Vec3 pos, Color color) { cells->SetNodeByWorldPosition(pos, color); }
    // Local means relative to this node, which is the middle of the grid, not its corner: with 20
    // by 20 cells of size 1, (0.5, 0, 0.5) is cell (10, 10).
    void SetNodeByLocalPosition(Vec3 pos, Color color) { SetNodeByWorldPosition(node->ToWorld(pos), color); }
    // No earlier colour is remembered: a blocked cell that was hovered comes back as normal, and
    // must be painted as blocked again.
    void ResetNodeColorByWorldPosition(Vec3 pos) { SetNodeByWorldPosition(pos, normalColor); }
    void ResetNodeColorByLocalPosition(Vec3 pos) { SetNodeByLocalPosition(pos, normalColor); }
    // Has the same effect as the reset above.
    void EnableNodeColorByWorldPosition(Vec3 pos) { SetNodeByWorldPosition(pos, normalColor); }
    void EnableNodeColorByLocalPosition(Vec3 pos) { SetNodeByLocalPosition(pos, normalColor); }
    void HoverNodeColorByWorldPosition(Vec3 pos) { SetNodeByWorldPosition(pos, hoverColor); }
    void HoverNodeColorByLocalPosition(Vec3 pos) { SetNodeByLocalPosition(pos, hoverColor); }
    void BlockNodeColorByWorldPosition(Vec3 pos) { SetNodeByWorldPosition(pos, blockColor); }
    void BlockNodeColorByLocalPosition(Vec3 pos) { SetNodeByLocalPosition(pos, blockColor); }
    void DisableNodeColorByWorldPosition(Vec3 pos) { SetNodeByWorldPosition(pos, disableColor); }
    void DisableNodeColorByLocalPosition(Vec3 pos) { SetNodeByLocalPosition(pos, disableColor); }
    void ApplyColors() { cells->ApplyColors(); }
    // Takes column and row counted from the corner, unlike the painting calls, which take
    // positions.
    Color ColorOf(int x, int z) const { return cells->ColorOf(x, z); }

    // ---- many, seen at once ----
    void SetNodeListColorByWorldPosition(const Points& positions, Color color) {
        cells->SetNodeListColorByWorldPosition(positions, color);
    }
    void HoverNodes(const Points& positions) { SetNodeListColorByWorldPosition(positions, hoverColor); }
    void BlockNodes(const Points& positions) { SetNodeListColorByWorldPosition(positions, blockColor); }
    // Paints only the cells under these points, while the overload without arguments paints the
    // whole grid.
    void ResetNodeColors(const Points& positions) { SetNodeListColorByWorldPosition(positions, normalColor); }
    void ResetNodeColors();

    void ShowGrid() { cells->ShowGrid(); }
    void HideGrid() { cells->HideGrid(); }
    void DOShowGrid() { cells->DOShowGrid(); }
    void DOHideGrid() { cells->DOHideGrid(); }
    float Alpha() const { return cells->Alpha(); }
    engine::Bounds GetBounds() const { return cells->GetBounds(); }
    DESCRIBED

  private:
    // Sits on the child node that InitGridView destroys and makes anew, so it changes with each
    // such call.
    Ref<AI::GridView> cells;
    // Set together with `cells`, so that ResetNodeColors walks exactly the grid that is there.
    int mXCount = 0, mYCount = 0;
    float mNodeSize = 1;
};

}  // namespace Graywick::PathFinding
