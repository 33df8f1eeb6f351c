// The file helpers of tools and of the asset framework, and other small services that no screen uses.
#include <gtest/gtest.h>

#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "frame/files/FileFormats.h"
#include "frame/files/StrictFileManager.h"
#include "frame/local/LocalResource.h"
#include "frame/local/ObjectUtility.h"
#include "frame/notification/direct/LocalNotificationManager.h"
#include "frame/tasks/TaskUtility.h"
#include "frame/texts/StringValidateUtility.h"
#include "support/TestApp.h"

using namespace GameEngine::IO::FileManage;
using engine::The;
namespace Strict = Graywick::IO::FileManager;

namespace {

struct Dish {
    std::string name;
    int price = 0;
    // A negative price makes this throw, which gives the tests below a value whose text form
    // fails.
    std::string ToString() const { return price < 0 ? throw std::runtime_error("no price") : name; }
    DESCRIBED
};
DESCRIBE(Dish, name, price)

struct ToolFiles : TestApp, testing::Test {
    // mkdtemp fills in the X's in place, so the name has to be a writable array and not a literal.
    // The result goes both to the member and to the shared Folders, so that what is looked up
    // under the data folder is found in this test's own one.
    ToolFiles() {
        char name[] = "/tmp/toolfiles-XXXXXX";
        The<engine::Folders>().data = folder = mkdtemp(name);
    }
    ~ToolFiles() override { engine::DeleteFolder(folder); }
    std::string folder;
};

TEST_F(ToolFiles, ALocalListHasEachLineOnce) {
    // Splitting at line feeds alone gives "a", "b\r", "a" and an empty rest. The set merges the
    // two a's, keeps the carriage return and also holds the empty text after the last line feed.
    Strict::WriteAllBytes(folder + "/Local/LocalSound", "a\nb\r\na\n");
    EXPECT_EQ(Nuvo::LocalSound::Ins().Assets(), (std::set<std::string>{"", "a", "b\r"}));
    EXPECT_TRUE(reports.empty());
    // No list was written for this one: it comes back empty and leaves the first report.
    EXPECT_TRUE(Nuvo::LocalResource::Ins().Assets().empty());
    EXPECT_EQ(reports.size(), 1u);
}

TEST_F(ToolFiles, AFaultyTextFormStaysInside) {
    using namespace Nuvo::ObjectUtility;
    const Dish soup{"soup", 3}, broken{"pie", -1}, *none = nullptr;
    // Only soup has a text. The throwing pie and the null pointer both become empty texts and
    // leave one report each, hence two.
    EXPECT_EQ(ToSafeString(&soup) + ToSafeString(&broken) + ToSafeString(none), "soup");
    EXPECT_EQ(reports.size(), 2u);
    EXPECT_EQ(ToByte(&soup), R"({"name":"soup","price":3})");
    EXPECT_EQ(ToByteSize(none), 0);
}

TEST_F(ToolFiles, StrictHelpersCopyAndThrow) {
    using Strict::SearchOption;
    for (auto* file : {"/a/1.png", "/a/2.txt", "/a/b/3.png"}) Strict::WriteAllBytes(folder + file, file);
    // With false the folder b is left out, so even a search through all directories finds just
    // 1.png in the copy.
    Strict::DirectoryCopy(folder + "/a", folder + "/flat", false);
    // The target lies inside the source. A copy that listed the source while writing could meet
    // its own output and go on copying it.
    Strict::DirectoryCopy(folder + "/a", folder + "/a/b/deep", true);
    EXPECT_EQ(Strict::GetFiles(folder + "/flat", "*.png", SearchOption::AllDirectories),
              std::vector{folder + "/flat/1.png"});
    EXPECT_EQ(Strict::ReadString(folder + "/a/b/deep/b/3.png"), "/a/b/3.png");
    EXPECT_ANY_THROW(Strict::DeleteEmptyDirectory(folder + "/a"));
    EXPECT_ANY_THROW(Strict::GetFileHash(folder + "/none"));
    // 1.png is a file, so it cannot serve as the folder of another one.
    EXPECT_ANY_THROW(Strict::WriteAllBytes(folder + "/a/1.png/below", ""));
    // Only the last extension goes, so the dot inside a.b stays.
    EXPECT_EQ(Strict::AssetDataPathToResourcesPath("Assets/Resources/UI/a.b.png"), "UI/a.b");
    EXPECT_EQ(Strict::SystemPathToAssetDataPath(Strict::AssetDataPathToSystemPath("Assets/a.png")), "Assets/a.png");
}

TEST_F(ToolFiles, RecordsAndDigests) {
    // Columns are matched by the names in the header: price comes first here though Dish describes
    // name first, and the unknown remark is passed over. Quotes keep the comma inside the field.
    const auto dishes = CsvDecod<Dish>("price,remark,name\n3,hot,\"soup, thick\"\n5,,pie\n");
    ASSERT_EQ(dishes.size(), 2u);
    EXPECT_EQ(dishes[0].name, "soup, thick");
    EXPECT_EQ(dishes[1].price, 5);
    EXPECT_ANY_THROW(CsvDecod<Dish>("price,name\nmuch,pie\n"));
    EXPECT_ANY_THROW(CsvDecod<Dish>("price,name\n3\n"));
    EXPECT_EQ(SHA1("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    // The digest has 20 bytes, so what follows byte 17 is the last three, the same D0D89D that
    // ends the text above.
    EXPECT_EQ(SHAToBytes("abc").substr(17), "\xD0\xD8\x9D");
    // Four characters take twelve bytes in UTF-8, so {4} can match only if characters are counted.
    EXPECT_TRUE(Nuvo::StringValidateUtility::IsInRegular("ひらがな", "^[ぁ-ん]{4}$"));
}

TEST_F(ToolFiles, DirectNotificationsAreWithdrawnOnReturn) {
    using namespace Nuvo::LocalMobileNotification;
    struct System : IMobileNotification {
        void Send(const MobileNotification& n) override {
            // The delay is logged as a difference of two times, which keeps the expected text free
            // of the current clock.
            log +=
                engine::Format("{0} {1} in {2};", n.title, n.Id, n.TriggerUtcDate.seconds - n.RegisterUtcDate.seconds);
        }
        void Cancel(int id) override { log += engine::Format("no {0};", id); }
        void CancelAll() override { log += "none;"; }
        std::string log;
    };
    auto& manager = LocalNotificationManager::Instance();
    // The manager takes ownership in the next line; the plain pointer is kept to read the log.
    auto* system = new System;
    manager.localNotification.reset(system);
    manager.SendMessage("Soup is ready", 60, 7);
    // The app is left and returned to twice, yet 7 is cancelled only once.
    for (bool paused : {true, false, true, false}) The<engine::Device>().paused.Set(paused);
    EXPECT_EQ(system->log, "Saltmeadow 7 in 60;no 7;none;");
}

// The failure comes after a frame, so it reaches the caller through the running task and not at
// the call.
Task<int> Later(int result) {
    co_await engine::Frames{1};
    co_return result ? result : throw std::runtime_error("failed");
}

TEST_F(ToolFiles, TasksCallBackUnlessTheyFail) {
    using Nuvo::Threading::Tasks::Utility::TasksExtensionUtility::RunAsync;
    engine::InScope in(The<engine::Loop>().scope);
    std::string log;
    // The comma first logs the start and then returns the wait, which ends once a task's callback
    // has written the 7.
    const auto pause = [&] { return log += "begun ", engine::Until([&] { return log.ends_with("7"); }); };
    Go(Nuvo::IEnumeratorUtility::Join(
        pause, [&] { return Nuvo::IEnumeratorUtility::JoinCallback(nullptr, [&] { log += " end"; }); }));
    // The 0 throws, so its callback is left out and one report remains; the 7 is passed on and
    // releases the wait above.
    for (int result : {0, 7}) RunAsync(Later(result), [&](int got) { log += std::to_string(got); });
    Frames(3);
    EXPECT_EQ(log, "begun 7 end");
    EXPECT_EQ(reports.size(), 1u);
}

}  // namespace
