// Visits, help and shared kitchens, between two accounts and with the neighbours, by the game's own tables.
#include "standin/TestServer.h"

namespace {

constexpr int Bread = 101, Flour = 1001, Milk = 1002, BreadRecipe = 5101;
const std::string Marigold = "100000001";

// Every test gets a fresh server and three new accounts, with the clock standing still until Pass
// moves it. That is what lets tests compare end times to the second.
struct TogetherTest : testing::Test {
    TogetherTest() {
        server.Command("clock 1700000000");
        server.Command("clock hold");
        for (TestPlayer* player : {&guest, &host, &third}) player->SignUp();
    }
    static std::string Id(TestPlayer& player) { return player.state["Player"]["FriendId"]; }
    // The order goes to the server directly, so the player's own state shows its effect only after
    // their next request.
    void Order(TestPlayer& player, const std::string& line) { server.Command("player " + Id(player) + " " + line); }
    void Pass(int seconds) { server.Command("clock +" + std::to_string(seconds)); }
    void Befriend(TestPlayer& one, TestPlayer& other) {
        ASSERT_EQ(one.Ask("game/friend/apply friendId=" + Id(other)), 0);
        ASSERT_EQ(other.Ask("game/friend/agree applicantId=" + Id(one)), 0);
    }

    // As the player is told it with their next answer.
    static Json Part(TestPlayer& player, const char* part) {
        // The request is made for its update alone: what another player or an order changed
        // arrives with it. It also replaces player.answer, so read that before calling Part or a
        // helper built on it.
        player.Ask("game/together/querySkillInfo");
        return player.state[part];
    }
    static int Holds(TestPlayer& player, int id, const char* part = "PlayerMaterialBox") {
        for (const Json& entry : Part(player, part))
            if (entry["MId"] == id) return entry["Count"];
        // An entry that was used up and one that never existed both count as 0.
        return 0;
    }
    static int Glass(TestPlayer& player) { return Part(player, "Player")["FreeDiamond"]; }
    static int Points(TestPlayer& player) {
        player.Ask("game/together/querySkillInfo");
        // The skills are read from the answer itself, not from the merged state. Minus one means
        // that skill 6 was not listed.
        for (const Json& skill : player.answer["ApiInfo"]["TogetherSkillInfo"])
            if (skill["MId"] == 6) return skill["TotalExp"];
        return -1;
    }
    // Throws when the list is empty, so an id needed after collecting has to be fetched before.
    static std::string First(TestPlayer& player, const char* part) { return Part(player, part).at(0)["ID"].dump(); }

    int Stock(int id, int count, int type = 31) {
        return host.Ask("game/together/setToShareBox resType=" + std::to_string(type) + " resId=" + std::to_string(id) +
                        " resCount=" + std::to_string(count));
    }
    static std::string Cost(int id, int count) {
        // Written without spaces, because Ask would cut the value there. Cost(1001, 2) gives
        // {"ResType":31,"MId":1001,"Count":2}.
        return R"({"ResType":31,"MId":)" + std::to_string(id) + R"(,"Count":)" + std::to_string(count) + "}";
    }
    // Bread, of four flour and two milk.
    static int Cook(TestPlayer& cook, const std::string& at, const std::string& cost = "", int recipe = 1) {
        // The cost lists what the host's box pays towards the dish, and the cook pays the rest.
        // Left empty, the cook pays for everything and the box may be empty.
        return cook.Ask("game/together/shareCooking mPartyRecipeId=" + std::to_string(recipe) + " friendId=" + at +
                        " friendCost=" + cost);
    }

    // The server has to be declared before the players: members are built in this order, and each
    // player asks for its port.
    standin::Server server{{.tables = "resources/MasterCsvs", .seed = 5}};
    TestPlayer guest{server}, host{server}, third{server};
};

}  // namespace

TEST_F(TogetherTest, BothPayTheirPartOnceAndBothCollectOnce) {
    Befriend(guest, host);
    const int flour = Holds(guest, Flour), milk = Holds(guest, Milk), recipes = Holds(guest, BreadRecipe);
    ASSERT_EQ(Stock(Flour, 3), 0);
    ASSERT_EQ(Stock(Milk, 1), 0);
    ASSERT_EQ(Cook(guest, Id(host), "[" + Cost(Flour, 2) + "," + Cost(Milk, 1) + "]"), 0);
    // Bread needs four flour and two milk; the box pays two and one, so the guest pays 4 - 2 = 2
    // and 2 - 1 = 1, and the recipe alone. The box keeps 3 - 2 = 1 flour, and its milk entry
    // disappears at zero.
    EXPECT_EQ(Holds(guest, Flour), flour - 2);
    EXPECT_EQ(Holds(guest, Milk), milk - 1);
    EXPECT_EQ(Holds(guest, BreadRecipe), recipes - 1);
    EXPECT_EQ(Part(host, "PlayerShareBox").size(), 1u);
    EXPECT_EQ(Holds(host, Flour, "PlayerShareBox"), 1);

    // One dish has two records, the guest's production and the host's shared dish, each collected
    // by its own request. Both ids are taken now because the second attempts below need them after
    // the records are gone.
    const std::string production = " productionInfoDBId=" + First(guest, "PlayerProductionInfo");
    const std::string collect =
        "game/together/getShareCooking playerShareCookingInfoId=" + First(host, "PlayerShareCookingInfo");
    EXPECT_EQ(host.Ask(collect), 326);
    EXPECT_EQ(guest.Ask("game/production/cancelProduct" + production), 327);
    Pass(300);
    EXPECT_EQ(host.Ask(collect), 0);
    EXPECT_EQ(host.Ask(collect), 327);
    EXPECT_EQ(guest.Ask("game/production/getGoods" + production), 0);
    EXPECT_EQ(guest.Ask("game/production/getGoods" + production), 327);
    for (TestPlayer* cook : {&guest, &host}) {
        EXPECT_EQ(Holds(*cook, Bread, "PlayerGoodsBox"), 2);
        EXPECT_EQ(cook->state["Player"]["Exp"], 12);
        EXPECT_EQ(cook->state["PlayerFriends"][0]["LovingPoint"], 8);
        EXPECT_EQ(Points(*cook), 30);  // ten, and as much again for the friendship and for going halves
    }
    guest.Ask("game/together/queryTogetherCookingLog");
    EXPECT_EQ(guest.answer["ApiInfo"]["TogetherCookingLog"][0]["FriendId"], Id(host));
}

TEST_F(TogetherTest, ARefusedDishCostsNobodyAnything) {
    ASSERT_EQ(Stock(Flour, 3), 0);
    // Both are taken after stocking and compared whole at the end, so a refusal that took even one
    // thing would show.
    const Json bag = Part(guest, "PlayerMaterialBox"), box = Part(host, "PlayerShareBox");
    // The box holds three flour and no milk. Four flour is within the recipe but not in the box,
    // hence 334, while five exceeds the recipe's four and gives 201. Two and one flour would fit
    // both limits, yet naming flour twice gives 202.
    const struct {
        std::string cost;
        int recipe, code;
    } cases[] = {
        {"[" + Cost(Flour, 4) + "]", 1, 334},
        {"[" + Cost(Flour, 2) + "," + Cost(Milk, 1) + "]", 1, 334},
        {"[" + Cost(Flour, 2) + "," + Cost(Flour, 1) + "]", 1, 202},
        {"[" + Cost(Flour, -2) + "]", 1, 201},
        {"[" + Cost(Flour, 5) + "]", 1, 201},
        {"[" + Cost(1004, 1) + "]", 1, 202},
        {"[7]", 1, 90},
        {"flour", 1, 90},
        {"", 12, 328},
        {"", 999, 202},
    };
    for (const auto& [cost, recipe, code] : cases) EXPECT_EQ(Cook(guest, Id(host), cost, recipe), code) << cost;
    EXPECT_EQ(Cook(guest, Id(guest)), 90);
    ASSERT_EQ(host.Ask("game/friend/setBlocklist isDelete=0 friendId=" + Id(guest)), 0);
    EXPECT_EQ(Cook(guest, Id(host)), 651);
    EXPECT_EQ(guest.Ask("game/friend/visitMyRoom friendId=" + Id(host)), 651);
    EXPECT_EQ(Part(guest, "PlayerMaterialBox"), bag);
    EXPECT_EQ(Part(host, "PlayerShareBox"), box);
    EXPECT_TRUE(Part(host, "PlayerShareCookingInfo").empty());
}

TEST_F(TogetherTest, WhatOneHasTakenFromTheBoxTheOtherCannot) {
    const int flour = Holds(host, Flour);
    EXPECT_EQ(Stock(BreadRecipe, 1, 32), 332);
    EXPECT_EQ(Stock(1016, 1), 332);
    EXPECT_EQ(Stock(Flour, -1), 201);
    EXPECT_EQ(Stock(Flour, flour + 1), 324);
    ASSERT_EQ(Stock(Flour, 3), 0);
    // The id is fetched while the box still has its entry, since the last attempt comes after it
    // is emptied. Of three flour the dish takes two, so taking back three fails, one works and one
    // more fails. The host ends at flour - 3 + 1.
    const std::string takeBack =
        "game/together/backShareBoxToBag playerShareBoxId=" + First(host, "PlayerShareBox") + " resCount=";
    ASSERT_EQ(Cook(guest, Id(host), "[" + Cost(Flour, 2) + "]"), 0);
    EXPECT_EQ(host.Ask(takeBack + "3"), 334);
    EXPECT_EQ(host.Ask(takeBack + "1"), 0);
    EXPECT_EQ(host.Ask(takeBack + "1"), 334);
    EXPECT_EQ(Holds(host, Flour), flour - 2);
}

TEST_F(TogetherTest, ASlotHoldsOneDishAndServesOnceADay) {
    ASSERT_EQ(Cook(guest, Id(host)), 0);
    EXPECT_EQ(Cook(third, Id(host)), 320);
    Pass(86'400);
    EXPECT_EQ(Cook(third, Id(host)), 320);  // the host has not collected yet
    // Waits out the dish and then collects it, with the id looked up anew because the slot holds a
    // different dish each time.
    const auto collect = [&] {
        Pass(300);
        return host.Ask("game/together/getShareCooking playerShareCookingInfoId=" +
                        First(host, "PlayerShareCookingInfo"));
    };
    ASSERT_EQ(collect(), 0);
    ASSERT_EQ(Cook(third, Id(host)), 0);
    ASSERT_EQ(collect(), 0);
    EXPECT_EQ(Cook(guest, Id(host)), 320);
    const int glass = Glass(host);
    // The three extra slots cost 50, 100 and 200; the fourth request is refused and costs nothing.
    for (const int code : {0, 0, 0, 331}) EXPECT_EQ(host.Ask("game/together/expandShareSlot"), code);
    EXPECT_EQ(Glass(host), glass - 50 - 100 - 200);
    EXPECT_EQ(Cook(guest, Id(host)), 0);
    // With enough flour and milk in the bag, the refusal cannot come from missing ingredients. The
    // guest never collected the first dish, so it still fills one pot beside the newest.
    Order(guest, "give 31 1001 9");
    Order(guest, "give 31 1002 9");
    EXPECT_EQ(Cook(guest, Id(host)), 320);  // now the guest's own two pots are busy
}

TEST_F(TogetherTest, WhoeverHurriesSecondPaysNothing) {
    for (const bool isHostFirst : {true, false}) {
        ASSERT_EQ(Cook(guest, Id(host)), 0);
        const std::string production = First(guest, "PlayerProductionInfo"),
                          dish = First(host, "PlayerShareCookingInfo");
        // Gives the glass spent by one side. The two requests name the same dish by different
        // records, so whoever comes first finishes it for both and the other pays 0.
        const auto hurry = [&](bool isHost) {
            TestPlayer& player = isHost ? host : guest;
            const int before = Glass(player);
            EXPECT_EQ(player.Ask(isHost ? "game/together/fastFinishShareCooking playerShareCookingInfoDBId=" + dish
                                        : "game/production/fastFinishProduct productionInfoDBId=" + production),
                      0);
            return before - Glass(player);
        };
        EXPECT_EQ(hurry(isHostFirst), 1);
        EXPECT_EQ(hurry(!isHostFirst), 0);
        EXPECT_EQ(guest.Ask("game/production/getGoods productionInfoDBId=" + production), 0);
        EXPECT_EQ(host.Ask("game/together/getShareCooking playerShareCookingInfoId=" + dish), 0);
        // Without a new day the slot would refuse the dish of the second round.
        Pass(86'400);
    }
}

TEST_F(TogetherTest, AFriendHelpsOnceADayAndASharedDishEndsEarlierForBothCooks) {
    ASSERT_EQ(Cook(guest, Id(host), "", 2), 0);
    // The line names the guest's dish, so third and host can both send it.
    const std::string help =
        "game/friend/help friendId=" + Id(guest) + " productionInfoId=" + First(guest, "PlayerProductionInfo");
    EXPECT_EQ(third.Ask(help), 652);
    Befriend(third, guest);
    Befriend(host, guest);
    EXPECT_EQ(third.Ask(help), 0);
    EXPECT_EQ(third.Ask(help), 665);
    EXPECT_EQ(Part(third, "Player")["Coin"], 5100);
    // The dish takes 480 seconds and a help removes 300, so both records end 180 seconds after the
    // start.
    EXPECT_EQ(Part(guest, "PlayerProductionInfo")[0]["EndAt"], 1700000000 + 480 - 300);
    EXPECT_EQ(Part(host, "PlayerShareCookingInfo")[0]["EndAt"], 1700000000 + 480 - 300);
    third.Ask("game/friend/queryCookingInfo friendId=" + Id(guest));
    EXPECT_EQ(third.answer["ApiInfo"]["FriendCookingHelpPlayerIds"], third.state["Player"]["ID"].dump());
    // This reaches the end exactly. The host is a friend who has not helped yet, so 671 comes from
    // the dish being done.
    Pass(180);
    EXPECT_EQ(host.Ask(help), 671);

    for (const int code : {0, 671}) EXPECT_EQ(host.Ask("game/friend/npcHelp"), code);
    Pass(86'400);
    EXPECT_EQ(host.Ask("game/friend/npcHelp"), 0);
}

TEST_F(TogetherTest, SkillStopsAtALockAndShortensTheCooksOwnDishes) {
    Order(guest, "give 31 1001 80");
    Order(guest, "give 31 1002 40");
    Order(guest, "give 32 5101 20");
    Befriend(guest, host);
    for (int day = 0; day < 12; ++day) {
        // Dishes bring player exp as well, and the rank changes the points, as the test with Rank
        // 16 shows. Resetting both keeps the days alike.
        Order(guest, "set Rank 1");
        Order(guest, "set Exp 0");
        ASSERT_EQ(Cook(guest, Id(host)), 0);
        Pass(86'400);
        ASSERT_EQ(guest.Ask("game/production/getGoods productionInfoDBId=" + First(guest, "PlayerProductionInfo")), 0);
        // The result goes unchecked, but a failure would leave the slot full and stop the next
        // day's dish.
        host.Ask("game/together/getShareCooking playerShareCookingInfoId=" + First(host, "PlayerShareCookingInfo"));
    }
    // Twelve dishes at twenty each, ten and ten more for the friendship, would make 240; the lock
    // holds the total at 200.
    EXPECT_EQ(Points(guest), 200);
    ASSERT_EQ(guest.Ask("game/production/cooking mGoodsRecipeId=103"), 0);
    const Json dish = guest.state["PlayerProductionInfo"][0];
    // The guest cooks this one alone, and it takes 113 seconds instead of 120.
    EXPECT_EQ(dish["EndAt"].get<long>() - dish["CreatedAt"].get<long>(), 120 - 7) << "the third level has begun";
}

TEST_F(TogetherTest, AFriendshipCountsBeyondTheLastRankOfTheTable) {
    Befriend(guest, host);
    Order(guest, "set Rank 16");
    ASSERT_EQ(Cook(guest, Id(host)), 0);
    Pass(300);
    ASSERT_EQ(guest.Ask("game/production/getGoods productionInfoDBId=" + First(guest, "PlayerProductionInfo")), 0);
    // No halves here, so a new player would get twenty; at this rank it is forty.
    EXPECT_EQ(Points(guest), 40);
}

TEST_F(TogetherTest, AVisitShowsTheHostsRoomAndLeavesTheGuestsAlone) {
    const Json own = Part(guest, "PlayerRoomBuilding");
    ASSERT_EQ(guest.Ask("game/friend/visitMyRoom friendId=" + Marigold), 0);
    // The host's room comes in ApiInfo, which Merge does not touch, so the guest's own room in the
    // state is not overwritten. It has to be read before Part replaces the answer.
    EXPECT_GT(guest.answer["ApiInfo"]["PlayerRoomBuilding"].size(), own.size());
    EXPECT_EQ(guest.answer["ApiInfo"]["PlayerRoomFloor"].size(), 1u);
    EXPECT_EQ(Part(guest, "PlayerRoomBuilding"), own);
}

TEST_F(TogetherTest, ANeighbourComesOnceADayForWhatHasLainInTheFridge) {
    const auto look = [&] {
        host.Ask("game/together/queryShareGirdInfo");
        return host.state["PlayerShareCookingInfo"].size();
    };
    // The first neighbour's dish is never collected and keeps its slot, so the next day's visitor
    // needs a second one.
    ASSERT_EQ(host.Ask("game/together/expandShareSlot"), 0);
    ASSERT_EQ(Stock(Flour, 9), 0);
    EXPECT_EQ(look(), 0u);
    Pass(600);
    EXPECT_EQ(look(), 1u);
    EXPECT_EQ(look(), 1u);
    // Nobody cooked here: the visitor took two of the nine flour once they had lain for 600
    // seconds, and looking again brought no other that day.
    EXPECT_EQ(Holds(host, Flour, "PlayerShareBox"), 7);
    Pass(86'400);
    EXPECT_EQ(look(), 2u);
}
