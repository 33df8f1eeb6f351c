/*
 * Makes the components and panel templates of the developer tools known to the engine, from one
 * entry point. RegisterDebug adds a few samples, then the tools, then the trial scenes, and last
 * calls the demos that register themselves. Component types go into the one shared ComponentTypes,
 * panels by type and template path into TemplatePaths.
 */
#include "debug/Register.h"

#include "content/TemplatePaths.h"
#include "debug/entry/DebugDesk.h"
#include "debug/entry/EntryButtons.h"
#include "debug/layouts/LayoutGallery.h"
#include "debug/menu/ZQDebugPanel.h"
#include "debug/profiler/ZQDebugProfiler.h"
#include "debug/samples/ActionTestScripts.h"
#include "debug/samples/Brook.h"
#include "debug/samples/Kitchen.h"
#include "debug/samples/Market.h"
#include "debug/samples/Places.h"
#include "debug/samples/Playground.h"
#include "debug/samples/Seeds.h"
#include "debug/samples/demo/Demo.h"
#include "debug/scenes/DataDemos.h"
#include "debug/scenes/JYTest.h"
#include "debug/scenes/SoundTest.h"
#include "debug/scenes/TableDemos.h"
#include "debug/scenes/WorldDemos.h"
#include "debug/scenes/display/DisplayManager.h"
#include "engine/scene/ComponentTypes.h"

static engine::ComponentTypes& Types() { return engine::The<engine::ComponentTypes>(); }

static void RegisterTools() {
    using namespace ZQ;
    // EntryButtons opens these two panels by type alone, so the path to their template is given
    // here.
    TemplatePaths::Add<ZQDebugPanel>("Debug/ZQDebugPanel", true);
    TemplatePaths::Add<ZQDebugProfiler>("Debug/ZQDebugProfiler", true);
    Types().Add<DebugList, DebugDesk, DebugiPhoneX, DebugSettings, ZQDebugStageSwitch, ZQUIDebug, DEV::DebugIP>();
    Types()
        .Add<DebugPanelBtn, DebugProfilerBtn, DebugUserDelete, DebugRevaneBtn, DebugKyaragekiBtn,
             Tutorial::DebugTutorialCompleteButtonView>();
    Types()
        .Add<ZQDebugRank, ZQDebugTaskComplete, ZQDebugCharacter, ZQDebugFriend, ZQDebugEffectPanel,
             ZQDebugIllustCardEnhance, ZQDebugMissionPanel, ZQDebugIconPanel, ZQDebugIconPanelCell,
             ZQDebugOutLineSlider, ZQDebugProfilerFps, ZQDebugProfilerMemory>();
}

// The namespaces are opened inside the function, so that their short names do not mix with those
// of RegisterTools. Types that lie outside them are written out, as
// QH::DemoDownloadImage::DemoDownloader is.
static void RegisterTrials() {
    using namespace Demo::QH;
    using namespace QH::DemoTable;
    using namespace ZQ::DemoVariableTableView;
    using namespace ZQ::JYTEST;
    ZQ::TemplatePaths::Add<TestPanel>("Debug/TestPanel", true);
    Types().Add<JYTest, ListNode, ListNodeCell, TestBatching, TestTab, CardAnimTest>();
    Types()
        .Add<DemoQHSoundTest, DemoQHSoundTestItem, DemoQHMaster, QHDemoIcon, QHDemoIconCell, TestApi, ColorFromHex>();
    Types().Add<DemoTableViewMain, DemoTableViewCell, DemoVariableTableViewMain, DemoVariableTableViewCell>();
    Types().Add<QH::DemoDownloadImage::DemoDownloader, QHDemo::IAP::ZQDemoIAP>();
    Types().Add<Display::DisplayManager, Display::ModelAnimationClipDisplay>();
}

void RegisterDebug() {
    Types().Add<ZQ::KitchenSample, ZQ::DishCell, ActionTestScripts, sat, Seeds>();
    RegisterTools();
    RegisterTrials();
    // From here on the types are listed by the Register functions of the demos, not in this
    // function.
    ZQ::Demo::LayoutGallery::Register();
    ZQ::Demo::MarketScene::Register();
    ZQ::Demo::Playground::Register();
    ZQ::Demo::Register();
    ZQ::Demo::RegisterPathDemos();
    ZQ::Demo::RegisterPlaces();
}
