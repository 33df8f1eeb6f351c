/*
 * Shows the guest's dish in a friend's kitchen under the player's own avatar, and counts down to
 * its EndAt.
 */
#include "friends/cooking/PairCookingDetailDialog.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "friends/cooking/PartyRecipes.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(PairCookingDetailDialog, Nuvo::UI::ChildPanel, FIELDS(Avatar, iconParent, nameText, counterText),
                ACTIONS())

void PairCookingDetailDialog::OnShow() {
    const auto& dish = Data<PairCookingDetailDialogData>();
    iconParent->Show(EResourceType::Goods, dish.MGoodsId);
    nameText->text = ResName::Goods(dish.MGoodsId);
    Avatar->Show(PlayerProfile().ProfilePhoto, true);
    // The countdown of an earlier showing is stopped first, or both would write to counterText.
    countdown.Kill();
    countdown = CountDownTo(counterText, dish.EndAt, "PairCookingFriendDetaillDlgTimeTxt");
}

}  // namespace ZQ::PairCooking
