// The achievements as the player sees them: of each chain the step that is due, those that can be received first.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "frame/single/DataController.h"
#include "master/MissionRows.h"
#include "master/Row.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

struct AchievementDialogCellData : Nuvo::UI::ITableViewCellData {
    explicit AchievementDialogCellData(Row<MAchievement> row);
    bool IsClear() const { return Value >= mAchievement->condition_value; }
    bool IsReceivable() const { return IsClear() && !IsReceived; }

    Row<MAchievement> mAchievement;
    Rows<MAchievementRewards> mAchievementRewards;
    int Value = 0;
    bool IsReceived = false;
    std::int64_t EndAt = 0;    // of its period; 0 for none
    bool IsStepOrder = false;  // its chain goes on
};

namespace Achievement {

enum class ESegment { ALL = 0, Daily = 1, Weekly = 2, Mission = 3 };

class AchievementDataController : public Nuvo::DataController<AchievementDataController> {
  public:
    using DataList = std::vector<std::shared_ptr<AchievementDialogCellData>>;

    void UpdateViewData(bool isForce);
    static DataList FilterAchievementDataList(ESegment segment);
    static std::vector<int> ReceivableIds(ESegment segment);
    // Builds the list anew, and counts into the record of the badges.
    static void UpdateBadge();

    DataList AchievementViewDataList;
};

}  // namespace Achievement
}  // namespace ZQ
