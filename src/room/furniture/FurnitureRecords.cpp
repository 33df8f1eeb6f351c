// The side of the furniture controller that makes pieces of records.
#include "frame/log/GDebug.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGridIds.h"

namespace ZQ::Build {

using namespace Room;
using engine::Vec3;

// Makes the room match the records in two passes: FollowRecords drops pieces whose record is gone
// or shows another pose, then LoadMissing builds every known record that has no piece. A piece
// moved by the server is therefore rebuilt, not shifted. PoseOf decides what counts as a change;
// it ties references, so its result must not outlive the record. CreateFurnitureObject and Drop
// are the two places that change placedFurnitures, and both update placedCount.
static auto PoseOf(const RoomFurniture& r) {
    return std::tie(r.MGoodsId, r.PosX, r.PosY, r.PosZ, r.RotateAngle, r.DbParentId);
}

Ref<Furniture> FurnitureController::Find(int furnitureId) const {
    const auto found = std::ranges::find(placedFurnitures, furnitureId, [](auto& piece) { return piece->furnitureId; });
    return found == placedFurnitures.end() ? nullptr : *found;
}

void FurnitureController::FollowRecords() {
    const auto records = room.roomDataManager->GetUserRoomFurnitures();
    // Walks a copy, because Drop erases from placedFurnitures. Dropping a piece also takes those
    // standing on it, which are still in the copy and are skipped as dying.
    for (const auto& piece : std::vector(placedFurnitures)) {
        if (piece->IsDying() || piece->isNew) continue;
        const auto record = std::ranges::find(records, piece->furnitureId, &RoomFurniture::ID);
        // A missing record removes even the lifted piece; a changed pose doesn't. Pieces that went
        // along with their parent have their records still, and LoadMissing brings them back.
        if (record == records.end() || (PoseOf(*record) != PoseOf(piece->record) && piece != currentFurniture))
            Drop(piece);
    }
    LoadMissing(records);
}

// Level by level from the floor up. What is left when no parent comes any more goes onto the floor.
void FurnitureController::LoadMissing(const std::vector<RoomFurniture>& records) {
    // 0 stands for the floor, the parent id of a record that stands on no other piece.
    std::set<int> there{0};
    for (const auto& piece : placedFurnitures) there.insert(piece->furnitureId);
    std::vector<const RoomFurniture*> missing;
    for (const auto& record : records)
        if (!there.contains(record.ID) && !unknown.contains(record.ID)) missing.push_back(&record);

    // Each round takes at least one record, so the loop ends. With records 5 on 0, 7 on 5 and 9 on
    // an absent 8, the first round loads 5, the second 7, and the third takes 9 as an orphan.
    while (!missing.empty()) {
        auto end = std::stable_partition(missing.begin(), missing.end(),
                                         [&](auto* record) { return there.contains(record->DbParentId); });
        if (end == missing.begin()) {
            // An orphan's parent isn't waiting either, so it will never come. If there is none,
            // the records name each other as parents in a circle, and the first is taken to break
            // it.
            const auto orphan = std::ranges::find_if(missing, [&](auto* record) {
                return !std::ranges::count(missing, record->DbParentId, &RoomFurniture::ID);
            });
            if (orphan != missing.end()) std::iter_swap(end, orphan);
            ++end;
        }
        // Of records with the same id only the first is loaded.
        for (auto next = missing.begin(); next != end; ++next)
            if (there.insert((*next)->ID).second) LoadFurniture(**next);
        missing.erase(missing.begin(), end);
    }
}

void FurnitureController::LoadFurniture(const RoomFurniture& record) {
    const Goods goods = record.MGoods();
    if (!goods || goods->category != EProductionCategory::Furniture || IsTile(*goods)) {
        GDebug::Error.LogFormat("piece {0} is left out of the room: there is no furniture {1}", record.ID,
                                record.MGoodsId);
        // Remembered, so that later calls neither try the record nor log it again.
        unknown.insert(record.ID);
        return;
    }
    const auto parent = record.DbParentId ? Find(record.DbParentId) : nullptr;
    const auto piece = CreateFurnitureObject(goods);
    // Records hold hundredths of a unit: 150 becomes 1.5.
    const Vec3 position = Vec3{float(record.PosX), float(record.PosY), float(record.PosZ)} * 0.01f;
    // A piece with a parent goes onto the first of the parent's grids. Without a parent, or with
    // one that has no grids, the position decides.
    piece->SetPose(record, parent && !parent->ownGrids.empty() ? *parent->ownGrids.front() : GridAt(*piece, position));
    piece->SetPos();
    piece->Place();
    RoomController::RecalculateNavMesh();
}

// The wall whose plane the position lies on.
auto FurnitureController::GridAt(const Furniture& furniture, Vec3 position) const -> Grid& {
    if (!furniture.isWallDecoration) return *grids->GetGrid(FloorGrid);
    Grid &right = *grids->GetGrid(RightWallGrid), &left = *grids->GetGrid(LeftWallGrid);
    // Compares distances to the two planes regardless of side: 0.1 from the left and 2 from the
    // right gives the left wall. A tie goes to the right.
    return std::abs(left.GetRelativeHeight(position)) < std::abs(right.GetRelativeHeight(position)) ? left : right;
}

Ref<Furniture> FurnitureController::CreateFurnitureObject(Goods goods) {
    const auto piece = Furniture::Create(std::move(goods), *furnitureRoot);
    placedFurnitures.push_back(piece);
    placedCount.Set(int(placedFurnitures.size()));
    CheckPriorityForRug(piece);
    // The other pieces' grids were shown when edit mode began, so one that arrives later has to
    // show its own.
    if (isPlaceMode && !isFloorWallMode) {
        for (const auto& top : piece->ownGrids) top->View().DOShowGrid();
        piece->ShowOrHideGridViews(true);
    }
    return piece;
}

// The rug that was touched last lies on top.
void FurnitureController::CheckPriorityForRug(const Ref<Furniture>& furniture) {
    if (!furniture->IsRug()) return;
    constexpr float step = 0.0001f;
    float height = 0;
    // The others are stacked in list order and the given rug goes above them: with two others,
    // they get 0 and 0.0001 and it gets 0.0002.
    for (const auto& other : placedFurnitures)
        if (other->IsRug() && other != furniture) other->SetModelHeight(std::exchange(height, height + step));
    furniture->SetModelHeight(height);
}

void FurnitureController::Drop(Ref<Furniture> furniture) {
    if (!furniture || furniture->IsDying()) return;
    // What stands on the piece goes first, while the grids it stands on still exist.
    for (const auto& sub : furniture->GetSubFurnitureList()) Drop(sub);
    if (furniture == currentFurniture) Deselect();
    furniture->Drop();
    for (const auto& top : furniture->ownGrids) grids->RemoveGrid(top);
    std::erase(placedFurnitures, furniture);
    furniture->node->Destroy();
    placedCount.Set(int(placedFurnitures.size()));
    RoomController::RecalculateNavMesh();
}

}  // namespace ZQ::Build
