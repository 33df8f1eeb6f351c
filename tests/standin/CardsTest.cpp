// Rules of the cards that need the game's own tables.
#include "standin/TestServer.h"

namespace {

struct CardRules : testing::Test {
    // Declared before the player, who is built on it. GoogleTest makes a new fixture for each
    // test, so each begins with a fresh account.
    standin::Server server{{"resources/MasterCsvs"}};
    TestPlayer player{server};
    CardRules() { player.SignUp(); }

    // Gives the value as JSON: a number as bare digits, ready for a request, but a string with its
    // quotes. A path that does not exist throws.
    std::string Text(const char* path) { return player.state.at(Json::json_pointer(path)).dump(); }
    int Coins() { return player.state["Player"]["Coin"]; }
};

}  // namespace

TEST_F(CardRules, AFortuneIsToldOnceADayAndPaidOnce) {
    server.Command("clock hold");
    const int before = Coins();
    ASSERT_EQ(player.Ask("game/card/divine"), 0);
    EXPECT_EQ(Text("/PlayerCardDivine/0/MDivineId"), "1");  // plain cards promise no more
    EXPECT_EQ(player.Ask("game/card/divine"), 454);
    const std::string receive = "game/card/receiveDivine divineId=" + Text("/PlayerCardDivine/0/ID");
    EXPECT_EQ(player.Ask(receive), 0);
    EXPECT_EQ(player.Ask(receive), 455);
    EXPECT_EQ(Coins(), before + 100);

    // What was never fetched comes with the next fortune.
    for (int day = 0; day < 2; ++day) {
        // Set to the very second of EndTime, the old fortune still stands and a new one is
        // refused. One second later it is allowed.
        server.Command("clock " + Text("/PlayerCardDivine/0/EndTime"));
        EXPECT_EQ(player.Ask("game/card/divine"), 454);
        server.Command("clock +1");
        EXPECT_EQ(player.Ask("game/card/divine"), 0);
    }
    // The first fortune paid 100 when it was received. The second was left lying and paid its 100
    // when the third was told, and the third has not paid yet.
    EXPECT_EQ(Coins(), before + 200);
}

TEST_F(CardRules, OneDeckWorksAtATimeAndItsCardsAreItsOwn) {
    ASSERT_EQ(player.Ask("game/card/buyDeck"), 0);
    const std::string second = "deckId=" + Text("/PlayerCardDeck/3/ID");
    ASSERT_EQ(player.Ask("game/card/updateDeck deckId=$deck cardIds=$card,0,0,0 showUpperLevel="), 0);
    // The card already lies in the first deck, so the second may not take it.
    EXPECT_EQ(player.Ask("game/card/updateDeck " + second + " cardIds=$card,0,0,0 showUpperLevel="), 403);
    ASSERT_EQ(player.Ask("game/card/updateDeck " + second + " cardIds=$other,0,0,0 showUpperLevel="), 0);

    ASSERT_EQ(player.Ask("game/card/activateSkills deckId=$deck"), 0);
    // A card in the working deck cannot be trained.
    EXPECT_EQ(player.Ask("game/card/training cardId=$card addExp=1"), 453);
    ASSERT_EQ(player.Ask("game/card/activateSkills " + second), 0);
    EXPECT_EQ(player.Ask("game/card/activateSkills deckId=$deck"), 402);  // it rests now
}

TEST_F(CardRules, AStoryWithAMissionIsThatMissionsReward) {
    server.Command("give 10 11 3");
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    const std::string train = "game/card/training cardId=" + Text("/PlayerCard/4/ID") + " addExp=";
    EXPECT_NE(player.Ask("game/task/acceptMission mTaskId=6004"), 0);
    // The same points that bring card 12 to its story in the next test leave this one closed,
    // because the story hangs on mission 6004.
    for (const char* points : {"200", "600", "1000"}) ASSERT_EQ(player.Ask(train + points), 0);
    EXPECT_EQ(player.state["PlayerStoryMemory"]["OpenCardMStoryIds"], "");

    // Puts the mission straight to the state in which its reward can be fetched, without doing its
    // work.
    server.Command(R"(part PlayerTask [{"MTaskId":6004,"Status":3}])");
    ASSERT_EQ(player.Ask("game/task/acceptMissionReward mTaskId=6004"), 0);
    EXPECT_EQ(player.state["PlayerStoryMemory"]["OpenCardMStoryIds"], "1011");
}

TEST_F(CardRules, ALevelOpensItsStoryTheFirstAtOnceAndAStoryBringsItsMagicCards) {
    server.Command("give 10 16 1");
    ASSERT_EQ(player.Ask("game/story/finishedReading mStoryId=1016"), 0);
    // Empties the cards, so that the one given next is at index 0 for the path below.
    server.Command("part PlayerCard []");
    server.Command("give 10 12 3");
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    const std::string train = "game/card/training cardId=" + Text("/PlayerCard/0/ID") + " addExp=";
    // One point short of the 200 + 600 + 1000 that open the story. The single point afterwards
    // makes the difference.
    for (const char* points : {"200", "600", "999"}) ASSERT_EQ(player.Ask(train + points), 0);
    EXPECT_EQ(player.state["PlayerStoryMemory"]["OpenCardMStoryIds"], "");
    ASSERT_EQ(player.Ask(train + "1"), 0);
    EXPECT_EQ(player.state["PlayerStoryMemory"]["OpenCardMStoryIds"], "1012");

    const std::size_t before = player.state["PlayerMagicCard"].size();
    server.Command("give 37 1 1");
    ASSERT_EQ(player.Ask("game/story/finishedReading mStoryId=1"), 0);
    EXPECT_EQ(player.state["PlayerMagicCard"].size(), before + 1);  // of its two, a newcomer has one
}
