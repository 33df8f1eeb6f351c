// The missions that are on offer, under a row of tabs; those that can be taken now come first.
#pragma once
#include <memory>
#include <vector>

#include "engine/canvas/Label.h"
#include "progression/missions/TaskInfo.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {
class ExpIcon;
class ResIcon;
class SeriesIcon;
class UIMaskDisable;
namespace MainMenu {
class MainMenuMissionArea;
}
}  // namespace ZQ

namespace ZQ::Mission {

class MissionPanel : public Nuvo::UI::DialogPanel {
  public:
    // Apart from ALL, the values are compared with the filter_index of a mission row. ALL has to
    // stay 0, since Filters skips rows with 0 and below.
    enum class EFilter { ALL = 0, Story = 1, Event = 2, Daily = 3, Weekly = 4, Card = 5 };
    using Missions = std::vector<std::shared_ptr<TaskInfo>>;

    // The filter of each tab; the last tab has all missions.
    static std::vector<int> Filters();
    void OnUpdatePanel(bool isScrollReset);
    // Works on the list from the last OnUpdatePanel, so it is empty before that.
    Missions GetFilterList(int filterIndex) const;

    void OnAwake() override;
    void OnInit() override;
    void OnShowApiReq() override;
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    void OnSegment(int idx);

    Ref<SegmentController> m_SegmentCntroller;
    Ref<TableView> m_TableView;
    Ref<SegmentBtn> filterButtonPrototype;
    Ref<Node> noMissionText, areaParent;

    // Made in OnAwake under areaParent; OnShow and OnHide use it without a test.
    Ref<MainMenu::MainMenuMissionArea> area;
    // All missions on offer whatever the tab, playable ones first. Tabs filter copies of it.
    Missions m_MissionList;
    // Runs parallel to the tabs: entry 2 is the filter of the third tab.
    std::vector<int> filterIndexList;
    // Good for a single OnSegment, which sets it back to false.
    bool isNextNotScrollReset = false;
};

class MissionTableViewCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    // 0 stands for a cell without a mission.
    int TaskId() const { return taskData ? taskData->mTaskId : 0; }
    DESCRIBED

  private:
    void OnClick();
    void ShowSeries(ESeries series);
    void ShowLock();
    void ShowGrade();
    void ShowReward();

    Ref<engine::Label> m_DescTxt, m_LockRank;
    Ref<Node> m_SeriesIconParentRt, m_LockParent;
    Ref<engine::Image> m_GradeMask, m_GradeIcon, m_Face;
    Ref<ResIcon> m_ResIcon;
    Ref<ExpIcon> m_ExpIcon;
    // Not part of the layout: null until the first mission with a series is shown.
    Ref<SeriesIcon> m_SeriesIcon;
    Ref<UIMaskDisable> m_UIMaskDisable;
    // Shared with the panel's list, not a copy of the mission.
    std::shared_ptr<TaskInfo> taskData;
};

}  // namespace ZQ::Mission
