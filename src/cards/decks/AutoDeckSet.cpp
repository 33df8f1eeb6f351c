/*
 * Picks up to four of the player's cards for the deck on show. Pool ranks the cards that are free
 * to use, then one of two steps adapts that ranking: an event deck drops cards without a skill for
 * an open event, while a town deck only moves fitting cards to the front. For copies the first
 * cards into the slots. It reads the deck from DeckDataController, so the selection there must be
 * set beforehand.
 */
#include "cards/decks/AutoDeckSet.h"

#include <set>

#include "cards/decks/DeckDataController.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/events/EventUtility.h"
#include "content/PlayerState.h"

namespace ZQ::Deck {

using IllustCard::IllustCardUtility;
using IllustCard::OwnedCard;

DESCRIBE_ENUM(EDeckSkillCategory, Cook, Furniture, Costume, CookMaterial, FurnitureMaterial, CostumeMaterial, Coin, Exp,
              Event)

static std::set<ECardSkill> KindsOf(EDeckSkillCategory category) {
    using enum ECardSkill;
    // Only town decks use these kinds; for an event deck the category makes no difference to the
    // choice.
    switch (category) {
        case EDeckSkillCategory::Cook:
            return {CookingCraftAmount, CookingCraftTime};
        case EDeckSkillCategory::Furniture:
            return {FurnitureCraftTime};
        case EDeckSkillCategory::Costume:
            return {CostumeCraftTime};
        case EDeckSkillCategory::CookMaterial:
            return {CookingProductionAmount, CookingProductionTime};
        case EDeckSkillCategory::FurnitureMaterial:
            return {FurnitureProductionAmount, FurnitureProductionTime};
        case EDeckSkillCategory::CostumeMaterial:
            return {CostumeProductionAmount, CostumeProductionTime};
        case EDeckSkillCategory::Coin:
            return {Coin};
        case EDeckSkillCategory::Exp:
            return {Exp};
        default:
            return {Event};
    }
}

// The cards that the deck may take, the best first.
static std::vector<OwnedCard> Pool(const DeckDataController& shown) {
    // A copy, so that erasing and sorting leave the player's list alone.
    auto cards = *PlayerState().PlayerCard;
    if (!shown.IsEventDeck())
        for (auto& deck : IllustCardUtility::TownDeckList())
            if (deck->ID != shown.SelectedDeckID)
                std::erase_if(cards, [&](auto& card) { return std::ranges::count(deck->MCardIdAry, card->MId) > 0; });
    // The tuple compares rarity first, then upper level, training step and ID, each with the
    // higher value in front. A later key matters only when all earlier ones are equal.
    std::ranges::sort(cards, std::greater(), [](const OwnedCard& card) {
        const auto& rarity = card->Master().mCardRarity;
        return std::tuple(rarity ? rarity->rarity : ECardRarity::Error, card->UpperLevel, card->TrainingStep, card->ID);
    });
    return cards;
}

static void KeepEventCards(std::vector<OwnedCard>& cards, const DeckDataController& shown) {
    const auto open = EventUtility::GetOpenEventGroupIds();
    std::erase_if(cards, [&](auto& card) {
        return std::ranges::none_of(card->EventCardSkillList(), [&](auto& skill) {
            // The binary search needs the group ids in ascending order.
            return skill.mCardSkill && std::ranges::binary_search(open, skill.mCardSkill->m_event_group_id);
        });
    });
    // Ranks by the first skill that counts for the shown event. Cards that fit only another open
    // event get 0, and the stable sort keeps Pool's ranking among equals. SkillsOf has already
    // removed skills without a master row for an event deck, so front() can be read through.
    std::ranges::stable_sort(cards, std::greater(), [&](const OwnedCard& card) {
        const auto skills = shown.SkillsOf(card->Master());
        return skills.empty() ? 0 : skills.front().mCardSkill->effect_value;
    });
}

// Moves fitting cards forward and keeps Pool's ranking inside both groups: from A, B, C, D with B
// and D fitting comes B, D, A, C.
static void PutSkilledFirst(std::vector<OwnedCard>& cards, const std::set<ECardSkill>& kinds) {
    std::ranges::stable_partition(cards, [&](auto& card) {
        return std::ranges::any_of(card->CardSkillList(), [&](auto& skill) {
            return skill.mCardSkill && kinds.contains(skill.mCardSkill->skill_target);
        });
    });
}

AutoDeckSet AutoDeckSet::For(EDeckSkillCategory category) {
    const auto& shown = DeckDataController::Instance();
    auto cards = Pool(shown);
    if (shown.IsEventDeck())
        KeepEventCards(cards, shown);
    else
        PutSkilledFirst(cards, KindsOf(category));

    // Both lists start with four zeros and share their index, so with two cards the last two slots
    // stay 0.
    AutoDeckSet set{std::vector<int>(Slots), std::vector<int>(Slots)};
    for (std::size_t slot = 0; slot < std::min(Slots, cards.size()); ++slot) {
        set.mCardIds[slot] = cards[slot]->MId;
        set.upperLevels[slot] = cards[slot]->UpperLevel;
    }
    return set;
}

}  // namespace ZQ::Deck
