/*
 * Copies profile, wallet and bought slots from each state the model announces into values that can
 * be observed, and answers questions about slot prices and box entries. Init connects to the model
 * once; from then on update handles each state, the costume first and the rest only if there is a
 * player. Prices combine the slot counts kept by update with the server's price lists at the time
 * of the call. Box searches keep nothing here and read the model directly.
 */
#include "protocol/UserService.h"

#include "frame/Bounded.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/MasterDataManage.h"
#include "protocol/APIExtension.h"
#include "protocol/requests/Requests.h"

namespace ZQ {

// ---- following the model ----

static Row<MPlayerRank> RowOfRank(int rank) {
    // Ranks below 1 have no row in the tables and get the made-up one below.
    if (rank >= 1)
        return MasterDataManage::Get<MPlayerRank>([rank](const MPlayerRank& row) { return row.rank == rank; });
    // With exp and total_exp equal they cancel out in UpdateProfile: a player with 40 exp gets a
    // total of 999 + 40 - 999 = 40.
    auto newUser = std::make_shared<MPlayerRank>();
    newUser->id = -1;
    newUser->exp = newUser->total_exp = 999;
    return newUser;
}

// Starts with the made-up row, so that observers find a row even before the first state arrives.
UserService::UserService() : rankRow(RowOfRank(0)) {}

void UserService::Init() {
    GDebug::ToDo.Log("選択中の衣装を正しく取得");
    // Sets the flag and tests its old value in one step. A second connection would run update
    // twice for each state.
    if (std::exchange(isFollowing, true)) return;
    API::ZQGameModel::OnUpdateInfo().Connect(scope, [this](const API::ZQGameModel::State& state) {
        // An empty state is skipped, and all values stay as they were.
        if (state) update(*state);
    });
}

void UserService::update(const API::ZQUpdateInformation& updateInfo) {
    GDebug::Important.Log("UserService.update()");
    if (updateInfo.PlayerMaterialBox) GDebug::Editor.Log("Material Box Update");
    // Comes before the test for a player, so that a state without one still brings the costume up
    // to date.
    UpdateCostume(updateInfo.PlayerCharacterClothes);
    if (!updateInfo.Player) return;
    const API::ZQPlayerInfo& player = *updateInfo.Player;
    UpdateProfile(player);
    cookingExpandedSlotNum = player.ExpandCookingGridNum;
    cookingMaterialExpandedSlotNum = player.ExpandCookingMaterialGridNum;
    costumeExpandedSlotNum = player.ExpandClothesGridNum;
    costumeMaterialExpandedSlotNum = player.ExpandClothesMaterialGridNum;
    craftExpandedSlotNum = player.ExpandBuildingGridNum;
    craftMaterialExpandedSlotNum = player.ExpandBuildingMaterialGridNum;
    pairCookingExpandedSlotNum = player.ExpandCookingShareGridNum;
    GDebug::ToDo.Log("今月の課金総額をAPIに追加");
    UpdateWallet({player.Coin, player.FreeDiamond, player.Diamond, 0});

    auto* model = API::ZQGameModel::GetInstance();
    // Replaced only by a list with entries, so the rewards of the last rise in rank outlast later
    // answers that bring none.
    if (model && model->ApiInfo && !model->ApiInfo->RankRewardResourceChange.empty())
        RankRewardResChangeList = model->ApiInfo->RankRewardResourceChange;
}

void UserService::UpdateCostume(const Records<PlayerCostumeInfo>& costumes) {
    // The first row of the main character decides. If its goods are not found, the old costume id
    // stays, and later rows are not tried.
    for (auto& costume : costumes) {
        if (costume->MCharacterId != MCharacter::Main) continue;
        if (costume->MGoods()) NeliaCostumeId = costume->MGoodsId;
        return;
    }
}

void UserService::UpdateProfile(const API::ZQPlayerInfo& player) {
    UserId.Set(player.ID);
    UserFriendId.Set(player.FriendId);
    UserFriendPoint.Set(player.FriendPoint);
    Uuid.Set(player.Uuid);
    UserBirthday.Set(player.Birthday);
    avatar.Set(player.ProfilePhoto);
    name.Set(player.Name);
    comment.Set(player.Comment);
    // Must be read before the new rank is set, or it would always be false.
    const bool hasChanged = rank.Value() != player.Rank;
    rank.Set(player.Rank);
    // The made-up row is a new object on each call, so it is set only when the rank has changed.
    if (hasChanged || player.Rank >= 1) rankRow.Set(RowOfRank(player.Rank));  // new tables bring a new row
    exp.Set(player.Exp);
    // Reads the rank that was set above, so it has to stay below that line.
    const auto row = Rank();
    // total_exp - exp is the total at which the rank begins. With total_exp 1000, exp 300 and a
    // player at 120, the result is 820.
    totalExp.Set(row->total_exp + player.Exp - row->exp);
    playerTitle.Set(player.MPlayerTitleId);
}

void UserService::UpdateWallet(const UserCurrencyInfo& now) {
    // An unchanged wallet ends here, and no amount is announced.
    if (now == currencyInfo) return;
    currencyInfo = now;
    GDebug::Important.LogFormat("UserService.currencyInfo.Value: {0}, {1}, {2}", now.Common, now.PremiumFree,
                                now.PremiumPaid);
    // When coins go from 100 to 150 and free currency stays at 20, coins is set and freeCurrency
    // is touched.
    auto tell = [](Observable<int>& amount, int value) {
        if (amount.Value() == value)
            amount.Touch();
        else
            amount.Set(value);
    };
    tell(coins, now.Common);
    tell(freeCurrency, now.PremiumFree);
    tell(paidCurrency, now.PremiumPaid);
    // Added in 64 bits, because two large int amounts can exceed an int: 2,000,000,000 +
    // 500,000,000 does. Bounded brings the sum back to the observable's type.
    tell(totalCurrency, Bounded(std::int64_t(now.PremiumFree) + now.PremiumPaid));
    tell(monthlyPurchase, now.MonthlyPurchased);
}

Row<MPlayerRank> UserService::Rank() const {
    const auto row = RowOfRank(rank.Value());
    // Covers a rank that the tables do not have, so callers can use the row without a null test.
    return row ? row : RowOfRank(0);
}

// The strings are taken by value because the coroutine goes on after its caller's arguments may be
// gone.
Task<APIErrorCode> UserService::UpdateBaseInfo(std::string name, std::string bday, EPlayerComment comment,
                                               EPlayerAvatar avatar) {
    const auto status = co_await API::Send<API::UpdateBaseInfoAPI>(name, bday, comment, avatar);
    if (status == API::EResponseStatus::OK) co_return APIErrorCode::Success;
    // One that did not go out, or came back without an answer, has no code.
    const auto* model = API::ZQGameModel::GetInstance();
    // The tests run from left to right, so a true result also means that model and ApiInfo can be
    // dereferenced below.
    const bool isKnown = status == API::EResponseStatus::Error && model && model->ApiInfo && model->ApiInfo->IsError();
    co_return isKnown ? APIErrorCode(model->ApiInfo->ErrorCode) : APIErrorCode::ErrorCodeFailed;
}

// ---- what slots cost ----

// The entry for so many slots; the last one counts for all further ones.
static std::optional<int> PriceOf(const std::string& list, int bought) {
    // For the list "10,20,30", 0 bought gives 10 and 1 gives 20; with 5 the loop runs out of
    // commas and stays at 30.
    std::size_t begin = 0;
    for (std::size_t comma; bought > 0 && (comma = list.find(',', begin)) != list.npos; --bought) begin = comma + 1;
    // After the last comma find returns npos, and the huge length that results is cut to the end
    // of the text by substr.
    return API::Utility::APIExtension::ParseInt(std::string_view(list).substr(begin, list.find(',', begin) - begin));
}

std::optional<int> UserService::GetExpandCost(EProductionCategory category, bool isMaterial) const {
    using Parameter = API::ZQSystemParameter;
    struct Kind {
        std::string Parameter::*prices;
        int bought;
    };
    // The rows follow the order of the enum from Cooking on, and isMaterial picks the column as 0
    // or 1. A new category needs its row at the matching place and a higher limit in the test
    // below.
    const Kind kinds[][2] = {
        {{&Parameter::BuyGridGoodsCookingCost, cookingExpandedSlotNum},
         {&Parameter::BuyGridMaterialCookingCost, cookingMaterialExpandedSlotNum}},
        {{&Parameter::BuyGridGoodsFurnitureCost, craftExpandedSlotNum},
         {&Parameter::BuyGridMaterialFurnitureCost, craftMaterialExpandedSlotNum}},
        {{&Parameter::BuyGridGoodsClothesCost, costumeExpandedSlotNum},
         {&Parameter::BuyGridMaterialClothesCost, costumeMaterialExpandedSlotNum}},
    };
    const int place = int(category) - int(EProductionCategory::Cooking);
    // The range is tested first, so kinds is not read outside its rows. This way out gives 0,
    // while missing parameters give no price at all.
    if (place < 0 || place > 2 || kinds[place][isMaterial].bought == -1) {
        GDebug::Log("Unknown Category");
        return 0;
    }
    const auto parameter = Parameter::Parameter();
    if (!parameter) return std::nullopt;
    const auto& [prices, bought] = kinds[place][isMaterial];
    const auto price = PriceOf((*parameter).*prices, bought);
    GDebug::LogFormat("category : {0} isMaterial : {1} ExpandCost : {2}", engine::NameOf(category), isMaterial,
                      price ? std::to_string(*price) : "none");
    return price;
}

std::optional<int> UserService::GetPairCookingExpandCost() const {
    const auto parameter = API::ZQSystemParameter::Parameter();
    if (!parameter) return std::nullopt;
    const auto price = PriceOf(parameter->BuyShareGridGoodsCookingCost, pairCookingExpandedSlotNum);
    GDebug::LogFormat("pairCookingExpandCost : {0}", price ? std::to_string(*price) : "none");
    return price;
}

// ---- boxes ----

template <class T>
static std::shared_ptr<T> Find(Records<T> API::ZQUpdateInformation::*box, int mId) {
    // The member pointer chooses the box, so one search serves all three. The result is null
    // without a model, without its UpdateInfo or without a match; otherwise it shares the entry
    // with the box, and changes to it show in both.
    auto* model = API::ZQGameModel::GetInstance();
    if (model && model->UpdateInfo)
        for (auto& entry : (*model->UpdateInfo).*box)
            if (entry->MId == mId) return entry;
    return nullptr;
}

std::shared_ptr<PlayerMaterialBoxInfo> UserService::FindInfoForMaterial(int id) const {
    return Find(&API::ZQUpdateInformation::PlayerMaterialBox, id);
}
std::shared_ptr<PlayerGoodsInfo> UserService::FindInfoForGoods(int id) const {
    return Find(&API::ZQUpdateInformation::PlayerGoodsBox, id);
}
std::shared_ptr<PlayerShareBoxInfo> UserService::FindInfoForShareBox(int mId) const {
    return Find(&API::ZQUpdateInformation::PlayerShareBox, mId);
}

}  // namespace ZQ
