/*
 * Builds the NPC's room from a JSON asset whose name comes from the localized texts, so it can
 * differ by language. ReadRoomFile turns each failure it handles into a log line and null, and
 * NpcRoom then returns a visit that has an owner and nothing else.
 */
#include "friends/visit/NpcRoom.h"

#include "content/Res.h"
#include "frame/json/Json.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"

namespace ZQ::Friend {

DESCRIBE(Npc_Json, PlayerRoomBuilding, PlayerRoomFloor)

static std::shared_ptr<Npc_Json> ReadRoomFile() {
    const auto asset = Nuvo::Res::Load<Nuvo::TextAsset>("Json/NPC/" + Localized("NPCRoomJsonName") + ".json");
    if (!asset) {
        GDebug::Error.Log("npc json doesn't exist.");
        return nullptr;
    }
    try {
        // A null result and a runtime_error both go on to the log line below.
        if (auto room = GameEngine::GameJson::Json::ToObject<Npc_Json>(asset->bytes)) return room;
    } catch (const std::runtime_error&) {
    }
    GDebug::Error.Log("Npc_Json doesn't exist.");
    return nullptr;
}

Room::RoomVisit NpcRoom() {
    Room::RoomVisit visit{Room::RoomOwner::Npc};
    const auto file = ReadRoomFile();
    if (!file) return visit;
    visit.furnitures = file->PlayerRoomBuilding;
    // Only the first floor is used; without one the furniture is still kept.
    if (file->PlayerRoomFloor.empty())
        GDebug::Error.Log("The NPC's room has no floor.");
    else
        visit.floor = file->PlayerRoomFloor.front();
    return visit;
}

}  // namespace ZQ::Friend
