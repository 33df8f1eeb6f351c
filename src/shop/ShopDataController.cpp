/*
 * Keeps the purchase counts of the server and carries out both ways of buying. Offers paid with
 * what the player holds go through OnSentApi, which posts the purchase, saves the new counts and
 * shows the result. Purchases for money go through BuyForMoney, which asks for a birthday if
 * needed, and Pay, which checks the limit and hands over to the Purchaser; the receipt is handled
 * elsewhere. When a result is closed, BuyAfterSetTableVewSubject lets the listeners list the
 * offers again.
 */
#include "shop/ShopDataController.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResSlot.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "production/box/MaterialBoxDialogs.h"
#include "production/box/MaterialBoxPanel.h"
#include "protocol/requests/Requests.h"
#include "shop/dialogs/ShopBirthdayDialog.h"
#include "shop/dialogs/ShopBuyDiamondDialog.h"
#include "shop/dialogs/ShopResultDialog.h"
#include "shop/store/Purchaser.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ::Shop {

using API::EResponseStatus;
using API::Send;
using Nuvo::IAP::Purchaser;

// One shared place for what the requests bring back, so read it directly after the Send it belongs
// to.
static const API::ZQAPIInformation& Answer() { return *API::ZQGameModel::GetInstance()->ApiInfo; }

// ---- counts ----

Task<> ShopDataController::FetchCounts() {
    // If this request fails, the second is not sent and both sets of counts stay as they were.
    if (co_await Send<API::GetBuyCountInfo>() != EResponseStatus::OK) co_return;
    SaveBuyCounts(Answer().BuyCountInfo);
    // A birthday of 0 means that none is registered. The payment counts are then not asked for;
    // Pay fetches them itself before a purchase.
    if (PlayerProfile().BirthdayForPay == 0) co_return;
    if (co_await Send<API::PaymentLimit>() == EResponseStatus::OK) SavePaymentCounts(Answer().PaymentCountInfo);
}

// Replaces the whole set: an id that is not in the new list counts as never bought, and of two
// entries with the same id the first one stays.
void ShopDataController::SaveBuyCounts(const Records<BuyCountInfo>& counts) {
    SaveBuyCountInfo.clear();
    for (auto& entry : counts) SaveBuyCountInfo.try_emplace(entry->MShopId, entry->Count);
}

void ShopDataController::SavePaymentCounts(const Records<PaymentCountInfo>& counts) {
    SavePaymentCountInfo.clear();
    for (auto& entry : counts) SavePaymentCountInfo.try_emplace(entry->mShopProductId, entry->Count);
}

// Keeps "no entry" apart from a count of 0, which ShopItemData relies on when it asks whether
// something was bought at all.
static std::optional<int> CountOf(const std::unordered_map<int, int>& counts, int id) {
    const auto found = counts.find(id);
    return found != counts.end() ? std::optional(found->second) : std::nullopt;
}

std::optional<int> ShopDataController::BuyCount(int mShopId) const { return CountOf(SaveBuyCountInfo, mShopId); }

std::optional<int> ShopDataController::PaymentCount(int id) const { return CountOf(SavePaymentCountInfo, id); }

// ---- for coins, glass or tickets ----

Task<> ShopDataController::OnSentApi(MShopInfo offer) {
    // The offer is a copy because the coroutine goes on after the caller's own object may be gone.
    // The guard lives until the coroutine ends.
    InputGuard guard;
    if (co_await Send<API::BuyShopApi>(offer.mShop->id) != EResponseStatus::OK) co_return;
    // An empty list is passed over, since saving it would wipe the counts already known.
    if (!Answer().BuyCountInfo.empty()) SaveBuyCounts(Answer().BuyCountInfo);
    ShopResultDialog::Show(offer, [] { Instance().BuyAfterSetTableVewSubject.Emit(); });
}

// The text of the key gets the name of the item first, then its amount.
static std::string Describe(const MShopItems& item, const char* key) {
    return Localized(key, ResName::Get(item.res_type, item.res_id),
                     ResUnit::Get(item.res_type, item.res_id, item.res_amount, true));
}

std::string ShopDataController::GetBuyDescription(const MShopInfo& offer) {
    return Describe(*offer.mShopItems,
                    offer.mShop->is_exchange ? "ShopTicketExChangeRecipeTxt" : "ShopBuyDescriptionTxt");
}

std::string ShopDataController::GetResultBuyDescription(const MShopInfo& offer) {
    return Describe(*offer.mShopItems,
                    offer.mShop->is_exchange ? "ShopResultTicketExChangeRecipeTxt" : "ShopResultDescriptionTxt");
}

// ---- for money ----

void ShopDataController::BuyForMoney(const MShopProductInfo& product) {
    // With a known birthday the payment starts at once. Otherwise the dialog comes first, and its
    // button captures the product by value, as the reference is no longer valid when the button is
    // pressed.
    if (PlayerProfile().BirthdayForPay != 0) return Go(Pay(product));
    DialogController::Simple::Show(
        std::make_shared<ShopBirthdayDialogData>(),
        {ParentBtn(EBtnSprite::CLOSE, [] { GDebug::Info.Log("SetBirthdayDialog : cancel"); }),
         ParentBtn(EBtnSprite::PINK, Localized("ShopBirthdayRegisterBtnTxt"),
                   [product] { Go(Instance().RegisterBirthday(product)); })});
}

Task<> ShopDataController::RegisterBirthday(MShopProductInfo product) {
    InputGuard guard;
    // Month and day are padded to two digits, so a month of 3 is sent as 03.
    const std::string date =
        engine::Format("{0}-{1:D2}-{2:D2}", YearBirthDay.Value(), MonthBirthDay.Value(), DayBirthDay.Value());
    // Only an accepted birthday leads on to Pay; after a failure nothing is bought.
    const bool isTaken = co_await Send<API::PlayerUpdateBirthdayForPay>(date) == EResponseStatus::OK;
    GDebug::Info.Log(isTaken ? "SetBirthdayDialog : success" : "SetBirthdayDialog : error");
    if (isTaken) co_await Pay(product);
}

bool ShopDataController::IsWithinLimit(const ChargeLimitInfo& limit, int price) {
    // A negative limit means no limit. With a limit of 5000 and 4000 already charged, a price of
    // 999 passes (4999 < 5000) and 1000 is refused. The sum is made in 64 bits so that it cannot
    // overflow an int.
    return limit.ChargeLimit < 0 || std::int64_t(price) + limit.MonthlyCharge < limit.ChargeLimit;
}

Task<> ShopDataController::Pay(MShopProductInfo product) {
    // A store that is not ready, for instance because it is still busy, ends the attempt without a
    // message and before any request.
    if (Purchaser::Instance().PurchaseStatus() != Purchaser::Status::Ready) co_return;
    InputGuard guard;
    const auto status = co_await Send<API::PaymentLimit>();
    // Only the status Error gets a message here; every status other than OK ends the purchase.
    if (status == EResponseStatus::Error) TellUntoldError("ShopPaymentError");
    if (status != EResponseStatus::OK) co_return;

    SavePaymentCounts(Answer().PaymentCountInfo);
    const auto limit = Answer().ChargeLimitInfo;
    // A limit and a monthly charge that are both 0 count as an answer without a limit, and the
    // purchase is refused rather than let through.
    const bool isLimitTold = limit && (limit->ChargeLimit != 0 || limit->MonthlyCharge != 0);
    // The first check that fails decides the message, and the limit is read only after it is known
    // to be there. BuyProduct comes last, so the store is not asked unless all checks have passed.
    if (!API::ZQSystemParameter::Parameter()->CanPayment)
        DialogController::Simple::Show(Localized("ShopNotCanPayment"));
    else if (!isLimitTold)
        DialogController::Simple::Show(Localized("ShopPaymentError", 0));
    else if (!IsWithinLimit(*limit, product.mMProduct->price))
        DialogController::Simple::Show(Localized("ShopNotPaymentOverChargeLimit"));
    else if (!Purchaser::Instance().BuyProduct(product.mProductId))
        GDebug::Error.Log("error no _mProductId " + product.mProductId);
}

void ShopDataController::SetBuyPaymentDiamondDialog(const MShopProductInfo& credited) {
    DialogController::Simple::Show(
        std::make_shared<ShopBuyDiamondDialogData>(credited),
        {ParentBtn(EBtnSprite::CLOSE, [] { Instance().BuyAfterSetTableVewSubject.Emit(); })});
}

void ShopDataController::TellUntoldError(const char* textKey) {
    // Reads the code of the latest answer, so call this before another request is sent.
    const int code = Answer().ErrorCode;
    const auto row = MasterDataManage::Get<MErrorCode>(code);
    // A code without a row, or one of the type Default, gets the dialog; the other types are taken
    // as already reported.
    if (!row || row->type == EErrorProcessType::Default) DialogController::Simple::Show(Localized(textKey, code));
}

// ---- more room in the material box ----

Task<> ShopDataController::SetBoxExtenshionDialog(EProductionCategory category) {
    InputGuard guard;
    // Worked out before the request, because the purchase can change the holdings that the dialog
    // is to show as they were.
    const auto before = ResEnable::DiaReceipt(ResSlot::MaterialBox::Cost(category), 0);
    if (co_await Send<API::BuyMaterialCapacityApi>(category) != EResponseStatus::OK) co_return;
    DialogController::Simple::Show(
        std::make_shared<MaterialBoxCapacityUpdateDialogData>(category, before),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxPanelAddCapacityDlgOK"))});
}

// True means that the button is to be disabled: 9 diamonds give true, 10 give false.
bool ShopDataController::CheckDisableBoxExtenshionBtn() { return PlayerProfile().Diamond < 10; }

std::string ShopDataController::GetAddCapacityText(EProductionCategory category) {
    return MaterialBox::MaterialBoxPanel::GetAddCapacityText(category);
}

}  // namespace ZQ::Shop
