/*
 * Three tests that build on one another, from IsSceneThere through IsNow to IsOverHub.
 */
#include "ui/scenes/QuietMoment.h"

#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

bool QuietMoment::IsSceneThere() {
    return PanelController::IsActiveLayer() && !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching();
}

bool QuietMoment::IsNow() { return IsSceneThere() && !PanelController::IsLongLoading(); }

bool QuietMoment::IsOverHub() {
    const auto hub = engine::The<HubHooks>().panel;
    // While the hook holds no hub panel, IsNow alone decides.
    return IsNow() && (!hub || PanelController::Find(hub));
}

}  // namespace ZQ
