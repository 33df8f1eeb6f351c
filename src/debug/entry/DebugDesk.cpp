#include "debug/entry/DebugDesk.h"

#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using Nuvo::SceneManagement::SceneSwitcherInfo;
using Nuvo::UI::PanelController;

DESCRIBE_LAYOUT(DebugDesk, Component, FIELDS(), ACTIONS(Open, Return))

static void HideHub() { engine::The<HubHooks>().setPanelActive(false); }

// The hub comes back behind each panel that closes, and would take the taps.
void DebugDesk::OnStart() {
    HideHub();
    if (PanelController::IsActive()) PanelController::CurrentPanel().Connect(*this, [](auto) { HideHub(); });
}

void DebugDesk::Open(std::string scene) { SceneSwitcherInfo(std::move(scene)).Play(); }

void DebugDesk::Return() { SceneSwitcherInfo::Return().Play(); }

}  // namespace ZQ
