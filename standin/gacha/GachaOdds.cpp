/*
 * Turns the gacha tables into weighted lots and draws card rows from them. Two lots are built from
 * one settings row, and a multi draw takes its last cards from the second. Drawing changes only
 * the random generator.
 */
#include "standin/gacha/GachaOdds.h"

#include "standin/Codes.h"

namespace standin {

// Takes the weights off a random number until it falls below 0. With weights 70, 25 and 5, a 72
// leaves 2 after the first and picks the second. A weight of 0 is never picked.
template <class T>
static const T& ByWeight(const std::vector<T>& choices, engine::Random& random) {
    int total = 0;
    for (const T& choice : choices) total += choice.weight;
    int draw = random.Range(0, total);
    for (const T& choice : choices)
        if ((draw -= choice.weight) < 0) return choice;
    throw Refused{ResourceIdError, "the gacha's tables leave nothing to draw"};
}

GachaOdds::Lot::Lot(const Tables& tables, int deckGroup, int wrapGroup) {
    const std::vector<Row> deck = tables["gacha_deck"].Where("group_id", deckGroup);
    const auto addTier = [&](int weight, std::optional<int> wrap) {
        tiers.push_back({{}, weight});
        for (const Row& row : deck)
            if (!wrap || row.Int("wrap") == *wrap) tiers.back().entries.push_back({row, row.Int("weight")});
    };
    // Without a wrap group, the whole deck forms a single tier.
    if (wrapGroup < 1) {
        addTier(1, std::nullopt);
        return;
    }
    for (const Row& tier : tables["gacha_wrap"].Where("group_id", wrapGroup))
        addTier(tier.Int("weight"), tier.Int("wrap"));
}

Row GachaOdds::Lot::Draw(engine::Random& random) const { return ByWeight(ByWeight(tiers, random).entries, random).row; }

GachaOdds::GachaOdds(const Tables& tables, const Row& settings)
    : regular(tables, settings.Int("m_gacha_deck_group_id"), settings.Int("m_gacha_wrap_group_id")),
      definite(tables, settings.Int("definite_m_gacha_deck_group_id"),
               settings.Int("definite_m_gacha_card_rarity_weight_group_id")),
      multiCount(settings.Int("multi_count")),
      definiteCount(settings.Int("definite_count")) {}

std::vector<Row> GachaOdds::Draw(engine::Random& random, bool isMulti) const {
    if (!isMulti) return {regular.Draw(random)};
    std::vector<Row> cards;
    // With a multiCount of 10 and a definiteCount of 1, left runs from 10 to 2 on regular and ends
    // at 1 on definite.
    for (int left = multiCount; left > 0; --left)
        cards.push_back((left > definiteCount ? regular : definite).Draw(random));
    return cards;
}

}  // namespace standin
