// What a gacha can yield, how likely, and at what cost.
#pragma once
#include <map>

#include "master/CardRows.h"
#include "master/GachaRows.h"
#include "master/Row.h"

namespace ZQ {

// Something that a draw can yield, and how likely it is: 1 is certain.
struct GachaContent {
    Row<MGachaDeck> Card;
    float Probability = 0;
};

namespace CsvClassExtensions {

using Probabilities = std::map<int, float>;  // by the id of the deck row

// What a draw yields, for all settings in force. None where no settings are.
std::optional<std::vector<GachaContent>> RegularContentList(const ZQ::MGacha& self);
// The same for the guaranteed draw.
std::optional<std::vector<GachaContent>> FixedContentList(const ZQ::MGacha& self);
// The same as the regular list, apart for each of the settings.
std::optional<std::map<int, std::vector<GachaContent>>> MultiContentList(const ZQ::MGacha& self);

// The weights of a deck as shares of 1. With a wrap group the tiers have the shares that it gives them, and a row its
// share of its tier.
Probabilities GachaDeckContentsWeight(int mGachaDeckGroupId, int mWrapWeightGroupId);

// Cards that the gacha puts forward; none in the place of one that is missing.
std::vector<Row<ZQ::MCard>> PickupCards(const ZQ::MGacha& self);
// What comes on top, by the number of draws at once. None where the gacha is not open.
std::optional<std::map<int, std::vector<Row<ZQ::MGachaBasicBonus>>>> BasicBonus(const ZQ::MGacha& self);

Row<ZQ::MGachaSettings> MGachaSettings(const ZQ::MGachaCost& self);
Rows<ZQ::MGachaCost> CostList(const ZQ::MGachaSettings& self);
Row<ZQ::MGacha> MGacha(const ZQ::MGachaSettings& self);
Row<ZQ::MCard> MCard(const ZQ::MGachaDeck& self);

}  // namespace CsvClassExtensions
}  // namespace ZQ
