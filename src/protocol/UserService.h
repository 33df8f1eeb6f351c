// The player's profile and wallet as values that screens can observe, and small questions about them. It follows the
// model from answer to answer.
#pragma once
#include <optional>

#include "frame/single/DataController.h"
#include "master/PlayerRows.h"
#include "protocol/APIErrorCode.h"
#include "protocol/GameModel.h"

namespace ZQ {

struct UserCurrencyInfo {
    int Common = 0, PremiumFree = 0, PremiumPaid = 0, MonthlyPurchased = 0;
    bool operator==(const UserCurrencyInfo&) const = default;
};

class UserService : public Nuvo::DataController<UserService> {
  public:
    UserService();

    // Follows the model from now on. Once is enough.
    void Init();

    Observable<int> UserId;
    Observable<std::string> UserFriendId;
    Observable<int> UserFriendPoint;
    Observable<std::string> Uuid, UserBirthday;

    const Observable<std::string>& ObservableName() const { return name; }
    const Observable<int>& ObservableExp() const { return exp; }
    const Observable<EPlayerAvatar>& ObservableAvatar() const { return avatar; }
    const Observable<EPlayerComment>& ObservableComment() const { return comment; }
    const Observable<int>& ObservablePlayerTitle() const { return playerTitle; }
    const Observable<Row<MPlayerRank>>& ObservableRank() const { return rankRow; }
    const Observable<std::int64_t>& ObservableTotalExp() const { return totalExp; }
    // These tell of every change of the wallet, also where their own number stays.
    const Observable<int>& ObservableCoinAmount() const { return coins; }
    const Observable<int>& ObservableFreeCurrencyAmount() const { return freeCurrency; }
    const Observable<int>& ObservablePaidCurrencyAmount() const { return paidCurrency; }
    const Observable<int>& ObservableTotalCurrencyAmount() const { return totalCurrency; }
    const Observable<int>& ObservableMonthlyPurchaseAmount() const { return monthlyPurchase; }

    const std::string& Name() const { return name.Value(); }
    int Exp() const { return exp.Value(); }
    EPlayerAvatar Avatar() const { return avatar.Value(); }
    EPlayerComment Comment() const { return comment.Value(); }
    int PlayerTitle() const { return playerTitle.Value(); }
    int CoinAmount() const { return coins.Value(); }
    int FreeCurrencyAmount() const { return freeCurrency.Value(); }
    int PaidCurrencyAmount() const { return paidCurrency.Value(); }
    int TotalCurrencyAmount() const { return totalCurrency.Value(); }
    int MonthlyPurchaseAmount() const { return monthlyPurchase.Value(); }

    // The row of the player's rank; one for new players where there is none.
    Row<MPlayerRank> Rank() const;
    // The price of the next slot in premium currency. None when the server gave no usable prices: then it is not for
    // sale.
    std::optional<int> GetExpandCost(EProductionCategory category, bool isMaterial) const;
    std::optional<int> GetPairCookingExpandCost() const;

    // The first entry of the box for that item, or none.
    std::shared_ptr<PlayerMaterialBoxInfo> FindInfoForMaterial(int id) const;
    std::shared_ptr<PlayerGoodsInfo> FindInfoForGoods(int id) const;
    std::shared_ptr<PlayerShareBoxInfo> FindInfoForShareBox(int mId) const;

    // Sends the player's profile, and gives what the server made of it.
    Task<APIErrorCode> UpdateBaseInfo(std::string name, std::string bday, EPlayerComment comment, EPlayerAvatar avatar);

    int NeliaCostumeId = 0;  // what the main character wears
    void ChangeNeliaCostume(int costumeGoodsId) { NeliaCostumeId = costumeGoodsId; }
    Records<ZQ::Rank::RankRewardResChange> RankRewardResChangeList = NoItems;  // of the latest rise in rank

    // What the profile screens share while the player edits.
    EPlayerAvatar SelectAvater{};
    Signal<EPlayerAvatar> SelectAvaterSubject;
    Signal<std::string> SelectMonthSubject, SelectDaySubject;
    bool NotSettingBirthday = false;
    Observable<bool> ObservableSave, ObservavleSelecting;

  private:
    void update(const API::ZQUpdateInformation& updateInfo);
    void UpdateProfile(const API::ZQPlayerInfo& player);
    void UpdateWallet(const UserCurrencyInfo& now);
    void UpdateCostume(const Records<PlayerCostumeInfo>& costumes);

    bool isFollowing = false;
    UserCurrencyInfo currencyInfo;
    Observable<std::string> name;
    Observable<int> rank, exp, playerTitle;
    Observable<EPlayerAvatar> avatar;
    Observable<EPlayerComment> comment;
    Observable<Row<MPlayerRank>> rankRow;
    Observable<std::int64_t> totalExp;
    Observable<int> coins, freeCurrency, paidCurrency, totalCurrency, monthlyPurchase;

    // Slots bought so far.
    int cookingExpandedSlotNum = 0, cookingMaterialExpandedSlotNum = 0, costumeExpandedSlotNum = 0,
        costumeMaterialExpandedSlotNum = 0, craftExpandedSlotNum = 0, craftMaterialExpandedSlotNum = 0,
        pairCookingExpandedSlotNum = 0;
};

}  // namespace ZQ
