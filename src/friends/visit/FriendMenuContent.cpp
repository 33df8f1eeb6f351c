#include "friends/visit/FriendMenuContent.h"

#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "frame/log/GDebug.h"
#include "friends/cooking/PairCookingGuestKichenDialog.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/loving/Likes.h"
#include "friends/visit/VisitService.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Friend {

static constexpr int LimitFriendPointNumNowDay = 200;
static constexpr double DELAY_RANDOM_VISIT = 2;  // seconds

static const IFriendInfo& Host() { return VisitService::Instance().FriendInfo; }

void FriendMenuContent::SetUp(Ref<BaseFriendMenuContent> view) {
    content = view;
    view->ShowPlayersParts(true);
    view->ShowHost(Host().ProfilePhoto, Host().Rank, Host().Name);
    view->LovingState->node->SetActive(FriendAPIService::FindFriend(Host().FriendId));
    view->LovingState->ShowIfFriend(Host().FriendId);
    view->TogetherBtnMask->SetInteractable(ClientConfig("CanPairCooking").ToBool(false));
    ShowWhatIsLeft();
    HoldRandomVisit();
    Go(VisitService::Instance().RefillRoomJumps());
}

void FriendMenuContent::ShowWhatIsLeft() {
    const auto& today = FriendDataController::Instance();
    const std::string& id = Host().FriendId;
    const int likes =
        ClientConfig("LimitFriendPointNumNowDay").ToInt(LimitFriendPointNumNowDay) - today.SaveAttentionList.Count();
    const int helps = ClientConfig("LimitDialyFriendHelpCnt").ToInt(today.maxHelpCnt) - today.SaveHelpList.Count();
    content->RemaingLikeTxt->text = Localized("FriendLimitHelpCountText", likes);
    content->RemaingHelpTxt->text = Localized("FriendLimitHelpCountText", helps);
    content->LikeBtnMask->SetInteractable(likes > 0 && !today.SaveAttentionList.Contains(id));
    content->HelpBtnMask->SetInteractable(helps > 0 && FriendAPIService::FindFriend(id) &&
                                          !today.SaveHelpList.Contains(id));
}

void FriendMenuContent::HoldRandomVisit() {
    content->RandomVisitMask->SetInteractable(false);
    randomVisitDelay =
        engine::After(*content, DELAY_RANDOM_VISIT, [mask = content->RandomVisitMask] { mask->SetInteractable(true); });
}

static Task<> LikeHost(Ref<BaseFriendMenuContent> view) {
    const InputGuard guard;
    if (co_await Like(Host().FriendId, Host().Name)) view->LikeBtnMask->SetInteractable(false);
}

void FriendMenuContent::LikeAction() { Go(LikeHost(content)); }

void FriendMenuContent::HelpAction() { VisitService::OnKitchen(Host()); }

void FriendMenuContent::FriendProfileAction() {
    FriendDlgService::FindSearchFriendId(Host(), VisitService::Instance().isRanking);
}

void FriendMenuContent::RandomJumpAction() {
    if (!content->RandomVisitMask->Interactable()) return;
    auto& players = VisitService::Instance().RoomJumpDataList;
    if (players.empty()) return GDebug::Error.Log("Error Null Recommend Friend List ");
    const auto drawn = players.begin() + engine::The<engine::Random>().Range(0, int(players.size()));
    const IFriendInfo next = *drawn;
    players.erase(drawn);
    VisitService::SetHangOutDlg(next, false, true);
}

void FriendMenuContent::TogetherCookingAction() { Go(PairCooking::PairCookingGuestKichenDialog::Knock(Host())); }

}  // namespace ZQ::Friend
