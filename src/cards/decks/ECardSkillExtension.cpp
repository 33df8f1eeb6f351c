/*
 * Sorts the kinds of card skills into groups by fixed lists, and finds a kind's master row by its
 * enum number. A new kind belongs to no group until it is entered in the lists here.
 */
#include "cards/decks/ECardSkillExtension.h"

#include "content/ImagePathFactory.h"
#include "master/IMasterDataManager.h"

namespace ZQ::ECardSkillExtension {

using enum ECardSkill;

static bool IsAmong(ECardSkill skill, std::initializer_list<ECardSkill> kinds) {
    return std::ranges::find(kinds, skill) != kinds.end();
}

Row<ZQ::MCardSkillTarget> MCardSkillTarget(ECardSkill skill) {
    // The enum's number is the row's key, so renumbering the enum would fetch other rows.
    return Lumeria::IMaster::IMasterDataManager::Get<ZQ::MCardSkillTarget>(int(skill));
}

bool IsEnable(ECardSkill skill) {
    const auto row = MCardSkillTarget(skill);
    // The row is tested first, so a kind without one counts as switched off.
    return row && row->is_enable;
}

std::string GetIconPath(ECardSkill skill) { return ImagePathFactory::GetCardSkillIconPath(skill); }

bool IsCraft(ECardSkill skill) {
    return IsAmong(skill, {CostumeCraftTime, CookingCraftAmount, CookingCraftTime, FurnitureCraftTime, AllCraftTime});
}

bool IsProduction(ECardSkill skill) {
    return IsAmong(skill, {CookingProductionAmount, CookingProductionTime, FurnitureProductionAmount,
                           FurnitureProductionTime, AllProductionAmount, AllProductionTime});
}

bool IsEnableCraftSkill(ECardSkill skill, EProductionCategory category) {
    // These two hold for whatever category is passed, even one that the switch does not name,
    // although IsCraft leaves Exp out.
    if (IsAmong(skill, {Exp, AllCraftTime})) return true;
    switch (category) {
        case EProductionCategory::Costume:
            return skill == CostumeCraftTime;
        case EProductionCategory::Furniture:
            return skill == FurnitureCraftTime;
        case EProductionCategory::Cooking:
            return IsAmong(skill, {CookingCraftAmount, CookingCraftTime});
        default:
            return false;
    }
}

}  // namespace ZQ::ECardSkillExtension
