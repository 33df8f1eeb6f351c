/*
 * Runs the visiting menu for the NPC, whose likes and helps are remembered on the device as dates.
 * The masks are drawn from those dates, and the actions test them again before they send anything.
 * LikeNpc and HelpNpc write the date when the server agrees, and also when it says that the deed
 * was already done, so the device catches up with the server. The masks are then drawn again from
 * the new date.
 */
#include "friends/visit/NpcFriendMenuContent.h"

#include "frame/Bounded.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/time/GameTime.h"
#include "friends/data/FriendAPIService.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/loving/Likes.h"
#include "master/CharacterRows.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/APIErrorCode.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Friend {

using API::EResponseStatus;

static constexpr int NPC_RANK = 99;

// An empty date means that it was never done, and is sorted out before the text is parsed. The day
// is the game's reset day, not the calendar day.
static bool IsToday(const std::string& date) {
    return !date.empty() && TimeUtility::IsCurrentResetDay(GameEngine::GameTime::Utc::ToDateTime(date).seconds);
}
static bool IsLikedToday() { return IsToday(PersistentUserNpcTime::DB().NpcLikeActionDate); }
static bool IsHelpedToday() { return IsToday(PersistentUserNpcTime::DB().NpcHelpActionDate); }

static void ShowMasks(BaseFriendMenuContent& view) {
    view.LikeBtnMask->SetInteractable(!IsLikedToday());
    view.HelpBtnMask->SetInteractable(!IsHelpedToday());
}

static std::string NameOfNpc(EPlayerAvatar avatar) {
    // The character id is the avatar's value plus one, so value 4 gives id 5. The sum is made in
    // 64 bits, so that the largest value does not overflow before Bounded sees it.
    const int own = Bounded(std::int64_t(avatar) + 1), configured = ClientConfig("NpcCharacterId").ToInt(own);
    // The configured character comes first, then the one that belongs to the avatar. If neither
    // has a row, the name is empty and the menu still opens.
    if (const auto row = MasterDataManage::Get<MCharacter>(configured)) return Localized(row->name);
    GDebug::Error.LogFormat("null Error Npc {0}", configured);
    if (const auto row = MasterDataManage::Get<MCharacter>(own)) return Localized(row->name);
    GDebug::Error.Log("null Error NpcCharacterId LUSANE");
    return {};
}

void NpcFriendMenuContent::SetUp(Ref<BaseFriendMenuContent> view) {
    content = view;
    name = NameOfNpc(mPlayerAvater);
    view->ShowPlayersParts(false);
    view->ShowHost(mPlayerAvater, NPC_RANK, name);
    ShowMasks(*view);
}

// Whether the server refused it because it was done today, though the device does not know: the answer never reached it.
static bool WasDone(EResponseStatus status, APIErrorCode code) {
    // The error code counts only with the status Error; with other statuses it is not looked at.
    return status == EResponseStatus::Error && APIErrorCode(FriendAPIService::Answer().ErrorCode) == code;
}

// View and name are passed by value, so the coroutine needs nothing from the content object, which
// may be replaced while the request runs.
static Task<> LikeNpc(Ref<BaseFriendMenuContent> view, std::string name) {
    const InputGuard guard;
    const auto status = co_await API::Send<API::NpcAttentionApi>();
    if (status == EResponseStatus::Error) FriendAPIService::CheckErrorFriendAttentionApi("npc");
    // OK shows the like and stores the date, a repeated like only stores the date, and any other
    // result leaves the button as it was.
    if (status != EResponseStatus::OK && !WasDone(status, APIErrorCode::ErrorCodeFriendRepeatAttention)) co_return;
    if (status == EResponseStatus::OK) ShowNpcLike(name);
    PersistentUserNpcTime::SetNpcLikeDate();
    ShowMasks(*view);
}

static Task<> HelpNpc(Ref<BaseFriendMenuContent> view, std::string name) {
    const InputGuard guard;
    const auto status = co_await API::Send<API::NpcHelpApi>();
    // Refused ends without a message from here, unlike the other failures, which go to OnListError
    // below.
    if (status == EResponseStatus::Refused) co_return;
    if (status == EResponseStatus::OK)
        FriendDlgService::OnHelpCookingReward(Localized("FriendHelpCookingRewardThank", name));
    else if (WasDone(status, APIErrorCode::ErrorCodeFriendHelpCookingAlreadyOk))
        DialogController::Simple::Show(Localized("ErrorNPCCookingHelp"));
    else
        co_return FriendDlgService::OnListError();
    // Reached after a success and after "already done". The date has to be written first, since
    // ShowMasks reads it.
    PersistentUserNpcTime::SetNpcHelpDate();
    ShowMasks(*view);
}

void NpcFriendMenuContent::LikeAction() {
    if (IsLikedToday()) return DialogController::Simple::Show(Localized("FriendHelpCookingLimitCmt"));
    Go(LikeNpc(content, name));
}

void NpcFriendMenuContent::HelpAction() {
    if (IsHelpedToday()) return DialogController::Simple::Show(Localized("ErrorNPCCookingHelp"));
    Go(HelpNpc(content, name));
}

}  // namespace ZQ::Friend
