// The account on this device. Its user id is the only key to the player's data on the server.
#pragma once
#include <functional>

#include "frame/records/SJson.h"
#include "frame/texts/EZQLanguage.h"

namespace ZQ {

// How far the player has come through the opening movie and the first download.
enum class EMovieType { TutorialProgress, TutorialComplete, InitialDownloading, ViewEnd };
DESCRIBED_ENUM(EMovieType)

struct PersistentUserAuthInfo : SJson<PersistentUserAuthInfo> {
    std::string Uuid;  // empty until the device has signed up
    EMovieType DidWatchStartVideo = EMovieType::TutorialProgress;
    int TarmsOfServiceVersion = 0;  // the version that the player accepted
    EZQLanguage SettingLanguage = EZQLanguage::JP;
    DESCRIBED

    // There is an account file, but nothing can be read from it. Nobody may sign up anew then: the player has to be
    // told, and may try again (ReLoad) or bring the account over.
    static bool IsUnreadable();
    // Refuses to write over a file that could not be read.
    static bool Save();

    // The device has signed up. False when the account could not be stored: then it is not used either, because the
    // end of the game would lose it. Another account begins without the local records of the last one; so below.
    static bool NewAccount(const std::string& uuid);
    // The player brought over an account from another device, or gives this one up.
    static bool TransferAccount(const std::string& uuid);
    static void DeleteAccount() { Delete(); }
};

// The record of tasks belongs to a later folder, which fills this in when the app starts.
struct RecordHooks {
    std::function<void()> forgetTasks = [] {};
};

}  // namespace ZQ
