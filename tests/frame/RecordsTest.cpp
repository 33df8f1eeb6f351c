// The records that stay on the device, through restarts, damaged files and a full disk.
#include <csignal>
#include <filesystem>
#include <sys/resource.h>
#include <sys/stat.h>

#include "engine/core/Files.h"
#include "frame/records/IllustCardNewBadge.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/records/PersistentUserNpcTime.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "frame/time/GameTime.h"
#include "support/TestApp.h"

using namespace ZQ;
using Account = PersistentUserAuthInfo;

namespace {

// Each App in it is one start of the game on the same device.
struct Records : testing::Test {
    // mkdtemp writes the unique name over the six X, so it needs a buffer of its own that can be
    // changed. Every test gets a new folder, which stays the same through its restarts.
    Records() {
        std::string place = testing::TempDir() + "recordsXXXXXX";
        folder = mkdtemp(place.data());
        Restart();
    }
    ~Records() override { std::filesystem::remove_all(folder); }
    // The old app must be gone before the next is built; assigning alone would have both alive for
    // a moment. The folder is set before any record is touched, as records are read at their first
    // use. Nothing creates deep/data here, so the first Save has to.
    void Restart() {
        app.reset();
        app = std::make_unique<TestApp>();
        engine::The<engine::Folders>().data = folder + "/deep/data";
    }
    std::string Path(const std::string& name) { return folder + "/deep/data/" + name; }
    std::string Text(const std::string& name) { return engine::ReadFile(Path(name)).text; }
    void Put(const std::string& name, std::string_view text) { ASSERT_TRUE(engine::WriteFile(Path(name), text)); }

    std::string folder;
    std::unique_ptr<TestApp> app;
};

// Fills several records, restarts and reads them again. The ids 7, 8, 7 and then 9, 8 end as 7, 8,
// 9: each is kept once, over both calls.
TEST_F(Records, SurviveARestart) {
    EXPECT_EQ(Account::DB().SettingLanguage, EZQLanguage::JP);
    EXPECT_FALSE(Account::Exists());
    // A quote and bytes beyond ASCII, which must come through the file's format unchanged.
    Account::DB().Uuid = "8f3\"-\xE7\x8C\xAB";
    Account::DB().DidWatchStartVideo = EMovieType::ViewEnd;
    EXPECT_TRUE(Account::Save());
    PersistentUserBadgeInfo::DB().information.LastNotificationAt = 1'700'000'000'000;
    EXPECT_TRUE(PersistentUserBadgeInfo::Save());
    EXPECT_TRUE(PersistentUser::IllustCardNewBadge::CheckIds({7, 8, 7}));
    EXPECT_TRUE(PersistentUser::IllustCardNewBadge::CheckIds({9, 8}));
    EXPECT_TRUE(PersistentUserNpcTime::SetNpcLikeDate());
    struct stat file {};
    stat(Path("PersistentUserAuthInfo").c_str(), &file);
    // Only the owner may read or write the file, as it holds the account.
    EXPECT_EQ(file.st_mode & 0777, 0600u);

    // From here on the values can only come from the files.
    Restart();
    EXPECT_EQ(Account::DB().Uuid, "8f3\"-\xE7\x8C\xAB");
    EXPECT_EQ(Account::DB().DidWatchStartVideo, EMovieType::ViewEnd);
    EXPECT_EQ(PersistentUserBadgeInfo::DB().information.LastNotificationAt, 1'700'000'000'000);
    EXPECT_EQ(PersistentUser::IllustCardNewBadge::DB().CheckCardIds, (std::vector{7, 8, 9}));
    EXPECT_EQ(GameEngine::GameTime::Utc::ToDateTime(PersistentUserNpcTime::DB().NpcLikeActionDate).seconds,
              1'700'000'000);

    // Clears the record in memory as well as on the device. New after the restart, rather than
    // Restored, shows that no copy brings the account back.
    Account::DeleteAccount();
    EXPECT_FALSE(Account::Exists());
    EXPECT_EQ(Account::DB().Uuid, "");
    Restart();
    EXPECT_EQ(Account::State(), RecordState::New);
}

// The Uuid starts empty, so "first" is another account, the second "first" is the same one, and
// "second" and "" are others again. Only the same account keeps its characters and its date, in
// memory and on the device.
TEST_F(Records, AnotherAccountBeginsWithoutTheLastOnes) {
    for (const char* uuid : {"first", "first", "second", ""}) {
        // Has to be asked before NewAccount, which changes the Uuid.
        const bool isSame = Account::DB().Uuid == uuid;
        PersistentSelectedCharacters::SetSelectedCharactersDataList({4});
        PersistentUserNpcTime::SetNpcLikeDate();
        PersistentUserOptionSetting::DB().BgmVolume = 7;
        EXPECT_TRUE(Account::NewAccount(uuid));
        EXPECT_EQ(PersistentSelectedCharacters::DB().SelectedCharacterDataList.size(), isSame ? 1u : 0u) << uuid;
        EXPECT_EQ(PersistentSelectedCharacters::Exists(), isSame) << uuid;
        EXPECT_EQ(PersistentUserNpcTime::DB().NpcLikeActionDate.empty(), !isSame) << uuid;
        EXPECT_EQ(PersistentUserOptionSetting::DB().BgmVolume, 7) << "the options are the device's";
    }
}

// A byte order mark is skipped, a key that is missing keeps its default (SeVolume stays 50), and
// an unknown key is passed over and lost with the next Save.
TEST_F(Records, TakeWhatAFileHas) {
    // Nothing has been saved yet, so the folder for Put does not exist.
    engine::MakeFolders(Path(""));
    Put("PersistentUserOptionSetting", "\xEF\xBB\xBF{ \"BgmVolume\": 7, \"Old\": [1], \"CraftEndNotice\": false }");
    auto& options = PersistentUserOptionSetting::DB();
    EXPECT_EQ(options.BgmVolume, 7);
    EXPECT_EQ(options.SeVolume, 50);
    EXPECT_FALSE(options.CraftEndNotice);
    EXPECT_TRUE(PersistentUserOptionSetting::Save());
    EXPECT_EQ(Text("PersistentUserOptionSetting").find("Old"), std::string::npos);
}

// The copy is as new as the last Save: what comes back is "second", not "first". The file is cut
// to nothing, to one byte, to half, and by just its last byte, and each of these must count as
// damaged.
TEST_F(Records, ADamagedAccountComesBackFromItsCopy) {
    Account::DB().Uuid = "first";
    Account::Save();
    Account::DB().Uuid = "second";
    Account::Save();
    const std::string whole = Text("PersistentUserAuthInfo");
    for (std::size_t length : {std::size_t(0), std::size_t(1), whole.size() / 2, whole.size() - 1}) {
        Put("PersistentUserAuthInfo", whole.substr(0, length));
        Restart();
        EXPECT_EQ(Account::DB().Uuid, "second") << length;
        EXPECT_EQ(Account::State(), RecordState::Restored);
        // Saving after the repair makes the file whole again, byte for byte, so the next length
        // starts from a good state.
        EXPECT_TRUE(Account::Save());
        EXPECT_EQ(Text("PersistentUserAuthInfo"), whole);
    }
}

// Here no Save came before, so there is no copy to fall back on. The game goes on with an empty
// account in memory, but Save refuses, since it would replace the last trace of the old one.
TEST_F(Records, AnAccountThatCannotBeReadIsNeverOverwritten) {
    engine::MakeFolders(Path(""));
    Put("PersistentUserAuthInfo", "{\"Uuid\":\"8f");
    EXPECT_EQ(Account::DB().Uuid, "");
    EXPECT_TRUE(Account::IsUnreadable());
    Account::DB().Uuid = "new";
    EXPECT_FALSE(Account::Save());
    EXPECT_EQ(Text("PersistentUserAuthInfo"), "{\"Uuid\":\"8f");

    std::filesystem::remove(Path("PersistentUserAuthInfo"));  // a folder cannot be read as a file
    engine::MakeFolders(Path("PersistentUserAuthInfo"));
    // Reads the device again in the same run. A path that cannot be read at all must end like
    // damaged text, not like a missing file, which would be New and could be saved over.
    Account::ReLoad();
    EXPECT_EQ(Account::State(), RecordState::Unreadable);
    EXPECT_FALSE(Account::Save());

    std::filesystem::remove(Path("PersistentUserAuthInfo"));
    Put("PersistentUserAuthInfo", "{\"Uuid\":");
    Account::ReLoad();
    EXPECT_TRUE(Account::TransferAccount("brought over"));  // the player's own word
    Restart();
    EXPECT_EQ(Account::DB().Uuid, "brought over");
    // The Uuid must not show up in the reports; these are the ones since the last Restart, since
    // each app collects its own.
    for (auto& report : app->reports) EXPECT_EQ(report.find("brought"), std::string::npos);
}

// A limit of 10 bytes on the size of files takes the part of the full disk. What counts is that a
// failed Save leaves the old text complete, not cut off or half replaced.
TEST_F(Records, AFullDiskLeavesTheOldFile) {
    Account::DB().Uuid = "old";
    ASSERT_TRUE(Account::Save());
    const std::string old = Text("PersistentUserAuthInfo");

    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Writing past the limit raises SIGXFSZ, which ends the process by default. Ignored, it lets
    // the write fail with an error that Save can notice.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Only the soft limit is lowered. The hard one stays as it was, or the old limit could not be
    // set again without special rights.
    const rlimit full{10, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    Account::DB().Uuid = "new";
    EXPECT_FALSE(Account::Save());
    // Limit and handler hold for the whole process, so both go back before anything else writes a
    // file.
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);

    EXPECT_EQ(Text("PersistentUserAuthInfo"), old);
    EXPECT_EQ(Account::DB().Uuid, "new");  // the next Save tries again
    EXPECT_TRUE(Account::Save());
    Restart();
    EXPECT_EQ(Account::DB().Uuid, "new");
}

}  // namespace
