/*
 * Adds up what a bought product contained and shows it with the purse before and after. The data
 * object does the sums when it is built, reading the player's glass at that moment, and OnShow
 * writes them out.
 */
#include "shop/dialogs/ShopBuyDiamondDialog.h"

#include "content/PlayerState.h"
#include "content/ResUtility.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopBuyDiamondDialog, Nuvo::UI::ChildPanel,
                FIELDS(icon, description, diamondHaveNumTxt, freeDiamondHaveNumTxt, purse), ACTIONS())

ShopBuyDiamondDialogData::ShopBuyDiamondDialogData(const MShopProductInfo& credited)
    : held(int(PlayerProfile().Diamond + PlayerProfile().FreeDiamond)) {
    OverrideSize = {1040, 720};
    for (auto& item : MasterDataManage::GetList<MShopProductItems>()) {
        if (item->group_id != credited.mMShopProductItems->group_id) continue;
        // Takes in each item of the group, while paid and free count just the glass of their kind.
        total += item->res_amount;
        if (ResUtility::IsDiamond(item->res_type, item->res_id, EDiamondType::Charge)) paid += item->res_amount;
        if (ResUtility::IsDiamond(item->res_type, item->res_id, EDiamondType::Free)) free += item->res_amount;
    }
}

void ShopBuyDiamondDialog::OnShow() {
    const auto& data = Data<ShopBuyDiamondDialogData>();
    icon->Show(EResourceType::Diamond, int(EDiamondType::Charge), {.isFrame = false});
    description->text = Localized("ShopBuyNuvoDiamondTxt", data.total);
    diamondHaveNumTxt->text = Localized("ShopPaidPart", data.paid);
    freeDiamondHaveNumTxt->text = Localized("ShopFreePart", data.free);
    // The credit is already in held, so the earlier purse is reckoned back: 500 held after 120
    // bought shows 380, then 500.
    purse->Show(data.held - data.total, data.held);
}

}  // namespace ZQ::Shop
