// How far somebody's affection has come within its rank, and the effect when it rises.
#pragma once
#include <functional>
#include <optional>

#include "engine/world/ParticleSystem.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

struct AffinityGaugeReward {
    bool IsRankUp = false, IsUnlock = false;
    int RemainExp = 0;
};

// What the gauge asks of the gift screens.
struct AffinityGaugeHooks {
    // The id of the rank that the character had before the gift; none when no record from before is held.
    std::function<std::optional<int>(int mCharacterId)> rankBeforeGift = [](int) { return std::nullopt; };
};

class AffinityGauge : public Nuvo::UI::UIComponent {
  public:
    float GAUGE_ZERO = 25, GAUGE_MAX = 208;  // widths of the filled part
    void SetGaugeInCharacterCall() { GAUGE_ZERO = 25, GAUGE_MAX = 208; }
    void SetGaugeInSelectCharaList() { GAUGE_ZERO = 20, GAUGE_MAX = 145; }
    void SetGaugeInGiveReward() { GAUGE_ZERO = 28, GAUGE_MAX = 247; }

    void UpdateFriendGauge(int rank, int exp, bool animate);
    // At the end of an animation OnFinishAnimation tells what came of it.
    void UpdateExpGaugeInCharacter(int mCharacterId, int exp, bool animate);
    Signal<const AffinityGaugeReward&> OnFinishAnimation;
    DESCRIBED

  private:
    template <class TRank>
    float Progress(int rankId, int exp, int TRank::*unlock);
    engine::Tween Fill(float progress, bool animate);
    Ref<Node> m_GaugeValue;
    AffinityGaugeReward result;
};

class AffinityEffect : public Nuvo::UI::UIComponent {
  public:
    float STEP_DURATION_TIME = 2;
    Signal<> OnEnd;
    void OnStart() override;
    DESCRIBED

  private:
    Ref<engine::ParticleSystem> m_Particle;
};

}  // namespace ZQ
