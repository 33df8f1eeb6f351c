/*
 * Fills the rows with a card's skills and shows a picture for each row left over.
 */
#include "cards/decks/IllustCardSkillToolTip.h"

#include "cards/decks/DeckDataController.h"

namespace ZQ::IllustCard {

DESCRIBE_LAYOUT(IllustCardSkillToolTip, Component, FIELDS(rows, noSkillImgs), ACTIONS())

void IllustCardSkillToolTip::Set(const MCardInfo& card) {
    const auto skills = DeckDataController::Instance().SkillsOf(card);
    // With one skill, row 0 is filled and row 1 shows its picture.
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const bool hasSkill = i < skills.size();
        rows[i]->node->SetActive(hasSkill);
        noSkillImgs.at(i)->SetActive(!hasSkill);
        if (hasSkill) rows[i]->Set(skills[i]);
    }
}

}  // namespace ZQ::IllustCard
