// Cooking, furniture, costumes and materials: starting, finishing early, cancelling, collecting, buying slots.
#include "standin/production/Production.h"

#include <algorithm>

#include "standin/Holdings.h"
#include "standin/cards/Skills.h"
#include "standin/room/Room.h"
#include "standin/server/Endpoints.h"
#include "standin/together/SharedDishes.h"

namespace standin {

// What differs between the six rows of slots.
struct Slots {
    // Pointers to members let one table row name a field of PlayerInfo, so NeedSlots can read it
    // and BuySlot can raise it for whichever player is calling.
    int PlayerInfo::*count;
    int PlayerInfo::*bought;
    const char* prices;
    const char* added;
    const char* most;
    Code full, lack;
};

// Both tables list their rows in the order of the categories, so category 2 picks the second row.
// The range check has to stay ahead of the lookup, as BuySlot passes a category straight from the
// request.
static const Slots& SlotsOf(int category, bool material) {
    using P = PlayerInfo;
    static const Slots goods[] = {
        {&P::CookingGrid, &P::ExpandCookingGridNum, "BuyGridGoodsCookingCost", "BuyGridGoodsCookingAddNum",
         "ProductionGridMaxGoodsCooking", CookingGridUpperLimit, CookingGridLack},
        {&P::BuildingGrid, &P::ExpandBuildingGridNum, "BuyGridGoodsFurnitureCost", "BuyGridGoodsFurnitureAddNum",
         "ProductionGridMaxGoodsFurniture", BuildingGridUpperLimit, BuildingGridLack},
        {&P::ClothesGrid, &P::ExpandClothesGridNum, "BuyGridGoodsClothesCost", "BuyGridGoodsClothesAddNum",
         "ProductionGridMaxGoodsClothes", ClothesGridUpperLimit, ClothesGridLack}};
    static const Slots materials[] = {
        {&P::CookingMaterialGrid, &P::ExpandCookingMaterialGridNum, "BuyGridMaterialCookingCost",
         "BuyGridMaterialCookingAddNum", "ProductionGridMaxMaterialCooking", CookingMaterialGridUpperLimit,
         CookingMaterialGridLack},
        {&P::BuildingMaterialGrid, &P::ExpandBuildingMaterialGridNum, "BuyGridMaterialFurnitureCost",
         "BuyGridMaterialFurnitureAddNum", "ProductionGridMaxMaterialFurniture", BuildingMaterialGridUpperLimit,
         BuildingMaterialGridLack},
        {&P::ClothesMaterialGrid, &P::ExpandClothesMaterialGridNum, "BuyGridMaterialClothesCost",
         "BuyGridMaterialClothesAddNum", "ProductionGridMaxMaterialClothes", ClothesMaterialGridUpperLimit,
         ClothesMaterialGridLack}};
    if (category < Cooking || category > Dressing) throw Refused{RequestParamError, "no such category"};
    return (material ? materials : goods)[category - 1];
}

// Counts what is in the list for this row, finished or not, because a production keeps its slot
// until it is collected or cancelled. With 5 slots and 3 taken, a count of 2 passes and 3 is
// refused.
void NeedSlots(const Call& call, int category, bool material, int count) {
    const std::vector<Production>& list = call.player.PlayerProductionInfo;
    const auto busy = std::count_if(list.begin(), list.end(), [&](const Production& p) {
        return p.Category == category && (p.MMaterialId > 0) == material;
    });
    const Slots& slots = SlotsOf(category, material);
    if (busy + count > call.player.Player.*slots.count) throw Refused{slots.lack, "no free slot"};
}

static void NeedRank(const Call& call, const Row& row) {
    if (call.player.Player.Rank < row.Int("unlock_at_rank")) throw Refused{NotReachRequiredRank, "the rank is too low"};
}

static void NeedPeriod(const Call& call, const Row& row) {
    if (!call.IsWithin(row)) throw Refused{CannotProduction, "not at this time"};
}

// Group 0 means no event is needed. Otherwise each event row of the group has to be in its period,
// since NeedPeriod throws at the first that is not.
static void NeedEvent(const Call& call, int group) {
    if (group == 0) return;
    for (const Row& event : call.Rows("event").Where("group_id", group)) NeedPeriod(call, event);
}

// ingredients names a table, and group the column of the recipe that holds the group id used
// there. Besides the ingredients, recipe_amount of the recipe itself is used up.
static void Pay(Call& call, const Row& recipe, std::string_view ingredients, std::string_view group) {
    for (const Row& row : call.Rows(ingredients).Where("group_id", recipe.Int(group))) Take(call, ResourceOf(row));
    Take(call, {Recipe, recipe.Int("m_recipe_id"), recipe.Int("recipe_amount")});
}

// Returns a reference into the player's list. It holds until the list next grows or shrinks, so
// callers fill in the ids and the count before they begin or remove anything else.
static Production& Begin(Call& call, int category, int seconds) {
    Production production;
    production.ID = call.world.NewId();
    production.Category = category;
    production.Count = 1;
    production.CreatedAt = call.now;
    // Seconds below zero are treated as zero: the production ends now and can be collected at
    // once, as NeedFinished refuses just an EndAt later than now.
    production.EndAt = call.now + std::max(seconds, 0);
    return call.player.PlayerProductionInfo.emplace_back(production);
}

// The skill gives seconds to take off, not the time that is left: a recipe of 10 minutes has a
// base of 600, and a skill value of 60 leaves 540.
static int CraftSeconds(const Call& call, const Row& recipe, Skill skill) {
    const int base = recipe.Int("production_time_minutes") * 60;
    return base -
           SkillValue(call, skill, AllCraftTime, base, recipe.Int("m_event_group_id"), recipe.Int("goods_cluster"));
}

// Floors and walls take many: one piece of work covers a corner of the room.
static int PiecesOf(const Row& goods) {
    const int type = goods.Int("type");
    return type == FloorTile || type == WallTile ? 4 : 1;
}

// The checks stand before Pay, so a start they refuse has taken no ingredients; the production is
// added after payment.
static void StartGoods(Call& call, int category, Skill time, Skill amount) {
    const Row recipe = call.Need("goods_recipe", call.Int("mGoodsRecipeId"));
    const Row goods = call.Need("goods", recipe.Int("m_goods_id"));
    // The recipe id comes from the request. Without this check a furniture recipe sent to the
    // cooking endpoint would fill a slot in the wrong row.
    if (goods.Int("category") != category) throw Refused{CannotProduction, "another workshop makes this"};
    NeedRank(call, recipe);
    NeedPeriod(call, recipe);
    NeedEvent(call, recipe.Int("m_event_group_id"));
    NeedSlots(call, category, false, 1);
    Pay(call, recipe, "goods_recipe_ingredient", "m_goods_recipe_ingredient_group_id");
    Production& production = Begin(call, category, CraftSeconds(call, recipe, time));
    production.MGoodsRecipeId = recipe.Id();
    production.MId = goods.Id();
    production.Count = PiecesOf(goods);
    production.Count +=
        SkillValue(call, amount, NoSkill, 1, recipe.Int("m_event_group_id"), recipe.Int("goods_cluster"));
}

static void StartCooking(Call& call) { StartGoods(call, Cooking, CookingCraftTime, CookingCraftAmount); }
static void StartFurniture(Call& call) { StartGoods(call, Furnishing, FurnitureCraftTime, NoSkill); }

static void StartCostume(Call& call) {
    const Row recipe = call.Need("costume_recipe", call.Int("mCostumeRecipeId"));
    NeedRank(call, recipe);
    NeedPeriod(call, recipe);
    NeedEvent(call, recipe.Int("m_event_group_id"));
    NeedSlots(call, Dressing, false, 1);
    Pay(call, recipe, "costume_recipe_ingredient", "m_costume_recipe_ingredient_group_id");
    Production& production = Begin(call, Dressing, CraftSeconds(call, recipe, CostumeCraftTime));
    production.MCostumeRecipeId = recipe.Id();
    // A first weight of 0 marks a recipe with one fixed result. With weights MId stays unset,
    // which is how CollectGoods knows that it has to draw.
    if (recipe.Int("costume_weight_1") == 0) production.MId = recipe.Int("costume_1");  // else drawn when collected
}

static Json LimitList(const std::map<int, int>& made) {
    Json list = Json::array();
    for (const auto& [material, count] : made) list.push_back({{"MMaterialId", material}, {"Count", count}});
    return list;
}

void TellLimits(Call& call) {
    call.results["MaterialProductionLimitDaily"] = LimitList(call.player.secrets.MadeToday);
    call.results["MaterialProductionLimitWeek"] = LimitList(call.player.secrets.MadeThisWeek);
}

// Kind 1 counts by the day, other kinds but 0 by the week. Materials without a limit return early
// and are not tallied. With a limit of 10 and 8 made, 2 more are allowed and 3 are refused.
static void CountAgainstLimit(Call& call, const Row& material, int count) {
    const int kind = material.Int("production_limit_type"), most = material.Int("production_limit");
    if (kind == 0 || most <= 0) return;
    Secrets& secrets = call.player.secrets;
    int& made = (kind == 1 ? secrets.MadeToday : secrets.MadeThisWeek)[material.Id()];
    if (made + count > most) throw Refused{ProductionLimit, "made often enough in this period"};
    made += count;
}

// Materials cost no ingredients. A count of 3 becomes three productions, each with its own id and
// slot, which run side by side and end at the same second.
static void StartMaterial(Call& call) {
    static constexpr Skill times[] = {CookingProductionTime, FurnitureProductionTime, CostumeProductionTime};
    static constexpr Skill amounts[] = {CookingProductionAmount, FurnitureProductionAmount, CostumeProductionAmount};
    const Row material = call.Need("material", call.Int("mId"));
    const int category = material.Int("category"), count = call.Int("productionCount", 1);
    // The lower bound keeps a negative count from passing the slot check and lowering the tally in
    // CountAgainstLimit.
    if (count < 1 || count > 100) throw Refused{ResourceCountError, "an impossible count"};
    if (!material.Int("can_produce")) throw Refused{CannotProduction, "this material is not made"};
    NeedRank(call, material);
    NeedEvent(call, material.Int("m_event_group_id"));
    // This also proves the category, since SlotsOf refuses values outside the three rows; times
    // and amounts are indexed with it further down.
    NeedSlots(call, category, true, count);
    // Raises the tally as well as checking it, so it follows the other checks: a count they refuse
    // is not added.
    CountAgainstLimit(call, material, count);
    const int group = material.Int("m_event_group_id"), cluster = material.Int("material_cluster");
    const int seconds = material.Int("production_time") * 60, amount = material.Int("production_amount");
    const bool isApart = category == Dressing;  // the skills for all materials leave cloth and thread out
    const int faster =
        SkillValue(call, times[category - 1], isApart ? NoSkill : AllProductionTime, seconds, group, cluster);
    const int more =
        SkillValue(call, amounts[category - 1], isApart ? NoSkill : AllProductionAmount, amount, group, cluster);
    for (int i = 0; i < count; ++i) {
        Production& production = Begin(call, category, seconds - faster);
        production.MMaterialId = production.MId = material.Id();
        production.Count = amount + more;
    }
    TellLimits(call);
}

static Production& NeedProduction(Call& call, int id) {
    return Need(call.player.PlayerProductionInfo, &Production::ID, id, CannotProduction);
}

// id has to be a copy: CancelProduct passes the ID of the very entry being erased, and a reference
// to it would change while later entries move up.
static void Remove(Call& call, int id) {
    std::erase_if(call.player.PlayerProductionInfo, [&](const Production& p) { return p.ID == id; });
}

// What was put in is lost; the question before it says so.
static void CancelProduct(Call& call) {
    const Production& production = NeedProduction(call, call.Int("productionInfoDBId"));
    if (production.EndAt <= call.now) throw Refused{ProductionAlready, "it is finished"};
    if (production.IsTogetherCooking) throw Refused{CannotProduction, "half of it is the host's"};
    Remove(call, production.ID);
}

// The price of the remaining seconds, from a table of points between which it rises in whole steps.
std::int64_t FinishPrice(const Parameters& parameters, std::int64_t seconds) {
    const std::vector<int> times = parameters.List("FastFinishCostTimeInfo");
    const std::vector<int> prices = parameters.List("FastFinishCostInfo");
    const std::size_t points = std::min(times.size(), prices.size());
    if (points == 0 || times[points - 1] <= 0) throw Refused{CannotProduction, "no prices are set"};
    std::int64_t price = 0;
    // Beyond the last point the last price is charged for each full stretch, and the rest is
    // priced from the table. If the last point is 3600 seconds for 60, then 9000 seconds cost 2
    // times 60 plus the price of 1800.
    if (seconds > times[points - 1]) {
        price = seconds / times[points - 1] * prices[points - 1];
        seconds %= times[points - 1];
    }
    if (seconds < 1) return price;
    if (seconds <= times[0]) return price + prices[0];
    // seconds now lies above the first point and not above the last, so the search stops at the
    // last point at the latest and i + 1 stays within the lists.
    std::size_t i = 0;
    while (times[i + 1] < seconds) ++i;
    const int rise = prices[i + 1] - prices[i];
    // Seconds for each unit of price. Between 600 seconds for 10 and 1800 for 20 a step is 120, so
    // 900 seconds cost 10 + 300 / 120 = 12. A step of 0 leaves the lower price and avoids dividing
    // by zero.
    const int step = rise == 0 ? 0 : (times[i + 1] - times[i]) / rise;
    return price + prices[i] + (step == 0 ? 0 : (seconds - times[i]) / step);
}

static void FinishNow(Call& call) {
    Production& production = NeedProduction(call, call.Int("productionInfoDBId"));
    // For a production that has already ended the difference is zero or negative, and the price
    // comes out as 0.
    TakeDiamonds(call, FinishPrice(call.world.parameters, production.EndAt - call.now));
    production.EndAt = std::min(production.EndAt, call.now - 1);  // the client counts the last second as running
    MoveSharedEnd(call, production);
}

// Walks through the weights until the drawn number falls below zero. With weights 50, 30 and 20
// and a draw of 60, the first leaves 10 and the second -20, so costume_2 is given.
static int DrawCostume(Call& call, const Row& recipe) {
    int sum = 0;
    for (int i = 1; i <= 6; ++i) sum += recipe.Int("costume_weight_" + std::to_string(i));
    int drawn = call.world.random.Range(0, sum);
    for (int i = 1; i <= 6; ++i) {
        drawn -= recipe.Int("costume_weight_" + std::to_string(i));
        if (drawn < 0) return recipe.Int("costume_" + std::to_string(i));
    }
    return recipe.Int("costume_1");
}

void Earn(Call& call, const Row& row) {
    const int exp = row.Int("get_exp");
    AddExp(call, exp + SkillValue(call, ExpSkill, NoSkill, exp, 0, 0));
}

// Hands back a copy, so what the collecting methods read does not depend on the entry keeping its
// place in the player's list.
static Production NeedFinished(Call& call, int id) {
    const Production production = NeedProduction(call, id);
    if (production.EndAt > call.now) throw Refused{ProductionNotReady, "it is not ready yet"};
    return production;
}

static void CollectGoods(Call& call) {
    const Production production = NeedFinished(call, call.Int("productionInfoDBId"));
    if (production.MMaterialId) throw Refused{CannotProduction, "materials are collected elsewhere"};
    // The id that is set tells which table holds the recipe; goods_recipe is left when neither a
    // costume nor a party recipe is named.
    const Row recipe = production.MCostumeRecipeId ? call.Need("costume_recipe", production.MCostumeRecipeId)
                       : production.MPartyRecipeId ? call.Need("party_recipe", production.MPartyRecipeId)
                                                   : call.Need("goods_recipe", production.MGoodsRecipeId);
    const int goods = production.MId ? production.MId : DrawCostume(call, recipe);
    call.results["ResourceChange"] = Json::array({Give(call, {GoodsType, goods, production.Count})});
    call.results["ProductionInfo"] = {{"Mid", goods}, {"MResourceId", GoodsType}, {"Count", production.Count}};
    if (production.IsTogetherCooking)
        RewardGuest(call, production);
    else
        Earn(call, recipe);
    Remove(call, production.ID);
}

static void CollectMaterials(Call& call) {
    Json changes = Json::array(), ranks = Json::array();
    for (const int id : call.Ints("productionInfoDBIds")) {  // an id given twice is no longer found
        const Production production = NeedFinished(call, id);
        if (!production.MMaterialId) throw Refused{CannotProduction, "this is no material"};
        changes.push_back(Give(call, {Material, production.MMaterialId, production.Count}));
        Earn(call, call.Need("material", production.MMaterialId));
        // Gathered after each Earn and put back as one list at the end, so the answer covers the
        // whole batch. A missing entry becomes null, which loops zero times.
        for (const Json& reward : call.results["RankRewardResourceChange"]) ranks.push_back(reward);
        Remove(call, id);
    }
    call.results["ResourceChange"] = changes;
    call.results["RankRewardResourceChange"] = ranks;
}

static void BuySlot(Call& call) {
    const Slots& slots = SlotsOf(call.Int("category"), call.Flag("isMaterial"));
    const Parameters& parameters = call.world.parameters;
    PlayerInfo& player = call.player.Player;
    const int more = parameters.Int(slots.added);
    if (player.*slots.count + more > parameters.Int(slots.most)) throw Refused{slots.full, "no further slot"};
    // The price depends on how many purchases were made before, not on how many slots there are;
    // that is why bought rises by 1 even when several slots are added.
    const int price = parameters.Price(slots.prices, player.*slots.bought);
    if (price < 0) throw Refused{slots.full, "no price is set"};
    TakeDiamonds(call, price);
    player.*slots.count += more;
    player.*slots.bought += 1;
}

// The middle text names the values of a request. A question mark marks one that may be left out,
// as productionCount, which StartMaterial then takes as 1.
Endpoints ProductionEndpoints() {
    return {{"game/production/cooking", "mGoodsRecipeId", StartCooking},
            {"game/production/building", "mGoodsRecipeId", StartFurniture},
            {"game/production/clothing", "mCostumeRecipeId", StartCostume},
            {"game/production/material", "mId productionCount?", StartMaterial},
            {"game/production/cancelProduct", "productionInfoDBId", CancelProduct},
            {"game/production/fastFinishProduct", "productionInfoDBId", FinishNow},
            {"game/production/getGoods", "productionInfoDBId", CollectGoods},
            {"game/production/getMaterial", "productionInfoDBIds:list", CollectMaterials},
            {"game/production/expandSlot", "category isMaterial:flag", BuySlot}};
}

}  // namespace standin
