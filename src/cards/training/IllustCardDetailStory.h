// The detail screen's tab with the stories of its card.
#pragma once
#include "cards/training/IllustCardStoryInfo.h"

namespace ZQ::IllustCardAlbum {

class IllustCardDetailStory : public Component {
  public:
    void SetStoryBox();
    DESCRIBED

  private:
    Ref<engine::Label> titleTxt;
    Ref<Node> seriesParent, rowParent;
    Ref<IllustCardStoryInfo> rowOriginal;
    Ref<SeriesIcon> seriesIcon;
};

}  // namespace ZQ::IllustCardAlbum
