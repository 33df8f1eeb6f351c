/*
 * Starts the game with room records that hold tiles and furniture, and checks what the floor and
 * wall controller, the grids and the JSON sender make of them. A RoomApp has to stand first in
 * each test, because Surface asks the controller of the running room. Tiles are then looked up by
 * column and row, and compared directly or as the text that would be sent.
 */
#include "room/RoomApp.h"
#include "room/tiles/FloorWallApiSender.h"
#include "room/tiles/FloorWallController.h"
#include "room/tiles/FloorWallFakeCreator.h"

using namespace Tessaly::Room::RoomComponent;
using enum RoomApp::Goods;

static const TileArray& Surface(bool isFloor) { return RoomApp::Room().floorWallController->Surface(isFloor); }

TEST(Tiles, WhatARecordCannotMeanIsTheDefault) {
    RoomApp app({}, {.MGoodsFloorId = R"([{"MId":235,"X":1,"Y":2,"RotateAngle":450},{"MId":9999,"X":0,"Y":0},
                                          {"MId":245,"X":0,"Y":1},{"MId":235,"X":-1,"Y":60}])",
                     .MGoodsWallpaperId = "not a list",
                     .MRoomFloorId = 1});
    EXPECT_EQ(app.Room().floorWallController->GetDefaultCount(true), std::pair(1, 16));
    EXPECT_EQ(app.Room().floorWallController->GetDefaultCount(false), std::pair(0, 8));
    // The record with 9999 at 0, 0 falls back to MId 0, while 235 at 1, 2 is kept with its angle
    // of 450, which is not brought below 360.
    EXPECT_EQ(FloorWallApiSender::FloorJson({Surface(true).At(0, 0), Surface(true).At(1, 2)}),
              R"([{"MId":0,"X":0,"Y":0,"RotateAngle":0},{"MId":235,"X":1,"Y":2,"RotateAngle":450}])");
}

TEST(Tiles, AWindowKeepsTheCornerFreeWhateverTheOtherWallWears) {
    RoomApp app({{7, Chair, 55, 0, 955}, {8, Rug, 255, 0, 905}},
                {.MGoodsWallpaperId = R"([{"MId":245,"X":0,"Y":0}])", .MRoomFloorId = 1});
    EXPECT_FALSE(app.Grid(0).GetNode(1, 1)->IsEnable);
    EXPECT_FALSE(app.Grid(2).GetNode(11, 9)->IsEnable);
    EXPECT_TRUE(app.Grid(0).GetNode(1, 2)->IsEnable);

    // The chair is found on the wall and on the floor, and the rug under it too.
    const auto tile = Surface(false).At(3, FloorWallTile::RightWall);
    ASSERT_TRUE(tile->CheckFurnitureOnWall());
    // Both lists are joined with two commas and run in the same order: 7 goes with 203, the chair,
    // and 8 with 209, the rug.
    EXPECT_EQ(FloorWallApiSender::WallJson({tile}),
              R"([{"MId":0,"X":3,"Y":1,"RoomBuildingIds":"7,,8","MGoodsIds":"203,,209"}])");
}

TEST(Tiles, MirrorsRepeatTheNearestTileOfTheRoom) {
    RoomApp app({}, {.MGoodsFloorId = R"([{"MId":235,"X":3,"Y":3,"RotateAngle":270}])", .MRoomFloorId = 1});
    FloorWallFakeCreator mirrors;
    // The second run must leave the same mirrors as the first, since the checks below look at the
    // result of both.
    for (int twice = 0; twice < 2; ++twice) mirrors.CreateFakeFloorTile(Surface(true), 4);
    mirrors.CreateFakeWallTile(Surface(false));
    mirrors.SendPositionRotateAction();
    // Columns and rows of the room end at 3 here, so each coordinate is held to that: 5, 4 repeats
    // 3, 3 and 5, 2 repeats 3, 2.
    const auto corner = Surface(true).At(5, 4);
    EXPECT_EQ(Surface(true).At(5, 2)->RelativeFloorWallTile, Surface(true).At(3, 2));
    EXPECT_EQ(corner->LookPath(), Surface(true).At(3, 3)->LookPath());
    EXPECT_EQ(std::pair(corner->CurrentRotateAngle, corner->OldRotateAngle), std::pair(270, 0));
    EXPECT_EQ(Surface(false).At(5, 1)->LookPath(), Surface(false).At(3, 1)->LookPath());
    EXPECT_FALSE(corner->node->IsActive());
}
