// The state of the story archive: its tab, the switches of each tab's filter, and the episodes that stand open. It
// outlives the screen, so that others can choose a tab before they open it.
#pragma once
#include <map>
#include <set>

#include "frame/single/DataController.h"
#include "master/Row.h"
#include "master/StoryRows.h"

namespace ZQ::Memorys {

enum class EFilterToggle {
    None = 0,
    Anim = 1,      // of the series itself
    Original = 2,  // what might have been
    CanSee = 3,
    NotSee = 4,
    // These refine NotSee, by the mission that opens the story: it can be taken, cannot yet, is taken.
    CanCharange = 5,
    NotCharange = 6,
    NowCharange = 7,
};
DESCRIBED_ENUM(EFilterToggle)

class MemorysDataController : public Nuvo::DataController<MemorysDataController> {
  public:
    using Stories = std::vector<Row<MStory>>;
    static constexpr int EventIndex = 100;

    MemorysDataController();

    // The number of a series, or EventIndex and more for the events' stories. Anything else is the last series.
    void SelectedFilterIndex(int series);

    // ---- of the selected tab ----
    // As the player's state is now: what is not listed does not count.
    int FullStoryAmount() const;
    Stories FilterStory() const;
    bool IsFilter() const;
    bool Get(EFilterToggle toggle) const { return !Selected().off.contains(toggle); }
    void Set(EFilterToggle toggle, bool value);

    void OnOpenEpisode(bool isOpen, int episodeId);

    ESeries SelectSeries = ESeries::Error;
    bool IsSelectedEventStory = false;
    bool IsUpdatePanel = false;  // a switch has been turned in this run
    std::set<int> OpenEpisodeIds;

  private:
    struct Tab {
        Stories full;
        std::set<EFilterToggle> off;
    };
    const Tab& Selected() const { return IsSelectedEventStory ? eventTab : seriesTabs.at(SelectSeries); }
    bool IsKindShown(const MStory& story) const;
    bool IsStateShown(const MStory& story) const;

    std::map<ESeries, Tab> seriesTabs;
    Tab eventTab;
    std::set<int> eventEpisodes;
};

inline MemorysDataController& Archive() { return MemorysDataController::Instance(); }

}  // namespace ZQ::Memorys
