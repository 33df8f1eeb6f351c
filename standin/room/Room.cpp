// Pieces of furniture and the room's size. Places are the client's business, since some pieces may overlap.
#include "standin/room/Room.h"

#include <algorithm>

#include "standin/Holdings.h"

namespace standin {

Floor& OwnFloor(Call& call, int id) { return Need(call.player.PlayerRoomFloor, &Floor::ID, id, RequestParamError); }

// Only RemainderCount falls. Count stays as it is and serves PutIntoBag as the upper limit.
void TakeFromBag(Call& call, int goodsId) {
    Goods* goods = Find(call.player.PlayerGoodsBox, &Goods::MId, goodsId);
    if (!goods || goods->RemainderCount < 1)
        throw Refused{RoomBuildingCountLack, "none of goods " + std::to_string(goodsId) + " is left in the bag"};
    --goods->RemainderCount;
}

// Goods without an entry in the box are passed over. With 2 of 2 already in the bag, the number
// stays 2.
void PutIntoBag(Call& call, int goodsId) {
    if (Goods* goods = Find(call.player.PlayerGoodsBox, &Goods::MId, goodsId))
        goods->RemainderCount = std::min(goods->RemainderCount + 1, goods->Count);
}

// Erases the piece first and then looks for pieces that name it as their parent. The search starts
// anew each time, since every nested call changes the vector and pointers into it do not survive
// that. If B stands on A and C on B, storing A erases A, B and C in that order. Each call removes
// a piece, so even a ring of parents comes to an end.
void StorePiece(Call& call, int pieceId) {
    std::vector<Furniture>& pieces = call.player.PlayerRoomBuilding;
    // An unknown id is refused here, before the bag or the room has changed.
    PutIntoBag(call, Need(pieces, &Furniture::ID, pieceId, RequestParamError).MGoodsId);
    std::erase_if(pieces, [&](const Furniture& piece) { return piece.ID == pieceId; });
    while (const Furniture* carried = Find(pieces, &Furniture::DbParentId, pieceId)) StorePiece(call, carried->ID);
}

// Every answer about the room carries all of it.
static void ShowRoom(Call& call) { call.shown.insert({"PlayerRoomBuilding", "PlayerRoomFloor", "PlayerGoodsBox"}); }

// A table carries small things; what carries all takes whatever does not hang.
static bool CanCarry(const Row& below, const Row& piece) {
    const std::string &carries = below.Text("furniture_up_set"), &goes = piece.Text("furniture_attribute");
    if (below.Text("furniture_attribute") != "Floor") return false;
    return (carries == "Table" && goes == "Table") || (carries == "All" && goes != "Wall");
}

// Parent 0 means that the piece stands on no other. Otherwise the parent must exist, be able to
// carry the piece, and not rest on it, directly or through others.
static void CheckParent(Call& call, const Furniture& piece) {
    if (piece.DbParentId == 0) return;
    std::vector<Furniture>& pieces = call.player.PlayerRoomBuilding;
    const Furniture& parent = Need(pieces, &Furniture::ID, piece.DbParentId, RequestParamError);
    const Row below = call.Need("goods", parent.MGoodsId);
    if (!CanCarry(below, call.Need("goods", piece.MGoodsId)))
        throw Refused{RequestParamError, "that piece cannot carry this one"};
    // The step limit ends the walk if stored pieces form a ring that this piece is not part of:
    // among 3 pieces, the fourth step is refused.
    std::size_t steps = 0;
    for (const Furniture* under = &parent; under; under = Find(pieces, &Furniture::ID, under->DbParentId))
        if (under->ID == piece.ID || ++steps > pieces.size())
            throw Refused{RequestParamError, "a piece cannot stand on itself"};
}

// The fields are set before the check because CheckParent reads the parent from the piece. When B
// stands on A and A is moved onto B, the walk meets B, then A, and refuses.
static void Pose(Call& call, Furniture& piece) {
    piece.PosX = call.Int("posX");
    piece.PosY = call.Int("posY");
    piece.PosZ = call.Int("posZ");
    piece.RotateAngle = call.Int("rotateAngle");
    piece.DbParentId = call.Int("parentId");
    CheckParent(call, piece);
}

static void SetBuilding(Call& call) {
    const Floor& floor = OwnFloor(call, call.Int("playerFloorId"));
    const Row goods = call.Need("goods", call.Int("mGoodsId"));
    // Tiles have a type of their own and are laid by LayTiles, which keeps them in the floor's
    // text and not among the pieces.
    if (goods.Int("category") != Furnishing || goods.Int("type") == FloorTile || goods.Int("type") == WallTile)
        throw Refused{ResourceTypeError, "that is no piece of furniture"};
    // With a limit of 50, a piece is let in while 49 stand there and refused at 50.
    if (std::ssize(call.player.PlayerRoomBuilding) >=
        call.Need("room_floor", floor.MRoomFloorId).Int("max_furniture_count"))
        throw Refused{RoomMaxFurnitureCount, "the room is full"};
    TakeFromBag(call, goods.Id());
    Furniture piece{call.world.NewId(), floor.ID, goods.Id(), goods.Int("type")};
    // Posed before it joins the list, so a piece with a refused parent never stands in the room.
    Pose(call, piece);
    call.player.PlayerRoomBuilding.push_back(piece);
    call.results["PlayerRoomBuildingId"] = piece.ID;
}

static void Move(Call& call) {
    Pose(call,
         Need(call.player.PlayerRoomBuilding, &Furniture::ID, call.Int("playerRoomBuildingId"), RequestParamError));
}

static void BackAllToBag(Call& call) {
    // The list is emptied first and its old content walked through. Nothing stays behind to be
    // carried, so StorePiece and its search for children are not needed.
    for (const Furniture& piece : std::exchange(call.player.PlayerRoomBuilding, {})) PutIntoBag(call, piece.MGoodsId);
}

static void Expand(Call& call) {
    Floor& floor = OwnFloor(call, call.Int("floorId"));
    // Room sizes form a chain, each row naming the next. Where the next id has no row, the room
    // cannot grow further and the refusal is RoomExpendCountLimit.
    const int nextId = call.Need("room_floor", floor.MRoomFloorId).Int("next_m_room_floor_id");
    const Row next = call.Need("room_floor", nextId, RoomExpendCountLimit);
    const std::vector<int> read = Numbers(call.player.PlayerStoryMemory.ReadMainMStoryIds);
    // Story 0 means that the size asks for none.
    if (const int story = next.Int("need_read_m_story_id"); story && !std::count(read.begin(), read.end(), story))
        throw Refused{RoomNeedMainStory, "story " + std::to_string(story) + " comes first"};
    // Paid only after both checks, so that a size which does not exist or is still closed costs
    // nothing.
    TakeDiamonds(call, next.Int("free_dia_cost"));
    floor.MRoomFloorId = next.Id();
    floor.Length = next.Int("length");
    floor.Height = next.Int("height");
}

Endpoints RoomEndpoints() {
    Endpoints all = RoomTileEndpoints();
    all.insert(all.end(),
               {{"game/room/queryRoom", "", [](Call&) {}},
                {"game/room/queryBag", "", [](Call&) {}},
                {"game/room/setBuilding", "mGoodsId playerFloorId posX posY posZ rotateAngle parentId", SetBuilding},
                {"game/room/move", "playerRoomBuildingId posX posY posZ rotateAngle parentId", Move},
                {"game/room/backToBag", "playerRoomBuildingId",
                 [](Call& call) { StorePiece(call, call.Int("playerRoomBuildingId")); }},
                {"game/room/backAllToBag", "", BackAllToBag},
                {"game/room/expend", "floorId", Expand}});
    // Wraps every endpoint, those of the tiles included. The capture copies the old function
    // before the new one replaces it; otherwise the wrapper would call itself. An act that throws
    // skips ShowRoom.
    for (Endpoint& endpoint : all)
        endpoint.act = [act = endpoint.act](Call& call) {
            act(call);
            ShowRoom(call);
        };
    return all;
}

}  // namespace standin
