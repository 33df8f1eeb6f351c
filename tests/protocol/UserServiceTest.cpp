/*
 * Feeds server answers as JSON into the game model and checks what the user service makes of them:
 * profile, wallet, rank, costume and slot prices. The model has to exist before the service's
 * Init, and an answer is parsed before the values that depend on it are read. Answers are partial,
 * so a field that one leaves out keeps its earlier value. Small tables written in the test supply
 * the rank and goods rows.
 */
#include <gmock/gmock.h>

#include "protocol/GameModel.h"
#include "protocol/UserService.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

using GameEngine::API::Model::ModelBase;
using testing::ElementsAre;
using ZQ::EProductionCategory;
using ZQ::UserService;

namespace {

// The application and the tables are members, so they stand before the constructor body calls
// Init. The second Init is deliberate: the exact lists of notifications expected below leave no
// room for doubled ones. Ids in the rank table differ from the ranks, so mixing them up would
// show.
struct UserServiceTest : testing::Test {
    UserServiceTest() {
        ZQ::API::ZQGameModel::Create();
        service.Init();
        service.Init();
    }
    TestApp app;
    TestTables tables{{"player_rank", "id,rank,exp,total_exp,max_friend_num\n10,1,100,100,5\n20,2,150,250,6\n"},
                      {"goods", "id,name\n7,dress\n"}};
    UserService& service = UserService::Instance();
};

}  // namespace

TEST_F(UserServiceTest, FollowsProfileAndWallet) {
    Scope scope;
    std::vector<int> coins, total, ranks;
    // Observing reports the present value at once, which is why each expected list starts with an
    // entry from before the first answer.
    service.ObservableCoinAmount().Observe(scope, [&](int amount) { coins.push_back(amount); });
    service.ObservableTotalCurrencyAmount().Observe(scope, [&](int amount) { total.push_back(amount); });
    service.ObservableRank().Observe(scope, [&](auto& row) { ranks.push_back(row ? row->id : 0); });
    // Before there is a player, the service hands out a placeholder row with id -1 and not null.
    EXPECT_EQ(service.Rank()->id, -1);

    ModelBase::Parse(
        R"({"UpdateInfo":{"Player":{"Name":"Ann","Rank":2,"Exp":30,"Coin":5,"Diamond":1,"FreeDiamond":2}}})");
    ModelBase::Parse(R"({"UpdateInfo":{"Player":{"Coin":6}}})");
    ModelBase::Parse(R"({"UpdateInfo":{"Player":{"Exp":40}}})");
    EXPECT_THAT(coins, ElementsAre(0, 5, 6));
    EXPECT_THAT(total, ElementsAre(0, 3, 3));  // the wallet changed, though not this number
    // Rank 2 is the row with id 20. The later answers leave the rank alone and bring no further
    // notice.
    EXPECT_THAT(ranks, ElementsAre(-1, 20));
    EXPECT_EQ(service.Name(), "Ann");
    // The 100 points that lead up to rank 2 plus the 40 gained within it.
    EXPECT_EQ(service.ObservableTotalExp().Value(), 140);
    ModelBase::Parse(R"({"UpdateInfo":{"Player":{"Diamond":2147483647}}})");
    // The two free diamonds from the first answer still count. Added to the largest int they would
    // overflow, so the sum stops at the maximum.
    EXPECT_EQ(total.back(), 2147483647);
}

TEST_F(UserServiceTest, NewTablesBringANewRowOfTheRank) {
    ModelBase::Parse(R"({"UpdateInfo":{"Player":{"Rank":2}}})");
    const TestTables next{{"player_rank", "id,rank,exp,total_exp,max_friend_num\n21,2,400,500,9\n"}};
    // Rank looks into the new table straight away. The observable is checked only after the next
    // answer about the player.
    EXPECT_EQ(service.Rank()->exp, 400);
    ModelBase::Parse(R"({"UpdateInfo":{"Player":{"Exp":1}}})");
    EXPECT_EQ(service.ObservableRank().Value()->exp, 400);
}

TEST_F(UserServiceTest, KeepsCostumeAndRankRewardsUntilThereAreNewOnes) {
    ModelBase::Parse(R"({"ApiInfo":{"RankRewardResourceChange":[{"GetResId":4}]},"UpdateInfo":{"Player":{},
        "PlayerCharacterClothes":[{"MCharacterId":2,"MGoodsId":5},{"MCharacterId":1,"MGoodsId":7}]}})");
    ModelBase::Parse(R"({"ApiInfo":{},"UpdateInfo":{"PlayerCharacterClothes":[{"MCharacterId":1,"MGoodsId":99}]}})");
    // The costume comes from the entry of character 1, although character 2 is listed first. The
    // second answer names goods 99, which has no row in the goods table, so 7 stays. It also
    // carries no rank rewards, so the earlier one is kept.
    EXPECT_EQ(service.NeliaCostumeId, 7);
    EXPECT_EQ(service.RankRewardResChangeList.size(), 1u);
}

TEST_F(UserServiceTest, SlotPrices) {
    // The number of slots already bought is the index into the price list: after one purchase,
    // 100,200,300 gives 200. Past the end the last price holds, so five give 300. Blanks around a
    // number are accepted, while an empty list or an entry that isn't a number gives no price.
    const struct {
        const char* list;
        int bought;
        std::optional<int> price;
    } cases[] = {
        {"100,200,300", 0, 100}, {"100,200,300", 1, 200}, {"100,200,300", 2, 300},    {"100, 200 ,300", 1, 200},
        {"100,200,300", 5, 300}, {"", 0, std::nullopt},   {"100,x", 1, std::nullopt}, {"100,", 1, std::nullopt},
    };
    for (auto& c : cases) {
        ModelBase::Parse(R"({"SystemInfo":{"SystemParameter":{"BuyGridMaterialClothesCost":")" + std::string(c.list) +
                         R"("}},"UpdateInfo":{"Player":{"ExpandClothesMaterialGridNum":)" + std::to_string(c.bought) +
                         "}}}");
        EXPECT_EQ(service.GetExpandCost(EProductionCategory::Costume, true), c.price) << c.list << " " << c.bought;
    }
    // A category of None costs 0, which is not the same as having no price.
    EXPECT_EQ(service.GetExpandCost(EProductionCategory::None, false), 0);
    EXPECT_EQ(service.GetPairCookingExpandCost(), std::nullopt);

    // Each list has its own tens digit and each counter picks a position in it, so a result names
    // its source: 42 is the material cooking list at index 2. A list or counter taken from the
    // wrong category would show.
    ModelBase::Parse(R"({"SystemInfo":{"SystemParameter":{"BuyGridGoodsCookingCost":"10,11,12,13",
        "BuyGridGoodsFurnitureCost":"20,21,22,23","BuyGridGoodsClothesCost":"30,31,32,33",
        "BuyGridMaterialCookingCost":"40,41,42,43","BuyGridMaterialFurnitureCost":"50,51,52,53"}},
        "UpdateInfo":{"Player":{"ExpandCookingGridNum":1,"ExpandBuildingGridNum":2,"ExpandClothesGridNum":3,
        "ExpandCookingMaterialGridNum":2,"ExpandBuildingMaterialGridNum":1}}})");
    std::vector<int> ofEach;
    for (const bool isMaterial : {false, true})
        for (const auto category :
             {EProductionCategory::Cooking, EProductionCategory::Furniture, EProductionCategory::Costume})
            ofEach.push_back(service.GetExpandCost(category, isMaterial).value_or(0));
    EXPECT_THAT(ofEach, ElementsAre(11, 22, 33, 42, 51, 0));
}
