/*
 * Builds a friend's visit from the shared answer, using its first floor and copying each piece by
 * value.
 */
#include "room/data/RoomVisit.h"

#include "frame/log/GDebug.h"
#include "protocol/GameModel.h"

namespace ZQ::Room {

std::optional<RoomVisit> RoomVisit::OfAnswer() {
    const auto& answer = *API::ZQGameModel::GetInstance()->ApiInfo;
    if (answer.PlayerRoomFloor.empty()) {
        GDebug::Error.Log(" Errro null ZQGameModel.GetInstance().ApiInfo.PlayerRoomFloor ");
        return std::nullopt;
    }
    // The values follow the order of the fields; the furniture starts empty and is filled below.
    RoomVisit visit{RoomOwner::Friend, {}, **answer.PlayerRoomFloor.begin(), answer.PlayerCharacterClothes};
    for (const auto& piece : answer.PlayerRoomBuilding) visit.furnitures.push_back(*piece);
    return visit;
}

}  // namespace ZQ::Room
