// The requests about friends, and the dialogs that their refusals lead to. Each gives whether it succeeded; what it
// brought stands in the player's state, or in Answer() until the next wait. A request that is under way already is not
// sent again, and gives false without a word.
//
//     if (co_await FriendAPIService::FriendAgreeApi(id)) Refresh();
#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "friends/data/FriendKinds.h"
#include "master/Enums.h"
#include "protocol/ApiInformation.h"

namespace ZQ::Friend {

struct FriendPresentData {
    std::string FriendId;
    EResourceType resourceType{};
    int MId = 0, Amount = 0;
};

class FriendAPIService {
  public:
    using Action = std::function<void()>;

    static const API::ZQAPIInformation& Answer();
    // None for somebody who is no friend. It holds until the next answer.
    static const PlayerFriends* FindFriend(const std::string& friendId);
    static TypeProfile RelationTo(const std::string& friendId);

    // ---- lists; `onError` runs for a failure that is left to the caller ----
    // It also brings today's likes, helps and gifts into the data controller.
    static Task<bool> QueryAllFriendApi(Action onError = nullptr);
    static Task<bool> SearchFriendApi(std::string friendId, Action onError = nullptr);
    static Task<bool> RecommendFriendApi(Action onError = nullptr);
    static Task<bool> QueryRankingFriendApi(Action onError = nullptr);
    static Task<bool> BlockListFriendApi(Action onError = nullptr);
    static Task<bool> BeingVisitedListFriendApi(Action onError = nullptr);
    static Task<bool> ObtainAllFriendApi(Action onError = nullptr);
    static Task<bool> QueryCookingInfoApi(std::string friendId);

    // ---- relations; `followUp` goes to CheckFriendApiErrorCode ----
    static Task<bool> FriendApplyApiSetError(std::string friendId);
    static Task<bool> FriendCanselApiSetError(std::string friendId);
    static Task<bool> FriendCanselApi(std::string friendId, Action followUp = nullptr);
    static Task<bool> FriendAgreeApi(std::string applicantId, Action followUp = nullptr);
    static Task<bool> FriendRefuseApi(std::string applicantId, Action followUp = nullptr);
    static Task<bool> DeleteFriendApi(std::string friendId);
    // Once it is done, the other has left the friends, or the block list, whatever the answer lists.
    static Task<bool> SetBlockListFriendApi(std::string friendId, bool isDelete);

    // ---- kindnesses ----
    static Task<bool> AttentionFriendApi(std::string friendId, Action onError = nullptr);
    static Task<bool> HelpFriendApi(std::string friendId, std::string productionId, Action onError = nullptr);
    static Task<bool> SentGiftFriendApi(FriendPresentData present);

    // ---- for the code of the answer that has just come ----
    static void CheckFriendApiErrorCode(Action followUp = nullptr);
    static void CheckApplyOrCancelErrorCode(Action followUp = nullptr);
    static void CheckErrorFriendAttentionApi(const std::string& friendName);
};

}  // namespace ZQ::Friend
