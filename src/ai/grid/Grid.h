// A flat rectangle of square cells in its node's x and z: a floor, a wall, the top of a table. It tells which cells a
// box covers and where there is room, keeps who blocks them, and paints its view to match. Points and boxes are in the
// world's space. A cell lives as long as its grid.
#pragma once
#include <deque>

#include "ai/grid/GridNode.h"
#include "ai/grid/GridView.h"

namespace Graywick::AI {

struct GridSetting {
    std::string gridName;
    int xCount = 20, zCount = 20;
    float nodeSize = 0.25f;
    int areaType = 0;  // the owner's word for what kind of grid this is
    int gameObjectLayer = 14;
    engine::Vec3 position, eulerAngles;  // of the outer corner of its first cell
    DESCRIBED
};

// A rectangle of cells inside the grid. A sizeZ of 0 means all rows.
struct GridArea {
    int startX, sizeX, startZ = 0, sizeZ = 0;
};

class Grid : public Component {
  public:
    using Vec3 = engine::Vec3;
    using Bounds = engine::Bounds;

    void InitGrid(int id, const GridSetting& setting);
    // Cells that still fit stay as they are. The view is hidden afterwards.
    void ChangeSize(int x, int z);
    int gridId = 0, areaType = 0;
    int xCount() const { return mGridSetting.xCount; }
    int zCount() const { return mGridSetting.zCount; }
    GridView& View() const { return *mGridView; }
    Ref<engine::BoxCollider> GetCollider() const { return mGridView->boxCollider; }

    // ---- single cells; none outside ----
    Node* GetNode(int x, int z) const;
    Node* GetNode(Vec3 point) const;
    Node& GetNearestNode(Vec3 point) const;
    Node& CenterNode() const { return *GetNode(xCount() / 2, zCount() / 2); }
    Vec3 WorldPos(const Node& cell) const { return node->ToWorld(cell.pos); }
    float GetRelativeHeight(Vec3 point) const { return node->ToLocal(point).y; }
    // From a length in the grid's own space. Rounding takes halves to the even index.
    int GetIndex(float v) const { return int(std::floor(v / mGridSetting.nodeSize)); }
    int GetRoundIndex(float v) const { return int(std::nearbyint(v / mGridSetting.nodeSize)); }
    // The first column or row from there on, and the last one up to there; -1 when there is none.
    int GetMinXIndex(float v) const { return MinIndex(v, xCount()); }
    int GetMinZIndex(float v) const { return MinIndex(v, zCount()); }
    int GetMaxXIndex(float v) const { return MaxIndex(v, xCount()); }
    int GetMaxZIndex(float v) const { return MaxIndex(v, zCount()); }
    // Of a corner; on the far border it is still inside.
    bool IsOutOfX(float v) const { return !CheckIfValid(GetRoundIndex(v), 0, xCount()); }
    bool IsOutOfZ(float v) const { return !CheckIfValid(GetRoundIndex(v), 0, zCount()); }
    static bool CheckIfValid(int index, int min, int max) { return min <= index && index <= max; }
    // Halves go to the even neighbour.
    static float ToFixed(float v, int decimals);
    // To hundredths, once the noise of the fifth decimal is gone.
    static float RoundPosition(float v);

    // ---- footprints ----
    bool IsOutOfGrid(const Bounds& bounds, Vec3 offset = {}) const;
    // None when it reaches beyond the grid. `isOffset` moves it one row along z.
    std::optional<Nodes> GetNodeWithBound(const Bounds& bounds, bool isOffset = false) const;
    // The cell under its middle, or under its least corner, moved as far as the box must be to lie inside.
    Node* GetNearestNode(const Bounds& bounds, Vec3 offset = {}) const;
    Node* GetNearestNode(const Bounds& bounds, const Node& target) const;
    Node* GetNearestNodeStartByMin(const Bounds& bounds, Vec3 offset = {}) const;
    // The box crosses the plane, or nearly touches it.
    bool IsClosedGrid(const Bounds& bounds) const;

    // ---- searches ----
    // The middle one where none is free.
    Node& GetFreeNodeNearCenter() const;
    // The acceptable cell nearest to the middle around which x by z cells are free, or none. It takes four frames.
    Task<Node*> GetFreeNodeNearCenterByRange(int x, int z, std::function<bool(const Node&)> condition);
    // Sides first, then corners.
    Nodes Neighbors(const Node& cell) const;
    // Unblocked cells that can be reached from the start, nearest steps first.
    Nodes GetNearest(Node& start, int count) const;
    // The first blocked cell on the line.
    Node* Raycast(const Node& start, Node& end) const;

    // ---- blocking; what takes a list or an area applies its colours ----
    void BlockNodes(const Nodes& cells, engine::Node& go, bool isCurrentGrid, bool isForce);
    void BlockNode(Node& cell, engine::Node& go, bool isCurrentGrid, bool isForce);
    // Paints a disabled cell too, although that is not blocked.
    void BlockNodeAndSetPosition(Node& cell, engine::Node& go, bool isCurrentGrid, bool isForce);
    void UnBlockNodes(const Nodes& cells, const engine::Node& go, bool isForce);
    void UnBlockNode(Node& cell, const engine::Node& go, bool isForce);
    void HoverNodes(const Nodes& cells);
    void UnHoverNodes(const Nodes& cells);
    void DisableNode(Node& cell);
    void EnableNode(Node& cell);
    void EnableOrDisableNodesArea(GridArea area, bool isEnable);
    void BlockOrUnblockNodesArea(GridArea area, bool isBlock);
    // Those that block cells of the area, each once.
    std::vector<Ref<engine::Node>> CheckIfFurnitureOnGrid(GridArea area) const;
    DESCRIBED

  private:
    struct Span {
        Vec3 min, max;
    };
    Span LocalSpan(const Bounds& bounds, Vec3 offset = {}) const;
    int MinIndex(float v, int count) const { return GetIndex(v) >= count ? -1 : std::max(GetIndex(v), 0); }
    int MaxIndex(float v, int count) const { return std::clamp(GetIndex(v), -1, count - 1); }
    Node* KeepInside(const Node* anchor, const Bounds& bounds, Vec3 offset) const;
    Nodes CellsOf(GridArea area) const;
    void Paint(const Node& cell, engine::Color color) { mGridView->SetNodeByLocalPosition(cell.pos, color); }
    void PaintAsItIs(const Node& cell);

    GridSetting mGridSetting{.xCount = 0, .zCount = 0};
    std::deque<Node> store;
    Nodes mNodeList;  // column by column
    Ref<GridView> mGridView;
};

}  // namespace Graywick::AI
