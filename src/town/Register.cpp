/*
 * Makes the town's component classes known to the engine's shared type table and fills the card
 * hook, so that other code can ask for the card effect without including the town.
 */
#include "town/Register.h"

#include "cards/Hooks.h"
#include "engine/scene/ComponentTypes.h"
#include "town/TownController.h"
#include "town/TownSceneController.h"
#include "town/TownUiController.h"
#include "town/buildings/TownBuilding.h"
#include "town/buildings/TreeBatching.h"
#include "town/buildings/UITownBuilding.h"
#include "town/panel/TownBubbleManager.h"
#include "town/panel/TownPanel.h"
#include "town/panel/WorldPin.h"
#include "town/sky/Drifting.h"
#include "town/sky/TownCardAndBirthdayEffectController.h"

using namespace ZQ;
using namespace ZQ::Town;

void RegisterTown() {
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<TownController, TownSceneController, TownUiController, TownCardAndBirthdayEffectController, Drifting>();
    types.Add<TownBuilding, UITownBuilding, TreeBatching>();
    types.Add<TownPanel, TownFacility, TownFacilityButton, TownBubbleManager, TownBubble, WorldPin>();
    engine::The<CardHooks>().showTownCardEffect = [] {
        // The scene is looked up at each call, not when the hook is set; while there is no town,
        // the call does nothing.
        if (const auto town = TownManager::Instance().TownScene) town->EffectController()->ShowEffect();
    };
}
