/*
 * Builds the rows of summed skills and the dialog that previews a deck. The data object picks the
 * player's cards that are in the deck, OnShow joins their skills into one list, and AddRow adds up
 * one kind at a time.
 */
#include "cards/decks/DeckEffectDialog.h"

#include "cards/decks/ECardSkillExtension.h"
#include "cards/decks/IllustCardUtility.h"
#include "content/PlayerState.h"
#include "master/Localized.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(SkillSumList, Nuvo::UI::ChildPanel, FIELDS(pool, skillCell, skillParent), ACTIONS())
DESCRIBE_LAYOUT(DeckEffectDialog, SkillSumList, FIELDS(titleTxt, warningTxt), ACTIONS())

static bool IsOfKind(const MCardSkillInfo& skill, ECardSkill kind) {
    return skill.mCardSkill && skill.mCardSkill->skill_target == kind;
}

void SkillSumList::AddRow(ECardSkill kind, const std::vector<MCardSkillInfo>& skills) {
    const float none = kind == ECardSkill::Event ? 1 : 0;  // an event's are factors: what they have above 1 adds up
    // Event factors 1.2 and 1.3 give 1 + 0.2 + 0.3 = 1.5, whereas other values such as 5 and 10
    // simply give 15. With no matching skill the sum stays at its neutral start.
    float sum = none;
    for (auto& skill : skills)
        if (IsOfKind(skill, kind)) sum += skill.value - none;
    pool->Get(skillCell, skillParent)->Set(kind, sum);
}

DeckEffectDialogData::DeckEffectDialogData(std::string deckName, const std::shared_ptr<PlayerDeckInfo>& deckInfo)
    : DeckName(std::move(deckName)) {
    OverrideSize = {1280, 800};
    if (!deckInfo) return;
    // The cards come in the order of the player's list, not of the slots, which doesn't matter for
    // sums.
    for (auto& card : PlayerState().PlayerCard)
        if (std::ranges::count(deckInfo->MCardIdAry, card->MId) > 0) playerCardInfoAry.push_back(card);
}

void DeckEffectDialog::OnShow() {
    const auto& data = Data<DeckEffectDialogData>();
    titleTxt->text = Localized("DeckEffectDlgDescription", data.DeckName);
    // The warning appears when some town deck is already in force.
    warningTxt->SetActive(IllustCard::IllustCardUtility::EffectTownDeck() != nullptr);

    std::vector<MCardSkillInfo> skills;
    for (auto& card : data.playerCardInfoAry) std::ranges::copy(card->CardSkillList(), std::back_inserter(skills));
    // Rows of an earlier showing must go first, or the new ones would be added to them.
    pool->CleanAll();
    for (auto kind : ECardSkillExtension::All)
        if (std::ranges::any_of(skills, [kind](auto& skill) { return IsOfKind(skill, kind); })) AddRow(kind, skills);
}

}  // namespace ZQ::Deck
