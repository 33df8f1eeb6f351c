/*
 * Starts the two scenes of the demo and leads from the home panel to the shelf, the bottles, the
 * beach or a short rest. The town clears the panels, shows the home panel and then starts the
 * sign-in; the beach clears them again. Travel in both directions goes through the scene switcher.
 */
#include "debug/samples/demo/Scenes.h"

#include "debug/samples/demo/BottlePanel.h"
#include "debug/samples/demo/ShelfPanel.h"
#include "master/Localized.h"
#include "protocol/requests/SignIn.h"
#include "ui/dialogs/DialogController.h"
#include "ui/loading/ApiLoading.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::Demo {

using Nuvo::SceneManagement::SceneSwitcher;
using Nuvo::SceneManagement::SceneSwitcherInfo;

DESCRIBE_LAYOUT(TownScene, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(BeachScene, Component, FIELDS(), ACTIONS(OnReturn))
DESCRIBE_LAYOUT(HomePanel, Nuvo::UI::ViewPanel, FIELDS(), ACTIONS(OnShelf, OnBottles, OnTravel, OnRest))

void TownScene::OnStart() {
    PanelController::Init();
    PanelController::Clean(true);
    // Comes after Clean, which could otherwise take the new panel away too.
    PanelController::Show<HomePanel>();
    Go(API::SignInWithoutTitle());
}

void BeachScene::OnStart() { PanelController::Clean(true); }

void BeachScene::OnReturn() {
    // A tap during a running switch is ignored, so two journeys never overlap from here.
    if (!SceneSwitcher::Instance().IsSwitching()) SceneSwitcherInfo::Return().Play();
}

void HomePanel::OnShelf() { PanelController::Show<ShelfPanel>(); }
void HomePanel::OnBottles() { PanelController::Show<BottlePanel>(); }

void HomePanel::OnTravel() {
    if (SceneSwitcher::Instance().IsSwitching()) return;
    SceneSwitcherInfo("DemoBeach").Play();
}

void HomePanel::OnRest() { Go(Rest()); }

Task<> HomePanel::Rest() {
    PanelController::Toggle<ZQ::Loading::ApiLoading>(true);
    co_await engine::Seconds{1.5};
    // The loading display goes before the dialog comes, so the two do not overlap.
    PanelController::HideShortLoading();
    DialogController::Simple::Show(Localized("DemoRested"));
}

}  // namespace ZQ::Demo
