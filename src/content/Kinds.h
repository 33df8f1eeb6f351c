// Kinds that choose a picture or a text without a row of their own.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

// The ids of coins and of diamonds; paid diamonds and free ones are kept apart.
enum class ECoinType { None = 0, PumoCoin = 1, GachaPoint = 2 };
DESCRIBED_ENUM(ECoinType)
enum class EDiamondType { Charge = 1, Free = 2 };
DESCRIBED_ENUM(EDiamondType)

// A furniture tab's icon: chosen, not chosen, or in a mission.
enum class EFurnitureTypeIcon { None = 0, ON = 1, OFF = 2, MISSION = 3 };

// The crowns of the friend ranking.
enum class EFriendRanking { GOLD = 0, SILVER = 1, BRONZE = 2, BROWN = 3, MAX = 4 };

// The frames around what is being made in the town.
enum class CreatingItemCategory {
    COOK = 0,
    COSTUME = 1,
    FURNITURE = 2,
    COOK_MATERIAL = 3,
    COSTUME_MATERIAL = 4,
    FURNITURE_MATERIAL = 5
};

}  // namespace ZQ
