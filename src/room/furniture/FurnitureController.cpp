/*
 * Runs the edit mode of the room and the life of the one lifted piece in currentFurniture.
 * SetFurniture lifts a piece, also for CreateFurniture; SetNode and Rotate change it and end in
 * OnMoved, which refreshes isPlaceable. Place, Drop and Cancel let go of it, the first two only
 * once the server has agreed to a change of its records. After an await the state may be
 * different, so it is checked again before the piece is touched. FollowRecords then brings the
 * room in line with the records.
 */
#include "room/furniture/FurnitureController.h"

#include "engine/world/MeshRenderer.h"
#include "engine/world/combine/StaticMeshCombineUtility.h"
#include "master/Localized.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/furniture/FurnitureCamera.h"
#include "room/furniture/FurnitureTouches.h"
#include "room/scene/RoomCamera.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGridIds.h"
#include "room/scene/RoomGrids.h"
#include "room/tiles/FloorWallController.h"
#include "townsfolk/control/RoomCharacterController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Build {

using namespace Room;
using engine::Vec3;

static constexpr float rotateDuration = 0.2f;

FurnitureController::FurnitureController(RoomController& room)
    : room(room),
      furnitureRoot(engine::The<engine::World>().FindNamed("Furnituers")),
      touches(std::make_unique<FurnitureTouches>(*this)) {}

// Defaulted here and not in the header, because the unique_ptr needs the complete FurnitureTouches
// to delete it.
FurnitureController::~FurnitureController() = default;

void FurnitureController::SetFurnituresActive(bool isShow) {
    for (const auto& piece : placedFurnitures) piece->node->SetActive(isShow);
}

void FurnitureController::Combine() {
    std::vector<Ref<Node>> meshes;
    for (const auto& piece : placedFurnitures)
        if (const auto mesh = piece->node->GetInChildren<engine::MeshRenderer>()) meshes.push_back(mesh->node);
    engine::StaticMeshCombineUtility::Combine(meshes);
}

void FurnitureController::ShowOrHideFurnitureGridViews(bool isShow) {
    for (const auto& piece : placedFurnitures) piece->ShowOrHideGridViews(isShow);
}

// ---- edit mode ----

bool FurnitureController::ToggleFurnitureEdit(std::function<void()> onEditMode, std::function<void()> onNormalMode) {
    // Tests and takes the flag in one step. It stays set until the camera's callback clears it, so
    // a second call during the turn changes nothing.
    if (std::exchange(mIsMoving, true)) return false;
    FurnitureCamera::Instance()->Stop();
    if (!isPlaceMode) {
        room.characterController->SetCharactersActive(false);
        room.roomCamera->RotateUpToFurnitureEditMode([this, onEditMode] {
            mIsMoving = false;
            isPlaceMode = true;
            if (!isFloorWallMode) room.grids->ShowOrHideFurnitureGrids(true);
            room.roomCamera->SetCameraMoveAreaAsEditMode();
            if (onEditMode) onEditMode();
        });
        return true;
    }
    // Runs at once, before the camera turns, whereas onEditMode waits for its arrival. The result
    // is false here as well as for a refused call, so it can't tell the two apart.
    if (onNormalMode) onNormalMode();
    room.roomCamera->SetCameraMoveAreaAsDefault();
    room.roomCamera->RotateDownToDefaultMode([this] {
        // Cleared before Cancel, whose FollowRecords may load pieces: with isPlaceMode still true,
        // CreateFurnitureObject would show their grids.
        mIsMoving = isPlaceMode = false;
        Cancel();
        room.grids->ShowOrHideFurnitureGrids(false);
        room.grids->HideFurnitureViewGrids();
        room.characterController->SetCharactersActive(true);
    });
    return false;
}

void FurnitureController::SendSelectFloorWallTile(Ref<Furniture> tile) {
    if (tile) room.floorWallController->OnSelected(tile->node->Get<Tessaly::Room::RoomComponent::FloorWallTile>());
}

// ---- lifting ----

void FurnitureController::SetFurniture(Ref<Furniture> furniture) {
    // Set first, since OnMoved does nothing without a lifted piece.
    currentFurniture = furniture;
    CheckPriorityForRug(furniture);
    furniture->Select();
    OnMoved();
    if (const auto panel = room.DecoratePanel()) panel->HaveSelectedFurnitureUI(furniture);
}

// Only lets go of the piece and gives the camera back. Placing it, returning it or removing it is
// left to the caller.
void FurnitureController::Deselect() {
    currentFurniture = nullptr;
    touches->EndDrag();
}

// The grid of its kind that has a free cell nearest to the position.
auto FurnitureController::MatchGrid(const Furniture& furniture, Vec3 position) const -> Grid& {
    if (!furniture.isWallDecoration) return *grids->GetGrid(FloorGrid);
    const auto distance = [&](Grid& grid) { return (grid.WorldPos(grid.GetFreeNodeNearCenter()) - position).Length(); };
    Grid &right = *grids->GetGrid(RightWallGrid), &left = *grids->GetGrid(LeftWallGrid);
    // At equal distances the right wall is taken.
    return distance(left) < distance(right) ? left : right;
}

Task<Ref<Furniture>> FurnitureController::CreateFurniture(Goods goods) {
    // Lives until the coroutine returns, so touches are held off across the awaits as well.
    const InputGuard guard;
    Cancel();
    const auto piece = CreateFurnitureObject(goods);
    // Must be set before the first await: FollowRecords skips new pieces, but would drop this one
    // for want of a record if it ran meanwhile.
    piece->isNew = true;
    // Local ids count down, -1, -2 and so on, so no two new pieces share one. OnPlace replaces it
    // with the id that comes back for the placed piece.
    piece->furnitureId = --lastLocalId;
    piece->node->SetActive(false);

    const Ref<Grid> grid = MatchGrid(*piece, RoomCamera::Controller::Instance()->GetCameraForwardPosition());
    bool isFound = co_await piece->OnGreate(grid);
    // A wall piece gets a second try on the other wall. For a floor piece there is no other grid.
    if (!isFound && grid->areaType == WallArea)
        isFound =
            co_await piece->OnGreate(grids->GetGrid(grid->gridId == RightWallGrid ? LeftWallGrid : RightWallGrid));
    if (!isFound || !isPlaceMode || mIsMoving || isFloorWallMode || currentFurniture) {  // or the player has moved on
        Drop(piece);
        if (!isFound) DialogController::Simple::Show(Localized("FurnitureControllerNotSpace"));
        co_return nullptr;
    }
    piece->node->SetActive(true);
    FurnitureCamera::Instance()->FollowTarget(piece->node);
    SetFurniture(piece);
    co_return piece;
}

// ---- moving ----

void FurnitureController::SetNode(Grid& grid, Vec3 targetPos) {
    // Needs a lifted piece; there is no check. A turn still under way is finished first, so that
    // the cells are chosen for the final rotation.
    Furniture& piece = *currentFurniture;
    piece.FinishRotation();
    piece.ChangeNode(grid, targetPos);
    if (grid.areaType == TopArea) piece.KeepOnGrid();
    OnMoved();
}

void FurnitureController::Rotate() {
    if (currentFurniture) currentFurniture->DORotate(rotateDuration, [this] { OnMoved(); });
}

void FurnitureController::OnMoved() {
    // The callback of a turn can arrive when no piece is lifted any more.
    if (!currentFurniture) return;
    Furniture::Furnitures inTheWay;
    currentFurniture->HoverNodes();
    CheckFurniturePlaceable(inTheWay);
}

// What carries everything may stand anywhere, but for rugs, which must not lie on each other.
bool FurnitureController::CheckFurniturePlaceable(Furniture::Furnitures& inTheWay) {
    const Furniture& piece = *currentFurniture;
    const bool isFree = piece.data->furniture_up_set == EFurnitureUpSet::All && !piece.IsRug();
    // A free piece skips Placeable altogether, so inTheWay stays as the caller passed it.
    isPlaceable.Set(isFree || piece.Placeable(inTheWay));
    return isPlaceable.Value();
}

// ---- setting down ----

Task<bool> FurnitureController::Place() {
    const Ref<Furniture> piece = currentFurniture;
    if (!piece) co_return false;
    piece->FinishRotation();
    touches->EndDrag();
    // The list starts with the piece itself, so that it changes colour along with those in its
    // way. Nothing has been sent yet, and the piece stays lifted.
    if (Furniture::Furnitures inTheWay{piece}; !CheckFurniturePlaceable(inTheWay)) {
        for (const auto& other : inTheWay) other->ToggleFurnitureColor();
        co_return false;
    }
    const InputGuard guard;
    // Taken before the await, so that OnPlace stores exactly what was sent. FollowRecords compares
    // that record with the server's, and would rebuild the piece if they differed.
    RoomFurniture pose = piece->Pose();
    bool isAccepted;
    if (piece->isNew) {
        const auto id = co_await room.roomDataManager->PlaceNewFurnitureToRoom(pose);
        isAccepted = id.has_value();
        pose.ID = id.value_or(pose.ID);
    } else {
        isAccepted = co_await room.roomDataManager->MoveFurnitureAtRoom(pose);
    }
    // The piece may be gone or let go by now. OnPlace has to come before FollowRecords: under its
    // local id, say -1, a new piece would not match its record, which would then be loaded as a
    // second piece.
    if (isAccepted && piece && piece == currentFurniture) OnPlace(piece, pose);
    FollowRecords();
    co_return isAccepted;
}

void FurnitureController::OnPlace(const Ref<Furniture>& furniture, const RoomFurniture& pose) {
    Deselect();
    furniture->isNew = false;
    furniture->furnitureId = pose.ID;
    furniture->record = pose;
    furniture->SetPos();
    furniture->Place();
    // A parent id of 0 means the piece stands on no other, which picks the floor effect. Wall
    // pieces get none.
    if (!furniture->isWallDecoration)
        RoomController::PlayEffect(pose.DbParentId ? room.furnitureOnDeskPlaceEffect : room.furnitureOnFloorPlaceEffect,
                                   furniture->node->Position());
    RoomController::RecalculateNavMesh();
}

void FurnitureController::Cancel() {
    const Ref<Furniture> piece = currentFurniture;
    Deselect();
    if (!piece) return;
    // A new piece has no place to return to, so it is removed. The server doesn't know of it and
    // isn't asked.
    if (piece->isNew) return Drop(piece);
    piece->ReturnToStart();
    piece->Place();
    // While lifted, the piece was spared when its record changed. Now that it is let go, such a
    // change is caught up with.
    FollowRecords();
}

Task<bool> FurnitureController::Drop() {
    const Ref<Furniture> piece = currentFurniture;
    if (!piece || piece->isNew) {
        Cancel();
        co_return true;
    }
    const InputGuard guard;
    const bool isAccepted = co_await room.roomDataManager->DropFurnitureFromRoom(piece->furnitureId);
    // The piece isn't removed directly: once its record is gone, FollowRecords drops it, lifted or
    // not. After a refusal the record is still there and the piece stays lifted.
    FollowRecords();
    co_return isAccepted;
}

Task<bool> FurnitureController::DropAllFurnitures() {
    const InputGuard guard;
    const bool isAccepted = co_await room.roomDataManager->DropAllFurnitureFromRoom();
    FollowRecords();
    co_return isAccepted;
}

}  // namespace ZQ::Build
