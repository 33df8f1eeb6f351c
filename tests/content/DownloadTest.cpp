/*
 * Follows downloaded content from the server's folder to its use. Bundles are offered, compared
 * with the installed list, fetched and installed, and then pictures and tables are taken from them
 * ahead of the built-in ones. Other tests hand the manifest and bundle readers malformed input
 * directly. The last one runs a separate client process, kills it at random moments and examines
 * the store after each kill. The fixtures share one folder and server, so what a test installs
 * stays in place for its later steps.
 */
#include <chrono>
#include <csignal>
#include <random>
#include <spawn.h>
#include <sys/wait.h>

#include "content/ContentTest.h"
#include "content/assets/AssetBundleConfig.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManager.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "support/LongRun.h"

using namespace Nuvo;
using engine::Sprite;

// Any pixel would do, since the test pictures have a single color.
static engine::Picture::Pixel ColorOf(const engine::SpritePtr& sprite) { return sprite->picture->Row(1)[1]; }
static const engine::Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

struct DownloadTest : ContentTest {
    // A picture that is asked for anew.
    engine::Picture::Pixel Shown(const std::string& path) {
        // Without this the sprite loaded earlier could come back, and a change of bundles would
        // not be seen.
        Res::UnloadCache();
        const auto sprite = Await(Res::LoadTask<Sprite>(path));
        return sprite ? ColorOf(sprite) : 0;
    }
    std::string Installed(const std::string& name) {
        return engine::ReadFile(AssetBundleConfig::PATH::Save() + "/" + name).text;
    }
};

TEST_F(DownloadTest, FetchesWhatDiffersAndLoadsFromIt) {
    // The shop is both built in and offered, in different colors, so its color tells where it came
    // from. The well is only built in.
    BuildIn("Images/Town/Shop.png", Picture(red));
    BuildIn("Images/Town/Well.png", Picture(red));
    Offer("images/town.ab", {{"Shop.png", Picture(green)}});
    Offer("images/room.ab", {{"Bed.png", Picture(green)}});
    EXPECT_EQ(Shown("Images/Town/Shop.png"), engine::Picture::ToPixel(red));

    const auto size = Installed("").size() + *Await(AssetBundleManager::GetDownloadSizeFromServerManifest(Address()));
    EXPECT_EQ(size, std::size_t(IO::FileManager::Directory::GetSize(folder.path + "/server")));
    EXPECT_TRUE(Install());
    EXPECT_EQ(Shown("Images/Town/Shop.png"), engine::Picture::ToPixel(green));
    EXPECT_EQ(Shown("Images/Town/Shop"), engine::Picture::ToPixel(green));
    // The town bundle is installed but lacks the well, so the search goes on to the built-in
    // files.
    EXPECT_EQ(Shown("Images/Town/Well.png"), engine::Picture::ToPixel(red)) << "no bundle has it";
    EXPECT_EQ(Await(AssetBundleManager::GetDownloadSizeFromServerManifest(Address())), 0);

    Offer("images/town.ab", {{"Shop.png", Picture(blue)}});
    std::vector<AssetBundleDownloadProgress> reports;
    EXPECT_TRUE(Await(AssetBundleManager::DownloadAssetBundle(Address(), [&](auto& p) { reports.push_back(p); })));
    // The room bundle is unchanged and therefore not counted.
    EXPECT_EQ(reports.back().TotalLength, 1u) << "only the changed file";
    EXPECT_EQ(reports.back().Size, reports.back().TotalSize);
    EXPECT_EQ(Shown("Images/Town/Shop.png"), engine::Picture::ToPixel(blue));
    EXPECT_TRUE(app.reports.empty()) << app.reports[0];

    // What is gone from the server's list makes a new version with nothing to fetch.
    engine::DeleteFile(folder.path + "/server/Android/images/room.ab");
    const auto before = AssetBundleManager::AssetBundleHash();
    EXPECT_EQ(Await(AssetBundleManager::GetDownloadSizeFromServerManifest(Address())), 0);
    // No install ran in between: asking for the size was enough to take over the new version.
    EXPECT_NE(AssetBundleManager::AssetBundleHash(), before);

    AssetBundleManager::CacheClearAssetBundle();
    // With the bundles cleared, loading goes back to the built-in files, and the shop is red
    // again.
    EXPECT_TRUE(Res::IsForceLocal());
    EXPECT_EQ(Shown("Images/Town/Shop.png"), engine::Picture::ToPixel(red));
}

TEST_F(DownloadTest, TakesNothingForInstalledThatArrivedOtherwise) {
    Offer("a.ab", {{"one", "old"}});
    Offer("b.ab", {{"two", "old"}});
    ASSERT_TRUE(Install());
    // The list is kept along with the file, because a failed install must leave both as they were.
    const std::string old = Installed("a.ab"), list = Installed("Manifest.config");

    Offer("a.ab", {{"one", "new"}});
    for (const char* fault : {"broken", "status 500"}) {
        // Three faults are enough to use up every attempt at this file, so the install fails as a
        // whole.
        for (int i = 0; i < 3; ++i) server.Command("next content/Android/a.ab " + std::string(fault));
        EXPECT_FALSE(Install()) << fault;
        EXPECT_EQ(Installed("a.ab"), old) << fault;
        EXPECT_EQ(Installed("Manifest.config"), list) << fault;
    }
    server.Command("next content/Android/a.ab broken");  // the next attempt gets it
    EXPECT_TRUE(Install());
    EXPECT_NE(Installed("a.ab"), old);

    // A file that is replaced while the others come.
    Offer("a.ab", {{"one", "odd"}});
    Offer("b.ab", {{"two", "odd"}});
    // The report arrives when the server's list has already been read. The file b.ab then changes,
    // so what is fetched no longer matches its entry and is refused.
    EXPECT_FALSE(Await(AssetBundleManager::DownloadAssetBundle(Address(), [&](auto&) {
        Offer("b.ab", {{"two", "no"}});
    })));
    EXPECT_EQ(Installed("b.ab"), AssetBundle::Pack({{"two", "old"}}));
    EXPECT_EQ(Installed("a.ab"), AssetBundle::Pack({{"one", "odd"}})) << "what came before it stays";
}

TEST_F(DownloadTest, TakesNoOtherFaultForAFullDisk) {
    Offer("images/a.ab", {{"one", "1"}});
    // A plain file stands where the folder "images" is needed, so writing fails for a reason other
    // than space.
    Write(AssetBundleConfig::PATH::Save() + "/images", "in the way");
    EXPECT_FALSE(Install());
    EXPECT_FALSE(AssetBundleManager::Instance().isFull);
}

TEST_F(DownloadTest, WhatIsDeletedWhileItIsWrittenIsNotListed) {
    for (const char* name : {"a.ab", "b.ab", "c.ab"}) Offer(name, {{"one", "1"}});
    int reports = 0;
    EXPECT_FALSE(Await(AssetBundleManager::DownloadAssetBundle(Address(), [&](auto& progress) {
        // The store is cleared once, at the first report for the second file. The counter keeps
        // later reports from clearing it again.
        if (progress.Length == 2 && ++reports == 1) AssetBundleManager::CacheClearAssetBundle();
    })));
    // The second install has to bring back all three files. If the first had recorded one that was
    // deleted under it, that file would be passed over here.
    EXPECT_TRUE(Install());
    for (const char* name : {"a.ab", "b.ab", "c.ab"}) EXPECT_FALSE(Installed(name).empty()) << name;
}

TEST(ManifestTest, RefusesFilesOutsideTheStore) {
    TestApp app;
    auto read = [](const std::string& name, const std::string& size = "1") {
        const std::string entry = R"({"Name":")" + name + R"(","Size":)" + size + "}";
        // The list already has an entry "a", which is why a second "a" is refused below.
        return AssetBundleManifestConfig::Create(R"({"Hash":"h","ContentDetails":[{"Name":"a"},)" + entry + "]}");
    };
    // Dots are fine as part of a longer name; only whole parts that are "." or ".." are refused.
    for (const char* name : {"b", "images/town.ab", "b..ab/..c", "Aural/Sound/Bgm/x.wav"})
        EXPECT_TRUE(read(name)) << name;
    // Besides paths that lead outside or have empty parts, this refuses a repeated name, the name
    // of the store's own list and control characters.
    for (const char* name : {"", "/b", "..", "../b", "b/../../c", "b/./c", "b//c", "b/", "a", "Manifest.config",
                             "a.new", "b\\\\c", "b\\u0000c", "b\\nc"})
        EXPECT_FALSE(read(name)) << name;
    EXPECT_FALSE(read("b", "-1"));
    EXPECT_FALSE(AssetBundleManifestConfig::Create("<html>Please log in</html>"));
    EXPECT_FALSE(AssetBundleManifestConfig::Create(""));
}

TEST(BundleTest, ReadsOnlyWholeOnes) {
    const std::string bundle = AssetBundle::Pack({{"a b.png", "12345"}, {"c", ""}});
    auto open = [](std::string bytes) { return AssetBundle::Open(OpenText(std::move(bytes))); };
    ASSERT_TRUE(open(bundle));
    EXPECT_EQ(open(bundle)->Read("a b.png"), "12345");
    EXPECT_EQ(open(bundle)->Read("c"), "");
    EXPECT_FALSE(open(bundle)->Read("d"));
    // One byte too many is refused, and so is every shorter length below.
    EXPECT_FALSE(open(bundle + "x"));
    for (std::size_t length = 0; length < bundle.size(); ++length) EXPECT_FALSE(open(bundle.substr(0, length)));
    // In the fifth index the sizes add up to 2^64, which wraps to 0 in 64 bits and would seem to
    // fit a bundle without contents.
    for (const char* index :
         {"99999999999999999999 a\n", "-1 a\n", "1\n", "1 \n", "18446744073709551615 a\n1 b\n", "\n"})
        EXPECT_FALSE(open("HBN1" + std::string{char(std::string(index).size()), 0, 0, 0} + index)) << index;
}

TEST_F(DownloadTest, BundlesStayOpenWhileTheyAreUsed) {
    // The two bundles need each other, so loading either must come to an end despite the circle.
    Offer("Android", {{"AssetBundleManifest", R"({"a.ab": ["b.ab"], "b.ab": ["a.ab"]})"}});
    Offer("a.ab", {{"one", "1"}});
    Offer("b.ab", {{"two", "2"}});
    ASSERT_TRUE(Install());
    ASSERT_TRUE(AssetBundleManager::LoadAssetBundle("a.ab"));
    // With the files deleted, b.ab can only be had because loading a.ab opened it too and it is
    // still held after 400 frames.
    engine::DeleteFile(AssetBundleConfig::PATH::Save() + "/a.ab");
    engine::DeleteFile(AssetBundleConfig::PATH::Save() + "/b.ab");
    app.Frames(400);
    EXPECT_EQ(AssetBundleManager::LoadAssetBundle("b.ab"), true) << "what it needs is open too";
    EXPECT_FALSE(AssetBundleManager::LoadAssetBundle("c.ab"));
}

TEST_F(DownloadTest, DownloadedTablesTakeThePlaceOfBuiltInOnes) {
    BuildIn("MasterCsvs/m_zq_goods.csv", "id,name\n1,Soup\n");
    BuildIn("MasterCsvs/m_zq_material.csv", "id,name\n1,Salt\n");
    // The tables are a bundle packed inside a bundle. Its entry MGoods replaces the built-in
    // goods; materials have no entry and stay built in.
    Offer("masterdata.ab", {{"ZQMasterbase", AssetBundle::Pack({{"MGoods", "id,name\n1,Stew\n"}})}});
    Offer("languagedata.ab", {{"ZQLanguagebase", AssetBundle::Pack({})}});
    ASSERT_TRUE(Install());
    MasterDataManage::InitAllCSV(false);
    EXPECT_EQ(MasterDataManage::Get<ZQ::MGoods>(1)->name, "Stew");
    EXPECT_EQ(MasterDataManage::Get<ZQ::MMaterial>(1)->name, "Salt");
    // With true the downloaded tables are passed over, although they are still installed.
    MasterDataManage::InitAllCSV(true);
    EXPECT_EQ(MasterDataManage::Get<ZQ::MGoods>(1)->name, "Soup");
}

// ---- the client is killed at any moment ----

struct KillTest : DownloadTest {
    // Files with an odd number are always offered anew, even ones about half the time. A second
    // call thus leaves some files unchanged. Sizes run up to 299,999 bytes.
    void Change(std::mt19937& random) {
        for (int i = 0; i < 40; ++i) {
            std::string content(random() % 300'000, char('a' + random() % 26));
            if (i % 2 || random() % 2) Offer("b" + std::to_string(i % 5) + "/" + std::to_string(i), {{"f", content}});
        }
    }
    // Gives whether it came to its end before.
    bool RunAndKill(double seconds) {
        std::string address = Address(), data = folder.path + "/data";
        // The argument list needs writable pointers and a null at its end; the strings are locals
        // so that they outlive the call.
        char* words[] = {const_cast<char*>(CONTENT_CLIENT), address.data(), data.data(), nullptr};
        pid_t child = 0;
        if (posix_spawn(&child, CONTENT_CLIENT, nullptr, nullptr, words, environ) != 0) return false;
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        int status = 0;
        // WNOHANG makes this return 0 while the child still runs, so the loop can watch the clock.
        while (waitpid(child, &status, WNOHANG) == 0) {
            if (std::chrono::steady_clock::now() > end) {
                // SIGKILL cannot be caught, so the client gets no chance to tidy up. The wait
                // after it collects the dead process.
                kill(child, SIGKILL);
                waitpid(child, &status, 0);
                return false;
            }
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        // A client that crashed or gave an error code does not count as finished.
        return WIFEXITED(status) && WEXITSTATUS(status) == 0;
    }
    // How many files are recorded with the server's version. Each recorded file must be whole.
    int CheckStore() {
        const std::string list = Installed("Manifest.config");
        // Without a list nothing is recorded yet, which is a valid state after an early kill.
        if (list.empty()) return 0;
        const auto manifest = AssetBundleManifestConfig::Create(list);
        EXPECT_TRUE(manifest) << list;
        if (!manifest) return 0;
        int current = 0;
        for (auto& entry : manifest->ContentList()) {
            const std::string file = Installed(entry.Name), hash = ByteUtility::Hash(file);
            // The next version of a file may be there before it is recorded.
            const auto offered = engine::ReadFile(folder.path + "/server/Android/" + entry.Name).text;
            // A file is whole if it matches its entry or what the server offers now. Anything else
            // is a half-written or mixed file.
            EXPECT_TRUE(hash == entry.Hash || file == offered) << entry.Name;
            current += entry.Hash == ByteUtility::Hash(offered);
        }
        return current;
    }
};

TEST_F(KillTest, GoesOnWhereItWas) {
    // The fixed seed makes the offered changes the same in every run; the moments of the kills
    // still depend on the machine.
    std::mt19937 random(7);
    Change(random);
    const auto start = std::chrono::steady_clock::now();
    ASSERT_TRUE(RunAndKill(60));
    const double whole = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    const int kills = IsLongRun() ? 100 : 8;
    int ended = 0, before = 0;
    Change(random);
    for (int killed = 0; killed < kills;) {
        // The time allowed runs from 0 to just under half of what the first full download took, so
        // most of the kills can fall into the work itself.
        if (RunAndKill(whole * double(random() % 1000) / 2000)) {
            ++ended;
            // After a complete run the store must hold the server's files and its own list, byte
            // for byte in size, and nothing beside them.
            EXPECT_EQ(IO::FileManager::Directory::GetSize(folder.path + "/server/Android") +
                          std::int64_t(Installed("Manifest.config").size()),
                      IO::FileManager::Directory::GetSize(AssetBundleConfig::PATH::Save()));
            Change(random);
            // The server has new content, so the number of current files starts from zero again.
            before = 0;
            continue;
        }
        ++killed;
        const int now = CheckStore();
        // A file once recorded as current must stay so: each run may add to the count but never
        // lower it.
        EXPECT_GE(now, before) << "something is to be fetched again";
        before = now;
    }
    EXPECT_TRUE(RunAndKill(60));
    EXPECT_EQ(CheckStore(), int(engine::ListFiles(folder.path + "/server/Android", true).size()));
    // The whole data folder is compared, so a temporary file left behind by any of the kills would
    // show up here.
    EXPECT_EQ(engine::ListFiles(folder.path + "/data", true), [&] {
        std::vector<std::string> all{"AssetBundleDownload/Android/Manifest.config"};
        for (auto& name : engine::ListFiles(folder.path + "/server/Android", true))
            all.push_back("AssetBundleDownload/Android/" + name);
        std::ranges::sort(all);
        return all;
    }());
    std::printf("%d kills, %d downloads ended before theirs\n", kills, ended);
}
