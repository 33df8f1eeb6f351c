/*
 * Works out what the player's skills add to a value. SkillValue starts with the rate of the pair
 * skills and adds the fitting skills of the cards in the town deck in effect. BaseOf finds each
 * card's row for its reached level, which names up to two skills. Without an active deck only the
 * pair skills count.
 */
#include "standin/cards/Skills.h"

#include <algorithm>

#include "standin/together/PairSkills.h"

namespace standin {

// An empty Row means that the card or its level is not in the tables; callers must test for it.
Row BaseOf(const Call& call, const Card& card) {
    const Row row = call.Rows("card").Find(card.MId);
    if (!row) return {};
    for (const Row& base : call.Rows("card_base").Where("group_id", row.Int("m_card_base_group_id")))
        if (base.Int("level") == card.UpperLevel) return base;
    return {};
}

// The town deck in effect; of several the first by id.
static const Deck* ActiveDeck(const Call& call) {
    const Deck* active = nullptr;
    for (const Deck& deck : call.player.PlayerCardDeck)
        if (deck.DeckType == TownDeck && deck.EffectEndAt >= call.now && (!active || deck.ID < active->ID))
            active = &deck;
    return active;
}

// The event group must be equal, so a skill with group 0 does not count in an event. Cluster 0
// fits every cluster.
static bool Matches(const Row& skill, int eventGroup, int cluster) {
    return skill.Int("m_event_group_id") == eventGroup &&
           (skill.Int("cluster") == 0 || skill.Int("cluster") == cluster);
}

int SkillValue(const Call& call, Skill wanted, Skill all, int base, int eventGroup, int cluster) {
    if (wanted == NoSkill) return 0;
    const Deck* deck = ActiveDeck(call);
    std::int64_t sum = PairSkillRate(call, wanted);
    for (const int id : Numbers(deck ? deck->MIds : "")) {
        const Card* card = Find(call.player.PlayerCard, &Card::MId, id);
        const Row level = card ? BaseOf(call, *card) : Row();
        if (!level) continue;
        for (const char* column : {"m_card_skill_id_1", "m_card_skill_id_2"}) {
            const Row skill = call.Rows("card_skill").Find(level.Int(column));
            if (!skill || !Matches(skill, eventGroup, cluster)) continue;
            const int target = skill.Int("skill_target");
            if (target == wanted || (all != NoSkill && target == all)) sum += skill.Int("effect_value");
        }
    }
    // A value type of 2 means parts of 10,000 of the base: a sum of 2500 on 600 gives 150.
    // Otherwise the sum itself is the answer.
    const Row kind = call.Rows("card_skill").Find("skill_target", wanted);
    if (!kind || kind.Int("effect_value_type") != 2) return int(sum);
    return int(float(sum) / 10'000.0f * float(base));  // to the second what the client has promised
}

}  // namespace standin
