/*
 * Turns a finger's touch into bubble pops while the hub is the current panel. Start-up opens the
 * hub and keeps the main camera; from then on each update reads touch 0, casts a ray from it into
 * the scene and pops the bubble it meets. SceneInputBlock carries the sweep from the press to the
 * lift.
 */
#include "town/TownUiController.h"

#include "ai/scene/BaseSceneController.h"
#include "engine/canvas/Input.h"
#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Town {

DESCRIBE_LAYOUT(TownUiController, OrvelUI::OrvelUISceneController, FIELDS(), ACTIONS())

void TownUiController::OnStart() {
    StartOrvelUI();
    Go(displayEntryPanels());
    GDebug::Important.Log("TownUiController.WatchBubblePops()");
    camera = engine::Camera::Main();
}

Task<> TownUiController::displayEntryPanels() {
    GDebug::Important.Log("TownUicontroller.displayEntryPanels");
    // A null panel leaves the flag as it was; a panel of another type than the hub turns popping
    // off.
    PanelController::CurrentPanel().Connect(*this, [this](Ref<Nuvo::UI::BaseViewPanel> panel) {
        if (panel) allowBubblePop = dynamic_cast<ZQMainMenuPanel*>(panel.Get());
    });
    co_await ZQMainMenuPanel::Enter(MenuMode::Town);
}

// Bubbles are drawn over everything, so nothing hides them from a finger either.
Ref<MaterialBubble> TownUiController::BubbleAt(engine::Vec2 pixel) const {
    for (auto& hit : engine::RaycastAll(camera->ToRay(pixel)))
        if (hit.node->tag == BUBBLE_TAG &&
            !ProductionService::Instance().IsClaimed(hit.node->Get<MaterialBubble>()->ProductionInfo()))
            return hit.node->Get<MaterialBubble>();
    return nullptr;
}

// A sweep begins on a bubble, and keeps the camera and the buildings from the finger until it is lifted.
void TownUiController::OnUpdate() {
    const engine::Touch* touch = engine::The<engine::Input>().Find(0);
    if (!touch || !touch->IsDown() || !camera) {
        SceneInputBlock = false;
        touched = nullptr;
        return;
    }
    const bool isPress = touch->phase == engine::TouchPhase::Began;
    // A press has to get past the block of SceneSetUp. Later frames of the touch need
    // SceneInputBlock, which the press sets when it meets a bubble, so a sweep that starts beside
    // one pops nothing.
    if (!allowBubblePop || !(isPress ? !SceneSetUp::IsBlock() : SceneInputBlock)) return;
    const auto bubble = BubbleAt(touch->position);
    if (isPress) SceneInputBlock = bool(bubble);
    if (bubble && touched != bubble->ProductionInfo()) {
        touched = bubble->ProductionInfo();
        bubble->Pop();
    }
}

}  // namespace ZQ::Town
