/*
 * Fills three small dialogs: one with the content of an offer, one that asks about a larger box,
 * and one that shows the purse and the places of that box. ShopDetailDialog gets its item and text
 * through its data object; the other two work out their numbers from the player's state when
 * shown, with the same price and number of places.
 */
#include "shop/dialogs/SideDialogs.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "shop/ShopDataController.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopDetailDialog, Nuvo::UI::ChildPanel, FIELDS(icon, nameTxt, description), ACTIONS())
DESCRIBE_LAYOUT(ShopExtensionDialog, Nuvo::UI::ChildPanel, FIELDS(description, purse, shortTxt), ACTIONS())
DESCRIBE_LAYOUT(ShopBoxExtensionDialog, Nuvo::UI::ChildPanel, FIELDS(description, purse, box), ACTIONS())

namespace {

constexpr int ExtensionPrice = 150, ExtensionPlaces = 5;

struct ShopDetailDialogData : Nuvo::UI::ChildData<ShopDetailDialog> {
    Row<MShopItems> item;
    std::string Description;
};

}  // namespace

void ShopDetailDialog::Open(int mShopItemId, std::string description) {
    const auto data = std::make_shared<ShopDetailDialogData>();
    data->item = MasterDataManage::Get<MShopItems>(mShopItemId);
    data->Description = std::move(description);
    // A missing row is logged and the dialog opens all the same; OnShow then leaves its fields
    // untouched.
    if (!data->item) GDebug::Error.LogFormat(" Error Null _mShopItemId {0}", mShopItemId);
    DialogController::Simple::Show(data);
}

void ShopDetailDialog::OnShow() {
    const auto& data = Data<ShopDetailDialogData>();
    if (!data.item) return;
    icon->Show(data.item->res_type, data.item->res_id, {.amount = data.item->res_amount});
    nameTxt->text = ResName::Get(data.item->res_type, data.item->res_id);
    description->text = data.Description;
}

void ShopExtensionDialog::OnShow() {
    const int paid = int(PlayerProfile().Diamond);
    description->text = Localized("ShopQuestionBoxExtensionDesTxt", ExtensionPrice, ExtensionPlaces);
    // Paid glass alone counts here: 100 paid shows -50 as the rest. Whether shortTxt appears is
    // settled by the ShopDataController, not by this number.
    purse->Show(paid, paid - ExtensionPrice);
    shortTxt->SetActive(ShopDataController::CheckDisableBoxExtenshionBtn());
}

void ShopBoxExtensionDialog::Open() {
    DialogController::Simple::Show(std::make_shared<Nuvo::UI::ChildData<ShopBoxExtensionDialog>>());
}

void ShopBoxExtensionDialog::OnShow() {
    const int held = int(PlayerProfile().Diamond + PlayerProfile().FreeDiamond);
    const int places = PlayerState().PlayerMaterialBoxAmount.Furniture;
    description->text = Localized("ShopBoxExtensionDesTxt", "衣装材料ボックス", ExtensionPlaces);
    // The amounts of this moment stand first and the second ones are reckoned from them: 200
    // glass, paid and free together, becomes 50, and 30 places become 35.
    purse->Show(held, held - ExtensionPrice);
    box->Show(places, places + ExtensionPlaces);
}

}  // namespace ZQ::Shop
