// The player's cards by their kind, for whoever looks up many. A snapshot: later answers don't change it.
#pragma once
#include <unordered_map>

#include "content/PlayerState.h"

namespace ZQ {

class OwnedCards {
  public:
    OwnedCards() {
        for (auto& card : PlayerState().PlayerCard) first.try_emplace(card->MId, card);
    }
    bool Has(int mCardId) const { return first.contains(mCardId); }
    // The first of that kind, or none.
    std::shared_ptr<PlayerCardInfo> Find(int mCardId) const {
        const auto found = first.find(mCardId);
        return found == first.end() ? nullptr : found->second;
    }

  private:
    std::unordered_map<int, std::shared_ptr<PlayerCardInfo>> first;
};

}  // namespace ZQ
