// A mark on a level's gauge: something waits there. It is ticked off when the points reach it.
#pragma once
#include "cards/training/IllustCardEnhanceDataController.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"

namespace ZQ::IllustCardAlbum {

struct IllustCardEnhanceRewardIconData {
    int Step = 0;  // 0 for the mark of the level's skills
    bool IsAchieved = false;
    int Point = 0, TotalPoint = 0;
    std::optional<RewardRows> RewardList = {};
    std::function<void(int step, bool isLast, const std::optional<RewardRows>&)> IconTouchCallback = {};
};

class IllustCardEnhanceRewardIcon : public Component {
  public:
    void Init(IllustCardEnhanceRewardIconData iconData);
    int Point() const { return data.Point; }
    void OnTouch();
    void StartGetAnimation();
    DESCRIBED

  private:
    Ref<engine::Image> getImg;
    Ref<Node> skillImg, rewardImg;
    Ref<engine::Label> pointTxt;
    IllustCardEnhanceRewardIconData data;
};

}  // namespace ZQ::IllustCardAlbum
