/*
 * Asks for an answer to one offer and starts the purchase. Show leaves the offer in NextOffer,
 * OnShow copies it and sets out price, purse and buttons, and OnBuy or OnCancel takes that copy
 * away again, so a second tap finds no offer and does nothing. A bought offer goes on to the
 * ShopDataController if it passes the upper limit.
 */
#include "shop/dialogs/ShopBuyDialog.h"

#include "content/ResName.h"
#include "content/ResUpperLimit.h"
#include "content/ResUtility.h"
#include "engine/canvas/Aim.h"
#include "master/Localized.h"
#include "production/Screens.h"
#include "shop/ShopDataController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(BeforeAfter, Component, FIELDS(nowValue, resultValue), ACTIONS())
DESCRIBE_LAYOUT(ShopBuyDialog, Nuvo::UI::DialogPanel,
                FIELDS(icon, costIcon, description, shortBy, purse, Buy, Cancel, Close), ACTIONS(OnBuy, OnCancel))

namespace {

struct NextOffer : Nuvo::DataController<NextOffer> {
    MShopInfo offer;
};

void MaxHaveAmountDialog(EResourceType type, int id) {
    DialogController::Simple::Show(
        Localized("ProductionLimitOverDialog"),
        {ParentBtn(EBtnSprite::CLOSE),
         ParentBtn(EBtnSprite::PINK, Localized("ManufacturePanelGetItemBox"), [=] { ShowMaterialBox(type, id); })});
}

}  // namespace

void ShopBuyDialog::Show(const MShopInfo& offer) {
    NextOffer::Instance().offer = offer;
    PanelController::Show<ShopBuyDialog>();
}

void ShopBuyDialog::OnShow() {
    engine::The<engine::Aim>().RequireRest();  // nobody buys by clicking on
    offer = NextOffer::Instance().offer;
    const MShop& row = *offer->mShop;
    const int held = ResUtility::GetHaveAmount(row.cost_res_type, row.cost_res_id);
    // Exactly the price is enough. The same test later chooses between Buy with Cancel and the
    // lone Close.
    const bool isPurchase = held >= row.cost_res_price;
    icon->ShowWithDetail(offer->mShopItems->res_type, offer->mShopItems->res_id);
    costIcon->Show(row.cost_res_type, row.cost_res_id, {.isFrame = false});
    description->text = ShopDataController::GetBuyDescription(*offer);
    // With too little, the second number falls below zero, which BeforeAfter colours: 30 held at a
    // price of 50 shows -20.
    purse->Show(held, held - row.cost_res_price);
    shortBy->text = isPurchase ? "" : Localized("ShopShortTicketTxt", ResName::Get(row.cost_res_type, row.cost_res_id));
    Buy->SetText(Localized(row.is_exchange ? "ShopBuyBtnIsExchangeTxt" : "ShopBuyBtnTxt"));
    Buy->node->SetActive(isPurchase);
    Cancel->SetActive(isPurchase);
    Close->SetActive(!isPurchase);
}

void ShopBuyDialog::OnBuy() {
    const auto bought = std::exchange(offer, std::nullopt);
    if (!bought) return;
    OnReturnBtn();
    const MShopItems& item = *bought->mShopItems;
    // The whole amount is checked before a request goes out; a failed check sends nothing and
    // offers the way to the material box.
    if (ResUpperLimit::Check(item.res_type, item.res_id, item.res_amount))
        Go(ShopDataController::Instance().OnSentApi(*bought));
    else
        MaxHaveAmountDialog(item.res_type, item.res_id);
}

void ShopBuyDialog::OnCancel() {
    if (!std::exchange(offer, std::nullopt)) return;
    OnReturnBtn();
    DialogController::Simple::Show(Localized("ShopCanselBuyTxt"));
}

}  // namespace ZQ::Shop
