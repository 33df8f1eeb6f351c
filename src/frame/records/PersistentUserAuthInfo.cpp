/*
 * Changes the account in memory and on disk together, and clears the previous player's records
 * only after that has worked. Both ways to an account go through Keep and differ in the save that
 * they pass. A new account uses the guarded Save, a transfer the plain one, which also writes over
 * an unreadable file.
 */
#include "frame/records/PersistentUserAuthInfo.h"

#include "frame/log/GDebug.h"
#include "frame/records/IllustCardNewBadge.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/records/PersistentUserPresentCaution.h"

DESCRIBE_ENUM(EZQLanguage, None, JP, EN, CN)

namespace ZQ {

DESCRIBE_ENUM(EMovieType, TutorialProgress, TutorialComplete, InitialDownloading, ViewEnd)
DESCRIBE(PersistentUserAuthInfo, Uuid, DidWatchStartVideo, TarmsOfServiceVersion, SettingLanguage)

bool PersistentUserAuthInfo::IsUnreadable() {
    return State() == RecordState::Unreadable || State() == RecordState::Broken;
}

bool PersistentUserAuthInfo::Save() {
    if (!IsUnreadable()) return SJson::Save();
    GDebug::Error.Log("The account is not saved: the file that is there could not be read.");
    return false;
}

// What the last player left on this device is not the next one's.
static void ForgetPlayer() {
    PersistentSelectedCharacters::Delete();
    PersistentUserBadgeInfo::Delete();
    PersistentUserNpcTime::Delete();
    PersistentUserPresentCaution::Delete();
    PersistentUser::IllustCardNewBadge::Delete();
    engine::The<RecordHooks>().forgetTasks();
}

static bool Keep(const std::string& uuid, bool (*save)()) {
    std::string& kept = PersistentUserAuthInfo::DB().Uuid;
    // The id has to be in the record before the save, which takes no argument and stores the
    // record as it stands.
    const std::string before = std::exchange(kept, uuid);
    if (save()) {
        // The same id again keeps the local records.
        if (before != uuid) ForgetPlayer();
        return true;
    }
    // Memory goes back to the id that it had.
    kept = before;
    return false;
}

bool PersistentUserAuthInfo::NewAccount(const std::string& uuid) { return Keep(uuid, Save); }
bool PersistentUserAuthInfo::TransferAccount(const std::string& uuid) { return Keep(uuid, SJson::Save); }

}  // namespace ZQ
