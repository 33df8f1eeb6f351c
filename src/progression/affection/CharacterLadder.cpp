// The half of LovingUtility that is about the townsfolk.
#include <algorithm>

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/affection/LovingUtility.h"

namespace ZQ {

using Points = LovingUtility::Points;
using Step = Row<MLovingCharacterRank>;
using Steps = std::vector<Step>;

// Logs an error when the character has no record; FindPlayerCharacter gives the same answer
// silently.
static std::shared_ptr<PlayerCharacter> RecordOf(int mCharacterId) {
    auto record = LovingUtility::FindPlayerCharacter(mCharacterId);
    if (!record) GDebug::Error.LogFormat("Error! Null PlayerCharacter MCharacterId {0}", mCharacterId);
    return record;
}

// Finds the first row whose given column has the value, or null. The column is a member pointer,
// so one search serves ids and ranks alike.
template <class Column>
static Step With(const Steps& ladder, Column column, int value) {
    const auto found = std::ranges::find_if(ladder, [&](auto& row) { return (*row).*column == value; });
    return found == ladder.end() ? nullptr : *found;
}

// The player's rank that the row waits for, or 0.
static int LockOf(const Step& row) {
    // A null row counts as not locked, so callers may pass the result of With unchecked. With
    // unlock_player_rank 20, a player of rank 18 gets 20 and one of rank 20 gets 0.
    if (!row || PlayerProfile().Rank >= row->unlock_player_rank) return 0;
    GDebug::Important.LogFormat("Unlock.unlock_player_rank{0} ::Player Rank {1}", row->unlock_player_rank,
                                PlayerProfile().Rank);
    return row->unlock_player_rank;
}

// More than one row lies after the recorded one.
static bool IsFarFromTop(const Steps& ladder, const PlayerCharacter& record) {
    if (ladder.empty()) return false;
    // Counts by id and so relies on the ids of a ladder following one another. With a last id of
    // 10, a record at 8 is far from the top and one at 9 is not.
    if (record.MLovingCharacterRankId + 1 < ladder.back()->id) return true;
    GDebug::Important.LogFormat("lovingCharaRankList.LastOrDefault().id {0}", ladder.back()->id);
    return false;
}

std::shared_ptr<PlayerCharacter> LovingUtility::FindPlayerCharacter(int mCharacterId) {
    for (auto& record : PlayerState().PlayerCharacter)
        if (record->MCharacterId == mCharacterId) return record;
    return nullptr;
}

// Goes from the character to its loving row and on to the rows of that row's rank group. Any gap
// on the way is logged and gives an empty ladder, so callers must test for that before they take
// the first or last row.
Steps LovingUtility::Ladder(int mCharacterId) {
    const auto character = MasterDataManage::Get<MCharacter>(mCharacterId);
    const auto loving = character ? MasterDataManage::Get<MLovingCharacter>(character->m_loving_character_id) : nullptr;
    if (!character) GDebug::Error.LogFormat("Error! Null MCharacterId Id {0}", mCharacterId);
    if (character && !loving)
        GDebug::Error.LogFormat("Error! Null MLovingCharacterRank {0}", character->m_loving_character_id);
    if (!loving) return {};
    // Sorted by id, because the callers take the first and last elements as the two ends of the
    // ladder.
    auto ladder = Sorted(RowsBy<MLovingCharacterRank>(loving->m_loving_character_rank_group_id), &IMData::id);
    if (ladder.empty())
        GDebug::Error.LogFormat("Error! MLovingCharacterRank {0}", loving->m_loving_character_rank_group_id);
    return ladder;
}

bool LovingUtility::IsPlayerCharacter(int mCharacterId) { return bool(RecordOf(mCharacterId)); }

// Finds the row the points are working towards, total_point being where a rank ends. With totals
// of 100, 250 and 450, 180 points give the row of 250. Exactly 250 gives the row of 450, unless
// the row of 250 still waits for the player's rank; then it stays. More than 450 gives null.
Step LovingUtility::GetPrevPresentLovingRank(int mCharacterId, Points privLovingPoint) {
    if (!RecordOf(mCharacterId)) return nullptr;
    const Steps ladder = Ladder(mCharacterId);
    for (auto& row : Sorted(Rows<MLovingCharacterRank>(ladder), &MLovingCharacterRank::total_point)) {
        if (row->total_point < privLovingPoint) continue;
        const Step next = With(ladder, &MLovingCharacterRank::rank, row->rank + 1);
        if (!next) GDebug::Error.Log("Error! Next lovingCharaRank Data");
        // On the last row there is no next one, and the row itself is returned.
        return next && row->total_point == privLovingPoint && !IsCheckUnLockCharacter(mCharacterId, row->id) ? next
                                                                                                             : row;
    }
    if (!ladder.empty()) GDebug::Error.LogFormat("Error! MLovingCharacterRank {0}", ladder[0]->group_id);
    return nullptr;
}

Step LovingUtility::GetMLovingCharacterRank(int mCharacterId) {
    const auto record = RecordOf(mCharacterId);
    return record ? GetPrevPresentLovingRank(mCharacterId, record->TotalPoint) : nullptr;
}

// Returns the rank of the row and not its id. It is 0 without a record or a ladder, and also when
// the points exceed the highest total.
int LovingUtility::GetLovingCharacterRankId(int mCharacterId) {
    const Step row = GetMLovingCharacterRank(mCharacterId);
    return row ? row->rank : 0;
}

bool LovingUtility::IsLastCharacterLovingRank(int mCharacterId) {
    const auto record = RecordOf(mCharacterId);
    const Steps ladder = record ? Ladder(mCharacterId) : Steps();
    // The test for an empty ladder is needed because all_of holds for no rows, which would make a
    // character without a ladder complete.
    return !ladder.empty() &&
           std::ranges::all_of(ladder, [&](auto& row) { return record->TotalPoint >= row->total_point; });
}

// True means still locked: the player's rank is below what the row asks for. The last row never
// counts as locked, whatever its unlock_player_rank.
bool LovingUtility::IsCheckUnLockCharacter(int mCharacterId, int MLovingCharacterRankId) {
    const Steps ladder = Ladder(mCharacterId);
    return !ladder.empty() && MLovingCharacterRankId < ladder.back()->id &&
           LockOf(With(ladder, &IMData::id, MLovingCharacterRankId));
}

// Returns the player's rank that the row after the recorded one waits for, or 0 when nothing is
// waiting. When that next row is the last one, IsFarFromTop already ends the search with 0.
int LovingUtility::IsCharaUnLockRank(int mCharacterId) {
    const auto record = RecordOf(mCharacterId);
    const Steps ladder = record ? Ladder(mCharacterId) : Steps();
    if (!record || !IsFarFromTop(ladder, *record)) return 0;
    const Step next = With(ladder, &IMData::id, record->MLovingCharacterRankId + 1);
    if (!next)
        GDebug::Error.LogFormat("Error! Null playerCharacter.MLovingCharacterRankId + 1 {0}",
                                record->MLovingCharacterRankId + 1);
    return LockOf(next);
}

bool LovingUtility::IsPresentLovingCharacter(int mCharacterId) {
    const auto record = RecordOf(mCharacterId);
    // Only the first locked row decides. If its total is 250, a character with 250 points is held
    // up there and gives true, one with 180 gives false. Without a record the ladder is empty, so
    // record is not read.
    for (auto& row : record ? Ladder(mCharacterId) : Steps())
        if (IsCheckUnLockCharacter(mCharacterId, row->id)) return record->TotalPoint >= row->total_point;
    return false;
}

int LovingUtility::IsNotPlayerCharacterUnlockRank(int mCharacterId) {
    return LockOf(With(Ladder(mCharacterId), &IMData::id, 2));
}

// The comparison is strict: points equal to the first total are no longer low. An empty ladder
// gives false.
bool LovingUtility::IsLowTotalPoint(int mCharacterId, Points totalPoint) {
    const Steps ladder = Ladder(mCharacterId);
    return !ladder.empty() && totalPoint < ladder[0]->total_point;
}

// Reads the lowest row without asking for a record, so it also serves characters the player does
// not have.
int LovingUtility::GeNottLovingCharacterRankId(int mCharacterId) {
    const Steps ladder = Ladder(mCharacterId);
    return ladder.empty() ? 0 : ladder[0]->rank;
}

int LovingUtility::GeNotCharacterLovingId(int mCharacterId) {
    const Steps ladder = Ladder(mCharacterId);
    return ladder.empty() ? 0 : ladder[0]->id;
}

// Gives the total of the very row with this id, whereas GetPrevLovingRankPoint goes one rank down.
Points LovingUtility::GetPrevLovingRankExp(int mCharacterId, int mLovingCharaRankId) {
    const Step row = With(Ladder(mCharacterId), &IMData::id, mLovingCharaRankId);
    return row ? row->total_point : 0;
}

// Where the given rank begins: rank 3 starts at the total of rank 2. When no row lies below, it
// starts at 0.
Points LovingUtility::GetPrevLovingRankPoint(int mCharacterId, int LovingRank) {
    const Step below = With(Ladder(mCharacterId), &MLovingCharacterRank::rank, LovingRank - 1);
    return below ? below->total_point : 0;
}

}  // namespace ZQ
