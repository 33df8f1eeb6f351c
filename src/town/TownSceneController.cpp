/*
 * On start it publishes itself through TownManager, initialises the panel before connecting the
 * hub's refresh signal to it, and gives the effect its parent before the effect is shown.
 */
#include "town/TownSceneController.h"

#include "menu/hub/ZQMainMenuPanel.h"
#include "town/panel/TownPanel.h"
#include "town/sky/TownCardAndBirthdayEffectController.h"

namespace ZQ {

DESCRIBE_LAYOUT(TownSceneController, Nuvo::UI::UIComponent, FIELDS(m_effectController, m_townPanel, m_effectParent),
                ACTIONS())

void TownSceneController::OnStart() {
    TownManager::Instance().TownScene = this;
    m_townPanel->Init();
    ZQMainMenuPanel::Refreshed().Connect(*this, [this] { m_townPanel->Refresh(); });
    m_effectController->EffectParent = m_effectParent;
    m_effectController->ShowEffect();
}

}  // namespace ZQ
