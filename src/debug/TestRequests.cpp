/*
 * Fills in the player for requests that need one, so that the tools pass only what they want to
 * change.
 */
#include "debug/TestRequests.h"

#include "content/PlayerState.h"
#include "frame/records/PersistentUserAuthInfo.h"

namespace ZQ::APIDebug {

void PlayerRequest::InitParams(const API::ApiArgs& args) {
    AddParameter("playerUuid", Uuid());
    ZQApiLogic::InitParams(args);
}

std::string PlayerRequest::Uuid() const { return PlayerProfile().Uuid; }

std::string AddPlayerPresent::Uuid() const { return PersistentUserAuthInfo::DB().Uuid; }

void DebugTimeOffset::InitParams(const API::ApiArgs& args) {
    // The ten values follow the order of the names in updatePlayer, with the offset last; another
    // order would pair them with the wrong names.
    const auto& p = PlayerProfile();
    DebugUpdatePlayer::InitParams({p.Uuid, p.Coin, p.GachaPoint, p.Diamond, p.FreeDiamond, p.Rank, p.Exp,
                                   p.LastLoginBonusAt, p.LastLoginAt, args.at(0)});
}

}  // namespace ZQ::APIDebug
