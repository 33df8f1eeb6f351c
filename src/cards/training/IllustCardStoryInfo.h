// One of a card's stories: what it still takes to open it, or the way to it.
#pragma once
#include <optional>

#include "protocol/CardRecords.h"
#include "ui/resources/SeriesIcon.h"

namespace ZQ {

class IllustCardStoryInfo : public Component {
  public:
    // The mission that leads to the story; the story itself where it needs none.
    static void ShowMission(const MCardStoryInfo& story);

    void Init(const PlayerCardInfo& playerCardInfo, const MCardStoryInfo& storyInfo);
    void OnStoryBtnClick();
    void OnMissionBtnClick() { ShowMission(*story); }
    DESCRIBED

  private:
    void ShowOpened();

    Ref<Node> seriesArea, storyBtn, missionBtn, firstTag, secondTag;
    Ref<engine::Label> announceTxt;
    std::optional<MCardStoryInfo> story;
};

}  // namespace ZQ
