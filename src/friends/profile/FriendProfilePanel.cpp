/*
 * Opens another player's profile and carries out what its buttons ask of the server.
 * FriendDlgService leaves the record, the relation and the callback in the shared Wanted, and
 * OnShow takes them from there. SetTypeContent is the one place where the relation and the buttons
 * change. Each action waits for the server and then reaches it through a callback from Becomes.
 * The relation that stands in the end is told to the opener by OnReturnBtn.
 */
#include "friends/profile/FriendProfilePanel.h"

#include "frame/log/GDebug.h"
#include "frame/single/DataController.h"
#include "friends/data/FriendAPIService.h"
#include "startup/profile/UserProfilePanel.h"
#include "ui/panels/InputGuard.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

using Service = FriendAPIService;

DESCRIBE_LAYOUT(FriendProfilePanel, Nuvo::UI::DialogPanel,
                FIELDS(profileContent, tabs, lovingState, BlockButton, BlockingBtn, ReleaseButton, FriendAppButton,
                       FriendCanselButton, FriendAgreeBtn, DeleteButton),
                ACTIONS(OnApplyApi, OnCanselApi, OnAgreeApi, OnDeleteApi, ViewBlockPlayer, ReleaseButtonlist))

// ---- opening ----

namespace {
// Handed over before the panel opens, so that it never shows the player of the last time.
struct Wanted : Nuvo::DataController<Wanted> {
    IFriendInfo data;
    TypeProfile type{};
    bool isRanking = false;
    FriendDlgService::ProfileEnd onEnd;
};
}  // namespace

void FriendDlgService::CreateFriendProfile(const IFriendInfo& data, TypeProfile type, ProfileEnd onEnd,
                                           bool isRanking) {
    auto& wanted = Wanted::Instance();
    wanted.data = data;
    wanted.type = type;
    wanted.isRanking = isRanking;
    wanted.onEnd = std::move(onEnd);
    // Wanted has to be complete before this, since OnShow reads all of it.
    PanelController::Show<FriendProfilePanel>();
}

void FriendDlgService::FindSearchFriendId(const IFriendInfo& data, bool isRanking, ProfileEnd onEnd) {
    // The relation is looked up by id at this moment, so a caller with only a record need not know
    // it.
    CreateFriendProfile(data, Service::RelationTo(data.FriendId), std::move(onEnd), isRanking);
}

void FriendDlgService::ShowOwnProfile() {
    PanelController::Show<UserProfile::UserProfilePanel>([](auto panel) {
        if (!panel) GDebug::Error.Log("Null UserProfile.UserProfilePanel");
    });
}

void FriendProfilePanel::OnShow() {
    // On a return the panel keeps what it has. Wanted still names the relation from the opening,
    // which an action may have changed since, and its callback has already been taken.
    if (isReturn()) return;
    auto& wanted = Wanted::Instance();
    data = wanted.data;
    EndCallback = std::exchange(wanted.onEnd, nullptr);
    tabs->ClickProfileTab();
    profileContent->Set(data, wanted.isRanking);
    SetTypeContent(wanted.type);
}

void FriendProfilePanel::OnReturnBtn() {
    // The opener hears the relation as it is now, not as it was at the opening. The callback is
    // emptied first, so that it is told once.
    if (const auto end = std::exchange(EndCallback, nullptr)) end(type);
    DialogPanel::OnReturnBtn();
}

void FriendProfilePanel::SetTypeContent(TypeProfile next) {
    GDebug::Important.LogFormat("this.type{0} : next{1}", int(type), int(next));
    // An empty id is logged but does not stop the rest, so the buttons are set all the same.
    if (data.FriendId.empty()) GDebug::Error.Log("Null Or Empty Error ! FriendId");
    type = next;
    lovingState->ShowIfFriend(data.FriendId);
    // This has to follow ShowIfFriend, which could switch the gauge on again.
    if (type == TypeProfile::Block) lovingState->SetLovingGaugeActive(false);
    DeleteButton->SetActive(type == TypeProfile::Friend);
    // Approval is the state without a tie: deleting, cancelling and releasing lead to it, and
    // applying leads from it to Cansel.
    FriendAppButton->SetActive(type == TypeProfile::Approval);
    FriendCanselButton->SetActive(type == TypeProfile::Cansel);
    FriendAgreeBtn->SetActive(type == TypeProfile::Agree);
    BlockButton->SetActive(type != TypeProfile::Block);
    BlockingBtn->SetActive(type == TypeProfile::Block);
    ReleaseButton->SetActive(type == TypeProfile::Block);
}

std::function<void()> FriendProfilePanel::Becomes(TypeProfile next) {
    // The id is copied when the action starts. If the panel is gone or shows another player when
    // the answer comes, the change is dropped; otherwise that player would get the buttons of this
    // one.
    return [self = Ref<FriendProfilePanel>(this), friendId = data.FriendId, next] {
        if (self && self->data.FriendId == friendId) self->SetTypeContent(next);
    };
}

// Wraps a member coroutine as a plain callback. The panel is checked when the callback runs, so
// one that has gone by then starts nothing.
std::function<void()> FriendProfilePanel::Starts(Task<> (FriendProfilePanel::*action)()) {
    return [self = Ref<FriendProfilePanel>(this), action] {
        if (self) Go((*self.*action)());
    };
}

// ---- actions; what the server has done stays done, also when the lists cannot be had after it. The panel cannot be
// closed before: its opener goes by what it says in the end. ----

Task<> FriendProfilePanel::OnApplyApi() {
    // The guard lives in the coroutine's frame, so it lasts across every co_await and ends with
    // whichever return is taken.
    const InputGuard guard;
    const auto then = Becomes(TypeProfile::Cansel);
    // A copy, since OnShow can replace data during the waits, and the name handed on below must
    // stay that of the player who was asked.
    const IFriendInfo other = data;
    if (!co_await Service::FriendApplyApiSetError(other.FriendId)) co_return;
    co_await Service::QueryAllFriendApi();
    // The buttons do not change here; the change is handed on as a callback, together with the
    // name.
    FriendDlgService::OnRequestSent(other.Name, then);
}

Task<> FriendProfilePanel::OnCanselApi() {
    const InputGuard guard;
    const auto then = Becomes(TypeProfile::Approval);
    // A failure leaves both the relation and the buttons as they were.
    if (!co_await Service::FriendCanselApiSetError(data.FriendId)) co_return;
    co_await Service::QueryAllFriendApi();
    then();
}

Task<> FriendProfilePanel::OnAgreeApi() {
    const InputGuard guard;
    // Made before the first wait, while data surely belongs to the player whose request is
    // accepted.
    const auto then = Becomes(TypeProfile::Friend);
    const IFriendInfo other = data;
    if (!co_await Service::FriendAgreeApi(other.FriendId)) co_return;
    co_await Service::QueryAllFriendApi();
    FriendDlgService::OnBecameFriends(other.Name, then);
}

Task<> FriendProfilePanel::Delete() {
    const InputGuard guard;
    const auto then = Becomes(TypeProfile::Approval);
    // The relation changes only when the server has agreed; until then Delete stays on offer.
    if (co_await Service::DeleteFriendApi(data.FriendId)) then();
}

Task<> FriendProfilePanel::Block() {
    const InputGuard guard;
    const auto then = Becomes(TypeProfile::Block);
    // The same call serves both ways: false blocks, and true in Release lifts the block.
    if (!co_await Service::SetBlockListFriendApi(data.FriendId, false)) co_return;
    // The panel takes its blocked look before the dialog service goes on.
    then();
    FriendDlgService::AfterBlockDialog();
}

Task<> FriendProfilePanel::Release() {
    const InputGuard guard;
    // A released player comes back without a tie, also if they were a friend before the block.
    const auto then = Becomes(TypeProfile::Approval);
    if (co_await Service::SetBlockListFriendApi(data.FriendId, true)) then();
}

}  // namespace ZQ::Friend
