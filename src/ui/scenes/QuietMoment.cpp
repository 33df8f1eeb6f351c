#include "ui/scenes/QuietMoment.h"

#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

bool QuietMoment::IsNow() {
    return PanelController::IsActiveLayer() && !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching();
}

}  // namespace ZQ
