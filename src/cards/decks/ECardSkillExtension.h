// The classes that the kinds of card skills fall into.
#pragma once
#include <array>

#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ::ECardSkillExtension {

// In ascending order.
inline constexpr std::array All = [] {
    using enum ECardSkill;
    return std::array{None,
                      Exp,
                      Coin,
                      CostumeCraftTime,
                      CookingCraftAmount,
                      CookingCraftTime,
                      FurnitureCraftTime,
                      AllCraftTime,
                      CookingProductionAmount,
                      CookingProductionTime,
                      CostumeProductionAmount,
                      CostumeProductionTime,
                      FurnitureProductionAmount,
                      FurnitureProductionTime,
                      AllProductionAmount,
                      AllProductionTime,
                      Event};
}();

Row<ZQ::MCardSkillTarget> MCardSkillTarget(ECardSkill skill);
// It has a row, and that is switched on.
bool IsEnable(ECardSkill skill);
std::string GetIconPath(ECardSkill skill);

bool IsCraft(ECardSkill skill);
// The making of materials, those for costumes excepted.
bool IsProduction(ECardSkill skill);
inline bool IsExp(ECardSkill skill) { return skill == ECardSkill::Exp; }
inline bool IsCoin(ECardSkill skill) { return skill == ECardSkill::Coin; }
// Whether it acts on the crafting of that category.
bool IsEnableCraftSkill(ECardSkill skill, EProductionCategory category);

}  // namespace ZQ::ECardSkillExtension
