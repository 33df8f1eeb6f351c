/*
 * Builds the ranking tab from the server's ranking and keeps that until the friends or their
 * points differ from those it was made for. Enter compares the present data with rankedFor and
 * fetches when they differ; MakeList then turns the saved entries into rows and looks for the
 * player's own place. Forget clears the comparison and hides the player's block for a fresh
 * opening.
 */
#include "friends/tabs/FriendDialogRankingState.h"

#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/Localized.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogRankingState, FriendDialogStateBase, FIELDS(playerInfo, MyRankingText), ACTIONS())

// Only now there is none to be seen: otherwise the last one stays until the next has come.
void FriendDialogRankingState::Forget() {
    rankedFor.clear();
    playerInfo->node->SetActive(false);
    MyRankingText->node->SetActive(false);
}

Task<> FriendDialogRankingState::Enter() {
    if (auto players = FriendDataController::GetFriendListRankingData(); players != rankedFor) {
        if (!co_await FriendAPIService::QueryRankingFriendApi(FriendDlgService::OnListError)) co_return;
        FriendRankingSaveList = FriendAPIService::Answer().PlayerFriendPointRankings;
        // Set after the answer has come, so a failed request is tried again at the next entry.
        rankedFor = std::move(players);
    }
    MakeList();
}

void FriendDialogRankingState::MakeList() {
    std::vector<int> points;
    for (auto& entry : FriendRankingSaveList) points.push_back(entry->FriendPoint);
    // places[i] belongs to FriendRankingSaveList[i], so the points have to be collected in the
    // list's order.
    const std::vector<int> places = PlacesWithGaps(points);

    FriendRows rows;
    int myRanking = 0;
    for (std::size_t i = 0; i < places.size(); ++i) {
        const auto row = rows.emplace_back(MakeRow(*FriendRankingSaveList[i], FriendTableViewUI::Ranking));
        row->Ranking = places[i];
        if (!row->IsPlayer) {
            row->OnProfile = [self = Ref<FriendDialogRankingState>(this), other = FriendRankingSaveList[i]] {
                FriendDlgService::FindSearchFriendId(*other, true, [self](TypeProfile) {
                    if (self) self->OnEnter();  // they may have left the ranking with the friendship
                });
            };
            continue;
        }
        row->OnProfile = FriendDlgService::ShowOwnProfile;
        // The place stays 0 when the player is not in the ranking, which hides the crown and the
        // text below.
        if (!myRanking) myRanking = places[i];
    }
    ShowRows(rows);
    playerInfo->node->SetActive(true);
    playerInfo->Set(myRanking);
    MyRankingText->node->SetActive(myRanking > 0);
    MyRankingText->text = Localized("FriendRankingListMyRanking", myRanking);
}

}  // namespace ZQ::Friend
