/*
 * Condenses several skills of one kind into the texts and icon of a single line. Name, icon and
 * value type come from the first skill, and only the values are added up.
 */
#include "cards/decks/DeckEffectItemData.h"

#include "cards/decks/ECardSkillExtension.h"
#include "master/Localized.h"

namespace ZQ {

DeckEffectItemData::DeckEffectItemData(const std::vector<MCardSkillInfo>& skillInfos) {
    constexpr int Rate = 2;
    // An empty list throws here. The first skill must also have its master row, which is read
    // without a check.
    const MCardSkillInfo& first = skillInfos.at(0);
    BuffName = first.BuffName();
    ValueType = first.mCardSkill->effect_value_type;
    IconPath = ECardSkillExtension::GetIconPath(first.mCardSkill->skill_target);
    float sum = 0;
    for (auto& skill : skillInfos) sum += skill.value;
    const ECardSkill kind = first.mCardSkill->skill_target;
    const bool isBonus = ECardSkillExtension::IsExp(kind) || ECardSkillExtension::IsCoin(kind);
    // The value type decides first; whether the kind is a bonus matters only for rates.
    ValueStr = Localized(ValueType != Rate ? "ProductionSkillInfoForValue"
                         : isBonus         ? "ProductionBonusSkill"
                                           : "ProductionShorteningSkill",
                         sum);
}

}  // namespace ZQ
