/*
 * Plays the room requests against a server on the game's own tables and checks the codes it
 * returns and the state that the player then holds. Resident prepares a known bag and an empty
 * room, and its short methods build the request texts. The tests then place, move and return
 * pieces, lay tiles and enlarge the room. Pieces are tied together by parent ids, and the count
 * left in the bag shows whether each one came back.
 */
#include "standin/TestServer.h"

namespace {

// A newcomer with an emptied room, who owns two of everything that these tests need.
struct Resident {
    // The room is emptied before the bag is overwritten: in the other order the returned pieces
    // would be added to the counts. The floor's id is kept as text, ready to be put into requests.
    Resident() {
        player.SignUp();
        floor = player.state["PlayerRoomFloor"][0]["ID"].dump();
        Ask("backAllToBag");
        Json box = Json::array();
        for (const int id : {jetty, table, mug, picture, tiles, window})
            box.push_back({{"ID", id}, {"MId", id}, {"Count", 2}, {"RemainderCount", 2}});
        server.Command("part PlayerGoodsBox " + box.dump());
    }
    int Ask(const std::string& request) { return player.Ask("game/room/" + request); }
    int Place(int goods, int parent = 0) {
        return Ask("setBuilding mGoodsId=" + std::to_string(goods) + " playerFloorId=" + floor + On(parent));
    }
    // Gives the id of the new piece, which is not the id of its goods, or 0 if the answer has
    // none.
    int Placed(int goods, int parent = 0) {
        EXPECT_EQ(Place(goods, parent), 0);
        return player.answer["ApiInfo"].value("PlayerRoomBuildingId", 0);
    }
    int Move(int piece, int parent) { return Ask("move playerRoomBuildingId=" + std::to_string(piece) + On(parent)); }
    int Lay(const std::string& surface, const std::string& jsons) {
        return Ask("dressUp" + surface + " floorId=" + floor + " jsons=" + jsons);
    }
    // Gives -1 for goods that are not in the bag at all, and 0 for goods that are there but all in
    // use.
    int Left(int goods) {
        for (const Json& entry : player.state["PlayerGoodsBox"])
            if (entry["MId"] == goods) return entry["RemainderCount"];
        return -1;
    }
    static std::string On(int parent) {
        return " posX=1 posY=2 posZ=3 rotateAngle=0 parentId=" + std::to_string(parent);
    }

    static constexpr int jetty = 225, table = 251, mug = 222, picture = 223, tiles = 235, window = 245;
    // The server is declared before the player because members are built in this order and the
    // player needs it.
    standin::Server server{{"resources/MasterCsvs"}};
    TestPlayer player{server};
    std::string floor;
};

}  // namespace

TEST(StandinRoom, PiecesComeFromTheBagAndGoBackWithAllThatStandsOnThem) {
    Resident r;
    // The local names are pieces and hide nothing of r: r.jetty is the goods, jetty the piece.
    // Each declarator uses the piece made before it, so their order is that of the stack.
    const int jetty = r.Placed(r.jetty), table = r.Placed(r.table, jetty), mug = r.Placed(r.mug, table);
    const int upper = r.Placed(r.jetty, jetty);
    // Both jetties stand in the room, so there is none left. Tiles, next, are owned but are no
    // pieces to be placed.
    EXPECT_EQ(r.Place(r.jetty), 500);
    EXPECT_EQ(r.Place(r.tiles), 200);
    for (const auto& [goods, parent] : {std::pair{r.table, table}, {r.mug, mug}, {r.picture, jetty}, {r.mug, 99999}})
        EXPECT_EQ(r.Place(goods, parent), 90) << goods;
    // The upper jetty stands on this one, so the move would close a circle. Moving the upper one
    // to parent 0 then takes it out of the stack, and it stays when the rest goes back.
    EXPECT_EQ(r.Move(jetty, upper), 90);
    EXPECT_EQ(r.Move(upper, 0), 0);

    TestPlayer stranger(r.server);
    stranger.SignUp();
    EXPECT_EQ(stranger.Ask("game/room/backToBag playerRoomBuildingId=" + std::to_string(jetty)), 90);
    EXPECT_EQ(stranger.Ask("game/room/expend floorId=" + r.floor), 90);

    EXPECT_EQ(r.Ask("backToBag playerRoomBuildingId=" + std::to_string(jetty)), 0);
    EXPECT_EQ(r.player.state["PlayerRoomBuilding"].size(), 1u);
    EXPECT_EQ(std::tuple(r.Left(r.jetty), r.Left(r.table), r.Left(r.mug)), std::tuple(1, 2, 2));
}

TEST(StandinRoom, TilesAreMergedAndCounted) {
    Resident r;
    // These two use up both tiles, so one more is refused with 500.
    EXPECT_EQ(r.Lay("Floor", R"([{"MId":235,"X":0,"Y":0},{"MId":235,"X":3,"Y":3,"RotateAngle":450}])"), 0);
    EXPECT_EQ(r.Lay("Floor", R"([{"MId":235,"X":1,"Y":0}])"), 500);
    // The count is taken after merging: one tile is added, MId 0 clears another, and two remain in
    // use. Counted one by one, the first would already be too many.
    EXPECT_EQ(r.Lay("Floor", R"([{"MId":235,"X":1,"Y":0},{"MId":0,"X":0,"Y":0}])"), 0);
    EXPECT_EQ(r.Lay("Floor", R"([{"MId":0,"X":4,"Y":0}])"), 506);
    EXPECT_EQ(r.Lay("Floor", R"([{"MId":245,"X":0,"Y":0}])"), 200);
    // 4294967531 is 2^32 + 235, which would pass for the tiles' id if it were cut to 32 bits.
    for (const char* id : {"\"x\"", "1e99", "-1e99", "4294967531"})
        EXPECT_EQ(r.Lay("Floor", R"([{"X":0,"Y":0,"MId":)" + std::string(id) + "}]"), 90) << id;
    EXPECT_EQ(r.player.state["PlayerRoomFloor"][0]["MGoodsFloorId"],
              R"([{"MId":235,"RotateAngle":0,"X":1,"Y":0},{"MId":235,"RotateAngle":450,"X":3,"Y":3}])");

    const int table = r.Placed(r.table), mug = r.Placed(r.mug, table);
    // The empty entries between and after the commas must be passed over.
    const std::string ids = std::to_string(table) + ",," + std::to_string(mug) + ",";
    EXPECT_EQ(r.Lay("Wall", R"([{"MId":245,"X":0,"Y":1,"RoomBuildingIds":")" + ids + R"("}])"), 0);
    EXPECT_EQ(r.player.state["PlayerRoomBuilding"].size(), 0u);
    EXPECT_EQ(std::tuple(r.Left(r.tiles), r.Left(r.window), r.Left(r.mug)), std::tuple(0, 1, 2));
}

TEST(StandinRoom, AFullRoomGrowsForItsPrice) {
    Resident r;
    // 99 mugs, so that it is the room and not the bag that runs out at the thirty-first.
    r.server.Command(R"(part PlayerGoodsBox [{"ID":1,"MId":222,"Count":99,"RemainderCount":99}])");
    for (int i = 0; i < 30; ++i) r.Placed(r.mug);
    EXPECT_EQ(r.Place(r.mug), 504);
    r.server.Command("set FreeDiamond 49");
    EXPECT_EQ(r.Ask("expend floorId=" + r.floor), 102);
    r.server.Command("set FreeDiamond 150");
    EXPECT_EQ(r.Ask("expend floorId=" + r.floor), 0);
    EXPECT_EQ(r.Place(r.mug), 0);
    // The second growth waits for a story that has been read, even though there is money for it.
    // After both, the 150 are spent.
    EXPECT_EQ(r.Ask("expend floorId=" + r.floor), 505);
    r.server.Command(R"(part PlayerStoryMemory {"ReadMainMStoryIds":"1,6"})");
    EXPECT_EQ(r.Ask("expend floorId=" + r.floor), 0);
    EXPECT_EQ(r.player.state["Player"]["FreeDiamond"], 0);
    // Nothing is left to pay with, yet the code is 502 and not 102: the largest size is noticed
    // before the price.
    EXPECT_EQ(r.Ask("expend floorId=" + r.floor), 502);
}
