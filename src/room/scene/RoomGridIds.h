// The room's grids. It lies on y = 0 from the origin along x and z, and its two walls meet above the origin.
#pragma once

namespace ZQ::Room {

inline constexpr float ROOM_NODE_SIZE = 0.25f;
inline constexpr int CellsToAUnit = 4;

// Ids. The right wall stands on x = 0 and counts its rows from the top, the left one on z = 0 and from the floor.
inline constexpr int FloorGrid = 0, RightWallGrid = 1, LeftWallGrid = 2;
// Area types.
inline constexpr int FloorArea = 0, WallArea = 1, TopArea = 99;

}  // namespace ZQ::Room
