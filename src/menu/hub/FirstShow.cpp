/*
 * Runs the hub's opening chain once: news, then an unread event or the tips, then the purchase
 * offer. Each step starts the next from its callback, so the windows come one after another.
 */
#include "menu/hub/FirstShow.h"

#include "cards/events/EventUtility.h"
#include "content/PlayerState.h"
#include "engine/core/Loop.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "menu/news/NewsPanel.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ {

void MainMenuDataController::RunFirstShow() {
    if (IsNews || !Tutorial::TutorialManager::IsOver(ETutorialStep::TS_ShowFirstLoginBonus)) return;
    // Set before the wait begins, so that another show of the hub cannot start a second chain.
    IsNews = true;
    Go(ShowNews());
    if (PlayerProfile().BirthdayForPay > 0) engine::The<HubHooks>().startRestoreCheck();
}

Task<> MainMenuDataController::ShowNews() {
    // Other things may still cover the hub; the news wait until it is quiet.
    co_await engine::Until(QuietMoment::IsOverHub);
    PanelController::Show<News::NewsPanel>([](Ref<News::NewsPanel> news) {
        // The callback may be given no panel, and then the chain ends here.
        if (news) news->OnHideCallBack = [] { Instance().AfterNews(); };
    });
}

void MainMenuDataController::AfterNews() {
    if (ClientConfig("IsEventFirstTopJumpSpliter").ToBool(true)) {
        const auto events = EventUtility::GetOpenEventIds();
        const auto unread = std::ranges::find_if(events, EventUtility::IsFirstEventStoryNoRead);
        // An event panel that opens ends the chain: neither tips nor offer follow in this run.
        if (unread != events.end() && EventUtility::ShowEventPanel(*unread)) return;
    }
    // When tips are shown, the check waits until they call back; otherwise it is made at once.
    if (!engine::The<UiHooks>().showTips(HubTipsId, false, [] { Instance().checkRestorePurchases(); }))
        checkRestorePurchases();
}

void MainMenuDataController::checkRestorePurchases() {
    if (!engine::The<HubHooks>().hasPurchaseToRestore()) return;
    DialogController::Simple::Show(
        Localized("RestorePurchaseConfirmation"),
        {ParentBtn(EBtnSprite::CLOSE),
         ParentBtn(EBtnSprite::PINK, Localized(engine::Format("JumpBtnText_{0:D3}", int(EJump::Shop))),
                   [] { JumpController::Jump(EJump::Shop); })});
}

}  // namespace ZQ
