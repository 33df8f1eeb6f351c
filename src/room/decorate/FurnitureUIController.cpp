#include "room/decorate/FurnitureUIController.h"

#include "ai/input/EasyInput.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "ui/Hooks.h"

using ZQ::EDecorateAction;
using ZQ::Room::TheRoom;

DESCRIBE_LAYOUT(FurnitureUIController, Component, FIELDS(), ACTIONS())

static ZQ::Build::FurnitureController& Pieces() { return *TheRoom().furnitureController; }

void FurnitureUIController::OnDecorateAction(EDecorateAction action) {
    if (Pieces().isFloorWallMode) return OnTileAction(action);
    if (!Pieces().currentFurniture) return;
    if (action == EDecorateAction::Rotate) OnRotate();
    if (action == EDecorateAction::PutAway) Go(OnDrop());
    if (action == EDecorateAction::Cancel) OnCancel();
    if (action == EDecorateAction::Confirm) Go(OnPlace());
}

void FurnitureUIController::OnTileAction(EDecorateAction action) {
    auto& tiles = *TheRoom().floorWallController;
    if (action == EDecorateAction::Rotate) tiles.Rotate();
    if (action == EDecorateAction::PutAway) tiles.PutAway();
    if (action == EDecorateAction::Cancel) tiles.Cancel(), Mute();
    if (action == EDecorateAction::Confirm) Go(tiles.Confirm()), Mute();
}

Task<> FurnitureUIController::OnPlace() {
    if (co_await Pieces().Place()) {
        UiSlots().playSound("se_remodeling_setFurniture");
        Mute();
    }
    if (!Pieces().currentFurniture) ShowSelection();
}

Task<> FurnitureUIController::OnDrop() {
    if (co_await Pieces().Drop()) Mute();
    if (!Pieces().currentFurniture) ShowSelection();
}

void FurnitureUIController::OnCancel() {
    Pieces().Cancel();
    Mute();
    ShowSelection();
}

void FurnitureUIController::OnRotate() {
    Pieces().Rotate();
    Mute();
}

bool FurnitureUIController::ToggleFurnitureEdit(std::function<void()> onEdit, std::function<void()> onNormal) {
    const auto showThen = [](std::function<void()> next) {
        return [next] {
            ShowSelection();
            if (next) next();
        };
    };
    return Pieces().ToggleFurnitureEdit(showThen(onEdit), showThen(onNormal));
}

void FurnitureUIController::ShowSelection() {
    if (const auto panel = TheRoom().DecoratePanel()) panel->HaveSelectedFurnitureUI(Pieces().currentFurniture);
}

void FurnitureUIController::Mute() { Graywick::EasyInput::Instance()->Mute(0.1); }
