// What the server last said about the player's purchases, and the two roads of buying: for what the player holds, and
// for money.
#pragma once
#include <optional>

#include "engine/core/Signal.h"
#include "frame/single/DataController.h"
#include "protocol/EventRecords.h"
#include "protocol/Records.h"
#include "shop/Catalogue.h"

namespace ZQ::Shop {

class ShopDataController : public Nuvo::DataController<ShopDataController> {
  public:
    // The tab that the shop opens at the next time.
    struct FirstTab {
        ShopType FirstUpperShopType{};
        int FirstSelectSubCategory = 0;
    };
    std::optional<FirstTab> firstTab;

    Signal<> PurchaserSubject;            // the store's products can be listed
    Signal<> BuyAfterSetTableVewSubject;  // the result of a purchase was closed
    std::vector<std::string> ShopProductionIdsList;

    // ---- how often things were bought; none for never ----
    Task<> FetchCounts();
    void SaveBuyCounts(const Records<BuyCountInfo>& counts);
    void SavePaymentCounts(const Records<PaymentCountInfo>& counts);
    // The answer to a receipt brings no counts, and a limited product must not be offered once too often.
    void CountPayment(int mProductId) { ++SavePaymentCountInfo[mProductId]; }
    std::optional<int> BuyCount(int mShopId) const;
    std::optional<int> PaymentCount(int mProductId) const;

    // ---- for coins, glass or tickets; the player has agreed ----
    Task<> OnSentApi(MShopInfo offer);
    static std::string GetBuyDescription(const MShopInfo& offer);
    static std::string GetResultBuyDescription(const MShopInfo& offer);

    // ---- for money: the birthday where none is known, the monthly limit, then the store ----
    void BuyForMoney(const MShopProductInfo& product);
    // A purchase that would reach the limit is refused too.
    static bool IsWithinLimit(const ChargeLimitInfo& limit, int price);
    void SetBuyPaymentDiamondDialog(const MShopProductInfo& credited);
    // Says that a request has failed, unless the table of errors has said so already.
    static void TellUntoldError(const char* textKey);

    // The birthday as it is being picked.
    Observable<int> YearBirthDay{1985}, MonthBirthDay{10}, DayBirthDay{10};

    // ---- more room in the material box ----
    Task<> SetBoxExtenshionDialog(EProductionCategory category);
    static bool CheckDisableBoxExtenshionBtn();
    static std::string GetAddCapacityText(EProductionCategory category);

  private:
    Task<> RegisterBirthday(MShopProductInfo product);
    Task<> Pay(MShopProductInfo product);

    std::unordered_map<int, int> SaveBuyCountInfo, SavePaymentCountInfo;
};

}  // namespace ZQ::Shop
