// What the server keeps of a player's gachas and events.
#pragma once
#include <set>

#include "standin/Records.h"

namespace standin {

// The player's counters of one event item. StepCount: all steps whose rewards were claimed, over all laps.
struct EventStep {
    int ID = 0, MEventItemId = 0, Count = 0, TotalCount = 0, Step = 1, StepCount = 0;
    Time CreatedAt = 0;
    KEYS(EventStep, ID, MEventItemId, Count, TotalCount, Step, StepCount, CreatedAt)
};

struct GachaProgress {
    int LastSettingId = 0, Cards = 0;
    std::map<int, Time> DiscountUsedAt;  // by cost
    KEYS(GachaProgress, LastSettingId, Cards, DiscountUsedAt)
};

struct GachaLedger {
    std::map<int, GachaProgress> Gachas;       // by gacha
    std::map<int, int> Exchanges;              // by row of the events' shops
    std::map<int, std::set<int>> DrawnPrizes;  // by box
    KEYS(GachaLedger, Gachas, Exchanges, DrawnPrizes)
};

}  // namespace standin
