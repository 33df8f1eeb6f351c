// Drives one gauge for one character: it shows their affection as it is, or its rise by a gift, rank by rank, with the
// rewards of each rank that is completed on the way.
#pragma once
#include "master/AffectionRows.h"
#include "master/Row.h"
#include "ui/widgets/LovingGauge.h"

namespace ZQ::Character::Call {

class CharacterLovingState : public Nuvo::UI::UIComponent {
  public:
    void SetLovingGaugeActive(bool isActive) { Gauge->node->SetActive(isActive); }
    void InitSetUpGauge(int mCharacterId);
    // From the points before the gift to those that the player's record has now.
    Task<> PlayRise(int mCharacterId, int prevTotalPoint);
    DESCRIBED

  private:
    void ShowRank(int mCharacterId, const MLovingCharacterRank& row);
    void ShowLastRank(int mCharacterId);

    Ref<LovingGauge> Gauge;
};

}  // namespace ZQ::Character::Call
