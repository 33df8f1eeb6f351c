/*
 * Turns the weights in the gacha tables into chances, and gathers the contents, pickup cards,
 * bonuses and costs of a gacha. A list starts from the settings in force, which come from
 * ContentHooks, through SettingsNow or directly. Each setting names a deck group and a wrap group,
 * and AddContents turns the two into rows with their shares. An empty optional means that no
 * setting is in force, while an empty list means that the settings led to no deck rows.
 */
#include "content/GachaLookups.h"

#include "content/Hooks.h"
#include "frame/log/GDebug.h"
#include "master/RowsBy.h"

namespace ZQ::CsvClassExtensions {

using Lumeria::IMaster::IMasterDataManager;
using Settings = std::vector<Row<ZQ::MGachaSettings>>;

namespace {

ContentHooks& Hooks() { return engine::The<ContentHooks>(); }

// Each row gets its weight over the sum of the deck: weights 1 and 3 give 0.25 and 0.75. A sum
// below 1, as for a group without rows, is logged and gives an empty map, so there is no division
// by zero.
Probabilities FlatWeights(int mGachaDeckGroupId) {
    const auto deck = RowsBy<MGachaDeck>(mGachaDeckGroupId);
    int sum = 0;
    for (auto& row : deck) sum += row->weight;
    Probabilities shares;
    if (sum < 1) {
        GDebug::Error.LogFormat("デッキが存在しません  MGachaDeck.GroupId = {0}", mGachaDeckGroupId);
        return shares;
    }
    for (auto& row : deck) shares[row->id] = float(row->weight) / float(sum);
    return shares;
}

// The share of each tier. Of two rows for one tier the later holds.
std::map<int, float> TierShares(int mWrapWeightGroupId) {
    const auto wraps = Sorted(RowsBy<MGachaWrap>(mWrapWeightGroupId), &MGachaWrap::wrap);
    int sum = 0;
    for (auto& row : wraps) sum += row->weight;
    std::map<int, float> shares;
    for (auto& row : wraps) shares[row->wrap] = sum > 0 ? float(row->weight) / float(sum) : 0;
    return shares;
}

// A row's share is its part of its tier times the tier's part of the whole. With tier shares of
// 0.25 and 0.75, a row of weight 2 in the second tier, whose rows sum to 8, gets 2 / 8 * 0.75 =
// 0.1875. A tier that the wrap group lacks reads as 0 from the map, so its rows stay listed with
// no chance.
Probabilities TieredWeights(int mGachaDeckGroupId, int mWrapWeightGroupId) {
    const auto deck = RowsBy<MGachaDeck>(mGachaDeckGroupId);
    std::map<int, int> tierSum;
    for (auto& row : deck) tierSum[row->wrap] += row->weight;
    auto tierShare = TierShares(mWrapWeightGroupId);
    Probabilities shares;
    for (auto& row : deck) {
        const int sum = tierSum[row->wrap];
        shares[row->id] = sum < 1 ? 0 : float(row->weight) / float(sum) * tierShare[row->wrap];
    }
    return shares;
}

// Appends without merging. Each setting's shares are worked out alone, so over two settings they
// can add up to 2, and a deck row used by both stands in the list twice.
void AddContents(std::vector<GachaContent>& list, int mGachaDeckGroupId, int mWrapWeightGroupId) {
    for (auto& [id, share] : GachaDeckContentsWeight(mGachaDeckGroupId, mWrapWeightGroupId))
        if (auto row = IMasterDataManager::Get<MGachaDeck>(id)) list.push_back({row, share});
}

// Of a gacha in steps, only the step that the player is at.
Settings SettingsNow(const ZQ::MGacha& gacha) {
    if (gacha.gacha_type != EGachaType::Stepup) return Hooks().CurrentGachaSettings(gacha);
    auto step = Hooks().GetCurrentStepupGachaSetting(gacha);
    return step ? Settings{step} : Settings{};
}

}  // namespace

Probabilities GachaDeckContentsWeight(int mGachaDeckGroupId, int mWrapWeightGroupId) {
    return mWrapWeightGroupId < 1 ? FlatWeights(mGachaDeckGroupId)
                                  : TieredWeights(mGachaDeckGroupId, mWrapWeightGroupId);
}

std::optional<std::vector<GachaContent>> RegularContentList(const ZQ::MGacha& self) {
    const auto settings = SettingsNow(self);
    if (settings.empty()) return std::nullopt;
    std::vector<GachaContent> list;
    for (auto& row : settings) AddContents(list, row->m_gacha_deck_group_id, row->m_gacha_wrap_group_id);
    return list;
}

std::optional<std::vector<GachaContent>> FixedContentList(const ZQ::MGacha& self) {
    const auto settings = SettingsNow(self);
    if (settings.empty()) return std::nullopt;
    std::vector<GachaContent> list;
    for (auto& row : settings)
        AddContents(list, row->definite_m_gacha_deck_group_id, row->definite_m_gacha_card_rarity_weight_group_id);
    return list;
}

std::optional<std::map<int, std::vector<GachaContent>>> MultiContentList(const ZQ::MGacha& self) {
    // Taken straight from the hook, without the cut to the current step. The keys of the result
    // are places in this list from 0, not ids of settings.
    const auto settings = Hooks().CurrentGachaSettings(self);
    if (settings.empty()) return std::nullopt;
    std::map<int, std::vector<GachaContent>> lists;
    for (int i = 0; i < int(settings.size()); ++i)
        AddContents(lists[i], settings[i]->m_gacha_deck_group_id, settings[i]->m_gacha_wrap_group_id);
    return lists;
}

std::vector<Row<ZQ::MCard>> PickupCards(const ZQ::MGacha& self) {
    std::set<int> groups;
    for (auto& row : SettingsNow(self)) groups.insert(row->m_gacha_pick_up_group_id);
    // Keyed by the pickup row's id, which fixes the order of the result; a card under two pickup
    // rows is listed twice.
    std::map<int, Row<ZQ::MCard>> cards;
    for (int group : groups)
        for (auto& row : RowsBy<MGachaPickupCard>(group))
            cards[row->id] = IMasterDataManager::Get<ZQ::MCard>(row->m_card_id);
    std::vector<Row<ZQ::MCard>> list;
    for (auto& [id, card] : cards) list.push_back(card);
    return list;
}

std::optional<std::map<int, std::vector<Row<ZQ::MGachaBasicBonus>>>> BasicBonus(const ZQ::MGacha& self) {
    const auto settings = SettingsNow(self);
    if (settings.empty()) return std::nullopt;
    // The last setting with a positive count wins; with none, the multi list stands under 0. A
    // count of 1 makes both kinds of turn share one list.
    int multiCount = 0;
    for (auto& row : settings)
        if (row->multi_count > 0) multiCount = row->multi_count;

    std::map<int, std::vector<Row<ZQ::MGachaBasicBonus>>> bonus{{1, {}}, {multiCount, {}}};
    for (auto& cost : Hooks().AvailableGachaCosts(settings)) {
        auto& list = bonus[cost->turn_type == EGachaTurnType::Multi ? multiCount : 1];
        for (auto& row : Hooks().GetBasicBonus(*cost))
            if (std::ranges::find(list, row) == list.end()) list.push_back(row);
    }
    return bonus;
}

Row<ZQ::MGachaSettings> MGachaSettings(const ZQ::MGachaCost& self) {
    return IMasterDataManager::Get<ZQ::MGachaSettings>(self.m_gacha_setting_id);
}
Rows<ZQ::MGachaCost> CostList(const ZQ::MGachaSettings& self) {
    return RowsBy<ZQ::MGachaCost, &ZQ::MGachaCost::m_gacha_setting_id>(self.id);
}
Row<ZQ::MGacha> MGacha(const ZQ::MGachaSettings& self) { return IMasterDataManager::Get<ZQ::MGacha>(self.m_gacha_id); }

Row<ZQ::MCard> MCard(const ZQ::MGachaDeck& self) {
    if (self.res_type == EResourceType::IllustCard) return IMasterDataManager::Get<ZQ::MCard>(self.res_id);
    GDebug::Error.Log("resource type is incorrect, should be IllustCard");
    return nullptr;
}

}  // namespace ZQ::CsvClassExtensions
