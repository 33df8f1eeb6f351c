// What the badges of achievements and news compare with.
#pragma once
#include <cstdint>

#include "frame/records/SJson.h"

namespace ZQ {

struct PersistentUserBadgeInfo : SJson<PersistentUserBadgeInfo> {
    struct Achievement {
        int DailyClearCount = 0, WeeklyClearCount = 0, AllClearCount = 0;
        DESCRIBED
    };
    struct Information {
        std::int64_t LastNotificationAt = 0;  // of the latest news when the player last opened them
        DESCRIBED
    };
    Achievement achievement;
    Information information;
    DESCRIBED
};

}  // namespace ZQ
