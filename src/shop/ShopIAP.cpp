/*
 * Answers the store's callbacks for the shop and for the hub. In the shop, OnInit leads to
 * PurchaserInitialize, which either announces the products or restores an open purchase;
 * PurchaserBuy then has Credit post the receipt, settle it and announce the products. The hub's
 * check takes the same first steps but only notes that a purchase came back.
 */
#include "shop/ShopIAP.h"

#include "engine/core/Raised.h"
#include "frame/texts/Encodings.h"
#include "master/MasterDataManage.h"
#include "protocol/APIErrorCode.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/attribution/AttributionTracking.h"
#include "protocol/requests/Requests.h"
#include "shop/ShopDataController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Shop {

using Nuvo::IAP::Product;
using Nuvo::IAP::Purchaser;

// Only the rows of the platform that the program is built for, ordered by id.
static std::vector<std::string> PlatformProducts() {
    auto rows = MasterDataManage::GetList<MProduct>(
        [](const MProduct& row) { return row.platform_type == Nuvo::Platform::DeployTarget; });
    std::ranges::sort(rows, {}, [](auto& row) { return row->id; });
    std::vector<std::string> ids;
    for (auto& row : rows) ids.push_back(row->product_id);
    return ids;
}

static void ShowLoading(bool on) { engine::The<ProtocolHooks>().ShowApiLoading(on); }

void ShopIAP::OnInit() {
    auto& store = Purchaser::Instance();
    // PurchaserInitialize takes the cover off again, whether the start succeeded or not.
    if (store.PurchaseStatus() != Purchaser::Status::Ready) ShowLoading(true);
    store.Init(PlatformProducts(), false, *this);
}

void ShopIAP::PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) {
    ShowLoading(false);
    // After a failure nothing is emitted, so the shop's list of products stays empty.
    if (!isSuccess) return;
    auto& shop = ShopDataController::Instance();
    shop.ShopProductionIdsList = productIds;
    // When a purchase is restored the signal is left to Credit, so that the products are listed
    // with the counts after settling.
    if (Purchaser::Instance().IsReStoreProduct())
        Purchaser::Instance().RestorePurchases();
    else
        shop.PurchaserSubject.Emit();
}

void ShopIAP::PurchaserBuy(const std::string&, const Product* purchase) {
    // A null purchase is passed over, and so is one that arrives while another is being credited;
    // one receipt is posted at a time.
    if (purchase && !isCrediting) Go(Credit(*purchase));
}

Task<> ShopIAP::Credit(Product purchase) {
    InputGuard guard;
    std::optional<engine::Raised> crediting(isCrediting);  // a demand for new content drops the request
    const auto status =
        co_await API::Send<API::UpdateDiamondMobile>(Nuvo::IO::FileManager::Base64::ToEncode(purchase.receipt));
    // Dropped as soon as the answer is there, so that later purchases are accepted again.
    crediting.reset();
    auto& shop = ShopDataController::Instance();
    if (status == API::EResponseStatus::OK) {
        // Confirmed only after the server has credited it; a purchase confirmed earlier could be
        // lost if the request failed.
        Purchaser::Instance().ConfirmPending(purchase.id);
        AttributionTracking::PaymentInfo(purchase.localizedPrice);
        const MShopProductInfo credited(purchase.id, Nuvo::Platform::DeployTarget);
        // Counting needs only the product's row, while the dialog needs everything that IsSuccess
        // stands for.
        if (credited.mMProduct) shop.CountPayment(credited.mMProduct->id);
        if (credited.IsSuccess) shop.SetBuyPaymentDiamondDialog(credited);
    } else if (status == API::EResponseStatus::Error) {
        const int code = API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode;
        // A receipt that was used before has nothing left to credit, so it is closed as well.
        // After any other error the purchase stays unconfirmed.
        if (APIErrorCode(code) == APIErrorCode::ErrorCodeReceiptIsAlreadyUsed)
            Purchaser::Instance().ConfirmPending(purchase.id);
        else
            ShopDataController::TellUntoldError("ShopServerLogicErrorByPayment");
    }
    // Emitted after every outcome, so that the list is built again with the current counts.
    shop.PurchaserSubject.Emit();
}

// The news lie over the hub meanwhile, so nothing needs to be covered.
void ShopCheckRestoreIAP::OnInit() {
    IsReStore = false;
    Purchaser::Instance().Init(PlatformProducts(), false, *this);
}

void ShopCheckRestoreIAP::PurchaserInitialize(bool isSuccess, const std::vector<std::string>&) {
    // What is restored comes back through PurchaserBuy, which raises IsReStore and neither posts
    // nor confirms, leaving the purchase for the shop to settle.
    if (isSuccess) Purchaser::Instance().RestorePurchases();
}

}  // namespace ZQ::Shop
