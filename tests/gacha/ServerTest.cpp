// The server's rules for gachas and events, on the game's own tables.
#include <gtest/gtest.h>

#include "standin/account/NewAccount.h"
#include "standin/gacha/Gacha.h"
#include "standin/server/Endpoints.h"

using namespace standin;

namespace {

// A player on the server without a network: requests are called directly on an account. Account
// and clock are new for each test, but the world is not.
struct GachaServer : testing::Test {
    static World& Shared() {
        // Loaded once and shared by the tests, because reading all the tables is slow. A test must
        // not alter it, or the next would see the change.
        static World world{.tables = Tables("resources/MasterCsvs"), .tutorialDone = true};
        return world;
    }
    // "game/gacha/do mGachaCostId=1"; gives the error code. What was refused changes nothing.
    int Ask(const std::string& request) {
        std::istringstream words(request);
        std::string path;
        words >> path;
        // The call's player is taken over only after the action has returned, which is how a
        // refusal halfway leaves the account untouched.
        Call call(Shared(), player, now);
        // Each further word is split at its first "=". The path has to be one that the server
        // knows, for it is called without a check.
        for (std::string field; words >> field;)
            call.fields[field.substr(0, field.find('='))] = field.substr(field.find('=') + 1);
        try {
            FindEndpoint(path)->act(call);
        } catch (const Refused& refused) {
            return refused.code;
        }
        player = call.player;
        results = call.results;
        return Success;
    }
    int Draw(int cost) { return Ask("game/gacha/do mGachaCostId=" + std::to_string(cost)); }
    // Gives directly to the account, past the endpoints, so no rule can refuse it.
    void Earn(Resource resource) {
        Call call(Shared(), player, now);
        Give(call, resource);
        player = call.player;
    }

    Time now = *ParseDate("2024-01-01 00:00:00");
    // Stands after the clock because it is built from it: sign-up is at the start time.
    Account player = NewAccount(Shared(), now);
    Json results;
};

}  // namespace

TEST_F(GachaServer, PricesStepsAndLimitsHold) {
    player.Player.Diamond = 100;
    player.Player.FreeDiamond = 5000;
    const struct {
        int cost, code, price;  // in sea glass; at the highest level a card pays some back, so none is drawn that often
        // Seconds to wait before this draw. They add up: the last one comes seven days after
        // sign-up.
        Time later = 0;
    } course[] = {{8, GachaStepNotFirst, 0}, {7, Success, 60},
                  {7, GachaStepError, 0},    {8, Success, 120},
                  {3, Success, 15},          {3, GachaLimitCount, 0},
                  {3, Success, 15, 86'400},  {4, LackGachaTicket, 0},
                  {10, NotUnlock, 0},        {11, Success, 100},
                  {11, Success, 200},        {11, Success, 200},
                  {11, GachaLimitCount, 0},  {11, GachaLimitAfterRegister, 0, 6 * 86'400}};
    for (auto& step : course) {
        now += step.later;
        player.PlayerCard.clear();
        // Bought and free glass are counted together here; which of the two was used shows only in
        // the last check.
        const auto before = Held(player, Diamond, 2);
        EXPECT_EQ(Draw(step.cost), step.code) << step.cost;
        EXPECT_EQ(before - Held(player, Diamond, 2), step.price) << step.cost;
    }
    // Cost 3 was drawn twice at 15, so 100 becomes 70. The other 680 came out of the free glass.
    EXPECT_EQ(player.Player.Diamond, 70) << "only the bought glass pays the daily draw";
}

TEST_F(GachaServer, ACardThatOneHasGivesOtherPointsThanANewOne) {
    for (const bool isOwned : {false, true}) {
        // Owning either no card or every card settles whether the draw is new, whichever card
        // comes.
        player.PlayerCard.clear();
        for (const Row& card : Shared().tables["card"].All())
            if (isOwned) player.PlayerCard.push_back({.ID = card.Id(), .MId = card.Id()});
        const auto before = Held(player, Coin, GachaPoint);
        ASSERT_EQ(Draw(1), Success);
        const Row card = Shared().tables["card"].Find(results["ResourceChange"][0]["GetResId"].get<int>());
        const Row points = Shared().tables["gacha_point_base"].Find("m_card_rarity_id", card.Int("m_card_rarity_id"));
        EXPECT_EQ(Held(player, Coin, GachaPoint) - before, points.Int(isOwned ? "repeat_get_value" : "new_get_value"));
    }
}

TEST_F(GachaServer, TheLadderPaysEachStepOnceAndGoesRoundItsLoop) {
    // One short of the ninth step: 829 pays for eight, and the single item earned below makes the
    // 830 that the ninth asks.
    Earn({EventItem, 1, 480 + 250 + 99});
    // Steps go by what was earned in total, so buying something first must not lower the number of
    // claims.
    ASSERT_EQ(Ask("game/event/exchangeShop m_event_id=1 m_event_shop_id=3"), Success) << "spending costs no step";
    // Each request pays one step. The bound of 20 ends the test should the loop of the ladder pay
    // without end.
    int claims = 0;
    while (claims < 20 && Ask("game/event/stepReward m_event_id=1") == Success) ++claims;
    EXPECT_EQ(claims, 8);
    // Eight claims lead to step 7, not to a ninth, because the ladder has gone back into its loop.
    EXPECT_EQ(player.PlayerEventStep[0].Step, 7);
    EXPECT_EQ(Held(player, IllustCard, 19), 1);
    Earn({EventItem, 1, 1});
    EXPECT_EQ(Ask("game/event/stepReward m_event_id=1"), Success);
}

TEST_F(GachaServer, ShopsStoriesAndBoxesOpenInTheirOrder) {
    Earn({EventItem, 1, 99});
    Earn({EventItem, 2, 5000});
    Earn({EventItem, 3, 5000});
    // The order matters, since each success opens a later request. Offer 4 belongs to event 1, so
    // event 2 does not know it; once bought, it opens offer 5, which is then merely too dear.
    // Story 10 can be read only after its prologue was given, and the 30 it pays makes prologue 2
    // affordable.
    const std::pair<const char*, int> course[] = {
        {"game/event/exchangeShop m_event_id=1 m_event_shop_id=5", NotUnlock},
        {"game/event/exchangeShop m_event_id=2 m_event_shop_id=4", ResourceIdError},
        {"game/event/exchangeShop m_event_id=1 m_event_shop_id=4", Success},
        {"game/event/exchangeShop m_event_id=1 m_event_shop_id=4", NotUnlock},
        {"game/event/exchangeShop m_event_id=1 m_event_shop_id=5", ResourceNotEnough},
        {"game/event/exchangeShop m_event_id=3 m_event_shop_id=24", NotUnlock},
        {"game/event/firstGiveStory mEventPrologueId=2", ResourceNotEnough},
        {"game/story/finishedReading mStoryId=10", NotUnlock},
        {"game/event/firstGiveStory mEventPrologueId=1", Success},
        {"game/story/finishedReading mStoryId=10", Success},
        {"game/story/finishedReading mStoryId=10", Success},
        {"game/event/firstGiveStory mEventPrologueId=2", Success},
        {"game/gacha/event mEventBoxGachaCostId=3", NotUnlock},
    };
    for (auto [request, code] : course) EXPECT_EQ(Ask(request), code) << request;
    // Offer 4 took 30 and the story gave 30. The second reading succeeded too but paid nothing.
    EXPECT_EQ(Held(player, EventItem, 1), 99 - 30 + 30) << "a story pays once";

    std::set<int> prizes;
    // Draws until the box refuses. A failed insertion would mean that the same prize was handed
    // out twice.
    while (Ask("game/gacha/event mEventBoxGachaCostId=2") == Success)
        for (const int id : results["EventGachaRewardInfo"]["MEventBoxGachaDeckIds"])
            ASSERT_TRUE(prizes.insert(id).second);
    EXPECT_EQ(prizes.size(), 100u);
    // The 100 prizes cost 500, which is 5 each.
    EXPECT_EQ(Held(player, EventItem, 2), 4500);
    // The same request was refused above; emptying the box before it opens this one.
    EXPECT_EQ(Ask("game/gacha/event mEventBoxGachaCostId=3"), Success);
}

TEST_F(GachaServer, StoriesAreKeptByTheirKindAndTheLessonsReadTheirOwn) {
    player.PlayerStoryMemory = {};
    player.Player.TutorialStep = 0;
    // Story 82 is given twice to show that it is listed once.
    for (const int story : {4, 82, 1009, 82}) Earn({Story, story, 1});
    for (const char* step : {"30", "31"}) {
        EXPECT_EQ(Ask(std::string("game/player/updateTutorialStep step=") + step), Success);
        // Story 2 can be finished at step 31 but not yet at 30. The comparison needs a
        // std::string, as two plain pointers would be compared by address.
        EXPECT_EQ(Ask("game/story/finishedReading mStoryId=2"), step == std::string("31") ? Success : NotUnlock);
    }
    EXPECT_EQ(player.PlayerPresent.size(), 2u) << "no screen announces what the two pay";
    EXPECT_EQ(Ask("game/story/finishedReading mStoryId=1009"), Success);
    // A story already read must not return to the open ones when it is given again.
    Earn({Story, 1009, 1});
    const StoryMemory& memory = player.PlayerStoryMemory;
    EXPECT_EQ(memory.OpenMainMStoryIds + "|" + memory.OpenSubMStoryIds + "|" + memory.OpenCardMStoryIds, "4|82|");
    // Nobody asked to finish story 1: moving the lessons forward marks it as read.
    EXPECT_EQ(memory.ReadMainMStoryIds + "|" + memory.ReadSubMStoryIds + "|" + memory.ReadCardMStoryIds, "1,2||1009");
}

TEST(EventDeck, RaisesTheItemsOfAnyEventWhileItsOwnIsOpen) {
    World world;
    // The call below is made at time 0, so event 3, which ended in 1969, is over and the other
    // two, without dates, are open.
    world.tables.Add("event",
                     "id,group_id,m_event_item_id,start_at,end_at\n"
                     "1,10,1,,\n2,20,2,,\n3,30,3,,1969-12-31 00:00:00\n");
    world.tables.Add("card", "id,m_card_base_group_id\n1,1\n2,1\n");
    world.tables.Add("card_base", "id,group_id,level,event_card_skill_1,event_card_skill_2\n1,1,1,1,0\n2,1,2,2,3\n");
    world.tables.Add("card_skill",
                     "id,effect_value_type,effect_value,m_event_group_id\n1,2,11000,10\n2,2,15000,10\n3,2,20000,30\n");
    Call call(world, Account(), 0);
    // The second card is at level 2 and thus has skills 2 and 3, the first has skill 1 alone. The
    // zeros in the deck are empty places.
    call.player.PlayerCard = {{.MId = 1}, {.MId = 2, .UpperLevel = 2}};
    call.player.PlayerCardDeck = {{.DeckType = 3, .MIds = "1,2,0,0"}};
    // The skills add 10% and 50%, and 25 × 1.6 is 40. Multiplied with each other they would give
    // 41. Skill 3 adds nothing, because its event is over.
    EXPECT_EQ(WithEventDeck(call, {EventItem, 1, 25}).amount, 40);
    // Both skills belong to event 1, yet they raise the item of event 2 just as much.
    EXPECT_EQ(WithEventDeck(call, {EventItem, 2, 25}).amount, 40);
    // Item 3 belongs to the closed event and coins to none, so both amounts stay as they were.
    EXPECT_EQ(WithEventDeck(call, {EventItem, 3, 25}).amount, 25);
    EXPECT_EQ(WithEventDeck(call, {Coin, 1, 25}).amount, 25);
}
