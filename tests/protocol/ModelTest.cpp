/*
 * Checks how the server's answers are merged into the one game model and who hears of it. Each
 * test parses JSON into the model and then looks at the state, at the hooks that were called, or
 * at both. The fixture's hooks write into one list, and Told hands that list over and empties it,
 * so every check sees just what happened since the last one. Where time matters, an answer sets
 * the clock and the app then moves it on.
 */
#include <gmock/gmock.h>

#include "frame/Run.h"
#include "frame/json/Json.h"
#include "frame/time/GameTime.h"
#include "protocol/Cost.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

using GameEngine::API::Model::ModelBase;
using GameEngine::GameJson::Json;
using testing::ElementsAre;
using ZQ::API::ZQGameModel;

namespace {

struct ModelTest : testing::Test {
    ModelTest() {
        hooks.DidFinishProduction = [this](auto info) { told.push_back("finished " + std::to_string(info->ID)); };
        hooks.UpdateGachaData = [this] { told.push_back("gacha"); };
        hooks.UpdateProductionData = [this] { told.push_back("production"); };
        hooks.RefreshMainMenu = [this] { told.push_back("menu"); };
        hooks.DiscardGoodsCaches = [this] { told.push_back("caches"); };
        // Reports left over from setting up are not part of a test.
        app.reports.clear();
    }
    ZQ::API::ZQUpdateInformation& State() { return *model.UpdateInfo; }
    // What was told since the last call.
    std::vector<std::string> Told() { return std::exchange(told, {}); }

    TestApp app;
    TestTables tables{
        {"material", "id,category,can_sell,sell_coin_price\n1,Cooking,true,3\n2,Costume,false,0\n"},
        {"recipe", "id,category,can_sell,sell_coin_price\n5,Furniture,true,7\n"},
        {"goods_recipe", "id,m_recipe_id,get_exp\n50,5,9\n"},
        {"clothing_ticket", "id,name\n3,ticket\n"},
    };
    ProtocolHooks& hooks = engine::The<ProtocolHooks>();
    // The tables are declared above, so they are in place before the model is created.
    ZQGameModel& model = ZQGameModel::Create();
    std::vector<std::string> told;
};

// Every ID is followed by a space, the last one too, which is why the expected texts end with one.
std::string Ids(const auto& records) {
    std::string ids;
    for (auto& record : records) ids += std::to_string(record->ID) + " ";
    return ids;
}

}  // namespace

TEST_F(ModelTest, AnswersAddUpAndTheLastResultsDoNot) {
    ModelBase::Parse(R"({"ApiInfo":{"ErrorCode":3,"RealRewardStories":[4]},
        "UpdateInfo":{"Player":{"Name":"Ann","Coin":5}},"SystemInfo":{"CurrentTime":1800000000}})");
    // Kept to show that a later answer updates this very record, so whoever holds it sees the new
    // values.
    const auto player = State().Player;
    EXPECT_EQ(GameEngine::GameTime::Timestamp(), 1'800'000'000);

    // Asks the next answer to keep the last results where it does not replace them. It holds for
    // one answer only: the one after that starts from empty results again.
    model.IsApiInfoClean = false;
    ModelBase::Parse(R"({"ApiInfo":{"ErrorCode":0},"UpdateInfo":{"Player":{"Coin":7}}})");
    EXPECT_EQ(State().Player, player);
    EXPECT_EQ(player->Name, "Ann");
    EXPECT_EQ(player->Coin, 7);
    EXPECT_EQ(model.ApiInfo->RealRewardStories.size(), 1u);

    ModelBase::Parse(R"({"ApiInfo":{"ErrorCode":0}})");
    // The list exists and is empty, while a single record that was not sent is null.
    EXPECT_TRUE(model.ApiInfo->RealRewardStories);
    EXPECT_EQ(model.ApiInfo->RealRewardStories.size(), 0u);
    EXPECT_EQ(model.ApiInfo->ProductionInfo, nullptr);
    ModelBase::Parse("{}");
    // An answer without results leaves none behind, but the player's state stays.
    EXPECT_EQ(model.ApiInfo, nullptr);
    EXPECT_EQ(player->Coin, 7);
}

TEST_F(ModelTest, ABrokenAnswerLeavesEverythingAsItWas) {
    ModelBase::Parse(R"({"ApiInfo":{"ErrorCode":3},"UpdateInfo":{"Player":{"Coin":5}}})");
    Told();
    // The first text is valid JSON, and its Coin comes before the null that fails. Coin must stay
    // 5 all the same, so nothing may be taken over until the entire answer has been read.
    for (const char* broken : {R"({"ApiInfo":{},"UpdateInfo":{"Player":{"Coin":9,"Comment":null}}})",
                               R"({"ApiInfo":{},"UpdateInfo":{"Player":{"Coin":9)", "<html>", "[]"}) {
        EXPECT_ANY_THROW(ModelBase::Parse(broken)) << broken;
        EXPECT_EQ(model.ApiInfo->ErrorCode, 3);
        EXPECT_EQ(State().Player->Coin, 5);
        EXPECT_TRUE(Told().empty());
    }
    ModelBase::Destroy();
    // Without a model Parse throws and does not create one by itself.
    EXPECT_ANY_THROW(ModelBase::Parse("{}"));
}

TEST_F(ModelTest, FeaturesHearOfEachAnswerInOrder) {
    Scope scope;
    ZQGameModel::OnUpdateInfo().Connect(scope, [this](auto&) { told.push_back("update"); });
    ModelBase::Parse("{}");
    EXPECT_THAT(Told(), ElementsAre("update", "gacha", "production", "menu"));
    // One hook that fails costs only its own entry: Parse does not throw, and the later hooks are
    // still called.
    hooks.UpdateGachaData = [] { throw std::runtime_error("a fault"); };
    ModelBase::Parse(R"({"ApiInfo":{"ErrorCode":8},"UpdateInfo":{"PlayerGoodsBox":[]}})");
    // The goods box in the answer has the caches discarded first, so that listeners do not read
    // old goods. The error code does not stop the announcements.
    EXPECT_THAT(Told(), ElementsAre("caches", "update", "production", "menu"));
}

TEST_F(ModelTest, BoxesDecksAndStoriesAreSplit) {
    ModelBase::Parse(R"({"UpdateInfo":{
        "PlayerMaterialBox":[{"ID":1,"MId":1,"Count":4,"MResourceId":31},{"ID":2,"MId":5,"Count":2,"MResourceId":32},
                             {"ID":3,"MId":2,"Count":1,"MResourceId":31},{"ID":4,"MId":1,"Count":9,"MResourceId":33}],
        "PlayerSundriesBox":[{"ID":5,"MId":3,"MResourceId":35},{"ID":6,"MResourceId":99}],
        "PlayerCardDeck":[{"ID":1,"DeckType":2},{"ID":2,"DeckType":2},{"ID":3,"DeckType":1,"MIds":"0,12,,x"},
                          {"ID":4,"DeckType":0}],
        "PlayerStoryMemory":{"ReadCardMStoryIds":"1,2","OpenCardMStoryIds":"2,3,"}}})");
    auto& state = State();
    // The one box is split by MResourceId: 31 goes to the materials and 32 to the recipes. Record
    // 4 has 33 and goes to neither, so its 9 is missing from the amounts below too.
    EXPECT_EQ(Ids(state.PlayerMaterial) + "| " + Ids(state.PlayerRecipe), "1 3 | 2 ");
    EXPECT_EQ(state.PlayerMaterialBoxAmount.Cooking, 4);
    // Recipes count under the category of their own table, here Furniture.
    EXPECT_EQ(state.PlayerMaterialBoxAmount.Furniture, 2);
    EXPECT_EQ(state.PlayerMaterialBoxAmount.Costume, 1);
    EXPECT_EQ(state.PlayerRecipe[0]->SellPrice, 7);
    EXPECT_EQ(state.PlayerCostumeTicket[0]->mCostumeTicket->name, "ticket");
    // Of two decks of type 2 the first is taken; type 1 goes to the town, and type 0 to neither.
    EXPECT_EQ(state.PlayerAppealDeck->ID, 1);
    EXPECT_EQ(Ids(state.PlayerTownDeck), "3 ");
    // Empty and unreadable parts become 0 and keep their place, so 12 stays in the second slot.
    EXPECT_THAT(*state.PlayerTownDeck[0]->MCardIdAry, ElementsAre(0, 12, 0, 0));
    EXPECT_THAT(*state.ReadStoryIds, ElementsAre(1, 2));
    // Open but not read: 2 is in both lists, so only 3 is left. The stories held are both lists
    // together, without repeats.
    EXPECT_THAT(*state.UnReadStoryIds, ElementsAre(3));
    EXPECT_THAT(*state.HoldStoryIds, ElementsAre(1, 2, 3));

    ModelBase::Parse(R"({"UpdateInfo":{"PlayerStoryMemory":{"ReadMainMStoryIds":"3"},"PlayerMaterialBox":null}})");
    // The list from the earlier answer still counts, and the new one is added to it. A null box,
    // in contrast to an empty one, means no change.
    EXPECT_THAT(*state.ReadStoryIds, ElementsAre(1, 2, 3));
    EXPECT_EQ(Ids(state.PlayerMaterial), "1 3 ");
    ModelBase::Parse(R"({"UpdateInfo":{"PlayerCardDeck":[]}})");
    // An empty list is a real answer and takes the decks away.
    EXPECT_EQ(state.PlayerAppealDeck, nullptr);
}

TEST_F(ModelTest, MissionsAtHand) {
    ModelBase::Parse(R"({"UpdateInfo":{"PlayerTask":[
        {"MTaskId":1,"StartAt":9,"Status":2},{"MTaskId":2,"StartAt":5,"Status":5},{"MTaskId":3,"StartAt":1,"Status":4},
        {"MTaskId":4,"StartAt":1,"Status":5,"IsShowWhenFailed":true}]}})");
    std::vector<int> ids;
    for (auto& task : State().PlayerPlayTask()) ids.push_back(task->MTaskId);
    // Sorted by StartAt, so 2 comes before 1. Status 4 drops out, and so does 4, which differs
    // from 2 in status by nothing but has the flag set.
    EXPECT_THAT(ids, ElementsAre(2, 1));
}

TEST_F(ModelTest, ProductionsKeepTheirIdentityAndReportTheirEnd) {
    auto answer = [](const std::string& productions) {
        ModelBase::Parse(R"({"UpdateInfo":{"PlayerProductionInfo":[)" + productions + "]}}");
    };
    ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":1000}})");
    Told();
    // Silences the hooks that follow every answer, so that only productions are heard below.
    hooks.UpdateGachaData = hooks.UpdateProductionData = hooks.RefreshMainMenu = [] {};
    answer(R"({"ID":7,"EndAt":1005,"MGoodsRecipeId":50,"FriendName":"Bo"},{"ID":9,"EndAt":2000},{"ID":3,"EndAt":900})");
    EXPECT_THAT(Told(), ElementsAre("finished 3"));  // it had ended before it came
    const auto seven = State().PlayerProductionInfo[0], nine = State().PlayerProductionInfo[1];
    // A copy of the list, to show that the next answer leaves it as it was.
    const auto before = State().PlayerProductionInfo;
    // The recipe is found in two steps: goods recipe 50 gives the exp and names recipe 5, which
    // has the price.
    EXPECT_EQ(seven->Exp(), 9);
    EXPECT_EQ(seven->MRecipe()->sell_coin_price, 7);
    Scope scope;
    nine->OnClaimed.Connect(scope, [this](auto&) { told.push_back("claimed"); });

    answer(R"({"ID":5,"EndAt":3000},{"ID":7,"EndAt":1010,"FriendName":"Cy"})");
    // Known productions keep their place at the front and new ones follow, whatever order the
    // answer has.
    EXPECT_EQ(Ids(State().PlayerProductionInfo), "7 5 ");
    EXPECT_EQ(Ids(before), "7 9 3 ");
    EXPECT_EQ(State().PlayerProductionInfo[0], seven);
    // The record stays the same and so does its FriendName, but the new EndAt is taken over, as
    // the timing below shows.
    EXPECT_EQ(seven->FriendName, "Bo");
    // 9 is gone from the answer long before its end, so it counts as finished and claimed. 3 is
    // gone as well, but was reported earlier and is not told again.
    EXPECT_THAT(Told(), ElementsAre("finished 9", "claimed"));

    // It is now 1009: past the old end of 1005, but before the new one of 1010.
    app.Seconds(9);
    EXPECT_TRUE(Told().empty());
    app.Seconds(2.5);
    EXPECT_THAT(Told(), ElementsAre("finished 7"));
    app.Seconds(10);

    // Whoever is told may claim it, or fail.
    answer(R"({"ID":11,"EndAt":1030})");
    // The last answer dropped earlier productions, and what that told does not matter here.
    Told();
    // For 11 the hook parses another answer while it is still being called, and that answer no
    // longer has 11 in it. For 12, which has already ended, it throws.
    hooks.DidFinishProduction = [&](auto info) {
        told.push_back("finished " + std::to_string(info->ID));
        if (info->ID == 12) throw std::runtime_error("burnt");
        answer(R"({"ID":12,"EndAt":5},{"ID":13,"EndAt":4000})");
    };
    app.Seconds(12);
    // Each is told once, although 11 vanished during its own report, and the fault over 12 leaves
    // the list whole.
    EXPECT_THAT(Told(), ElementsAre("finished 11", "finished 12"));
    EXPECT_EQ(Ids(State().PlayerProductionInfo), "12 13 ");

    Run::Restart();  // what another player's productions do is nobody's business
    // Far enough to pass the end of 13.
    app.Seconds(4000);
    EXPECT_TRUE(Told().empty());
}

TEST_F(ModelTest, CountdownsFollowTheServersTime) {
    ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":1000},"UpdateInfo":{
        "PlayerShareCookingInfo":[{"ID":1,"EndAt":91003},{"ID":2,"EndAt":1002},{"ID":3,"EndAt":1000}]}})");
    std::vector<std::string> texts;
    auto show = [&](const std::string& text) { texts.push_back(text); };
    Scope scope;
    engine::InScope in(scope);
    auto& slots = State().PlayerShareCookingInfo;
    Go(slots[1]->RemainingTimeDisplay(show));
    Go(slots[2]->RemainingTimeDisplay(show));
    app.Seconds(3);
    // Each slot shows its text at once and then every second. The third has already ended, so it
    // shows the final text straight away, and neither repeats it.
    EXPECT_THAT(texts, ElementsAre("00:00:02", "できたよ!", "00:00:01", "できたよ!"));

    texts.clear();
    Go(slots[0]->RemainingTimeDisplay(show));
    // The clock stands at 1003, which leaves 90000 seconds: one day, which is dropped, and one
    // hour.
    EXPECT_THAT(texts, ElementsAre("01:00:00"));  // whole days are not shown
    ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":90000}})");
    app.Seconds(1);
    // The new time jumps ahead, and the running countdown follows: 91003 - 90001 leaves 1002
    // seconds.
    EXPECT_EQ(texts.back(), "00:16:42");

    // A device that slept, and says so as it wakes.
    engine::The<engine::Loop>().input.Once(scope, [this] { hooks.FocusChanged.Emit(true); });
    // One frame of 600 seconds leaves about 402, or 00:06:42. Only the tens of seconds are
    // compared, so a small difference does not matter.
    engine::The<engine::Loop>().Frame(600);
    EXPECT_EQ(texts.back().substr(0, 7), "00:06:4");
}

TEST_F(ModelTest, FinishingAtOnceCostsWhatTheServerAsksNow) {
    // Before the server has sent its prices there is nothing to reckon with, so it throws.
    EXPECT_ANY_THROW(ZQ::Cost::Time::Utility::Cost(5));  // never free
    ModelBase::Parse(R"({"SystemInfo":{"SystemParameter":
        {"FastFinishCostTimeInfo":"60,3600,10800","FastFinishCostInfo":"1,10,20,99"}}})");
    // Up to 60 seconds cost 1. From 3600 to 10800 the price climbs from 10 to 20, one for every
    // 720 seconds, so 4320 costs 11 and 7200 costs 15. Beyond 10800 each full stretch costs 20 and
    // the rest is priced anew: 25000 is two stretches and 3400 seconds, 20 + 20 + 9.
    const int prices[][2] = {{-5, 0},    {0, 0},     {1, 1},     {60, 1},     {61, 1},     {453, 2},    {3600, 10},
                             {3601, 10}, {4320, 11}, {7200, 15}, {10800, 20}, {10801, 21}, {21600, 40}, {25000, 49}};
    for (auto& [seconds, price] : prices) EXPECT_EQ(ZQ::Cost::Time::Utility::Cost(seconds), price) << seconds;
    // Only the prices are sent; the times from the earlier answer still hold, and the next call
    // already uses the new price.
    ModelBase::Parse(R"({"SystemInfo":{"SystemParameter":{"FastFinishCostInfo":"2,10,20"}}})");
    EXPECT_EQ(ZQ::Cost::Time::Utility::Cost(1), 2);
}
