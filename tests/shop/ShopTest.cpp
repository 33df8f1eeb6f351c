/*
 * Checks the shop from its list of offers down to the payment. The offer test writes its own
 * tables, sets how often things were bought and compares the list as one string. The birthday
 * tests go through ShopDataController, whose year, month and day are shared state that has to be
 * set before a list or a roll of days is asked for. The purchase tests put a Purchaser between a
 * store and a caller: the store reports to the Purchaser, which passes results on to the caller of
 * the latest Init.
 */
#include <gtest/gtest.h>

#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/time/GameTime.h"
#include "protocol/GameModel.h"
#include "shop/ShopDataController.h"
#include "shop/ShopItemData.h"
#include "shop/dialogs/ShopBirthdayDialog.h"
#include "shop/dialogs/ShopDrumRollScroll.h"
#include "shop/store/PretendStore.h"
#include "shop/store/Purchaser.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

namespace {

using namespace ZQ;
using namespace ZQ::Shop;
using namespace Nuvo::IAP;

// The rows below follow this order. "9,PumoCoin,Coin,1,0,5," is offer 9, paid in Coin, with item
// group 1, no limit, behind offer 5 and without an end.
constexpr const char* ShopColumns =
    "id,category,cost_res_type,m_shop_items_group_id,limit_count,preb_m_shop_id,end_at\n";
constexpr const char* Items = "id,group_id,res_type,res_id,res_amount\n1,1,Coin,1,5\n";

// Replaces the earlier counts rather than adding to them: offer 4 is sold out in the third case
// below and has both pieces left in the fourth, which does not mention it.
void Bought(std::map<int, int> counts) {
    std::vector<std::shared_ptr<BuyCountInfo>> records;
    // BuyCountInfo takes the count first and the id second, the reverse of the map's pairs.
    for (auto [id, count] : counts) records.push_back(std::make_shared<BuyCountInfo>(BuyCountInfo{count, id}));
    ShopDataController::Instance().SaveBuyCounts(Records<BuyCountInfo>(records));
}

// Each listed offer by its id, with what is left of it in brackets.
std::string Listed() {
    std::string listed;
    // Sold out is asked before the remainder, so such an offer shows "(gone)" and no number. An
    // offer without a RemainCnt shows its bare id.
    for (auto& offer : GetMShopTabCategoryList(EShopCategory::PumoCoin, 0))
        if (const auto data = ShopItemData::Of(offer))
            listed +=
                std::to_string(offer.mShop->id) + (data->IsSoldOut   ? "(gone) "
                                                   : data->RemainCnt ? "(" + std::to_string(*data->RemainCnt) + ") "
                                                                     : " ");
    return listed;
}

TEST(Shop, OffersComeAndGoByWhatWasBought) {
    TestApp app;
    TestTables tables({{"shop", std::string(ShopColumns) + "9,PumoCoin,Coin,1,0,5,\n"
                                                           "5,PumoCoin,Coin,1,2,0,\n"
                                                           "7,PumoCoin,Coin,1,1,5,\n"
                                                           "3,PumoCoin,CostumeTicket,1,0,0,\n"
                                                           "4,PumoCoin,CostumeTicket,1,2,0,\n"
                                                           "2,PumoCoin,Coin,1,0,0,1960-01-01 00:00:00\n"
                                                           "1,PumoCoin,Coin,1,0,-1,\n"
                                                           "8,PumoCoin,Coin,2,1,0,\n"},
                       {"shop_items", std::string(Items) + "2,2,Goods,31,1\n"},
                       {"goods", "id,category,limit,repeat_get_m_clothes_ticket_id\n31,Costume,1,7\n"}});
    API::ZQGameModel::Create();
    // Offers 7 and 9 wait until 5 is sold out: one of its two pieces is not enough, two are. A
    // sold out offer for Coin leaves the list, as 5 does, while one for CostumeTicket stays as
    // "(gone)", as 4 does. Offer 9 has limit 0, so 40 purchases leave it on sale. Offer 2 ended in
    // 1960 and offer 1 has -1 as its predecessor, and neither is in an expected list.
    const std::pair<std::map<int, int>, const char*> cases[] = {
        {{}, "5(2) 3 4(2) 8(1) "},
        {{{5, 1}, {3, 1}, {4, 1}}, "5(1) 3(gone) 4(1) 8(1) "},
        {{{5, 2}, {4, 2}}, "3 4(gone) 8(1) 7(1) 9 "},
        {{{5, 2}, {7, 1}, {9, 40}}, "3 4(2) 8(1) 9 "},
    };
    for (auto& [counts, listed] : cases) {
        Bought(counts);
        EXPECT_EQ(Listed(), listed);
    }
    // Offer 8 sells goods 31, of which one may be owned. Owning it makes the offer "(gone)"
    // although its own buy count is still zero.
    API::ZQGameModel::Parse(R"({"UpdateInfo":{"PlayerGoodsBox":[{"ID":1,"MId":31,"Count":1}]}})");
    EXPECT_EQ(Listed(), "3 4(2) 8(gone) 9 ") << "a costume that the player has";
}

TEST(Shop, TheMonthlyLimitIsNeverReached) {
    // The pair holds the limit and what was already spent, and -1 stands for no limit. The sum has
    // to stay below the limit: 4000 + 999 passes under 5000, while 4000 + 1000 equals it and is
    // refused.
    EXPECT_TRUE(ShopDataController::IsWithinLimit({-1, 90'000}, 1000));
    EXPECT_TRUE(ShopDataController::IsWithinLimit({5000, 4000}, 999));
    EXPECT_FALSE(ShopDataController::IsWithinLimit({5000, 4000}, 1000));
}

TEST(Shop, BirthdayListsBeginBeforeThePick) {
    TestApp app;
    GameEngine::GameTime::Init(1'715'000'000);  // in 2024
    EXPECT_EQ(BirthdayChoices(EBirthDayType::Month), (std::vector{9, 10, 11, 12, 1, 2, 3, 4, 5, 6, 7, 8}));
    const auto years = BirthdayChoices(EBirthDayType::Year);
    // The list wraps round: 1984 to 2023 fill the places 0 to 39, then it goes on from 1900 to
    // 1983. The current year, 2024, is not where the first run ends.
    EXPECT_EQ((std::vector{years.front(), years[39], years[40], years.back()}), (std::vector{1984, 2023, 1900, 1983}));
    auto& shop = ShopDataController::Instance();
    // The days depend on the year and month set here. 2000 is divisible by 400 and so a leap year,
    // which gives February 29 days.
    shop.YearBirthDay.Set(2000), shop.MonthBirthDay.Set(2), shop.DayBirthDay.Set(1);
    EXPECT_EQ(BirthdayChoices(EBirthDayType::Day).back(), 29);
}

TEST(Shop, TheRollOfDaysPutsAwayAndTakesBackWhatMonthsLack) {
    TestApp app;
    auto& types = engine::The<engine::ComponentTypes>();
    // The template names its components as text, so their types are registered before it is read
    // and instantiated.
    engine::AddWidgets(types);
    types.Add<ShopDrumRollScroll>();
    const auto original = engine::The<engine::Templates>().Read("Roll", R"({
        "size": [100, 300], "ScrollView": {},
        "ShopDrumRollScroll": { "scrollRect": ".", "itemPrototype": "Day", "Shelter": "Away" },
        "children": [ { "name": "Day", "size": [100, 100] }, { "name": "Away" } ] })");
    const auto roll = engine::Instantiate(*original, engine::The<engine::World>().Root());
    const auto& away = *roll->Find("Away");
    auto& shop = ShopDataController::Instance();
    shop.YearBirthDay.Set(2000);
    // February comes first, so that the later months have to take days back: April one of the two,
    // March the other.
    for (auto [month, missing] : {std::pair(2, 2u), {4, 1u}, {3, 0u}}) {
        shop.MonthBirthDay.Set(month);
        roll->Get<ShopDrumRollScroll>()->SetReflestDay();
        EXPECT_EQ(away.Children().size(), missing);
        // The 2 are the prototype "Day" and the shelter "Away", which stay children of the roll.
        // For February that makes 2 + 31 - 2 = 31.
        EXPECT_EQ(roll->Children().size(), 2 + 31 - missing);
    }
}

// A store that the test answers for.
struct HandStore : IStore {
    // Keeps the listener but reports nothing to it. The test calls OnInitialized itself and so
    // decides when the start is over.
    void Initialize(const std::vector<std::string>&, IStoreListener& to) override { listener = &to; }
    const std::vector<Product>& Products() const override { return products; }
    void InitiatePurchase(const std::string& id) override { started += id; }
    // The comparison serves as the index: "b" gives 1 and any other id gives 0.
    void ConfirmPendingPurchase(const std::string& id) override { products[id == "b"].receipt.clear(); }
    void Deliver(const std::string& id) {
        // The receipt is there before the listener is called, because the call hands over just the
        // id. Initialize must have run by then, or listener is still null.
        products[id == "b"].receipt = "paid";
        listener->ProcessPurchase(id);
    }
    IStoreListener* listener = nullptr;
    std::vector<Product> products{{"a"}, {"b"}};
    std::string started;
};

// Writes down what it is told in one string: "!" or "?" for the start, then the id of a purchase,
// or "-" when no product came with it.
struct Caller : IPurchaser {
    void PurchaserBuy(const std::string& id, const Product* purchase) override { heard += purchase ? id : "-"; }
    void PurchaserInitialize(bool isSuccess, const std::vector<std::string>&) override {
        heard += isSuccess ? "!" : "?";
    }
    std::string heard;
};

TEST(Purchaser, AnUnfinishedPurchaseComesBeforeAnyNewOne) {
    TestApp app;
    auto owned = std::make_unique<HandStore>();
    // Ownership moves into the Purchaser, so this reference is what is left to steer the store
    // with. It holds as long as the Purchaser keeps the store.
    HandStore& store = *owned;
    Purchaser purchaser(std::move(owned));
    Caller first, second;
    EXPECT_FALSE(purchaser.BuyProduct("a"));
    purchaser.Init({"a", "b"}, false, first);
    purchaser.Init({"a", "b"}, false, second);
    store.listener->OnInitialized();
    // The second Init took the place of the first before the store was ready, so the first caller
    // hears nothing.
    EXPECT_EQ(first.heard + "/" + second.heard, "/!");

    EXPECT_TRUE(purchaser.BuyProduct("a"));
    EXPECT_FALSE(purchaser.BuyProduct("b"));
    purchaser.Init({"a", "b"}, false, first);  // during the payment it is not left waiting
    store.Deliver("a");
    EXPECT_FALSE(purchaser.BuyProduct("b"));
    EXPECT_TRUE(purchaser.BuyProduct("a"));
    // After "!" the first caller hears "a" three times: at the delivery, at the refused attempt to
    // buy "b", and when "a" is bought again. The store itself was asked for "a" just once.
    EXPECT_EQ(first.heard + "/" + store.started, "!aaa/a");

    purchaser.ConfirmPending("a");
    EXPECT_FALSE(purchaser.IsReStoreProduct());
    {
        // This caller is destroyed while its payment is under way. The delivery that follows must
        // not reach it, and the purchase is kept as unfinished.
        Caller gone;
        purchaser.Init({}, false, gone);
        EXPECT_TRUE(purchaser.BuyProduct("b"));
    }
    store.Deliver("b");
    EXPECT_TRUE(purchaser.IsReStoreProduct());
}

TEST(PretendStore, SetsADamagedFileAsideAndSells) {
    TestApp app;
    TestTables tables({{"product", "id,product_id,price\n1,a,120\n"}});
    auto& folder = engine::The<engine::Folders>();
    folder.data = folder.resources;
    // The text breaks off inside a string, so it cannot be parsed as JSON.
    engine::WriteFile(folder.data + "/PretendStore.json", "[{\"ProductId\":\"a");
    Purchaser purchaser;
    Caller caller;
    purchaser.Init({"a"}, false, caller);
    app.Seconds(1);
    EXPECT_EQ(caller.heard, "!");
    EXPECT_TRUE(purchaser.GetProduct("a"));
    // The unreadable text is kept unchanged under another name, and the start still succeeded.
    EXPECT_EQ(engine::ReadFile(folder.data + "/PretendStore.json.damaged").text, "[{\"ProductId\":\"a");
}

}  // namespace
