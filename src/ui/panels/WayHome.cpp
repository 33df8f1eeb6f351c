#include "ui/panels/WayHome.h"

#include "engine/core/Loop.h"
#include "engine/scene/Scenes.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace Nuvo::UI {

static bool IsAtRest(const ScreenStack& stack) {
    return !stack.IsBusy() && !PanelController::IsSendApi() && !PanelController::HasQuestion() &&
           !SceneManagement::SceneSwitcher::Instance().IsSwitching();
}

WayHome::WayHome(PanelRoot& r) : scope(r.scope), root(r) {}

void WayHome::ScreenWasLost() {
    sceneOfLoss.reset();
    if (!std::exchange(isWatching, true)) Go(Watch());
}

WayHome::Outlook WayHome::Look() {
    using enum ZQ::ESceneName;
    const auto scene = ZQ::SceneName::GetEScene(engine::The<engine::Scenes>().ActiveName());
    if (scene == START) return Outlook::Home;  // the title has its own button; scenes for developers count as it
    if (!IsAtRest(root.stack)) return Outlook::Open;
    if (!sceneOfLoss) sceneOfLoss = scene;
    const bool hasHub = scene == NELIA_ROOM || scene == NELIA_TOWN2D;
    if (!hasHub && scene != sceneOfLoss) return Outlook::Open;  // the player has gone on; the hub is still to come
    // Other scenes, and the lessons, are led from screen to screen: nobody knows how they go on without this one.
    if (!hasHub || !engine::The<UiHooks>().isTutorialOver()) return Outlook::Stranded;
    const auto& screens = root.stack.Records();
    if (!screens.empty() && !screens.back().m_Type->isMaster) return Outlook::Open;
    return engine::The<ZQ::HubHooks>().isPanelActive() ? Outlook::Home : Outlook::Stranded;
}

// A hub that slides in or out, or a screen that asks for the next one, is not judged by a single moment.
Task<> WayHome::Watch() {
    constexpr double Interval = 0.25;
    constexpr int SameLooks = 8;
    Outlook outlook = Outlook::Open;
    for (int same = 0; outlook == Outlook::Open || same < SameLooks;) {
        co_await engine::Seconds{Interval};
        const Outlook before = std::exchange(outlook, Look());
        same = outlook == before ? same + 1 : 0;
    }
    isWatching = false;
    if (outlook == Outlook::Home) co_return;
    PanelController::HideLongLoading();  // the lost screen may have been the one to take it away
    engine::The<UiHooks>().offerRestart();
}

}  // namespace Nuvo::UI
