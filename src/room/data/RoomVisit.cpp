#include "room/data/RoomVisit.h"

#include "frame/GDebug.h"
#include "protocol/GameModel.h"

namespace ZQ::Room {

void RoomVisit::BeginWithFriend() {
    RoomVisit visit{RoomOwner::Friend};
    const auto& answer = *API::ZQGameModel::GetInstance()->ApiInfo;
    for (const auto& piece : answer.PlayerRoomBuilding) visit.furnitures.push_back(*piece);
    if (answer.PlayerRoomFloor.empty())
        GDebug::Error.Log(" Errro null ZQGameModel.GetInstance().ApiInfo.PlayerRoomFloor ");
    else
        visit.floor = **answer.PlayerRoomFloor.begin();
    Current() = std::move(visit);
}

}  // namespace ZQ::Room
