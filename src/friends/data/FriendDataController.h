// What the friend screens pass to each other between requests, and the questions that several of them ask.
#pragma once
#include <algorithm>
#include <functional>
#include <optional>

#include "engine/core/Signal.h"
#include "frame/single/DataController.h"
#include "friends/data/FriendKinds.h"
#include "friends/data/FriendLovingData.h"
#include "friends/data/FriendRanking.h"
#include "protocol/FriendRecords.h"

namespace ZQ::API {
class ZQAPIInformation;
}

namespace ZQ::Friend {

// The friends for whom something has been done today, by their ids.
class DayList {
  public:
    bool Contains(const std::string& friendId) const { return std::ranges::count(ids, friendId) > 0; }
    int Count() const { return int(ids.size()); }
    void Add(const std::string& friendId) {
        if (!Contains(friendId)) ids.push_back(friendId);
    }
    std::vector<std::string> ids;
};

class FriendDataController : public Nuvo::DataController<FriendDataController> {
  public:
    static constexpr int maxHelpCnt = 10;

    // ---- today ----
    DayList SaveAttentionList, SaveHelpList, SavePresentList;
    // From the answer to queryAll. A list that is empty there stays as it is, unless another game day has begun.
    void TakeDayLists(const API::ZQAPIInformation& answer);
    // False until they have been told in this game day.
    bool HasDayLists() const;
    // True when no more friends can be helped today.
    std::shared_ptr<Observable<bool>> GetHelpCountBtn() const;
    // Masks the help button of the row that opened the help panel. Whoever runs it clears it.
    std::function<void()> OnListHelpBtnMask;
    int GetLikeNum = 0;  // likes that were collected last

    // ---- the affection before and after what is being shown ----
    Records<MLovingFriendIds> MLovingFriendIdList = NoItems;
    int PrevLovingRank = 0, AddLovingPoint = 0;
    std::int64_t PrevLovingPoint = 0;
    // None for somebody who is no friend.
    static std::optional<FriendLovingData> GetLovingRankData(const std::string& friendId);

    // ---- the friend dialog ----
    EFriendDialogTabEnum SetShowPanelTabIdx = EFriendDialogTabEnum::Friend;  // for its next opening
    Signal<> OnApprovalSubject, OnBlocklistSubject;
    std::int64_t DelayRecommondTime = 0;    // from then on other players can be recommended
    Records<FriendRecommends> Recommended;  // those who were last

    // How many friends the player's rank allows, and the next rank that allows more; 0 when none does.
    static int GetMaxFriendList();
    static int GetNextFriendNumUpRank();
    // The friends and the player.
    static std::vector<FriendRankingData> GetFriendListRankingData();

  private:
    std::int64_t dayListsAt = 0;
};

}  // namespace ZQ::Friend
