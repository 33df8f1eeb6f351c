// Small questions about a resource: all ids of a kind, the amount with its unit, how much the player has.
#pragma once
#include <string>
#include <vector>

#include "content/Kinds.h"
#include "master/Enums.h"

namespace ZQ {

class ResId {
  public:
    // Ascending.
    static std::vector<int> Get(EResourceType mType);
};

class ResUnit {
  public:
    // "3 sheets". With a colour code the amount itself stands out.
    static std::string Get(EResourceType resType, int mId, int amount, bool isColorCode = false);
    static std::string Get(int resType, int mId, int amount, bool isColorCode = false) {
        return Get(EResourceType(resType), mId, amount, isColorCode);
    }
};

class ResUtility {
  public:
    static bool IsDiamond(EResourceType resType) { return resType == EResourceType::Diamond; }
    // Whether it is the one kind of diamond.
    static bool IsDiamond(EResourceType resType, int mId, EDiamondType diaType);
    // Of paid diamonds those alone; of free ones, all that can be spent.
    static int GetHaveAmount(EResourceType res_type, int res_id);
    // What goods, materials and recipes belong to; None for anything else.
    static EProductionCategory CategoryOf(EResourceType resourceType, int resId);
    // The player rank from which on a material can be produced, or a recipe used; 0 for anything else.
    static int UnlockRank(EResourceType resourceType, int resId);
};

}  // namespace ZQ
