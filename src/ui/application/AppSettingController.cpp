#include "ui/application/AppSettingController.h"

#include "content/Res.h"
#include "content/assets/AssetBundleManager.h"
#include "content/io/Downloader.h"
#include "engine/core/Loop.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/Application.h"
#include "frame/GDebug.h"
#include "frame/Run.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "frame/records/PersistentUserPresentCaution.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/PlayerSkillService.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/AutoSceneLoad.h"
#include "ui/scenes/BackKeyController.h"
#include "ui/scenes/SceneSwitcher.h"
#include "ui/touch/TapAndSwipe.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

DESCRIBE_LAYOUT(AppSettingController, Component, FIELDS(), ACTIONS())

// ---- boot ----

void AppSettingController::OnCreate() {
    API::ZQGameModel::Create();
    The<engine::Device>().frameRate = 60;
    MasterDataManage::InitAllCSV(false);
    The<TapAndSwipe>();
    The<Nuvo::BackKeyController>();
    PersistentUserTask::CheckApplicationVersion();
}

void AppSettingController::OnStart() {
    PanelController::Init(true);
    The<AppPauseController>();
    UiSlots().showFirstPanel();
}

// ---- into the game ----

static Task<> InitializeGame() {
    MasterDataManage::InitAllCSV(!TutorialManager::IsEndAllStep());
    The<AppSettingController::Life>().InitializeGame.Emit();
    PanelController::Clean(true);
    co_await PlayerSkillService::Instance().Init();
}

void AppSettingController::ToInGame() {
    TimeUtilityDataController::Instance().ConfigUpdate();
    Nuvo::AssetBundleManager::ReLoadConfig();
    SceneSwitch(ESceneName::NELIA_ROOM)
        .OnStart(InitializeGame)
        .OnComplete([] { UiSlots().playSound("bgm_home"); })
        .Play();
}

void AppSettingController::ToInDownload() {
    GDebug::Important.Log("----- ToInDownload -----");
    auto& show = UiSlots().showDownloadingPanel;
    if (!show) return ToInGame();
    SceneSwitch(ESceneName::DOWNLOADING).OnComplete(show).BlockHideLoading().Play();
}

// ---- out of it ----

void AppSettingController::ReStart() {
    if (std::exchange(The<Life>().isEnding, true)) return;
    GameEngine::API::APIManager::Instance().Stop();
    The<engine::Loop>().Post([] {
        The<Life>().isEnding = false;
        The<Life>().Ending.Emit();
        // The old scene goes at once: nobody may touch it, or wait for something of the run, while that ends.
        The<engine::Scenes>().Active().Destroy();
        The<engine::World>().EndFrame();
        Run::End<GameEngine::API::APIManager>();
        PanelController::Destroy();
        The<engine::World>().EndFrame();
        Run::Restart();
        Nuvo::Res::UnloadCache();
        Nuvo::IO::Downloader::Dispose();
        auto& scenes = The<engine::Scenes>();
        engine::InScope in(scenes.scope);
        Go(scenes.Load(Nuvo::SceneManagement::SceneSwitcher::startScene));
    });
}

std::string AppSettingController::GetStoreUrl() {
    std::string address = ClientConfig("StoreAndroid").ToString();
    for (std::size_t at; (at = address.find("<BundleId>")) != address.npos;)
        address.replace(at, 10, The<Application>().identifier);
    return address;
}

void AppSettingController::Store() {
    GameEngine::API::APIManager::Instance().Stop();
    The<engine::Device>().OpenAddress(GetStoreUrl());
    engine::After(Run::Current().scope, 0.5, ReStart);
}

Task<> AppSettingController::DeleteUserCache() {
    TutorialManager::Instance().SetStep(0, true);
    co_await API::Send<API::UpdateTutorialStep>(0);  // while the account is still known
    PersistentUserAuthInfo::DeleteAccount();
    PersistentUserTask::Delete();
    PersistentUserBadgeInfo::Delete();
    PersistentUserNpcTime::Delete();
    PersistentUserOptionSetting::Delete();
    PersistentUserPresentCaution::Delete();
}

void AppSettingController::AppQuit() {
    DialogController::Simple::Show(Localized("ApplicationEndConfirmationTxt"),
                                   {ParentBtn(EBtnSprite::GOLD, Localized("ApplicationEndConfirmationCancel")),
                                    ParentBtn(EBtnSprite::PINK, Localized("ApplicationEndConfirmationEnd"),
                                              [] { The<engine::Device>().Quit(); })});
}

void AppSettingController::BackGroundUpdate() {
    auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->UpdateInfo || !model->UpdateInfo->Player || !TutorialManager::IsEndAllStep()) return;
    const std::string& scene = The<engine::Scenes>().ActiveName();
    for (auto without : {ESceneName::SPLASH, ESceneName::START, ESceneName::DOWNLOADING})
        if (scene == SceneName::GetSceneName(without)) return;
    engine::InScope in(Run::Current().scope);
    API::ZQApiLogic::Get<API::SystemInfoLogic>([] { PanelController::UpdatePanel(); })->Send();
}

void ConnectApplication() {
    The<engine::ComponentTypes>().Add<ZQAutoSceneLoad>();
    auto& protocol = The<ProtocolHooks>();
    protocol.ReStart = AppSettingController::ReStart;
    protocol.Store = AppSettingController::Store;
    protocol.ToInDownload = AppSettingController::ToInDownload;
    const auto offerRestart = [](std::string text) {
        DialogController::Simple::Show(
            std::move(text), {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"), AppSettingController::ReStart)});
    };
    protocol.ShowNextDayDialog = [=] { offerRestart(Localized("NextDayPopupText")); };
    auto& ui = UiSlots();
    ui.isTutorialOver = TutorialManager::IsEndAllStep;
    ui.nextDayPopup = TimeUtilityDataController::NextDayPopup;
    ui.askToQuit = AppSettingController::AppQuit;
    ui.deleteDownloads = [] {
        Nuvo::AssetBundleManager::CacheClearAssetBundle();
        Nuvo::IO::Downloader::CleanCacheFiles(true);
    };
    ui.offerRestart = [=] { offerRestart(Localized("SceneSwitchFailed")); };
}

// ---- leaving and coming back ----

AppPauseController::AppPauseController() {
    ApplySleep();
    The<engine::Scenes>().activeChanged.Connect(scope, [this](auto&) { ApplySleep(); });
    The<engine::Device>().paused.changed.Connect(scope, [this](bool paused) {
        GDebug::Info.Log(paused ? "バックグラウンドへ行く" : "アプリに戻ってきた");
        if (paused) return;
        ApplySleep();
        if (!TimeUtilityDataController::NextDayPopup()) AppSettingController::BackGroundUpdate();
    });
}

void AppPauseController::SetNeverSleep(bool on) {
    isNeverSleep = on;
    ApplySleep();
}

void AppPauseController::ApplySleep() {
    bool awake = isNeverSleep;
    for (auto scene : {ESceneName::SPLASH, ESceneName::DOWNLOADING, ESceneName::REVANE, ESceneName::GACHA_ANIMATION})
        awake |= The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(scene);
    The<engine::Device>().staysAwake.Set(awake);
}

}  // namespace ZQ
