/*
 * Builds everything a new player starts with, inside a Call of its own around an empty account,
 * and returns the account from that call. NewAccount first fills in keys, ids and the tutorial's
 * step, then hands out money, ingredients, characters, cards, decks and a room. The helpers read
 * the game's tables, so the start follows the data instead of fixed lists. Most gifts go through
 * Give; decks, characters and the floor are written straight into the account.
 */
#include "standin/account/NewAccount.h"

#include <algorithm>

#include "standin/Holdings.h"
#include "standin/room/Room.h"
#include "standin/server/Secret.h"
#include "standin/story/Stories.h"

namespace standin {

// The lessons begin with this pattern and nothing to sew it from. Whoever holds it is asked for their first mission.
static constexpr int lessonPattern = 5301;

// A public id that players can read to each other. The neighbours have those that begin with 1.
static std::string NewFriendId(World& world) {
    // Nine digits, the first from 2 to 9, so no id meets a neighbour's. It draws again until no
    // player has the id, since TransferAccount stops at the first match.
    for (;;) {
        const std::string id = std::to_string(world.random.Range(200'000'000, 1'000'000'000));
        if (!world.FindByFriendId(id)) return id;
    }
}

// A gift that does not fit is left out without a word, and the gifts after it are still given.
static void GiveIfFits(Call& call, const Resource& resource) {
    if (Fits(call, resource) == Success) Give(call, resource);
}

// Enough to make each of the first recipes three times.
static void GiveIngredients(Call& call, std::string_view recipes, std::string_view ingredients,
                            std::string_view group) {
    // Recipes of higher ranks or of events are passed over. A recipe_amount of 2 gives 6 here, and
    // an ingredient of 4 gives 12. An ingredient that several recipes share is given for each of
    // them.
    for (const Row& recipe : call.Rows(recipes).All()) {
        if (recipe.Int("unlock_at_rank") > 1 || recipe.Int("m_event_group_id")) continue;
        if (recipe.Int("m_recipe_id") == lessonPattern) continue;
        GiveIfFits(call, {Recipe, recipe.Int("m_recipe_id"), 3 * recipe.Int("recipe_amount")});
        for (const Row& row : call.Rows(ingredients).Where("group_id", recipe.Int(group))) {
            Resource needed = ResourceOf(row);
            needed.amount *= 3;
            GiveIfFits(call, needed);
        }
    }
}

// Every character that the first rank opens, with the first costume made for it.
static void AddCharacters(Call& call) {
    // A character without a row for its affection gets 0 as rank id. The break keeps it to one
    // costume: the first in table order is both given and worn.
    for (const Row& row : call.Rows("character").All()) {
        if (row.Int("open_player_rank") > 1) continue;
        const Row loving = call.Rows("loving_character").Find(row.Int("m_loving_character_id"));
        const Row rank =
            loving ? call.Rows("loving_character_rank").Find("group_id", loving.Int("m_loving_character_rank_group_id"))
                   : Row();
        call.player.PlayerCharacter.push_back({call.world.NewId(), row.Id(), rank ? rank.Id() : 0, 0, call.now});
        for (const Row& goods : call.Rows("goods").Where("m_character_id", row.Id())) {
            if (goods.Int("category") != Dressing) continue;
            Give(call, {GoodsType, goods.Id(), 1});
            call.player.PlayerCharacterClothes.push_back({row.Id(), goods.Id()});
            break;
        }
    }
}

Account NewAccount(World& world, Time now) {
    Call call(world, Account(), now);
    PlayerInfo& player = call.player.Player;
    player.Uuid = NewSecret();
    player.ID = world.NewId();
    player.FriendId = NewFriendId(world);
    player.SignUpAt = now;
    // 999 lies past 53, from where UpdateTutorial counts the tutorial as over.
    player.TutorialStep = world.tutorialDone ? 999 : 0;
    RecordLessons(call, true);
    player.Coin = 5000;
    player.FreeDiamond = 1000;

    GiveIngredients(call, "goods_recipe", "goods_recipe_ingredient", "m_goods_recipe_ingredient_group_id");
    GiveIngredients(call, "costume_recipe", "costume_recipe_ingredient", "m_costume_recipe_ingredient_group_id");
    if (!world.tutorialDone) GiveIfFits(call, {Recipe, lessonPattern, 1});
    AddCharacters(call);
    const std::vector<Row> cards = call.Rows("card").All();
    for (std::size_t i = 0; i < std::min<std::size_t>(cards.size(), 4); ++i) Give(call, {IllustCard, cards[i].Id(), 1});
    for (const int id : {1, 2, 4, 7, 8})
        if (call.Rows("magic_card").Find(id)) Give(call, {MagicCardType, id, 1});
    // The zeros are empty places, six in the second deck and four in the others; FillDeck insists
    // on the same numbers.
    call.player.PlayerCardDeck = {{world.NewId(), 1, 0, 0, "0,0,0,0", "0,0,0,0"},
                                  {world.NewId(), 2, 0, 0, "0,0,0,0,0,0", "0,0,0,0,0,0"},
                                  {world.NewId(), 3, 0, 0, "0,0,0,0", "0,0,0,0"}};
    if (const std::vector<Row> floors = call.Rows("room_floor").All(); !floors.empty())
        call.player.PlayerRoomFloor = {
            {world.NewId(), floors[0].Id(), floors[0].Int("length"), floors[0].Int("height")}};
    FurnishFirstRoom(call);
    return call.player;
}

}  // namespace standin
