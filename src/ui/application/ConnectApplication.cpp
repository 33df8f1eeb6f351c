/*
 * Joins the hooks of the protocol, record and interface layers to the functions that restart,
 * download and ask, so that those layers need not know them. The hooks hold static functions or
 * lambdas without captures, so no object has to outlive them. OfferRestart is the shared way to
 * ask for a restart, used for a new day and for a failed scene switch.
 */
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
#include "ui/panels/PanelController.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/scenes/AutoSceneLoad.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ {

using engine::The;
using Tutorial::TutorialManager;

// As a question, which nothing covers, sweeps away or holds up: no overlay, no loading screen, no screen that hangs.
static void OfferRestart(const char* textKey) {
    The<ProtocolHooks>().AskAboutError(
        {.msg = Localized(textKey),
         .buttons = {{EBtnSprite::GOLD, Localized("ReStart"), AppSettingController::ReStart}}});
}

void ConnectApplication() {
    The<engine::ComponentTypes>().Add<ZQAutoSceneLoad>();
    auto& protocol = The<ProtocolHooks>();
    protocol.ReStart = AppSettingController::ReStart;
    protocol.Store = AppSettingController::Store;
    // A story or a draw would go on over the download. A new start leads there as well.
    protocol.ToInDownload = [] {
        QuietMoment::IsSceneThere() ? AppSettingController::ToInDownload() : AppSettingController::ReStart();
    };
    protocol.ShowNextDayDialog = [] { OfferRestart("NextDayPopupText"); };
    The<RecordHooks>().forgetTasks = [] {
        // Deleting comes first, so that the version check, which Boot also makes, runs against the
        // emptied record.
        PersistentUserTask::Delete();
        PersistentUserTask::CheckApplicationVersion();
    };
    auto& ui = The<UiHooks>();
    ui.isTutorialOver = TutorialManager::IsEndAllStep;
    ui.nextDayPopup = [] {
        // The chain stops at the first false, and NextDayPopup is last because it is the call that
        // shows the dialog. With unsaved input or an open question it is never reached, and the
        // false result lets AppPauseController go on to BackGroundUpdate.
        return TimeUtilityDataController::IsNextDays() && QuietMoment::IsSceneThere() && !UnsavedInput::IsAnywhere() &&
               !PanelController::HasQuestion() && TimeUtilityDataController::NextDayPopup();
    };
    ui.askToQuit = AppSettingController::AppQuit;
    ui.deleteDownloads = [] {
        Nuvo::AssetBundleManager::CacheClearAssetBundle();
        Nuvo::IO::Downloader::CleanCacheFiles(true);
    };
    ui.offerRestart = [] { OfferRestart("SceneSwitchFailed"); };
}

}  // namespace ZQ
