// A player's shared kitchen: its slots and its share box, as the host keeps them and as guests see them.
#include "standin/together/Together.h"

#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/together/KitchenRecords.h"
#include "standin/together/NeighbourHomes.h"
#include "standin/together/PairSkills.h"

namespace standin {

// The limit holds for one entry of the box, not for the box as a whole.
static constexpr int MostOfOneItem = 999;

// Reads "friendId" from the request, so an endpoint that calls this has to list it. A neighbour's
// home is brought up to date first; copies of the host's records must be taken after this call, or
// they miss the day's share box and the dishes cleared away.
Call& NeedHost(Call& call) {
    Call& host = NeedNoBlock(call, call.Text("friendId"));
    if (IsNeighbour(host.player)) KeepHouse(host);
    return host;
}

// ---- slots ----

static void ShowOwnKitchen(Call& call) {
    // Comes first, because the neighbour may start a dish, which uses up a slot and part of the
    // share box. The count below then includes it.
    LetNeighbourCook(call);
    call.shown.insert({"PlayerShareCookingInfo", "PlayerShareBox"});
    call.results["AlreadyOneDayUsedGirdNum"] = KitchenOf(call).Today.SlotsUsed;
}

static void ShowHostsKitchen(Call& call) {
    // The records belong to another account, so they are copied into the results instead of being
    // named in `shown` as the player's own are.
    const Call& host = NeedHost(call);
    call.results["AlreadyOneDayUsedGirdNum"] = KitchenOf(host).Today.SlotsUsed;
    call.results["CookingShareGrid"] = host.player.Player.CookingShareGrid;
    call.results["PlayerShareCookingInfo"] = DishesOf(host);
}

static void BuySharedSlot(Call& call) {
    const Parameters& parameters = call.world.parameters;
    PlayerInfo& player = call.player.Player;
    const int more = parameters.Int("BuyShareGridGoodsCookingAddNum");
    const int price = parameters.Price("BuyShareGridGoodsCookingCost", player.ExpandCookingShareGridNum);
    // Two things end the buying: a negative price for the next step, and the limit on all slots.
    // With a limit of 6 and one slot more each time, a player with 5 can buy and one with 6
    // cannot. Both are tested before diamonds are taken.
    if (price < 0 || player.CookingShareGrid + more > parameters.Int("ShareGridMaxNum"))
        throw Refused{BuyShareGridLimit, "no further slot"};
    TakeDiamonds(call, price);
    player.CookingShareGrid += more;
    // Counts purchases, not slots, as it picks the step of the next price.
    ++player.ExpandCookingShareGridNum;
}

// ---- the share box ----

static void PutIntoBox(Call& call) {
    // The kind decides which table the id is looked up in, so it has to be checked before the row
    // is asked for.
    const Resource resource{call.Int("resType"), call.Int("resId"), call.Int("resCount")};
    if (resource.type != Material && resource.type != GoodsType) throw Refused{CanNotPutInShareBox, "not that kind"};
    const Row row = call.Need(resource.type == Material ? "material" : "goods", resource.id);
    if (!row.Int("is_party_item") || row.Int("category") != Cooking) throw Refused{CanNotPutInShareBox, "not that"};
    if (resource.amount < 1) throw Refused{ResourceCountError, "nothing is put in"};
    Take(call, resource);
    ShareBox box = BoxOf(call);
    SharedItem* item = FindItem(box, resource.type, resource.id);
    // CreatedAt is set for a new entry only. Adding to an old one does not restart the wait after
    // which a neighbour may cook with it, so the added part counts at once.
    if (!item) item = &box.emplace_back(SharedItem{call.world.NewId(), resource.type, resource.id, 0, call.now});
    // 990 in the box and 9 more fit, 10 more are refused. The sum is at most 999 afterwards, so
    // narrowing the amount is harmless.
    if (item->Count + resource.amount > MostOfOneItem) throw Refused{ResourceUpperLimit, "the share box is full"};
    item->Count += int(resource.amount);
    Keep(call, box);
}

static void TakeOutOfBox(Call& call) {
    ShareBox box = BoxOf(call);
    // Looked up by the entry's own ID, not by the MId of what lies in it.
    SharedItem& item = Need(box, &SharedItem::ID, call.Int("playerShareBoxId"), FriendShareBoxLack);
    const int count = call.Int("resCount");
    if (count < 1) throw Refused{ResourceCountError, "nothing is taken out"};
    if (count > item.Count) throw Refused{FriendShareBoxLack, "a guest has used some"};
    Give(call, {item.ResType, item.MId, count});
    // An entry that reaches zero is dropped by Keep. The same item put in later gets a new entry,
    // with a new ID and a new wait.
    item.Count -= count;
    Keep(call, box);
}

// ---- what has come of it ----

static void ShowLog(Call& call) {
    Json& log = call.results["TogetherCookingLog"] = Json::array();
    // The log lists the latest first, and that order is passed on. Entries whose partner has no
    // account any more are skipped, so fewer may be shown than are kept.
    for (const CookedWith& entry : KitchenOf(call).Log) {
        const Account* partner = call.world.FindByFriendId(entry.FriendId);
        if (!partner) continue;
        log.push_back(FriendRow(call.player, *partner));
        // Where both have a key of the same name, the entry's value replaces the one from the
        // friend row.
        log.back().update(entry);
        // The partner's slots as they are now, not as they were when the dish was cooked.
        log.back()["CookingShareGrid"] = partner->Player.CookingShareGrid;
    }
}

Endpoints TogetherEndpoints() {
    // Adds the endpoints of the dishes, so that one list serves the whole kitchen. The share box
    // is shown through NeedHost, which fills a neighbour's box for the day before it is read.
    Endpoints all = SharedDishEndpoints();
    all.insert(all.end(), {{"game/together/queryShareGirdInfo", "", ShowOwnKitchen},
                           {"game/together/queryOtherShareCookingAndGirdInfo", "friendId:text", ShowHostsKitchen},
                           {"game/together/expandShareSlot", "", BuySharedSlot},
                           {"game/together/queryShareBox", "friendId:text",
                            [](Call& call) { call.results["PlayerShareBox"] = BoxOf(NeedHost(call)); }},
                           {"game/together/setToShareBox", "resType resId resCount", PutIntoBox},
                           {"game/together/backShareBoxToBag", "playerShareBoxId resCount", TakeOutOfBox},
                           {"game/together/querySkillInfo", "",
                            [](Call& call) { call.results["TogetherSkillInfo"] = SkillList(call); }},
                           {"game/together/queryTogetherCookingLog", "", ShowLog}});
    return all;
}

}  // namespace standin
