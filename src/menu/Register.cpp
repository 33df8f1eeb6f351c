/*
 * Connects the hub and its side screens to the rest of the program. RegisterMenu gives each panel
 * its template path and adds the component types, then puts callbacks into hook objects and the
 * jump table, through which other folders open these screens. Nothing is shown while it runs; a
 * panel or scene opens only when one of the callbacks is called.
 */
#include "menu/Register.h"

#include "cards/Hooks.h"
#include "content/TemplatePaths.h"
#include "menu/dressup/DressupPanel.h"
#include "menu/help/HelpPanel.h"
#include "menu/hub/MainMenuNotification.h"
#include "menu/hub/MenuBook.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "menu/news/NewsDetailPanel.h"
#include "menu/news/NewsPanel.h"
#include "menu/options/OptionLoopButton.h"
#include "menu/options/OptionPanel.h"
#include "protocol/Hooks.h"
#include "protocol/requests/Requests.h"
#include "room/Hooks.h"
#include "startup/profile/UserProfilePanel.h"
#include "ui/notices/JumpController.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace ZQ;
using engine::The;

// The room is entered whatever the answer: without a new one it shows what is known.
static Task<> GoToRoom() {
    // Lives in the coroutine's frame, so it is held through the wait for the answer and until the
    // scene switch has been started.
    InputGuard guard;
    co_await API::Send<API::GetRoomApiLogic>();
    SceneSwitch(ESceneName::NELIA_ROOM).Play();
}

// Has the signature that JumpController expects; the news have no use for the two numbers.
static Task<> JumpToNews(int, int) { co_await PanelController::ShowTask<News::NewsPanel>(); }

static void RegisterScreens() {
    TemplatePaths::Add<ZQMainMenuPanel>("MainMenu/MainMenu");
    TemplatePaths::Add<News::NewsPanel>("News/NewsPanel");
    TemplatePaths::Add<News::NewsDetailPanel>("News/NewsDetailPanel");
    TemplatePaths::Add<Help::HelpPanel>("Help/HelpPanel");
    TemplatePaths::Add<Option::OptionPanel>("Option/OptionPanel");
    TemplatePaths::Add<DressupPanel>("Dressup/Dressup");
    The<engine::ComponentTypes>()
        .Add<ZQMainMenuButton, MenuBook, MainMenuNotification, News::NewsCell, News::NewsDetailHeader, Help::HelpCell,
             Option::OptionSound, Option::OptionNotice, Option::OptionTextSpeed, Option::OptionPaymentSupportBtn,
             Option::OptionMovie, OptionLoopButton, DressupCostumeIconCell>();
}

static void RegisterButtons() {
    using enum EMainMenuButton;
    auto& open = The<HubHooks>().open;
    open[Configuration] = [] { PanelController::Show<Option::OptionPanel>(); };
    open[Information] = [] { PanelController::Show<News::NewsPanel>(); };
    open[Avatar] = [] { PanelController::Show<UserProfile::UserProfilePanel>(); };
    open[Town] = [] { SceneSwitch(ESceneName::NELIA_TOWN2D).Play(); };
    // Go starts the coroutine and the button's callback returns at once, without waiting for the
    // room's data.
    open[MyRoom] = [] { Go(GoToRoom()); };
    JumpController::Register(EJump::News, JumpToNews);
    The<MyRoomHooks>().showWardrobe = DressupPanel::Visit;
    The<CardHooks>().showHelp = Help::HelpPanel::Open;
}

static void FillHubHooks() {
    auto& hooks = The<HubHooks>();
    hooks.panel = &Nuvo::UI::panelOf<ZQMainMenuPanel>;
    hooks.enter = ZQMainMenuPanel::Enter;
    hooks.isPanelActive = ZQMainMenuPanel::IsPanelActive;
    hooks.setPanelActive = ZQMainMenuPanel::SetPanelActive;
    // The panel is looked up at each call, not kept, so a refresh that comes while there is no hub
    // does nothing.
    The<ProtocolHooks>().RefreshMainMenu = [] {
        if (const auto hub = PanelController::Get<ZQMainMenuPanel>()) hub->RefreshState();
    };
}

void RegisterMenu() {
    RegisterScreens();
    RegisterButtons();
    FillHubHooks();
}
