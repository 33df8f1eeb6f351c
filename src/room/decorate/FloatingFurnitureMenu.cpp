/*
 * Opens a layout panel over a node, keeps it pinned there and passes its presses to the furniture
 * controller. The layout engine is loaded at the first opening and its commands are connected
 * along with it, so later openings add no second handler. Destroying the component unloads the
 * engine.
 */
#include "room/decorate/FloatingFurnitureMenu.h"

#include "layoutui/LayoutEngine.h"
#include "room/decorate/FurnitureUIController.h"
#include "room/furniture/Furniture.h"

using OrvelUI::LayoutEngine;

DESCRIBE_LAYOUT(FloatingFurnitureMenu, Component, FIELDS(), ACTIONS(HideFurnitureMenu))

Task<> FloatingFurnitureMenu::ShowFloorWallMenu(Ref<Furniture> sourceFurniture, engine::Vec2 offsetPx) {
    if (!LayoutEngine::Instance()) {
        const auto layouts = co_await LayoutEngine::Load();
        layouts->Command.Connect(*this, [this](const OrvelUI::IOrvelUICommand& pressed) {
            // The layout's parameter is cast straight to the enum, so its numbers depend on the
            // enum's order: 0 is Rotate, 3 is Confirm.
            FurnitureUIController::Instance()->OnDecorateAction(ZQ::EDecorateAction(pressed.Param));
            HideFurnitureMenu();
        });
    }
    co_await OpenPanel(offsetPx, "MYROOM_CTRL_WALL_NEW", sourceFurniture->node);
}

Task<> FloatingFurnitureMenu::OpenPanel(engine::Vec2 offsetPx, std::string panelName, Ref<Node> trans) {
    HideFurnitureMenu();
    auto& layouts = LayoutEngine::Current();
    const auto opening = layouts.OpenPanel(panelName);
    furnitureEditControlPanel = layouts.FindPanel(panelName);
    furnitureEditControlPanel->PlaceOver(*trans);
    furnitureEditControlPanel->MoveInWorld(OrvelUI::PxToWorldOffset(offsetPx));
    furnitureEditControlPanel->PinTo(trans);
    co_await opening;
}

void FloatingFurnitureMenu::HideFurnitureMenu() {
    // The field is emptied before closing starts, so a second call finds nothing to close.
    if (const auto panel = std::exchange(furnitureEditControlPanel, nullptr))
        Go(LayoutEngine::Current().ClosePanel(panel));
}

void FloatingFurnitureMenu::OnDestroy() { LayoutEngine::Unload(); }
