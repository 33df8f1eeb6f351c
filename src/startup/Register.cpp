/*
 * Makes the title, account and download screens known to the rest of the app. RegisterStartup
 * first runs the profile's registration, then adds component types and ties each panel or dialog
 * class to the path of its template. Last it fills two UI hooks, so that code which knows only
 * UiHooks can open the download panel or the first panel.
 */
#include "startup/Register.h"

#include "content/TemplatePaths.h"
#include "startup/account/AccountTransferDataDialog.h"
#include "startup/account/PasswordDialog.h"
#include "startup/download/DownloadingPanel.h"
#include "startup/title/StartUp.h"
#include "startup/title/StartUpEmptyPanel.h"
#include "startup/title/TermsOfServiceDialog.h"
#include "startup/variant/StartUpPanel.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/panels/PanelController.h"

void RegisterStartup() {
    using namespace ZQ::StartUp;
    RegisterProfile();
    engine::The<engine::ComponentTypes>().Add<ZQ::AppSettingController, ZQ::StartUp::StartUp, GlowImage>();
    ZQ::TemplatePaths::Add<StartUpPanel>("StartUp/StartUpPanel", true);
    ZQ::TemplatePaths::Add<StartUpEmptyPanel>("StartUp/StartUpEmptyPanel", true);
    ZQ::TemplatePaths::Add<TermsOfServiceDialog>("StartUp/TermsOfServiceDialog", true);
    ZQ::TemplatePaths::Add<TermsOfServiceScrollDialog>("StartUp/TermsOfServiceScrollDialog", true);
    ZQ::TemplatePaths::Add<AccountTransferDataDialog>("StartUp/AccountTransferDataDialog", true);
    ZQ::TemplatePaths::Add<ZQ::Password::PasswordDialog>("Password/PasswordDialog");
    ZQ::TemplatePaths::Add<ZQ::Downloading::DownloadingPanel>("Downloading/DownloadingPanel", true);
    // Neither lambda captures anything, so the hooks hold no panel alive and may be called at any
    // later time.
    engine::The<UiHooks>().showDownloadingPanel = [] { PanelController::Show<ZQ::Downloading::DownloadingPanel>(); };
    engine::The<UiHooks>().showFirstPanel = [] { PanelController::Show<StartUpEmptyPanel>(); };
}
