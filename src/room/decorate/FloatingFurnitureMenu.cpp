#include "room/decorate/FloatingFurnitureMenu.h"

#include "content/Res.h"
#include "engine/canvas/Button.h"
#include "engine/world/Camera.h"
#include "room/decorate/FurnitureUIController.h"
#include "room/furniture/Furniture.h"

using engine::Vec2;
using enum ZQ::EDecorateAction;

DESCRIBE_LAYOUT(FloatingFurnitureMenu, Component, FIELDS(), ACTIONS(HideFurnitureMenu))

void FloatingFurnitureMenu::ShowFloorWallMenu(const Furniture& sourceFurniture, Vec2 offsetPx) {
    OpenPanel(offsetPx, "MYROOM_CTRL_WALL_NEW", SetPos(sourceFurniture.node->Position()), *node);
    if (!furnitureEditControlPanel) return;
    for (const auto& [name, action] : {std::pair("Cancel", Cancel), std::pair("Confirm", Confirm)}) {
        const auto button = furnitureEditControlPanel->FindDeep(name)->Get<engine::Button>();
        button->onClick.AddListener(*this, [this, chosen = action] {
            FurnitureUIController::Instance()->OnDecorateAction(chosen);
            HideFurnitureMenu();
        });
    }
}

void FloatingFurnitureMenu::HideFurnitureMenu() {
    if (const auto panel = std::exchange(furnitureEditControlPanel, nullptr)) panel->Destroy();
}

Vec2 FloatingFurnitureMenu::SetPos(engine::Vec3 pos) {
    const auto camera = engine::Camera::Main();
    return camera->ToScreen(pos) - camera->PixelSize() * 0.5f;
}

void FloatingFurnitureMenu::OpenPanel(Vec2 offsetPx, const std::string& panelName, Vec2 at, Node& trans) {
    HideFurnitureMenu();
    furnitureEditControlPanel = Nuvo::Res::Instantiate("Prefabs/Myroom/" + panelName, node);
    pinnedTo = trans;
    fromPin = at + offsetPx - SetPos(trans.Position());
    OnLateUpdate();
}

void FloatingFurnitureMenu::OnLateUpdate() {
    if (!furnitureEditControlPanel || !pinnedTo || !engine::Camera::Main()) return;
    const float scale = furnitureEditControlPanel->Get<engine::Canvas>()->Scale();
    const Vec2 at = SetPos(pinnedTo->Position()) + fromPin;
    furnitureEditControlPanel->Find("Menu")->GetRect()->SetAnchoredPosition(at * (1 / scale));
}
