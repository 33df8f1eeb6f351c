/*
 * Checks with three players on two servers that game/test requests are refused unless the server
 * was started with testRequests, and that one naming another player's uuid is refused as well. The
 * effects are read from the state that the answers leave with the developer.
 */
#include "TestServer.h"

TEST(TestRequests, NeedAServerThatWasToldAndChangeOnlyWhoAsks) {
    const standin::Server usual({.tables = "resources/MasterCsvs"}),
        told({.tables = "resources/MasterCsvs", .testRequests = true});
    TestPlayer cheat(usual), developer(told), other(told);
    for (TestPlayer* player : {&cheat, &developer, &other}) player->SignUp();
    EXPECT_NE(cheat.Ask("game/test/addPlayerExp exp=20"), 0);
    EXPECT_EQ(developer.Ask("game/test/addPlayerExp exp=20"), 0);
    EXPECT_EQ(developer.state["Player"]["Rank"], 2);

    const std::string add = "game/test/characterAddTotalPoint mCharacterIds=3 addPoint=15 playerUuid=";
    EXPECT_NE(developer.Ask(add + other.uuid), 0);
    EXPECT_EQ(developer.Ask(add + developer.uuid), 0);
    const auto points = [&] {
        for (auto& character : developer.state["PlayerCharacter"])
            if (character["MCharacterId"] == 3) return int(character["TotalPoint"]);
        // Minus one tells a missing character from one without points, so the last check needs a
        // real record that holds zero.
        return -1;
    };
    EXPECT_EQ(points(), 15);
    EXPECT_EQ(developer.Ask("game/test/characterResetReward mCharacterIds=3"), 0);
    EXPECT_EQ(points(), 15);
    EXPECT_EQ(developer.Ask("game/test/characterResetTotalPoint mCharacterIds=3"), 0);
    EXPECT_EQ(points(), 0);
}
