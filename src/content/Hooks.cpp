#include "content/Hooks.h"

#include "frame/log/GDebug.h"
#include "master/RowsBy.h"
#include "master/SystemRows.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

// The first banner of the event that shows now, else the last one that has begun.
static int BannerOf(int mEventId) {
    auto event = IMasterDataManager::Get<MEvent>(mEventId);
    if (!event) {
        GDebug::Error.LogFormat("Not Find MEventId == {0}", mEventId);
        return 0;
    }
    auto banners = *RowsBy<MBanner>(event->event_m_banner_group_id);
    std::erase_if(banners, [](auto& row) { return !TimeUtility::IsRange(row->start_at, ""); });
    std::ranges::sort(banners, {}, [](auto& row) { return std::pair(row->group_order_index, row->id); });
    for (auto& row : banners)
        if (TimeUtility::IsRange(row->start_at, row->end_at)) return row->id;
    return banners.empty() ? 0 : banners.back()->id;
}

static std::vector<Row<MGachaCost>> CostsOf(const std::vector<Row<MGachaSettings>>& settings) {
    std::vector<Row<MGachaCost>> costs;
    for (auto& setting : settings)
        for (auto& row : RowsBy<MGachaCost, &MGachaCost::m_gacha_setting_id>(setting->id)) costs.push_back(row);
    std::ranges::stable_sort(costs, {}, [](auto& row) { return row->order_index; });
    return costs;
}

ContentHooks::ContentHooks() {
    IsHaveStory = IsReadStory = [](auto&) { return false; };
    IsViewStory = [](const MStory& story) { return story.story_display_type == EStoryDisplayType::View; };
    IsLockEpisode = [](auto&) { return true; };
    IsClearTask = [](int) { return false; };
    CurrentGachaSettings = [](const MGacha& gacha) {
        return Sorted(RowsBy<MGachaSettings, &MGachaSettings::m_gacha_id>(gacha.id), &IMData::id);
    };
    GetCurrentStepupGachaSetting = [](const MGacha& gacha) -> Row<MGachaSettings> {
        const auto steps = Sorted(RowsBy<MGachaSettings, &MGachaSettings::m_gacha_id>(gacha.id), &MGachaSettings::step);
        return steps.empty() ? nullptr : steps.front();
    };
    AvailableGachaCosts = CostsOf;
    GetEventMBannerId = BannerOf;
    IsEnableDrawBoxGacha = [](int) { return std::nullopt; };
}

}  // namespace ZQ
