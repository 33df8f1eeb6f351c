#include "ui/scenes/QuietMoment.h"

#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

bool QuietMoment::IsNow() {
    return PanelController::IsActiveLayer() && !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() &&
           !PanelController::IsLongLoading();  // the curtain still opens when the change is over
}

bool QuietMoment::IsOverHub() {
    const auto hub = engine::The<HubHooks>().panel;
    return IsNow() && (!hub || PanelController::Find(hub));
}

}  // namespace ZQ
