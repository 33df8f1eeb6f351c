// The gauge of one skill of cooking together, on the screen that shows what a dish has taught.
#pragma once
#include "protocol/CardRecords.h"
#include "ui/widgets/LovingGauge.h"

namespace ZQ {

class SkillState final : public Component {
  public:
    // Draws it at once.
    void InitSetUpGauge(const PlayerSkillInfo& skillInfo);
    // Lets it fill, and counts the ranks that have been gained since.
    void SetPrevSkillData(const PlayerSkillInfo& skillInfo);
    void SetSkillGaugeActive(bool isActive) { Gauge->node->SetActive(isActive); }
    // At the end of each fill.
    void RankUpIdUp();

    void OnCreate() override;
    DESCRIBED

  private:
    // True when that was all: the last rank is reached.
    bool Begin(const PlayerSkillInfo& skillInfo);
    bool Draw(bool isAnimated);
    // The bar reaches from one number of points to the other.
    void Fill(std::int64_t from, std::int64_t to, bool isAnimated);

    PlayerSkillInfo prevSkillInfo;
    int loopSkillCnt = 0, rankUpCount = 0;
    Ref<LovingGauge> Gauge;
};

}  // namespace ZQ
