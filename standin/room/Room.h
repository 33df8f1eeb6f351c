// The rules of a player's room that pieces, tiles and new accounts share.
#pragma once
#include "standin/server/Endpoints.h"

namespace standin {

enum GoodsKind { FloorTile = 202, WallTile = 203 };

// The player's floor of that id, or a refusal.
Floor& OwnFloor(Call& call, int id);
// One of these goods leaves the bag for the room, or is refused; and one comes back.
void TakeFromBag(Call& call, int goodsId);
void PutIntoBag(Call& call, int goodsId);
// The piece goes back to the bag with all that stands on it, at any depth.
void StorePiece(Call& call, int pieceId);

// Lays tiles of one kind as the text of a request lists them; the others stay.
void LayTiles(Call& call, Floor& floor, GoodsKind kind, const Json& changes);
Endpoints RoomTileEndpoints();

// What a newcomer finds: windows, a few pieces in their places, and some more in the bag.
void FurnishFirstRoom(Call& call);

}  // namespace standin
