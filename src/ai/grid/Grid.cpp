/*
 * Lays cells over the local x-z plane of its node and records which objects block them. InitGrid
 * must run first, as it fetches the view and makes the cells through ChangeSize. Questions about a
 * box turn its world corners into a local span, the span into indexes, and those into cells. The
 * blocking methods change the cells and then paint them in the view; those for whole lists call
 * ApplyColors once at the end.
 */
#include "ai/grid/Grid.h"

#include "ai/grid/GridManager.h"

namespace Graywick::AI {

using engine::Vec3;

DESCRIBE(GridSetting, gridName, xCount, zCount, nodeSize, areaType, gameObjectLayer, position, eulerAngles)
DESCRIBE_LAYOUT(Grid, Component, FIELDS(), ACTIONS())

void Grid::InitGrid(int id, const GridSetting& setting) {
    gridId = id;
    areaType = setting.areaType;
    mGridSetting = setting;
    // With no size yet, ChangeSize finds no old cells to keep and makes them all anew.
    mGridSetting.xCount = mGridSetting.zCount = 0;
    mGridView = node->GetOrAdd<GridView>();
    node->SetPosition(setting.position);
    node->SetRotation(engine::Quat::Euler(setting.eulerAngles));
    ChangeSize(setting.xCount, setting.zCount);
}

// Cells inside both the old and the new size keep their object and so their state. A cell cut off
// by shrinking is not taken up again when the grid grows later. The least size is 1 by 1.
void Grid::ChangeSize(int x, int z) {
    x = std::max(x, 1), z = std::max(z, 1);
    const float size = mGridSetting.nodeSize;
    mGridView->InitGridView(x, z, size, mGridSetting.gameObjectLayer, gridId);
    Nodes cells(std::size_t(x * z));
    for (int i = 0; i < x; ++i)
        for (int k = 0; k < z; ++k) {
            Node* cell = GetNode(i, k);
            if (cell) {
                PaintAsItIs(*cell);
            } else {
                cell = &store.emplace_back();
                cell->x = i, cell->z = k;
                cell->pos = {size * (float(i) + 0.5f), 0, size * (float(k) + 0.5f)};
            }
            // The place depends on the depth: from 2 by 2 to 3 by 3, cell (1, 1) moves from 1 * 2
            // + 1 = 3 to 1 * 3 + 1 = 4.
            cells[i * z + k] = cell;
        }
    // List and counts change only after the loop, because GetNode reads the old cells by the old
    // counts until then.
    mNodeList = std::move(cells);
    mGridSetting.xCount = x, mGridSetting.zCount = z;
}

// ---- single cells ----

Node* Grid::GetNode(int x, int z) const {
    const bool isInside = CheckIfValid(x, 0, xCount() - 1) && CheckIfValid(z, 0, zCount() - 1);
    return isInside ? mNodeList[x * zCount() + z] : nullptr;
}

Node* Grid::GetNode(Vec3 point) const {
    const Vec3 local = node->ToLocal(point);
    return GetNode(GetIndex(local.x), GetIndex(local.z));
}

// A point outside gets the closest cell at the edge. The grid must have its size already, or there
// is no cell to refer to.
Node& Grid::GetNearestNode(Vec3 point) const {
    const Vec3 local = node->ToLocal(point);
    return *GetNode(std::clamp(GetIndex(local.x), 0, xCount() - 1), std::clamp(GetIndex(local.z), 0, zCount() - 1));
}

float Grid::ToFixed(float v, int decimals) {
    const float whole = std::pow(10.f, float(std::max(decimals, 0)));
    // Halves go to the even neighbour in the default rounding mode, so 2.5 without decimals gives
    // 2.
    return std::nearbyint(v * whole) / whole;
}

// Rounds to hundredths, halves away from zero, so that 0.999 counts as 1 and does not fall into
// the cell before. The division cuts towards zero, hence the sign of the 50: -0.125 gives -1250,
// then -1300 / 100 = -13, that is -0.13.
float Grid::RoundPosition(float v) {
    const auto tenThousandths = std::llrint(ToFixed(v, 4) * 10000);
    return float((tenThousandths + (tenThousandths < 0 ? -50 : 50)) / 100) / 100;
}

// ---- footprints ----

auto Grid::LocalSpan(const Bounds& bounds, Vec3 offset) const -> Span {
    // In a turned grid the smaller world corner may have the larger local x or z, so each axis is
    // sorted again.
    const Vec3 a = node->ToLocal(bounds.Min() + offset), b = node->ToLocal(bounds.Max() + offset);
    return {{std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)},
            {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)}};
}

bool Grid::IsOutOfGrid(const Bounds& bounds, Vec3 offset) const {
    const auto [min, max] = LocalSpan(bounds, offset);
    return IsOutOfX(min.x) || IsOutOfX(max.x) || IsOutOfZ(min.z) || IsOutOfZ(max.z);
}

std::optional<Nodes> Grid::GetNodeWithBound(const Bounds& bounds, bool isOffset) const {
    const auto [min, max] = LocalSpan(bounds);
    const auto index = [this](float v) { return GetIndex(RoundPosition(v)); };
    const int x0 = index(min.x), x1 = index(max.x), z0 = index(min.z) + isOffset, z1 = index(max.z) + isOffset;
    // The upper indexes are exclusive and may equal the counts: x0 = 1 and x1 = 3 cover columns 1
    // and 2. Nothing is returned for a box that reaches outside, unlike the empty list for one
    // without depth.
    if (x0 < 0 || z0 < 0 || x1 > xCount() || z1 > zCount()) return std::nullopt;
    // A depth of 0 must not reach CellsOf, which would take it for the whole depth.
    return z1 > z0 ? CellsOf({x0, x1 - x0, z0, z1 - z0}) : Nodes();
}

Node* Grid::KeepInside(const Node* anchor, const Bounds& bounds, Vec3 offset) const {
    if (!anchor) return nullptr;
    const auto [min, max] = LocalSpan(bounds, offset);
    // Cells by which the span sticks out, positive at the far end and negative at the near one.
    // With 10 columns, a span from 8 to 12 gives 2 and moves the anchor from 9 to 7; one from -1
    // to 1 gives -1 and moves it up by one.
    const auto beyond = [this](float from, float to, int count) {
        return GetRoundIndex(to) > count ? GetRoundIndex(to) - count : std::min(GetRoundIndex(from), 0);
    };
    return GetNode(anchor->x - beyond(min.x, max.x, xCount()), anchor->z - beyond(min.z, max.z, zCount()));
}

Node* Grid::GetNearestNode(const Bounds& bounds, Vec3 offset) const {
    return KeepInside(GetNode(bounds.center + offset), bounds, offset);
}

Node* Grid::GetNearestNode(const Bounds& bounds, const Node& target) const {
    // This offset puts the centre of the box on the target cell.
    return GetNearestNode(bounds, WorldPos(target) - bounds.center);
}

Node* Grid::GetNearestNodeStartByMin(const Bounds& bounds, Vec3 offset) const {
    return KeepInside(GetNode(bounds.Min() + offset), bounds, offset);
}

bool Grid::IsClosedGrid(const Bounds& bounds) const {
    constexpr long reach = long(1.2 * GridManager::MIN_CLOSE_HEIGHT * 100 + 0.5);  // hundredths
    // Whole hundredths keep float noise out of the comparison.
    const long a = std::lround(double(GetRelativeHeight(bounds.Min())) * 100);
    const long b = std::lround(double(GetRelativeHeight(bounds.Max())) * 100);
    // The product is negative when one corner lies below the grid's plane and the other above it,
    // so the box cuts through it.
    return a * b < 0 || std::abs(a) <= reach || std::abs(b) <= reach;
}

Nodes Grid::CellsOf(GridArea area) const {
    Nodes cells;
    // A sizeZ of 0 means the full depth. With startZ 2 and 5 rows the end is 7; GetNode gives null
    // for rows 5 and 6, and they are skipped.
    const int endZ = area.startZ + (area.sizeZ ? area.sizeZ : zCount());
    for (int x = area.startX; x < area.startX + area.sizeX; ++x)
        for (int z = area.startZ; z < endZ; ++z)
            if (Node* cell = GetNode(x, z)) cells.push_back(cell);
    return cells;
}

// ---- blocking ----

void Grid::PaintAsItIs(const Node& cell) {
    // Disabled goes before blocked, and a block shows only on a visible cell.
    Paint(cell, !cell.IsEnable                   ? GridView::disableColor
                : cell.IsBlock && cell.IsVisible ? GridView::blockColor
                                                 : GridView::normalColor);
}

void Grid::BlockNode(Node& cell, engine::Node& go, bool isCurrentGrid, bool isForce) {
    // A disabled cell takes a blocker only by force.
    if (isForce || cell.IsEnable) BlockNodeAndSetPosition(cell, go, isCurrentGrid, isForce);
}

void Grid::BlockNodeAndSetPosition(Node& cell, engine::Node& go, bool isCurrentGrid, bool isForce) {
    cell.Block(go, isCurrentGrid, isForce);
    // A block that comes from another grid is recorded in the cell but leaves its colour alone.
    if (isCurrentGrid) Paint(cell, GridView::blockColor);
}

void Grid::BlockNodes(const Nodes& cells, engine::Node& go, bool isCurrentGrid, bool isForce) {
    for (Node* cell : cells) BlockNode(*cell, go, isCurrentGrid, isForce);
    mGridView->ApplyColors();
}

void Grid::UnBlockNode(Node& cell, const engine::Node& go, bool isForce) {
    // An object that does not block the cell changes nothing here.
    if (!cell.IsBlock || !cell.IsBlockedBy(go)) return;
    if (isForce || cell.IsEnable) cell.UnBlock(go);
    Paint(cell, GridView::normalColor);
}

void Grid::UnBlockNodes(const Nodes& cells, const engine::Node& go, bool isForce) {
    for (Node* cell : cells) UnBlockNode(*cell, go, isForce);
    mGridView->ApplyColors();
}

void Grid::HoverNodes(const Nodes& cells) {
    for (const Node* cell : cells)
        if (!cell->IsBlock) Paint(*cell, GridView::hoverColor);
    mGridView->ApplyColors();
}

void Grid::UnHoverNodes(const Nodes& cells) {
    // The colour follows from the cell's state, so hovering need not remember what was there
    // before.
    for (const Node* cell : cells) PaintAsItIs(*cell);
    mGridView->ApplyColors();
}

void Grid::DisableNode(Node& cell) {
    cell.Disable();
    Paint(cell, GridView::disableColor);
}

void Grid::EnableNode(Node& cell) {
    cell.IsEnable = true;
    Paint(cell, GridView::normalColor);
}

void Grid::EnableOrDisableNodesArea(GridArea area, bool isEnable) {
    for (Node* cell : CellsOf(area)) cell->IsEnable = isEnable;
}

void Grid::BlockOrUnblockNodesArea(GridArea area, bool isBlock) {
    for (Node* cell : CellsOf(area)) {
        // Sets the flag alone and names no blocker, so CheckIfFurnitureOnGrid finds no new object
        // through it.
        cell->IsBlock = isBlock;
        Paint(*cell, GridView::normalColor);
    }
    mGridView->ApplyColors();
}

// All blockers of a cell, not only the last: a chair on a rug must not hide the rug.
std::vector<Ref<engine::Node>> Grid::CheckIfFurnitureOnGrid(GridArea area) const {
    std::vector<Ref<engine::Node>> found;
    for (const Node* cell : CellsOf(area))
        for (const auto& blocker : cell->blockGoList)
            if (cell->IsBlock && blocker && !std::ranges::count(found, blocker)) found.push_back(blocker);
    return found;
}

}  // namespace Graywick::AI
