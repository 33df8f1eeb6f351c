/*
 * Drives the visiting menu when the host is a player. SetUp stores the view first, because the
 * helpers and the actions reach it through content, and then fills it from the host kept in
 * VisitService and from the day's lists. What is left for today is not stored but worked out from
 * the limits and the sizes of those lists. Likes and profile requests run as coroutines under an
 * InputGuard, while helps and jumps are handed to VisitService.
 */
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

// A reference to the host of the current visit, which changes when the next visit begins.
// ShowProfile therefore works on a copy.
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
    // The configured limit minus the likes already given: with the default of 200 and 3 likes
    // given, 197 are left. The result can reach 0 or less if the limit is lowered, so the button
    // below asks for more than 0.
    const int likes =
        ClientConfig("LimitFriendPointNumNowDay").ToInt(LimitFriendPointNumNowDay) - today.SaveAttentionList.Count();
    const int helps = ClientConfig("LimitDialyFriendHelpCnt").ToInt(today.maxHelpCnt) - today.SaveHelpList.Count();
    const bool isLiked = today.SaveAttentionList.Contains(id), isHelped = today.SaveHelpList.Contains(id);
    const bool isFriend = FriendAPIService::FindFriend(id);
    const auto left = [](bool isDone, int count) {
        return isDone ? Localized("VisitDoneToday") : Localized("FriendLimitHelpCountText", count);
    };
    content->RemaingLikeTxt->text = left(isLiked, likes);
    // Anybody can be liked but only friends can be helped, so for a stranger the reason stands in
    // place of the count.
    content->RemaingHelpTxt->text = isFriend ? left(isHelped, helps) : Localized("VisitHelpFriendsOnly");
    content->LikeBtnMask->SetInteractable(likes > 0 && !isLiked);
    content->HelpBtnMask->SetInteractable(helps > 0 && isFriend && !isHelped);
}

// Each SetUp keeps the jump button off for two seconds. The connection is stored so that the
// destructor can cancel the delay, and the callback holds the mask itself, not this object.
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

// As they are by now: a like has changed them.
static Task<> ShowProfile(IFriendInfo host) {
    const InputGuard guard;
    // If the search fails or finds nobody, the profile opens with the data the visit began with.
    if (co_await FriendAPIService::SearchFriendApi(host.FriendId))
        if (const auto found = FriendAPIService::Answer().SearchFriend; found && !found->FriendId.empty())
            host = *found;
    FriendDlgService::FindSearchFriendId(host, VisitService::Instance().isRanking);
}

void FriendMenuContent::FriendProfileAction() { Go(ShowProfile(Host())); }

void FriendMenuContent::RandomJumpAction() {
    // A tap during the delay has no effect.
    if (!content->RandomVisitMask->Interactable()) return;
    auto& players = VisitService::Instance().RoomJumpDataList;
    if (players.empty()) return GDebug::Error.Log("Error Null Recommend Friend List ");
    const auto drawn = players.begin() + engine::The<engine::Random>().Range(0, int(players.size()));
    // Copied before the erase, which makes the iterator invalid. Taking the player out keeps the
    // same one from being drawn again until the list is refilled.
    const IFriendInfo next = *drawn;
    players.erase(drawn);
    VisitService::SetHangOutDlg(next, false, true);
}

void FriendMenuContent::TogetherCookingAction() { Go(PairCooking::PairCookingGuestKichenDialog::Knock(Host())); }

}  // namespace ZQ::Friend
