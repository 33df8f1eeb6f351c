/*
 * Resolves what hangs on an event: its item, banner, pickup rewards and gacha boxes. A box leads
 * to settings by step, and a setting leads to conditions, costs and prizes. Whether a box may be
 * shown is decided by its setting for step 0, whose conditions are checked against the player's
 * state through ContentHooks. Missing rows end in null, 0, false or an empty list, so callers must
 * expect those.
 */
#include "content/EventLookups.h"

#include "content/Hooks.h"
#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/RowsBy.h"
#include "master/SystemRows.h"
#include "protocol/TimeUtility.h"

namespace ZQ::CsvClassExtensions {

using Lumeria::IMaster::IMasterDataManager;

static bool HasStarted(const std::string& startAt) { return TimeUtility::IsRange(startAt, ""); }

Row<ZQ::MEventItem> GetEventItemInfo(const ZQ::MEvent& self) {
    return IMasterDataManager::Get<ZQ::MEventItem>(self.m_event_item_id);
}
std::string GetIconPath(const Row<ZQ::MEventItem>& self) {
    return self ? ImagePathFactory::EventItemIcon(self->id) : std::string();
}
std::string GetHeaderIconPath(const Row<ZQ::MEventItem>& self) {
    return self ? ImagePathFactory::EventItemHeaderIcon(self->id) : std::string();
}
// Takes the first banner in order that is running now; if none is, the last one that has started,
// even if it is over. With A over and B running, B wins; once both are over, it is still B, being
// later in order. An unknown event or no started banner gives 0.
int GetEventMBannerId(int mEventId) {
    auto event = IMasterDataManager::Get<MEvent>(mEventId);
    if (!event) {
        GDebug::Error.LogFormat("Not Find MEventId == {0}", mEventId);
        return 0;
    }
    // Copied, since the erasing and sorting below must not touch the looked-up rows.
    auto banners = *RowsBy<MBanner>(event->event_m_banner_group_id);
    std::erase_if(banners, [](auto& row) { return !HasStarted(row->start_at); });
    // The id settles ties, so equal order indexes still give a fixed order.
    std::ranges::sort(banners, {}, [](auto& row) { return std::pair(row->group_order_index, row->id); });
    for (auto& row : banners)
        if (TimeUtility::IsRange(row->start_at, row->end_at)) return row->id;
    return banners.empty() ? 0 : banners.back()->id;
}

std::vector<Row<ZQ::MEventPickupRewardCategoryItems>> GetPickupRewardItems(const Row<ZQ::MEvent>& mEvent) {
    using Items = MEventPickupRewardCategoryItems;
    std::vector<Row<Items>> rewards;
    if (!mEvent) return rewards;
    // The result follows the categories' order, and within a category the items' ids.
    for (auto& category : Sorted(RowsBy<MEventPickupRewardCategory>(mEvent->m_event_pickup_reward_category_group_id),
                                 &MEventPickupRewardCategory::order_index)) {
        if (!category->is_show_detail || !HasStarted(category->start_at)) continue;
        const auto items = Sorted(RowsBy<Items>(category->m_event_pickup_reward_category_items_group_id), &IMData::id);
        auto isCard = [](auto& row) { return row->res_type == EResourceType::IllustCard; };
        // One item that isn't a card rules out its whole category. This is tested before the start
        // times, so even an item that hasn't started yet counts.
        if (!std::ranges::all_of(items, isCard)) continue;
        std::ranges::copy_if(items, std::back_inserter(rewards), [](auto& row) { return HasStarted(row->start_at); });
    }
    return rewards;
}

// ---- boxes ----

std::vector<Row<ZQ::MEventBoxGacha>> GetBoxGachaList(const ZQ::MEvent& self, bool isEnableConditionCheck) {
    auto boxes = Sorted(RowsBy<MEventBoxGacha>(self.m_event_box_gacha_group_id), &MEventBoxGacha::order_index);
    // Without the check, boxes that can't be shown yet are listed too.
    if (isEnableConditionCheck) std::erase_if(boxes, [](auto& box) { return !IsEnableShowBoxGacha(box); });
    return boxes;
}

// A box without a setting for step 0 is not shown; one whose setting has no conditions is, since
// all_of holds for an empty list.
bool IsEnableShowBoxGacha(const Row<ZQ::MEventBoxGacha>& self) {
    const auto setting = GetBoxGachaSetting(self, 0);
    return setting && std::ranges::all_of(GetBoxGachaCondition(*setting), IsClearCondition);
}

// Keeps the boxes that had a condition to meet and have met it. Boxes free of conditions are left
// out here, although IsEnableShowBoxGacha accepts them.
std::vector<Row<ZQ::MEventBoxGacha>> GetOpnedExtraBoxGachaList(const ZQ::MEvent& self) {
    auto boxes = GetBoxGachaList(self, false);
    std::erase_if(boxes, [](auto& box) {
        const auto setting = GetBoxGachaSetting(box, 0);
        // The null test must stay first, as the next one reads the setting.
        return !setting || setting->m_event_box_gacha_condition_group_id == 0 || !IsEnableShowBoxGacha(box);
    });
    return boxes;
}

// ---- a box's steps ----

Row<ZQ::MEventBoxGachaSettings> GetBoxGachaSetting(const Row<ZQ::MEventBoxGacha>& self, int currentStep) {
    // A null box returns quietly, whereas a box that lacks the wanted step is logged as an error.
    if (!self) return nullptr;
    for (auto& row : GetBoxGachaSettingList(self))
        if (row->step == currentStep) return row;
    GDebug::Error.LogFormat("Nothing Setting GachaId : {0}", self->id);
    return nullptr;
}
Rows<ZQ::MEventBoxGachaSettings> GetBoxGachaSettingList(const Row<ZQ::MEventBoxGacha>& self) {
    using T = MEventBoxGachaSettings;
    return self ? RowsBy<T, &T::m_event_box_gacha_id>(self->id) : Rows<T>();
}
Row<ZQ::MEventBoxGachaSettings> GetBoxGachaSettings(const Row<ZQ::MEventBoxGachaCost>& self) {
    return self ? IMasterDataManager::Get<MEventBoxGachaSettings>(self->m_event_box_gacha_setting_id) : nullptr;
}
Row<ZQ::MEventBoxGacha> GetBoxGacha(const ZQ::MEventBoxGachaSettings& self) {
    return IMasterDataManager::Get<MEventBoxGacha>(self.m_event_box_gacha_id);
}
Rows<ZQ::MEventBoxGachaCondition> GetBoxGachaCondition(const ZQ::MEventBoxGachaSettings& self) {
    // Group 0 stands for no conditions and is not looked up.
    const int group = self.m_event_box_gacha_condition_group_id;
    return group ? RowsBy<MEventBoxGachaCondition>(group) : Rows<MEventBoxGachaCondition>();
}

// All the conditions that a row names must hold, and an id of 0 skips its part. A box whose state
// is unknown counts as still drawable through value_or(true), so it blocks.
bool IsClearCondition(const Row<ZQ::MEventBoxGachaCondition>& self) {
    if (!self) return false;
    auto& hooks = engine::The<ContentHooks>();
    // The other box must be empty, the mission cleared, the story read.
    if (self->m_evet_gacha_id && hooks.IsEnableDrawBoxGacha(self->m_evet_gacha_id).value_or(true)) return false;
    if (self->m_task_id && !hooks.IsClearTask(self->m_task_id)) return false;
    if (!self->m_story_id) return true;
    auto story = IMasterDataManager::Get<ZQ::MStory>(self->m_story_id);
    // A story id without a master row leaves the condition unmet.
    return story && hooks.IsReadStory(*story);
}

// ---- its costs and prizes ----

std::vector<Row<ZQ::MEventBoxGachaCost>> GetBoxGachaCostList(const ZQ::MEventBoxGachaSettings& self) {
    using T = MEventBoxGachaCost;
    return Sorted(RowsBy<T, &T::m_event_box_gacha_setting_id>(self.id), &T::order_index);
}
int GetDrawEnableCount(const Row<ZQ::MEventBoxGachaCost>& self) {
    const auto setting = GetBoxGachaSettings(self);
    if (!setting) return 0;
    // A Multi cost with multi_count 10 gives 10, other turn types give 1, and a cost without its
    // setting gives 0.
    return self->turn_type == EGachaTurnType::Multi ? setting->multi_count : 1;
}
std::vector<Row<ZQ::MEventBoxGachaDeck>> GetBoxGachaDeckList(const ZQ::MEventBoxGachaSettings& self) {
    return Sorted(RowsBy<MEventBoxGachaDeck>(self.m_event_box_gacha_deck_group_id), &MEventBoxGachaDeck::order_index);
}

// Merges prizes that match in id, type and amount, and counts the rows of each. Two rows of 100
// and one of 200 of the same item become two groups with counts 2 and 1. Groups stand in the order
// in which their first row appears.
std::vector<EventBoxGachaDeckGroup> GetBoxGachaDeckGroupList(const ZQ::MEventBoxGachaSettings& self,
                                                             EventBoxGachaDeckGroupType groupType) {
    std::vector<EventBoxGachaDeckGroup> groups;
    for (auto& row : GetBoxGachaDeckList(self)) {
        // NORMAL drops the attention rows and ATTENTION drops the others; a type that is neither
        // keeps both.
        if (groupType == EventBoxGachaDeckGroupType::NORMAL && row->is_attention) continue;
        if (groupType == EventBoxGachaDeckGroupType::ATTENTION && !row->is_attention) continue;
        auto same = std::ranges::find_if(groups, [&](auto& g) {
            return g.res_id == row->res_id && g.res_type == row->res_type && g.res_amount == row->res_amount;
        });
        // A new group starts at 0 because the line below counts its first row too. The iterator is
        // taken from insert, since growing the vector can invalidate the old one.
        if (same == groups.end()) same = groups.insert(same, {row->res_id, row->res_type, row->res_amount, 0});
        ++same->groupCount;
    }
    return groups;
}

}  // namespace ZQ::CsvClassExtensions
