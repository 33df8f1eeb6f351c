// Missions, achievements and gifts, by the game's own tables.
#include "engine/core/Random.h"
#include "standin/Tables.h"
#include "standin/TestServer.h"
#include "standin/account/ClockAhead.h"

namespace {

struct ProgressTest : testing::Test {
    ProgressTest() {
        server.Command("clock 1700000000");
        server.Command("clock hold");
        player.SignUp();
    }
    // A sign makes the clock move by that much, and a bare number would set it. Negative numbers
    // bring their own minus, so the plus is added to the others alone.
    void Pass(int seconds) { server.Command("clock " + std::string(seconds < 0 ? "" : "+") + std::to_string(seconds)); }
    // Begins the work, lets its 900 seconds pass and fetches the result. A failed ASSERT in here
    // leaves this helper but not the test that called it.
    void Gather(int material) {
        ASSERT_EQ(player.Ask("game/production/material mId=" + std::to_string(material)), 0);
        Pass(900);
        ASSERT_EQ(player.Ask("game/production/getMaterial productionInfoDBIds=$production"), 0);
    }
    int Task(const std::string& request, int id) {
        // completeMission takes a list and so has another parameter name than the other requests.
        return player.Ask("game/task/" + request + (request == "completeMission" ? " mTaskIds=" : " mTaskId=") +
                          std::to_string(id));
    }
    int Coins() { return player.state["Player"]["Coin"]; }
    // Reads from the last answer, so a request has to come first when something changed. Gives a
    // copy, or null when there is no record with id 3.
    Json Otto() {
        for (const Json& record : player.state["PlayerCharacter"])
            if (record["MCharacterId"] == 3) return record;
        return {};
    }

    standin::Server server{{.tables = "resources/MasterCsvs"}};
    TestPlayer player{server};
};

}  // namespace

TEST_F(ProgressTest, AMissionCountsOnlyItsOwnWorkAndPaysOnce) {
    Gather(1001);  // before it was taken
    EXPECT_EQ(Task("acceptMission", 11), 605) << "its line has not begun";
    EXPECT_EQ(Task("acceptMission", 5), 600) << "the rank is too low";
    ASSERT_EQ(Task("acceptMission", 2), 0);
    EXPECT_EQ(Task("acceptMission", 2), 604);
    Gather(2001);  // timber
    Gather(1001);
    // Three gatherings are done by now, but the one before the mission and the one of timber do
    // not count.
    EXPECT_EQ(player.state["PlayerTask"][0]["Arg1Count"], 1);
    EXPECT_EQ(Task("completeMission", 2), 603);
    Gather(1002);
    ASSERT_EQ(Task("completeMission", 2), 0);
    EXPECT_EQ(player.answer["ApiInfo"]["ResourceChange"][0]["GetAmount"], 150);
    // Once paid, it can be neither completed nor rewarded again, and not accepted a second time
    // either.
    EXPECT_EQ(Task("completeMission", 2), 608);
    EXPECT_EQ(Task("acceptMissionReward", 2), 608);
    EXPECT_EQ(Task("acceptMission", 2), 601);

    server.Command("set Rank 50");
    ASSERT_EQ(Task("acceptMission", 72), 0) << "for experience, also where no rank follows";
    Gather(1001);
    EXPECT_GT(player.state["PlayerTask"].back()["Arg1Count"], 0);
}

TEST_F(ProgressTest, TenBottlesCountAsTenWhateverComesWithThem) {
    ASSERT_EQ(player.Ask("game/gacha/do mGachaCostId=2"), 0);
    // More things arrive than bottles were opened, so counting the changes would give more than
    // the 10 expected below.
    EXPECT_GT(player.answer["ApiInfo"]["ResourceChange"].size(), 10u);
    EXPECT_EQ(player.state["PlayerAchievementCount"]["Type120002"], 10);
}

TEST_F(ProgressTest, WhatCanBeDoneOnceADayCountsAlsoWhenItCameFirst) {
    server.Command("set Rank 5");
    ASSERT_EQ(player.Ask("game/card/divine"), 0);
    const std::string fortune = player.state["PlayerCardDivine"][0]["ID"].dump();
    ASSERT_EQ(player.Ask("game/card/receiveDivine divineId=" + fortune), 0);
    ASSERT_EQ(player.Ask("game/friend/npcAttention"), 0);
    ASSERT_EQ(player.Ask("game/friend/npcHelp"), 0);
    // All three deeds were done before their missions were accepted, and still complete them on
    // the same day.
    for (const int id : {10, 48, 57}) {  // a like, the fortune, a help
        ASSERT_EQ(Task("acceptMission", id), 0) << id;
        EXPECT_EQ(Task("completeMission", id), 0) << id;
    }
    Pass(86'400);
    // A new day lets the mission be taken again, but it needs a new like.
    ASSERT_EQ(Task("acceptMission", 10), 0);
    EXPECT_EQ(Task("completeMission", 10), 603) << "that was yesterday";
}

TEST_F(ProgressTest, AFloorIsMadeFourTilesAtATimeAndCountsAsOnePieceOfWork) {
    server.Command("set Rank 5");
    for (const char* things : {"32 5231 2", "31 2001 20"}) server.Command(std::string("give ") + things);
    ASSERT_EQ(player.Ask("game/production/building mGoodsRecipeId=231"), 0);
    Pass(3600);
    ASSERT_EQ(player.Ask("game/production/getGoods productionInfoDBId=$production"), 0);
    // One piece of work brings four tiles, while the count below goes up by one.
    EXPECT_EQ(player.answer["ApiInfo"]["ResourceChange"][0]["GetAmount"], 4);
    EXPECT_EQ(player.state["PlayerAchievementCount"]["Type183002"], 1);
}

TEST_F(ProgressTest, DeadlinesAndDaysPass) {
    server.Command("set Rank 3");
    ASSERT_EQ(Task("acceptMission", 68), 0) << "a Wednesday's, for an hour";
    // The mission is still running, so there is no failure to put away yet.
    EXPECT_EQ(Task("updateIsShowWhenFailed", 68), 608);
    server.Command("give 30 102 2");
    // One second past the hour. The goods for it are there, so it is the deadline alone that
    // refuses the completion.
    Pass(3601);
    EXPECT_EQ(Task("completeMission", 68), 608);
    EXPECT_EQ(Task("updateIsShowWhenFailed", 68), 0);
    EXPECT_EQ(Task("acceptMission", 68), 601) << "five minutes must pass";
    EXPECT_EQ(Task("acceptMission", 67), 605) << "it is no weekend anywhere";
    // The waiting time begins with the deadline that was missed, and after these 300 seconds the
    // mission can be taken again.
    Pass(300);
    ASSERT_EQ(Task("acceptMission", 68), 0);
    ASSERT_EQ(Task("completeMission", 68), 0);
    ASSERT_EQ(Task("acceptMissionReward", 68), 0);
    // That is 71200 seconds after the fixture's start. 3901 have passed, so the wait is 67299
    // seconds and not a full day.
    EXPECT_EQ(player.state["PlayerTask"][0]["RetryEndAt"], 1700071200) << "the next game day";

    const std::string login = "game/achievement/acceptDailyReward mAchievementIds=1,2";
    ASSERT_EQ(player.Ask(login), 0);
    // The request succeeds when one of its achievements can be paid, and the answer lists just
    // that one. Asked again on the same day, nothing is left to pay and it is refused.
    EXPECT_EQ(player.answer["ApiInfo"]["SuccessMAchievementIds"], Json::array({1}));
    EXPECT_NE(player.Ask(login), 0);
    Pass(86'400);
    EXPECT_EQ(player.Ask(login), 0);
}

TEST_F(ProgressTest, AFestivalsMissionEndsWithItsExchange) {
    server.Command("clock 1798200000");  // the festival runs
    server.Command("set Rank 3");
    server.Command("give 31 2001 13");
    ASSERT_EQ(Task("acceptMission", 8001), 0);
    // The mission counts as failed while the clock is past the festival, and runs again once the
    // clock is back inside it: status 5 becomes 2.
    Pass(60 * 86'400);  // by mistake
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    EXPECT_EQ(player.state["PlayerTask"][0]["Status"], 5);
    server.Command("clock 1800766800");  // an hour before the exchange closes
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    EXPECT_EQ(player.state["PlayerTask"][0]["Status"], 2);
    // One second after the exchange has closed the mission is over for good, although its material
    // was there.
    Pass(3601);
    EXPECT_EQ(Task("completeMission", 8001), 608);
    EXPECT_EQ(Task("updateIsShowWhenFailed", 8001), 0);
}

TEST_F(ProgressTest, ATrophyPaysOnceAndAtItsOwnAddress) {
    server.Command("set Rank 5");
    // Writes the week's progress directly, so the codes below depend just on the address and on
    // what was already paid.
    server.Command(R"(part PlayerAchievementWeek [{"MAchievementId":4,"ConditionType":110001,"Count":10}])");
    // The order matters: the wrong addresses come first, while the trophy is still unpaid, and
    // must not use it up. 631 refuses the address, 630 a second payment.
    const std::pair<const char*, int> course[] = {
        {"acceptDailyReward mAchievementIds=4", 631}, {"acceptReward mAchievementIds=4", 631},
        {"acceptWeekReward mAchievementIds=4", 0},    {"acceptWeekReward mAchievementIds=4", 630},
        {"acceptReward mAchievementIds=6", 0},        {"acceptReward mAchievementIds=6", 630}};
    for (auto [request, code] : course)
        EXPECT_EQ(player.Ask(std::string("game/achievement/") + request), code) << request;
}

// The day's gifts come again on the day after, and a day that was paid is not paid again.
TEST_F(ProgressTest, AClockThatWasAheadCostsNothing) {
    constexpr int day = 86'400;
    // Asks for the bonus and so also collects it. Tells whether there was one, and a second call
    // on the same day gives false.
    const auto bonus = [&] {
        EXPECT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
        return !player.answer["ApiInfo"]["LoginBonusCountInfo"].empty();
    };
    const std::string login = "game/achievement/acceptDailyReward mAchievementIds=1";
    player.Ask("game/friend/blocklist");  // the neighbours move in
    int neighbour = 100'000'001;
    for (const int ahead : {day, 7 * day, 365 * day}) {
        SCOPED_TRACE(ahead);
        Pass(ahead);
        EXPECT_EQ(player.Ask("game/friend/apply friendId=" + std::to_string(neighbour++)), 0);
        EXPECT_TRUE(bonus());
        EXPECT_EQ(player.Ask(login), 0);
        EXPECT_EQ(player.Ask("game/card/divine"), 0);
        EXPECT_EQ(player.Ask("game/friend/npcAttention"), 0);
        EXPECT_EQ(player.Ask("game/production/material mId=1001"), 0);
        // Back on the day where it began, what was collected ahead must not be had again.
        Pass(-ahead);
        EXPECT_FALSE(bonus());
        EXPECT_NE(player.Ask(login), 0);
        EXPECT_NE(player.Ask("game/card/divine"), 0);
        EXPECT_NE(player.Ask("game/friend/npcAttention"), 0);
        // The work was begun while the clock was ahead, yet it is done 900 seconds after the
        // return and not at the later date.
        Pass(900);
        EXPECT_EQ(player.Ask("game/production/getMaterial productionInfoDBIds=$production"), 0);
        EXPECT_TRUE(player.state["PlayerFriendApplies"].empty());
        // After one day ahead the clock goes on by two and after seven by eight, past the day that
        // was already paid. After a year ahead it goes on by a single day, and the gifts must be
        // back by then: so far back, the paid day no longer holds them up.
        Pass(ahead > 7 * day ? day : ahead + day);
    }
    EXPECT_TRUE(bonus());
    EXPECT_EQ(player.Ask(login), 0);
    EXPECT_EQ(player.Ask("game/card/divine"), 0);
    EXPECT_EQ(player.Ask("game/friend/npcAttention"), 0);
}

// All that runs goes on as it was, and no day pays again, however often it happens.
TEST_F(ProgressTest, AClockThatWasBehindCostsAndPaysNothing) {
    constexpr int day = 86'400;
    const char* daily[] = {"game/achievement/acceptDailyReward mAchievementIds=1", "game/card/divine",
                           "game/friend/npcAttention"};
    server.Command("set Rank 3");
    // Takes the day's gifts once, so that each later success of the same requests would be a
    // second payment.
    for (const char* request : daily) EXPECT_EQ(player.Ask(request), 0) << request;
    ASSERT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
    ASSERT_EQ(Task("acceptMission", 68), 0) << "for an hour";
    ASSERT_EQ(player.Ask("game/card/updateDeck deckId=$deck cardIds=$card,0,0,0 showUpperLevel="), 0);
    ASSERT_EQ(player.Ask("game/card/activateSkills deckId=$deck"), 0);
    ASSERT_EQ(player.Ask("game/production/material mId=1001"), 0);
    Pass(60);
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    // A copy, as player.state changes with the answers that follow.
    const Json before = player.state;
    for (const int behind : {3600, day, 9 * day, 9 * day}) {
        SCOPED_TRACE(behind);
        Pass(-behind);
        // Twice at the earlier time, as the second request no longer sees the jump itself.
        for (int time = 0; time < 2; ++time) {
            EXPECT_EQ(player.Ask("player/signIn"), 0);
            EXPECT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
        }
        Pass(behind);
        EXPECT_EQ(player.Ask("player/signIn"), 0);
        for (const char* part : {"PlayerTask", "PlayerCardDeck", "PlayerCardDivine"})
            EXPECT_EQ(player.state[part], before[part]);
        EXPECT_EQ(player.state["Player"]["SignUpAt"], before["Player"]["SignUpAt"]);
        // The day is the one that was paid at the beginning, so the detour must not have opened
        // its gifts again.
        for (const char* request : daily) EXPECT_NE(player.Ask(request), 0) << request;
        EXPECT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
        EXPECT_TRUE(player.answer["ApiInfo"]["LoginBonusCountInfo"].empty());
    }
    // -9 + 8 + 1 comes out at the starting time, but the return is made in two steps, with a
    // sign-in at each of them.
    for (const int step : {-9 * day, 8 * day, day}) {
        Pass(step);
        EXPECT_EQ(player.Ask("player/signIn"), 0);
    }
    EXPECT_EQ(player.state["Player"]["SignUpAt"], before["Player"]["SignUpAt"]);
    EXPECT_EQ(player.Ask("game/production/getMaterial productionInfoDBIds=$production"), 0);
}

TEST_F(ProgressTest, WhoeverMovedInBeforeTheirTimeHasLivedHereSince) {
    constexpr int day = 86'400;
    Pass(-30 * day);
    ASSERT_EQ(player.Ask("player/signIn"), 0);
    // Read after the sign-in at the earlier time, which is the first the server hears of the clock
    // having gone back.
    const Json movedIn = player.state["Player"]["SignUpAt"];
    // 32 days lead two days past the time of the sign-up, one sign-in a day, and the date of
    // moving in must stay where it was put.
    for (int i = 0; i < 32; ++i) {
        Pass(day);
        ASSERT_EQ(player.Ask("player/signIn"), 0);
    }
    EXPECT_EQ(player.state["Player"]["SignUpAt"], movedIn);
}

// Whatever month the clock was in meanwhile, the limit for children holds.
TEST(ClockAhead, WhatWasPaidThisMonthStaysPaid) {
    standin::World world{.tables = standin::Tables("resources/MasterCsvs"), .parameters = {}, .random = {}};
    constexpr standin::Time day = 86'400, christmas = 1798156800;
    for (const int behind : {30, 40, 60, 400}) {
        // Works on a call directly, without a server, on 28 December 2026. Even the smallest step
        // back, 30 days, leads into another month.
        standin::Call call(world, {}, christmas + 3 * day);
        call.player.secrets.shop = {.Month = 202612, .Charged = 4900};
        // Zero first, to take in the present time, then back, then forward again to where it
        // began.
        for (const standin::Time step : {0, -behind, behind}) {
            call.now += step * day;
            BringBack(call);
            // Written by hand as there is no server here to do it, so the next turn starts from
            // the time of this one.
            call.player.secrets.Friends.LastRequestAt = call.now;
        }
        EXPECT_EQ(call.player.secrets.shop.Month, 202612) << behind;
    }
}

TEST_F(ProgressTest, AffectionStopsAtALockAndAtTheTop) {
    const std::string gift = "game/character/sendGift mCharacterId=3 mLovingCharacterGiveItemId=301";
    server.Command("give 30 111 9");
    server.Command("set Rank 3");
    EXPECT_EQ(player.Ask("game/character/sendGift mCharacterId=3 mLovingCharacterGiveItemId=401"), 202);
    // 5 points short of the lock: the gift brings 125 to 130, the rank stays at 3, and the next
    // gift is refused.
    server.Command(R"(part PlayerCharacter [{"MCharacterId":3,"MLovingCharacterRankId":3,"TotalPoint":125}])");
    ASSERT_EQ(player.Ask(gift), 0);
    EXPECT_EQ(Otto()["TotalPoint"], 130);
    EXPECT_EQ(Otto()["MLovingCharacterRankId"], 3);
    EXPECT_EQ(player.Ask(gift), 580);

    server.Command("set Rank 30");
    // The higher rank of the player opens the lock at the next query. Asked twice, so that a
    // reward paid at each query would show as a second present.
    for (int i = 0; i < 2; ++i) ASSERT_EQ(player.Ask("game/character/query"), 0);
    EXPECT_EQ(Otto()["MLovingCharacterRankId"], 4);
    EXPECT_EQ(player.state["PlayerPresent"].size(), 1u) << "the reward of the third rank, once";

    // The same 5 points lead from 2395 to the top at 2400, which adds two presents to the one from
    // before.
    server.Command(R"(part PlayerCharacter [{"MCharacterId":3,"MLovingCharacterRankId":10,"TotalPoint":2395}])");
    ASSERT_EQ(player.Ask(gift), 0);
    EXPECT_EQ(Otto()["TotalPoint"], 2400);
    EXPECT_EQ(player.state["PlayerPresent"].size(), 3u);
    EXPECT_EQ(player.Ask(gift), 580);

    // The gifts were sent before the mission was put here, and those of the day still count for
    // it.
    server.Command(R"(part PlayerTask [{"MTaskId":41}])");  // a gift to him
    ASSERT_EQ(player.Ask("game/character/query"), 0);
    EXPECT_EQ(Task("completeMission", 41), 0);
}

// The book is kept here, from the tables: what each answer says was done, against the purse and the box in the end.
TEST_F(ProgressTest, NoCoinIsGivenTwiceOrLost) {
    const standin::Tables tables("resources/MasterCsvs");
    // What the purse should hold: it starts with the coins at hand and grows just by what note
    // adds.
    std::int64_t due = Coins();
    // Adds the coins of one reward group and passes over other kinds of reward, which do not touch
    // the purse.
    const auto note = [&](const char* table, int group) {
        for (const auto& row : tables[table].Where("group_id", group))
            if (row.Text("res_type") == "Coin") due += row.Int("res_amount");
    };
    server.Command("set Rank 50");
    for (const char* things : {"30 101 900", "30 102 900", "30 103 900", "31 3001 150"})
        server.Command(std::string("give ") + things);
    engine::Random random;
    // A fixed seed, so that each run makes the same choices and a failure can be repeated.
    random.Seed(5);
    const auto oneOf = [&](auto... all) {
        // The number of choices is given as the upper end and the result is used as an index, so
        // Range has to stay below it.
        return std::array{all...}[std::size_t(random.Range(0, int(sizeof...(all))))];
    };
    int paid = 0;
    for (int i = 0; i < 500; ++i) {
        // A day passes at 49, 99 and so on up to 499, ten times in all.
        if (i % 50 == 49) Pass(86'400);
        // Four turns in five go to the missions. Of the others, the odd ones such as 5 and 15 ask
        // for the achievements and the even ones for the bonus or the presents.
        if (i % 5) {
            const int id = oneOf(67, 68, 69);
            const std::string request =
                oneOf("acceptMission", "completeMission", "acceptMissionReward", "updateIsShowWhenFailed");
            // Completing is not noted, as the coins of these missions are reckoned when the reward
            // is accepted.
            if (Task(request, id) == 0 && request == "acceptMissionReward") note("task_rewards", id), ++paid;
        } else if (i % 2) {
            // Achievement 1 is named twice in one request but noted once, so paying it twice would
            // show in the purse.
            if (player.Ask("game/achievement/acceptDailyReward mAchievementIds=1,1,2") == 0)
                note("achievement_rewards", 1);
        } else if (player.Ask(oneOf("game/loginBonus/crossDay", "game/present/multi")) == 0) {
            // An answer without a bonus, such as that of the presents, may lack the member, and
            // then the empty array leaves nothing to add.
            for (const Json& day : player.answer["ApiInfo"].value("LoginBonusCountInfo", Json::array()))
                note("login_bonus_rewards", day["MLoginBonusId"].get<int>() * 100 + day["Count"].get<int>());
        }
    }
    // Coins may still lie in the present box, where they are noted but not yet in the purse, so it
    // is emptied before the two are compared.
    ASSERT_EQ(player.Ask("game/present/multi"), 0);
    // Makes sure that the random course really did earn rewards, as the sums would also agree if
    // nothing had been paid.
    EXPECT_GT(paid, 5);
    EXPECT_EQ(Coins(), due);
}
