// Lists the events whose items can still be exchanged, and shows the shop, the step rewards or the details of one.
#pragma once
#include "engine/core/Tween.h"
#include "gacha/events/EventRewardDialog.h"
#include "gacha/events/EventShopDialog.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Event {

// One event in the list, with the time that it has left.
class EventBannerCell : public Nuvo::UI::UIComponent {
  public:
    void Setup(Row<MEvent> mEvent, std::function<void(Row<MEvent>)> callback);
    void SetIsSelect(bool isSelect) { selectFrame->SetActive(isSelect); }
    static std::string RemainingTimeText(std::int64_t seconds);
    DESCRIBED

  private:
    void CountDown(bool isOver);
    void OnClick();

    Ref<engine::Image> bannerImage;
    Ref<engine::Label> timerText;
    Ref<Node> timerFrame, selectFrame;

    Row<MEvent> MEventData;
    std::function<void(Row<MEvent>)> m_onClickEvent;
    engine::Tween m_timerTween;
};

// It shows what its layout holds, which is the same for every event.
class EventDetailDialog : public Nuvo::UI::UIComponent {
  public:
    DESCRIBED
};

class EventPanel : public Nuvo::UI::DialogPanel {
  public:
    enum class ETab { None = -1, Shop = 0, Reward = 1, Detail = 2 };
    void OnShowApiReq() override {
        if (!isReturn()) Go(requestEventQuery());
    }
    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    // Ends with whether the server has answered.
    Task<bool> requestEventQuery();
    void updateBanner();
    void changeEvent(Row<MEvent> mEvent);
    void changeDialog();
    void ShowDetail();
    void refreshDialog();
    void LeaveEnded();
    Task<> OnSegment();
    Task<> OnClickBanner(Row<MEvent> mEvent);

    Ref<SegmentController> m_tabSegment;
    Ref<EventBannerCell> m_bannerCell;
    Ref<Node> m_bannerParent, noEvents;
    Ref<EventShopDialog> m_shopDialog;
    Ref<EventRewardDialog> m_rewardDialog;
    Ref<EventDetailDialog> m_detailDialog;
    Ref<Nuvo::UI::PoolComponent> pool;

    std::vector<Row<MEvent>> m_mEventData;
    Row<MEvent> selected;
    ETab shownTab = ETab::Shop;
    bool isAnswered = false;  // the last query
};

}  // namespace ZQ::Event
