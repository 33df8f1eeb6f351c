#include "progression/rank/RankUpDC.h"

#include "engine/core/Loop.h"
#include "progression/missions/MissionDataController.h"
#include "progression/rank/RankUpPanel.h"
#include "protocol/GameModel.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ {

void RankUpDC::Celebrate(int from, int to) {
    if (next && next->To == to) return;  // every portrait on the screen notices the same rise
    const bool isJoining = next.has_value();
    if (!isJoining) next.emplace().From = from;
    next->To = to;
    for (auto& reward : API::ZQGameModel::GetInstance()->ApiInfo->RankRewardResourceChange)
        next->Rewards.push_back(*reward);
    if (!isJoining) Go(Show());
}

static bool IsCelebrating() {
    const auto panel = PanelController::Get<Rank::RankUpPanel>();
    return panel && panel->node->IsActiveSelf();
}

// The dialog that tells what brought the rise comes first. It may lead far away, and would sweep away a celebration that
// lies beneath it.
Task<> RankUpDC::Show() {
    const PanelController::Comer comer;
    co_await engine::Frames{1};
    co_await engine::Until([] {
        return QuietMoment::IsOverHub() && !Mission::MissionDataController::Instance().IsGetReward() &&
               !PanelController::IsGuard() && PanelController::StackActionCount() == 0 &&
               PanelController::OpenDialogs() == 0 && !IsCelebrating();
    });
    static_cast<RankRise&>(*this) = std::move(*next);
    next.reset();
    const InputGuard guard;  // what is tapped just now would open over it, and might lead away
    PanelController::Show<RankUpEffect>();
    PanelController::Show<Rank::RankUpPanel>();
    co_await engine::Frames{2};
}

}  // namespace ZQ
