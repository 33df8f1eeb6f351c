// All that the tables say about one illustration card, gathered for one upper level and one training level.
#pragma once
#include <map>

#include "master/CardRows.h"
#include "master/CharacterRows.h"
#include "master/MissionRows.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "protocol/Enums.h"

// One skill, with its texts in the player's language.
struct MCardSkillInfo {
    explicit MCardSkillInfo(int id);

    int MCardSkillId = 0;
    ZQ::Row<ZQ::MCardSkill> mCardSkill;
    ZQ::Row<ZQ::MCardSkillTarget> mCardSkillRes;
    float value = 0;  // as it is shown: a rate in percent

    std::string description() const;
    std::string BuffName() const;
    std::string BuffValue() const;
};

// A story that a level of the card opens.
struct MCardStoryInfo {
    MCardStoryInfo(int storyId, int taskId, bool achievedUpperLevel, int level);

    ZQ::Row<ZQ::MStory> mStory;
    ZQ::Row<ZQ::MStoryEpisode> mEpisode;
    ZQ::Row<ZQ::MTask> mTask;
    int Level = 0;
    bool IsAchievedUpperLevel = false;
    int prevStoryId = 0;  // of the chapter before; -1 for the first
};

// What the training steps of one level give.
struct MCardRewardInfo {
    MCardRewardInfo(int level, const std::vector<ZQ::Row<ZQ::MCardTrainingStepCost>>& stepCosts);

    int level = 0;
    std::map<int, std::vector<ZQ::Row<ZQ::MCardTrainingStepReward>>> RewardList;  // by step
};

// A motion that a deck with the card gives a character.
struct MCardMotionInfo {
    explicit MCardMotionInfo(int id);

    int MCharacterMotionId = 0;
    ZQ::Row<ZQ::MCharacterMotion> mCharacterMotion;
    ZQ::Row<ZQ::MCharacter> mCharacter;
};

class MCardInfo {
  public:
    // What is missing in the tables is reported, and stays none with all that depends on it.
    MCardInfo(int mCardId, int mCurrentUpperLevel, int mEnhanceLevel);

    using Costs = std::vector<ZQ::Row<ZQ::MCardTrainingStepCost>>;
    int mCardId = 0;
    ZQ::Row<ZQ::MCard> mCard;
    ZQ::Row<ZQ::MCardRarity> mCardRarity;
    std::vector<ZQ::Row<ZQ::MCardBase>> GroupBaseCards;  // its levels, by id
    ZQ::Row<ZQ::MCardBase> mCardBase;                    // the training level
    std::vector<MCardSkillInfo> mCardSkillList, mEventCardSkillList;
    std::map<int, Costs> TrainingCosts;  // by level, in the order of the steps
    std::map<int, std::vector<MCardSkillInfo>> CardSkillListByLevel;
    std::vector<MCardRewardInfo> CardRewardList;
    std::vector<MCardStoryInfo> StoryList;
    ZQ::Row<ZQ::MCardBase> MaxUpperLevelCardBase;
    std::shared_ptr<MCardMotionInfo> mMotion;
    std::vector<int> mIllustChangeLevels;

    // The last step that so much experience reaches; 0 before the first, or where the level has no steps.
    int GetStage(int exp, int level) const;
    int GetMaxStep(int level) const;
    // Levels at which the picture changes, up to this one; all for a negative one.
    std::vector<int> GetIllustChangeLevels(int level) const;
    int GetLastIllustChangeLevel(int level) const;
    std::string GetIllustTitleByLevel(int level) const;
    std::string GetIllustFlavorTextByLevel(int level) const;

  private:
    ZQ::Row<ZQ::MCardBase> Level(int level) const;
    void AddLevel(const ZQ::MCardBase& base);
    void AddStory(const ZQ::MCardBase& base, int enhanceLevel);
};

namespace ZQ {

// A card that a draw brought.
struct GetCardInfo {
    GetCardInfo(int mCardId, bool isRarityUp);
    GetCardInfo(const Row<MCard>& card, bool isRarityUp);

    EGachaRarity rarity{};
    std::shared_ptr<MCardInfo> mCardInfo;
    bool isRarityUp = false, isNew = false;
};

}  // namespace ZQ
