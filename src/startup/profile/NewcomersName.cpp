#include "startup/profile/NewcomersName.h"

#include "content/PlayerState.h"
#include "protocol/tutorial/TutorialManager.h"
#include "startup/profile/UserRegistPanel.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::UserRegist {

Task<> AskNewcomersName() {
    if (!PlayerState().Player || !PlayerProfile().Name.empty()) co_return;
    if (!Tutorial::TutorialManager::IsEndAllStep()) co_return;  // the last lesson asks
    const Nuvo::BackKeyController::Block block;
    {
        InputGuard guard;  // the hub is to be seen already
        co_await engine::Until([] {
            return !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() && !PanelController::IsLongLoading();
        });
        co_await engine::Seconds{0.6};
    }
    co_await engine::FromCallback([](engine::Callback<> registered) {
        PanelController::Show<UserRegistPanel>([registered](Ref<UserRegistPanel> panel) {
            if (panel) panel->SetEndCallBack([registered] { registered(); });
        });
    });
}

}  // namespace ZQ::UserRegist
