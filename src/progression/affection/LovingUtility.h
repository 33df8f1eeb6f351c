// How close the player is to the townsfolk and to friends: the rank that a total of points stands for, the points
// between which it lies, and whether the player's own rank holds the climb. Nothing is kept. Whatever is missing gives
// 0, false or no row, and a line in the log.
//
// A row's total_point is where its rank ends. A total that stands just there counts for the next rank, unless the row
// is locked.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "master/AffectionRows.h"
#include "master/Row.h"

namespace ZQ {

struct PlayerCharacter;

class LovingUtility {
  public:
    using Points = std::int64_t;

    // ---- friends: one ladder, whose ids are its ranks ----
    static bool IsFriend(const std::string& friendId);
    static Points GetFriendLovingPoint(const std::string& friendId);
    static Points GetLovingIdTotalPoint(int mLovingFriendId);
    static bool IsNextLovingRank(int mLovingId);
    // True when it is locked.
    static bool IsFriendUnLockRank(int mLovingFriendId);
    static bool IsLastFriendLovingPoint(Points mLovingPoint);
    static bool IsLastFriendLoving(const std::string& friendId);
    static Row<MLovingFriend> GetNowMLovingFriendIds(const std::string& friendId);
    // Whatever is locked.
    static int GetMFriendLovingId(const std::string& friendId);
    // Where the rank begins.
    static Points GetPrevMLovingFriendPoint(const std::string& friendId);
    static Points GetPrevMLovingFriendPoint(int mFriendLovingId);
    static int GetNowMLovingFriendId(Points friendPoint);
    // As the server has last named it.
    static int GetNowMLovingFriendRank(const std::string& friendId);

    // ---- characters of whom the player has a record ----
    static std::shared_ptr<PlayerCharacter> FindPlayerCharacter(int mCharacterId);  // says nothing when there is none
    static bool IsPlayerCharacter(int mCharacterId);
    static Row<MLovingCharacterRank> GetMLovingCharacterRank(int mCharacterId);
    // The number of the rank, not the id of its row.
    static int GetLovingCharacterRankId(int mCharacterId);
    static Row<MLovingCharacterRank> GetPrevPresentLovingRank(int mCharacterId, Points privLovingPoint);
    static bool IsLastCharacterLovingRank(int mCharacterId);
    // The player's rank that the next rank waits for; 0 when it does not wait.
    static int IsCharaUnLockRank(int mCharacterId);
    // The points stand at a locked threshold: no gift can raise them.
    static bool IsPresentLovingCharacter(int mCharacterId);

    // ---- a character's ladder ----
    static std::vector<Row<MLovingCharacterRank>> Ladder(int mCharacterId);  // by id
    // True when it is locked; the last row never is.
    static bool IsCheckUnLockCharacter(int mCharacterId, int MLovingCharacterRankId);
    // Of the row with id 2.
    static bool IsNotPlayerCharacterUnlock(int mCharacterId) {
        return IsNotPlayerCharacterUnlockRank(mCharacterId) > 0;
    }
    static int IsNotPlayerCharacterUnlockRank(int mCharacterId);
    static bool IsLowTotalPoint(int mCharacterId, Points totalPoint);
    // The number and the id of the first rank.
    static int GeNottLovingCharacterRankId(int mCharacterId);
    static int GeNotCharacterLovingId(int mCharacterId);
    // Where the row of that id ends, and where the rank of that number begins.
    static Points GetPrevLovingRankExp(int mCharacterId, int mLovingCharaRankId);
    static Points GetPrevLovingRankPoint(int mCharacterId, int LovingRank);
};

}  // namespace ZQ
