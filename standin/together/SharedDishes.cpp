/*
 * Takes a dish cooked together from its start to its two collections. Cook checks the guest's
 * request and takes the guest's part, PutOnStove takes the host's part and adds the host's record,
 * and the guest gets a production with the same ShareUUid. That id is how either side finds the
 * other when an end is moved. The skill points are settled at the start: the host's lie in the
 * dish, the guest's in the guest's ledger until RewardGuest pays them. Records are handled as
 * copies, so a ledger has to be read again after any call that keeps one.
 */
#include "standin/together/SharedDishes.h"

#include "standin/Holdings.h"
#include "standin/cards/Skills.h"
#include "standin/friends/Friends.h"
#include "standin/production/Production.h"
#include "standin/server/Secret.h"
#include "standin/together/NeighbourHomes.h"
#include "standin/together/PairSkills.h"
#include "standin/together/Together.h"

namespace standin {

// Host and guest each get this many; it is not divided between them.
static constexpr int ServingsEach = 2;
static constexpr std::size_t LongestLog = 20;

std::vector<Row> IngredientsOf(const Call& call, const Row& partyRecipe) {
    return call.Rows("party_recipe_ingredient")
        .Where("group_id", partyRecipe.Int("m_party_recipe_ingredient_group_id"));
}

bool HasFreeSlot(const Call& host) {
    const int slots = host.player.Player.CookingShareGrid;
    // Both limits use the same number. With three slots and three dishes started today nothing is
    // free, even if the stove has been emptied since.
    return std::ssize(DishesOf(host)) < slots && KitchenOf(host).Today.SlotsUsed < slots;
}

// ---- starting ----

// Gives the guest's and the host's part of the whole, in parts of 10,000.
static std::pair<int, int> TakeFromHost(Call& host, const Row& recipe, std::map<int, int> fromHost) {
    ShareBox box = BoxOf(host);
    std::int64_t total = 0, hosts = 0;
    for (const Row& row : IngredientsOf(host, recipe)) {
        const Resource needed = ResourceOf(row);
        // The map is this function's own, so the zero that [] adds for a missing row does not
        // reach the caller.
        const int given = fromHost[row.Id()];
        total += row.Int("weight") * needed.amount;
        hosts += std::int64_t(row.Int("weight")) * given;
        if (given == 0) continue;
        SharedItem* item = FindItem(box, needed.type, needed.id);
        // Only the copy of the box has been changed so far, so a refusal at a later ingredient
        // leaves the host's box as it was.
        if (!item || item->Count < given) throw Refused{FriendShareBoxLack, "the share box holds less"};
        item->Count -= given;
    }
    Keep(host, box);
    // Without any weight there is nothing to divide by, and both count as having given all.
    if (total < 1) return {10'000, 10'000};
    return {int((total - hosts) * 10'000 / total), int(hosts * 10'000 / total)};
}

static void Note(KitchenLedger& ledger, const Call& partner, const SharedDish& dish) {
    ledger.Log.insert(ledger.Log.begin(),
                      {IdOf(partner), dish.MId, dish.MPartyRecipeId, dish.Count, partner.now, dish.EndAt});
    // The newest entry is in front, so shrinking drops the oldest. The minimum keeps a short log
    // from being filled up with empty entries.
    ledger.Log.resize(std::min(ledger.Log.size(), LongestLog));
}

std::pair<SharedDish, int> PutOnStove(Call& guest, Call& host, const Row& recipe, const std::map<int, int>& fromHost) {
    // Checked before anything is taken from the share box.
    if (!HasFreeSlot(host)) throw Refused{CookingGridLack, "the host has no free slot"};
    const auto [guestsShare, hostsShare] = TakeFromHost(host, recipe, fromHost);
    // Worked out once from the guest's side and used for both cooks' points.
    const int fondness = FondnessRate(guest, host), seconds = recipe.Int("production_time_minutes") * 60;
    // Only the guest's skills shorten the time, and as the end is shared the host gains from it
    // too. The time left never goes below zero.
    const int saved = SkillValue(guest, CookingCraftTime, AllCraftTime, seconds, 0, recipe.Int("goods_cluster"));
    const PlayerInfo& cook = guest.player.Player;
    const SharedDish dish{.ID = host.world.NewId(),
                          .FriendIdInt = cook.ID,
                          .ProfilePhoto = cook.ProfilePhoto,
                          .MId = recipe.Int("goods_id"),
                          .MPartyRecipeId = recipe.Id(),
                          .Count = ServingsEach,
                          .GetExp = recipe.Int("get_exp"),
                          .GetFriendLovingPoint = recipe.Int("friend_loving_point"),
                          .MSkillId = recipe.Int("m_skill_id"),
                          .GetSkillPoint = SkillPointsFor(host, guest, recipe, hostsShare, fondness),
                          .FriendId = cook.FriendId,
                          .FriendName = cook.Name,
                          .ShareUUid = NewSecret(),
                          .EndAt = host.now + std::max(seconds - saved, 0)};
    SharedDishes dishes = DishesOf(host);
    dishes.push_back(dish);
    Keep(host, dishes);
    // Read from the host again here and kept at once; whoever holds an older copy of this ledger
    // must not keep it after this call.
    KitchenLedger ledger = KitchenOf(host);
    ++ledger.Today.SlotsUsed;
    Note(ledger, guest, dish);
    Keep(host, ledger);
    // The guest's points are only handed back. Cook stores them, while LetNeighbourCook has no use
    // for them.
    return {dish, SkillPointsFor(guest, host, recipe, guestsShare, fondness)};
}

// "friendCost" lists what the host pays: [{"ResType":31,"MId":12,"Count":2}], or nothing at all.
static std::map<int, int> ReadFriendCost(const std::string& text, const std::vector<Row>& ingredients) {
    // Text that cannot be parsed gives a discarded value, which is no array and is refused below.
    // Empty text means that the host pays nothing.
    const Json list = text.empty() ? Json::array() : Json::parse(text, nullptr, false);
    if (!list.is_array()) throw Refused{RequestParamError, "friendCost is no list"};
    std::map<int, int> fromHost;
    for (const Json& cost : list) {
        const auto number = [&](const char* key) {
            if (!cost.contains(key) || !cost[key].is_number_integer()) throw Refused{RequestParamError, key};
            return cost[key].get<std::int64_t>();
        };
        // Each entry claims one row. If a recipe lists the same resource in two rows, two entries
        // can fill both, and a third finds no row left and is refused.
        const auto row = std::ranges::find_if(ingredients, [&](const Row& r) {
            return r.Int("res_type") == number("ResType") && r.Int("res_id") == number("MId") &&
                   !fromHost.contains(r.Id());
        });
        if (row == ingredients.end()) throw Refused{ResourceIdError, "the recipe does not ask for that"};
        const std::int64_t count = number("Count");
        // The upper bound keeps the guest's remaining part from going below zero, and is tested on
        // 64 bits before the count is narrowed.
        if (count < 1 || count > row->Int("res_amount")) throw Refused{ResourceCountError, "an impossible count"};
        fromHost[row->Id()] = int(count);
    }
    return fromHost;
}

static void Cook(Call& call) {
    Call& host = NeedHost(call);
    const Row recipe = call.Need("party_recipe", call.Int("mPartyRecipeId"));
    if (call.player.Player.Rank < recipe.Int("unlock_at_rank")) throw Refused{NotReachRequiredRank, "a low rank"};
    NeedSlots(call, Cooking, false, 1);
    const std::vector<Row> ingredients = IngredientsOf(call, recipe);
    std::map<int, int> fromHost = ReadFriendCost(call.Text("friendCost"), ingredients);
    // The recipe itself is paid by the guest alone; the host can only give ingredients.
    Take(call, {Recipe, recipe.Int("m_recipe_id"), recipe.Int("recipe_amount")});
    for (const Row& row : ingredients) {
        Resource own = ResourceOf(row);
        own.amount -= fromHost[row.Id()];
        Take(call, own);
    }
    const auto [dish, points] = PutOnStove(call, host, recipe, fromHost);
    const Row alone = call.Rows("goods_recipe").Find("m_goods_id", dish.MId);  // what helpers know the dish by
    call.player.PlayerProductionInfo.push_back({.ID = call.world.NewId(),
                                                .MId = dish.MId,
                                                .Count = dish.Count,
                                                .Category = Cooking,
                                                .MGoodsRecipeId = alone ? alone.Id() : 0,
                                                .MPartyRecipeId = recipe.Id(),
                                                .FriendId = IdOf(host),
                                                .FriendName = host.player.Player.Name,
                                                .ShareUUid = dish.ShareUUid,
                                                .ProfilePhoto = host.player.Player.ProfilePhoto,
                                                .IsTogetherCooking = true,
                                                .CreatedAt = call.now,
                                                .EndAt = dish.EndAt});
    // The promise waits here under the dish's id until the guest collects, since the host's record
    // may be gone by then.
    KitchenLedger ledger = KitchenOf(call);
    ledger.PointsToGet[dish.ShareUUid] = points;
    Note(ledger, host, dish);
    Keep(call, ledger);
}

// ---- hurrying ----

// The partner may be the one who asks, or may have no account any more.
static Call* PartnerOf(Call& asker, const std::string& friendId) {
    if (friendId == IdOf(asker)) return &asker;
    return asker.world.FindByFriendId(friendId) ? &asker.Other(friendId) : nullptr;
}

void MoveSharedEnd(Call& asker, const Production& production) {
    Call* host = production.IsTogetherCooking ? PartnerOf(asker, production.FriendId) : nullptr;
    if (!host) return;
    SharedDishes dishes = DishesOf(*host);
    // A dish that the host has already collected is not found, and then nothing moves.
    if (SharedDish* dish = Find(dishes, &SharedDish::ShareUUid, production.ShareUUid)) dish->EndAt = production.EndAt;
    Keep(*host, dishes);
}

// It costs nothing when the guest has been quicker.
static void FinishSharedNow(Call& call) {
    SharedDishes dishes = DishesOf(call);
    SharedDish& dish = Need(dishes, &SharedDish::ID, call.Int("playerShareCookingInfoDBId"), CannotProduction);
    TakeDiamonds(call, FinishPrice(call.world.parameters, dish.EndAt - call.now));
    // One second in the past, so that Collect accepts it at once. A dish that ended earlier keeps
    // its end.
    dish.EndAt = std::min(dish.EndAt, call.now - 1);
    Keep(call, dishes);
    // There may be no production to change: a neighbour who came through LetNeighbourCook never
    // had one.
    if (Call* guest = PartnerOf(call, dish.FriendId))
        if (Production* own = Find(guest->player.PlayerProductionInfo, &Production::ShareUUid, dish.ShareUUid))
            own->EndAt = dish.EndAt;
}

// ---- collecting ----

static void RewardCook(Call& call, const Row& recipe, const std::string& partnerId, int skillPoints) {
    Earn(call, recipe);
    Learn(call, recipe.Int("m_skill_id"), skillPoints);
    if (Call* partner = PartnerOf(call, partnerId)) AddLovingPoints(call, *partner, recipe.Int("friend_loving_point"));
}

void RewardGuest(Call& guest, const Production& production) {
    // The promise is removed and the ledger kept before anything is paid. Learn reads and keeps
    // the ledger itself, so keeping this copy afterwards would undo the points just learnt.
    // Without a promise the guest learns 0 points and gets the rest.
    KitchenLedger ledger = KitchenOf(guest);
    const auto promised = ledger.PointsToGet.extract(production.ShareUUid);
    Keep(guest, ledger);
    const int points = promised ? promised.mapped() : 0;
    RewardCook(guest, guest.Need("party_recipe", production.MPartyRecipeId), production.FriendId, points);
}

static void Collect(Call& call) {
    SharedDishes dishes = DishesOf(call);
    // A copy on purpose: the entry is erased below, and its values are needed after that.
    const SharedDish dish = Need(dishes, &SharedDish::ID, call.Int("playerShareCookingInfoId"), CannotProduction);
    if (dish.EndAt > call.now) throw Refused{ProductionNotReady, "it is not ready yet"};
    std::erase(dishes, dish);
    Keep(call, dishes);
    call.results["ResourceChange"] =
        Json::array({Reward(call, {GoodsType, dish.MId, dish.Count}, "PairCooking_PresentText")});
    RewardCook(call, call.Need("party_recipe", dish.MPartyRecipeId), dish.FriendId, dish.GetSkillPoint);
}

// NeedHost reads friendId, which is why shareCooking lists it although Cook does not ask for it.
Endpoints SharedDishEndpoints() {
    return {{"game/together/shareCooking", "mPartyRecipeId friendCost:text friendId:text", Cook},
            {"game/together/fastFinishShareCooking", "playerShareCookingInfoDBId", FinishSharedNow},
            {"game/together/getShareCooking", "playerShareCookingInfoId", Collect}};
}

}  // namespace standin
