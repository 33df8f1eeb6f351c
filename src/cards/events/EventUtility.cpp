/*
 * Answers questions about events from their rows in the tables, set against the clock and the
 * player's progress, and opens their pages. IsOpenEvent and IsViewEvent are the two gates: the
 * lists of open events rest on the first, and the panels on the second by way of Choose. Choose
 * also notes the event in EventPanelDataController, which has to happen before the page opens.
 */
#include "cards/events/EventUtility.h"

#include <set>

#include "cards/Hooks.h"
#include "content/EventLookups.h"
#include "content/Hooks.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/MissionRows.h"
#include "master/RowsBy.h"
#include "master/SystemRows.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

// A missing row is logged and comes back null, so callers test it before use.
static Row<MEvent> FindEvent(int mEventId) {
    auto event = IMasterDataManager::Get<MEvent>(mEventId);
    if (!event) GDebug::LogFormat("Event not find.   MEvent.id == {0}", mEventId);
    return event;
}

bool EventUtility::IsOpenEvent(int mEventId) {
    const auto event = FindEvent(mEventId);
    if (!event) return false;
    if (TimeUtility::IsRange(event->start_at, event->end_at)) return true;
    GDebug::LogFormat("Event not open.   MEvent.id == {0},  {1} - {2}", mEventId, event->start_at, event->end_at);
    return false;
}

bool EventUtility::IsViewEvent(int mEventId) {
    const auto event = FindEvent(mEventId);
    if (!event) return false;
    if (TimeUtility::IsRange(event->view_start_at, event->view_end_at)) return true;
    GDebug::LogFormat("Event not view.  MEvent.id == {0},  {1} - {2}", mEventId, event->view_start_at,
                      event->view_end_at);
    return false;
}

bool EventUtility::IsOpenEventGroup(int mEventGroupId) {
    return std::ranges::all_of(RowsBy<MEvent>(mEventGroupId), [](auto& event) { return IsOpenEvent(event->id); });
}

std::vector<Row<MEvent>> EventUtility::mGetOpenEvent() {
    // IsOpenEvent looks the row up again by its id, and logs each closed event that it is asked
    // about.
    return IMasterDataManager::GetList<MEvent>([](const MEvent& event) { return IsOpenEvent(event.id); });
}

static std::vector<int> OfOpenEvents(int MEvent::*column) {
    // The set sorts the values and drops repeats: open events of the groups 5, 2 and 5 give 2 and
    // 5.
    std::set<int> values;
    for (auto& event : EventUtility::mGetOpenEvent()) values.insert((*event).*column);
    return {values.begin(), values.end()};
}

std::vector<int> EventUtility::GetOpenEventIds() { return OfOpenEvents(&MEvent::id); }
std::vector<int> EventUtility::GetOpenEventGroupIds() { return OfOpenEvents(&MEvent::group_id); }

bool EventUtility::IsEventChallengeExist(int mEventId) {
    if (!IsOpenEvent(mEventId)) return false;
    // IsOpenEvent has already found this row, so it can be read without a test.
    const int group = IMasterDataManager::Get<MEvent>(mEventId)->group_id;
    // Tasks hang on the group, so two open events of one group get the same answer.
    return std::ranges::any_of(RowsBy<MTask, &MTask::m_event_group_id>(group),
                               [](auto& task) { return engine::The<CardHooks>().canViewTask(task->id, true); });
}

static Rows<MStory> StoriesOf(const MEvent& event) { return RowsBy<MStory, &MStory::m_event_group_id>(event.group_id); }

bool EventUtility::IsAnyEventStoryNoRead(int mEventId) {
    // Only the row is needed here; whether the event is open or can be viewed is not asked.
    const auto event = IMasterDataManager::Get<MEvent>(mEventId);
    if (!event) {
        GDebug::Error.Log("mEvent is null ");
        return false;
    }
    return std::ranges::any_of(StoriesOf(*event), [](auto& story) {
        const auto& ask = engine::The<ContentHooks>();  // one that is still locked is no news
        return ask.IsViewStory(*story) && ask.IsHaveStory(*story) && !HasReadStory(story->id);
    });
}

// The first story of chapter 1 that is met settles the answer, and whether it is locked is not
// asked. Without an event row or such a story, the answer is false.
bool EventUtility::IsFirstEventStoryNoRead(int mEventId) {
    if (const auto event = IMasterDataManager::Get<MEvent>(mEventId))
        for (auto& story : StoriesOf(*event))
            if (story->chapter == 1) return !HasReadStory(story->id);
    return false;
}

// Steps that share an item are added up: totals of 30 and 20 give 50. An item without a step gives
// 0.
int EventUtility::EventItemTotalAmount(int mEventItemId) {
    int total = 0;
    for (auto& step : PlayerState().PlayerEventStep)
        if (step->MEventItemId == mEventItemId) total += step->TotalCount;
    return total;
}

int EventUtility::GetEventMBannerId(int mEventId) { return CsvClassExtensions::GetEventMBannerId(mEventId); }

static bool Choose(int mEventId) {
    // A refusal comes before the event is noted, so the former choice stays in place.
    if (!EventUtility::IsViewEvent(mEventId)) return false;
    Event::EventPanelDataController::Instance().mEventId = mEventId;
    return true;
}

bool EventUtility::ShowEventPanel(int mEventId) {
    if (!Choose(mEventId)) return false;
    // Choose has found the row through IsViewEvent, so it is there to be read.
    mShowEventPanel(IMasterDataManager::Get<MEvent>(mEventId)->event_type);
    return true;
}

bool EventUtility::ShowEventBoxGachaPanel(int mEventId) {
    if (!Choose(mEventId)) return false;
    engine::The<CardHooks>().showBoxGachaTop();
    return true;
}

void EventUtility::mShowEventPanel(EEventType eventType) {
    const auto& pages = engine::The<CardHooks>().showEventPanel;
    // A type without a page opens nothing, and ShowEventPanel still returns true, as its answer
    // tells only whether the event may be seen.
    if (const auto page = pages.find(eventType); page != pages.end()) page->second();
}

}  // namespace ZQ
