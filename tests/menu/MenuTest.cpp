/*
 * Checks two ways of telling the player something: the push notifications planned for finished
 * productions, and the strip of text on the hub. The first test parses a server answer with many
 * end times into the model, then reads the schedule back as one line of text, before and after
 * switching options off. The second builds a strip by hand, sends it texts through the hub's
 * stream and looks at what it shows as time passes.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "menu/LocalPushUtility.h"
#include "menu/hub/MainMenuNotification.h"
#include "protocol/GameModel.h"
#include "support/TestApp.h"
#include "support/TestTables.h"
#include "ui/hub/Hub.h"

namespace {

using namespace ZQ;
using engine::The;

constexpr std::int64_t Now = 1'700'000'000;

// Each notification as the last letters of its text's key, and the seconds until it.
std::string Scheduled() {
    std::string all;
    // The size of the literal includes its closing zero, hence the 1 taken off to cut exactly the
    // prefix.
    for (auto& push : LocalPushUtility::Schedule())
        all += engine::Format("{0}@{1} ", push.message.substr(std::size("LocalPushSubscribe") - 1), push.at - Now);
    return all;
}

TEST(Notifications, KeepHalfAnHourApartWithinTheirKind) {
    TestApp app;
    TestTables tables({{"language", "id,key\n"}});
    API::ZQGameModel::Create();
    constexpr std::int64_t LongAfter = std::numeric_limits<std::int64_t>::max();
    int id = 9000;
    // The opening brace of this first entry comes with the text around the list, and the closing
    // one is added after Format, whose placeholders use braces too.
    std::string productions = engine::Format(R"("MGoodsRecipeId":1,"Category":1,"ID":1,"EndAt":{0})", Now) + "}";
    // In order of time, -1 is already over, 0 is kept, 1799 is too close to it, 1800 is exactly
    // half an hour later and kept, 3599 is too close again, and 3600 is kept. Adding 9 makes every
    // id positive.
    for (const int left : {3599, -1, 0, 1799, 1800, 3600})
        productions += R"(,{"MMaterialId":1,"Category":2,"ID":)" + std::to_string(left + 9) + R"(,"EndAt":)" +
                       std::to_string(Now + left) + "}";
    // The extreme times test the arithmetic: -LongAfter minus Now would overflow. The second
    // LongAfter is dropped for being at the same time as the first.
    for (const std::int64_t end : {LongAfter, LongAfter, -LongAfter})
        productions += R"(,{"MMaterialId":1,"Category":3,"ID":)" + std::to_string(++id) + R"(,"EndAt":)" +
                       std::to_string(end) + "}";
    GameEngine::API::Model::ModelBase::Parse(R"({"ApiInfo":{},"SystemInfo":{"CurrentTime":1700000000},
        "UpdateInfo":{"Player":{},"PlayerProductionInfo":[{)" +
                                             productions + "]}}");
    EXPECT_EQ(Scheduled(), "Product_02@0 Product_02@1800 Product_02@3600 Product_03@9223372035154775807 Craft_01@0 ");
    // This option covers both Product kinds; Craft has its own.
    PersistentUserOptionSetting::DB().ProductionEndNotice = false;
    EXPECT_EQ(Scheduled(), "Craft_01@0 ");
    PersistentUserOptionSetting::DB().CraftEndNotice = false;
    EXPECT_EQ(Scheduled(), "");
}

TEST(Ticker, ShowsTheLatestTextAndRepeatsOnlyAfterAHide) {
    TestApp app;
    Node& hub = The<engine::World>().Root().AddChild("hub");
    const auto strip = hub.AddChild("strip").Add<engine::Rect>();
    const auto label = strip->node->Add<engine::Label>();
    const auto ticker = hub.Add<MainMenuNotification>();
    ticker->strip = strip, ticker->notificationText = label;
    app.Frames(2);
    const auto post = [&](const char* text, double wait) {
        The<HubHooks>().NotificationStream.Emit(text);
        app.Seconds(wait);
        return ticker->State() == ENotificationDisplayState::Hidden ? "" : label->text;
    };
    // "two" arrives while "one" is up and has to wait, and "three" then takes its place, so "two"
    // is never seen. Repeating "three" while it is up does not prolong it, but after the strip has
    // hidden the same text shows again.
    EXPECT_EQ(post("one", 0.5), "one");
    EXPECT_EQ(post("two", 0.5), "one");
    EXPECT_EQ(post("three", 2), "three");
    EXPECT_EQ(post("three", 3), "");
    EXPECT_EQ(post("three", 0.6), "three");
    EXPECT_EQ(strip->SizeDelta().x, 834);
}

}  // namespace
