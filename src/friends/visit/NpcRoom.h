// The room of the friend whom everybody has. It comes from a file of the content, not from the server.
#pragma once
#include "room/data/RoomVisit.h"

namespace ZQ::Friend {

struct Npc_Json {
    std::vector<RoomFurniture> PlayerRoomBuilding;
    std::vector<RoomFloor> PlayerRoomFloor;
    DESCRIBED
};

// Bare, with a line in the log, when the file is missing or cannot be read.
Room::RoomVisit NpcRoom();

}  // namespace ZQ::Friend
