#include "startup/profile/NewcomersName.h"

#include "content/PlayerState.h"
#include "protocol/tutorial/TutorialManager.h"
#include "startup/profile/UserRegistPanel.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::UserRegist {

static bool IsNameless() { return PlayerState().Player && PlayerProfile().Name.empty(); }

// The hub is to be seen already.
static Task<> Pause() {
    InputGuard guard;
    co_await engine::Until([] {
        return !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() && !PanelController::IsLongLoading();
    });
    co_await engine::Seconds{0.6};
}

// False when the panel was lost to a fault, or did not come.
static Task<bool> Ask() {
    try {
        co_await engine::FromCallback([](engine::Callback<> registered) {
            PanelController::Show<UserRegistPanel>([registered](Ref<UserRegistPanel> panel) {
                if (panel) panel->SetEndCallBack([registered] { registered(); });
            });
        });
    } catch (const engine::CutOffError&) {
        co_return false;
    }
    co_return true;
}

Task<> AskNewcomersName() {
    if (!IsNameless() || !Tutorial::TutorialManager::IsEndAllStep()) co_return;  // the last lesson asks
    const Nuvo::BackKeyController::Block block;
    do co_await Pause();
    while (IsNameless() && !co_await Ask());
}

}  // namespace ZQ::UserRegist
