/*
 * Opens the material list for a tapped area of the map, and puts the town camera at a set position
 * with its movement switched off while lessons remain.
 */
#include "tutorial/overlay/TutorialTown.h"

#include "ai/camera/CameraController.h"
#include "engine/canvas/Graphic.h"
#include "production/manufacture/ManufacturePanel.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Tutorial {

DESCRIBE_LAYOUT(TutorialMapCollider, Component, FIELDS(category), ACTIONS())
DESCRIBE_LAYOUT(TutorialTownController, Component, FIELDS(startCameraPosition), ACTIONS())

void TutorialMapCollider::OnStart() {
    if (const auto graphic = node->Get<engine::Graphic>()) graphic->color.a = 0;
}

void TutorialMapCollider::OpenMaterialDialog() {
    // An area without a category ignores the tap.
    if (category == EProductionCategory::None) return;
    // Set before Show, so that the panel can find its category when it opens.
    ManufacturePanelDC::Instance().Category = category;
    PanelController::Show<ManufacturePanel>([](Ref<ManufacturePanel> panel) {
        if (panel) panel->OnCloseCallback = nullptr;
    });
}

void TutorialTownController::OnStart() {
    if (!TutorialManager::IsEndAllStep()) SetupCamera();
}

void TutorialTownController::SetupCamera() {
    const auto controller = Graywick::CameraControl::CameraController::Instance();
    // Without a controller the camera is left alone, and OnStart does not try again.
    if (!controller) return;
    controller->MoveSpeed(0);
    controller->IsPinchable(false);
    controller->Rotation().RotateSpeed = 0;
    controller->Camera()->node->SetPosition(startCameraPosition);
}

}  // namespace ZQ::Tutorial
