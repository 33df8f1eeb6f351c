// What belongs to an event: its item, the rewards that it puts forward, and its box gachas.
#pragma once
#include "master/EventRows.h"
#include "master/Row.h"

namespace ZQ {

// The same prize several times in one box.
struct EventBoxGachaDeckGroup {
    int res_id = 0;
    EResourceType res_type{};
    int res_amount = 0, groupCount = 0;
};
enum class EventBoxGachaDeckGroupType { ALL = 0, NORMAL = 1, ATTENTION = 2 };

namespace CsvClassExtensions {

Row<ZQ::MEventItem> GetEventItemInfo(const ZQ::MEvent& self);
std::string GetIconPath(const Row<ZQ::MEventItem>& self);
std::string GetHeaderIconPath(const Row<ZQ::MEventItem>& self);
// The first banner of the event that shows now, else the last one that has begun; 0 before any.
int GetEventMBannerId(int mEventId);
// The cards that the event puts forward by now. A group with anything but cards in it is left out.
std::vector<Row<ZQ::MEventPickupRewardCategoryItems>> GetPickupRewardItems(const Row<ZQ::MEvent>& mEvent);

// ---- boxes ----
std::vector<Row<ZQ::MEventBoxGacha>> GetBoxGachaList(const ZQ::MEvent& self, bool isEnableConditionCheck);
// Whether all that the box's first step asks for is met.
bool IsEnableShowBoxGacha(const Row<ZQ::MEventBoxGacha>& self);
// The boxes that had to be opened up, and are.
std::vector<Row<ZQ::MEventBoxGacha>> GetOpnedExtraBoxGachaList(const ZQ::MEvent& self);

// ---- a box's steps ----
Row<ZQ::MEventBoxGachaSettings> GetBoxGachaSetting(const Row<ZQ::MEventBoxGacha>& self, int currentStep);
Rows<ZQ::MEventBoxGachaSettings> GetBoxGachaSettingList(const Row<ZQ::MEventBoxGacha>& self);
Row<ZQ::MEventBoxGachaSettings> GetBoxGachaSettings(const Row<ZQ::MEventBoxGachaCost>& self);
Row<ZQ::MEventBoxGacha> GetBoxGacha(const ZQ::MEventBoxGachaSettings& self);
// None where nothing is asked for.
Rows<ZQ::MEventBoxGachaCondition> GetBoxGachaCondition(const ZQ::MEventBoxGachaSettings& self);
bool IsClearCondition(const Row<ZQ::MEventBoxGachaCondition>& self);

// ---- its costs and prizes ----
std::vector<Row<ZQ::MEventBoxGachaCost>> GetBoxGachaCostList(const ZQ::MEventBoxGachaSettings& self);
// How many draws one payment buys.
int GetDrawEnableCount(const Row<ZQ::MEventBoxGachaCost>& self);
std::vector<Row<ZQ::MEventBoxGachaDeck>> GetBoxGachaDeckList(const ZQ::MEventBoxGachaSettings& self);
std::vector<EventBoxGachaDeckGroup> GetBoxGachaDeckGroupList(const ZQ::MEventBoxGachaSettings& self,
                                                             EventBoxGachaDeckGroupType groupType);

}  // namespace CsvClassExtensions
}  // namespace ZQ
