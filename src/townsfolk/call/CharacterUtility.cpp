/*
 * Decides whether a character may be called, by checking its master rows and then comparing the
 * player's affection rank with a configured limit.
 */
#include "townsfolk/call/CharacterUtility.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/AffectionRows.h"
#include "master/CharacterRows.h"
#include "master/IConfig.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

// Goes from the player's record to its rank row, since the record holds only the row's id. A
// missing record or row counts as rank 0.
static int AffectionRank(int m_character_id) {
    for (auto& record : PlayerState().PlayerCharacter)
        if (record && record->MCharacterId == m_character_id) {
            const auto rank = IMasterDataManager::Get<MLovingCharacterRank>(record->MLovingCharacterRankId);
            return rank ? rank->rank : 0;
        }
    return 0;
}

bool CharacterUtility::CanCall(int id) {
    const auto character = IMasterDataManager::Get<MCharacter>(id);
    if (!character) {
        GDebug::Error.LogFormat("Not Find Master. MCharacter.Id = {0}", id);
        return false;
    }
    if (character->call_type != ECallCharacter::Enable) {
        GDebug::LogFormat("このキャラクターは呼び出すことはできません - ID: {0}, Name{1}", id, character->name);
        return false;
    }
    // A character without an affection row is refused here, without a log entry.
    if (!IMasterDataManager::Get<MLovingCharacter>(character->m_loving_character_id)) return false;
    const int rank = AffectionRank(id), limit = ClientConfig("CallRankLimit").ToInt(0);
    // Reaching the limit is enough: with a limit of 3, rank 3 passes and rank 2 is logged and
    // refused.
    if (rank >= limit) return true;
    GDebug::LogFormat(
        "キャラクターの親密度が要件を満たしていません - ID: {0}, Name{1}, UserLovingRank: {2} < CallRankLimit: {3}", id,
        character->name, rank, limit);
    return false;
}

}  // namespace ZQ
