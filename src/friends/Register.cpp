/*
 * Ties the friend screens to the rest of the game. RegisterFriends runs the registrations for
 * visits and pair cooking, then those defined here, which add component types, bind panels and
 * pop-ups to template paths, and fill hooks. The hooks and the jump run later: they read or set
 * the state of FriendDataController when they are called, not at registration. A jump passes its
 * tab through that shared controller, since the call that shows the dialog takes no argument.
 */
#include "friends/Register.h"

#include "content/TemplatePaths.h"
#include "friends/cooking/Register.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendPopUps.h"
#include "friends/list/BlockListPanel.h"
#include "friends/list/FriendBadge.h"
#include "friends/list/FriendParts.h"
#include "friends/list/FriendTableViewBase.h"
#include "friends/loving/FriendLikeDlg.h"
#include "friends/loving/FriendLovingRewardDlg.h"
#include "friends/profile/FriendProfilePanel.h"
#include "friends/search/FriendDialogSearchState.h"
#include "friends/search/FriendSearchRecommendListPanel.h"
#include "friends/search/PopUpWebCam.h"
#include "friends/search/QRCodeDialogs.h"
#include "friends/tabs/FriendDialogApprovalState.h"
#include "friends/tabs/FriendDialogManager.h"
#include "friends/tabs/FriendDialogRankingState.h"
#include "friends/tabs/FriendDialogVisitState.h"
#include "friends/tabs/FriendListState.h"
#include "friends/visit/Register.h"
#include "progression/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

static engine::ComponentTypes& Types() { return engine::The<engine::ComponentTypes>(); }

static void RegisterDialogs() {
    // This one gets no template path: it is a part that other layouts hold, such as a slot of a
    // shared kitchen.
    Types().Add<FriendAvatar>();
    TemplatePaths::Add<PopUpFriendDelete>("Friend/PopUp/PopUpFriendDelete");
    TemplatePaths::Add<PopUpFriendCookingHelp>("Friend/HelpCooking/PopUpFriendCookingHelp");
    TemplatePaths::Add<PopUpFriendGetLikeNum>("Friend/PopUp/PopUpFriendGetLikeNum");
    TemplatePaths::Add<PopUpFriendHelpedReward>("Friend/PopUp/PopUpFriendHelpedReward");
}

static void RegisterAffection() {
    TemplatePaths::Add<FriendLovingState>("Friend/FriendLovingState");
    TemplatePaths::Add<FriendLikeDlg>("Friend/FriendLikeDlg");
    TemplatePaths::Add<FriendLovingRewardDlg>("Friend/FriendLovingRewardDlg");
    // The list is read on each call of the hook, so progression code gets what the controller
    // holds at that moment.
    engine::The<ProgressionHooks>().lovingFriendIdList = [] {
        return FriendDataController::Instance().MLovingFriendIdList;
    };
}

// The first argument is the tab; with the search tab, 1 as the second leads on to the recommended players.
static Task<> JumpToFriends(int tab, int further) {
    // The tab must be stored before the dialog is asked for, because ShowTask has no parameter to
    // carry it.
    FriendDataController::Instance().SetShowPanelTabIdx = EFriendDialogTabEnum(tab);
    const auto dialog = co_await PanelController::ShowTask<FriendDialogManager>();
    // Without a dialog the jump ends here, so the second panel never opens on its own. The search
    // tab with 1 opens both, the search tab with 0 only the dialog.
    if (dialog && tab == int(EFriendDialogTabEnum::Search) && further == 1)
        co_await PanelController::ShowTask<FriendSearchRecommendListPanel>();
}

static void RegisterFriendDialog() {
    Types()
        .Add<FriendBadge, FriendList, FriendTableViewBase, FriendDialogTab, PopUpFriendRecevieItem,
             FriendDialogPlayerInfo, FriendListState, FriendDialogApprovalState, FriendDialogVisitState,
             FriendDialogSearchState, FriendDialogRankingState, FriendProfilePanelProfileContent,
             ProfileAndAppealTab>();
    TemplatePaths::Add<FriendDialogManager>("Friend/FriendPanel");
    TemplatePaths::Add<BlockListPanel>("Friend/BlockListPanel");
    TemplatePaths::Add<FriendProfilePanel>("Friend/Profile/FriendProfilePanel");
    // The hub's button goes through FriendDlgService and names no tab, while a jump below brings
    // its own.
    engine::The<HubHooks>().open[EMainMenuButton::Friend] = [] { FriendDlgService::ShowFriendDialog(); };
    JumpController::Register(EJump::Friend, JumpToFriends);
}

static void RegisterSearch() {
    Types().Add<FriendDialogSearchRecommendInfo, QRCodeRead, QRReader>();
    // JumpToFriends shows this panel as its second step, so that jump relies on this entry too.
    TemplatePaths::Add<FriendSearchRecommendListPanel>("Friend/Search/FriendSearchRecommendListPanel");
    TemplatePaths::Add<PopUpFriendORCodeDes>("Friend/PopUp/PopUpFriendORCodeDes");
    TemplatePaths::Add<PopUpFriendMyQRCode>("Friend/PopUp/PopUpFriendMyQRCode");
    TemplatePaths::Add<PopUpWebCam>("Friend/PopUp/PopUpWebCam");
}

}  // namespace ZQ::Friend

// The four functions called last are static, so other source files can reach them only through
// this one.
void RegisterFriends() {
    RegisterVisits();
    RegisterPairCooking();
    ZQ::Friend::RegisterDialogs();
    ZQ::Friend::RegisterAffection();
    ZQ::Friend::RegisterFriendDialog();
    ZQ::Friend::RegisterSearch();
}
