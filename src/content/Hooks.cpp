/*
 * Fills each hook with an answer that is fixed or works from the master tables alone, so that the
 * look-ups can call the hooks before a feature has replaced them.
 */
#include "content/Hooks.h"

#include "master/RowsBy.h"

namespace ZQ {

static std::vector<Row<MGachaCost>> CostsOf(const std::vector<Row<MGachaSettings>>& settings) {
    std::vector<Row<MGachaCost>> costs;
    for (auto& setting : settings)
        for (auto& row : RowsBy<MGachaCost, &MGachaCost::m_gacha_setting_id>(setting->id)) costs.push_back(row);
    // Stable, so costs of equal order_index stay in the order of their settings.
    std::ranges::stable_sort(costs, {}, [](auto& row) { return row->order_index; });
    return costs;
}

ContentHooks::ContentHooks() {
    // The two get a copy each, so replacing one leaves the other as it is.
    IsHaveStory = IsReadStory = [](auto&) { return false; };
    IsViewStory = [](const MStory& story) { return story.story_display_type == EStoryDisplayType::View; };
    IsLockEpisode = [](auto&) { return true; };
    IsClearTask = [](int) { return false; };
    CurrentGachaSettings = [](const MGacha& gacha) {
        return Sorted(RowsBy<MGachaSettings, &MGachaSettings::m_gacha_id>(gacha.id), &IMData::id);
    };
    GetCurrentStepupGachaSetting = [](const MGacha& gacha) -> Row<MGachaSettings> {
        // Without the player's progress, the lowest step stands for the current one.
        const auto steps = Sorted(RowsBy<MGachaSettings, &MGachaSettings::m_gacha_id>(gacha.id), &MGachaSettings::step);
        return steps.empty() ? nullptr : steps.front();
    };
    AvailableGachaCosts = CostsOf;
    GetBasicBonus = [](auto&) { return Rows<MGachaBasicBonus>(); };
    IsEnableDrawBoxGacha = [](int) { return std::nullopt; };
}

}  // namespace ZQ
