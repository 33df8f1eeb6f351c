/*
 * Runs a server on small test tables and plays clients against it over HTTP, comparing the
 * returned codes and the state that each client has merged. Most rules are scripts that one test
 * reads line by line; the others are written out because they need several players, threads, files
 * or raw requests. The tests of StandinTest share one server with its clock and faults, so whoever
 * orders faults or stops the clock must undo it. Tests about files and restarts build servers of
 * their own.
 */
#include <random>
#include <thread>

#include "engine/core/Files.h"
#include "standin/TestServer.h"

// Each rule is a little play: requests with the code that they get ("-> 0" may be left out), control lines after "!",
// and values of the player's state after "=".
struct Play {
    // Goes into the trace, so that a failing line is reported together with its rule.
    const char* name;
    // One step to a line; indentation does not matter. Names such as $production are written as
    // they are and resolved when the request is asked, so they follow the state as the play goes
    // on.
    const char* lines;
};

// Each play has a new player, but the clock is the shared server's and keeps what earlier plays
// added, so times are given as steps. Amounts are exact and count from a new account: 1000 free
// diamonds less 50 for a slot are 950, and 5000 coins with six materials sold at 3 each are 5018.
// A line relies on those before it, so inserting or moving one changes what the later ones must
// expect.
static const Play plays[] = {
    {"a dish takes its time and is handed out once",
     R"(game/production/cooking mGoodsRecipeId=1
        = /PlayerMaterialBox/0/Count 5
        = /PlayerMaterialBox/1/Count 4
        game/production/getGoods productionInfoDBId=$production -> 326
        ! clock +600
        game/production/getGoods productionInfoDBId=$production
        = /PlayerGoodsBox/0/Count 1
        = /Player/Exp 6
        game/production/getGoods productionInfoDBId=$production -> 327)"},
    {"what a dish needs must be there",
     R"(! part PlayerMaterialBox [{"ID":1,"MId":51,"MResourceId":32,"Count":1},{"ID":2,"MId":61,"MResourceId":31,"Count":1}]
        game/production/cooking mGoodsRecipeId=1 -> 324
        player/signIn
        = /PlayerMaterialBox/0/Count 1
        = /PlayerProductionInfo [])"},
    {"recipes keep to their workshop, rank and time",
     R"(game/production/building mGoodsRecipeId=1 -> 327
        game/production/cooking mGoodsRecipeId=3 -> 328
        game/production/cooking mGoodsRecipeId=4 -> 327
        game/production/cooking mGoodsRecipeId=99 -> 202)"},
    {"slots are few and have their price",
     R"(game/production/cooking mGoodsRecipeId=1
        game/production/cooking mGoodsRecipeId=1
        game/production/cooking mGoodsRecipeId=1 -> 320
        game/production/expandSlot category=1 isMaterial=0
        = /Player/FreeDiamond 950
        = /Player/CookingGrid 3
        game/production/expandSlot category=3 isMaterial=0
        = /Player/FreeDiamond 900
        game/production/expandSlot category=2 isMaterial=0
        = /Player/FreeDiamond 850
        game/production/cooking mGoodsRecipeId=1
        ! set FreeDiamond 99
        game/production/expandSlot category=1 isMaterial=0 -> 102
        ! set Diamond 1
        game/production/expandSlot category=1 isMaterial=0
        = /Player/Diamond 0
        ! set CookingGrid 6
        game/production/expandSlot category=1 isMaterial=0 -> 308
        game/production/expandSlot category=4 isMaterial=0 -> 90)"},
    {"a finish is bought for the time that is left",
     R"(game/production/cooking mGoodsRecipeId=1
        game/production/fastFinishProduct productionInfoDBId=$production
        = /Player/FreeDiamond 998
        game/production/fastFinishProduct productionInfoDBId=$production
        = /Player/FreeDiamond 998
        game/production/getGoods productionInfoDBId=$production)"},
    {"a finished dish is not cancelled, a running one is",
     R"(game/production/cooking mGoodsRecipeId=1
        game/production/cancelProduct productionInfoDBId=$production
        = /PlayerProductionInfo []
        game/production/cooking mGoodsRecipeId=1
        ! clock +600
        game/production/cancelProduct productionInfoDBId=$production -> 325)"},
    {"materials have a daily limit and a limited box",
     R"(game/production/material mId=61 productionCount=2
        game/production/getMaterial productionInfoDBIds=$production,$second -> 326
        ! clock +60
        game/production/getMaterial productionInfoDBIds=$production,$production -> 327
        game/production/getMaterial productionInfoDBIds=$production,$second -> 315
        game/production/getMaterial productionInfoDBIds=$production
        game/production/material mId=61 productionCount=2 -> 321
        ! part PlayerProductionInfo []
        game/production/material mId=61 productionCount=2 -> 330
        game/production/material mId=62 -> 327
        ! clock +86400
        game/production/material mId=61 productionCount=2
        game/materialBag/buyCap goodsCategory=1 isGoods=0
        = /Player/CookingMaterialCap 250)"},
    {"a full box refuses what is ready",
     R"(! set CookingMaterialCap 100
        game/production/material mId=61
        ! clock +60
        game/production/getMaterial productionInfoDBIds=$production -> 315
        game/production/getGoods productionInfoDBId=$production -> 327
        ! give 30 11 2
        game/production/cooking mGoodsRecipeId=1
        ! clock +600
        game/production/getGoods productionInfoDBId=$second -> 329)"},
    {"one sells what one has",
     R"(game/materialBag/sell resType=31 mid=61 count=7 -> 324
        game/materialBag/sell resType=31 mid=61 count=-1 -> 201
        game/materialBag/sell resType=31 mid=61 count=6
        = /Player/Coin 5018
        game/materialBag/sell resType=61 mid=1 count=1 -> 200)"},
    {"a costume that one has turns into a ticket",
     R"(! give 30 31 1
        game/production/clothing mCostumeRecipeId=1
        ! clock +60
        game/production/getGoods productionInfoDBId=$production
        = /PlayerGoodsBox/0/Count 1
        = /PlayerSundriesBox/0/MId 7)"},
    {"the shop keeps back what a higher rank makes, and costumes that one has",
     R"(game/shop/buy mShopId=1 -> 202
        ! set Rank 2
        game/shop/buy mShopId=1
        game/shop/buy mShopId=2
        game/shop/buy mShopId=2 -> 573
        = /Player/Coin 4980)"},
    {"experience raises the rank, which is rewarded",
     R"(game/production/cooking mGoodsRecipeId=1
        game/production/cooking mGoodsRecipeId=1
        ! clock +600
        game/production/getGoods productionInfoDBId=$production
        game/production/getGoods productionInfoDBId=$production
        = /Player/Rank 2
        = /Player/Exp 2
        = /Player/Coin 5100)"},
    {"a deck holds the player's own cards, each once, and works for a while",
     R"(game/card/updateDeck deckId=$deck cardIds=$card,$card,0,0 showUpperLevel= -> 403
        game/card/updateDeck deckId=$deck cardIds=9999,0,0,0 showUpperLevel= -> 202
        game/card/updateDeck deckId=$deck cardIds=$card,0,0 showUpperLevel= -> 90
        game/card/activateSkills deckId=$deck -> 406
        game/card/updateDeck deckId=$deck cardIds=$card,0,$other,0 showUpperLevel=
        = /PlayerCardDeck/0/MIds "71,0,72,0"
        game/card/activateSkills deckId=$deck
        game/card/activateSkills deckId=$deck -> 405
        game/card/updateDeck deckId=$deck cardIds=0,0,0,0 showUpperLevel= -> 405
        game/production/cooking mGoodsRecipeId=1
        ! clock +300
        game/production/getGoods productionInfoDBId=$production
        ! clock +3600
        game/card/activateSkills deckId=$deck -> 402
        game/production/cooking mGoodsRecipeId=1
        ! clock +300
        game/production/getGoods productionInfoDBId=$production -> 326
        game/effect/use deckId=$deck mEffectId=1 -> 203
        ! give 34 1 1
        game/effect/use deckId=$deck mEffectId=1
        game/card/activateSkills deckId=$deck)"},
    {"training costs coins, gives rewards and needs a further copy for the next level",
     R"(game/card/training cardId=$card addExp=31 -> 450
        game/card/training cardId=$card addExp=10
        game/card/training cardId=$card addExp=20
        = /Player/Coin 4970
        = /PlayerSundriesBox/0/Count 1
        = /PlayerCard/0/TrainingStep 2
        game/card/training cardId=$card addExp=1 -> 450
        ! give 10 71 1
        game/card/training cardId=$card addExp=1
        = /PlayerCard/0/TrainingLevel 2
        ! give 10 71 1
        game/card/setFavourite cardId=$card isFavourite=1
        = /PlayerSundriesBox/0/Count 3)"},
    {"the profile may show a card twice",
     R"(! part PlayerCardDeck [{"ID":1,"DeckType":2,"EffectEndAt":0,"CoolDownAt":0,"MIds":"","ShowUpperLevel":""}]
        game/card/updateDeck deckId=1 cardIds=$card,$card,0,0,0,0 showUpperLevel=)"},
    {"further decks cost more, until there are no more",
     R"(game/card/buyDeck
        = /Player/FreeDiamond 700
        game/card/buyDeck
        = /Player/FreeDiamond 200
        game/card/buyDeck -> 400)"},
    {"the login bonus comes once a day, and its presents wait until there is room",
     R"(game/loginBonus/crossDay
        = /PlayerPresent/1/ResId 11
        game/loginBonus/crossDay
        ! clock +86400
        game/loginBonus/crossDay
        game/present/multi
        = /PlayerGoodsBox/0/Count 2
        = /PlayerPresent/0/ResId 11
        game/present/single uuid=$present -> 329
        ! part PlayerPresent []
        ! clock +86400
        game/loginBonus/crossDay
        = /PlayerPresent/0/ResId 11
        game/present/single uuid=nonsense -> 691)"},
    {"a present is received once",
     R"(! present 61 1 50 Thanks
        game/present/queryLog
        game/present/single uuid=$present
        = /Player/Coin 5050
        = /PlayerPresent []
        game/present/single uuid=$present -> 690
        ! part PlayerPresent [{"Uuid":"late","ResType":61,"ResId":1,"ResCount":50,"EndTime":1700000000}]
        game/present/single uuid=late -> 691
        game/present/multi
        = /Player/Coin 5050)"},
    {"a profile has a short name, a real day and an earned title",
     R"(game/player/playerUpdateBaseInfo name=Mio birthday=2-29 comment=1 profilePhoto=3
        = /Player/Name "Mio"
        = /Player/ProfilePhoto 3
        game/player/playerUpdateBaseInfo name=Mio birthday=2-30 comment=1 profilePhoto=3 -> 90
        game/player/playerUpdateBaseInfo name=12345678901 birthday=1-1 comment=1 profilePhoto=3 -> 90
        game/player/playerUpdateBaseInfo name= birthday=1-1 comment=1 profilePhoto=3 -> 90
        game/player/playerUpdateBaseInfo name=Mio birthday=1-1 comment=1 -> 90
        game/player/setTitle mPlayerTitleId=5
        game/player/setTitle mPlayerTitleId=6 -> 580
        game/player/updateTutorialStep step=999
        = /Player/TutorialStep 999)"},
};

// The tables and the server are made once for the suite, since starting them for every test would
// cost time. The price is that tests are not alone: each signs up its own players and leaves the
// server calm.
class StandinTest : public testing::Test {
  protected:
    // The tables must be written before the server is built on their folder. The fixed seed makes
    // its chances the same in each run.
    static void SetUpTestSuite() {
        folder = new TestFolder;
        WriteTestTables(folder->path);
        server = new standin::Server({.tables = folder->path, .seed = 1});
    }
    // In the reverse order of the making, so that the folder outlives the server that was built on
    // it.
    static void TearDownTestSuite() {
        delete server;
        delete folder;
    }

    static inline TestFolder* folder;
    static inline standin::Server* server;
};

TEST_F(StandinTest, Rules) {
    for (const Play& play : plays) {
        SCOPED_TRACE(play.name);
        // A fresh account for each play, so that no play depends on what another has bought or
        // used up.
        TestPlayer player(*server);
        player.SignUp();
        std::istringstream lines(play.lines);
        // std::ws takes away the indentation and empty lines before each step. After the last step
        // there is nothing left to read, so getline fails and the loop ends.
        for (std::string line; std::getline(lines >> std::ws, line);) {
            if (line.starts_with("! ")) {
                // Control lines go to the server directly and not through the player; what they
                // change in his account reaches him with a later answer.
                server->Command(line.substr(2));
            } else if (line.starts_with("= ")) {
                // The first blank after the place divides the line, so the value itself may
                // contain blanks. "= /Player/Coin 5018" gives the pointer /Player/Coin and the
                // JSON number 5018; texts therefore need their quotes.
                const std::size_t space = line.find(' ', 2);
                const Json::json_pointer place(line.substr(2, space - 2));
                // A place that does not exist gives null, so it is reported as a difference with
                // its line instead of ending the test with an exception.
                EXPECT_EQ(player.state.value(place, Json()), Json::parse(line.substr(space + 1))) << line;
            } else {
                // Without an arrow the whole line is the request and 0 is expected: substr(0,
                // npos) takes everything. With one, the number starts four characters after its
                // beginning.
                const std::size_t arrow = line.find(" -> ");
                const int code = arrow == line.npos ? 0 : std::stoi(line.substr(arrow + 4));
                EXPECT_EQ(player.Ask(line.substr(0, arrow)), code) << line << "\n" << player.answer["ApiInfo"];
            }
        }
    }
}

TEST_F(StandinTest, SessionsBelongToTheirPlayer) {
    TestPlayer player(*server), stranger(*server);
    player.SignUp();
    stranger.SignUp();
    player.Ask("game/production/cooking mGoodsRecipeId=1");
    // The stranger's copy is given the other's production, so that $production resolves to an id
    // that exists but is not his. The server must go by the owner, and answers as if it were not
    // there.
    stranger.state["PlayerProductionInfo"] = player.state["PlayerProductionInfo"];
    EXPECT_EQ(stranger.Ask("game/production/cancelProduct productionInfoDBId=$production"), 327);

    const std::string token = player.token;
    // The same foreign token has three outcomes: a request of the game is refused as a wrong
    // session, system_info needs none, and getRoleClothing fails on its own terms.
    for (auto [late, code] : {std::pair("game/card/buyDeck", 6), {"system_info", 0}, {"player/getRoleClothing", 90}}) {
        player.token = stranger.token;
        EXPECT_EQ(player.Ask(late), code);
    }
    player.token = token;
    EXPECT_EQ(player.Ask("game/card/buyDeck"), 0) << "what came late leaves the session as it is";
    // An unknown player is told so with 3, while an unknown path below gets 404.
    player.uuid = "nobody";
    EXPECT_EQ(player.Ask("player/signIn"), 3);
    EXPECT_EQ(player.Ask("game/no/such"), 404);
    // A long text that is no JSON must come back as an ordinary refusal.
    EXPECT_EQ(stranger.Ask("game/room/dressUpFloor floorId=1 jsons=" + std::string(50'000, 'x')), 90);
}

TEST_F(StandinTest, AnAnswerThatWasLostIsGivenAgainWithoutDoingItTwice) {
    TestPlayer player(*server);
    player.SignUp();
    // Three ways to lose an answer after the work was done: none comes, a spoilt one comes, or an
    // error page comes in its place.
    for (const char* fault : {"drop", "broken", "status 502 done"}) {
        SCOPED_TRACE(fault);
        const int before = player.state["Player"]["FreeDiamond"];
        server->Command(std::string("next game/materialBag/buyCap ") + fault);
        // The client sees a failure here, although the server has already taken the 50 diamonds.
        EXPECT_NE(player.Ask("game/materialBag/buyCap goodsCategory=1 isGoods=0"), 0);
        EXPECT_EQ(player.Ask("game/materialBag/buyCap goodsCategory=1 isGoods=0"), 0);
        // Both requests together cost 50 and not 100: the repeated one is recognised and gets the
        // kept answer.
        EXPECT_EQ(player.state["Player"]["FreeDiamond"], before - 50);
    }
    // Here the request is lost before anything is done, so the second one must really do the work
    // and not be taken for a repetition.
    server->Command("next drop undone");
    EXPECT_EQ(player.Ask("game/card/buyDeck"), -1);
    EXPECT_EQ(player.Ask("game/card/buyDeck"), 0);
    // Three caps at 50 and one deck at 300 leave 550 of the 1000; each was paid once, whichever
    // way its answer was lost.
    EXPECT_EQ(player.state["Player"]["FreeDiamond"], 1000 - 150 - 300);
}

TEST_F(StandinTest, FaultsCanBeOrdered) {
    TestPlayer player(*server);
    player.SignUp();
    // A fault with a path waits for that path, while one without strikes the next request. So the
    // sign-in gets the 503 although the other was ordered first, and buyDeck still finds its 102
    // afterwards.
    server->Command("next game/card/buyDeck error 102");
    server->Command("next status 503");
    EXPECT_EQ(player.Ask("player/signIn"), 503);
    EXPECT_EQ(player.Ask("player/signIn"), 0);
    EXPECT_EQ(player.Ask("game/card/buyDeck"), 102);
    // No answer at all is -1 for the client, unlike a status or a code.
    server->Command("next silent 0.1");
    EXPECT_EQ(player.Ask("player/signIn"), -1);
    // A chance of 1 strikes each request, so all twenty must fail; a smaller one would make the
    // count uncertain.
    server->Command("random 1 7 status");
    int failed = 0;
    for (int i = 0; i < 20; ++i) failed += player.Ask("player/signIn") == 500;
    EXPECT_EQ(failed, 20);
    // The server is shared, and without this the tests that follow would meet the same faults.
    server->Command("calm");
    EXPECT_EQ(player.Ask("player/signIn"), 0);
    EXPECT_THROW(server->Command("next nonsense"), std::invalid_argument);
}

// A player who does anything at all, sends again what got no answer, and merges what comes, knows his state at the end
// as the server does; and nothing was ever paid with what was not there.
TEST_F(StandinTest, ChanceAndFaultsNeverPartClientAndServer) {
    // Cooking is listed twice, so it is drawn twice as often. Many of these are refused at some
    // moment, for want of room, money or a production to name; that is intended, as refusals too
    // must leave both sides alike.
    static const char* const requests[] = {
        "game/production/cooking mGoodsRecipeId=1",
        "game/production/cooking mGoodsRecipeId=1",
        "game/production/building mGoodsRecipeId=2",
        "game/production/clothing mCostumeRecipeId=1",
        "game/production/material mId=61",
        "game/production/cancelProduct productionInfoDBId=$second",
        "game/production/fastFinishProduct productionInfoDBId=$production",
        "game/production/getGoods productionInfoDBId=$production",
        "game/production/getMaterial productionInfoDBIds=$production",
        "game/production/getMaterial productionInfoDBIds=$production,$second",
        "game/production/expandSlot category=1 isMaterial=1",
        "game/materialBag/sell resType=31 mid=61 count=20",
        "game/materialBag/sell resType=30 mid=11 count=1",
        "game/materialBag/buyCap goodsCategory=1 isGoods=0",
        "game/card/training cardId=$card addExp=7",
        "game/card/updateDeck deckId=$deck cardIds=$card,0,0,0 showUpperLevel=",
        "game/card/activateSkills deckId=$deck",
        "game/loginBonus/crossDay",
        "game/present/multi",
        "game/present/single uuid=$present",
        "player/signIn",
    };
    TestPlayer player(*server);
    player.SignUp();
    server->Command("random 0.2 11");
    // A fixed seed, so that a failure comes back with the same requests in the next run.
    std::mt19937 random(5);
    for (int i = 0; i < 1000; ++i) {
        const std::string request = requests[random() % std::size(requests)];
        // Sends the same request again while there is no answer or only an error page. A refusal
        // with a code is an answer and ends the loop, or a request that can never succeed would be
        // repeated for ever.
        while (player.Ask(request) < 0 || player.text.starts_with("<html>")) {
        }
        // A hundred steps of half an hour make 50 hours, so work gets finished and the day changes
        // at least twice, which renews daily limits and login bonuses.
        if (i % 10 == 0) server->Command("clock +1800");
        // Five gifts of five, at rounds 0, 200, 400, 600 and 800, so that there is something to
        // cook with later on.
        if (i % 200 == 0) server->Command("give 32 51 5");
        // Checked after every round, so that the failure shows up at the request that overdrew and
        // not a thousand rounds later.
        for (const char* purse : {"Coin", "Diamond", "FreeDiamond"}) ASSERT_GE(player.state["Player"][purse], 0);
    }
    server->Command("calm");
    // Guards against a run in which everything was refused; both sides would then agree without
    // having been tested.
    EXPECT_GT(player.state["Player"]["Rank"], 1) << "he got something done";

    // Ends on a request that the server has accepted, now that the faults are off, so that the
    // last thing merged is a complete answer.
    while (player.Ask("game/card/setFavourite cardId=$card isFavourite=1") != 0) {
    }
    // A second client with the same uuid knows nothing but what the sign-in brings, so its state
    // is the server's view of the account.
    TestPlayer later(*server);
    later.uuid = player.uuid;
    ASSERT_EQ(later.Ask("player/signIn"), 0);
    // The second sign-in itself changes these two, so they are made equal before comparing.
    for (const char* login : {"TotalLoginCount", "LastLoginAt"})
        later.state["Player"][login] = player.state["Player"][login];
    // An empty patch means that both are equal. When they are not, the message lists only the
    // places that differ and not two whole states.
    EXPECT_EQ(Json::diff(player.state, later.state), Json::array());
}

TEST_F(StandinTest, TheClockFollowsSteps) {
    TestPlayer player(*server);
    player.SignUp();
    // A step of 0 moves nothing, but puts the clock on steps, so that no real second slips in
    // between cooking and asking.
    server->Advance(0);
    player.Ask("game/production/cooking mGoodsRecipeId=1");
    // The dish takes 600 seconds: at 599 it is still refused with 326. The four quarters that
    // follow make it exactly 600, which also shows that fractions are added up and not dropped one
    // by one.
    server->Advance(599);
    EXPECT_EQ(player.Ask("game/production/getGoods productionInfoDBId=$production"), 326);
    for (int i = 0; i < 4; ++i) server->Advance(0.25);
    EXPECT_EQ(player.Ask("game/production/getGoods productionInfoDBId=$production"), 0);
    // Gives the shared server its running clock back for the tests that follow.
    server->Command("clock run");
}

// A client on a stepped clock waits ten seconds in no time, so what is late must come by the same clock.
TEST_F(StandinTest, LateAnswersComeByTheSteppedClock) {
    TestPlayer player(*server);
    server->Advance(0);
    server->Command("next late 8");
    // Written by the asking thread and read by this one, hence atomic.
    std::atomic<bool> answered{false};
    // Ask waits until its answer is there, so it needs a thread of its own while this one moves
    // the clock.
    std::thread asking([&] {
        player.Ask("system_info");
        answered = true;
    });
    // One second short of the eight. The request may not have arrived yet at this moment, so the
    // loop below steps on until the answer is there and does not count on a single further second.
    server->Advance(7);
    // Real time, in which an answer that came too early could arrive; without it the check would
    // pass simply because it was quick.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_FALSE(answered);
    while (!answered) server->Advance(1);
    // The thread uses the player and the flag by reference, so it must have ended before they go
    // out of scope.
    asking.join();
    server->Command("clock run");
}

TEST_F(StandinTest, AnAccountMovesWithItsPassword) {
    TestPlayer player(*server), other(*server);
    player.SignUp();
    // Refused for its length, before a password is set at all; the next one is accepted.
    EXPECT_EQ(player.Ask("game/player/setPassword migrationPw=short"), 90);
    EXPECT_EQ(player.Ask("game/player/setPassword migrationPw=longenough1"), 0);
    // Kept as text because it is cut up below: an id 123456 is typed as ID:123-456.
    const std::string id = player.state["Player"]["FriendId"];
    // A wrong password and an unknown id have different codes, 105 and 106.
    EXPECT_EQ(other.Ask("player/queryInfoByPass migrationPw=longenough2 friendId=" + id), 105);
    EXPECT_EQ(other.Ask("player/queryInfoByPass migrationPw=longenough1 friendId=0"), 106);
    EXPECT_EQ(other.Ask("player/queryInfoByPass migrationPw=longenough1 friendId=" + id), 0);
    // The other device now holds the same account and not a copy: the uuid is the first player's.
    EXPECT_EQ(other.state["Player"]["Uuid"], player.uuid);
    // As it was typed on the old device, where the dialog made it plain, or on a keyboard for Japanese. And the id as
    // the title writes it.
    for (const char* typed : {"LongEnough-1", "ｌｏｎｇｅｎｏｕｇｈ１"})
        EXPECT_EQ(other.Ask("player/queryInfoByPass migrationPw=" + std::string(typed) +
                            " friendId=ID:" + id.substr(0, 3) + "-" + id.substr(3)),
                  0)
            << typed;
}

TEST_F(StandinTest, ASocialIdBelongsToOneAccountAndOpensNone) {
    TestPlayer player(*server), other(*server), stranger(*server);
    player.SignUp();
    other.SignUp();
    // Ends with an open field, to which each request adds False to bind or True to unbind.
    const std::string bind = "game/player/bindSns snsIconUrl= snsId=gull isUnBind=";
    EXPECT_EQ(player.Ask(bind + "False"), 0);
    // Binding again what is already one's own is no error, so a client may repeat it.
    EXPECT_EQ(player.Ask(bind + "False"), 0);
    EXPECT_EQ(player.state["Player"]["SnsId"], "gull");
    EXPECT_EQ(other.Ask(bind + "False"), 108);
    // Only the owner can release the id; another player can neither take it nor undo the binding.
    EXPECT_EQ(other.Ask(bind + "True"), 108);
    // Knowing the social id is not enough to get the account: the request is refused although the
    // id is bound, and the uuid, with which one could sign in, is nowhere in the answer.
    EXPECT_EQ(stranger.Ask("player/queryInfoBySns snsId=gull"), 108);
    EXPECT_EQ(stranger.text.find(player.uuid), std::string::npos);
    EXPECT_EQ(stranger.Ask("player/getRoleClothing mCharacterId=1"), 3);

    EXPECT_EQ(player.Ask(bind + "True"), 0);
    EXPECT_EQ(player.state["Player"]["SnsId"], "");
    // After its release the id is free for anyone, and the first player's state shows it as empty.
    EXPECT_EQ(other.Ask(bind + "False"), 0);
}

TEST_F(StandinTest, WhatWasAnsweredIsOnTheDisk) {
    const standin::Settings settings{folder->path, folder->path + "/players"};
    const standin::Server first(settings);
    // The first server still lives and holds the players file, so another on the same settings
    // must refuse to start.
    EXPECT_THROW(standin::Server{settings}, std::runtime_error) << "a second one would undo the first";
    TestPlayer player(first);
    player.SignUp();
    player.Ask("game/production/cooking mGoodsRecipeId=1");
    player.Ask("player/signIn");
    // The file is copied while the first server is running, so it holds only what was written by
    // the time of the last answer, as after a sudden end. Nothing that would be saved at an
    // orderly stop can help.
    engine::WriteFile(folder->path + "/at-the-kill", engine::ReadFile(settings.players).text);

    // Works on the copy, since the original is still held by the first server.
    const standin::Server second({folder->path, folder->path + "/at-the-kill"});
    TestPlayer later(second);
    later.uuid = player.uuid;
    ASSERT_EQ(later.Ask("player/signIn"), 0);
    // Signing in counts as a login of its own, so these two may differ; everything else must be
    // equal.
    for (const char* login : {"TotalLoginCount", "LastLoginAt"})
        later.state["Player"][login] = player.state["Player"][login];
    EXPECT_EQ(later.state, player.state);
}

TEST_F(StandinTest, WhatOnlyTheServerKnowsOutlivesIt) {
    const standin::Settings settings{"resources/MasterCsvs", folder->path + "/kept"};
    std::string uuid;
    // Each round is a new server on the same file, so a count that goes on from 1 to 3 can only
    // have come from there. The uuid is kept outside the loop, since the player too is a new one
    // each time.
    for (const int day : {1, 2, 3}) {
        standin::Server server(settings);
        TestPlayer player(server);
        player.uuid = uuid;
        // The first round signs up, the others sign in. The cast to void gives both branches the
        // same type, as the ternary needs.
        uuid.empty() ? player.SignUp() : void(player.Ask("player/signIn"));
        uuid = player.uuid;
        EXPECT_EQ(player.Ask("game/shop/buy mShopId=1"), 0);
        EXPECT_EQ(player.answer["ApiInfo"]["BuyCountInfo"][0]["Count"], day);
        // The limit of three is reached only if the purchases made under the earlier servers are
        // remembered; a server that forgot them would sell a fourth.
        if (day == 3) EXPECT_EQ(player.Ask("game/shop/buy mShopId=1"), 573) << "three are all there are";
        EXPECT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
        EXPECT_EQ(player.answer["ApiInfo"]["LoginBonusCountInfo"][0]["Count"], day);
        // The login bonus comes once a day, so the next round needs another day. If the moved
        // clock were forgotten at the restart, the count would stay where it is.
        server.Command("clock +86400");
        EXPECT_EQ(player.Ask("player/signIn"), 0);  // which keeps the clock
    }
}

TEST_F(StandinTest, WhatCannotBeKeptHasNotHappened) {
    const std::string home = folder->path + "/home";
    // The players file gets a folder of its own, so that it can be taken away without touching the
    // tables.
    engine::MakeFolders(home);
    const standin::Server server({folder->path, home + "/players"});
    TestPlayer player(server);
    player.SignUp();
    // Now the file cannot be written, so the purchase must fail with 500 and not be kept in memory
    // alone.
    engine::DeleteFolder(home);
    EXPECT_EQ(player.Ask("game/card/buyDeck"), 500);
    engine::MakeFolders(home);
    EXPECT_EQ(player.Ask("player/signIn"), 0);
    // Still the full 1000: the 300 for the deck were not taken, and the server goes on working
    // once the folder is back.
    EXPECT_EQ(player.state["Player"]["FreeDiamond"], 1000);
}

TEST_F(StandinTest, ADamagedPlayersFileIsNamedAndStaysAsItIs) {
    const std::string players = folder->path + "/damaged";
    // Damage of several depths: no content, JSON that breaks off, valid JSON without the fields,
    // and the right fields with a player of the wrong type.
    for (const std::string content : {"", "{", "{}", R"({"LastId":1,"ClockOffset":0,"Players":[{"Player":5}]})"}) {
        engine::WriteFile(players, content);
        try {
            const standin::Server server({folder->path, players});
            // Reached only if the server started in spite of the damage. It records a failure and
            // does not throw, so the catch below does not mistake it for the expected exception.
            ADD_FAILURE() << content;
        } catch (const std::exception& fault) {
            // The message must contain the path, so that whoever reads it knows which file to look
            // at.
            EXPECT_NE(std::string(fault.what()).find("is damaged, and stays as it is: " + players), std::string::npos)
                << fault.what();
        }
        // Compared byte for byte: a server that wrote an empty list over the file would destroy
        // what might still be rescued.
        EXPECT_EQ(engine::ReadFile(players).text, content);
    }
}

TEST_F(StandinTest, ANameFitsIntoOneLine) {
    TestPlayer player(*server);
    player.SignUp();
    // Stray continuation bytes that are no UTF-8, a zero, an escape, a delete, and U+2028, which
    // breaks a line without being an ASCII control. The zero needs the constructor with a count,
    // as a literal would end before it.
    const std::vector<std::string> refused{std::string(1'000, '\x80'), std::string(1, '\0'), "a\x1b", "a\x7f",
                                           "a\xe2\x80\xa8"};
    for (const std::string& name : refused)
        EXPECT_EQ(player.Ask("game/player/playerUpdateBaseInfo birthday= comment=1 profilePhoto=3 name=" + name), 90)
            << name.substr(0, 9);
    // The length is not counted in bytes: ten kana are 30 bytes, and five sheep are 20 bytes or 10
    // units of UTF-16. Both are accepted, while the plays above refuse a name of eleven digits.
    for (const char* name : {"みどりのまきばのモフ", "🐑🐑🐑🐑🐑"})
        EXPECT_EQ(
            player.Ask(std::string("game/player/playerUpdateBaseInfo birthday= comment=1 profilePhoto=3 name=") + name),
            0)
            << name;
}

TEST_F(StandinTest, StrangersGetNothingAndCostLittle) {
    // Only this server has a secret; the shared one has none, and its control path answers 404
    // even to an empty one.
    const standin::Server open({.tables = folder->path, .controlSecret = "sesame"});
    TestPlayer(open).SignUp();
    const httplib::Headers secret{{"Authorization", "Bearer sesame"}};
    // Each case names its server and the status it must get. A missing or nearly right secret is
    // 403; behind the right one, JSON nested 100,000 deep must be a plain 400 and not exhaust the
    // stack. A compressed body is 415, and 5 << 20, or 5,242,880 bytes, is too large with 413.
    const struct {
        const standin::Server& to;
        std::string path;
        httplib::Headers headers;
        std::string body;
        int status;
    } cases[] = {
        {*server, "/control", {{"Authorization", "Bearer "}}, "show", 404},
        {open, "/control", {}, "show", 403},
        {open, "/control", {{"Authorization", "Bearer sesamo"}}, "show", 403},
        {open, "/control", secret, "show", 200},
        {open, "/control", secret, "part PlayerTask " + std::string(100'000, '[') + std::string(100'000, ']'), 400},
        {open, "/api/system_info", {{"Content-Encoding", "gzip"}}, "", 415},
        {open, "/api/system_info", {}, std::string(5 << 20, 'a'), 413},
    };
    for (auto& c : cases) {
        // No answer counts as 0, which none of the cases expects, so a server that broke off the
        // connection would be noticed.
        const auto answer = httplib::Client("127.0.0.1", c.to.Port()).Post(c.path, c.headers, c.body, "text/plain");
        EXPECT_EQ(answer ? answer->status : 0, c.status) << c.body.substr(0, 20);
    }
    httplib::Client greedy("127.0.0.1", server->Port());
    // Asks for the same two bytes twice in one request. Overlapping ranges could make an answer
    // far larger than its content, so they are refused.
    const auto answer = greedy.Get("/content/none", {httplib::make_range_header({{0, 1}, {0, 1}})});
    EXPECT_EQ(answer ? answer->status : 0, 416);
}

TEST_F(StandinTest, ASignInIsQuick) {
    TestPlayer player(*server);
    player.SignUp();
    std::vector<double> times;
    for (int i = 0; i < 50; ++i) {
        player.Ask("player/signIn");
        times.push_back(player.milliseconds);
    }
    // Sorted, the fifty times have the quickest at index 0 and the middle one at 25.
    std::sort(times.begin(), times.end());
    std::printf("a sign-in took %.2f ms, the quickest %.2f ms\n", times[25], times[0]);
    // The quickest is judged because a busy machine slows down some of them, while a delayed
    // acknowledgement would hold up each one, the quickest too.
    EXPECT_LT(times[0], 30) << "as long as a delayed acknowledgement";
}

TEST(StandinContent, ListsWhatLiesInTheStore) {
    TestFolder tables, store;
    WriteTestTables(tables.path);
    // One server without a store and one with an empty folder that is filled below, while it is
    // already running.
    const standin::Server empty({tables.path}), server({.tables = tables.path, .content = store.path});
    // Gives an empty text for any failure or status other than 200, so the last check can read a
    // refusal as nothing.
    const auto get = [](const standin::Server& from, const std::string& path) {
        const auto answer = httplib::Client("127.0.0.1", from.Port()).Get("/content/" + path);
        return answer && answer->status == 200 ? answer->body : "";
    };
    // Without a store there is still a valid list, only an empty one, and the query after the path
    // does not disturb it.
    EXPECT_EQ(Json::parse(get(empty, "Android/Manifest.config?datetime=1&v=")),
              Json({{"Hash", ""}, {"ContentDetails", Json::array()}}));

    engine::MakeFolders(store.path + "/Android/images");
    engine::WriteFile(store.path + "/Android/images/town.ab", "town");
    engine::WriteFile(store.path + "/Android/room.ab", "room");
    const Json before = Json::parse(get(server, "Android/Manifest.config"));
    // Rewritten under a running server, so a list made once at the start would show the old hash
    // and size.
    engine::WriteFile(store.path + "/Android/images/town.ab", "a larger town");
    const Json after = Json::parse(get(server, "Android/Manifest.config"));
    // The entries are in the order of their paths, with images/town.ab before room.ab. The
    // untouched file must keep its entry, or clients would load it again for nothing.
    EXPECT_EQ(after["ContentDetails"][1], before["ContentDetails"][1]);
    EXPECT_EQ(after["ContentDetails"][0]["Name"], "images/town.ab");
    // "a larger town" has 13 characters, one byte each.
    EXPECT_EQ(after["ContentDetails"][0]["Size"], 13);
    EXPECT_NE(after["ContentDetails"][0]["Hash"], before["ContentDetails"][0]["Hash"]);
    // The hash of the whole list must follow from its entries, so that a client can see from it
    // alone that something has changed.
    EXPECT_NE(after["Hash"], before["Hash"]);
    EXPECT_EQ(get(server, "Android/images/town.ab?v=1"), "a larger town");
    // %2e%2e is an encoded "..", so this path leads out of the store to the tables; it must find
    // nothing there.
    EXPECT_EQ(get(server, "Android/%2e%2e/%2e%2e" + tables.path + "/m_zq_goods.csv"), "");
}

// The tables that the game is played with suit the server: a new player can sign up and cook.
TEST(StandinContent, ServesTheRealTables) {
    // A relative path, so the test must be started from the folder that holds resources.
    standin::Server server({"resources/MasterCsvs"});
    TestPlayer player(server);
    player.SignUp();
    EXPECT_EQ(player.Ask("game/production/cooking mGoodsRecipeId=101"), 0);
    EXPECT_EQ(player.Ask("game/loginBonus/crossDay"), 0);
    // Takes what the login bonus just gave, which shows that the tables' presents fit into a new
    // player's boxes.
    EXPECT_EQ(player.Ask("game/present/multi"), 0);
}
