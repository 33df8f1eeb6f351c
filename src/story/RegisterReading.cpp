/*
 * Wires the stories into the rest of the game: lookups for the content code, the components that
 * play scenarios, and the archive with its ways in. Nothing is played or shown at this point;
 * RegisterReading runs three steps that hand over types, template paths and callbacks to be called
 * later.
 */
#include "story/RegisterReading.h"

#include "content/Hooks.h"
#include "content/TemplatePaths.h"
#include "story/StoryIcon.h"
#include "story/StoryUtility.h"
#include "story/archive/MemorysChapterPlayDlg.h"
#include "story/archive/MemorysFilterDlg.h"
#include "story/archive/MemorysLockDialogs.h"
#include "story/archive/MemorysPanel.h"
#include "story/drama/StoryTransition.h"
#include "story/scenario/CRevaneButtons.h"
#include "story/scenario/CRevaneCanvasBoot.h"
#include "story/scenario/CRevaneLoader.h"
#include "story/scenario/CRevanePlanerParams.h"
#include "story/scenario/CRevaneReceivers.h"
#include "story/scenario/CRevaneRootSettings.h"
#include "story/scenario/SplitScenarioController.h"
#include "story/sound/CueForRevane.h"
#include "story/title/StoryTitle.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Story {

static engine::ComponentTypes& Types() { return engine::The<engine::ComponentTypes>(); }

static void RegisterLookups() {
    // The content code asks about stories and episodes through these hooks, each of which passes
    // its row straight on to StoryUtility.
    auto& content = engine::The<ContentHooks>();
    content.IsHaveStory = [](const MStory& story) { return StoryUtility::IsHave(story); };
    content.IsReadStory = [](const MStory& story) { return StoryUtility::IsRead(story); };
    content.IsViewStory = [](const MStory& story) { return StoryUtility::IsView(story); };
    content.IsLockEpisode = [](const MStoryEpisode& episode) { return StoryUtility::IsLock(episode); };
    TemplatePaths::Add<StoryIcon>("Common/Icon/StoryIcon");
    ResIcon::AddKind<StoryIcon>(EResourceType::Story);
}

static void RegisterScenarios() {
    using namespace RevaneCustom;
    engine::novel::RegisterNovel();
    Types()
        .Add<CRevaneRootSettings, CRevaneMain, CRevaneMessageWindow, CRevaneAutoButton, CRevaneButtonActivator,
             CRevaneHideOtherButtons, CRevaneReceiveSendMessage, CRevaneLoader, CRevaneCanvasBoot,
             CRevane::CCharacterGrayOutControllerRecieveMessage, CRevane::CRevanePlanerParams, SplitScenarioController,
             CueForRevane>();
    // Both titles serve as loading screens: StoryController enters a story behind IfStoryTitle if
    // its episode is_original, and otherwise behind StoryTitle.
    TemplatePaths::Add<StoryTitle>("Adv/StoryTitle");
    TemplatePaths::Add<IfStoryTitle>("Adv/IfStoryTitle");
    // The player is looked up anew at each call, so none has to exist when this is registered;
    // without one the answer is false.
    StoryTransition::IsScenarioLoading() = [] {
        const auto player = FindPlayer();
        return player && player->IsLoading();
    };
}

static void RegisterArchive() {
    using namespace Memorys;
    Types().Add<MemorysCell, MemorysChapterCell>();
    TemplatePaths::Add<MemorysPanel>("Memorys/MemorysPanel");
    TemplatePaths::Add<MemorysFilterDlg>("Memorys/MemorysFilterDlg");
    TemplatePaths::Add<MemorysChapterPlayDlg>("Memorys/MemorysChapterPlayDlg");
    TemplatePaths::Add<MemorysChallangeLockDialog>("Memorys/MemorysChallangeLockDialog");
    TemplatePaths::Add<MemorysEventLockDialog>("Memorys/MemorysEventLockDialog");
    engine::The<HubHooks>().open[EMainMenuButton::CollectionStory] = [] {
        // The music is asked for in the callback given to Show, not when the button's action
        // begins.
        PanelController::Show<MemorysPanel>([](auto) { engine::The<UiHooks>().playSound("bgm_collection"); });
    };
    // A jump hands over two numbers; only the first, the series, is used here.
    JumpController::Register(EJump::Memorys, [](int series, int) { return MemorysPanel::Open(series); });
}

void RegisterReading() {
    RegisterLookups();
    RegisterScenarios();
    RegisterArchive();
}

}  // namespace ZQ::Story
