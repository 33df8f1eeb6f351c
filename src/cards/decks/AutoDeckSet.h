// Chooses the best cards for the deck that is shown.
#pragma once
#include <vector>

#include "engine/core/Describe.h"

namespace ZQ::Deck {

enum class EDeckSkillCategory {
    Cook = 1,
    Furniture = 2,
    Costume = 3,
    CookMaterial = 4,
    FurnitureMaterial = 5,
    CostumeMaterial = 6,
    Coin = 7,
    Exp = 8,
    Event = 90,
};
DESCRIBED_ENUM(EDeckSkillCategory)

struct AutoDeckSet {
    static constexpr std::size_t Slots = 4;

    // First the cards whose skills fit; a town deck is then filled up with others. Slots that are left hold 0.
    static AutoDeckSet For(EDeckSkillCategory category);

    std::vector<int> mCardIds, upperLevels;
};

}  // namespace ZQ::Deck
