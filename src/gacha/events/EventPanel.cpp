/*
 * Lists the events from their start until their exchange closes, and shows the shop, rewards or
 * details of the selected one. A tap on a banner or a tab first asks the server through
 * requestEventQuery; only then do changeEvent or refreshDialog redraw. Both end in changeDialog,
 * which picks the dialog from `selected` and the tab bar. The banner list has to be renewed with
 * updateBanner before an event is taken from its front, because events can end while the panel is
 * open.
 */
#include "gacha/events/EventPanel.h"

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "frame/time/DOUtility.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "master/SystemRows.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Event {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(EventBannerCell, UIComponent, FIELDS(bannerImage, timerText, timerFrame, selectFrame), ACTIONS(OnClick))
DESCRIBE_LAYOUT(EventDetailDialog, UIComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EventPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_tabSegment, m_bannerCell, m_bannerParent, noEvents, m_shopDialog, m_rewardDialog,
                       m_detailDialog, pool),
                ACTIONS())

// ---- a banner ----

void EventBannerCell::Setup(Row<MEvent> mEvent, std::function<void(Row<MEvent>)> callback) {
    // A pooled cell may still be counting down for its former event, and that timer would go on
    // writing into timerText.
    m_timerTween.Kill();
    // The first banner of its group is its own; later ones invite to what goes with it.
    const auto banners = RowsBy<MBanner>(mEvent->event_m_banner_group_id);
    // The picture is loaded only when the row changes, so the comparison has to come before
    // MEventData is overwritten.
    if (mEvent != MEventData)
        Manners::Load(bannerImage, banners.empty() ? "" : ImagePathFactory::GetBannerImgPath(banners[0]->id));
    MEventData = std::move(mEvent);
    m_onClickEvent = std::move(callback);

    CountDown(!TimeUtility::IsRange("", MEventData->end_at));
}

// Once the event is over, what is left is the time for its shop.
void EventBannerCell::CountDown(bool isOver) {
    // Runs at most twice: first towards end_at, then, when that timer completes, towards
    // exchange_until. The second run has isOver set and starts no third. Without a date to count
    // to, the frame is hidden and no timer starts.
    const auto end = ParseDate(isOver ? MEventData->exchange_until : MEventData->end_at);
    timerFrame->SetActive(end.has_value());
    if (!end) return;
    const auto show = [this](std::int64_t seconds) { timerText->text = RemainingTimeText(seconds); };
    // Writes the text at once, so a reused cell does not show the old event's time until the timer
    // first reports.
    show(end->seconds - GameEngine::GameTime::Timestamp());
    m_timerTween = Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer(*this, end->seconds, show).OnComplete([this, isOver] {
        if (!isOver) CountDown(true);
    });
}

// Days keep their fraction, so a day and a half is passed as 1.5, while hours and minutes are cut
// off: 5400 seconds give 1 hour. Zero and negative values end in the finish text.
std::string EventBannerCell::RemainingTimeText(std::int64_t seconds) {
    if (seconds >= DaySeconds) return Localized("EventBannerTimerDay", double(seconds) / DaySeconds);
    if (seconds >= 3600) return Localized("EventBannerTimerHours", seconds / 3600);
    if (seconds >= 60) return Localized("EventBannerTimerMinutes", seconds / 60);
    return seconds >= 1 ? Localized("EventBannerTimerSecond", seconds) : Localized("EventBannerTimerFinish");
}

void EventBannerCell::OnClick() {
    // The selected banner ignores taps, which spares a request that would lead to the same event.
    if (selectFrame->IsActiveSelf()) return GDebug::Log("Selected Banner.");
    // Calls a copy, because the callback can lead to Setup on this very cell, which replaces
    // m_onClickEvent while it is still running.
    if (const auto call = m_onClickEvent) call(MEventData);
}

// ---- the list ----

static bool IsListed(const MEvent& event) { return TimeUtility::IsRange(event.start_at, event.exchange_until); }

// An answer without the list says that nothing was bought.
Task<bool> EventPanel::requestEventQuery() {
    // The result is also kept in a member, because OnShow decides by it whether it can open the
    // shop or only the details.
    isAnswered = co_await API::Send<API::EventQueryApiLogic>() == API::EResponseStatus::OK;
    if (isAnswered) m_shopDialog->bought = API::ZQGameModel::GetInstance()->ApiInfo->EventShopLimitCount;
    co_return isAnswered;
}

void EventPanel::OnInit() {
    // An empty handler stands in while the bar is refreshed, so that setting it up cannot send a
    // request. The real one is attached afterwards.
    m_tabSegment->OnEvent = [](int) {};
    m_tabSegment->Refresh();
    m_tabSegment->OnEvent = [this](int) { Go(OnSegment()); };
    m_shopDialog->SetRefreshEvent([this] { refreshDialog(); });
    m_rewardDialog->SetRefreshEvent([this] { refreshDialog(); });
}

void EventPanel::OnShow() {
    // On a return the selection stays, and LeaveEnded checks it against the present time. It may
    // need the front of the list, so updateBanner runs before it.
    if (!isReturn()) selected = nullptr;
    updateBanner();
    if (isReturn()) return LeaveEnded();
    if (m_mEventData.empty())
        changeDialog();
    else if (isAnswered)
        changeEvent(m_mEventData.front());
    else
        ShowDetail();
}

// Of the first event. That needs no answer, and a tap on another tab asks again.
void EventPanel::ShowDetail() {
    // Selected before updateBanner, which compares ids with `selected` to mark the banner.
    selected = m_mEventData.front();
    m_tabSegment->Show(int(ETab::Detail));
    updateBanner();
    changeDialog();
}

void EventPanel::updateBanner() {
    m_mEventData = Sorted(MasterDataManage::GetList<MEvent>(), &IMData::id);
    std::erase_if(m_mEventData, [](auto& event) { return !IsListed(*event); });
    noEvents->SetActive(m_mEventData.empty());
    // All banners are handed back and set up anew, so ended events vanish and the mark moves in
    // one pass.
    pool->CleanAll();
    for (auto& event : m_mEventData) {
        const auto banner = pool->Get(m_bannerCell, m_bannerParent);
        banner->Setup(event, [this](Row<MEvent> tapped) { Go(OnClickBanner(tapped)); });
        banner->SetIsSelect(selected && selected->id == event->id);
    }
}

// Switches to an event and opens its shop tab. An event that has ended leaves the selection
// untouched and shows a notice, whose button leads to the first listed event. Callers run
// updateBanner beforehand so that this first event is a current one.
void EventPanel::changeEvent(Row<MEvent> mEvent) {
    if (!IsListed(*mEvent)) {
        const auto toFirst = [panel = Ref(this)] {
            // The notice may be closed after the panel is gone or when no event is left, so both
            // are tested at the tap.
            if (panel && !panel->m_mEventData.empty()) panel->changeEvent(panel->m_mEventData.front());
        };
        return DialogController::Simple::Show(Localized("EventErrorOutOfTerm"),
                                              {ParentBtn(EBtnSprite::CLOSE, toFirst)});
    }
    selected = std::move(mEvent);
    updateBanner();
    // Set before changeDialog, which reads the tab back from the bar.
    m_tabSegment->Index(int(ETab::Shop));
    changeDialog();
}

// The steps count all that was earned, the shop what is left of it.
void EventPanel::changeDialog() {
    // Without a selected event the tab counts as None, which hides all three dialogs.
    const ETab tab = selected ? ETab(m_tabSegment->Index()) : ETab::None;
    m_shopDialog->node->SetActive(tab == ETab::Shop);
    m_rewardDialog->node->SetActive(tab == ETab::Reward);
    m_detailDialog->node->SetActive(tab == ETab::Detail);
    if (!selected) return;
    // Remembered only for a tab that was really shown; OnSegment puts the bar back to it when the
    // request fails.
    shownTab = tab;

    const auto all = PlayerState().PlayerEventStep;
    const auto found = std::ranges::find_if(all, [&](auto& c) { return c->MEventItemId == selected->m_event_item_id; });
    // Points into an entry of `all`, which lives until the end of this method. Without a record
    // for the event's item the shop gets 0 and the rewards get null.
    const EventStepInfo* counters = found != all.end() ? found->get() : nullptr;
    if (tab == ETab::Shop) m_shopDialog->Setup(selected, counters ? counters->Count : 0);
    if (tab == ETab::Reward) m_rewardDialog->Setup(selected, counters);
}

void EventPanel::refreshDialog() {
    if (!selected) return GDebug::Error.Log("Null Data : MEvene ");
    updateBanner();
    LeaveEnded();
    changeDialog();
}

// An exchange may close while it is shown. The refusal has told so, and the next event takes its place.
void EventPanel::LeaveEnded() {
    if (!selected || IsListed(*selected)) return;
    // Cleared first, so that with no event left changeDialog finds no selection and hides the
    // dialogs.
    selected = nullptr;
    m_mEventData.empty() ? changeDialog() : changeEvent(m_mEventData.front());
}

// Without an answer the tab stays as it was, and the bar goes back to it.
Task<> EventPanel::OnSegment() {
    if (!co_await requestEventQuery()) co_return m_tabSegment->Show(int(shownTab));
    // The selection is tested only after the wait, as it may be empty by then.
    if (selected) refreshDialog();
}

Task<> EventPanel::OnClickBanner(Row<MEvent> mEvent) {
    if (!co_await requestEventQuery()) co_return;
    // Time has passed during the request, so the list is renewed before changeEvent checks the
    // tapped event and perhaps falls back to the first one.
    updateBanner();
    changeEvent(mEvent);
}

}  // namespace ZQ::Event
