/*
 * Carries a like from the request to the dialog with its reward. The rank and points are read
 * before the request, because the gauge in the dialog has to start from the old values. What the
 * server answers goes into FriendDataController before the dialog opens, since the dialog takes
 * the added points from there. The like for an NPC uses the same reward and text but leaves the
 * friend's fields empty.
 */
#include "friends/loving/Likes.h"

#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/loving/FriendLikeDlg.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Friend {

static std::shared_ptr<FriendLikeDlgData> Thanks(const std::string& name) {
    // The coins are those of the system parameters, not a number from the answer to the like.
    const int coins = API::ZQGameModel::GetInstance()->SystemInfo->SystemParameter->FriendAttentionRewardCoin;
    auto dialog = std::make_shared<FriendLikeDlgData>();
    dialog->resIConData = std::make_shared<ResIconData>(EResourceType::Coin, 1, coins);
    dialog->DesText = Localized("FriendVisitorLikeRewardDlgText", name);
    return dialog;
}

// Both texts are taken by value, because references could dangle once the coroutine has been
// suspended.
Task<bool> Like(std::string friendId, std::string name) {
    const auto before = FriendDataController::GetLovingRankData(friendId);
    const auto onError = [name] { FriendAPIService::CheckErrorFriendAttentionApi(name); };
    // A refusal ends here, before today's list or the remembered values are touched.
    if (!co_await FriendAPIService::AttentionFriendApi(friendId, onError)) co_return false;

    auto& data = FriendDataController::Instance();
    data.MLovingFriendIdList = FriendAPIService::Answer().MLovingFriendIds;
    data.AddLovingPoint = FriendAPIService::Answer().AddFriendLovingPoint;
    data.SaveAttentionList.Add(friendId);
    const auto dialog = Thanks(name);
    dialog->FriendId = friendId;
    // Without an earlier record, rank and points both start from 0.
    dialog->LovingId = data.PrevLovingRank = before ? before->MLovingFriendData->id : 0;
    dialog->LovingPoint = data.PrevLovingPoint = before ? before->Point : 0;
    DialogController::Simple::Show(dialog);
    co_return true;
}

void ShowNpcLike(const std::string& name) {
    const auto dialog = Thanks(name);
    dialog->IsNpc = true;
    DialogController::Simple::Show(dialog);
}

}  // namespace ZQ::Friend
