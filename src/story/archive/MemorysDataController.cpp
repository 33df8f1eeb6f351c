/*
 * Sorts the stories into one tab for each series and one for the events, once, when the controller
 * is made. The tabs hold candidates only: whether a story is listed, had or open to the player is
 * asked anew at each count or filtering, so the answers follow the player's state. Choosing a tab
 * decides which candidates and which set of switches the other calls work on.
 */
#include "story/archive/MemorysDataController.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "story/Hooks.h"
#include "story/StoryUtility.h"

namespace ZQ::Memorys {

DESCRIBE_ENUM(EFilterToggle, None, Anim, Original, CanSee, NotSee, CanCharange, NotCharange, NowCharange)

MemorysDataController::MemorysDataController() {
    // Makes every tab beforehand, since Selected() uses at(), which throws for a missing key.
    // Error is among them because it is the selection until a tab is chosen.
    for (const auto series : {ESeries::Error, ESeries::Vessic, ESeries::Nelia, ESeries::Clear}) seriesTabs[series];
    for (auto& story : MasterDataManage::GetList<MStory>()) {
        const auto episode = MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id);
        const auto display = story->story_display_type;
        // Stories of an event enter whatever their display type, and even without an episode row;
        // IsListed sorts them out later.
        if (story->m_event_group_id > 0) {
            eventTab.full.push_back(story);
            eventEpisodes.insert(story->m_story_episode_id);
        } else if (episode && (display == EStoryDisplayType::View || display == EStoryDisplayType::GetView)) {
            seriesTabs[episode->series].full.push_back(story);
        }
    }
}

void MemorysDataController::SelectedFilterIndex(int series) {
    // 100 and 250 both choose the events, and SelectSeries then becomes Error.
    IsSelectedEventStory = series >= EventIndex;
    const bool isSeries = series >= int(ESeries::Vessic) && series <= int(ESeries::Clear);
    SelectSeries = IsSelectedEventStory ? ESeries::Error : isSeries ? ESeries(series) : ESeries::Clear;
}

static bool IsListed(const Row<MStory>& story) { return Story::StoryUtility::IsView(story); }

int MemorysDataController::FullStoryAmount() const { return int(std::ranges::count_if(Selected().full, IsListed)); }

MemorysDataController::Stories MemorysDataController::FilterStory() const {
    Stories kept = Selected().full;
    std::erase_if(kept,
                  [this](auto& story) { return !IsListed(story) || !IsKindShown(*story) || !IsStateShown(*story); });
    return kept;
}

// An episode that also holds stories of an event is of neither kind in the tab of its series.
bool MemorysDataController::IsKindShown(const MStory& story) const {
    const auto episode = MasterDataManage::Get<MStoryEpisode>(story.m_story_episode_id);
    // In the events' tab each episode is in eventEpisodes, so there the switches for the kind
    // apply to every story whose episode row exists.
    if (!episode || eventEpisodes.contains(episode->id) != IsSelectedEventStory) return true;
    return Get(episode->is_original ? EFilterToggle::Original : EFilterToggle::Anim);
}

bool MemorysDataController::IsStateShown(const MStory& story) const {
    using enum EFilterToggle;
    // A story that the player has depends on CanSee alone; the switches below concern only those
    // still to be won.
    if (Story::StoryUtility::IsHave(story)) return Get(CanSee);
    if (!Get(NotSee)) return false;
    // Exactly one of the two switches applies to a story, depending on whether its mission can be
    // played.
    if (!Get(engine::The<StoryHooks>().isTaskPlayable(story.get_m_task_id) ? CanCharange : NotCharange)) return false;
    // With NowCharange off, a story is dropped if its mission is among those that the player is
    // playing.
    return Get(NowCharange) || std::ranges::none_of(PlayerState().PlayerPlayTask(),
                                                    [&](auto& task) { return task->MTaskId == story.get_m_task_id; });
}

// Compares amounts, not switches: if 12 stories are listed and all 12 pass, a switch that is off
// does not count as a filter.
bool MemorysDataController::IsFilter() const {
    const int shown = int(FilterStory().size());
    GDebug::Important.LogFormat("this.FullStoryAmount :{0} ¥¥ this.mFilterStory: {1} ", FullStoryAmount(), shown);
    return shown != FullStoryAmount();
}

void MemorysDataController::Set(EFilterToggle toggle, bool value) {
    // Only the switches turned off are stored, so each tab starts with all of them on.
    auto& off = (IsSelectedEventStory ? eventTab : seriesTabs.at(SelectSeries)).off;
    if (value)
        off.erase(toggle);
    else
        off.insert(toggle);
    IsUpdatePanel = true;
}

void MemorysDataController::OnOpenEpisode(bool isOpen, int episodeId) {
    if (isOpen)
        OpenEpisodeIds.insert(episodeId);
    else
        OpenEpisodeIds.erase(episodeId);
}

}  // namespace ZQ::Memorys
