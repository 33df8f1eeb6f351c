#include "debug/entry/DebugDesk.h"

#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using Nuvo::SceneManagement::SceneSwitcherInfo;

DESCRIBE_LAYOUT(DebugDesk, Component, FIELDS(), ACTIONS(Open, Return))

void DebugDesk::OnStart() { engine::The<HubHooks>().setPanelActive(false); }

void DebugDesk::Open(std::string scene) { SceneSwitcherInfo(std::move(scene)).Play(); }

void DebugDesk::Return() { SceneSwitcherInfo::Return().Play(); }

}  // namespace ZQ
