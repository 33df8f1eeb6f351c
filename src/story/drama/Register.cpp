/*
 * Makes the drama's components, templates and backdrops known to the engine, and ties two steps to
 * the life of the application: the characters' Init when the game is initialised, and the removal
 * of the story engine at the end.
 */
#include "story/drama/Register.h"

#include "content/TemplatePaths.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/StoryTransition.h"
#include "story/drama/character/KyaragekiCharacter.h"
#include "story/drama/character/PumoShadow.h"
#include "story/drama/character/StoryUnit.h"
#include "story/drama/panel/Bamensha.h"
#include "story/drama/panel/Fukidashi.h"
#include "story/drama/panel/KyaragekiPanel.h"
#include "story/drama/panel/LocationDisplay.h"
#include "story/drama/stage/Backdrops.h"
#include "story/drama/stage/StorySceneManager.h"
#include "story/drama/stage/WipeImage.h"
#include "ui/application/AppSettingController.h"

using namespace ZQ;
using engine::The;

void RegisterDrama() {
    auto& components = The<engine::ComponentTypes>();
    components.Add<StoryEngine, StorySceneManager, Story::PumoShadow, Graywick::AI::StoryUnit>();
    components.Add<Fukidashi, Bamensha, LocationDisplay, WipeImage>();
    TemplatePaths::Add<KyaragekiPanel>("Kyarageki/KyaragekiPanel");
    TemplatePaths::Add<StoryTransition>("Adv/StoryTransition", true);
    Story::RegisterBackdrops();

    auto& life = The<AppSettingController::Life>();
    life.InitializeGame.Connect(The<engine::Loop>(), Story::KyaragekiCharacter::Init);
    life.Ending.Connect(The<engine::Loop>(), [] {
        // The engine's node is kept across scene changes, so it has to be destroyed here. Before
        // the first drama there is none.
        if (const auto story = StoryEngine::Instance()) story->node->Destroy();
    });
}
