/*
 * Decides whether a card's story is open, and shows either an announcement or the way in. Init
 * hides all parts and tests training and the previous story; ShowOpened then picks the story
 * button or the mission button. The buttons act on the copy of the story that Init keeps, so Init
 * must run before they are used.
 */
#include "cards/training/IllustCardStoryInfo.h"

#include "cards/Hooks.h"
#include "cards/training/IllustCardEnhanceDataController.h"
#include "content/Hooks.h"
#include "master/Localized.h"
#include "story/archive/MemorysChapterPlayDlg.h"

namespace ZQ {

DESCRIBE_LAYOUT(IllustCardStoryInfo, Component,
                FIELDS(seriesArea, storyBtn, missionBtn, firstTag, secondTag, announceTxt),
                ACTIONS(OnStoryBtnClick, OnMissionBtnClick))

static void Read(const MCardStoryInfo& story) {
    if (story.mStory) Memorys::MemorysChapterPlayDlg::Show(story.mStory->id);
}

void IllustCardStoryInfo::ShowMission(const MCardStoryInfo& story) {
    if (!story.mTask) return Read(story);
    engine::The<CardHooks>().showMissionDetail(story.mTask->id, true);
}

void IllustCardStoryInfo::Init(const PlayerCardInfo& card, const MCardStoryInfo& storyInfo) {
    story = storyInfo;
    for (auto& part : {seriesArea, storyBtn, missionBtn, firstTag, secondTag}) part->SetActive(false);
    // For a story of level 3, a card at training level 4 passes, one at level 3 needs
    // IsMaxTraining, and one at level 2 fails. Level 1 or below asks for no training.
    const bool isTrained = story->Level <= 1 || card.TrainingLevel > story->Level ||
                           (card.TrainingLevel == story->Level && card.IsMaxTraining());
    const bool isOpen = isTrained && IllustCardAlbum::IsPreviousRead(*story);
    announceTxt->node->SetActive(!isOpen);
    if (isOpen) return ShowOpened();
    // Training is named first: the mission text appears only when the training suffices and
    // IsPreviousRead is what failed.
    announceTxt->text = Localized(isTrained ? "IllustCardAnnounceBeforeMissionTxt" : "IllustCardAnnounceEnhanceTxt");
}

void IllustCardStoryInfo::ShowOpened() {
    const ESeries series = story->mEpisode ? story->mEpisode->series : ESeries::Error;
    seriesArea->SetActive(true);
    const auto mark = SeriesIcon::Create(seriesArea);
    mark->Set(series, true, true);
    mark->node->SetActive(series != ESeries::Error);

    // A story without a task counts as readable, so it gets the story button at once.
    const bool isReadable = !story->mTask || engine::The<ContentHooks>().IsClearTask(story->mTask->id);
    (isReadable ? storyBtn : missionBtn)->SetActive(true);
    const int chapter = story->mStory ? story->mStory->chapter : 0;
    firstTag->SetActive(chapter == 1);
    secondTag->SetActive(chapter == 2);
}

void IllustCardStoryInfo::OnStoryBtnClick() { Read(*story); }

}  // namespace ZQ
