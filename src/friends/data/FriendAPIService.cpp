/*
 * Sends the requests about friends and leads their refusals to dialogs. Each request goes through
 * Succeeds, which waits for the status, runs the error action it was given, and turns the status
 * into a bool. The error actions find the code in Answer(), so they have to run before another
 * request replaces it. The lookups read the lists in the player's state, which
 * SetBlockListFriendApi also changes by itself after a success.
 */
#include "friends/data/FriendAPIService.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "protocol/APIErrorCode.h"
#include "protocol/requests/Requests.h"

namespace ZQ::Friend {

using Action = FriendAPIService::Action;
using API::EResponseStatus;

const API::ZQAPIInformation& FriendAPIService::Answer() { return *API::ZQGameModel::GetInstance()->ApiInfo; }

// Gives a pointer into a record that the list owns, or null when no entry has the id. Callers must
// not keep it beyond a change of the list.
template <class T>
static const T* FindIn(const Records<T>& players, const std::string& friendId) {
    for (auto& player : players)
        if (player->FriendId == friendId) return player.get();
    return nullptr;
}

template <class T>
static void RemoveFrom(Records<T>& players, const std::string& friendId) {
    // The list is copied, thinned and then assigned as a whole, not changed in place. An id that
    // is not in it leaves the entries as they were.
    auto rest = *players;
    std::erase_if(rest, [&](auto& player) { return player->FriendId == friendId; });
    players = std::move(rest);
}

const PlayerFriends* FriendAPIService::FindFriend(const std::string& friendId) {
    return FindIn(PlayerState().PlayerFriends, friendId);
}

// The first list that has the id decides, so somebody among both the friends and the blocked
// counts as Friend. An id in none of the four lists gives Approval.
TypeProfile FriendAPIService::RelationTo(const std::string& friendId) {
    const auto& state = PlayerState();
    if (FindIn(state.PlayerFriends, friendId)) return TypeProfile::Friend;
    if (FindIn(state.PlayerFriendApplies, friendId)) return TypeProfile::Cansel;
    if (FindIn(state.PlayerFriendBeApplies, friendId)) return TypeProfile::Agree;
    return FindIn(state.PlayerFriendBlocklist, friendId) ? TypeProfile::Block : TypeProfile::Approval;
}

// ---- requests ----

static Task<bool> Succeeds(Task<EResponseStatus> request, Action onError) {
    // There are three outcomes: OK gives true, Error runs the action and gives false, and any
    // other status gives false without running it. The action is called before the caller gets its
    // false, while the answer with the code is still the current one.
    const EResponseStatus status = co_await request;
    if (status == EResponseStatus::Error && onError) onError();
    co_return status == EResponseStatus::OK;
}

// The table has no dialog for being blocked, since a visit has its own. Without one the tap would come to nothing.
static Action OrClosedDoor(Action check) {
    return [check] {
        // This code takes precedence: the dialog is shown and `check` does not run, even if the
        // caller passed one. For every other code `check` alone decides, and it may be empty.
        if (FriendAPIService::Answer().ErrorCode == int(APIErrorCode::ErrorCodeFriendIsBeBlock))
            return FriendDlgService::SetFriendIsBeBlockRoom();
        if (check) check();
    };
}

static Action Checked(Action followUp) {
    // The wrapping puts off the check until the refusal is there; called directly, it would read
    // the code of an earlier answer. An empty followUp is fine, as CheckFriendApiErrorCode tests
    // it before calling it.
    return [followUp] { FriendAPIService::CheckFriendApiErrorCode(followUp); };
}

Task<bool> FriendAPIService::QueryAllFriendApi(Action onError) {
    if (!co_await Succeeds(API::Send<API::QueryAllFriendApi>(), onError)) co_return false;
    // Reached only after a success, so a failed request leaves the day's lists as they were. The
    // answer is read straight after the wait, before another can take its place.
    FriendDataController::Instance().TakeDayLists(Answer());
    co_return true;
}

Task<bool> FriendAPIService::SearchFriendApi(std::string friendId, Action onError) {
    // Passes on the task of Succeeds without being a coroutine itself. Only requests with work
    // left after a success, such as QueryAllFriendApi, need a wait of their own.
    return Succeeds(API::Send<API::SearchFriendApi>(friendId), onError);
}

Task<bool> FriendAPIService::RecommendFriendApi(Action onError) {
    return Succeeds(API::Send<API::RecommendFriendApi>(), onError);
}

Task<bool> FriendAPIService::QueryRankingFriendApi(Action onError) {
    return Succeeds(API::Send<API::QueryRankingFriendApi>(), onError);
}

Task<bool> FriendAPIService::BlockListFriendApi(Action onError) {
    return Succeeds(API::Send<API::BlockListFriendApi>(), onError);
}

Task<bool> FriendAPIService::BeingVisitedListFriendApi(Action onError) {
    return Succeeds(API::Send<API::BeingVisitedListFriendApi>(), onError);
}

Task<bool> FriendAPIService::ObtainAllFriendApi(Action onError) {
    return Succeeds(API::Send<API::ObtainAllFriendApi>(), onError);
}

Task<bool> FriendAPIService::QueryCookingInfoApi(std::string friendId) {
    return Succeeds(API::Send<API::QueryCookingInfoApi>(friendId), OrClosedDoor(Checked(nullptr)));
}

Task<bool> FriendAPIService::FriendApplyApiSetError(std::string friendId) {
    return Succeeds(API::Send<API::ApplyFriendApi>(friendId),
                    OrClosedDoor([] { CheckApplyOrCancelErrorCode(FriendDlgService::OnNotFriendApply); }));
}

Task<bool> FriendAPIService::FriendCanselApiSetError(std::string friendId) {
    return Succeeds(API::Send<API::CancelFriendApi>(friendId),
                    [] { CheckApplyOrCancelErrorCode(FriendDlgService::OnNotCanselFriend); });
}

Task<bool> FriendAPIService::FriendCanselApi(std::string friendId, Action followUp) {
    return Succeeds(API::Send<API::CancelFriendApi>(friendId), Checked(followUp));
}

Task<bool> FriendAPIService::FriendAgreeApi(std::string applicantId, Action followUp) {
    return Succeeds(API::Send<API::AgreeFriendApi>(applicantId), Checked(followUp));
}

Task<bool> FriendAPIService::FriendRefuseApi(std::string applicantId, Action followUp) {
    return Succeeds(API::Send<API::RefuseFriendApi>(applicantId), Checked(followUp));
}

Task<bool> FriendAPIService::DeleteFriendApi(std::string friendId) {
    return Succeeds(API::Send<API::DeleteFriendApi>(friendId), Checked(nullptr));
}

Task<bool> FriendAPIService::SetBlockListFriendApi(std::string friendId, bool isDelete) {
    // The flag travels as a number, 1 for taking somebody off the block list and 0 for putting
    // them on it. No error action is given, so a refusal shows nothing here and the caller only
    // gets false.
    if (!co_await Succeeds(API::Send<API::SetBlockListFriendApi>(friendId, int(isDelete)), nullptr)) co_return false;
    auto& state = *API::ZQGameModel::GetInstance()->UpdateInfo;
    // With isDelete true the id leaves the block list, with false it leaves the friends. The other
    // of the two lists is not touched here.
    isDelete ? RemoveFrom(state.PlayerFriendBlocklist, friendId) : RemoveFrom(state.PlayerFriends, friendId);
    co_return true;
}

Task<bool> FriendAPIService::AttentionFriendApi(std::string friendId, Action onError) {
    // The caller's onError does not run when the refusal is for being blocked, since OrClosedDoor
    // then shows its own dialog. Callers should not count on it for every failure.
    return Succeeds(API::Send<API::AttentionFriendApi>(friendId), OrClosedDoor(onError));
}

Task<bool> FriendAPIService::HelpFriendApi(std::string friendId, std::string productionId, Action onError) {
    return Succeeds(API::Send<API::HelpFriendApi>(friendId, productionId), OrClosedDoor(onError));
}

Task<bool> FriendAPIService::SentGiftFriendApi(FriendPresentData present) {
    // The type is sent by the name of its enumerator and not by its number, so renaming an
    // enumerator of EResourceType changes what the server receives.
    const std::string type(engine::NameOf(present.resourceType));
    GDebug::LogFormat("Set FriendPresentData : {0} : {1} : {2} : {3}", present.FriendId, type, present.MId,
                      present.Amount);
    return Succeeds(API::Send<API::SentGiftFriendApi>(present.FriendId, type, present.MId, present.Amount), nullptr);
}

// ---- refusals ----

using enum APIErrorCode;

static APIErrorCode Code() { return APIErrorCode(FriendAPIService::Answer().ErrorCode); }

// What both checks do alike. Codes of friends up to `lastKnown` are passed over in silence.
static void CheckCommonCodes(const Action& followUp, APIErrorCode lastKnown) {
    // The last test works on a range: codes from ErrorCodeFriendIsBlock up to and including
    // lastKnown are silent, and those outside it are logged. It thus depends on the order of the
    // enumerators, and a new code placed between them becomes silent too. The followUp is used for
    // ErrorCodeNoFriendApply alone.
    const APIErrorCode code = Code();
    if (code == ErrorCodeUserNotExist)
        FriendDlgService::SetNotFindFrinedIdDlg();
    else if (code == ErrorCodeNoFriendApply)
        FriendDlgService::OnNoFriendApplyDialog(followUp);
    else if (code == ErrorCodeFriendNumLack)
        FriendDlgService::OnFriendNumLackDlg();
    else if (code < ErrorCodeFriendIsBlock || code > lastKnown)
        GDebug::Error.Log("ApiError Code !");
}

void FriendAPIService::CheckFriendApiErrorCode(Action followUp) {
    // For the three limits on helping, followUp runs at once and no dialog is shown. For
    // ErrorCodeNotFriend it is handed to the dialog instead, and the remaining codes go to the
    // common check.
    switch (Code()) {
        case ErrorCodeNotFriend:
            return FriendDlgService::OnNotFriendDialog(followUp);
        case ErrorCodeFriendBeHelpCookingLimit:
        case ErrorCodeFriendHelpCookingTotalCountLimit:
        case ErrorCodeFriendHelpCookingAlreadyOk:
            if (followUp) followUp();
            return;
        default:
            return CheckCommonCodes(followUp, ErrorCodeFriendHelpCookingAlreadyOk);
    }
}

void FriendAPIService::CheckApplyOrCancelErrorCode(Action followUp) {
    // The followUp is left out here, unlike in CheckFriendApiErrorCode. It still reaches the
    // dialog for ErrorCodeNoFriendApply through the common check.
    if (Code() == ErrorCodeNotFriend) return FriendDlgService::OnNotFriendDialog();
    CheckCommonCodes(followUp, ErrorCodeFriendHelpCookingTotalCountLimit);
}

// Speaks up for two limits only and passes over every other code without a dialog or a log entry.
// Like the other checks, it must be called before the next request, since the code is read from
// the current answer.
void FriendAPIService::CheckErrorFriendAttentionApi(const std::string& friendName) {
    if (Code() == ErrorCodeFriendPointUpperLimit) FriendDlgService::SetFriendPointUpperLimit(friendName);
    if (Code() == ErrorCodeFriendBeAttentionUpperLimit) FriendDlgService::SetFriendBeAttentionUpperLimitDlg(friendName);
}

}  // namespace ZQ::Friend
