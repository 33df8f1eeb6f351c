// The half of LovingUtility that is about friends.
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/Hooks.h"
#include "progression/affection/LovingUtility.h"

namespace ZQ {

using Points = LovingUtility::Points;

// An empty result means no such friend, which callers can tell apart from a friend with 0 points.
// The complaint must have a place for the id.
static std::optional<Points> PointsOf(const std::string& friendId, const char* complaint = "Error ! friendId {0}") {
    for (auto& record : PlayerState().PlayerFriends)
        if (record->FriendId == friendId) return record->LovingPoint;
    GDebug::Error.LogFormat(complaint, friendId);
    return std::nullopt;
}

static Row<MLovingFriend> RowOf(int id) {
    auto row = MasterDataManage::Get<MLovingFriend>(id);
    if (!row) GDebug::Error.LogFormat("Error ! Not mLovingFriend {0} ", id);
    return row;
}

// Lowest total first, so the last element is the highest rank. The result may be empty and must be
// tested before back() is used.
static std::vector<Row<MLovingFriend>> ByPoints() {
    auto rows = Sorted(MasterDataManage::GetList<MLovingFriend>(), &MLovingFriend::total_point);
    if (rows.empty()) GDebug::Error.Log("Error ! Not mLovingFriend ");
    return rows;
}

// Tells whether points that stand exactly on a row's total move on to the next row. They stay
// while the player's rank is too low or no next row exists. The points are compared first, so the
// other two checks, which can log errors, run only on an exact match.
static bool IsPassed(const MLovingFriend& row, Points points) {
    return points == row.total_point && !LovingUtility::IsFriendUnLockRank(row.id) &&
           LovingUtility::IsNextLovingRank(row.id);
}

// Takes the first row whose total is not below the points. With totals of 100 for id 1 and 300 for
// id 2, 101 points give id 2; exactly 100 give id 2 when row 1 is unlocked, otherwise id 1. The
// step to id + 1 relies on ids rising with the totals.
static Row<MLovingFriend> CurrentRow(Points points) {
    for (auto& row : ByPoints())
        if (row->total_point >= points) return IsPassed(*row, points) ? RowOf(row->id + 1) : row;
    GDebug::Error.Log("Error ! Not mLovingFriend ");
    return nullptr;
}

bool LovingUtility::IsFriend(const std::string& friendId) { return PointsOf(friendId).has_value(); }

// An unknown friend gives 0 just like one without points; IsFriend tells them apart.
Points LovingUtility::GetFriendLovingPoint(const std::string& friendId) { return PointsOf(friendId).value_or(0); }

Points LovingUtility::GetLovingIdTotalPoint(int mLovingFriendId) {
    const auto row = RowOf(mLovingFriendId);
    return row ? row->total_point : 0;
}

bool LovingUtility::IsNextLovingRank(int mLovingId) {
    if (MasterDataManage::Get<MLovingFriend>(mLovingId + 1)) return true;
    GDebug::Error.LogFormat("Error ! mLovingFriend.id + 1 {0}", mLovingId + 1);
    return false;
}

bool LovingUtility::IsFriendUnLockRank(int mLovingFriendId) {
    const auto row = RowOf(mLovingFriendId);
    // True while the player's rank is too low. A missing row counts as not locked.
    return row && PlayerProfile().Rank < row->unlock_at_rank;
}

bool LovingUtility::IsLastFriendLovingPoint(Points mLovingPoint) {
    const auto rows = ByPoints();
    if (rows.empty() || mLovingPoint < rows.back()->total_point) return false;
    GDebug::Important.Log("MAX lovingRank is Friend");
    return true;
}

bool LovingUtility::IsLastFriendLoving(const std::string& friendId) {
    const auto points = PointsOf(friendId);
    return points && IsLastFriendLovingPoint(*points);
}

Row<MLovingFriend> LovingUtility::GetNowMLovingFriendIds(const std::string& friendId) {
    const auto points = PointsOf(friendId);
    if (!points) return nullptr;
    // The top is tested first because CurrentRow finds no row for points above the highest total.
    return IsLastFriendLovingPoint(*points) ? ByPoints().back() : CurrentRow(*points);
}

// Goes through the rows by id and, unlike CurrentRow, takes no account of the player's rank:
// points exactly on a total give the next id even while that row is locked. Points above every
// total give 0.
int LovingUtility::GetMFriendLovingId(const std::string& friendId) {
    const auto points = PointsOf(friendId, "Error ! Not Friend friendId {0}");
    if (!points) return 0;
    for (auto& row : Sorted(MasterDataManage::GetList<MLovingFriend>(), &IMData::id))
        if (row->total_point >= *points) return row->id + (row->total_point == *points && IsNextLovingRank(row->id));
    GDebug::Error.Log("Error ! mLovingFriend");
    return 0;
}

Points LovingUtility::GetPrevMLovingFriendPoint(const std::string& friendId) {
    const auto points = PointsOf(friendId);
    const auto row = points ? CurrentRow(*points) : nullptr;
    // The total just below the current row. With totals of 100 and 300, 180 points lie in row 2,
    // so the result is 100.
    return row ? GetPrevMLovingFriendPoint(row->id) : 0;
}

Points LovingUtility::GetPrevMLovingFriendPoint(int mFriendLovingId) {
    // Ids count from 1, so the first row has none below it and starts at 0.
    return mFriendLovingId > 1 ? GetLovingIdTotalPoint(mFriendLovingId - 1) : 0;
}

// Looks for the last row already reached, where CurrentRow looks for the one ahead. With totals of
// 100 for id 1 and 300 for id 2, 180 points give 1, and exactly 100 give 2 if row 1 is unlocked.
int LovingUtility::GetNowMLovingFriendId(Points friendPoint) {
    if (friendPoint < 1) return 1;
    Row<MLovingFriend> reached;
    // The rows rise by total, so the last match kept is the highest one reached.
    for (auto& row : ByPoints())
        if (row->total_point <= friendPoint) reached = row;
    if (reached) return reached->id + IsPassed(*reached, friendPoint);
    GDebug::Error.Log("Error ! Not mLovingFriend ");
    return 0;
}

// Looks the friend up in the list that the hook supplies and does not work from points, so the
// result is only as fresh as that list. It returns the entry's MLovingFriendId, or 0 for a friend
// who is not in it.
int LovingUtility::GetNowMLovingFriendRank(const std::string& friendId) {
    for (auto& entry : engine::The<ProgressionHooks>().lovingFriendIdList())
        if (entry->FriendId == friendId) return entry->MLovingFriendId;
    GDebug::Error.LogFormat(" [GetNowMLovingFriendRank] Error ! friendId {0}", friendId);
    return 0;
}

}  // namespace ZQ
