// Floors and wallpapers, tile by tile. A floor keeps each kind as the text of an array; tiles that show the default
// goods unturned have no entry.
#include <cmath>
#include <limits>

#include "standin/room/Room.h"

namespace standin {

// Serves both the stored text and the lists of requests. An MId of 0 stands for the default goods.
struct Tile {
    int MId = 0, X = 0, Y = 0, RotateAngle = 0;
    std::string RoomBuildingIds;  // of a request: the pieces that make way for a window
    KEYS(Tile, MId, X, Y, RotateAngle, RoomBuildingIds)
};

namespace {

constexpr int tileSize = 3, wallSides = 2;
using Layout = std::map<std::pair<int, int>, Tile>;

// Numbers are checked before the conversion to int, which would not report one that does not fit.
// The negated comparison refuses NaN as well as anything beyond 2147483647 in either direction.
std::vector<Tile> Read(const Json& array) {
    for (const Json& tile : array)
        for (const Json& value : tile)
            if (value.is_number() && !(std::abs(value.get<double>()) <= std::numeric_limits<int>::max()))
                throw Refused{RequestParamError, "a number of a tile is out of range"};
    try {
        return array.get<std::vector<Tile>>();
    } catch (const Json::exception&) {
        // Text that could not be parsed arrives as a discarded value; converting that throws too
        // and ends in the same refusal.
        throw Refused{RequestParamError, "that is no list of tiles"};
    }
}

std::string Write(const Layout& layout, GoodsKind kind) {
    Json array = Json::array();
    for (const auto& [place, tile] : layout) {
        // A default tile that has been turned keeps its entry, since its angle would be lost
        // otherwise.
        if (tile.MId == 0 && tile.RotateAngle == 0) continue;
        array.push_back({{"MId", tile.MId}, {"X", tile.X}, {"Y", tile.Y}});
        if (kind == FloorTile) array.back()["RotateAngle"] = tile.RotateAngle;
    }
    return array.dump();
}

// How many tiles of that kind the room has, along X and along Y.
std::pair<int, int> Extent(const Call& call, const Floor& floor, GoodsKind kind) {
    // A room of width 12 has 4 by 4 floor tiles, and 4 columns of wallpaper on each of 2 rows.
    const int count = call.Need("room_floor", floor.MRoomFloorId).Int("width") / tileSize;
    return {count, kind == FloorTile ? count : wallSides};
}

// The list may have gaps, and may name a piece that has already gone with the one under it.
void StorePieces(Call& call, const std::string& ids) {
    // Cuts the text at commas, so "7,,9" is read as "7", an empty part and "9". For the last part
    // `find` gives npos, which the minimum turns into the end of the text.
    for (std::size_t from = 0, to; from < ids.size(); from = to + 1) {
        to = std::min(ids.find(',', from), ids.size());
        for (const int id : Numbers(std::string_view(ids).substr(from, to - from)))
            if (Find(call.player.PlayerRoomBuilding, &Furniture::ID, id)) StorePiece(call, id);
    }
}

// Covers every place through LayTiles, so the same checks and the same counting in the bag apply
// as for single tiles.
void LayAll(Call& call, Floor& floor, GoodsKind kind, int goodsId) {
    const auto [columns, rows] = Extent(call, floor, kind);
    Json changes = Json::array();
    for (int x = 0; x < columns; ++x)
        for (int y = 0; y < rows; ++y) changes.push_back({{"MId", goodsId}, {"X", x}, {"Y", y}});
    LayTiles(call, floor, kind, changes);
}

std::function<void(Call&)> Lays(GoodsKind kind) {
    return [kind](Call& call) {
        // The last argument turns off exceptions for bad text; Read refuses the discarded value
        // that comes back.
        LayTiles(call, OwnFloor(call, call.Int("floorId")), kind, Json::parse(call.Text("jsons"), nullptr, false));
    };
}

std::function<void(Call&)> TakesUp(GoodsKind kind) {
    return [kind](Call& call) {
        // Taking up a tile is laying one without an MId: the default 0 puts the default goods back
        // in its place.
        const Json tile = {{"X", call.Int("xPos")}, {"Y", call.Int("yPos")}};
        LayTiles(call, OwnFloor(call, call.Int("floorId")), kind, Json::array({tile}));
    };
}

void DressUp(Call& call) {
    Floor& floor = OwnFloor(call, call.Int("floorId"));
    LayAll(call, floor, FloorTile, call.Int("mGoodsFloorId"));
    LayAll(call, floor, WallTile, call.Int("mGoodsWallpaperId"));
}

}  // namespace

// Reads the stored tiles, checks and collects the changes, settles the bag and only then replaces
// the text. Goods needed by the new tiles must be in the bag or come up with the old ones.
void LayTiles(Call& call, Floor& floor, GoodsKind kind, const Json& changes) {
    std::string& text = kind == FloorTile ? floor.MGoodsFloorId : floor.MGoodsWallpaperId;
    // `layout` is the whole surface and `laid` holds just the changed places. If a request names a
    // place twice, the later entry wins and goods are taken once.
    Layout layout, laid;
    // Text that holds no array counts as a surface without entries, where every tile is the
    // default.
    if (const Json stored = Json::parse(text, nullptr, false); stored.is_array())
        for (const Tile& tile : Read(stored)) layout[{tile.X, tile.Y}] = tile;

    const auto [columns, rows] = Extent(call, floor, kind);
    const int defaultId = call.world.Config(kind == FloorTile ? "DefaultFloorId" : "DefaultWallId");
    for (Tile tile : Read(changes)) {
        if (tile.X < 0 || tile.X >= columns || tile.Y < 0 || tile.Y >= rows)
            throw Refused{RoomDressUpBackPos, "that tile lies outside the room"};
        // The default goods become 0, so they are neither taken from the bag nor checked for their
        // type.
        if (tile.MId == defaultId) tile.MId = 0;
        // The values of GoodsKind are the types in the goods table, which is why they can be
        // compared directly.
        if (tile.MId && call.Need("goods", tile.MId).Int("type") != kind)
            throw Refused{ResourceTypeError, "that cannot be laid here"};
        if (kind == WallTile) {
            tile.RotateAngle = 0;
            StorePieces(call, tile.RoomBuildingIds);
        }
        laid[{tile.X, tile.Y}] = tile;
    }
    // All come up before any goes down, so that tiles can change places.
    for (const auto& [place, tile] : laid) PutIntoBag(call, layout[place].MId);
    for (const auto& [place, tile] : laid) {
        // Refuses if the bag has none left, even after all the replaced tiles have come back.
        if (tile.MId) TakeFromBag(call, tile.MId);
        layout[place] = tile;
    }
    text = Write(layout, kind);
}

Endpoints RoomTileEndpoints() {
    return {{"game/room/dressUp", "floorId mGoodsFloorId mGoodsWallpaperId", DressUp},
            {"game/room/dressUpFloor", "floorId jsons:text", Lays(FloorTile)},
            {"game/room/dressUpWall", "floorId jsons:text", Lays(WallTile)},
            {"game/room/dressUpFloorBack", "floorId xPos yPos", TakesUp(FloorTile)},
            {"game/room/dressUpWallBack", "floorId xPos yPos", TakesUp(WallTile)}};
}

}  // namespace standin
