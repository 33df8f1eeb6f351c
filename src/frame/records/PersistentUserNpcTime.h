// When the player last did something for the friend who is no player.
#pragma once
#include "frame/records/SJson.h"

namespace ZQ {

struct PersistentUserNpcTime : SJson<PersistentUserNpcTime> {
    std::string NpcLikeActionDate, NpcHelpActionDate;  // UTC, as GameTime::Utc::ToDateTime reads it; empty for never
    DESCRIBED

    static bool SetNpcLikeDate();
    static bool SetNpcHelpDate();
};

}  // namespace ZQ
