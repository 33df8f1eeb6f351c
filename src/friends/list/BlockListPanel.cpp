/*
 * Lists the blocked players and lets each be viewed or released. MakeList builds the rows from the
 * player's state, and runs again after a profile closes or a release succeeds, so the state has to
 * be up to date before it is called.
 */
#include "friends/list/BlockListPanel.h"

#include "content/PlayerState.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/Localized.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(BlockListPanel, Nuvo::UI::ViewPanel, FIELDS(BlockNumText, Players), ACTIONS())

static constexpr int MostBlocked = 10;

std::string BlockListPanel::CountText() {
    return Localized("FriendBlocklistCountText", PlayerState().PlayerFriendBlocklist.size(), MostBlocked);
}

void BlockListPanel::OnShowApiReq() {
    if (IsOutdated()) Go(FriendAPIService::BlockListFriendApi());
}

void BlockListPanel::MakeList() {
    // The callbacks below can run after the panel has gone, so each tests this reference before
    // using it.
    const Ref<BlockListPanel> self = this;
    FriendRows rows;
    for (auto& other : PlayerState().PlayerFriendBlocklist) {
        const auto row = rows.emplace_back(MakeRow(*other, FriendTableViewUI::Block));
        row->OnProfile = [self, other] {
            FriendDlgService::CreateFriendProfile(*other, TypeProfile::Block, [self](TypeProfile) {
                if (self) self->MakeList();
            });
        };
        row->OnRelease = [self, other] {
            const auto release = [self, other] {
                if (self) Go(self->Release(other->FriendId));
            };
            FriendDlgService::SetFriendBlockReleaseDlg(release, *other);
        };
    }
    BlockNumText->text = CountText();
    Players->Show(rows, false);
    // Sent on every rebuild, so a listener must not cause another one directly, or the two would
    // call each other without end.
    FriendDataController::Instance().OnBlocklistSubject.Emit();
}

// The id is taken by value because it has to last while the request is awaited.
Task<> BlockListPanel::Release(std::string friendId) {
    if (!co_await FriendAPIService::SetBlockListFriendApi(friendId, true)) co_return;
    // Shows the release at once from the state at hand; the second pass follows only if the list
    // could be fetched anew.
    MakeList();
    if (co_await FriendAPIService::BlockListFriendApi()) MakeList();
}

}  // namespace ZQ::Friend
