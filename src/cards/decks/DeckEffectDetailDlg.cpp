/*
 * Sums up a deck's skills in rows, one for each enabled kind. The data object gathers the skills
 * of all cards in the deck when it is built, and OnShow turns them into rows through AddRow.
 */
#include "cards/decks/DeckEffectDetailDlg.h"

#include "cards/decks/DeckDataController.h"
#include "cards/decks/ECardSkillExtension.h"
#include "cards/divination/CardService.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(DeckEffectDetailDlg, SkillSumList, FIELDS(), ACTIONS())

DeckEffectDetailDlgData::DeckEffectDetailDlgData(std::shared_ptr<PlayerDeckInfo> deck) : deckInfo(std::move(deck)) {
    isEventDeck = deckInfo && deckInfo->DeckType == EDeckType::Event;
    OverrideSize = isEventDeck ? engine::Vec2{1000, 560} : engine::Vec2{1760, 800};
    if (!deckInfo) return;
    // Ids for which no card info is found add nothing.
    for (int mCardId : deckInfo->MCardIdAry)
        if (const auto card = CardService::ToCardInfo(mCardId))
            std::ranges::copy(Decks().SkillsOf(card->Master()), std::back_inserter(skillInfoAry));
}

void DeckEffectDetailDlg::OnShow() {
    const auto& data = Data<DeckEffectDetailDlgData>();
    pool->CleanAll();
    for (auto kind : ECardSkillExtension::All)
        if ((kind == ECardSkill::Event) == data.isEventDeck && ECardSkillExtension::IsEnable(kind))
            AddRow(kind, data.skillInfoAry);
}

}  // namespace ZQ::Deck
