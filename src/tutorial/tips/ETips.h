// The features that have tips. A member's number is its row in the table of tips, and its bit in the tutorial's step.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

enum class ETips {
    Divine = 10,
    Album,
    Deck,
    Cooking,
    CharaPresent,
    Friend,
    Challenge,
    Gacha,
    MyRoomDecoration,
    MyRoom,
    CostumeProduction,
    CraftProduction,
    Trophy,
};
DESCRIBED_ENUM(ETips)

}  // namespace ZQ
