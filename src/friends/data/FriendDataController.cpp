/*
 * Remembers for which friends something was done on the current game day, and works out limits and
 * places from the player's state and the master tables. TakeDayLists stamps the time of each
 * answer; HasDayLists checks that stamp against the game day, so the lists count as told only
 * after an answer. The ranking gathers the friends and the player and leaves sorting to
 * RankDensely.
 */
#include "friends/data/FriendDataController.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "friends/data/FriendAPIService.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "progression/affection/LovingUtility.h"
#include "protocol/TimeUtility.h"

namespace ZQ::Friend {

bool FriendDataController::HasDayLists() const { return dayListsAt && TimeUtility::IsCurrentResetDay(dayListsAt); }

void FriendDataController::TakeDayLists(const API::ZQAPIInformation& answer) {
    // Has to be worked out before the stamp below is renewed, since HasDayLists would say yes from
    // then on. With no earlier stamp it is false, so ids added before the first answer survive an
    // empty list.
    const bool isNewDay = dayListsAt && !HasDayLists();
    dayListsAt = GameEngine::GameTime::Timestamp();
    const auto take = [&](DayList& held, const List<std::string>& told) {
        if (isNewDay || !told.empty()) held.ids = *told;
    };
    take(SaveAttentionList, answer.FriendAttentionInfo);
    take(SaveHelpList, answer.FriendHelpInfo);
    take(SavePresentList, answer.FriendGiftInfo);
}

std::shared_ptr<Observable<bool>> FriendDataController::GetHelpCountBtn() const {
    // Settled at the time of the call: 9 helped friends give false, 10 give true, and a later Add
    // doesn't change an observable handed out before.
    return std::make_shared<Observable<bool>>(SaveHelpList.Count() >= maxHelpCnt);
}

std::optional<FriendLovingData> FriendDataController::GetLovingRankData(const std::string& friendId) {
    const auto* record = FriendAPIService::FindFriend(friendId);
    if (!record) return std::nullopt;
    if (auto row = LovingUtility::GetNowMLovingFriendIds(friendId)) return FriendLovingData{row, record->LovingPoint};
    GDebug::Error.Log("Error ! mLovingFriend");
    return std::nullopt;
}

static Row<MPlayerRank> OwnRank() {
    auto row = MasterDataManage::Get<MPlayerRank>(PlayerProfile().Rank);
    if (!row) GDebug::Error.LogFormat("Null Error ! MPlayerRank {0}", PlayerProfile().Rank);
    return row;
}

int FriendDataController::GetMaxFriendList() {
    const auto rank = OwnRank();
    return rank ? rank->max_friend_num : 1;
}

int FriendDataController::GetNextFriendNumUpRank() {
    const auto own = OwnRank();
    if (!own) return 0;
    Row<MPlayerRank> next;
    // Looks for the smallest limit above the player's own, whatever the order of the table: with
    // 30 now and rows of 50 and 40, 40 wins. Among equal limits the first row stays.
    for (auto& row : MasterDataManage::GetList<MPlayerRank>())
        if (row->max_friend_num > own->max_friend_num && (!next || row->max_friend_num < next->max_friend_num))
            next = row;
    if (!next) {
        GDebug::Important.Log("Error  null next MPlayerRank.max_friend_num");
        return 0;
    }
    GDebug::Important.LogFormat("nextRankInfo.max_friend_num {0}", next->max_friend_num);
    return next->id;
}

std::vector<FriendRankingData> FriendDataController::GetFriendListRankingData() {
    std::vector<FriendRankingData> entries;
    for (auto& other : PlayerState().PlayerFriends)
        entries.push_back({other->FriendId, other->FriendPoint, other->Rank});
    const auto& player = PlayerProfile();
    entries.push_back({player.FriendId, player.FriendPoint, player.Rank});
    return RankDensely(std::move(entries));
}

}  // namespace ZQ::Friend
