// What the player's cards bring with them.
#pragma once
#include <memory>
#include <vector>

#include "protocol/CardRecords.h"

namespace ZQ::IllustCard {

struct IllustCardUtility {
    // The cards on show in the player's profile; none before the server has named them.
    static std::shared_ptr<PlayerDeckInfo> AppealDeck();
    // The titles that the player's cards have brought, each once, in the order of their ids.
    static std::vector<int> GetPlayerTitleIds();
};

}  // namespace ZQ::IllustCard
