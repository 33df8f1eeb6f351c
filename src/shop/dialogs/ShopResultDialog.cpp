/*
 * Shows a finished purchase and runs the caller's action when the dialog is left. Show puts the
 * purchase, the amount held and the action into ShopResultDialogData, from which OnShow and
 * OnReturnBtn take them.
 */
#include "shop/dialogs/ShopResultDialog.h"

#include "content/ResUtility.h"
#include "shop/ShopDataController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopResultDialog, Nuvo::UI::DialogPanel, FIELDS(icon, description, holdings), ACTIONS())

namespace {

struct ShopResultDialogData : Nuvo::DataController<ShopResultDialogData> {
    MShopInfo bought;
    int held = 0;
    std::function<void()> CloseAction;
};

}  // namespace

void ShopResultDialog::Show(const MShopInfo& bought, std::function<void()> closeAction) {
    auto& data = ShopResultDialogData::Instance();
    data.bought = bought;
    data.held = ResUtility::GetHaveAmount(bought.mShopItems->res_type, bought.mShopItems->res_id);
    data.CloseAction = std::move(closeAction);
    PanelController::Show<ShopResultDialog>();
}

void ShopResultDialog::OnShow() {
    const auto& data = ShopResultDialogData::Instance();
    const MShopItems& item = *data.bought.mShopItems;
    icon->Show(item.res_type, item.res_id);
    description->text = ShopDataController::GetResultBuyDescription(data.bought);
    // The goods are already in held: 12 held after 5 bought shows 7, then 12. The first number
    // stops at 0 where less is held than was bought.
    holdings->Show(std::max(0, data.held - item.res_amount), data.held);
}

void ShopResultDialog::OnReturnBtn() {
    // Taken out before it runs, so that it runs once and may itself call Show with a new action.
    if (const auto action = std::exchange(ShopResultDialogData::Instance().CloseAction, nullptr)) action();
    DialogPanel::OnReturnBtn();
}

}  // namespace ZQ::Shop
