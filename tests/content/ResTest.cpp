/*
 * Checks how pictures and templates reach the game: built in, out of an installed bundle, or from
 * a web address. A test first puts files where the app or the test server finds them, then asks
 * through Res or the Downloader. Loading goes on while frames pass, so tests either step the
 * frames themselves or use Await. Several of them change or delete the files between two requests,
 * to tell a kept copy from a fresh read.
 */
#include <sys/stat.h>

#include "content/ContentTest.h"
#include "content/io/Downloader.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "ui/widgets/ImageUtility.h"

using namespace Nuvo;
using engine::Sprite;

using ResTest = ContentTest;

TEST_F(ResTest, AskingForWhatIsThereOpensNothingAndDecodesNothing) {
    BuildIn("Images/Shop.png", Picture({1, 0, 0, 1}));
    const auto sprite = Res::Load<Sprite>("Images/Shop.png");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->Size().x, 4) << "known before the pixels";
    EXPECT_FALSE(sprite->picture->IsReady());
    app.Frames(2);
    EXPECT_TRUE(sprite->picture->IsReady());

    // With the files gone, any request that went back to the disk would fail, so the loop below
    // can only be served from memory.
    engine::DeleteFolder(folder.path + "/resources");
    // Picture ids count upwards. If the next picture made after the loop has the very next id, the
    // loop made none in between.
    const int pictures = engine::Picture(1, 1).id;
    for (int i = 0; i < 1000; ++i) {
        EXPECT_EQ(Res::Load<Sprite>("Images/Shop.png"), sprite);
        auto task = Res::LoadTask<Sprite>("Images/Shop.png");
        ASSERT_TRUE(task.Done());
        EXPECT_EQ(task.Result(), sprite);
    }
    EXPECT_EQ(engine::Picture(1, 1).id, pictures + 1);
    EXPECT_TRUE(app.reports.empty());

    // Loading a scene drops what was remembered, even though this test still holds the sprite. The
    // next request goes to the disk, finds nothing and reports it.
    Await(engine::The<engine::Scenes>().Load("Town"));  // from here on it is looked for again
    EXPECT_FALSE(Res::Load<Sprite>("Images/Shop.png"));
    EXPECT_EQ(app.reports.size(), 1u);
}

TEST_F(ResTest, BrokenPicturesAreNone) {
    const std::string whole = Picture({1, 0, 0, 1}, 64);
    BuildIn("cut.png", whole.substr(0, 60));
    BuildIn("text.png", "This is no picture, and it is longer than the beginning of one.");
    // In a PNG the width is the four bytes from offset 16, highest first. This file claims to be
    // 2147483647 pixels wide, while its data is still that of a 64 pixel picture.
    BuildIn("huge.png", std::string(whole).replace(16, 4, "\x7f\xff\xff\xff"));
    for (const char* path : {"cut.png", "text.png", "huge.png", "missing.png", "", "../resources/cut.png"})
        EXPECT_FALSE(Await(Res::LoadTask<Sprite>(path))) << path;
}

TEST_F(ResTest, ManyPicturesComeOverSeveralFrames) {
    std::vector<Task<engine::SpritePtr>> tasks;
    for (int i = 0; i < 100; ++i) {
        BuildIn("Images/" + std::to_string(i) + ".png", Picture({1, 0, 0, 1}));
        // The name is given without its ending, and the .png file must be found all the same.
        tasks.push_back(Res::LoadTask<Sprite>("Images/" + std::to_string(i)));
    }
    // Counts finished tasks only, without waiting, so the two checks see how the work is spread:
    // some but fewer than 60 after 4 frames, all 100 after 14.
    auto ready = [&] { return std::ranges::count_if(tasks, [](auto& task) { return task.Done(); }); };
    app.Frames(4);
    EXPECT_GT(ready(), 0);
    EXPECT_LT(ready(), 60);
    app.Frames(10);
    EXPECT_EQ(ready(), 100);
    EXPECT_TRUE(std::ranges::all_of(tasks, [](auto& task) { return bool(task.Result()); }));
}

struct StartPanel : Component {
    DESCRIBED
};
struct ShopPanel : Component {
    DESCRIBED
};
DESCRIBE_LAYOUT(StartPanel, Component, , )
DESCRIBE_LAYOUT(ShopPanel, Component, , )

TEST_F(ResTest, TemplatesComeFromBundlesUnlessTheyAreLocal) {
    ZQ::TemplatePaths::Add<StartPanel>("StartPanel", true);
    ZQ::TemplatePaths::Add<ShopPanel>("ShopPanel");
    // Gives, for example, {"tag": "built in", "ShopPanel": {}}. The tag tells which copy a panel
    // was made from.
    auto document = [](const std::string& type, const char* tag) {
        return R"({"tag": ")" + std::string(tag) + R"(", ")" + type + R"(": {}})";
    };
    for (const char* type : {"StartPanel", "ShopPanel"})
        BuildIn("Prefabs/" + std::string(type) + ".json", document(type, "built in"));
    // Offering is not enough: until Install the built-in ShopPanel is used. StartPanel is in the
    // bundle too, but it was added as local and keeps its built-in copy.
    Offer("prefabs.ab", {{"StartPanel.json", document("StartPanel", "downloaded")},
                         {"ShopPanel.json", document("ShopPanel", "downloaded")}});
    EXPECT_EQ(Res::Instantiate<ShopPanel>()->node->tag, "built in");
    ASSERT_TRUE(Install());
    EXPECT_EQ(Res::Instantiate<ShopPanel>()->node->tag, "downloaded");
    EXPECT_EQ(Res::Instantiate<StartPanel>()->node->tag, "built in");
}

TEST_F(ResTest, WebPicturesAreKeptForAWeek) {
    const std::string file = folder.path + "/server/web/news.png", url = server.Address() + "/content/web/news.png";
    Write(file, Picture({1, 0, 0, 1}));
    // Compares what arrives with the file as it is on the server now. "old" thus means that the
    // bytes came from the cache, which only works if the file was changed since they were fetched.
    auto fetch = [&](const std::string& address, const char* version = "") {
        const auto bytes = Await(IO::Downloader::Get(address, version));
        return !bytes ? "none" : *bytes == engine::ReadFile(file).text ? "new" : "old";
    };
    float share = 0;
    EXPECT_TRUE(Await(IO::Downloader::Get(url, "", [&](float now, std::int64_t) { share = now; })));
    EXPECT_EQ(share, 1);
    Write(file, Picture({0, 1, 0, 1}));
    EXPECT_STREQ(fetch(url), "old");
    EXPECT_STREQ(fetch(url, "2"), "new") << "another version";

    Write(file, Picture({0, 0, 1, 1}));
    app.Seconds(1);
    // The copy for version 2 is now 1 + 604740 seconds old, just short of the 604800 of a week.
    // The 60 more below take it to 604801, and it is fetched again.
    engine::The<engine::Clock>().MoveUtc(7 * 86400 - 60);
    EXPECT_STREQ(fetch(url, "2"), "old");
    engine::The<engine::Clock>().MoveUtc(60);
    EXPECT_STREQ(fetch(url, "2"), "new");

    const auto sprite = Await(IO::Downloader::GetSprite(url));
    ASSERT_TRUE(sprite);
    // Result is read without Await, so the task must be done when the call returns.
    EXPECT_EQ(IO::Downloader::GetSprite(url).Result(), sprite) << "within the call";
    EXPECT_FALSE(Await(IO::Downloader::GetSprite(server.Address() + "/content/web/none.png")));

    // A page that came in a picture's place is not kept.
    const std::string login = folder.path + "/server/web/login.png",
                      there = server.Address() + "/content/web/login.png";
    Write(login, "<html>Please log in</html>");
    EXPECT_FALSE(Await(IO::Downloader::GetSprite(there)));
    Write(login, Picture({1, 0, 0, 1}));
    EXPECT_TRUE(Await(IO::Downloader::GetSprite(there)));

    // Neither a long address nor an odd version keeps a picture from being cached, or leads out of the folder.
    for (const std::string& odd : {url + "?" + std::string(700, 'a'), url + "?b"}) {
        EXPECT_STREQ(fetch(odd, "../../../../x"), "new");
        // The new picture must differ from the one just fetched, or "old" could not be told from
        // "new". Both rounds paint it white, but the addresses add 701 and 2 characters, which
        // leave 1 and 2 when divided by 7, so the sizes differ.
        Write(file, Picture({1, 1, 1, 1}, int(odd.size() % 7) + 1));
        EXPECT_STREQ(fetch(odd, "../../../../x"), "old");
    }
    IO::Downloader::CleanCacheFiles(true);
    EXPECT_TRUE(engine::ListFiles(folder.path + "/data", true).empty());
}

TEST_F(ResTest, AWidgetShowsThePictureAtAnAddress) {
    Write(folder.path + "/server/web/small.png", Picture({0, 1, 0, 1}, 4));
    Write(folder.path + "/server/web/large.png", Picture({0, 1, 0, 1}, 8));
    const auto at = [&](const char* name) { return server.Address() + "/content/web/" + name; };
    Node& widget = engine::The<engine::World>().Root().AddChild("Widget");
    widget.Add<engine::Rect>();
    const auto image = widget.Add<engine::Image>();
    const auto raw = widget.Add<engine::RawImage>();
    ASSERT_TRUE(Await(Nuvo::UI::Utility::ImageUtility::LoadTaskUrl(image, at("small.png"), {}, true)));
    EXPECT_EQ(widget.GetRect()->Size().x, 4);
    // Both components share the widget's one rectangle. It goes from 4 to 8, so each load has set
    // it to its own picture's size.
    ASSERT_TRUE(Await(Nuvo::UI::Utility::RawImageUtility::LoadTaskUrl(raw, at("large.png"), {}, true)));
    EXPECT_EQ(widget.GetRect()->Size().x, 8);
    // A failed load hides the image instead of leaving the former picture up.
    EXPECT_FALSE(Await(Nuvo::UI::Utility::ImageUtility::LoadTaskUrl(image, at("none.png"))));
    EXPECT_FALSE(image->Shown());
}
