// What one more slot of the shared kitchen costs, and what it changes.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::PairCooking {

class PairCookingBuySlotDialogChild final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> announceText, currentDiaText, nextDiaText, currentSlotText, nextSlotText;
    Ref<Node> notEnoughNote;
};

// Works out the outcome when the offer is made. nextDiaAmount may go below zero, and IsShort rests
// on that: cost 50 with 30 held gives -20, so it is short, while 50 held gives 0, which is enough.
// Clamping it at zero would break the test.
struct PairCookingBuySlotDialogData final : Nuvo::UI::ChildData<PairCookingBuySlotDialogChild> {
    PairCookingBuySlotDialogData(int cost, int held, int slots, int added)
        : comsumptionDiaNum(cost),
          currentDiaAmount(held),
          nextDiaAmount(held - cost),
          currentSlotNum(slots),
          nextSlotNum(slots + added) {}
    bool IsShort() const { return nextDiaAmount < 0; }

    int comsumptionDiaNum, currentDiaAmount, nextDiaAmount, currentSlotNum, nextSlotNum;
};

}  // namespace ZQ::PairCooking
