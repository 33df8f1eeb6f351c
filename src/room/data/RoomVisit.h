// Whose room the room scene shows next. A visit brings its own copy of the records, so that no later answer changes
// them. It holds until it is ended.
#pragma once
#include <optional>

#include "frame/single/DataController.h"
#include "protocol/TownRecords.h"

namespace ZQ::Room {

enum class RoomOwner { Player, Friend, Npc };

struct RoomVisit {
    RoomOwner owner = RoomOwner::Player;
    std::vector<RoomFurniture> furnitures;  // of the host
    RoomFloor floor;
    Records<PlayerCostumeInfo> costumes;

    bool isViewMode() const { return owner != RoomOwner::Player; }
    bool isNpc() const { return owner == RoomOwner::Npc; }

    static RoomVisit& Current() { return OfRun<RoomVisit>(); }
    // From the answer to "game/friend/visitMyRoom" that has just come; none when that holds no room.
    static std::optional<RoomVisit> OfAnswer();
    static void End() { Current() = {}; }
};

}  // namespace ZQ::Room
