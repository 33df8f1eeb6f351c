/*
 * Moves a piece between grids and keeps the cells it covers in step with it. Lifting goes through
 * Select, which frees the cells; after each move HoverNodes marks the new ones, Placeable tells
 * whether the piece may stay, and Place blocks them. The blocked and hovered lists remember what
 * was marked, so that it can be undone after the piece has moved. Place and Drop pass on to the
 * pieces standing on it.
 */
#include "room/furniture/Furniture.h"

#include "ai/grid/GridManager.h"
#include "room/scene/DisplayGrid.h"
#include "room/scene/RoomGridIds.h"

using namespace ZQ;
using namespace ZQ::Room;
using engine::Vec3;
using Cell = Graywick::AI::Node;

static constexpr float ROOM_POSITION_SCALE = 100;

static Ref<Furniture> PieceOf(const Ref<Node>& blocker) { return blocker ? blocker->Get<Furniture>() : nullptr; }

// A piece covers many cells and turns up once for each of them.
static void AddOnce(Furniture::Furnitures& pieces, const Ref<Furniture>& piece) {
    if (!std::ranges::count(pieces, piece)) pieces.push_back(piece);
}

bool Furniture::CanCarry(const Furniture& other) const {
    // A piece that hangs below the other cannot carry it, or the two would hang from each other.
    if (!isMasterFurniture || &other == this || node->IsBelow(*other.node) || other.isWallDecoration) return false;
    return other.isSubFurniture || data->furniture_up_set == EFurnitureUpSet::All;
}

auto Furniture::GetSubFurnitureList() const -> Furnitures {
    Furnitures pieces;
    for (const auto& grid : ownGrids)
        for (const auto& child : grid->node->Children())
            if (const auto piece = child->Get<Furniture>()) pieces.push_back(piece);
    return pieces;
}

// ---- moving ----

int Furniture::QuarterTurns() const {
    const Vec3 ahead = node->LocalRotation() * Vec3{0, 0, 1};
    // Facing -x gives -90 degrees, so -1, which the mask turns into 3.
    return int(std::lround(std::atan2(ahead.x, ahead.z) / (90 * engine::Degree))) & 3;
}

void Furniture::SetQuarterTurns(int turns) {
    node->SetLocalRotation(engine::Quat::Euler({0, float(turns & 3) * 90, 0}));
}

void Furniture::ChangeGrid(Grid& grid) {
    if (mainGrid == &grid) return;
    // Must come before mainGrid changes, because the end of a turn sets the piece on mainGrid.
    FinishRotation();
    mainGrid = grid;
    node->SetParent(*grid.node);
    const auto below = grid.node->GetInParents<Furniture>();
    parentFurnitureId = below ? below->furnitureId : 0;
    // Read after the new parent is set, so a floor piece snaps to the nearest quarter turn
    // relative to that parent.
    SetQuarterTurns(!isWallDecoration ? QuarterTurns() : grid.gridId == RightWallGrid ? 1 : 3);
}

void Furniture::ChangeNode(Grid& grid, Vec3 targetPos) {
    ChangeGrid(grid);
    // From the middle of a cell to a little inside its corner, where no rounding can take it for its neighbour.
    const Vec3 toCorner{-0.075f, 0, grid.gridId == RightWallGrid ? 0.075f : -0.075f};
    const Cell& near = grid.GetNearestNode(targetPos);
    if (grid.areaType == TopArea) return node->SetLocalPosition(near.pos + toCorner);

    // The way from the box's least corner to the pivot, in the grid's space. With the corner at
    // 2.0 and the pivot at 2.5, a cell middle at 4.1 puts the corner at 4.025 and the pivot at
    // 4.525.
    Vec3 toPivot = node->LocalPosition() - grid.node->ToLocal(GetMainCheckBounds().Min());
    if (isWallDecoration) toPivot.y = 0;
    node->SetLocalPosition(near.pos + toCorner + toPivot);
    // Asked only now, since the box has moved with the node. If no cell is found, the first
    // position stands.
    if (const Cell* fit = grid.GetNearestNodeStartByMin(GetMainCheckBounds()))
        node->SetLocalPosition(fit->pos + toCorner + toPivot);
}

void Furniture::KeepOnGrid() {
    if (const Cell* fit = mainGrid->GetNearestNode(GetMainCheckBounds()))
        ChangeNode(*mainGrid, mainGrid->WorldPos(*fit));
}

void Furniture::DORotate(float duration, std::function<void()> onComplete) {
    // A refused call drops onComplete too; it will not be called.
    if (rotation.IsActive() || isWallDecoration) return;
    const int from = QuarterTurns();
    rotation = engine::Tween::Of(*this, duration, [this, from](float t) {
        // From 3 this runs on from 270 to 360 degrees instead of swinging back to 0;
        // SetQuarterTurns then wraps the 4 to 0.
        node->SetLocalRotation(engine::Quat::Euler({0, (float(from) + t) * 90, 0}));
    });
    rotation.OnComplete([this, from, onComplete = std::move(onComplete)] {
        SetQuarterTurns(from + 1);
        // The turn may have moved the box's least corner off the cells' corners. On a top the
        // middle counts, and it has not moved to another cell.
        if (mainGrid->areaType != TopArea) ChangeNode(*mainGrid, GetMainCheckBounds().Min());
        onComplete();
    });
}

Task<bool> Furniture::OnGreate(Ref<Grid> grid) {
    int x = int(std::ceil(FurnitureSize.x * CellsToAUnit)), z = int(std::ceil(FurnitureSize.z * CellsToAUnit));
    // Pieces on a wall stand at one or three quarter turns, which swaps their sides.
    if (isWallDecoration) std::swap(x, z);
    const auto isAcceptable = [isRug = IsRug()](const Cell& cell) {
        if (!cell.IsBlock) return cell.IsEnable;
        const bool hasRug = std::ranges::any_of(cell.blockGoList, [](auto& go) { return go && PieceOf(go)->IsRug(); });
        // A rug may go under what already stands there, as long as no other rug lies in the cell.
        return isRug ? cell.IsEnable && !hasRug : hasRug;
    };
    const Cell* middle = co_await grid->GetFreeNodeNearCenterByRange(x, z, isAcceptable);
    if (!middle) co_return false;
    // For a depth of 4 around row 10 this gives row 8, but row 11 on the right wall, where the
    // piece is set from the other end.
    const int lowestRow = middle->z - z / 2 + (grid->gridId == RightWallGrid ? std::max(z - 1, 0) : 0);
    ChangeNode(*grid, grid->WorldPos(*grid->GetNode(middle->x - x / 2, lowestRow)));
    co_return true;
}

// ---- its place ----

RoomFurniture Furniture::Pose() const {
    // Local on another piece, so the record stays true when that piece moves; world otherwise.
    // Stored in hundredths: 1.254 becomes 125.
    const Vec3 at = (parentFurnitureId ? node->LocalPosition() : node->Position()) * ROOM_POSITION_SCALE;
    RoomFurniture pose;
    pose.ID = furnitureId;
    pose.MGoodsId = data->id;
    pose.PosX = int(std::lrint(at.x)), pose.PosY = int(std::lrint(at.y)), pose.PosZ = int(std::lrint(at.z));
    pose.RotateAngle = QuarterTurns();
    pose.DbParentId = parentFurnitureId;
    return pose;
}

void Furniture::SetPose(const RoomFurniture& pose, Grid& grid) {
    const Vec3 at = Vec3{float(pose.PosX), float(pose.PosY), float(pose.PosZ)} * (1 / ROOM_POSITION_SCALE);
    record = pose;
    furnitureId = pose.ID;
    // Comes first, since it changes the parent and may reset the turn. The parent's id is taken
    // from the grid, not from the pose.
    ChangeGrid(grid);
    if (!isWallDecoration) SetQuarterTurns(pose.RotateAngle);
    if (grid.areaType == TopArea) return node->SetLocalPosition(at);
    node->SetPosition(at);
    // Only off a top is the stored place fitted to the cells again; on a top it is kept as it is.
    ChangeNode(grid, GetMainCheckBounds().Min());
}

// Must have run before ReturnToStart, which uses the saved grid unchecked.
void Furniture::SetPos() { start = {mainGrid, node->LocalPosition(), node->LocalRotation(), parentFurnitureId}; }

void Furniture::ReturnToStart() {
    // Stops the turn from writing over the restored rotation, and leaves ChangeGrid none to
    // finish.
    rotation.Kill();
    ChangeGrid(*start.grid);
    node->SetLocalPosition(start.position);
    node->SetLocalRotation(start.rotation);
    parentFurnitureId = start.parentId;
}

// ---- its cells ----

// Its own tops touch it too, and are left out: a table does not stand on itself.
auto Furniture::GetImpactGridAndNodes() const -> std::vector<Impact> {
    std::vector<Impact> impacts;
    const engine::Bounds bounds = GetMainCheckBounds();
    for (const auto& grid : Graywick::AI::GridManager::Instance()->GetClosedGrid(bounds))
        if (auto nodes = grid->GetNodeWithBound(bounds, grid->gridId == RightWallGrid))
            if (!grid->node->IsBelow(*node)) impacts.push_back({grid, std::move(*nodes)});
    return impacts;
}

void Furniture::ClearBlockNodes() {
    // Works from the remembered cells, not from where the box is now. The list is emptied first,
    // so a second call does nothing.
    for (const auto& [grid, nodes] : std::exchange(blocked, {}))
        if (grid) grid->UnBlockNodes(nodes, *node, true);
}

void Furniture::UnHoverNodes() {
    for (const auto& [grid, nodes] : std::exchange(hovered, {}))
        if (grid) grid->UnHoverNodes(nodes);
    for (const auto& ghost : std::exchange(ghosts, {}))
        if (ghost) ghost->SetGhost(false);
}

void Furniture::Select() {
    // Frees the cells of all it carries as well, though only this piece then hovers.
    Drop();
    HoverNodes();
}

// What it stands on stays solid.
void Furniture::HoverNodes() {
    UnHoverNodes();
    hovered = GetImpactGridAndNodes();
    for (const auto& [grid, nodes] : hovered) {
        grid->HoverNodes(nodes);
        for (const Cell* cell : nodes)
            for (const auto& blocker : cell->blockGoList)
                if (blocker && !node->IsBelow(*blocker)) AddOnce(ghosts, PieceOf(blocker));
    }
    for (const auto& ghost : ghosts) ghost->SetGhost(true);
}

void Furniture::Place() {
    UnHoverNodes();
    ClearBlockNodes();
    blocked = GetImpactGridAndNodes();
    for (const auto& [grid, nodes] : blocked) grid->BlockNodes(nodes, *node, true, false);
    // Their boxes have moved along with this piece, so each finds its cells anew.
    for (const auto& sub : GetSubFurnitureList()) sub->Place();
}

void Furniture::Drop() {
    UnHoverNodes();
    ClearBlockNodes();
    for (const auto& sub : GetSubFurnitureList()) sub->Drop();
}

void Furniture::BlockOrUnBlockNodes(bool isBlock) {
    // The list is kept, unlike in Drop, so the same cells can be blocked again later. This holds
    // only while the piece stays where it is.
    for (const auto& [grid, nodes] : blocked)
        if (grid) isBlock ? grid->BlockNodes(nodes, *node, true, true) : grid->UnBlockNodes(nodes, *node, true);
    for (const auto& sub : GetSubFurnitureList()) sub->BlockOrUnBlockNodes(isBlock);
}

bool Furniture::CheckIfBlockOrHoverNodes(const Grid& impactGrid, const Grid& grid) const {
    if (isWallDecoration) return impactGrid.areaType == WallArea;
    // A floor piece that brushes a wall gets false for the wall's grid while it is over the floor.
    return impactGrid.areaType == FloorArea || grid.areaType == TopArea;
}

bool Furniture::Placeable(Furnitures& impactFurnitures) const {
    // Leaves before any piece in the way has been collected.
    if (mainGrid->IsOutOfGrid(GetMainCheckBounds())) return false;
    bool isAllowed = true;
    for (const auto& [grid, nodes] : GetImpactGridAndNodes())
        for (const Cell* cell : nodes) {
            if (!cell->IsEnable) {
                // A disabled cell forbids the place only on the piece's own grid; on others it is
                // skipped.
                isAllowed &= grid != mainGrid;
                continue;
            }
            for (const auto& blocker : cell->blockGoList) {
                const auto other = PieceOf(blocker);
                if (!other || node->IsBelow(*blocker)) continue;
                // Rugs mind only other rugs. Other pieces mind whoever is in a blocked cell,
                // unless its furniture_up_set is All.
                if (IsRug() ? other->IsRug() : cell->IsBlock && other->data->furniture_up_set != EFurnitureUpSet::All)
                    AddOnce(impactFurnitures, other), isAllowed = false;
            }
        }
    return isAllowed;
}

// ---- its looks ----

void Furniture::SetGhost(bool on) {
    // Changes only the alpha, while the flash changes only green and blue, so the two can overlap
    // in the shared tint.
    tint.a = on ? 0.5f : 1;
    engine::SetTints(*MeshRenderers, tint);
}

void Furniture::ToggleFurnitureColor() {
    flash.Kill();
    flash = engine::Tween::Of(*this, 0.066, [this](float t) {
        // At t = 1 green and blue are at half, which reddens the piece; the way back restores them
        // to 1.
        tint.g = tint.b = 1 - t / 2;
        engine::SetTints(*MeshRenderers, tint);
    });
    flash.SetLoops(2, engine::LoopKind::ThereAndBack);
}

void Furniture::SetModelHeight(float y) {
    if (model) model->SetLocalPosition({0, y, 0});
}

void Furniture::ShowOrHideGridViews(bool isShow) {
    for (const auto& view : gridViewList) view->DoFade(isShow);
}
