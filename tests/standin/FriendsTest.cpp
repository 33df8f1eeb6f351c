// Friendships between accounts and with the server's neighbours, by the game's own tables.
#include "standin/TestServer.h"

namespace {

struct FriendsTest : testing::Test {
    FriendsTest() {
        // With the clock set and held, time moves just by Pass, and the tests can reckon with
        // exact seconds.
        server.Command("clock 1700000000");
        server.Command("clock hold");
        for (TestPlayer* player : {&ann, &ben}) {
            player->SignUp();
            // Names no player, so it comes straight after the sign-up it is meant for. Later
            // commands for ann carry her id where ben may have asked last.
            server.Command("set Name Somebody");
        }
    }
    static std::string Id(TestPlayer& player) { return player.state["Player"]["FriendId"]; }
    // Sends the id under both names, as some requests call the other side friendId and others
    // applicantId. Gives the server's code, where 0 is success.
    static int Do(TestPlayer& player, const std::string& request, const std::string& id, const std::string& more = {}) {
        return player.Ask("game/friend/" + request + " friendId=" + id + " applicantId=" + id + " " + more);
    }
    // After a request that brings what has happened meanwhile.
    static Json Part(TestPlayer& player, const char* part) {
        // A player's state changes with that player's own answers, so what the other one did shows
        // after a request like this.
        player.Ask("game/friend/blocklist");
        return player.state[part];
    }
    void Befriend() {
        ASSERT_EQ(Do(ann, "apply", Id(ben)), 0);
        ASSERT_EQ(Do(ben, "agree", Id(ann)), 0);
    }
    void Pass(int seconds) { server.Command("clock +" + std::to_string(seconds)); }
    // A like on each of so many days; gives the coins that they have brought.
    int LikeFor(int days) {
        // Read through Part, so that coins which came in earlier are not counted as earned by the
        // likes.
        const int coins = Part(ann, "Player")["Coin"];
        for (int day = 0; day < days; ++day) {
            // The day passes before the like, so the first one also works when ann has already
            // liked ben today.
            Pass(86'400);
            EXPECT_EQ(Do(ann, "attention", Id(ben)), 0);
        }
        return ann.state["Player"]["Coin"].get<int>() - coins;
    }

    standin::Server server{{.tables = "resources/MasterCsvs"}};
    TestPlayer ann{server}, ben{server};
};

}  // namespace

TEST_F(FriendsTest, BothSidesAlwaysAgreeOnWhatTheyAreToEachOther) {
    // annHas and benHas name the one list that holds an entry on that side, and "" means that all
    // four are empty. An application lies in PlayerFriendApplies with its sender and in
    // PlayerFriendBeApplies with the other. Blocking a friend ends the friendship on both sides
    // but leaves an entry with the blocker alone, who then gets 650 for applying, where the
    // blocked one gets 651.
    const struct {
        TestPlayer& who;
        const char *request, *more;
        int code;
        const char *annHas, *benHas;
    } steps[] = {
        {ben, "agree", "", 653, "", ""},
        {ann, "apply", "", 0, "PlayerFriendApplies", "PlayerFriendBeApplies"},
        {ann, "apply", "", 655, "PlayerFriendApplies", "PlayerFriendBeApplies"},
        {ben, "apply", "", 667, "PlayerFriendApplies", "PlayerFriendBeApplies"},
        {ann, "agree", "", 653, "PlayerFriendApplies", "PlayerFriendBeApplies"},
        {ben, "refuse", "", 0, "", ""},
        {ann, "cancel", "", 653, "", ""},
        {ben, "apply", "", 0, "PlayerFriendBeApplies", "PlayerFriendApplies"},
        {ann, "agree", "", 0, "PlayerFriends", "PlayerFriends"},
        {ben, "delete", "", 0, "", ""},
        {ann, "delete", "", 652, "", ""},
        {ann, "apply", "", 0, "PlayerFriendApplies", "PlayerFriendBeApplies"},
        {ben, "agree", "", 0, "PlayerFriends", "PlayerFriends"},
        {ben, "setBlocklist", "isDelete=0", 0, "", "PlayerFriendBlocklist"},
        {ann, "apply", "", 651, "", "PlayerFriendBlocklist"},
        {ann, "attention", "", 651, "", "PlayerFriendBlocklist"},
        {ben, "apply", "", 650, "", "PlayerFriendBlocklist"},
        {ann, "setBlocklist", "isDelete=1", 654, "", "PlayerFriendBlocklist"},
        {ben, "setBlocklist", "isDelete=1", 0, "", ""},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(&step - steps);
        // The request is aimed at whichever of the two is not acting.
        EXPECT_EQ(Do(step.who, step.request, Id(&step.who == &ann ? ben : ann), step.more), step.code);
        for (const std::string list :
             {"PlayerFriends", "PlayerFriendApplies", "PlayerFriendBeApplies", "PlayerFriendBlocklist"}) {
            // The comparison on the right counts as 1 or 0, so the named list must hold exactly
            // one entry and the others none.
            EXPECT_EQ(Part(ann, list.c_str()).size(), list == step.annHas) << list;
            EXPECT_EQ(Part(ben, list.c_str()).size(), list == step.benHas) << list;
        }
    }
    EXPECT_NE(Do(ann, "apply", Id(ann)), 0);
    EXPECT_EQ(Do(ann, "apply", "5"), 106);
}

TEST_F(FriendsTest, ARefusalChangesNeitherSide) {
    ASSERT_EQ(Do(ann, "apply", Id(ben)), 0);
    // With no room for friends the agreement is refused, but the application stays, so the same
    // one can be agreed to once there is room for one.
    server.Command("parameter MaxFriend 0");
    EXPECT_EQ(Do(ben, "agree", Id(ann)), 656);
    server.Command("parameter MaxFriend 1");
    ASSERT_EQ(Do(ben, "agree", Id(ann)), 0);
    // ann's single place is taken now, so even applying to someone else is refused.
    EXPECT_EQ(Do(ann, "apply", "100000001"), 656);

    // More than she has is refused with 324, a thing in use with 333, and neither attempt leaves a
    // present with ben.
    EXPECT_EQ(Do(ann, "sendGift", Id(ben), "resType=Material resId=1001 resCount=9999"), 324);
    EXPECT_EQ(Do(ann, "sendGift", Id(ben), "resType=Goods resId=301 resCount=1"), 333) << "it is worn";
    EXPECT_TRUE(Part(ben, "PlayerPresent").empty());
    server.Command("player " + Id(ann) + " give 31 1001 2");
    EXPECT_EQ(Do(ann, "sendGift", Id(ben), "resType=Material resId=1001 resCount=2"), 0);
    EXPECT_EQ(Part(ben, "PlayerPresent")[0]["ResCount"], 2);
    // A second gift is refused by its own code, 668, and not by the 324 for too little material.
    EXPECT_EQ(Do(ann, "sendGift", Id(ben), "resType=Material resId=1001 resCount=1"), 668);
}

TEST_F(FriendsTest, ALikeIsGivenOnceADayAndCollectedOnce) {
    EXPECT_EQ(LikeFor(2), 100) << "strangers may like each other";
    // The second of the two days is not over, so another like is too early.
    EXPECT_EQ(Do(ann, "attention", Id(ben)), 659);
    EXPECT_EQ(Part(ben, "PushInfo").size(), 2u);
    ASSERT_EQ(ben.Ask("game/friend/obtainAll"), 0);
    // Two likes give two points, and collecting them also clears their marks.
    EXPECT_EQ(ben.state["Player"]["FriendPoint"], 2);
    EXPECT_TRUE(ben.state["PushInfo"].empty());
    EXPECT_EQ(ben.Ask("game/friend/obtainAll"), 663);
    // A new day lifts the limit of one like a day, so the refusal that follows comes from ben's
    // points, which already stand at the maximum of 2.
    Pass(86'400);
    server.Command("parameter MaxFriendPoint 2");
    EXPECT_EQ(Do(ann, "attention", Id(ben)), 662);
}

TEST_F(FriendsTest, AMarkGoesOnceItsListIsLookedAt) {
    server.Command("clock hold");
    Befriend();
    ASSERT_EQ(ann.Ask("game/production/cooking mGoodsRecipeId=103"), 0);
    // Gives ann a second mark, for the help, beside the one for ben's agreement.
    ASSERT_EQ(Do(ben, "help", Id(ann), "productionInfoId=" + ann.state["PlayerProductionInfo"][0]["ID"].dump()), 0);
    // The number is what is left after each request. The first queryAll clears nothing. Once the
    // screen has been opened by blocklist and beVisitedList, the next queryAll takes one mark and
    // the next beVisitedList the other.
    const std::pair<const char*, std::size_t> steps[] = {
        {"queryAll", 2},   // after an answer to a letter
        {"blocklist", 2},  // from here on as the friend screen opens
        {"beVisitedList", 2}, {"queryAll", 1}, {"beVisitedList", 0},
    };
    for (const auto& [request, marks] : steps) {
        ASSERT_EQ(ann.Ask(std::string("game/friend/") + request), 0);
        EXPECT_EQ(ann.state["PushInfo"].size(), marks) << request;
    }

    // The screen asks for everything when its window comes back, and again for the friends with the next tap there.
    ASSERT_EQ(Do(ann, "delete", Id(ben)), 0);
    Befriend();
    for (const char* request : {"queryAll", "blocklist", "beVisitedList"})
        ASSERT_EQ(ann.Ask(std::string("game/friend/") + request), 0);
    Pass(3);
    for (const char* request : {"queryRanking", "queryAll"})
        ASSERT_EQ(ann.Ask(std::string("game/friend/") + request), 0);
    // The new friendship's mark is still there, although queryAll was asked twice.
    EXPECT_EQ(ann.state["PushInfo"].size(), 1u);

    // The list of the blocked is opened from the same screen, and then that of the visitors.
    Pass(86'400);
    ASSERT_EQ(ann.Ask("game/production/cooking mGoodsRecipeId=103"), 0);
    // The dish from the first part of the test is still at index 0, so the new one is at 1.
    ASSERT_EQ(Do(ben, "help", Id(ann), "productionInfoId=" + ann.state["PlayerProductionInfo"][1]["ID"].dump()), 0);
    ASSERT_EQ(ann.Ask("game/friend/blocklist"), 0);
    Pass(3);
    ASSERT_EQ(ann.Ask("game/friend/beVisitedList"), 0);
    EXPECT_EQ(ann.state["PushInfo"].size(), 1u);
}

TEST_F(FriendsTest, AffectionStopsAtALockAndEachRankPaysOnceForAPair) {
    Befriend();
    // Two likes of 50, and 200 once for the first rank.
    EXPECT_EQ(LikeFor(2), 2 * 50 + 200);
    EXPECT_EQ(ann.answer["ApiInfo"]["MLovingFriendIds"][0]["MLovingFriendId"], 1);
    EXPECT_EQ(Part(ben, "PlayerPresent").size(), 1u) << "nothing tells the other of it";
    // Just the likes pay here. The points stop at 60 until ann's own rank is 3, however many likes
    // follow.
    EXPECT_EQ(LikeFor(6), 6 * 50) << "the second rank waits for the player's third";
    EXPECT_EQ(ann.state["PlayerFriends"][0]["LovingPoint"], 60);
    server.Command("player " + Id(ann) + " set Rank 3");
    EXPECT_EQ(LikeFor(1), 50);
    // The reward for the rank that had waited comes as a present of 400, which is why the like
    // before it brought no more than its 50.
    EXPECT_EQ(Part(ann, "PlayerPresent").at(0)["ResCount"], 400) << "no screen tells of a rank that had waited";
    // ben's rank was not raised, and his side still reads 60.
    EXPECT_EQ(Part(ben, "PlayerFriends")[0]["LovingPoint"], 60);

    ASSERT_EQ(Do(ann, "delete", Id(ben)), 0);
    Befriend();
    // The pair had its 200 before they parted, so becoming friends again pays for the likes alone.
    EXPECT_EQ(LikeFor(2), 2 * 50);
    EXPECT_EQ(ann.answer["ApiInfo"]["MLovingFriendIds"][0]["MLovingFriendId"], 3);
}

TEST_F(FriendsTest, NeighboursAgreeAfterAWhileAndComeByOnceADay) {
    // A set, so a neighbour recommended both times would count once and leave fewer than six.
    std::set<std::string> recommended;
    for (int time = 0; time < 2; ++time) {
        ASSERT_EQ(ann.Ask("game/friend/recommend"), 0);
        for (const Json& other : ann.answer["ApiInfo"]["FriendRecommends"]) recommended.insert(other["FriendId"]);
    }
    EXPECT_EQ(recommended.size(), 6u) << "the second time others";
    for (const char* id : {"100000001", "100000002", "100000003"}) ASSERT_EQ(Do(ann, "apply", id), 0);
    EXPECT_TRUE(Part(ann, "PlayerFriends").empty());
    Pass(30);
    EXPECT_EQ(Part(ann, "PlayerFriends").size(), 3u);
    EXPECT_EQ(ann.state["PlayerAchievementCount"]["Type100010"], 3);
    // The seconds pass one after another, so the checks come 0, 100, 200 and 86600 seconds after
    // the friendships were seen. Three neighbours give three likes on the first day, no more at
    // 200 seconds, and three more a day later.
    for (const auto& [seconds, likes] : {std::pair{0, 0u}, {100, 3u}, {100, 3u}, {86'400, 6u}}) {
        Pass(seconds);
        EXPECT_EQ(Part(ann, "PlayerFriendBeVisitedAttentionList").size(), likes);
    }
}

TEST_F(FriendsTest, AnotherNeighbourADayLendsAHandWithTheDishThatTakesLongest) {
    Part(ann, "PlayerFriends");  // they move in
    for (const char* id : {"100000001", "100000002"}) ASSERT_EQ(Do(ann, "apply", id), 0);
    Pass(30);
    ASSERT_EQ(Part(ann, "PlayerFriends").size(), 2u);
    std::set<std::string> helpers;
    for (std::size_t day = 1; day <= 2; ++day) {
        Pass(86'400);
        // Reckons the held clock again: the start from the fixture, the 30 seconds above and the
        // days passed so far.
        const int now = 1'700'000'030 + 86'400 * int(day);
        const auto dish = [&](int id, int seconds) {
            return Json{{"ID", id}, {"Category", 1}, {"EndAt", now + seconds}};
        };
        server.Command("part PlayerProductionInfo " + Json{dish(1, 60), dish(2, 9000)}.dump());
        // Signing in twice must not bring help twice: 9000 - 300 = 8700 is one help of five
        // minutes, and the dish of 60 seconds is left alone.
        for (int time = 0; time < 2; ++time) ASSERT_EQ(ann.Ask("player/signIn"), 0);
        EXPECT_EQ(ann.state["PlayerProductionInfo"][0]["EndAt"], now + 60);
        EXPECT_EQ(ann.state["PlayerProductionInfo"][1]["EndAt"], now + 8700);
        const Json list = Part(ann, "PlayerFriendBeVisitedAttentionHelpList");
        ASSERT_EQ(list.size(), day);
        // The latest help is at the front. Were it the same neighbour on both days, the set would
        // end with one entry.
        helpers.insert(list[0]["FriendId"]);
    }
    EXPECT_EQ(helpers.size(), 2u);
}
