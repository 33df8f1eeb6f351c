/*
 * Works out which stories before an event are due and tells them one after another. DueFor filters
 * the event's prologue rows by period, event items and whether their story is unread; Tell then
 * takes each through giving, noting as read, the choice to watch, playing and the reward dialog. A
 * story is noted as read before the player is asked, so putting it off does not cost its reward. A
 * failed request is logged and skips ahead, while a question without an answer ends the telling.
 */
#include "gacha/events/EventPrologues.h"

#include "cards/events/EventUtility.h"
#include "content/OtherLookups.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "master/StoryRows.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "story/StoryController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"
#include "ui/resources/RewardDialog.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ::Event {

using API::EResponseStatus;

DESCRIBE_LAYOUT(MemorysChapterPlayDlg_Event, Nuvo::UI::ChildPanel, FIELDS(thumbnail, chapterText), ACTIONS())

// ---- which are due ----

static bool IsUnread(int mEventId, int mStoryId) {
    // A story without a row counts as read, so it is neither queued nor requested.
    if (!MasterDataManage::Get<MStory>(mStoryId)) {
        GDebug::Error.LogFormat("MStory not found. EventId:{0}, StoryId:{1}.", mEventId, mStoryId);
        return false;
    }
    if (!HasReadStory(mStoryId)) return true;
    GDebug::Info.LogFormat("MStory IsRead. EventId:{0}, StoryId:{1}.", mEventId, mStoryId);
    return false;
}

static bool IsEligible(const MEvent& event, const MEventPrologue& row) {
    if (!TimeUtility::IsRange(row.start_at, row.end_at)) return false;
    // An item id of 0 means that no items are needed. Otherwise the row must name this event's own
    // item: with a need of 300, a total of 299 is too little and 300 is enough.
    return row.need_m_event_item_id == 0 ||
           (row.need_m_event_item_id == event.m_event_item_id &&
            EventUtility::EventItemTotalAmount(event.m_event_item_id) >= row.need_amount);
}

EventPrologues EventPrologues::DueFor(const MEvent& event) {
    EventPrologues due{event.id};
    const auto rows = Sorted(RowsBy<MEventPrologue>(event.m_event_prologue_group_id), &IMData::id);
    // The queue runs by id, but the lowest step marks the very first prologue. If ids 11 and 12
    // have steps 2 and 1, 11 is told first, yet 12 sets the flag. With no rows this is the end
    // iterator, and the loop that reads it does not run.
    const auto first = std::ranges::min_element(rows, {}, [](auto& row) { return row->step; });
    bool isAnyEligible = false;
    for (auto& row : rows) {
        if (!IsEligible(event, *row)) continue;
        // Set before the unread test, so that the log below appears only when no row is open to
        // the player, not when all have been read.
        isAnyEligible = true;
        if (!IsUnread(event.id, row->m_story_id)) continue;
        due.isForceHowToUse |= row == *first;
        due.queue.push_back(row);
    }
    if (!isAnyEligible)
        GDebug::Info.LogFormat("MEventPrologue not found. EventId:{0}, m_event_prologue_group_id:{1}.", event.id,
                               event.m_event_prologue_group_id);
    return due;
}

// ---- telling them ----

static Task<List<int>> giveStory(int mEventId, int prologueId) {
    // The guard lives in the coroutine's frame, so it is held across the request and let go at
    // each co_return.
    InputGuard guard;
    GDebug::Info.LogFormat("giveStory. EventId:{0}, EventPrologueId:{1}.", mEventId, prologueId);
    if (co_await API::Send<API::EventFirstGiveStoryApiLogic>(prologueId) != EResponseStatus::OK) {
        GDebug::Error.LogFormat("EventFirstGiveStoryApiLogic Error. EventId:{0}, EventPrologueId:{1}.", mEventId,
                                prologueId);
        co_return List<int>();
    }
    const List<int> stories = API::ZQGameModel::GetInstance()->ApiInfo->RealRewardStories;
    // An empty list is logged but still returned; Tell then has nothing to loop over and moves to
    // the next prologue.
    if (stories.empty())
        GDebug::Error.LogFormat("realRewardStories empty. EventId:{0}, EventPrologueId:{1}.", mEventId, prologueId);
    co_return stories;
}

// Ends with what the story has paid, or with none when it was not noted as read.
static Task<std::optional<RewardDialog::Rewards>> storyReadFinish(int mEventId, int storyId) {
    InputGuard guard;
    GDebug::Info.LogFormat("storyReadFinish. EventId:{0}, StoryId:{1}.", mEventId, storyId);
    // The server chooses which stories it gives, so one may be read already or have no row here.
    // It then gets no request, and none is returned.
    if (!IsUnread(mEventId, storyId)) co_return std::nullopt;
    if (co_await API::Send<API::StoryReadFinishApi>(storyId) == EResponseStatus::OK)
        co_return RewardDialogData().ResRewardList;
    GDebug::Error.LogFormat("StoryReadFinishApi Error. EventId:{0}, StoryId:{1}.", mEventId, storyId);
    co_return std::nullopt;
}

static Task<> storyPlay(int mEventId, int storyId) {
    GDebug::Info.LogFormat("storyPlay. EventId:{0}, StoryId:{1}.", mEventId, storyId);
    co_await Story::StoryController::PlayTask(storyId);
}

// An empty list must not stand for the last answer, which may be another by now.
static Task<> storyEnd(RewardDialog::Rewards rewards) {
    if (rewards.empty()) co_return;
    co_await engine::Until(QuietMoment::IsNow);
    // The lambda refers to the coroutine's own parameter, which stays in the frame until the
    // closing dialog calls end.
    co_await engine::FromCallback<>([&](engine::Callback<> end) { RewardDialog::Show(rewards, [end] { end(); }); });
}

// True means watch now, false means later, and none means stop. Trigger 0 asks the player, 1 gives
// true at once, and another value, such as 2, gives none.
static Task<std::optional<bool>> IsWatchedNow(EEventPrologueTriggerType trigger, int storyId) {
    if (trigger == EEventPrologueTriggerType::ChooseToRead) return MemorysChapterPlayDlg_Event::Ask(storyId);
    return engine::Finished<std::optional<bool>>(trigger == EEventPrologueTriggerType::ForceToRead ? std::optional(true)
                                                                                                   : std::nullopt);
}

// Taken by value because the coroutine reads the queue after it has been suspended, when the
// caller's object may no longer exist.
Task<> Tell(EventPrologues prologues) {
    for (auto& prologue : prologues.queue) {
        const List<int> stories = co_await giveStory(prologues.mEventId, prologue->id);
        for (const int storyId : stories) {
            const auto rewards = co_await storyReadFinish(prologues.mEventId, storyId);
            if (!rewards) continue;
            const auto isWatched = co_await IsWatchedNow(EEventPrologueTriggerType(prologue->trigger_type), storyId);
            // Leaves the whole telling, not just this story; the prologues further on have not
            // been requested yet.
            if (!isWatched) co_return;
            // A story put off is not played, but what it paid is still shown.
            if (*isWatched) co_await storyPlay(prologues.mEventId, storyId);
            co_await storyEnd(*rewards);
        }
    }
}

// ---- the question ----

Task<std::optional<bool>> MemorysChapterPlayDlg_Event::Ask(int mStoryId) {
    using Answer = std::optional<bool>;
    // Both rows are checked before the dialog opens, since its text is built from them. This is no
    // coroutine, so a failure hands back a finished task.
    const auto story = MasterDataManage::Get<MStory>(mStoryId);
    if (!story) {
        GDebug::Error.LogFormat("Error ! mStoryId {0}", mStoryId);
        return engine::Finished<Answer>(std::nullopt);
    }
    if (!MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id)) {
        GDebug::Error.LogFormat("Error ! mStory.m_story_episode_id {0}", story->m_story_episode_id);
        return engine::Finished<Answer>(std::nullopt);
    }
    // The task ends when a button is pressed. Each button holds its own copy of the callback,
    // because the dialog is still open after this function has returned.
    return engine::FromCallback<Answer>([&](engine::Callback<Answer> answer) {
        DialogController::Show(
            Localized("MemorysSegmentEvent"), std::make_shared<MemorysChapterPlayDlg_EventData>(mStoryId),
            {ParentBtn(EBtnSprite::GOLD, Localized("SeeEventStoryAfter"), [answer] { answer(false); }),
             ParentBtn(EBtnSprite::PINK, Localized("SeeEventStoryNow"), [answer] { answer(true); })});
    });
}

void MemorysChapterPlayDlg_Event::OnShow() {
    const auto story = MasterDataManage::Get<MStory>(Data<MemorysChapterPlayDlg_EventData>().mStoryId);
    const auto episode = story ? MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id) : nullptr;
    Manners::Load(thumbnail, CsvClassExtensions::GetMemorysStoryChapterThumbPath(story));
    // The chapter is read only when an episode was found, which in turn needs a story, so a
    // missing row leaves the text empty.
    chapterText->text =
        episode ? Localized("EventStoryChapterDlg", Localized(episode->title), engine::Format("{0:N0}", story->chapter))
                : "";
}

}  // namespace ZQ::Event
