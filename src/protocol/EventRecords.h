// Records of gachas, events, the shop, divination and news.
#pragma once
#include "protocol/Records.h"

namespace ZQ {

// When a discount was last used.
struct GachaCostDiscount {
    int MGachaCostId = 0;
    std::int64_t LastGachaEndAt = 0;
    DESCRIBED
};

// Where the player stands with one gacha.
struct GachaStatus {
    int MGachaId = 0, MGachaSettingId = 0, TotalCount = 0;
    Records<GachaCostDiscount> GachaCostDiscounts;
    DESCRIBED
};

struct GachaFailInfo {
    DESCRIBED
};
struct GachaBonusFailInfo {
    DESCRIBED
};

// One fortune telling: the cards that were drawn, and what they mean.
struct PlayerCardDivineInfo {
    int ID = 0;
    std::string CardIds;                     // of the player's cards, with commas between them
    std::int64_t CreateAt = 0, EndTime = 0;  // after EndTime the player may ask again
    bool IsReceive = false;
    int MDivineId = 0;
    DESCRIBED
};

}  // namespace ZQ

// How many of an event's items the player has, and how far they led.
struct EventStepInfo {
    int ID = 0, MEventItemId = 0;
    int Count = 0, TotalCount = 0;  // now, and in the whole event
    int Step = 0, StepCount = 0;
    std::int64_t CreatedAt = 0;
    DESCRIBED
};

// How often an offer of an event's shop was taken.
struct EventShopLimitCountInfo {
    int MEventShopId = 0, Count = 0;
    DESCRIBED
};

// The prizes that are left in a box, or that were drawn from it.
struct EventBoxGachaInfo {
    int MEventBoxGachaId = 0;
    List<int> MEventBoxGachaDeckIds;
    DESCRIBED
};

namespace ZQ::Shop {

// How often the player took an offer of the shop.
struct BuyCountInfo {
    int Count = 0, MShopId = 0;
    DESCRIBED
};

// How often the player bought a product of the store.
struct PaymentCountInfo {
    int mShopProductId = 0, Count = 0;
    DESCRIBED
};

// What the player may spend in a month (negative: no limit), and has spent.
struct ChargeLimitInfo {
    int ChargeLimit = 0, MonthlyCharge = 0;
    DESCRIBED
};

}  // namespace ZQ::Shop

// A notice of the operator.
struct SysNotificationInfo {
    int ID = 0;
    std::string Content;
    std::int64_t CreatedAt = 0, EndTime = 0;
    std::string Image;  // an address; empty for none
    int Index = 0;      // the largest comes first
    std::string LinkUrl;
    int NotificationType = 0;
    std::int64_t StartAt = 0;
    std::string Title;  // a text key
    DESCRIBED
};
