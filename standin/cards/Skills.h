// What the cards of the town deck in effect add to a production.
#pragma once
#include "standin/Call.h"

namespace standin {

enum Skill {
    NoSkill = 0,
    ExpSkill = 1,
    CoinSkill = 2,
    CostumeCraftTime = 4,
    CookingCraftAmount = 5,
    CookingCraftTime = 6,
    FurnitureCraftTime = 8,
    AllCraftTime = 10,
    CookingProductionAmount = 11,
    CookingProductionTime = 12,
    CostumeProductionAmount = 13,
    CostumeProductionTime = 14,
    FurnitureProductionAmount = 15,
    FurnitureProductionTime = 16,
    AllProductionAmount = 17,
    AllProductionTime = 18,
};

// How much `skill`, and `all` with it, take off or add to `base`: percentages of it or plain numbers, as the skill is.
int SkillValue(const Call& call, Skill skill, Skill all, int base, int eventGroup, int cluster);

// The base row of the card at its upper level.
Row BaseOf(const Call& call, const Card& card);

}  // namespace standin
