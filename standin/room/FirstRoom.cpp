#include "standin/Holdings.h"
#include "standin/room/Room.h"

namespace standin {

namespace {

constexpr int seaWindow = 245;

// Places are in hundredths; `on` counts the pieces of this list from 1.
constexpr struct {
    int goods, x, y, z, quarterTurns, on;
} pieces[] = {
    {229, 1055, 325, 0, 3, 0},  // the boat on the left wall
    {228, 680, 0, 680, 0, 0},   // the striped rug
    {227, 255, 0, 855, 1, 0},   // the barrel stool
    {251, 130, 0, 1055, 0, 0},  // the stump table
    {226, 80, 0, 80, 0, 4},     // the lighthouse lamp on it
    {253, 0, 412, 880, 1, 0},   // the bunting on the right wall
};

constexpr struct {
    int goods, count;
} bag[] = {{222, 2}, {223, 1}, {230, 2}, {252, 1}, {235, 4}};

}  // namespace

void FurnishFirstRoom(Call& call) {
    if (call.player.PlayerRoomFloor.empty() || !call.Rows("goods").Find(seaWindow)) return;
    Floor& floor = call.player.PlayerRoomFloor.front();
    Give(call, {GoodsType, seaWindow, 2});
    LayTiles(call, floor, WallTile,
             Json::array({{{"MId", seaWindow}, {"X", 1}, {"Y", 0}}, {{"MId", seaWindow}, {"X", 1}, {"Y", 1}}}));

    std::vector<Furniture>& room = call.player.PlayerRoomBuilding;
    for (const auto& piece : pieces) {
        Give(call, {GoodsType, piece.goods, 1});
        TakeFromBag(call, piece.goods);
        room.push_back({call.world.NewId(), floor.ID, piece.goods, call.Need("goods", piece.goods).Int("type"), piece.x,
                        piece.y, piece.z, piece.quarterTurns, piece.on ? room[piece.on - 1].ID : 0});
    }
    for (const auto& entry : bag) Give(call, {GoodsType, entry.goods, entry.count});
}

}  // namespace standin
