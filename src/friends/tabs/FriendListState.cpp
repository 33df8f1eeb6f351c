/*
 * Builds the ranking of the friends with the player among them, and gives each friend's row its
 * handlers for profile, help and like. The rows are made anew on each MakeList, so a change in the
 * day's lists shows after the next call. A help happens on another screen, so OnHelpButton leaves
 * a callback in OnListHelpBtnMask, which HelpCookingPanel runs after a successful help.
 */
#include "friends/tabs/FriendListState.h"

#include "content/PlayerState.h"
#include "content/sound/SoundCueManager.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/list/BlockListPanel.h"
#include "friends/loving/Likes.h"
#include "friends/tabs/FriendDialogManager.h"
#include "friends/visit/VisitService.h"
#include "master/Localized.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendListState, FriendDialogStateBase,
                FIELDS(PlayerStateInfo, FriendCount, BlocklistCount, AddFriendButton), ACTIONS(SetBlockList, SearchBtn))

void FriendListState::OnCreate() {
    // A change of the block list rewrites just this count; the rows stay as they are.
    FriendDataController::Instance().OnBlocklistSubject.Connect(
        *this, [this] { BlocklistCount->text = BlockListPanel::CountText(); });
}

void FriendListState::MakeList() {
    // Drops a callback from a help that was never given. HelpCookingPanel moves the callback out
    // before running it, so this line does not destroy it while it leads here.
    FriendDataController::Instance().OnListHelpBtnMask = nullptr;
    FriendRows rows;
    for (auto& entry : FriendDataController::GetFriendListRankingData()) {
        // An entry whose id belongs to no friend is taken to be the player, whose rank goes to
        // PlayerStateInfo as well.
        const auto* other = FriendAPIService::FindFriend(entry.FriendId);
        rows.push_back(other ? RowOf(*other) : FriendTableViewBaseData::OfPlayer());
        rows.back()->Ranking = entry.RankingNum;
        if (!other) PlayerStateInfo->Set(entry.RankingNum);
    }
    ShowRows(rows);
    const std::size_t friendNum = PlayerState().PlayerFriends.size();
    AddFriendButton->SetActive(friendNum == 0);
    FriendCount->text = Localized("FriendListCountText", friendNum, FriendDataController::GetMaxFriendList());
    BlocklistCount->text = BlockListPanel::CountText();
}

FriendRow FriendListState::RowOf(const IFriendInfo& other) {
    const auto& data = FriendDataController::Instance();
    const Ref<FriendListState> self = this;
    const auto row = MakeRow(other, FriendTableViewUI::Friend);
    row->OnLikeMaskSubject.Set(data.SaveAttentionList.Contains(other.FriendId));
    row->OnHelpMaskSubject.Set(data.SaveHelpList.Contains(other.FriendId));
    // The handlers hold copies of the friend's data, because they run long after the reference
    // passed in here was valid.
    row->OnProfile = [self, other] {
        FriendDlgService::CreateFriendProfile(other, TypeProfile::Friend, [self](TypeProfile) {
            if (self) self->MakeList();
        });
    };
    row->OnHelp = [self, other] { self->OnHelpButton(other); };
    row->OnLike = [self, other] { Go(self->onLikeApi(other.FriendId, other.Name)); };
    return row;
}

// At once with what is known, and again with what the server says.
Task<> FriendListState::RefrashPanel() {
    MakeList();
    // When the query fails, the list made just before stays on show.
    if (co_await FriendAPIService::QueryAllFriendApi(FriendDlgService::OnListError)) MakeList();
}

// Both strings are taken by value, since the coroutine goes on after the row's handler has
// returned.
Task<> FriendListState::onLikeApi(std::string friendId, std::string name) {
    SoundCueManager::Instance().PlaySE("se_action_nice");
    if (co_await Like(friendId, name)) co_await RefrashPanel();
}

void FriendListState::OnHelpButton(const IFriendInfo& other) {
    FriendDataController::Instance().OnListHelpBtnMask = [self = Ref<FriendListState>(this), id = other.FriendId] {
        // The help is recorded even if the tab is gone by then; only the redraw needs the tab.
        FriendDataController::Instance().SaveHelpList.Add(id);
        if (self) Go(self->RefrashPanel());
    };
    VisitService::OnKitchen(other);
}

void FriendListState::SetBlockList() { PanelController::Show<BlockListPanel>(); }

void FriendListState::SearchBtn() { node->Get<FriendDialogManager>()->Select(EFriendDialogTabEnum::Search); }

}  // namespace ZQ::Friend
