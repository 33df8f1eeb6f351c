// Which cards the player has looked at. The others wear a badge.
#pragma once
#include <vector>

#include "frame/records/SJson.h"

namespace ZQ::PersistentUser {

struct IllustCardNewBadge : SJson<IllustCardNewBadge> {
    std::vector<int> CheckCardIds;
    DESCRIBED

    static bool IsNewBadge(int mCardId);
    static bool CheckIds(const std::vector<int>& mCardIds);
};

}  // namespace ZQ::PersistentUser
