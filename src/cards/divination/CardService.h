// Finds the player's card for a card of the tables, and the latest divination.
#pragma once
#include "protocol/CardRecords.h"
#include "protocol/EventRecords.h"

namespace ZQ {

struct CardService {
    // The first one of that kind; none, and 0, when the player has none.
    static std::shared_ptr<PlayerCardInfo> ToCardInfo(int mCardId);
    static int ToCardInfoId(int mCardId);

    // The one that ends last; none before the first.
    static std::shared_ptr<PlayerCardDivineInfo> MostRecentDivineInfo();
    // The player may ask for a new one.
    static bool CanDivine();
};

}  // namespace ZQ
