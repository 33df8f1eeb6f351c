#include "standin/together/NeighbourHomes.h"

#include "standin/Holdings.h"
#include "standin/friends/Friends.h"
#include "standin/together/SharedDishes.h"

namespace standin {

namespace {

constexpr int Hotplates = 3;
constexpr Time ClearsAfter = 600, SmellsAfter = 600;

// All rooms have one plan, and each its own taste. Places are in hundredths; `on` counts the places from 1.
constexpr struct {
    int x, y, z, quarterTurns, on;
} plan[] = {
    {180, 0, 230, 0, 0},   // a bed in the far corner
    {680, 0, 680, 0, 0},   // a rug
    {980, 0, 330, 0, 0},   // a table
    {80, 0, 80, 0, 3},     // something on it
    {730, 0, 280, 1, 0},   // a seat at it
    {130, 0, 780, 1, 0},   // something large at the right wall
    {130, 0, 1080, 1, 0},  // something tall beside it
    {1055, 325, 0, 3, 0},  // on the left wall
    {0, 362, 1030, 1, 0},  // on the right wall
};
// A panel with a window brings its own wall, and goes with no other. That of 245 is the wall of every new room, 0.
constexpr struct {
    int floor, wall, window, pieces[std::size(plan)];
} tastes[] = {
    {232, 242, 242, {206, 209, 251, 252, 230, 207, 208, 223, 253}},  // meadow
    {236, 0, 245, {201, 228, 202, 205, 203, 220, 204, 229, 224}},    // beach
    {235, 249, 249, {212, 260, 211, 256, 258, 213, 259, 214, 257}},  // bakery
    {234, 244, 246, {217, 264, 219, 265, 203, 262, 263, 223, 253}},  // night
    {237, 0, 245, {206, 260, 211, 210, 227, 254, 216, 224, 223}},    // a bit of everything
};

void Furnish(Call& call) {
    if (call.player.PlayerRoomFloor.empty()) return;
    const auto& taste = tastes[std::size_t(IdOf(call).back() - '1') % std::size(tastes)];
    Floor& floor = call.player.PlayerRoomFloor.front();
    Json tiles = Json::array(), walls = Json::array();
    for (int x = 0; x < floor.Length / 3; ++x) {
        for (int y = 0; y < floor.Length / 3; ++y) tiles.push_back({{"MId", taste.floor}, {"X", x}, {"Y", y}});
        for (int y : {0, 1}) walls.push_back({{"MId", x == 1 ? taste.window : taste.wall}, {"X", x}, {"Y", y}});
    }
    std::vector<Furniture> room;
    for (const auto& place : plan) {
        const Row goods = call.Rows("goods").Find(taste.pieces[room.size()]);
        if (!goods) return;
        room.push_back({call.world.NewId(), floor.ID, goods.Id(), goods.Int("type"), place.x, place.y, place.z,
                        place.quarterTurns, place.on ? room[std::size_t(place.on - 1)].ID : 0});
    }
    call.player.PlayerRoomBuilding = room;
    floor.MGoodsFloorId = tiles.dump();
    floor.MGoodsWallpaperId = walls.dump();
}

template <class T>
const T& AnyOf(Call& call, const std::vector<T>& choices) {
    return choices[std::size_t(call.world.random.Range(0, int(choices.size())))];
}

// They cook slowly, so that there is time to help.
void FillStove(Call& call) {
    std::vector<Production>& stove = call.player.PlayerProductionInfo;
    std::erase_if(stove, [&](const Production& dish) { return dish.EndAt + ClearsAfter <= call.now; });
    std::vector<Row> recipes;
    for (const Row& recipe : call.Rows("goods_recipe").All())
        if (const Row goods = call.Rows("goods").Find(recipe.Int("m_goods_id"));
            goods && goods.Int("category") == Cooking && !recipe.Int("m_event_group_id") &&
            recipe.Int("unlock_at_rank") <= call.player.Player.Rank)
            recipes.push_back(recipe);
    while (!recipes.empty() && stove.size() < Hotplates) {
        const Row recipe = AnyOf(call, recipes);
        const Time seconds = 240 + 900 * std::ssize(stove);
        stove.push_back({.ID = call.world.NewId(),
                         .MId = recipe.Int("m_goods_id"),
                         .Count = 1,
                         .Category = Cooking,
                         .MGoodsRecipeId = recipe.Id(),
                         .CreatedAt = call.now,
                         .EndAt = call.now + seconds});
    }
}

// Enough for half of any dish that they know.
void FillShareBox(Call& call) {
    ShareBox box;
    for (const Row& recipe : call.Rows("party_recipe").All()) {
        if (recipe.Int("unlock_at_rank") > call.player.Player.Rank) continue;
        for (const Row& row : IngredientsOf(call, recipe)) {
            const Resource needed = ResourceOf(row);
            SharedItem* item = FindItem(box, needed.type, needed.id);
            if (!item) item = &box.emplace_back(SharedItem{call.world.NewId(), needed.type, needed.id, 0, call.now});
            item->Count = std::max(item->Count, int(needed.amount + 1) / 2);
        }
    }
    Keep(call, box);
}

// What a guest would take of it: at most half of each ingredient, and only what has lain there for a while.
std::map<int, int> HalfFromBox(Call& host, const Row& recipe) {
    ShareBox box = BoxOf(host);
    std::map<int, int> taken;
    for (const Row& row : IngredientsOf(host, recipe)) {
        const Resource needed = ResourceOf(row);
        const SharedItem* item = FindItem(box, needed.type, needed.id);
        if (item && item->CreatedAt + SmellsAfter <= host.now)
            taken[row.Id()] = std::min(item->Count, int(needed.amount + 1) / 2);
    }
    return taken;
}

// Friends come before strangers.
std::vector<std::string> WelcomeNeighbours(Call& host) {
    std::vector<std::string> friends, strangers;
    for (const auto& [uuid, account] : host.world.players)
        if (const std::string& id = account.Player.FriendId; IsNeighbour(account) && !Lists(LedgerOf(host).Blocked, id))
            (AreFriends(host.player, id) ? friends : strangers).push_back(id);
    std::ranges::sort(friends);  // the players lie in the order of their secrets
    std::ranges::sort(strangers);
    return friends.empty() ? strangers : friends;
}

}  // namespace

void KeepHouse(Call& neighbour) {
    KitchenLedger ledger = KitchenOf(neighbour);
    if (!std::exchange(ledger.IsFurnished, true)) {
        Furnish(neighbour);
        neighbour.player.Player.CookingShareGrid = Hotplates;
    }
    if (!std::exchange(ledger.Today.IsStocked, true)) FillShareBox(neighbour);
    Keep(neighbour, ledger);
    FillStove(neighbour);
    SharedDishes dishes = DishesOf(neighbour);
    std::erase_if(dishes, [&](const SharedDish& dish) {
        const Account* guest = neighbour.world.FindByFriendId(dish.FriendId);
        const bool isAwaited = guest && Find(guest->PlayerProductionInfo, &Production::ShareUUid, dish.ShareUUid);
        return dish.EndAt + (isAwaited ? 86'400 : ClearsAfter) <= neighbour.now;
    });
    Keep(neighbour, dishes);
}

void LetNeighbourCook(Call& host) {
    if (KitchenOf(host).Today.HadNeighbour || !HasFreeSlot(host)) return;
    std::vector<Row> recipes;
    for (const Row& recipe : host.Rows("party_recipe").All())
        if (recipe.Int("unlock_at_rank") <= host.player.Player.Rank && !HalfFromBox(host, recipe).empty())
            recipes.push_back(recipe);
    const std::vector<std::string> guests = WelcomeNeighbours(host);
    if (recipes.empty() || guests.empty()) return;
    const Row recipe = AnyOf(host, recipes);
    PutOnStove(host.Other(AnyOf(host, guests)), host, recipe, HalfFromBox(host, recipe));
    KitchenLedger ledger = KitchenOf(host);
    ledger.Today.HadNeighbour = true;
    Keep(host, ledger);
}

}  // namespace standin
