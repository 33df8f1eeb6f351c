/*
 * The archive's screen: tabs over a scrolling list of episodes that unfold into chapters. Choosing
 * a tab passes through OnSegment, which stores the choice in the controller, marks whether a
 * filter is at work, groups the filtered stories by episode and then lays out the cells. Folding
 * needs only the layout, as the groups stay the same. The tab and the open episodes live in the
 * controller, so callers can set a tab before the panel is shown.
 */
#include "story/archive/MemorysPanel.h"

#include "content/PlayerState.h"
#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "protocol/requests/Requests.h"
#include "story/StoryUtility.h"
#include "story/archive/MemorysDataController.h"
#include "story/archive/MemorysFilterDlg.h"
#include "ui/lists/Unfolding.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Memorys {

using Story::StoryUtility;

DESCRIBE_LAYOUT(MemorysPanel, Nuvo::UI::ViewPanel,
                FIELDS(mSegmentController, mScrollRect, mPool, mCellPrototype, m_filterOffImage, m_filterOnImage,
                       emptyNote, mPadding, mSpacing),
                ACTIONS(OnFilterBtn))

static constexpr int SeriesTabs = 3;  // the events' tab follows them

Task<> MemorysPanel::Open(int series) {
    // Must come before the panel is shown, since OnShow picks its tab from this choice.
    Archive().SelectedFilterIndex(series);
    co_await PanelController::ShowTask<MemorysPanel>();
}

void MemorysPanel::OnShowApiReq() {
    // Asked for only on a fresh opening and while the player's state has no story memory yet.
    if (!isReturn() && !PlayerState().PlayerStoryMemory) API::ZQApiLogic::Get<API::StoryQueryApi>()->Send();
}

void MemorysPanel::OnInit() {
    mSegmentController->OnEvent = [this](int index) { OnSegment(index); };
    mSegmentController->SelectedIndex.Connect(*this, [this](int) { ScrollToTop(); });
}

void MemorysPanel::OnShow() {
    if (!isReturn()) {
        ListAfresh();
        ScrollToTop();
    } else if (Archive().IsUpdatePanel) {
        // Coming back from another screen keeps the open episodes and the scroll position; the
        // list is rebuilt only if a switch was turned.
        mSegmentController->Refresh();
    }
}

void MemorysPanel::ListAfresh() {
    Archive().OpenEpisodeIds.clear();
    // Error stands for no choice, and Clear is then shown.
    const ESeries series = Archive().SelectSeries == ESeries::Error ? ESeries::Clear : Archive().SelectSeries;
    // The reverse of OnSegment: series 1 to 3 are the tabs 0 to 2, and the events are tab 3.
    mSegmentController->Show(Archive().IsSelectedEventStory ? SeriesTabs : int(series) - 1);
    mSegmentController->Refresh();
}

void MemorysPanel::ShowEpisode(int episodeId) {
    // Does nothing if the filter has left the episode out.
    for (auto& cell : mScrollRect->content->node->GetAllInChildren<MemorysCell>())
        if (cell->EpisodeId() == episodeId) Nuvo::UI::BringIntoSight(cell->rectTransform());
}

void MemorysPanel::OnReturnBtn() {
    ViewPanel::OnReturnBtn();
    // Forgets the tab, so that an opening without a choice starts at the default again.
    Archive().IsSelectedEventStory = false;
    Archive().SelectSeries = ESeries::Error;
    auto& sounds = SoundCueManager::Instance();
    // The music changes only if the archive's own tune is playing; any other is left alone.
    if (sounds.BgmDataNow && sounds.BgmDataNow->SoundName == "bgm_collection") sounds.Play("bgm_home");
}

void MemorysPanel::OnFilterBtn() { PanelController::Show<MemorysFilterDlg>(); }

void MemorysPanel::OnSegment(int index) {
    Archive().IsSelectedEventStory = index >= SeriesTabs;
    if (index < SeriesTabs) Archive().SelectSeries = ESeries(index + 1);

    const bool isFilter = Archive().IsFilter();  // each tab has a filter of its own
    GDebug::Important.LogFormat("MemorysDataController.Instance.IsFilter {0}", isFilter);
    m_filterOnImage->SetActive(isFilter);
    m_filterOffImage->SetActive(!isFilter);

    // The groups must be renewed before the cells, which are laid out from them.
    RefreshTableViewData();
    RefreshScrollRect();
}

void MemorysPanel::ScrollToTop() {
    mScrollRect->StopMovement();
    mScrollRect->content->SetAnchoredPosition({});
}

void MemorysPanel::RefreshTableViewData() {
    // The map orders the episodes by id. An episode enters only with a story that passed the
    // filter, so no cell has an empty list.
    std::map<int, MemorysDataController::Stories> episodes;
    for (auto& story : Archive().FilterStory()) episodes[story->m_story_episode_id].push_back(story);
    mCellDatas.clear();
    for (auto& [episodeId, stories] : episodes)
        mCellDatas.emplace_back(episodeId, std::move(stories), [this](auto& cell) { OnClickCell(cell); });
    emptyNote->SetActive(mCellDatas.empty());
}

void MemorysPanel::RefreshScrollRect() {
    const Ref<engine::Rect> content = mScrollRect->content;
    // The prototype's own height is that of a folded cell, so it must not be resized itself.
    const float closedHeight = mCellPrototype->rectTransform().Size().y;
    mPool->Clean<MemorysCell>();
    float y = mPadding.top;
    for (auto& data : mCellDatas) {
        const auto cell = mPool->Get(mCellPrototype, Ref<Node>(content->node));
        // An open episode of four chapters is 4 * 130 = 520 higher than a folded one.
        const float height = closedHeight + data.ChaptersHeight();
        cell->Set(data);
        cell->rectTransform().SetSize({cell->rectTransform().Size().x, height});
        cell->rectTransform().SetAnchoredPosition({0, -y});
        y += height + mSpacing.y;
    }
    // The loop adds a gap after the last cell too, which is taken off again here.
    content->SetSizeDelta({content->SizeDelta().x, y + mPadding.bottom - mSpacing.y});
}

// Runs after the cell has changed the open state. Its argument is a copy held by the cell's
// OnClick, so it outlasts the refilling below.
void MemorysPanel::OnClickCell(const MemorysCellData& cell) {
    // The list is sorted and never empty, so this asks about the story with the lowest id.
    if (cell.IsLock) return StoryUtility::ShowStoryDialog(cell.mStoryList.front()->id);
    RefreshScrollRect();
    // Only after the layout, when the cell has its new place and height.
    if (cell.IsOpen()) ShowEpisode(cell.mEpisodeId);
}

}  // namespace ZQ::Memorys
