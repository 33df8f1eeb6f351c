// Records of the player's cards, decks and skills of cooking together.
#pragma once
#include "protocol/Enums.h"
#include "protocol/Records.h"
#include "protocol/cards/MCardInfo.h"

// One illustration card that the player owns, with its training.
class PlayerCardInfo {
  public:
    int ID = 0, MId = 0;
    bool IsFavourite = false;
    int TrainingExp = 0, TrainingStep = 0;  // within the training level
    int TrainingLevel = 0, UpperLevel = 0;
    std::int64_t CreatedAt = 0;

    // For a card that the player need not own.
    static std::shared_ptr<PlayerCardInfo> CreateModel(int mCardId);

    // What the tables say about the card at its levels; built on first use and kept until it is refreshed.
    const MCardInfo& Master() const;
    void RefreshMaster() { master = nullptr; }

    int MaxTrainingCost() const;
    bool IsMaxTraining() const { return TrainingExp >= MaxTrainingCost(); }
    bool IsTrainingFinish() const;
    int currentTrainingCost() const { return GetTrainingCostByStep(TrainingStep + 1); }
    int GetTrainingCostByStep(int step) const;
    int GetTrainingTotalCostByStep(int step) const;
    const std::vector<MCardSkillInfo>& CardSkillList() const { return Master().mCardSkillList; }
    const std::vector<MCardSkillInfo>& EventCardSkillList() const { return Master().mEventCardSkillList; }
    // The levels whose pictures the card shows. That of the current level counts once its training is complete.
    std::vector<int> GetIllustCardLevelList() const;
    DESCRIBED

  private:
    const MCardInfo::Costs& CostsOfLevel() const;
    mutable std::shared_ptr<const MCardInfo> master;
};

// One deck. Positions without a card hold 0.
struct PlayerDeckInfo {
    int ID = 0;
    std::int64_t CoolDownAt = 0, EffectEndAt = 0;  // the end of its rest, and of its effect
    EDeckType DeckType{};
    List<int> MCardIdAry = NoItems, MShowLevelAry = NoItems;
    std::string MIds, ShowUpperLevel;  // the same as texts, as the server sends them

    bool HasSetUpCard() const;
    EDeckStatus Status() const;
    void SetMIds(std::string text);
    void SetShowUpperLevel(std::string text);
    DESCRIBED
};

// One magic card that the player owns.
struct PlayerMagicCardInfo {
    int ID = 0, MMagicCardId = 0, MagicCardType = 0;
    std::int64_t CreatedAt = 0;
    DESCRIBED
};

// How good the player is at one skill of cooking together.
struct PlayerSkillInfo {
    int MId = 0, Lv = 0, TotalExp = 0, RateOfUp = 0;

    // The state before anything was learnt. A skill that the tables don't know changes nothing.
    void Init(int mId);
    DESCRIBED
};
