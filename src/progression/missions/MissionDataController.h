// What the mission screens keep between them: how often each mission was cleared, the chosen tab, the mission on show.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <unordered_map>

#include "frame/single/DataController.h"
#include "protocol/ProgressRecords.h"
#include "protocol/Records.h"

namespace ZQ::Mission {

class MissionDataController : public Nuvo::DataController<MissionDataController> {
  public:
    // Asks for the clear counts, unless they are of today.
    static void GetQueryListApi();
    void ClearMissionCache(const Records<MissionClearInfo>& list);

    void UpDateFilterIndex(int filterIndex) { SelectedFilterIndex = filterIndex; }
    // Another screen chooses the tab on which the list opens.
    void SetFilterIndexByOutElement(int filterIndex);
    void ClearSelectedFilterIndex();

    // A reward is being received for as long as one of these is held; a rise in rank waits for that.
    [[nodiscard]] std::shared_ptr<void> HoldGetReward() const { return receivers; }
    bool IsGetReward() const { return receivers.use_count() > 1; }

    std::optional<std::unordered_map<int, int>> clearList;  // by mission; none until an answer has carried them
    std::int64_t QueryApiTimeStamp = 0;
    int SelectedFilterIndex = 0;  // the place of a tab, not its filter
    bool IsSelectedFilterByOutElement = false;
    int showDetailTaskId = 0;
    bool showDetailPanelIconArea = false;
    bool IsMissionPanelUpdate = true;

  private:
    std::shared_ptr<void> receivers = std::make_shared<int>();
};

}  // namespace ZQ::Mission
