/*
 * Fetches clear counts at most once per reset day after they have arrived, and holds the tab
 * choice that screens pass to each other.
 */
#include "progression/missions/MissionDataController.h"

#include "frame/time/GameTime.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"

namespace ZQ::Mission {

void MissionDataController::GetQueryListApi() {
    auto& self = Instance();
    if (self.clearList && TimeUtility::IsCurrentResetDay(self.QueryApiTimeStamp)) return;
    const engine::InScope in(self.scope);
    API::ZQApiLogic::Get<API::MissionApi::QueryList>([&self] {
        // Stamped in the callback, so until then a further call asks again.
        self.QueryApiTimeStamp = GameEngine::GameTime::Timestamp();
    })->Send();
}

// Replaces all counts; a mission listed twice keeps its first count.
void MissionDataController::ClearMissionCache(const Records<MissionClearInfo>& list) {
    clearList.emplace();
    for (auto& entry : list) clearList->emplace(entry->MTaskId, entry->Count);
}

void MissionDataController::SetFilterIndexByOutElement(int filterIndex) {
    SelectedFilterIndex = filterIndex;
    IsSelectedFilterByOutElement = IsMissionPanelUpdate = true;
}

void MissionDataController::ClearSelectedFilterIndex() {
    SelectedFilterIndex = 0;
    IsSelectedFilterByOutElement = false;
}

}  // namespace ZQ::Mission
