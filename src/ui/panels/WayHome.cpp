#include "ui/panels/WayHome.h"

#include "engine/core/Loop.h"
#include "engine/scene/Scenes.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace Nuvo::UI {

namespace {

enum class Outlook { Open, Home, Stranded };

bool IsAtRest(const ScreenStack& stack) {
    return !stack.IsBusy() && !PanelController::IsSendApi() && !PanelController::HasQuestion() &&
           !SceneManagement::SceneSwitcher::Instance().IsSwitching();
}

Outlook Look(const ScreenStack& stack) {
    using enum ZQ::ESceneName;
    const auto scene = ZQ::SceneName::GetEScene(engine::The<engine::Scenes>().ActiveName());
    if (scene == START) return Outlook::Home;  // the title has its own button; scenes for developers count as it
    if (!IsAtRest(stack)) return Outlook::Open;
    // Other scenes, and the lessons, are led from screen to screen: nobody knows how they go on without this one.
    if ((scene != NELIA_ROOM && scene != NELIA_TOWN2D) || !UiSlots().isTutorialOver()) return Outlook::Stranded;
    const auto& screens = stack.Records();
    if (!screens.empty() && !screens.back().m_Type->isMaster) return Outlook::Open;
    return ZQ::HubSlots().isPanelActive() ? Outlook::Home : Outlook::Stranded;
}

}  // namespace

WayHome::WayHome(PanelRoot& r) : scope(r.scope), root(r) {}

void WayHome::ScreenWasLost() {
    if (!std::exchange(isWatching, true)) Go(Watch());
}

// A hub that slides in or out, or a screen that asks for the next one, is not judged by a single moment.
Task<> WayHome::Watch() {
    constexpr double Interval = 0.25;
    constexpr int SameLooks = 8;
    Outlook outlook = Outlook::Open;
    for (int same = 0; outlook == Outlook::Open || same < SameLooks;) {
        co_await engine::Seconds{Interval};
        const Outlook before = std::exchange(outlook, Look(root.stack));
        same = outlook == before ? same + 1 : 0;
    }
    isWatching = false;
    if (outlook == Outlook::Stranded) UiSlots().offerRestart();
}

}  // namespace Nuvo::UI
