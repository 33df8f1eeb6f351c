/*
 * Lets blocks be dragged about a room with characters in it, and keeps the grid and the navigation
 * mesh in step with where the blocks stand. A drag passes through three callbacks: lifting frees
 * the cells of the block, carrying marks the cells beneath it, and setting down blocks the cells
 * where it ends. Each frame decides whether the finger can take a block or a character. The places
 * noted at the start serve the reset.
 */
#include "debug/samples/Playground.h"

#include "ai/camera/CameraController.h"
#include "ai/scene/Layers.h"
#include "engine/scene/ComponentTypes.h"
#include "master/Localized.h"
#include "townsfolk/navigation/NavMeshManager.h"

namespace ZQ::Demo {

using engine::Vec3;
using Graywick::AI::GridManager;
using Graywick::CameraControl::CameraController;

DESCRIBE_LAYOUT(Playground, Component, FIELDS(blocks, status), ACTIONS(OnReset))

namespace {

// Here nobody needs to have been called.
struct Visitors : Character::RoomCharacterController {
    void InitMainCharacter() override {
        RoomCharacterController::InitMainCharacter();
        for (const int id : {3, 4, 5, 6}) InitOtherCharacter(id);
    }
};

void GiveCameraToFingers(bool on) {
    CameraController::Instance()->IsControllable(on);
    // Fingers and the screen edge take turns at moving the camera: while a block is carried only
    // the edge can do so.
    CameraController::Instance()->IsScreenEdgeMoveable(!on);
}

}  // namespace

void Playground::Register() { engine::The<engine::ComponentTypes>().Add<Playground>(); }

void Playground::InitBuildingGrid() {
    GridManager::Instance()->InitGrids();
    grid = GridManager::Instance()->GetGrid(0);
}

void Playground::InitBuildings() {
    for (const auto& block : blocks->Children()) {
        firstPlaces.emplace_back(*block, block->Position());
        // This needs the grid from InitBuildingGrid, which therefore has to run first.
        grid->BlockNodes(CellsUnder(*block), *block, true, false);
    }
    NavMeshManager::Instance()->UpdateNavMesh();
}

void Playground::InitInput() {
    drag.groundLayer = SceneLayer::Ground;
    drag.unitLayer = SceneLayer::Furniture;
    drag.onDragBegin = [this](Node& block) { Lift(block); };
    drag.onDrag = [this](Node& block) { Carry(block); };
    drag.onDragEnd = [this](Node& block) { SetDown(block); };
    drag.Init();
}

void Playground::InitUnits() {
    characters = std::make_unique<Visitors>();
    characters->isShowOtherActors = false;
    characters->Init();
}

void Playground::InitCamera() {
    auto& camera = *CameraController::Instance();
    camera.MoveSpeed(2.83f);  // the ground stays under the finger
    camera.MinPinchSize(3);
    camera.MaxPinchSize(8);
    firstPlaces.emplace_back(camera.node, camera.node->Position());
}

void Playground::OnUpdate() {
    auto& camera = *CameraController::Instance();
    // One finger carries one thing.
    const auto nearest =
        camera.RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Character) | SceneLayer::Mask(SceneLayer::Furniture));
    // Blocks can be dragged only when the nearest hit is furniture. If a character is nearer, or
    // nothing is hit, the dragging of characters is enabled instead.
    drag.isDragable = nearest && nearest->node->layer == SceneLayer::Furniture;
    characters->GameObjectDragService().isDragable = !drag.isDragable;

    const Vec3 view = camera.GetCameraForwardPosition();
    status->text = Localized("PlaygroundStatus", moved, int(std::lround(view.x)), int(std::lround(view.z)));
}

Graywick::AI::Nodes Playground::CellsUnder(Node& block) const {
    // Bounds for which the grid gives no result become an empty list, which SetDown takes as a
    // place where the block cannot stand.
    return grid->GetNodeWithBound(block.Get<engine::BoxCollider>()->WorldBounds()).value_or(Graywick::AI::Nodes());
}

void Playground::Lift(Node& block) {
    liftedAt = block.Position();
    // The block's own cells are freed first; otherwise it would stand in its own way when set down
    // again partly over them.
    grid->UnBlockNodes(CellsUnder(block), block, true);
    grid->View().DOShowGrid();
    engine::SetTints(block, {1, 1, 1, 0.6f});
    GiveCameraToFingers(false);
}

void Playground::Carry(Node& block) {
    const Vec3 at = block.Position();
    // Positions snap to half units: x = 1.3 is doubled to 2.6, rounded to 3 and halved to 1.5.
    block.SetPosition({std::round(at.x * 2) / 2, 0, std::round(at.z * 2) / 2});
    // The old marks are removed before the new ones are set, so cells that belong to both stay
    // marked.
    grid->UnHoverNodes(std::exchange(hovered, CellsUnder(block)));
    grid->HoverNodes(hovered);
}

void Playground::SetDown(Node& block) {
    grid->UnHoverNodes(std::exchange(hovered, {}));
    const auto cells = CellsUnder(block);
    // The test for an empty list is needed because all_of is true for no elements. A block that
    // does not fit goes back to where it was lifted.
    if (cells.empty() || !std::ranges::all_of(cells, &Graywick::AI::Node::IsFree)) block.SetPosition(liftedAt);
    // A block that was put back, or set down where it was, does not count as moved.
    moved += block.Position() != liftedAt;
    // The cells are worked out again, since the block may just have gone back and the list above
    // would be that of the refused place.
    grid->BlockNodes(CellsUnder(block), block, true, false);
    grid->View().DOHideGrid();
    engine::SetTints(block, {});
    GiveCameraToFingers(true);
    NavMeshManager::Instance()->UpdateNavMesh();
}

void Playground::OnReset() {
    drag.CancelDrag();
    // Freeing, placing and blocking are three separate passes. In a single one, a block returning
    // to cells that another still holds would have them freed again when that other one's turn
    // came.
    for (const auto& block : blocks->Children()) grid->UnBlockNodes(CellsUnder(*block), *block, true);
    for (const auto& [thing, place] : firstPlaces) thing->SetPosition(place);
    for (const auto& block : blocks->Children()) grid->BlockNodes(CellsUnder(*block), *block, true, false);
    CameraController::Instance()->SetOrthoSize(6);
    NavMeshManager::Instance()->UpdateNavMesh();
    // The count is cleared at the end, so a move counted while the drag was being cancelled does
    // not remain.
    moved = 0;
}

}  // namespace ZQ::Demo
