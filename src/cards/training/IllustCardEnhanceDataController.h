// The card that the detail and training screens show, and all that they ask about it. Questions go to the player's
// newest record of that card; when there is none, they are reported and get a harmless answer.
#pragma once
#include <optional>

#include "engine/core/Signal.h"
#include "frame/single/DataController.h"
#include "protocol/CardRecords.h"

namespace ZQ::IllustCardAlbum {

using RewardRows = std::vector<Row<MCardTrainingStepReward>>;
using SkillRise = std::pair<MCardSkillInfo, MCardSkillInfo>;  // before and after

class IllustCardEnhanceDataController : public Nuvo::DataController<IllustCardEnhanceDataController> {
  public:
    using Card = std::shared_ptr<PlayerCardInfo>;

    void SetIllustCardDetail(Card cardInfo);
    const Observable<Card>& ObservablePlayerCardInfo() const { return playerCardInfo; }
    Card GetSelectingCard() const;

    // ---- where the training stands ----
    int GetCurrentEnhanceLevel() const { return Ask(&PlayerCardInfo::TrainingLevel, 0); }
    int GetCurrentEnhanceExp() const { return Ask(&PlayerCardInfo::TrainingExp, 0); }
    int GetCurrentEnhanceStep() const { return Ask(&PlayerCardInfo::TrainingStep, 0); }
    int GetCurrentUpperLevel() const { return Ask(&PlayerCardInfo::UpperLevel, 1); }
    int GetMaxUpperLevel() const;
    bool GetIsMaxEnhance() const { return Ask(&PlayerCardInfo::IsMaxTraining, false); }
    bool GetIsEnhanceFinish() const { return Ask(&PlayerCardInfo::IsTrainingFinish, false); }
    bool GetIsFavorite() const { return Ask(&PlayerCardInfo::IsFavourite, false); }

    // ---- what it costs ----
    int GetMaxStep(int level) const;
    std::map<int, MCardInfo::Costs> GetEnhanceCostInfos() const;
    int GetMaxEnhanceCost() const { return Ask(&PlayerCardInfo::MaxTrainingCost, 0); }
    int GetEnhanceCost() const { return Ask(&PlayerCardInfo::currentTrainingCost, 0); }
    int GetEnhanceCost(int step) const;
    // The points at which the next step is reached.
    int GetEnhanceStepAndEnhanceCost() const;

    // ---- what it gives ----
    std::vector<MCardSkillInfo> GetCardSkillLsit() const;
    std::vector<int> GetIllustChangeLevelList() const;
    RewardRows GetrCardRewardList(int level, int step) const;
    // Of the level after the one in training.
    std::map<int, RewardRows> GetCardRewardList() const { return RewardsOf(GetCurrentEnhanceLevel() + 1); }
    RewardRows GetCardRewardList(int step) const { return GetrCardRewardList(GetCurrentEnhanceLevel() + 1, step); }

    // ---- of the selected record itself ----
    int GetSelectingCardRarity() const;
    void SetIllustCardEnhanceExp(int value);
    // Completing the level brings a new picture; it opens a story, unless the chapter before that is unread.
    bool IsChangeImage(int level) const;
    std::optional<MCardStoryInfo> GetOpenStory(int level) const;
    // Adds the skills that the level brings, and those that it makes stronger.
    void checkSkillOpenOrLevelup(int level, std::vector<MCardSkillInfo>& openSkillInfoList,
                                 std::vector<SkillRise>& levelupSkillInfoList) const;

  private:
    template <class Question, class Answer>
    Answer Ask(Question question, Answer otherwise) const {
        const Card card = GetSelectingCard();
        return card ? Answer(std::invoke(question, *card)) : otherwise;
    }
    std::map<int, RewardRows> RewardsOf(int level) const;

    Observable<Card> playerCardInfo;
};

inline IllustCardEnhanceDataController& Training() { return IllustCardEnhanceDataController::Instance(); }

// There is no chapter before this one, or the player has read it.
bool IsPreviousRead(const MCardStoryInfo& story);

}  // namespace ZQ::IllustCardAlbum
