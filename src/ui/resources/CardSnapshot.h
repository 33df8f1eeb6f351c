// The player's cards as they were before a request, to tell what it has changed.
#pragma once
#include <optional>
#include <vector>

#include "engine/core/Ref.h"
#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ {

struct CardSnapshot {
    struct Card {
        int ID, MId, UpperLevel;
    };
    static CardSnapshot Take();
    const Card* Find(int playerCardId) const;
    bool HasMaster(int mCardId) const;
    std::vector<Card> cards;
};

}  // namespace ZQ
