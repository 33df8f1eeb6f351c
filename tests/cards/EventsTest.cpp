/*
 * Checks which events are open, which banner stands for them, when their page can be shown and
 * whether they have unread stories. The answers come from the event, banner and story tables set
 * against the clock, and for stories also from what the player has read. Opening a page and owning
 * a story go through hooks, which the tests fill in themselves.
 */
#include "CardsTest.h"
#include "cards/Hooks.h"
#include "cards/events/EventUtility.h"
#include "content/Hooks.h"

using namespace ZQ;

TEST_F(CardsTest, AnEventIsOpenFromItsStartUpToItsEnd) {
    EXPECT_EQ(EventUtility::GetOpenEventIds(), (Ids{1, 2, 4}));
    EXPECT_EQ(EventUtility::GetOpenEventGroupIds(), (Ids{30, 50}));
    // Group 50 is in the list above thanks to event 4, yet it does not count as open here, with
    // event 5 still to begin. Group 0 means no event and is open.
    const std::pair<int, bool> groups[] = {{30, true}, {40, false}, {50, false}, {0, true}};
    for (auto [group, isOpen] : groups) EXPECT_EQ(EventUtility::IsOpenEventGroup(group), isOpen) << group;
}

TEST_F(CardsTest, ABannerThatRunsStandsForItsEventElseTheLastThatHasBegun) {
    // For event 2 two banners are over and one is yet to begin, so banner 4, the later of the two,
    // stands in. A 0 means that none has begun or that there is no such event.
    const std::pair<int, int> cases[] = {{1, 1}, {2, 4}, {3, 0}, {99, 0}};
    for (auto [event, banner] : cases) EXPECT_EQ(EventUtility::GetEventMBannerId(event), banner) << event;
}

TEST_F(CardsTest, AnEventsPageOpensWhileItIsToBeSeen) {
    Ids opened;
    // The event's id must be in the controller before the hook runs, as the hook reads it there.
    engine::The<CardHooks>().showEventPanel[EEventType::Standard] = [&] {
        opened.push_back(Event::EventPanelDataController::Instance().mEventId);
    };
    // Being open does not matter here: event 3 is over and event 5 has not begun, but both are
    // shown. Event 4 is open and past its viewing time. Event 2 is shown too, but is of another
    // type, so this hook does not hear of it.
    for (int event : {1, 2, 3, 4, 5, 99}) EXPECT_EQ(EventUtility::ShowEventPanel(event), event != 4 && event != 99);
    EXPECT_EQ(opened, (Ids{1, 3, 5}));
}

TEST_F(CardsTest, AnEventKnowsItsUnreadStories) {
    EXPECT_TRUE(EventUtility::IsFirstEventStoryNoRead(2));
    EXPECT_FALSE(EventUtility::IsFirstEventStoryNoRead(3));
    Answer(R"("PlayerStoryMemory":{"ReadSubMStoryIds":"7"})");
    EXPECT_FALSE(EventUtility::IsFirstEventStoryNoRead(2));
    // Story 8 is unread, but it counts only once the hook below says that the player has it.
    EXPECT_FALSE(EventUtility::IsAnyEventStoryNoRead(2));
    engine::The<ContentHooks>().IsHaveStory = [](auto&) { return true; };
    EXPECT_TRUE(EventUtility::IsAnyEventStoryNoRead(2));
    Answer(R"("PlayerStoryMemory":{"ReadSubMStoryIds":"7,8"})");
    EXPECT_FALSE(EventUtility::IsAnyEventStoryNoRead(2));
}
