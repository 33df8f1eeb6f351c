// What the game's own tables list, ask for and sell, a player can have and use.
#include <gtest/gtest.h>
#include <set>

#include "standin/Holdings.h"
#include "standin/account/NewAccount.h"
#include "standin/cards/Skills.h"
#include "standin/progression/ConditionTypes.h"
#include "standin/server/Endpoints.h"

using namespace standin;
using Thing = std::pair<int, int>;  // a resource type and an id
using Things = std::set<Thing>;

namespace {

// Static lookups over the game's tables, so that the tests and the constructor of Ranks can read
// them without a world of their own. Rows are handed out by value.
struct Promises : testing::Test {
    // The static local is built at the first call and serves every later one, so the tables are
    // read once for the whole run. It is const: a test that needs other tables copies these into
    // its own World.
    static const World& Town() {
        static const World world{.tables = Tables("resources/MasterCsvs"), .tutorialDone = true};
        return world;
    }
    static std::vector<Row> All(const char* table) { return Town().tables[table].All(); }
    static std::vector<Row> Group(const char* table, int group) {
        return Town().tables[table].Where("group_id", group);
    }
    static Row Find(const char* table, int id) { return Town().tables[table].Find(id); }
    // Only for rows that have the columns res_type and res_id; tables that name their things
    // otherwise, such as goods_recipe with m_goods_id, are turned into a Thing by hand.
    static Thing ThingOf(const Row& row) { return {row.Int("res_type"), row.Int("res_id")}; }
    static Things In(const char* table) {
        Things things;
        for (const Row& row : All(table)) things.insert(ThingOf(row));
        return things;
    }
};

// Reads costume_1 to costume_6 and leaves out the zeros, so the list may have gaps in the row but
// has none here, and may be empty.
std::vector<int> CostumesOf(const Row& recipe) {
    std::vector<int> costumes;
    for (int i = 1; i <= 6; ++i)
        if (const int id = recipe.Int("costume_" + std::to_string(i))) costumes.push_back(id);
    return costumes;
}

// The rank from which a thing can be made or bought again and again; none when it cannot.
struct Ranks : Promises {
    // A thing without an entry cannot be had repeatedly at any rank; that is different from a high
    // rank, and RankOf tells the two apart.
    std::map<Thing, int> ranks;

    // Starts from what needs no ingredients: materials that can be produced, at the rank that
    // unlocks them, and recipes, at rank 1. The goods are then derived from these.
    Ranks() {
        for (const Row& row : All("material"))
            if (row.Int("can_produce")) ranks[{Material, row.Id()}] = row.Int("unlock_at_rank");
        for (const Row& row : All("recipe")) ranks[{Recipe, row.Id()}] = 1;
        // Goods can be ingredients of other goods, so passes are repeated until one adds nothing.
        // If 40 things are known and a pass adds 3, the size is 43 and another pass follows; if
        // that adds none, known equals the size and the loop ends. It must end, as entries are
        // only added and the recipes are finite.
        for (std::size_t known = 0; known < ranks.size();) {
            known = ranks.size();
            AddGoods();
        }
    }
    // A good gets the higher of its ingredients' rank and its recipe's own: ingredients of ranks 1
    // and 4 with a recipe of rank 3 give 4. Recipes with an unknown ingredient are left for a
    // later pass. As emplace keeps an existing entry, a good with several recipes has the rank of
    // the one that was reached first.
    void AddGoods() {
        for (const Row& recipe : All("goods_recipe"))
            if (const auto rank = RankOf(IngredientsOf(recipe)))
                ranks.emplace(Thing{GoodsType, recipe.Int("m_goods_id")},
                              std::max(*rank, recipe.Int("unlock_at_rank")));
    }
    // Both the table and the column follow from the kind: "party_recipe" reads
    // party_recipe_ingredient by m_party_recipe_ingredient_group_id. A new kind must keep to this
    // pattern.
    static std::vector<Thing> IngredientsOf(const Row& recipe, std::string kind = "goods_recipe") {
        std::vector<Thing> needs;
        for (const Row& row : Group((kind + "_ingredient").c_str(), recipe.Int("m_" + kind + "_ingredient_group_id")))
            needs.push_back(ThingOf(row));
        return needs;
    }
    // The highest rank among the needs, since all of them are wanted together. One unknown thing
    // makes the whole list unobtainable, and an empty list gives rank 1.
    std::optional<int> RankOf(const std::vector<Thing>& needs) const {
        int rank = 1;
        for (const Thing& thing : needs) {
            if (!ranks.contains(thing)) return std::nullopt;
            rank = std::max(rank, ranks.at(thing));
        }
        return rank;
    }
    // A failure that says "needs 0" means that something in the list cannot be had at all; any
    // other number is the rank that would have been enough.
    void Expect(const std::vector<Thing>& needs, int rank, const std::string& who) const {
        const auto needed = RankOf(needs);
        EXPECT_TRUE(needed && *needed <= rank) << who << ", of rank " << rank << ", needs " << needed.value_or(0);
    }
};

}  // namespace

TEST_F(Promises, ThingsAreFoundWhereTheyAreSaidToBe) {
    std::map<std::string, Things> places{{"GetWay_Shop", In("shop_items")}, {"GetWay_Event", In("event_shop_item")}};
    // Settings with a beginner deck are passed over, so what can be drawn only there does not
    // count as found in a bottle.
    for (const Row& settings : All("gacha_settings"))
        if (!settings.Int("m_gacha_beginner_deck_group_id"))
            for (const Row& row : Group("gacha_deck", settings.Int("m_gacha_deck_group_id")))
                places["GetWay_Bottle"].insert(ThingOf(row));
    for (const Row& row : All("goods_recipe")) places["GetWay_Production"].insert({GoodsType, row.Int("m_goods_id")});
    for (const Row& row : All("costume_recipe"))
        for (const int costume : CostumesOf(row)) places["GetWay_Production"].insert({GoodsType, costume});
    for (const Row& row : All("material"))
        if (row.Int("can_produce")) places["GetWay_Workshop"].insert({Material, row.Id()});

    // A place that is in the tables but not among those collected above gets an empty set from
    // places[place], so a misspelt or new place fails here instead of being passed over. Rows
    // without a text promise nothing.
    for (const auto& [table, type] :
         {std::pair("card", IllustCard), {"goods", GoodsType}, {"material", Material}, {"recipe", Recipe}})
        for (const Row& row : All(table))
            if (const std::string& place = row.Text("get_way_text"); !place.empty())
                EXPECT_TRUE(places[place].contains({type, row.Id()})) << table << " " << row.Id() << ", " << place;

    std::set<int> titles;
    // A title can be earned if some card names it; the titles are gathered first and then looked
    // up one by one.
    for (const Row& card : All("card")) titles.insert(card.Int("m_player_title_id"));
    for (const Row& title : All("player_title")) EXPECT_TRUE(titles.contains(title.Id())) << "title " << title.Id();
    for (const Row& card : All("magic_card"))
        EXPECT_TRUE(card.Int("is_card_back") || card.Int("m_story_id")) << "magic card " << card.Id();
}

// The lessons tell the first book; each later chapter is the reward of a mission that follows the one before.
TEST_F(Promises, TheChaptersComeInTheirOrder) {
    std::map<int, int> missions;  // by chapter
    // emplace reports false when the chapter already has a mission, so this also holds that no
    // chapter is the reward of two.
    for (const Row& reward : All("task_rewards"))
        if (reward.Int("res_type") == Story)
            EXPECT_TRUE(missions.emplace(reward.Int("res_id"), reward.Int("group_id")).second);
    // Walks back from a mission through the missions that must be cleared before it is shown, and
    // is true when it arrives at the earlier one. Each argument that is not zero is taken for a
    // mission and tried in turn, so one path is enough. A mission without such a condition ends
    // its path. The lambda is passed to itself because it has no name to call inside its own body.
    const auto follows = [](auto& self, int mission, int earlier) -> bool {
        const Row condition = Find("task_condition", Find("task", mission).Int("view_m_task_condition_id"));
        if (mission == earlier || !condition || condition.Text("condition_type") != "ClearTask")
            return mission == earlier;
        for (const char* arg : {"arg1", "arg2", "arg3"})
            if (condition.Int(arg) && self(self, condition.Int(arg), earlier)) return true;
        return false;
    };
    // Chapter 4 is the first with a mission, so it has none to follow. The assertion comes before
    // the lookups by [], which would otherwise enter mission 0 for a missing chapter.
    for (int story = 4; story <= 9; ++story) {
        ASSERT_TRUE(missions.contains(story)) << story;
        EXPECT_EQ(Find("story", story).Int("get_m_task_id"), missions[story]);
        if (story > 4) EXPECT_TRUE(follows(follows, missions[story], missions[story - 1])) << story;
    }
}

TEST_F(Ranks, SufficeForWhatRecipesAndMissionsNeed) {
    // Whoever has just unlocked a recipe must be able to get its ingredients at that same rank.
    for (const char* kind : {"goods_recipe", "costume_recipe", "party_recipe"})
        for (const Row& recipe : All(kind))
            Expect(IngredientsOf(recipe, kind), recipe.Int("unlock_at_rank"),
                   kind + (" " + std::to_string(recipe.Id())));

    // Only for these types are the arguments read as things to make or deliver; the numbers of
    // other conditions may mean something else and must not be looked up.
    const std::set<int> named = {task::CreateCookingGoods,   task::CreateFurniture,
                                 task::SpecifiedProduction,  task::ProductionMaterial,
                                 task::DeliveryCookingGoods, task::DeliveryFurniture,
                                 task::DeliveryMaterial,     task::SpecifiedProductionMaterialAndGoods};
    for (const Row& mission : All("task")) {
        const Row clear = Find("task_condition", mission.Int("clear_m_task_condition_id"));
        const Row play = Find("task_condition", mission.Int("play_m_task_condition_id"));
        if (!clear || !play || !named.contains(task::TypeOf(clear))) continue;
        std::vector<Thing> needs;
        // Every second argument is an id, and zero is an unused place. The id has no type with it,
        // so it counts as a material if the material table has it, and as a good otherwise.
        for (const char* arg : {"arg1", "arg3", "arg5", "arg7"})
            if (const int id = clear.Int(arg)) needs.push_back({Find("material", id) ? Material : GoodsType, id});
        Expect(needs, play.Int("arg1"), "mission " + std::to_string(mission.Id()));
    }
}

TEST_F(Promises, WhatIsSoldOrEarnedCanBeSpentAndIsWorthItsPrice) {
    // Everything that something can be paid with, from shops and draws together. A ticket or event
    // item that is missing here could be earned but not spent.
    Things prices;
    for (const char* table : {"shop", "event_shop"})
        for (const Row& row : All(table)) prices.insert({row.Int("cost_res_type"), row.Int("cost_res_id")});
    for (const char* table : {"gacha_cost", "event_box_gacha_cost"}) prices.merge(In(table));
    for (const auto& [table, type] :
         {std::pair("gacha_ticket", GachaTicket), {"clothing_ticket", CostumeTicket}, {"event_item", EventItem}})
        for (const Row& row : All(table)) EXPECT_TRUE(prices.contains({type, row.Id()})) << table << " " << row.Id();
    EXPECT_TRUE(prices.contains({Coin, 2})) << "the keys that come with the bottles";
    EXPECT_EQ(All("effect").size(), 1u) << "decks are woken by the first item alone";

    // Glass for one draw, by the ticket that pays the same.
    std::map<int, int> glass;
    // For each cost that is a ticket, the other costs of the same setting are searched for the
    // price of a single turn in Diamond 2. That price is kept under the ticket's id.
    for (const Row& ticket : All("gacha_cost"))
        for (const Row& cost :
             Town().tables["gacha_cost"].Where("m_gacha_setting_id", ticket.Int("m_gacha_setting_id")))
            if (ticket.Int("res_type") == GachaTicket && ThingOf(cost) == Thing{Diamond, 2} &&
                cost.Int("turn_type") == 1)
                glass[ticket.Int("res_id")] = cost.Int("price");
    // An offer that takes vouchers adds its limit times its price, and one that hands them out
    // takes off its limit. Three purchases at 2 vouchers each add 6, an offer that can be bought 4
    // times takes off 4, and the remaining 2 pass.
    int vouchers = 0;  // that can be spent, less those that are sold
    for (const Row& offer : All("shop")) {
        const Row item = Town().tables["shop_items"].Find("group_id", offer.Int("m_shop_items_group_id"));
        // A ticket must not cost more than the glass it saves. For a ticket without a known glass
        // price, [] gives 0, so only a free offer would pass.
        if (item.Int("res_type") == GachaTicket)
            EXPECT_LE(offer.Int("cost_res_price"), glass[item.Int("res_id")]) << "offer " << offer.Id();
        if (item.Int("res_type") != CostumeTicket && offer.Int("cost_res_type") != CostumeTicket) continue;
        // The sum of vouchers multiplies by the limit, so an offer with a limit of 0 would drop
        // out of it unnoticed.
        EXPECT_GT(offer.Int("limit_count"), 0) << "offer " << offer.Id();
        vouchers += offer.Int("cost_res_type") == CostumeTicket ? offer.Int("limit_count") * offer.Int("cost_res_price")
                                                                : -offer.Int("limit_count");
    }
    EXPECT_GE(vouchers, 0);
}

// One day's work with such a deck: when each production ends, how much it gives, and what the rest pays.
static std::vector<std::int64_t> Work(World& world, const std::vector<Card>& cards) {
    Call call(world, NewAccount(world, 0), 0);
    call.player.PlayerCard = cards;
    call.player.PlayerCardDeck = {
        {.DeckType = TownDeck, .EffectEndAt = 86'400, .MIds = cards.empty() ? "" : std::to_string(cards[0].MId)}};
    // Put in as already complete, so that its reward can be taken below without playing the
    // mission.
    call.player.PlayerTask = {{.MTaskId = 2, .Status = Mission::Complete}};
    // Calls the endpoint's action directly, without a server or a session. The fields are replaced
    // each time, so nothing is left over from the request before.
    const auto ask = [&](const char* path, const char* field, int id) {
        call.fields = {{field, std::to_string(id)}};
        FindEndpoint(std::string("game/") + path)->act(call);
    };
    ask("production/cooking", "mGoodsRecipeId", 101);
    ask("production/building", "mGoodsRecipeId", 202);
    ask("production/clothing", "mCostumeRecipeId", 1);
    for (const int material : {1001, 2001, 3001}) ask("production/material", "mId", material);
    std::vector<std::int64_t> gains;
    for (const Production& production : call.player.PlayerProductionInfo)
        gains.insert(gains.end(), {production.EndAt, production.Count});
    call.now = 86'000;
    // Index 2 is the clothing, third of the productions started above; another order of the
    // requests would collect something else.
    ask("production/getGoods", "productionInfoDBId", call.player.PlayerProductionInfo[2].ID);
    ask("task/acceptMissionReward", "mTaskId", 2);
    gains.insert(gains.end(), {call.player.Player.Exp, call.player.Player.Coin});
    return gains;
}

TEST_F(Promises, EverySkillOfACardIsPaid) {
    World world{.tables = Town().tables, .parameters = {}, .random = {}, .tutorialDone = true};
    std::map<int, std::pair<int, Card>> strongest;  // value and card, by skill
    for (const Row& card : All("card"))
        for (const Row& level : Group("card_base", card.Int("m_card_base_group_id")))
            for (const char* column : {"m_card_skill_id_1", "m_card_skill_id_2"})
                if (const Row skill = Find("card_skill", level.Int(column))) {
                    // A new entry starts at value 0, so a card is taken only for a value above
                    // that, and among equals the first stays.
                    auto& [value, best] = strongest[skill.Int("skill_target")];
                    if (value >= skill.Int("effect_value")) continue;
                    value = skill.Int("effect_value");
                    best = {.ID = 1, .MId = card.Id(), .UpperLevel = level.Int("level")};
                }
    // If the columns were renamed, the map could be empty and the loop below would pass without
    // testing anything.
    EXPECT_GT(strongest.size(), 10u);
    for (const auto& [skill, entry] : strongest) {
        // The card's other skill is put out, so that it cannot answer for this one.
        std::string skills = "id,skill_target,effect_value_type,effect_value,m_event_group_id,cluster\n";
        for (const Row& row : All("card_skill"))
            if (row.Int("skill_target") == skill)
                skills += std::to_string(row.Id()) + "," + std::to_string(skill) + "," + row.Text("effect_value_type") +
                          "," + row.Text("effect_value") + ",0,0\n";
        // The rows are picked from Town(), which stays whole, so each round starts from the full
        // table and not from what the last round left.
        world.tables.Add("card_skill", skills);
        // Both runs use the same reduced table and differ only in the deck, so a difference can
        // come only from the card.
        EXPECT_NE(Work(world, {entry.second}), Work(world, {})) << "skill " << skill;
    }
}

TEST_F(Promises, ADishTakesNoSecondLessThanTheClientSays) {
    World world{.tables = Town().tables, .parameters = {}, .random = {}, .tutorialDone = true};
    Call call(world, NewAccount(world, 0), 0);
    call.player.PlayerCard = {{.ID = 1, .MId = 1, .UpperLevel = 1}, {.ID = 2, .MId = 9, .UpperLevel = 5}};
    // The call is at time 0, so an end at 1 is enough for the deck to be working.
    call.player.PlayerCardDeck = {{.DeckType = TownDeck, .EffectEndAt = 1, .MIds = "1,9"}};
    // 13 % of 900 is exactly 117, but 0.13 as a float lies slightly below its decimal value. The
    // product falls just short of 117, and without its fraction that is 116.
    EXPECT_EQ(SkillValue(call, CookingCraftTime, AllCraftTime, 900, 0, 0), 116) << "13 %, in single precision";
}
