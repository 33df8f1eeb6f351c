/*
 * Fills in the question that offers one more shared slot: its price, and the diamonds and slots
 * before and after. OnShow only copies numbers that PairCookingBuySlotDialogData has already
 * worked out, so the arithmetic is not repeated here.
 */
#include "friends/cooking/PairCookingBuySlotDialogChild.h"

#include "master/Localized.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(PairCookingBuySlotDialogChild, Nuvo::UI::ChildPanel,
                FIELDS(announceText, currentDiaText, nextDiaText, currentSlotText, nextSlotText, notEnoughNote),
                ACTIONS())

void PairCookingBuySlotDialogChild::OnShow() {
    const auto& offer = Data<PairCookingBuySlotDialogData>();
    announceText->text = Localized("PairCookingBuySlotAnnounce", offer.comsumptionDiaNum);
    currentDiaText->text = engine::Format("{0:N0}", offer.currentDiaAmount);
    nextDiaText->text = engine::Format("{0:N0}", offer.nextDiaAmount);
    currentSlotText->text = std::to_string(offer.currentSlotNum);
    nextSlotText->text = std::to_string(offer.nextSlotNum);
    // Set on every show, true or false, so a note left from an earlier offer does not linger.
    notEnoughNote->SetActive(offer.IsShort());
}

}  // namespace ZQ::PairCooking
