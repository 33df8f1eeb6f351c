/*
 * Filters the production service's list down to what can be collected, and passes its finish
 * events on with a delay, for one category.
 */
#include "town/FinishedMaterials.h"

namespace ZQ::Town {

bool IsCollectable(const Production& production) {
    // Null is tested first, so a list with empty entries can be filtered too.
    return production && production->IsFinished() && ProductionService::IsListed(production) &&
           !ProductionService::Instance().IsClaimed(production);
}

Productions FinishedMaterials(EProductionCategory category) {
    Productions all = ProductionService::Instance().CurrentProductionList(category, true);
    std::erase_if(all, [](auto& production) { return !IsCollectable(production); });
    return all;
}

void FollowFinishedMaterials(Component& owner, EProductionCategory category,
                             std::function<void(const Production&)> call) {
    constexpr double delay = 1;
    ProductionService::Instance().FinishedProduction(owner, [&owner, category, call](const Production& production) {
        // Tested before the wait, so other productions start no timer.
        if (production->category() != category || production->Type() != EProductionType::Material) return;
        engine::After(
            owner, delay, [call, production] { call(production); }, engine::TimeKind::Scaled);
    });
}

}  // namespace ZQ::Town
