/*
 * Brings the game up in one fixed order: settings, component types and device signals first, then
 * tables and hooks, and last the coroutines that open a scene. Start does the synchronous part
 * itself and hands the opening to Load or OpenWithoutTitle, which go on after it has returned.
 * FollowDevice keeps handlers connected under the game's scope, so focus changes and quitting
 * still reach notifications and local pushes long after the start.
 */
#include "app/Game.h"

#include "ai/Register.h"
#include "cards/Register.h"
#include "content/Res.h"
#include "content/sound/SoundService.h"
#include "debug/Register.h"
#include "engine/canvas/Widgets.h"
#include "engine/core/Loop.h"
#include "engine/device/Device.h"
#include "engine/device/Reachability.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "engine/world/PlainLayout.h"
#include "frame/Application.h"
#include "frame/log/GDebug.h"
#include "frame/notification/MobileNotificationManager.h"
#include "frame/notification/PushMessagingManager.h"
#include "friends/Register.h"
#include "gacha/Register.h"
#include "layoutui/Register.h"
#include "master/MasterDataManage.h"
#include "menu/LocalPushUtility.h"
#include "menu/Register.h"
#include "production/Register.h"
#include "progression/Register.h"
#include "protocol/Hooks.h"
#include "protocol/attribution/AttributionTracking.h"
#include "protocol/requests/SignIn.h"
#include "room/Register.h"
#include "shop/Register.h"
#include "startup/Register.h"
#include "story/Register.h"
#include "town/Register.h"
#include "townsfolk/Register.h"
#include "tutorial/Register.h"
#include "ui/Register.h"
#include "ui/application/AppSettingController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/Resources.h"
#include "ui/texts/EventLocalizeText.h"

using namespace engine;
using Nuvo::LocalMobileNotification::MobileNotificationManager;

// For those who work on a scene: it finds what the title would have made ready, and a player where there is a server.
static Task<> OpenWithoutTitle(std::string scene) {
    // Needed on both ways: without a server the coroutine goes from here straight to loading the
    // scene, with no panels and no sign-in.
    ZQ::AppSettingController::Boot();
    if (!The<Application>().server.empty()) {
        PanelController::Init();
        // When the sign-in fails the coroutine ends here, and the scene is not loaded.
        if (!co_await ZQ::API::SignInWithoutTitle()) co_return;
        co_await ZQ::AppSettingController::InitializeGame();
    }
    co_await The<Scenes>().Load(scene);
}

void Game::Start(const std::string& scene) {
    Lumeria::ILog::LogOutput::Current();  // all reports go through the game's log from here on
    The<World>();
    ZQ::Sound::SoundService::InitSettings();
    AddComponents();
    // Checked after the types are registered but before device signals are connected or a
    // coroutine is started, so a wrong name leaves neither behind.
    if (!The<Scenes>().Exists(scene)) throw std::runtime_error("there is no scene " + scene);
    FollowDevice();
    Nuvo::Res::Install();
    ZQ::GiveIconsTheItemFace();
    MasterDataManage::InitAllCSV(true);
    ZQ::AttributionTracking::Instance().SetUp();
    InScope in(scope);
    Go(PushMessagingManager::Instance().Initialize());
    // Only the exact name "Start" loads directly. Any other scene takes the way round the title.
    if (scene == "Start")
        Go(The<Scenes>().Load(scene));
    else
        Go(OpenWithoutTitle(scene));
}

// Whoever leaves the game is told later what has become ready. Of a minimised window, Wayland tells only that it has
// lost the focus.
void Game::FollowDevice() {
    auto& device = The<Device>();
    // On a loss of focus the pushes are sent before OnPause(true), so the manager hears of the
    // pause when they have been handed over.
    device.focused.changed.Connect(scope, [](bool focused) {
        The<ProtocolHooks>().FocusChanged.Emit(focused);
        if (!focused) ZQ::LocalPushUtility::SendMessage();
        MobileNotificationManager::Instance().OnPause(!focused);
    });
    // The quit handler captures both references by reference. That binds to the objects
    // themselves, not to these local names, and so stays valid after this method has returned.
    auto& notifications = MobileNotificationManager::Instance();  // withdraws what the last game has left
    device.quits.Connect(scope, [&device, &notifications] {
        // Who is away keeps what is there already.
        if (device.focused.Value() || notifications.IsEmpty()) ZQ::LocalPushUtility::SendMessage();
        notifications.Register();
        notifications.iMobileNotification->Outlive();
    });
    FollowReachability(scope, The<Application>().server);
}

void Game::AddComponents() {
    auto& types = The<ComponentTypes>();
    AddWidgets(types);
    AddWorldParts(types);
    types.Add<LocalizeText, EventLocalizeText>();
    RegisterUi();
    RegisterAi();
    RegisterTownsfolk();
    RegisterStory();
    RegisterCards();
    RegisterProduction();
    RegisterRoom();
    RegisterProgression();
    RegisterGacha();
    RegisterShop();
    RegisterStartup();
    RegisterFriends();
    RegisterMenu();
    RegisterTown();
    RegisterTutorial();
    RegisterLayoutUi();
    RegisterDebug();
    // Plain assignments: they come after the Register calls and would replace whatever one of
    // those had put into these two hooks.
    The<Templates>().layOut = LayOutPlainly;
    The<Scenes>().fillEmpty = LayOutEmptyScene;
}
