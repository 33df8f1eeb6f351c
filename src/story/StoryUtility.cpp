/*
 * Answers whether a story is read, had or listed by combining its master row with the player's
 * state. The questions build on each other: a read story is also had, and an episode is unlocked
 * through a story that is both listed and had. ShowStoryDialog uses the same answers to pick one
 * dialog for a story.
 */
#include "story/StoryUtility.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/EventRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/MissionRows.h"
#include "master/RowsBy.h"
#include "story/archive/MemorysChapterPlayDlg.h"
#include "story/archive/MemorysLockDialogs.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Story {

bool StoryUtility::IsRead(const MStory& story) { return HasReadStory(story.id); }

// An empty list counts as read, while an id without a row makes the answer false.
bool StoryUtility::IsRead(std::span<const int> mStoryIds) {
    return std::ranges::all_of(mStoryIds, [](int id) { return IsRead(MasterDataManage::Get<MStory>(id)); });
}

bool StoryUtility::IsHave(const MStory& story) {
    return IsRead(story) || std::ranges::count(PlayerState().UnReadStoryIds, story.id) > 0;
}

bool StoryUtility::IsView(const MStory& story) {
    // A View story is listed whether or not the player has it, a GetView story only once it is
    // had, and other types not at all.
    return story.story_display_type == EStoryDisplayType::View ||
           (story.story_display_type == EStoryDisplayType::GetView && IsHave(story));
}

bool StoryUtility::IsLock(const MStoryEpisode& episode) {
    // One listed story that the player has is enough to unlock, so an episode without stories
    // stays locked.
    for (auto& story : RowsBy<MStory, &MStory::m_story_episode_id>(episode.id)) {
        if (!IsView(story) || !IsHave(story)) continue;
        GDebug::Important.LogFormat("UnLock Episode Id: {0}, Name: {1}, StoryId: {2}", episode.id, episode.title,
                                    story->id);
        return false;
    }
    return true;
}

// The order of the cases decides: a story already had is offered for play whatever would open it,
// and an event prologue goes before a mission.
void StoryUtility::ShowStoryDialog(int mStoryId) {
    using namespace Memorys;
    const auto story = MasterDataManage::Get<MStory>(mStoryId);
    if (!story)
        GDebug::Error.LogFormat("Not Find Master `MStoryId == {0}`", mStoryId);
    else if (IsHave(story))
        MemorysChapterPlayDlg::Show(mStoryId);
    else if (!RowsBy<MEventPrologue, &MEventPrologue::m_story_id>(mStoryId).empty())
        DialogController::Simple::Show(std::make_shared<MemorysEventLockDialogData>(mStoryId));
    else if (MasterDataManage::Get<MTask>(story->get_m_task_id))
        DialogController::Show(Localized("MemorysStoryLockTitle"),
                               std::make_shared<MemorysChallangeLockDialogData>(story->get_m_task_id),
                               {ParentBtn(EBtnSprite::CLOSE)});
    else
        GDebug::Error.LogFormat("Not Find Master `MStoryId = {1}`, `MTaskId == {0}`", story->get_m_task_id, mStoryId);
}

}  // namespace ZQ::Story
