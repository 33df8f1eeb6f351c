/*
 * Puts an instance into the home room each time that scene has loaded, and lets the instance ask
 * for a name as soon as it starts. Open only subscribes to the signal, so it has to run before the
 * room is loaded.
 */
#include "startup/profile/HomeEntrance.h"

#include "content/PlayerState.h"
#include "content/Res.h"
#include "engine/scene/Scenes.h"
#include "frame/SceneName.h"
#include "startup/profile/UserProfilePanel.h"
#include "startup/profile/UserRegistPanel.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

DESCRIBE_LAYOUT(HomeEntrance, Nuvo::UI::UIComponent, FIELDS(), ACTIONS(OnProfile))

void HomeEntrance::Open() {
    auto& scenes = engine::The<engine::Scenes>();
    scenes.loaded.Connect(scenes, [&scenes](const std::string& name) {
        // The signal reports each loaded scene by name; the others pass without effect.
        if (name == SceneName::GetSceneName(ESceneName::NELIA_ROOM))
            Nuvo::Res::Instantiate<HomeEntrance>(scenes.Find(name));
    });
}

void HomeEntrance::OnProfile() { PanelController::Show<UserProfile::UserProfilePanel>(); }

// Nobody lives here without a name. The question comes once the room has been seen.
Task<> HomeEntrance::Welcome() {
    if (!PlayerState().Player || !PlayerProfile().Name.empty()) co_return;
    // Lives in the coroutine's frame, so the back key stays blocked through the waiting and the
    // question, until the registration has called back.
    const Nuvo::BackKeyController::Block block;
    co_await engine::Until([] {
        return !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() && !PanelController::IsLongLoading();
    });
    co_await engine::Seconds{0.6};
    co_await engine::FromCallback([](engine::Callback<> registered) {
        PanelController::Show<UserRegist::UserRegistPanel>([registered](Ref<UserRegist::UserRegistPanel> panel) {
            if (panel) panel->SetEndCallBack([registered] { registered(); });
        });
    });
}

}  // namespace ZQ
