// Looking into another player's home, and helping with what is on their stove.
#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/together/NeighbourHomes.h"
#include "standin/together/SharedDishes.h"
#include "standin/together/Together.h"

namespace standin {

// Goes to AddLovingPoints after a help that was asked for. HelpUnasked stops at Hasten and gives
// none.
static constexpr int PointsForHelp = 5;

// A value of zero or less counts as not configured. A reduce time of 0 therefore becomes 300
// seconds, and a limit of 0 becomes 10 rather than a ban.
static int ConfigOr(const Call& call, const char* key, int otherwise) {
    const int value = call.world.Config(key);
    return value > 0 ? value : otherwise;
}

// The category alone is not enough: a Cooking production with a non-zero MMaterialId is no dish,
// so it is neither shown nor helped.
static bool IsDish(const Production& production) { return production.Category == Cooking && !production.MMaterialId; }

static void ShowHome(Call& call) {
    const Account& host = NeedHost(call).player;
    call.results["PlayerRoomBuilding"] = host.PlayerRoomBuilding;
    call.results["PlayerRoomFloor"] = host.PlayerRoomFloor;
    call.results["PlayerCharacterClothes"] = host.PlayerCharacterClothes;
}

// Finished dishes are listed too, since EndAt is not looked at here.
static void ShowStove(Call& call) {
    const Call& host = NeedHost(call);
    Json& dishes = call.results["FriendCookingProductionInfo"] = Json::array();
    for (const Production& production : host.player.PlayerProductionInfo)
        if (IsDish(production)) dishes.push_back(production);
    call.results["FriendCookingHelpPlayerIds"] = Joined(KitchenOf(host).Today.Helpers);
}

static void ShowKitchen(Call& call) {
    ShowHome(call);
    ShowStove(call);
}

static void PayForHelp(Call& call) {
    const Resource coins{Coin, PumoCoin, call.world.parameters.Int("FriendHelpCookingRewardCoin")};
    call.results["ResourceChange"] = Json::array({Reward(call, coins, "FriendHelp_PresentText")});
}

// The step shared by Help and HelpUnasked; limits and rewards are the callers' business. With 300
// seconds off, a dish that had 500 left keeps 200, and one that had 200 left ends at now - 1.
static void Hasten(Call& helper, Call& host, Production& dish) {
    dish.EndAt -= ConfigOr(helper, "FriendHelpCookingReduceTime", 300);
    if (dish.EndAt <= helper.now) dish.EndAt = helper.now - 1;  // the client counts the last second as running
    // Comes after the clamp, so that the shared end is moved to the final time.
    MoveSharedEnd(helper, dish);
    // The ledger is a copy, so the new helper counts once Keep has stored it.
    KitchenLedger ledger = KitchenOf(host);
    if (!IsNeighbour(host.player)) ledger.Today.Helpers.push_back(helper.player.Player.ID);  // they are everybody's
    Keep(host, ledger);
    NoteHelp(helper, host);
}

// Ends not later than now are passed over, and of equal ends the first stays. With now at 1000 and
// ends at 900, 1400 and 1200, the dish of 1400 is chosen.
void HelpUnasked(Call& helper, Call& host) {
    if (!KitchenOf(host).Today.Helpers.empty()) return;
    Production* last = nullptr;
    for (Production& dish : host.player.PlayerProductionInfo)
        if (IsDish(dish) && !dish.IsTogetherCooking && dish.EndAt > (last ? last->EndAt : host.now)) last = &dish;
    if (last) Hasten(helper, host, *last);
}

// Each friend once a day; so many friends a day, and so many helpers for each.
static void Help(Call& call) {
    Call& host = NeedFriend(call, call.Text("friendId"));
    const auto most = std::size_t(ConfigOr(call, "LimitDialyFriendHelpCnt", 10));
    const KitchenLedger ledger = KitchenOf(host);
    // All refusals come before the first change, so a refused help leaves both players as they
    // were.
    if (TodayOf(call).Helped.contains(IdOf(host))) throw Refused{FriendHelpCookingLimit, "helped today already"};
    if (TodayOf(call).Helped.size() >= most) throw Refused{FriendHelpCookingTotalCountLimit, "helped often enough"};
    if (ledger.Today.Helpers.size() >= most) throw Refused{FriendBeHelpCookingLimit, "they have had help enough"};
    Production* dish = Find(host.player.PlayerProductionInfo, &Production::ID, call.Int("productionInfoId"));
    // An unknown id, a production that is no dish and a finished dish get the same answer.
    if (!dish || !IsDish(*dish) || dish->EndAt <= call.now) throw Refused{FriendHelpCookingAlreadyOk, "it is done"};

    Hasten(call, host, *dish);
    call.results["CurrentFriendHelpCookingInfo"] = *dish;
    PayForHelp(call);
    AddLovingPoints(call, host, PointsForHelp);
}

static void HelpNpc(Call& call) {
    KitchenLedger ledger = KitchenOf(call);
    // The exchange marks only the copy. On a refusal Keep is not reached, and nothing is stored or
    // paid.
    if (std::exchange(ledger.Today.HelpedNpc, true)) throw Refused{FriendHelpCookingAlreadyOk, "helped today already"};
    Keep(call, ledger);
    PayForHelp(call);
}

Endpoints VisitEndpoints() {
    return {{"game/friend/visitMyRoom", "friendId:text", ShowHome},
            {"game/friend/visitTown", "friendId:text", ShowHome},
            {"game/friend/visitKitchen", "friendId:text", ShowKitchen},
            {"game/friend/queryCookingInfo", "friendId:text", ShowStove},
            {"game/friend/help", "friendId:text productionInfoId", Help},
            {"game/friend/npcHelp", "", HelpNpc}};
}

}  // namespace standin
