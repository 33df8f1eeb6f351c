// The layers of room and town: what a ray is asked to hit.
#pragma once

namespace SceneLayer {

inline constexpr int Default = 0;
inline constexpr int Character = 9;
inline constexpr int Ground = 10;
inline constexpr int Building = 11;
inline constexpr int Furniture = 12;
inline constexpr int Grid = 14;
inline constexpr int FurnitureGrid = 15;
inline constexpr int DragBounds = 16;
inline constexpr int PathGround = 19;
inline constexpr int Bridge = 23;
inline constexpr int Road = 24;
inline constexpr int Fitting = 25;
inline constexpr int SecondTap = 26;

constexpr int Mask(int layer) { return int(1u << (layer & 31)); }

}  // namespace SceneLayer
