// Which missions the device hides for a while.
#include <filesystem>

#include "engine/core/Files.h"
#include "frame/Application.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "protocol/PersistentUserTask.h"
#include "support/TestApp.h"

using ZQ::PersistentUserTask;

namespace {

// Walks one mission through its whole cycle by setting the game time by hand, then checks when the
// record is written and what a new application version clears.
TEST(PersistentUserTask, HidesMissionsForAWhile) {
    // mkdtemp replaces the six X in place, so it needs a writable buffer and can't take the
    // literal itself.
    std::string place = testing::TempDir() + "tasksXXXXXX";
    const std::string folder = mkdtemp(place.data());
    engine::MakeFolders(folder + "/MasterCsvs");
    // Mission 1 is shown for 10 minutes (600 s) after it is viewed and hidden for the next 50, up
    // to and including second 3600. At 3601 it is back. Mission 2 has zeros and isn't hidden at
    // any of these times.
    engine::WriteFile(folder + "/MasterCsvs/m_zq_task.csv", "id,destroy_minutes,retry_minutes\n1,10,50\n2,0,0\n");
    TestApp app;
    engine::The<engine::Folders>().data = engine::The<engine::Folders>().resources = folder;
    MasterDataManage::InitAllCSV(true);
    auto at = [](std::int64_t seconds) { GameEngine::GameTime::Init(1'000'000 + seconds); };
    auto shown = [](int id) { return PersistentUserTask::IsViewTaskTimeStamp(id); };

    at(0);
    PersistentUserTask::ViewCache({1, 2, 9});
    EXPECT_FALSE(shown(9));  // no such mission any more
    for (auto [seconds, is] : {std::pair(599, true), {600, false}, {3600, false}, {3601, true}}) {
        at(seconds);
        EXPECT_EQ(shown(1), is) << seconds;
        EXPECT_TRUE(shown(2));
    }
    at(700);
    // With the file gone, Exists tells whether the next call writes it again.
    std::filesystem::remove(folder + "/PersistentUserTask");
    PersistentUserTask::ViewCache({1});  // hidden: its time goes on, and nothing is written
    EXPECT_FALSE(PersistentUserTask::Exists());
    PersistentUserTask::ViewCache({9});
    EXPECT_TRUE(shown(9));
    at(3601);
    PersistentUserTask::ViewCache({1});
    // Viewed again after its return, the mission starts a new cycle from that moment: 10 + 50
    // minutes are 3600 seconds.
    EXPECT_EQ(PersistentUserTask::DB().GetRetryTime(1), 1'000'000 + 3601 + 3600);

    PersistentUserTask::DecoAdds({5, 6});
    // Resetting takes out 5 alone. An unchanged version keeps 6, while a different one clears it
    // and is stored as the version last seen.
    PersistentUserTask::InfoReset({5});
    EXPECT_FALSE(PersistentUserTask::IsDecoClear(5));
    EXPECT_TRUE(PersistentUserTask::IsDecoClear(6));
    PersistentUserTask::CheckApplicationVersion();
    EXPECT_TRUE(PersistentUserTask::IsDecoClear(6));
    engine::The<Application>().version = "9.9";
    PersistentUserTask::CheckApplicationVersion();
    EXPECT_FALSE(PersistentUserTask::IsDecoClear(6));
    EXPECT_EQ(PersistentUserTask::DB().ApplicationVersion, "9.9");
    std::filesystem::remove_all(folder);
}

}  // namespace
