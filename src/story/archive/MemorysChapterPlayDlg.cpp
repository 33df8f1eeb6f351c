/*
 * Shows a chapter's picture and titles with a button to play it, and sees the reading through to
 * its rewards. Show checks the rows and opens the dialog; its confirming button starts Read, which
 * plays the story, reports a first reading to the server, refreshes the archive if it is there and
 * at last shows what was earned. Read runs in the scope of StoryController and so does not depend
 * on the dialog.
 */
#include "story/archive/MemorysChapterPlayDlg.h"

#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/requests/Requests.h"
#include "story/StoryController.h"
#include "story/StoryUtility.h"
#include "story/archive/MemorysPanel.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/RewardDialog.h"
#include "ui/scenes/QuietMoment.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Memorys {

using Story::StoryController;

DESCRIBE_LAYOUT(MemorysChapterPlayDlg, Nuvo::UI::ChildPanel, FIELDS(thumbnail, storyTitleTxt, chapterNumberTxt),
                ACTIONS())

// A story that could not be played counts as read too: a broken file must not bar the missions that wait for it.
static Task<> Read(Row<MStory> story) {
    co_await StoryController::PlayTask(story->id);
    // Asked only after the story has played; a repeated reading ends here, with no request and no
    // rewards.
    if (Story::StoryUtility::IsRead(story)) co_return;
    {
        // The braces end the guard with the request, so that it is not held during the wait for a
        // quiet moment below.
        const InputGuard guard;
        // Without an OK there is nothing new to list and no rewards to show.
        if (co_await API::Send<API::StoryReadFinishApi>(story->id) != API::EResponseStatus::OK) co_return;
    }
    const auto rewards = RewardDialogData().ResRewardList;  // now: the next answer takes their place
    if (const auto archive = PanelController::Get<MemorysPanel>()) {
        // Listing afresh folds every episode and moves the cells, so the episode can be brought
        // into sight only afterwards.
        archive->ListAfresh();
        archive->ShowEpisode(story->m_story_episode_id);
    }
    co_await engine::Until(QuietMoment::IsNow);
    RewardDialog::Show(rewards);
}

// Only the main stories are numbered books.
static std::string TitleFor(const MStory& story, const MStoryEpisode& episode) {
    constexpr int CardStory = 3;
    // Tested first, so a card story keeps its own title even if it belongs to an event group.
    if (story.story_type == CardStory) return Localized("MemorysCardStoryTitle");
    return story.m_event_group_id > 0 ? Localized("MemorysSegmentEvent")
                                      : Localized("MemorysChapterPlyDlgTitle", episode.episode);
}

void MemorysChapterPlayDlg::Show(int mStoryId) {
    GDebug::LogFormat("mStoryId {0}", mStoryId);
    const auto story = MasterDataManage::Get<MStory>(mStoryId);
    // Both rows must exist before the dialog opens, because TitleFor takes them by reference.
    if (!story) return GDebug::Error.LogFormat("Error ! mStoryId {0}", mStoryId);
    const auto episode = MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id);
    if (!episode) return GDebug::Error.LogFormat("Error ! mStory.m_story_episode_id {0}", story->m_story_episode_id);

    // The row is captured by value, since the button is pressed after Show has returned.
    auto read = [story] {
        auto& controller = StoryController::Instance();
        const engine::InScope in(controller.scope);  // the dialog is gone long before the story ends
        // A press while another story is playing starts nothing.
        if (!controller.IsPlaying()) Go(Read(story));
    };
    DialogController::Show(TitleFor(*story, *episode), std::make_shared<MemorysChapterPlayDlgData>(mStoryId),
                           {ParentBtn(EBtnSprite::GOLD, Localized("MemorysChapterPlyDlgCancel")),
                            ParentBtn(EBtnSprite::PINK, Localized("MemorysChapterPlyDlgOK"), read)});
}

void MemorysChapterPlayDlg::OnShow() {
    const int mStoryId = Data<MemorysChapterPlayDlgData>().mStoryId;
    const auto story = MasterDataManage::Get<MStory>(mStoryId);
    const auto episode = story ? MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id) : nullptr;
    Nuvo::UI::Utility::ImageUtility::LoadAsync(thumbnail, ImagePathFactory::MemorysStoryChapterThumb(mStoryId), false,
                                               true);
    storyTitleTxt->text = episode ? Localized(episode->title) : "";
    chapterNumberTxt->text =
        story ? Localized("MemorysChapterPlyDlgChapterName", engine::Format("{0:N0}", story->chapter)) : "";
}

}  // namespace ZQ::Memorys
