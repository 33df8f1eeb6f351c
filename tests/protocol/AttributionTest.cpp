// What the attribution service gets to know.
#include "engine/core/Loop.h"
#include "protocol/GameModel.h"
#include "protocol/attribution/AttributionTracking.h"
#include "support/TestApp.h"

using namespace ZQ;

namespace {

// Writes what reaches the service into the test's journal as short text, and hands out the
// advertising ID only after the given wait.
struct Noted : SilentAttribution {
    Noted(std::string& j, double w) : journal(j), wait(w) {}
    void Start(const AttributionSetUp& settings) override {
        journal += settings.ATTRIBUTION_SDK_TOKEN.empty() ? "" : "on;";
    }
    void Track(const AttributionEvent& event) override {
        // Other parameters are passed over, so the expected texts depend on these four alone.
        for (auto& [name, value] : event.parameters)
            if (name == "android_id" || name == "friendId" || name == "friend_id" || name == "revenue")
                journal += name + "=" + value + ";";
        journal += event.revenue ? std::to_string(int(event.revenue->amount)) + event.revenue->currency + ";" : "sent;";
    }
    Task<std::string> AdvertisingId() override { return Answer(wait); }
    Task<std::string> Answer(double seconds) {
        co_await engine::Seconds{seconds};
        co_return "ad";
    }
    Scope scope;
    std::string& journal;
    double wait;
};

TEST(Attribution, TellsOfPurchasesAndPlayers) {
    TestApp app;
    std::string journal;
    AttributionTracking::Instance().SetUp(std::make_unique<Noted>(journal, 1));
    // No model exists yet, so the payment goes out without a friendId; the second one carries it.
    AttributionTracking::PaymentInfo(480);
    API::ZQGameModel::Create();
    GameEngine::API::Model::ModelBase::Parse(R"({"UpdateInfo":{"Player":{"FriendId":"77"}}})");
    AttributionTracking::PaymentInfo(480);
    EXPECT_EQ(journal, "on;revenue=480;480JPY;friendId=77;revenue=480;480JPY;");

    journal.clear();
    AttributionTracking::UserIDFA();
    // The event is held back until the advertising ID arrives, one second later.
    EXPECT_EQ(journal, "");
    app.Seconds(1.1);
    EXPECT_EQ(journal, "android_id=ad;friend_id=77;sent;");

    journal.clear();
    AttributionTracking::Instance().SetUp(std::make_unique<Noted>(journal, 60));  // the player takes his time
    AttributionTracking::UserIDFA();
    app.Seconds(3);
    // The ID would take 60 seconds. Within three the event is sent without it, so a slow reply
    // cannot hold it up for good.
    EXPECT_EQ(journal, "on;friend_id=77;sent;");
}

}  // namespace
