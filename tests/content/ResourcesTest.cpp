// Names, amounts, prices and limits of what the player holds.
#include "content/GoodsLookups.h"
#include "content/LoadedTables.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "content/ResSlot.h"
#include "content/ResUpperLimit.h"
#include "content/ResUtility.h"
#include "protocol/GameModel.h"

using namespace ZQ;

struct ResourcesTest : LoadedTables {
    // Plays the part of a server answer. The model is created before the parsing, so a test that
    // has not called this yet runs without any player data.
    void Answer(const std::string& json) {
        API::ZQGameModel::Create();
        API::ZQGameModel::Parse(json);
    }
};

TEST_F(ResourcesTest, FreeDiamondsGoFirst) {
    Load({});
    struct {
        int free, paid, id, use, usedFree, usedPaid;
        // Id 2 may use both kinds, free ones first: 50 out of 30 free and 100 paid takes 30 and
        // 20. What the free ones can't cover is charged to the paid ones even if they don't
        // suffice, so 200 asks for 170 and is refused. Id 1 takes paid ones only, so 1000 free
        // ones don't help. A negative use goes back to the free ones.
        bool enabled;
    } cases[] = {
        {30, 100, 2, 50, 30, 20, true}, {30, 100, 2, 200, 30, 170, false}, {1000, 40, 1, 50, 0, 50, false},
        {30, 100, 2, -5, -5, 0, true},  {0, 0, 2, 0, 0, 0, true},
    };
    for (auto& c : cases) {
        Answer(R"({"UpdateInfo":{"Player":{"FreeDiamond":)" + std::to_string(c.free) + R"(,"Diamond":)" +
               std::to_string(c.paid) + "}}}");
        const auto any = ResEnable::Receipt(EResourceType::Diamond, c.id, c.use);
        // A cast to a reference throws if the receipt is of another kind, so a wrong kind fails
        // the test here.
        auto& receipt = dynamic_cast<const ResUsedDiaReceipt&>(*any);
        EXPECT_EQ(receipt.Free.useAmount, c.usedFree) << c.use;
        EXPECT_EQ(receipt.Chg.useAmount, c.usedPaid) << c.use;
        EXPECT_EQ(receipt.enabled(), c.enabled) << c.use;
        EXPECT_EQ(ResUtility::GetHaveAmount(EResourceType::Diamond, 1), c.paid);
        EXPECT_EQ(ResUtility::GetHaveAmount(EResourceType::Diamond, 2), c.free + c.paid);
    }
    // The sum of both kinds stops at the greatest int instead of wrapping round, and so does the
    // remainder when a negative use adds to it.
    Answer(R"({"UpdateInfo":{"Player":{"FreeDiamond":2147483647,"Diamond":2147483647}}})");
    EXPECT_EQ(ResUtility::GetHaveAmount(EResourceType::Diamond, 2), 2147483647);
    EXPECT_EQ(ResEnable::DiaReceipt(-5, 0).remaining(), 2147483647);
    // At the other end, taking 5 from -2147483648 in 32 bits would wrap to 2147483643 and look
    // like plenty.
    Answer(R"({"UpdateInfo":{"Player":{"FreeDiamond":-2147483648,"Diamond":0}}})");
    EXPECT_FALSE(ResEnable::IsDia(5, 5));
    EXPECT_FALSE(ResUsedReceipt(EResourceType::Coin, 1, -2147483648, 5).enabled());
}

TEST_F(ResourcesTest, ARecipeCanBeMadeWhenItAndItsPartsAreAtHand) {
    // Recipe 50 and recipe 51 both take three of material 7. Recipe 52 points to ingredient group
    // 9, which has no rows.
    Load({{"goods_recipe",
           "id,m_recipe_id,m_goods_recipe_ingredient_group_id,unlock_at_rank\n1,50,1,1\n2,51,1,4\n3,52,9,1"},
          {"goods_recipe_ingredient", "id,group_id,res_type,res_id,res_amount\n1,1,Material,7,3"}});
    // The result of Get is used unchecked, so only ids from the table above may be passed.
    auto canProduce = [](int id) { return CsvClassExtensions::CanProduce(*MasterDataManage::Get<MGoodsRecipe>(id)); };
    EXPECT_FALSE(canProduce(3)) << "before the first answer nobody has anything";
    EXPECT_EQ(ResUtility::UnlockRank(EResourceType::Recipe, 51), 4);
    // A recipe with the number of the material must not count as the material.
    Answer(R"({"UpdateInfo":{"PlayerMaterialBox":[
        {"ID":1,"MId":7,"Count":9,"MResourceId":32}, {"ID":2,"MId":7,"Count":2,"MResourceId":31},
        {"ID":3,"MId":50,"Count":1,"MResourceId":32}, {"ID":4,"MId":51,"Count":0,"MResourceId":32},
        {"ID":5,"MId":52,"Count":1,"MResourceId":32}]}})");
    // There are nine of number 7 among the recipes but only two among the materials, one short of
    // three.
    EXPECT_FALSE(canProduce(1));
    EXPECT_TRUE(canProduce(3)) << "it takes nothing";
    Answer(R"({"UpdateInfo":{"PlayerMaterialBox":[
        {"ID":2,"MId":7,"Count":3,"MResourceId":31}, {"ID":3,"MId":50,"Count":1,"MResourceId":32},
        {"ID":4,"MId":51,"Count":0,"MResourceId":32}]}})");
    // Only the material's count went from 2 to 3. The answer must not be remembered from the call
    // before.
    EXPECT_TRUE(canProduce(1)) << "at once, although no answer brought goods";
    EXPECT_FALSE(canProduce(2)) << "none of the recipe is left";
}

TEST_F(ResourcesTest, WhatIsGivenMustFit) {
    // Goods 2 differs from goods 1 only in its ticket for repeats. The event item's limit is
    // larger than an int can hold.
    Load({{"goods", "id,category,limit,repeat_get_m_clothes_ticket_id\n1,Costume,1,0\n2,Costume,1,9"},
          {"material", "id,category,limit\n1,Cooking,999\n2,None,999\n3,Furniture,12"},
          {"effect", "id,limit\n1,5"},
          {"event_item", "id,limit\n1,5000000000"},
          {"game_client_config", "id,key,value\n1,DiamondMax,100"}});
    // The cooking box is full at 100 of 100. The diamonds add up to 90, so 10 more reach
    // DiamondMax and 11 go over it, whichever kind is given.
    Answer(R"({"UpdateInfo":{"Player":{"FreeDiamond":60,"Diamond":30,"Coin":2000000000,"CookingMaterialCap":100,
        "BuildingMaterialCap":100},
        "PlayerGoodsBox":[{"ID":1,"MId":1,"Count":1},{"ID":2,"MId":2,"Count":1}],
        "PlayerMaterialBox":[{"ID":1,"MId":1,"Count":100,"MResourceId":31},{"ID":2,"MId":3,"Count":10,"MResourceId":31}]}})");
    using R = ResUpperLimit;
    using enum EResourceType;
    struct {
        EResourceType type;
        int id, amount;
        bool fits;
        // Receive is the default. Only the last case uses Direct, and there the effect's limit of
        // 5 doesn't stop 50 from being given.
        R::EGrantType grant = R::EGrantType::Receive;
    } cases[] = {
        {Goods, 1, 1, false},          {Goods, 2, 1, true},      {Goods, 9, 1, false},
        {Material, 1, 1, false},       {Material, 2, 1, false},  {Material, 3, 2, true},
        {Material, 3, 3, false},       {Diamond, 2, 10, true},   {Diamond, 1, 11, false},
        {Coin, 1, 2000000000, true},   {IllustCard, 1, 5, true}, {EventItem, 1, 2000000000, true},
        {TownDecoration, 1, 1, false}, {Effect, 1, 50, false},   {Effect, 1, 50, true, R::EGrantType::Direct},
    };
    // Goods 9 has no row and material 2 no box, so both are refused. Material 3 has room in its
    // box, but its own limit of 12 lets 2 join the 10 and not 3. The coins would come to
    // 4000000000, which must not overflow into a refusal.
    for (auto& c : cases)
        EXPECT_EQ(R::Check(c.type, c.id, c.amount, c.grant), c.fits) << int(c.type) << " " << c.id << " " << c.amount;
    // Goods 2 is at its limit although Check lets it through, as the ticket takes the place of a
    // second one.
    EXPECT_TRUE(R::IsGoodsUpperLimit(2, 1));
    EXPECT_FALSE(R::IsMaterialUpperLimit(1, 1)) << "the box is full, but not the row's limit";
}

TEST_F(ResourcesTest, DecksAndBoxesCanBeBoughtUpToTheirMost) {
    Load({});
    struct {
        const char* decks;
        int capacity, cost;
        // The price depends on how many decks there are: one deck makes the first price, 300, the
        // next one, and three make it 1000. With four the list is used up, so the cost is 0 and
        // the decks are at their most. The box is at its most once another 50 would pass 250: 200
        // + 50 still fits, 210 + 50 doesn't.
        bool deckMax, boxMax;
    } cases[] = {
        {R"([{"ID":1,"DeckType":1}])", 200, 300, false, false},
        {R"([{"ID":1,"DeckType":1},{"ID":2,"DeckType":1},{"ID":3,"DeckType":1}])", 200, 1000, false, false},
        {R"([{"ID":1,"DeckType":1},{"ID":2,"DeckType":1},{"ID":3,"DeckType":1},{"ID":4,"DeckType":1}])", 210, 0, true,
         true},
    };
    for (auto& c : cases) {
        Answer(R"({"SystemInfo":{"SystemParameter":{"BuyCardDeckCost":"300,500,1000","BuyMaterialBagCookingAddNum":50,
            "MaterialBagMaxCooking":250}},"UpdateInfo":{"PlayerCardDeck":)" +
               std::string(c.decks) + R"(,"Player":{"CookingMaterialCap":)" + std::to_string(c.capacity) + "}}}");
        EXPECT_EQ(ResSlot::Deck::Cost(), c.cost);
        EXPECT_EQ(ResSlot::Deck::IsMax(), c.deckMax);
        EXPECT_EQ(ResSlot::MaterialBox::Cooking::IsMax(), c.boxMax);
    }
    // A category without a box counts as being at its most, so nothing can be bought for it.
    EXPECT_TRUE(ResSlot::MaterialBox::IsMax(EProductionCategory::None));
}

TEST_F(ResourcesTest, OnlyDishesTakeUpTheStoves) {
    // The same single entry is sent twice, once making a material and once a dish. With one stove,
    // only the dish fills it.
    for (auto [what, isFull] : {std::pair("MMaterialId", false), {"MGoodsRecipeId", true}}) {
        Answer(R"({"UpdateInfo":{"Player":{"CookingGrid":1},"PlayerProductionInfo":[{"ID":1,"Category":1,")" +
               std::string(what) + R"(":1}]}})");
        EXPECT_EQ(ResSlot::Product::Cooking::IsFill(), isFull) << what;
    }
}

TEST_F(ResourcesTest, AmountsHaveTheirUnit) {
    Load({{"language",
           "id,key,japanese\n1,ResUnit_0061_0,{0:N0} shells\n2,ChargeDiamondName,paid\n3,FreeDiamondName,free"}});
    EXPECT_EQ(ResUnit::Get(EResourceType::Coin, 1, 1500), "1,500 shells");
    // The colour goes round the number alone, not round the unit.
    EXPECT_EQ(ResUnit::Get(EResourceType::Coin, 1, 1500, true), "<color=#ff6262>1,500</color> shells");
    EXPECT_EQ(ResUnit::Get(EResourceType::Goods, 1, 1500, true), "1,500") << "without a text there is no colour";
    EXPECT_EQ(ResName::Get(EResourceType::Diamond, 1), "paid");
    // Number 7 is no kind of its own. It gets the name of the free ones, and only 1 gives that of
    // the paid ones.
    EXPECT_EQ(ResName::Get(EResourceType::Diamond, 7), "free");
    EXPECT_EQ(ResName::Get(EResourceType::Error, 1), "None");
}
