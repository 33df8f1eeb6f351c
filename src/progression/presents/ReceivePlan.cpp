/*
 * Works out before the request which presents would fit, and afterwards which of them the server
 * gave. Make walks the box from the newest present and keeps running totals per item and per
 * material box. What doesn't fit is left out of the totals, so a later, smaller present can still
 * find room.
 */
#include "progression/presents/ReceivePlan.h"

#include <algorithm>
#include <map>

#include "content/ResUpperLimit.h"
#include "content/ResUtility.h"
#include "frame/Bounded.h"
#include "frame/time/GameTime.h"

namespace ZQ::PresentBox {

// Goods belong to no material box, so only their own limit applies.
EProductionCategory ReceivePlan::GetMaterialCategory(EResourceType type, int itemId) {
    return type == EResourceType::Goods ? EProductionCategory::None : ResUtility::CategoryOf(type, itemId);
}

// Adds in 64 bits, so the sum can't overflow before Bounded brings it back to an int.
static int Sum(int a, int b) { return Bounded(std::int64_t(a) + b); }

ReceivePlan ReceivePlan::Make() {
    const auto presents = PresentCommon::GetPresentInfo();
    const auto now = GameEngine::GameTime::Utc::Timestamp();
    ReceivePlan plan;
    plan.IsNoPresent = presents.empty();
    std::map<std::pair<EResourceType, int>, int> ofItem;
    std::map<EProductionCategory, int> ofBox;
    for (auto& present : presents) {
        // A present is already expired at the very second of EndTime.
        if (now >= present->EndTime) continue;
        const std::pair item(present->ResType, present->ResId);
        const auto box = GetMaterialCategory(present->ResType, present->ResId);
        const bool isPlanned = ofItem.contains(item);
        const int amount = Sum(isPlanned ? ofItem[item] : 0, present->ResCount);
        const int boxed = Sum(ofBox[box], present->ResCount);
        if ((box != EProductionCategory::None && !ResUpperLimit::MaterialBox(box, boxed)) ||
            !ResUpperLimit::Check(present->ResType, present->ResId, amount)) {
            // With room for 5 of an item and presents of 3, 3 and 2, the first is planned, the
            // second would make 6 and sets this flag, and the third makes 5 and is planned.
            plan.IsSameItem |= isPlanned;
            if (!plan.FirstFull) plan.FirstFull = present;
            continue;
        }
        ofItem[item] = amount;
        ofBox[box] = boxed;
        plan.IsGetCard |= present->ResType == EResourceType::IllustCard;
        plan.DataList.push_back(present);
    }
    return plan;
}

DialogContent ReceivePlan::Full() const {
    DialogContent content{DialogContent::DialogType::AllItem};
    if (FirstFull) content.resType = FirstFull->ResType, content.resId = FirstFull->ResId;
    return content;
}

std::vector<Present> ReceivePlan::Confirmed(const PlayerPresentMultiInfo& result) const {
    auto given = DataList;
    // Keeps the plan's order; ids that the server reports but the plan didn't hold are not added.
    std::erase_if(given, [&](auto& present) { return !std::ranges::count(result.SuccessIds, present->Uuid); });
    return given;
}

}  // namespace ZQ::PresentBox
