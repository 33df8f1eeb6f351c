// The tiles of a room's floor and walls, which its record holds as two texts.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

// One tile that differs from the default.
struct FloorWallTileInfo {
    int MId = 0;          // goods; 0 stands for the default of that surface
    int X = 0, Y = 0;     // on the walls Y is the side
    int RotateAngle = 0;  // degrees; of floor tiles only
    DESCRIBED
};

// A text that is empty or cannot be read holds no tiles.
std::vector<FloorWallTileInfo> ReadTiles(std::string_view text);

}  // namespace ZQ
