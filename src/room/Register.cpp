/*
 * Connects the room to the rest of the app without the other features having to know its classes.
 * RegisterRoom makes the component types and templates known, registers two jumps, and fills the
 * hooks of the townsfolk, the AI and the UI. The hooks hold no room: each looks up the current
 * RoomController, RoomVisit or limiter when it is called, so they can be filled before a room
 * exists and go on working after it has been replaced. Most have an answer of their own for the
 * time without one.
 */
#include "room/Register.h"

#include "ai/Hooks.h"
#include "content/TemplatePaths.h"
#include "room/catalogue/CatalogueContainers.h"
#include "room/decorate/DecorateDialogs.h"
#include "room/decorate/DecorateItemControl.h"
#include "room/decorate/FloatingFurnitureMenu.h"
#include "room/decorate/FurnitureUIController.h"
#include "room/decorate/MyroomDecorateIcon.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/fitting/Fitting.h"
#include "room/fitting/RoomUnit.h"
#include "room/freedrag/Grids.h"
#include "room/freedrag/ItemDrag.h"
#include "room/furniture/FurnitureCamera.h"
#include "room/furniture/FurnitureController.h"
#include "room/furniture/FurnitureCreater.h"
#include "room/scene/MyRoomSceneController.h"
#include "room/scene/RoomBorder.h"
#include "room/scene/RoomButtonTimeLimiter.h"
#include "room/scene/RoomCamera.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "townsfolk/Hooks.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace ZQ;
using Room::RoomController;
using Room::RoomVisit;

namespace {

void AddComponents() {
    using namespace Tessaly::Room::RoomComponent;
    // A new component class of the room has to be added to this list, or the engine's table of
    // component types will not have it from here.
    engine::The<engine::ComponentTypes>()
        .Add<RoomController, ZQ::Room::RoomBorder, ZQ::Room::RoomButtonTimeLimiter, MyRoomSceneController, Furniture,
             FurnitureCamera, FurnitureUIController, FloorWallController, FloorWallCreator, FloorWallTile,
             DecorateItemControl, MyroomDecorateIcon, UIFurnitureCatalogueContainer, UIFurnitureGroupContainer,
             UIFurnitureGroupItem, UIFurnitureItem, UICharacterItem, Grids, GridPanel, FacingMenu, ItemDrag,
             SwitchMovingFurniture, OffMovingFurniture, SnappingtoTile, FloatingFurnitureMenu, FurnitureCreater,
             RoomUnit, RoomUnitUI>();
    // Ties each class to the path of its template, so the path is written down in one place.
    TemplatePaths::Add<MyroomDecoratePanel>("Myroom/MyroomDecoratePanel");
    TemplatePaths::Add<FurnitureDetailSimpleChild>("Myroom/FurnitureDetailSimpleChild");
    TemplatePaths::Add<FurnitureDropSimpleChild>("Myroom/FurnitureDropSimpleChild");
    TemplatePaths::Add<ExpandRoomSimpleChild>("Myroom/ExpandRoomSimpleChild");
}

// A jump has arrived once the mode has begun, not when it is over.
Task<> JumpInto(EMainMenuButton mode) {
    // The pause comes before the question about switching, so a switch that begins within this
    // half second is still waited for.
    co_await engine::Seconds{0.5};
    // Out of another player's room the way home comes first.
    co_await engine::Until([] { return !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching(); });
    // Looked up only after the waiting, since the scene may have changed meanwhile. Without a
    // controller the jump ends and nothing happens.
    if (const auto flow = MyRoomSceneController::Instance()) flow->mainmenuButtonListener(mode);
}

// Gives the townsfolk their view of the room as functions. The first three ask the current
// RoomVisit, the others the RoomController.
void TellCharacters() {
    auto& hooks = engine::The<TownsfolkHooks>();
    hooks.isViewMode = [] { return RoomVisit::Current().isViewMode(); };
    hooks.isNpc = [] { return RoomVisit::Current().isNpc(); };
    hooks.hostsCostumes = [] { return RoomVisit::Current().costumes; };
    hooks.roomFloorId = [] {
        const auto room = RoomController::Instance();
        // Floor 1 stands in while there is no room.
        return room ? room->roomDataManager->GetRoomFloor()->id : 1;
    };
    hooks.placedFurnitures = []() -> std::optional<TownsfolkHooks::Furnitures> {
        const auto room = RoomController::Instance();
        // No value means that there is no room to ask; a room without furniture gives an empty
        // collection instead.
        if (!room || !room->furnitureController) return std::nullopt;
        const auto& pieces = room->furnitureController->placedFurnitures;
        return TownsfolkHooks::Furnitures(pieces.begin(), pieces.end());
    };
    hooks.enableCameraControll = [] {
        if (const auto room = RoomController::Instance()) room->roomCamera->EnableCameraControll();
    };
    hooks.toggleToFittingMode = [] {
        if (const auto room = RoomController::Instance()) room->fitting->ToggleToFittingMode();
    };
}

// Makes a hook from a const member function of Fitting. The pointer to the member is captured and
// applied to the fitting of whichever room is there at the call; without a room or a fitting the
// answer is false.
std::function<bool()> OfFitting(bool (Room::Fitting::*question)() const) {
    return [question] {
        const auto room = RoomController::Instance();
        return room && room->fitting && (*room->fitting.*question)();
    };
}

}  // namespace

void RegisterRoom() {
    AddComponents();
    // Both numbers that come with a jump are ignored, as the target alone decides the mode.
    JumpController::Register(EJump::CustomizeMyRoom, [](int, int) { return JumpInto(EMainMenuButton::Remodeling); });
    JumpController::Register(EJump::ChangeCostume, [](int, int) { return JumpInto(EMainMenuButton::DressUp); });
    engine::The<HubHooks>().OnMainMenuButton.Connect(engine::The<engine::Loop>(), [](EMainMenuButton button) {
        // Only this button ends the visit; the others leave RoomVisit as it is.
        if (button == EMainMenuButton::MyRoom) RoomVisit::End();
    });
    TellCharacters();
    engine::The<AiHooks>().isFittingModeToggleEnd = OfFitting(&Room::Fitting::IsFittingModeToggleEnd);
    engine::The<AiHooks>().isFitting = OfFitting(&Room::Fitting::IsFitting);
    // The panel counts as active while the room is in fitting mode; the panel itself is not asked.
    engine::The<AiHooks>().isDressUpPanelActive = OfFitting(&Room::Fitting::IsFittingMode);
    engine::The<UiHooks>().longPressSeconds = [] {
        const auto limiter = Room::RoomButtonTimeLimiter::Instance();
        // One second applies as long as no limiter exists. With one, waitTime is read at each
        // call, so a changed value counts from the next question on.
        return limiter ? double(limiter->waitTime) : 1.0;
    };
}
