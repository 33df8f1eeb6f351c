/*
 * Fits the rim, its corner and the ground to a room's size, by position and scale alone.
 */
#include "room/scene/RoomBorder.h"

#include "room/scene/RoomGridIds.h"

namespace ZQ::Room {

DESCRIBE_LAYOUT(RoomBorder, Component, FIELDS(horizontal, vertical, middle, area), ACTIONS())

void RoomBorder::SetSize(int size) {
    constexpr float cornerOffset = 1.47f;
    // Size 12 gives 12 / 3 - 1 = 3 tiles of rim a side; the corner piece supplies the fourth.
    const float s = float(size), tiles = float(size / 3 - 1);
    horizontal->SetLocalPosition({s + ROOM_NODE_SIZE, 0, 0});
    horizontal->SetLocalScale({-tiles, 1, 1});
    vertical->SetLocalPosition({0, 0, s + ROOM_NODE_SIZE});
    vertical->SetLocalScale({tiles, 1, 1});
    middle->SetLocalPosition({s + cornerOffset, 0, s + cornerOffset});
    area->SetLocalScale({s, 1, s});
}

}  // namespace ZQ::Room
