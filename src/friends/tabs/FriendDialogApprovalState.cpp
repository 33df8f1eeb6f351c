/*
 * Lists the friend requests, received or sent by the chosen sub-tab, and carries out the answers
 * to them. onResetTableView builds its rows from PlayerState, so it shows what the last query left
 * there. Refusing and withdrawing both run through Drop and then Refresh, which queries again and
 * rebuilds the list. Accepting hands that last step to the dialog about the new friend.
 */
#include "friends/tabs/FriendDialogApprovalState.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "engine/canvas/Aim.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogApprovalState, FriendDialogStateBase, FIELDS(tabs), ACTIONS())

template <class T>
static std::vector<IFriendInfo> LatestFirst(const Records<T>& players, std::int64_t IFriendInfo::*time) {
    // The records are copied, so sorting leaves the order in PlayerState alone.
    std::vector<IFriendInfo> sorted;
    for (auto& player : players) sorted.push_back(*player);
    // Latest first, and equal times keep the order they came in: 10, 30, 30 becomes 30, 30, 10.
    std::stable_sort(sorted.begin(), sorted.end(), [time](auto& a, auto& b) { return a.*time > b.*time; });
    return sorted;
}

void FriendDialogApprovalState::OnEnter() {
    // Each entry starts with the received requests. The list is built directly below, and the
    // handler rebuilds it when the sub-tab changes.
    tabs->Show(0);
    tabs->OnEvent = [this](int) { onResetTableView(); };
    onResetTableView();
}

void FriendDialogApprovalState::onResetTableView() {
    const bool isReceived = tabs->Index() == 0;
    FriendRows rows;
    // Received requests are ordered by the other player's last login, sent ones by when they were
    // made.
    for (auto& other : isReceived ? LatestFirst(PlayerState().PlayerFriendBeApplies, &IFriendInfo::LastLoginAt)
                                  : LatestFirst(PlayerState().PlayerFriendApplies, &IFriendInfo::CreatedAt))
        rows.push_back(RowOf(other, isReceived));
    ShowRows(rows);
}

std::function<void()> FriendDialogApprovalState::RefreshLater() {
    return [self = Ref<FriendDialogApprovalState>(this)] {
        if (self) Go(self->Refresh());
    };
}

FriendRow FriendDialogApprovalState::RowOf(const IFriendInfo& other, bool isReceived) {
    const Ref<FriendDialogApprovalState> self = this;
    const auto row = MakeRow(other, isReceived ? FriendTableViewUI::Approval : FriendTableViewUI::Request);
    row->OnProfile = [self, other, isReceived] {
        // The sub-tab already tells the relation: a received request can be agreed to, a sent one
        // withdrawn.
        FriendDlgService::CreateFriendProfile(other, isReceived ? TypeProfile::Agree : TypeProfile::Cansel,
                                              [self](TypeProfile) {
                                                  if (self) self->onResetTableView();
                                              });
    };
    row->OnApproval = [self, other] { Go(self->OnApproval(other.FriendId, other.Name)); };
    // Both buttons share one action. The direction is fixed when the row is made, so a later
    // change of sub-tab cannot turn a withdrawal into a refusal.
    row->OnDinial = row->OnCansel = [self, id = other.FriendId, isReceived] { Go(self->Drop(id, isReceived)); };
    return row;
}

// The strings are taken by value because the coroutine goes on after its wait, when the row that
// started it may be gone.
Task<> FriendDialogApprovalState::OnApproval(std::string friendId, std::string name) {
    if (!co_await FriendAPIService::FriendAgreeApi(friendId, RefreshLater())) co_return;
    // Emitted after the server has agreed, so listeners do not hear of a friendship that was
    // refused.
    FriendDataController::Instance().OnApprovalSubject.Emit();
    FriendDlgService::OnBecameFriends(name, RefreshLater());
}

// Refuses a request that was received, or withdraws one that was sent.
Task<> FriendDialogApprovalState::Drop(std::string friendId, bool isReceived) {
    const auto drop = isReceived ? FriendAPIService::FriendRefuseApi : FriendAPIService::FriendCanselApi;
    if (!co_await drop(friendId, RefreshLater())) co_return;
    co_await Refresh();
}

Task<> FriendDialogApprovalState::Refresh() {
    // The result is not looked at: after a failed query the list is rebuilt from what PlayerState
    // still holds.
    co_await FriendAPIService::QueryAllFriendApi();
    onResetTableView();
    engine::The<engine::Aim>().RequireRest();  // the next letter has moved up under the finger
}

}  // namespace ZQ::Friend
