// The ladder of an event's step rewards: at which total each step is reached, and the button for the one that is due.
// The ladder may end in a loop that goes on for as long as the event.
#pragma once
#include "engine/canvas/Image.h"
#include "gacha/events/EventCostIcon.h"
#include "master/EventRows.h"
#include "protocol/EventRecords.h"
#include "ui/lists/TableView.h"

namespace ZQ::Event {

struct EventRewardCellData : Nuvo::UI::ITableViewCellData {
    Row<MEventStep> m_MData;
    bool IsGet = false, IsTarget = false;  // passed; the next to be claimed
    int HaveCount = 0, TargetCount = 0;    // totals of earned items
    int ItemId = 0;
    std::function<void()> m_callback;
};

// The steps as they are listed: those to come first, those passed last. `stepInfo` may be none.
std::vector<EventRewardCellData> StepLadder(const MEvent& event, const EventStepInfo* stepInfo);

class EventRewardCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    void OnClick();

    Ref<engine::Label> contentText, gaugeText;
    Ref<engine::Image> iconImage;
    Ref<IconPlace> resIcon;
    Ref<engine::Rect> gaugeFill;
    Ref<Node> clearMark;
    Ref<UIMaskDisable> receiveButton;
    std::shared_ptr<const EventRewardCellData> data;
};

class EventRewardDialog : public Nuvo::UI::UIComponent {
  public:
    void Setup(Row<MEvent> mEventData, const EventStepInfo* stepInfo);
    void SetRefreshEvent(std::function<void()> refreshEvent) { m_dialogRefresh = std::move(refreshEvent); }
    DESCRIBED

  private:
    Task<> Claim();

    Ref<engine::Label> m_descriptionTxt;
    Ref<TableView> m_tableView;
    Ref<EventCostIcon> m_totalGetCount;
    Row<MEvent> m_mEvent;
    std::function<void()> m_dialogRefresh = [] {};
};

}  // namespace ZQ::Event
