/*
 * Writes a skill's icon, name and value into a row of a list. The overload for a skill record
 * builds on the one for a kind and value, and falls back to Clear when the record has no master
 * row; Fill spreads a list of skills over a list of cells.
 */
#include "cards/widgets/SkillCell.h"

#include "cards/decks/ECardSkillExtension.h"
#include "master/Localized.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Deck::EffectCell {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(SkillCell, Component, FIELDS(iconImg, nameTxt, valueTxt), ACTIONS())

void SkillCell::Set(ECardSkill kind, float value) {
    const auto target = ECardSkillExtension::MCardSkillTarget(kind);
    if (!target) return;
    ImageUtility::LoadAsync(iconImg, ECardSkillExtension::GetIconPath(kind), false, true);
    nameTxt->text = Localized(target->buff_name, value);
    valueTxt->text = Localized(target->buff_value, value);
}

void SkillCell::Set(const MCardSkillInfo& skill, const char* valueKey) {
    if (!skill.mCardSkill) return Clear();
    Set(skill.mCardSkill->skill_target, skill.value);
    // Has to follow the call above, which writes its own value text.
    if (valueKey) valueTxt->text = Localized(valueKey, skill.BuffValue());
}

void SkillCell::Clear() {
    ImageUtility::LoadAsync(iconImg, {}, false, true);
    nameTxt->text = "ー";
    valueTxt->text.clear();
}

void SkillCell::Fill(const std::vector<Ref<SkillCell>>& cells, const std::vector<MCardSkillInfo>& skills) {
    // Runs over the cells: with 3 cells and 1 skill, two are cleared, while skills beyond the last
    // cell are not shown.
    for (std::size_t i = 0; i < cells.size(); ++i)
        i < skills.size() ? cells[i]->Set(skills[i], "IllustCardSkillNumTxt") : cells[i]->Clear();
}

}  // namespace ZQ::Deck::EffectCell
