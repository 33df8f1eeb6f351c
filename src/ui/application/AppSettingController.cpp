/*
 * Takes the game from boot to its first panel, and from there into the home room or the download.
 * OnCreate boots the model, tables and input before OnStart sets up the panels. ToInGame switches
 * scenes with InitializeGame as the starting step, while ToInDownload falls back to ToInGame when
 * no download screen is hooked in.
 */
#include "ui/application/AppSettingController.h"

#include "content/assets/AssetBundleManager.h"
#include "content/gameassets/BundleCache.h"
#include "engine/device/Device.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/PlayerSkillService.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/application/AppPauseController.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"
#include "ui/touch/TapAndSwipe.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

DESCRIBE_LAYOUT(AppSettingController, Component, FIELDS(), ACTIONS())

// ---- boot ----

void AppSettingController::OnCreate() { Boot(); }

void AppSettingController::Boot() {
    API::ZQGameModel::Create();
    The<engine::Device>().frameRate = 60;
    GameEngine::Res::BundleCache::Clear();
    MasterDataManage::InitAllCSV(false);
    The<TapAndSwipe>();
    The<Nuvo::BackKeyController>();
    PersistentUserTask::CheckApplicationVersion();
    PersistentUserOptionSetting::ReLoad();  // what was tried and never saved ends with the run
}

void AppSettingController::OnStart() {
    PanelController::Init(true);
    // Called for its effect: the constructor connects itself to the device and the scenes.
    The<AppPauseController>();
    The<UiHooks>().showFirstPanel();
}

// ---- into the game ----

Task<> AppSettingController::InitializeGame() {
    // The argument is true while the tutorial is unfinished, whereas Boot passes false, so the
    // tables are loaded anew here.
    MasterDataManage::InitAllCSV(!TutorialManager::IsEndAllStep());
    // Listeners run after the tables are loaded and before the panels are cleaned and the skills
    // are awaited.
    The<Life>().InitializeGame.Emit();
    PanelController::Clean(true);
    co_await PlayerSkillService::Instance().Init();
}

void AppSettingController::ToInGame() {
    if (!API::ZQGameModel::GetInstance()->isSignedIn) return ReStart();  // signing in had demanded the download
    TimeUtilityDataController::Instance().ConfigUpdate();
    Nuvo::AssetBundleManager::ReLoadConfig();
    SceneSwitch(ESceneName::NELIA_ROOM)
        .OnStart(InitializeGame)
        .OnComplete([] { The<UiHooks>().playSound("bgm_home"); })
        .Play();
}

void AppSettingController::ToInDownload() {
    GDebug::Important.Log("----- ToInDownload -----");
    // Only a reference here, but the lambda below captures the function by value, so the later
    // callback does not depend on the hook staying set.
    auto& show = The<UiHooks>().showDownloadingPanel;
    if (!show) return ToInGame();
    SceneSwitch(ESceneName::DOWNLOADING)
        .OnComplete([show] {
            PanelController::Clean(true);  // the player may have been anywhere
            show();
        })
        .BlockHideLoading()
        .Play();
}

}  // namespace ZQ
