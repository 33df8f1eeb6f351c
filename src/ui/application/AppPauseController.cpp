/*
 * Decides when the screen stays lit and what happens when the player comes back to the app. The
 * constructor connects to scene changes and to the device's pause signal, and both lead to
 * ApplySleep. On a return the dialog of the new day goes first, and BackGroundUpdate asks the
 * server for news only if that dialog does not stand.
 */
#include "ui/application/AppPauseController.h"

#include "engine/device/Device.h"
#include "engine/scene/Scenes.h"
#include "frame/Run.h"
#include "frame/SceneName.h"
#include "frame/log/GDebug.h"
#include "protocol/GameModel.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

void AppSettingController::BackGroundUpdate() {
    auto* model = API::ZQGameModel::GetInstance();
    // Each pointer is reached through the one before it, so the order of these tests matters.
    if (!model || !model->UpdateInfo || !model->UpdateInfo->Player || !TutorialManager::IsEndAllStep()) return;
    const std::string& scene = The<engine::Scenes>().ActiveName();
    for (auto without : {ESceneName::SPLASH, ESceneName::START, ESceneName::DOWNLOADING})
        if (scene == SceneName::GetSceneName(without)) return;
    engine::InScope in(Run::Current().scope);
    API::ZQApiLogic::Get<API::SystemInfoLogic>([] { PanelController::UpdatePanel(); })->Send();
}

AppPauseController::AppPauseController() {
    // The signals tell only of changes, so the first value is set by hand.
    ApplySleep();
    The<engine::Scenes>().activeChanged.Connect(scope, [this](auto&) { ApplySleep(); });
    The<engine::Device>().paused.changed.Connect(scope, [this](bool paused) {
        GDebug::Info.Log(paused ? "バックグラウンドへ行く" : "アプリに戻ってきた");
        if (paused) return;
        ApplySleep();
        if (!The<UiHooks>().nextDayPopup()) AppSettingController::BackGroundUpdate();
    });
}

void AppPauseController::SetNeverSleep(bool on) {
    isNeverSleep = on;
    ApplySleep();
}

void AppPauseController::ApplySleep() {
    // One reason is enough: clearing the flag during REVANE still leaves the screen lit, because
    // the scene's own term stays true.
    bool awake = isNeverSleep;
    for (auto scene : {ESceneName::SPLASH, ESceneName::DOWNLOADING, ESceneName::REVANE, ESceneName::GACHA_ANIMATION})
        awake |= The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(scene);
    The<engine::Device>().staysAwake.Set(awake);
}

}  // namespace ZQ
