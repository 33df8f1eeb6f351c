#include "content/assets/AssetBundleManager.h"
#include "content/io/Downloader.h"
#include "engine/scene/ComponentTypes.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "protocol/Hooks.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/scenes/AutoSceneLoad.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

void ConnectApplication() {
    The<engine::ComponentTypes>().Add<ZQAutoSceneLoad>();
    auto& protocol = The<ProtocolHooks>();
    protocol.ReStart = AppSettingController::ReStart;
    protocol.Store = AppSettingController::Store;
    protocol.ToInDownload = AppSettingController::ToInDownload;
    protocol.ShowNextDayDialog = [] {
        DialogController::Simple::Show(Localized("NextDayPopupText"), {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"),
                                                                                 AppSettingController::ReStart)});
    };
    The<RecordHooks>().forgetTasks = [] {
        PersistentUserTask::Delete();
        PersistentUserTask::CheckApplicationVersion();
    };
    auto& ui = The<UiHooks>();
    ui.isTutorialOver = TutorialManager::IsEndAllStep;
    ui.nextDayPopup = TimeUtilityDataController::NextDayPopup;
    ui.askToQuit = AppSettingController::AppQuit;
    ui.deleteDownloads = [] {
        Nuvo::AssetBundleManager::CacheClearAssetBundle();
        Nuvo::IO::Downloader::CleanCacheFiles(true);
    };
    // As a question, which nothing covers or holds up: no overlay, no loading screen, no screen that hangs.
    ui.offerRestart = [] {
        The<ProtocolHooks>().AskAboutError(
            {.msg = Localized("SceneSwitchFailed"),
             .buttons = {{EBtnSprite::GOLD, Localized("ReStart"), AppSettingController::ReStart}}});
    };
}

}  // namespace ZQ
