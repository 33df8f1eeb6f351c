#include "progression/rank/RankUpDC.h"

#include "engine/core/Loop.h"
#include "progression/missions/MissionDataController.h"
#include "progression/rank/RankUpPanel.h"
#include "protocol/GameModel.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ {

void RankUpDC::Celebrate(int from, int to) {
    if (isWaiting && to == To) return;  // every portrait on the screen notices the same rise
    if (!isWaiting) From = from, Rewards.clear();
    To = to;
    for (auto& reward : API::ZQGameModel::GetInstance()->ApiInfo->RankRewardResourceChange) Rewards.push_back(*reward);
    if (!std::exchange(isWaiting, true)) Go(Show());
}

// The dialog that tells what brought the rise comes first. It may lead far away, and would sweep away a celebration that
// lies beneath it.
Task<> RankUpDC::Show() {
    co_await engine::Frames{1};
    co_await engine::Until([] {
        return QuietMoment::IsOverHub() && !Mission::MissionDataController::Instance().IsGetReward() &&
               !PanelController::IsGuard() && PanelController::StackActionCount() == 0 &&
               PanelController::OpenDialogs() == 0;
    });
    isWaiting = false;
    PanelController::Show<RankUpEffect>();
    PanelController::Show<Rank::RankUpPanel>();
}

}  // namespace ZQ
