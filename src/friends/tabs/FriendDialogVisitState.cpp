/*
 * Shows either the likes that wait for the player or the helps, depending on the chosen segment.
 * MakeList rebuilds the whole tab from the player state, and entering, a change of segment, Renew,
 * a profile's answer and a collection lead back to it. Collecting asks the server first and then
 * works out the gain from how far the list of waiting likes has shrunk.
 */
#include "friends/tabs/FriendDialogVisitState.h"

#include "content/PlayerState.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/dialogs/FriendPopUps.h"
#include "friends/tabs/FriendDialogManager.h"
#include "master/Localized.h"
#include "protocol/TimeUtility.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogVisitState, FriendDialogStateBase, FIELDS(tabs, AllReceiveButton, LimitText),
                ACTIONS(sendObtainAll))

static int WaitingLikes() { return int(PlayerState().PlayerFriendBeVisitedAttentionList.size()); }

void FriendDialogVisitState::OnEnter() {
    tabs->Show(0);
    tabs->OnEvent = [this](int) { MakeList(); };
    MakeList();
}

void FriendDialogVisitState::MakeList() {
    const bool isLikes = tabs->Index() == 0;
    AllReceiveButton->node->SetActive(isLikes);
    AllReceiveButton->SetInteractable(WaitingLikes() > 0);
    LimitText->node->SetActive(isLikes);
    // The localized text is used as the format of the date: a text "HH:mm" would make the pattern
    // "{0:HH:mm}".
    LimitText->text =
        engine::Format("{0:" + Localized("FriendVisitedLimitTimeText") + "}", TimeUtility::StdStartAtToDataTime());

    const auto& state = PlayerState();
    FriendRows rows;
    for (auto& other :
         isLikes ? state.PlayerFriendBeVisitedAttentionList : state.PlayerFriendBeVisitedAttentionHelpList) {
        rows.push_back(MakeRow(*other, isLikes ? FriendTableViewUI::Like : FriendTableViewUI::Help));
        rows.back()->OnProfile = [self = Ref<FriendDialogVisitState>(this), other] {
            FriendDlgService::FindSearchFriendId(*other, false, [self](TypeProfile) {
                if (self) self->MakeList();  // whoever has been blocked is no visitor any more
            });
        };
    }
    ShowRows(rows);
}

Task<> FriendDialogVisitState::sendObtainAll() {
    const int before = WaitingLikes();
    if (before == 0) co_return;
    if (!co_await FriendAPIService::ObtainAllFriendApi(FriendDlgService::OnListError))
        co_return FriendDialogManager::RenewList();
    // The gain is the difference between two counts: 5 waiting before and 0 after give 5. If new
    // likes have come in, say 3 before and 4 after, max keeps the result at 0.
    const int collected = FriendDataController::Instance().GetLikeNum = std::max(before - WaitingLikes(), 0);
    // Runs from the dialog's button, by which time the tab may be gone, so self is tested.
    const auto rebuild = [self = Ref<FriendDialogVisitState>(this)] {
        if (self) self->MakeList();
    };
    DialogController::Simple::Show(std::make_shared<PopUpFriendGetLikeNumData>(collected),
                                   {ParentBtn(EBtnSprite::CLOSE, Localized("FriendObtainAll"), rebuild)});
}

}  // namespace ZQ::Friend
