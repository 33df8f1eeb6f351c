/*
 * Sets up a gauge and reacts when it has finished. InitSetUpGauge shows the present state without
 * movement; SetPrevLovingData shows the band of the old rank and lets the bar run to the present
 * points. After that RankStep closes the surrounding dialog and ShowReward may open the next one,
 * whose closing moves the remembered rank on. Both set-ups store friendId, prevLovingRank and
 * rankUpCount first, since all later steps read them.
 */
#include "friends/loving/FriendLovingState.h"

#include "frame/log/GDebug.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/loving/FriendLovingRewardDlg.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/affection/LovingUtility.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendLovingState, Nuvo::UI::UIComponent, FIELDS(Gauge), ACTIONS())

static Row<MLovingFriend> TopRow() {
    // Ordered by total points, the last row is the top rank. An empty table gives null.
    const auto rows = Sorted(MasterDataManage::GetList<MLovingFriend>(), &MLovingFriend::total_point);
    return rows.empty() ? nullptr : rows.back();
}

void FriendLovingState::OnCreate() {
    // Connected once for the component, however often the gauge is set up again.
    Gauge->OnFinish.Connect(*this, [this] { RankStep(); });
}

void FriendLovingState::ShowIfFriend(const std::string& id) {
    const auto loving = FriendDataController::GetLovingRankData(id);
    SetLovingGaugeActive(loving.has_value());
    if (loving) InitSetUpGauge(loving->MLovingFriendData->id, id);
}

void FriendLovingState::ShowBand(int rank, std::int64_t from, std::int64_t to, bool isLocked) {
    // The slider works in total points, not in points within the rank: with bounds of 100 and 250,
    // a total of 175 stands in the middle.
    Gauge->GaugeSlide->minValue = float(from);
    Gauge->GaugeSlide->maxValue = float(to);
    Gauge->SetLovingRankTxt(std::to_string(rank));
    Gauge->SetLockIcon(isLocked);
}

void FriendLovingState::ShowTop() {
    const auto top = TopRow();
    if (!top) return GDebug::Error.Log("Error ! Not mLovingFriend ");
    // At the top the band begins at 0 and not at the end of the rank before.
    ShowBand(top->id, 0, top->total_point, false);
    Gauge->UpdateGauge(LovingUtility::GetFriendLovingPoint(friendId), top->total_point, false);
}

void FriendLovingState::InitSetUpGauge(int rank, const std::string& id) {
    friendId = id;
    prevLovingRank = std::max(rank, 1);
    rankUpCount = 0;
    // friendId has to be stored by now, because ShowTop reads the points through it.
    if (LovingUtility::IsLastFriendLoving(friendId)) return ShowTop();
    const auto row = LovingUtility::GetNowMLovingFriendIds(friendId);
    if (!row) return;  // it has said why
    ShowBand(prevLovingRank, LovingUtility::GetPrevMLovingFriendPoint(row->id), row->total_point,
             LovingUtility::IsFriendUnLockRank(row->id));
    Gauge->UpdateGauge(LovingUtility::GetFriendLovingPoint(friendId), row->total_point, false);
}

void FriendLovingState::SetPrevLovingData(int rank, std::int64_t points, const std::string& id) {
    friendId = id;
    // Like passes 0 when it knew of no rank before, and that counts as the first.
    prevLovingRank = std::max(rank, 1);
    rankUpCount = 0;
    const auto top = TopRow();
    // Nothing can rise if the old rank lies beyond the top or the points had already reached it. A
    // table without rows also goes this way, and ShowTop logs it.
    if (!top || top->id < prevLovingRank || points >= top->total_point) return ShowTop();
    const auto now = LovingUtility::GetNowMLovingFriendIds(friendId);
    if (!now) return GDebug::Error.Log("Error ! m_MLovingFriendIds FriendId " + friendId);
    const auto row = MasterDataManage::Get<MLovingFriend>(prevLovingRank);
    if (!row) return GDebug::Error.LogFormat("Error! Null MLovingFriend {0}", prevLovingRank);

    // A true answer puts the lock on the gauge.
    const bool isLocked = LovingUtility::IsFriendUnLockRank(prevLovingRank);
    // From rank 2 to a present rank of 4 this gives 2. A locked rank leaves it at 0, so RankStep
    // then has a reward to show only at the end of the ladder.
    if (!isLocked) rankUpCount = std::max(now->id - prevLovingRank, 0);
    ShowBand(prevLovingRank, LovingUtility::GetPrevMLovingFriendPoint(row->id), row->total_point, isLocked);
    // The start of the movement has to be set before UpdateGauge begins it.
    Gauge->PrevValue = float(points);
    Gauge->UpdateGauge(LovingUtility::GetFriendLovingPoint(friendId), row->total_point, true);
}

// Of several ranks that are completed at once only the first is shown.
void FriendLovingState::RankStep() {
    auto& data = FriendDataController::Instance();
    // Replaces the points that Like noted from before it was sent.
    data.PrevLovingPoint = LovingUtility::GetLovingIdTotalPoint(prevLovingRank);
    // The dialog is closed before a reward opens. A gauge that stands outside of a ParentPanel
    // skips this.
    if (const auto dialog = node->GetInParents<Nuvo::UI::ParentPanel>())
        PanelController::Return({.record = dialog->Record()});
    const auto* record = FriendAPIService::FindFriend(friendId);
    // The friend is looked up anew, as they may be gone by the end of the movement; then only the
    // count decides. Reaching the last points comes first and rewards the top rank, whatever the
    // count is.
    if (record && LovingUtility::IsLastFriendLovingPoint(record->LovingPoint))
        ShowReward(TopRow()->id);
    else if (rankUpCount > 0)
        ShowReward(prevLovingRank);
}

// A rank that the two had completed in an earlier friendship is not rewarded again.
void FriendLovingState::ShowReward(int rank) {
    const auto row = MasterDataManage::Get<MLovingFriend>(rank);
    if (!row) return GDebug::Error.LogFormat("Error ! mLovingFriend {0}", rank);
    // With an old rank of 3, a returned rank of 3 gives the reward, and one of 5 does not.
    const bool isReward = prevLovingRank >= LovingUtility::GetNowMLovingFriendRank(friendId);
    // The next rank is copied into the callback, which must not reach for this component: its
    // dialog may be gone by then.
    FriendLovingRewardDlg::OnShowReward(row->m_loving_friend_reward_group_id, isReward, [next = prevLovingRank + 1] {
        FriendDataController::Instance().PrevLovingRank = next;
    });
}

}  // namespace ZQ::Friend
