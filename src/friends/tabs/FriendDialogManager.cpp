/*
 * Switches the friend screen between its tabs and sees to it that a tab's data is there before its
 * content appears. ShowFriendDialog leaves the wanted tab in FriendDataController, and OnShow
 * takes it from there. Choices then pass through SetTabEnum to SetStateBase, which hides the
 * states, waits for the server where the tab needs it, and shows the state that is due by then.
 */
#include "friends/tabs/FriendDialogManager.h"

#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/search/FriendDialogSearchState.h"
#include "friends/tabs/FriendDialogApprovalState.h"
#include "friends/tabs/FriendDialogRankingState.h"
#include "friends/tabs/FriendDialogVisitState.h"
#include "friends/tabs/FriendListState.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

using Tab = EFriendDialogTabEnum;

DESCRIBE_LAYOUT(FriendDialogManager, Nuvo::UI::ViewPanel, FIELDS(tabs, TableViewObj), ACTIONS())

static constexpr int FriendTips = 15;

void FriendDlgService::ShowFriendDialog(Tab tab) {
    FriendDataController::Instance().SetShowPanelTabIdx = tab;
    PanelController::Show<FriendDialogManager>();
}

void FriendDialogManager::OnAwake() {
    // The order has to match EFriendDialogTabEnum, because the tab's value is the index into this
    // array.
    states = {node->Get<FriendListState>(), node->Get<FriendDialogApprovalState>(), node->Get<FriendDialogVisitState>(),
              node->Get<FriendDialogSearchState>(), node->Get<FriendDialogRankingState>()};
    tabs->OnEvent = [this](int index) { SetTabEnum(index); };
}

void FriendDialogManager::OnShowApiReq() {
    if (!IsOutdated()) return;
    if (isReturn()) Go(FriendAPIService::QueryAllFriendApi(FriendDlgService::OnListError));  // else the tab asks for it
    Go(FriendAPIService::BlockListFriendApi(FriendDlgService::OnListError));
    Go(FriendAPIService::BeingVisitedListFriendApi(FriendDlgService::OnListError));
}

void FriendDialogManager::OnShow() {
    if (isReturn()) {
        // Coming back keeps the tab as it was, and outdated content is renewed for that tab alone.
        if (IsOutdated()) states[std::size_t(tabs->Index())]->Renew();
        return;
    }
    engine::The<UiHooks>().showTips(FriendTips, false, nullptr);
    node->Get<FriendDialogRankingState>()->Forget();
    TableViewObj->Clear();
    // Taking the wanted tab also puts Friend back in its place, so a wish holds for one opening.
    int index = int(std::exchange(FriendDataController::Instance().SetShowPanelTabIdx, Tab::Friend));
    // A value without a state, such as -1 or 5, falls back to the first tab.
    if (index < 0 || index >= std::ssize(states)) index = 0;
    tabs->Show(index);
    SetTabEnum(index);
}

void FriendDialogManager::SetTabEnum(int index) {
    if (index >= 0 && index < std::ssize(states)) Go(SetStateBase(Tab(index)));
}

void FriendDialogManager::RenewList() {
    const auto list = PanelController::Get<FriendDialogManager>();
    if (!list || !list->node->IsActive()) return;
    const Tab tab = Tab(list->tabs->Index());
    // These two lists are loaded again through the usual way of choosing a tab; on another tab
    // nothing is done.
    if (tab == Tab::Friend || tab == Tab::Visitor) list->SetTabEnum(int(tab));
}

static bool NeedsRelations(Tab tab) { return tab == Tab::Friend || tab == Tab::Approval; }

Task<> FriendDialogManager::SetStateBase(Tab tab) {
    // Hidden before the wait, so the former tab's content does not stand under the new tab. If a
    // query fails, the content stays hidden.
    for (auto& state : states) state->HideContent();
    const auto onError = FriendDlgService::OnListError;
    if (NeedsRelations(tab) && !co_await FriendAPIService::QueryAllFriendApi(onError)) co_return;
    if (tab == Tab::Visitor && !co_await FriendAPIService::BeingVisitedListFriendApi(onError)) co_return;
    // Another tab may have been chosen meanwhile. One that needs the same answer could not ask for it again.
    const Tab chosen = Tab(tabs->Index());
    // If Approval is chosen while Friend still waits, the answer serves both and Approval is
    // shown. If Search is chosen instead, nothing is shown here, as the call for Search does that
    // itself.
    if (chosen == tab || (NeedsRelations(tab) && NeedsRelations(chosen))) states[std::size_t(chosen)]->SetContent();
}

}  // namespace ZQ::Friend
