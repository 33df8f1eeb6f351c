// The material box: selling what it holds, and more room in it.
#include "standin/Holdings.h"
#include "standin/server/Endpoints.h"

namespace standin {

// Checks kind, count and row before anything changes hands, then takes the goods and pays in
// coins.
static void Sell(Call& call) {
    const int type = call.Int("resType"), id = call.Int("mid"), count = call.Int("count");
    // Also the list of what may be sold at all: a kind without a table here is refused.
    const char* table = type == GoodsType  ? "goods"
                        : type == Material ? "material"
                        : type == Recipe   ? "recipe"
                                           : nullptr;
    if (!table) throw Refused{ResourceTypeError, "this kind cannot be sold"};
    // Keeps out negative counts as well, which would turn taking and paying around.
    if (count < 1) throw Refused{ResourceCountError, "nothing to sell"};
    const Row row = call.Need(table, id);
    if (!row.Int("can_sell")) throw Refused{ResourceIdError, "this cannot be sold"};
    Take(call, {type, id, count});
    // Widened before multiplying: 50,000 pieces at 50,000 coins make 2,500,000,000, too much for a
    // 32-bit int.
    Give(call, {Coin, PumoCoin, std::int64_t(count) * row.Int("sell_coin_price")});
}

// Ties a player's capacity to the names of its parameters and to the refusal for a full box.
struct Bag {
    int PlayerInfo::*room;
    const char *price, *added, *most;
    Code full;
};

static void BuyRoom(Call& call) {
    // Must stay in the order of the categories, since category - 1 is the index.
    static constexpr Bag bags[] = {
        {&PlayerInfo::CookingMaterialCap, "BuyMaterialBagCookingCost", "BuyMaterialBagCookingAddNum",
         "MaterialBagMaxCooking", CookingMaterialCapUpperLimit},
        {&PlayerInfo::BuildingMaterialCap, "BuyMaterialBagFurnitureCost", "BuyMaterialBagFurnitureAddNum",
         "MaterialBagMaxFurniture", BuildingMaterialCapUpperLimit},
        {&PlayerInfo::ClothesMaterialCap, "BuyMaterialBagClothesCost", "BuyMaterialBagClothesAddNum",
         "MaterialBagMaxClothes", ClothesMaterialCapUpperLimit}};
    const int category = call.Int("goodsCategory");
    if (category < Cooking || category > Dressing || call.Flag("isGoods"))
        throw Refused{RequestParamError, "no such box"};
    const Bag& bag = bags[category - 1];
    const Parameters& parameters = call.world.parameters;
    int& room = call.player.Player.*bag.room;
    // Room grows by the whole step or not at all: with 95, a step of 10 and a most of 100, it is
    // refused before any diamonds are taken.
    if (room + parameters.Int(bag.added) > parameters.Int(bag.most)) throw Refused{bag.full, "the box cannot grow"};
    TakeDiamonds(call, parameters.Int(bag.price));
    room += parameters.Int(bag.added);
}

Endpoints MaterialBoxEndpoints() {
    return {{"game/materialBag/sell", "resType mid count", Sell},
            {"game/materialBag/buyCap", "goodsCategory isGoods:flag", BuyRoom}};
}

}  // namespace standin
