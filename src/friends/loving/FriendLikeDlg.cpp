/*
 * Fills the dialog that follows a like from the data it was opened with. Reward and text are shown
 * for everybody; the gauge appears only if the player is found among the friends at this moment,
 * and then rises from the points before the like.
 */
#include "friends/loving/FriendLikeDlg.h"

#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "progression/affection/LovingUtility.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendLikeDlg, Nuvo::UI::ChildPanel,
                FIELDS(m_ResIcon, DesText, AddLovingPointTxt, LovingState, NPC_LIKE_POSY), ACTIONS())

void FriendLikeDlg::OnShow() {
    const auto& data = Data<FriendLikeDlgData>();
    m_ResIcon->Set(data.resIConData);
    DesText->text = data.DesText;
    const bool isFriend = !data.IsNpc && FriendAPIService::FindFriend(data.FriendId);
    LovingState->SetLovingGaugeActive(isFriend);
    // At the last rank the gauge stays, but the added points are hidden.
    AddLovingPointTxt->node->SetActive(isFriend && !LovingUtility::IsLastFriendLoving(data.FriendId));
    if (data.IsNpc) rectTransform().SetAnchoredPosition({0, NPC_LIKE_POSY});
    if (!isFriend) return;
    AddLovingPointTxt->text = engine::Format("+{0}", FriendDataController::Instance().AddLovingPoint);
    LovingState->SetPrevLovingData(data.LovingId, data.LovingPoint, data.FriendId);
}

}  // namespace ZQ::Friend
