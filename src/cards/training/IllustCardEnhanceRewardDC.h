// What the dialog about a training's rewards shows next.
#pragma once
#include "cards/training/IllustCardEnhanceDataController.h"

namespace ZQ::IllustCardAlbum {

enum class RewardType { CONFIRM = 1, RECEIVED = 2 };  // a look ahead, or what has just come
enum class RewardCategory { ITEM = 1, SKILL_ENHANCE = 2, SKILL_OPEN = 3, IMAGE_CHANGE = 4 };

struct RewardNotice {
    RewardType Type = RewardType::CONFIRM;
    RewardCategory Category = RewardCategory::ITEM;
    RewardRows ItemRewardList = {};
    std::optional<SkillRise> EnhanceSkillList = {};
    std::optional<MCardSkillInfo> OpenSkillInfo = {};
    bool IsChangeImage = false, IsStoryOpen = false;
};

class IllustCardEnhanceRewardDC : public Nuvo::DataController<IllustCardEnhanceRewardDC>, public RewardNotice {};

}  // namespace ZQ::IllustCardAlbum
