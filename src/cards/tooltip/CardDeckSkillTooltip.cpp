/*
 * Fills four labels from the master data that Set builds from the card's id. Skills and motion are
 * looked up separately, and whatever the card lacks is shown with the same text for none, so no
 * label keeps words from the card before.
 */
#include "cards/tooltip/CardDeckSkillTooltip.h"

#include "master/Localized.h"

DESCRIBE_LAYOUT(CardDeckSkillTooltip, Component,
                FIELDS(skill1ValueTxt, skill2ValueTxt, motionNameTxt, motionCharaNameTxt), ACTIONS())

static std::string None() { return Localized("DeckSkillToolTipValueNone"); }

void CardDeckSkillTooltip::Set(int cardId, bool isEvolution) {
    MCardId = cardId;
    IsEvolution = isEvolution;
    const MCardInfo master(cardId, 1, 1);
    SetSkill(master);
    SetMotion(master);
}

void CardDeckSkillTooltip::SetSkill(const MCardInfo& master) {
    const auto& skills = master.mCardSkillList;
    skill1ValueTxt->text = skills.empty() ? None() : skills[0].description();
    skill2ValueTxt->text = skills.size() > 1 ? skills[1].description() : None();
}

void CardDeckSkillTooltip::SetMotion(const MCardInfo& master) {
    const auto& motion = master.mMotion;
    // Motion name and character are checked apart, so a motion without a character still shows its
    // name.
    motionNameTxt->text = motion && motion->mCharacterMotion ? Localized(motion->mCharacterMotion->name) : None();
    motionCharaNameTxt->text = motion && motion->mCharacter ? Localized(motion->mCharacter->name) : None();
}
