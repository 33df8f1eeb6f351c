// The achievements of the day, of the week and of all time, and the receiving of their rewards.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Tween.h"
#include "progression/achievements/AchievementDataController.h"
#include "ui/lists/TableView.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

class ResIcon;

class AchievementDialogCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnAchievementGetReward();
    void ShowGauge();
    void ShowTimer();

    Ref<engine::Label> titleText, countText, timerValueText, timerUnitText;
    Ref<engine::Slider> gauge;
    Ref<ResIcon> rewardIcon;
    Ref<Node> clearMark, timer, receiveButton;
    std::shared_ptr<AchievementDialogCellData> cellData;
    engine::Tween countdown;
};

namespace Achievement {

// It is built anew after each dialog that came over it; its data keeps the tab.
class AchievementDialog : public Nuvo::UI::ChildPanel {
  public:
    static void Show();
    void OnShow() override;
    DESCRIBED

  private:
    void OnRefresh();
    void OnSegment(int index);

    Ref<SegmentController> segment;
    Ref<TableView> tableView;
    Ref<Node> dailyBadge, weeklyBadge;
};

class AchievementDialogData : public Nuvo::UI::ChildData<AchievementDialog> {
  public:
    AchievementDialogData() { OverrideSize = {1316, 827}, OverridePosition = {0, -57}; }

    ESegment Segment = ESegment::ALL;
    const std::shared_ptr<Observable<bool>> IsNothingToReceive = std::make_shared<Observable<bool>>(false);
};

}  // namespace Achievement
}  // namespace ZQ
