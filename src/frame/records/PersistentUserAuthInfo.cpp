#include "frame/records/PersistentUserAuthInfo.h"

#include "frame/GDebug.h"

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

bool PersistentUserAuthInfo::TransferAccount(const std::string& uuid) {
    DB().Uuid = uuid;
    return SJson::Save();
}

}  // namespace ZQ
