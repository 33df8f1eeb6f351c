/*
 * Turns the touches of finger 0 into calls on the controller. A press leads from Idle to Holding
 * or Painting, Holding becomes Dragging once the finger has gone far enough, and lifting the
 * finger leads back to Idle. Outside Idle the camera doesn't answer to touches, and EndDrag is
 * what hands it back. mOffset is the grip: where the finger holds the piece, so that it doesn't
 * jump when dragged.
 */
#include "room/furniture/FurnitureTouches.h"

#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"
#include "engine/canvas/Screen.h"
#include "frame/log/GDebug.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGridIds.h"
#include "room/tiles/FloorWallController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Build {

using namespace Room;
using Graywick::TouchType;
using Graywick::AI::Grid;
using Tessaly::Room::RoomComponent::FloorWallTile;

FurnitureTouches::FurnitureTouches(FurnitureController& controller) : controller(controller) {
    auto& input = *Graywick::EasyInput::Instance();
    input.AddListener(scope, TouchType::TouchBegin, 0, [this](auto&) { OnTouchDown(); });
    input.AddListener(scope, TouchType::Touch, 0, [this](auto& e) { OnTouch(*e.currentTouch); });
    input.AddListener(scope, TouchType::TouchEnd, 0, [this](auto&) { OnTouchUp(); });
    input.AddListener(scope, TouchType::Click, 0, [this](auto&) { OnClick(); });
}

bool FurnitureTouches::IsControllable() const {
    return controller.isPlaceMode && !controller.IsMoving() && !RoomController::IsBlock() && !InputGuard::Stands();
}

// ---- what is under the finger ----

Furniture::Furnitures FurnitureTouches::UnderFinger() const {
    // Tiles are among these too, as they are also Furniture; callers pick out or discard them. A
    // piece hit on several colliders is listed several times.
    Furniture::Furnitures pieces;
    for (const auto& hit : camera->RaycastAllByDefaultTouch(SceneLayer::Mask(SceneLayer::Furniture)))
        if (const auto piece = hit.node->GetInParents<Furniture>()) pieces.push_back(piece);
    return pieces;
}

Ref<FloorWallTile> FurnitureTouches::TileUnderFinger() const {
    for (const auto& piece : UnderFinger())
        if (const auto tile = piece->node->Get<FloorWallTile>()) return tile;
    return nullptr;
}

bool FurnitureTouches::IsOnLiftedPiece() const {
    return std::ranges::count(UnderFinger(), controller.currentFurniture);
}

auto FurnitureTouches::TopUnderFinger() const -> std::optional<Spot> {
    // Takes the first hit whose owner can carry the lifted piece, so there has to be a lifted one.
    for (const auto& hit : camera->RaycastAllByDefaultTouch(SceneLayer::Mask(SceneLayer::FurnitureGrid)))
        if (hit.node->GetInParents<Furniture>()->CanCarry(*controller.currentFurniture))
            return Spot{hit.node->GetInParents<Grid>(), hit.point};
    return std::nullopt;
}

auto FurnitureTouches::GridUnderFinger() const -> std::optional<Spot> {
    // The area type is compared with a bool as a number: a floor piece takes a grid of type 0 and
    // a wall piece one of type 1, so the values of those constants matter.
    for (const auto& hit : camera->RaycastAllByDefaultTouch(SceneLayer::Mask(SceneLayer::Grid)))
        if (const auto grid = hit.node->GetInParents<Grid>();
            grid->areaType == controller.currentFurniture->isWallDecoration)
            return Spot{grid, hit.point};
    return std::nullopt;
}

const Graywick::AI::Node* FurnitureTouches::GetNearFurnitureMainNode(const Grid& grid, const Furniture& piece,
                                                                     engine::Vec3 hit) const {
    // Measures the shift in whole cells, from the cell under the piece now to the one where the
    // grip would put it, and looks for the cell nearest to the piece's bounds after that shift.
    const auto &target = grid.GetNearestNode(hit - mOffset), &under = grid.GetNearestNode(piece.node->Position());
    return grid.GetNearestNode(piece.GetMainCheckBounds(), grid.WorldPos(target) - grid.WorldPos(under));
}

// ---- taps ----

void FurnitureTouches::OnClick() {
    // The press must have been allowed as well as the click. The flag is used up, so each press
    // yields one click at most.
    if (!std::exchange(mayClick, false) || !IsControllable()) return;
    if (controller.isFloorWallMode) return controller.SendSelectFloorWallTile(TileUnderFinger());
    if (controller.currentFurniture) return;
    auto pieces = UnderFinger();
    std::erase_if(pieces, [](auto& piece) { return IsTile(*piece->data); });
    const auto bulk = [](auto& piece) {
        return piece->FurnitureSize.x + piece->FurnitureSize.y + piece->FurnitureSize.z;
    };
    // The smallest sum of the three sizes wins: a lamp of 0.3, 0.5 and 0.3 comes to 1.1 and is
    // chosen over the table beneath it with 4.
    if (!pieces.empty()) controller.SetFurniture(*std::ranges::min_element(pieces, {}, bulk));
}

// ---- drags ----

void FurnitureTouches::OnTouchDown() {
    OnTouchUp();  // the end of the last touch may have been muted
    mayClick = IsControllable() && !controller.isDrawFloorWallMode;
    if (!IsControllable()) return;
    if (controller.isDrawFloorWallMode) {
        state = State::Painting;
        camera->IsControllable(false);
        TheRoom().floorWallController->OnDrawStart();
        TheRoom().floorWallController->OnDraw(TileUnderFinger());  // a quick tap is up again by the next frame
    } else if (controller.currentFurniture) {
        Hold();
    }
}

// A press on a top that can carry the piece fetches it there.
void FurnitureTouches::Hold() {
    Furniture& piece = *controller.currentFurniture;
    const auto top = TopUnderFinger();
    if (!IsOnLiftedPiece()) {
        // A press beside the piece and off any fitting top leaves the state Idle, so the camera
        // can still be dragged.
        if (!top) return;
        controller.SetNode(*top->grid, top->point);
    }
    state = State::Holding;
    camera->IsControllable(false);
    // On a top the grip is measured from the piece's position, elsewhere from the lowest corner of
    // its bounds. With that corner at 1 and the finger at 1.3 the grip is 0.3, and a finger at 2.3
    // later puts the corner at 2.
    if (piece.mainGrid->areaType == TopArea)
        mOffset = top && top->grid == piece.mainGrid ? top->point - piece.node->Position() : engine::Vec3{};
    else if (const auto spot = GridUnderFinger())
        mOffset = spot->point - piece.GetMainCheckBounds().Min();
}

void FurnitureTouches::OnTouch(const Graywick::TouchData& finger) {
    // An eighth of an inch, whatever the screen: at 320 dots per inch the finger has to travel 40
    // pixels.
    constexpr float dragThreshold = 20.f / 160;  // inches
    const float way =
        (finger.touch.position - finger.startTouch.position).Length() / engine::The<engine::Screen>().Dpi();
    // Separate checks, not a chain, so the touch that passes the threshold already moves the
    // piece.
    if (state == State::Holding && way >= dragThreshold) BeginDrag();
    if (state == State::Dragging) Follow();
    if (state == State::Painting && IsControllable()) TheRoom().floorWallController->OnDraw(TileUnderFinger());
}

void FurnitureTouches::BeginDrag() {
    state = State::Dragging;
    camera->IsScreenEdgeMoveable(true);
    if (const auto panel = TheRoom().DecoratePanel()) panel->OnDragFurnitureUI();
}

void FurnitureTouches::Follow() {
    const Furniture& piece = *controller.currentFurniture;
    // A fitting top wins over the floor or wall behind it. Over neither, the piece stays where it
    // was last.
    const auto top = TopUnderFinger(), spot = top ? top : GridUnderFinger();
    if (!spot) return;
    // On another grid the old grip means nothing: the piece is held by its middle from there on.
    if (spot->grid != piece.mainGrid) {
        // Has to come before the new grip is taken, which uses the bounds on the new grid. Extents
        // are half the size, so with the grip counted from the lowest corner the finger holds the
        // middle.
        controller.SetNode(*spot->grid, spot->point);
        mOffset = top ? engine::Vec3{} : piece.GetMainCheckBounds().extents;
    }
    const auto* cell = top ? GetNearFurnitureMainNode(*top->grid, piece, top->point) : nullptr;
    // Without a cell, as on a floor or wall, the finger's point less the grip is used.
    controller.SetNode(*spot->grid, cell ? spot->grid->WorldPos(*cell) : spot->point - mOffset);
}

// Also over the interface: a drag that did not end there would go on with the next touch.
void FurnitureTouches::OnTouchUp() {
    // Kept aside because EndDrag resets the state, and what follows depends on how the touch was
    // used.
    const State ended = state;
    EndDrag();
    if (ended == State::Painting) TheRoom().floorWallController->OnDrawEnd();
    if (const auto panel = TheRoom().DecoratePanel(); panel && ended == State::Dragging)
        panel->HaveSelectedFurnitureUI(controller.currentFurniture);
}

void FurnitureTouches::EndDrag() {
    // Also called by the controller when it places or lets go of a piece. With no drag under way
    // it leaves the camera's settings alone.
    if (std::exchange(state, State::Idle) == State::Idle) return;
    GDebug::Editor.Log("dragObserver.Dispose");
    camera->IsControllable(true);
    camera->IsScreenEdgeMoveable(false);
}

}  // namespace ZQ::Build
