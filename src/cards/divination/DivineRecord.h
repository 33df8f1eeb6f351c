// What follows from the server's record of a divination: its cards, its outcome, its words and its gifts.
#pragma once
#include "content/ZQResource.h"
#include "protocol/CardRecords.h"
#include "protocol/EventRecords.h"

namespace ZQ::DivineRecord {

// Those that the player still owns, in the order of the player's cards.
std::vector<std::shared_ptr<PlayerCardInfo>> Cards(const PlayerCardDivineInfo& self);
Row<MDivine> Result(const PlayerCardDivineInfo& self);
// The same for one record whenever it is asked for.
std::string Message(const PlayerCardDivineInfo& self);
std::vector<ZQResource> Rewards(const PlayerCardDivineInfo& self);
bool CanDivineNext(const PlayerCardDivineInfo& self);

}  // namespace ZQ::DivineRecord
