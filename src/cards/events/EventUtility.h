// The rules of events: when they are open, what they have in store for the player, and the way to their pages. Each
// answer follows from the tables, the player's state and the clock at the moment of the call.
#pragma once
#include <vector>

#include "cards/events/EventPanelDataController.h"
#include "master/EventRows.h"
#include "master/Row.h"

namespace ZQ {

struct EventUtility {
    static bool IsEvent(int mEventId) { return mEventId > 0; }
    // It can be played; it can be looked at, which may begin earlier and end later.
    static bool IsOpenEvent(int mEventId);
    static bool IsViewEvent(int mEventId);
    // All its events are open. So is a group that has none.
    static bool IsOpenEventGroup(int mEventGroupId);
    static std::vector<Row<MEvent>> mGetOpenEvent();
    // Ascending, each once.
    static std::vector<int> GetOpenEventIds();
    static std::vector<int> GetOpenEventGroupIds();

    static bool IsEventChallengeExist(int mEventId);
    static bool IsAnyEventStoryNoRead(int mEventId);
    static bool IsFirstEventStoryNoRead(int mEventId);
    // How many the player has earned in all, the spent ones included.
    static int EventItemTotalAmount(int mEventItemId);
    // The first banner that runs, else the last one that has begun; 0 before any.
    static int GetEventMBannerId(int mEventId);

    // False when the event is not to be seen.
    static bool ShowEventPanel(int mEventId);
    static bool ShowEventBoxGachaPanel(int mEventId);
    static void mShowEventPanel(EEventType eventType);
};

}  // namespace ZQ
