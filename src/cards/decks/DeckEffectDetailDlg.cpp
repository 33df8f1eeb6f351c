#include "cards/decks/DeckEffectDetailDlg.h"

#include "cards/decks/ECardSkillExtension.h"
#include "cards/decks/IllustCardUtility.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(DeckEffectDetailDlg, SkillSumList, FIELDS(), ACTIONS())

DeckEffectDetailDlgData::DeckEffectDetailDlgData(std::shared_ptr<PlayerDeckInfo> deck) : deckInfo(std::move(deck)) {
    OverrideSize = {1760, 800};
    if (deckInfo) skillInfoAry = IllustCard::IllustCardUtility::SkillsOf(*deckInfo);
}

void DeckEffectDetailDlg::OnShow() {
    pool->CleanAll();
    for (auto kind : ECardSkillExtension::All)
        if (kind != ECardSkill::Event && ECardSkillExtension::IsEnable(kind))
            AddRow(kind, Data<DeckEffectDetailDlgData>().skillInfoAry);
}

}  // namespace ZQ::Deck
