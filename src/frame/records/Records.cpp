// The small records: their fields in the order of the files, and the few operations that they have.
#include <algorithm>

#include "frame/log/GDebug.h"
#include "frame/records/IllustCardNewBadge.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "frame/records/PersistentUserPresentCaution.h"
#include "frame/time/GameTime.h"

namespace ZQ {

// SJson takes the described name of a record as the name of its file, so a renamed type looks for
// another file and starts with its defaults.
DESCRIBE(PersistentUserOptionSetting, BgmVolume, SeVolume, VoiceVolume, CraftEndNotice, ProductionEndNotice,
         InfomationNotice, DeckCoolTimeEndotice)
DESCRIBE(PersistentUserBadgeInfo::Achievement, DailyClearCount, WeeklyClearCount, AllClearCount)
DESCRIBE(PersistentUserBadgeInfo::Information, LastNotificationAt)
DESCRIBE(PersistentUserBadgeInfo, achievement, information)
DESCRIBE(PersistentUserPresentCaution, IsRedisplay, LastDispDate)

DESCRIBE(PersistentSelectedCharacters, SelectedCharacterDataList)

bool PersistentSelectedCharacters::SetSelectedCharactersDataList(const std::vector<int>& list) {
    // The new list replaces the old one whole, and an empty one clears it. Memory changes before
    // the file does: when Save gives false, DB() already has the new list while the file keeps the
    // old.
    DB().SelectedCharacterDataList = list;
    GDebug::LogFormat("_list {0} :: {1}", list.size(), DB().SelectedCharacterDataList.size());
    return Save();
}

DESCRIBE(PersistentUserNpcTime, NpcLikeActionDate, NpcHelpActionDate)

bool PersistentUserNpcTime::SetNpcLikeDate() {
    // The text is in UTC, so it has to be read back with one of the ToDateTime functions of
    // GameTime, which expect UTC. Taken as standard time it would be nine hours off.
    DB().NpcLikeActionDate = DateText(GameEngine::GameTime::Utc::Now());
    return Save();
}

bool PersistentUserNpcTime::SetNpcHelpDate() {
    DB().NpcHelpActionDate = DateText(GameEngine::GameTime::Utc::Now());
    return Save();
}

namespace PersistentUser {

DESCRIBE(IllustCardNewBadge, CheckCardIds)

bool IllustCardNewBadge::IsNewBadge(int mCardId) {
    // An id counts as new until CheckIds has put it on the list. Asking changes nothing.
    auto& seen = DB().CheckCardIds;
    return std::find(seen.begin(), seen.end(), mCardId) == seen.end();
}

bool IllustCardNewBadge::CheckIds(const std::vector<int>& mCardIds) {
    // IsNewBadge looks at the list while it grows, so an id that comes twice is added once: with 5
    // on the list, the ids 5, 7, 7 leave 5, 7.
    for (int id : mCardIds)
        if (IsNewBadge(id)) DB().CheckCardIds.push_back(id);
    return Save();
}

}  // namespace PersistentUser
}  // namespace ZQ
