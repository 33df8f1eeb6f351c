// The names and measures that all of the layout engine shares. Its world is a canvas whose unit is a pixel of the
// interface's camera and whose origin is the middle of the screen; a smaller z is nearer.
#pragma once
#include <cstdint>

#include "engine/core/Math.h"

namespace OrvelUI {

using engine::Color;
using engine::Vec2;
using engine::Vec3;
using Uint = std::uint32_t;

inline constexpr char TAG[] = "OrvelUI", DEFAULT_UI[] = "ui";
inline constexpr char JSON_FOLDER[] = "Json/", ATLAS_FOLDER[] = "Atlas/", IMAGE_FOLDER[] = "Image/";

// Pixels of the camera to a pixel of a layout, which is made for a height of 1080.
float ScreenSizeFactor();
Vec2 CameraSize();

inline Vec2 Flat(Vec3 v) { return {v.x, v.y}; }
inline Vec3 PxToWorldOffset(Vec2 px) { return {px.x, px.y, 0}; }
// Towards the camera.
inline Vec3 DepthOffset(float zAmountPx) { return {0, 0, -zAmountPx}; }

// Where an anchor lies in a box of this size, from the box's middle. The anchors run from 1, top left, to 9, bottom
// right; any other is the middle.
Vec2 AnchorPoint(int anchor, Vec2 size);

// A box whose middle is moved from the middle of the screen, in pixels.
struct CoordSpace {
    Vec2 offset, size;
    static CoordSpace Screen() { return {{}, CameraSize()}; }
    bool operator==(const CoordSpace&) const = default;
};

}  // namespace OrvelUI
