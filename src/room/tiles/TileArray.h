// The tiles of one surface, for the largest room that there can be: the floor's by X and Y, the walls' by X and side.
#pragma once
#include "room/tiles/FloorWallTile.h"

namespace Tessaly::Room::RoomComponent {

using Tiles = std::vector<Ref<FloorWallTile>>;

struct TileArray {
    int columns = 0, rows = 0;
    Tiles all;  // column by column

    // None outside.
    Ref<FloorWallTile> At(int x, int y) const {
        return x >= 0 && x < columns && y >= 0 && y < rows ? all[x * rows + y] : nullptr;
    }
    // Those inside the room.
    Tiles Enabled() const {
        Tiles inside;
        std::ranges::copy_if(all, std::back_inserter(inside), [](auto& tile) { return tile->IsEnable(); });
        return inside;
    }
};

}  // namespace Tessaly::Room::RoomComponent
