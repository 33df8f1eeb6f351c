// How the ingredients of a shared dish are divided, what that teaches, and which slots are free.
#include "friends/cooking/CookingWithFriendRoomData.h"
#include "friends/cooking/KitchenPanel.h"
#include "progression/Player.h"

using namespace ZQ::PairCooking;

namespace {

struct PairCookingTest : PlayerTest {
    // Four of material 12, with a weight.
    void LoadDish(int weight = 100, int rankRate = 0) {
        // Rates count in ten-thousandths, so 5000 is half of the basic 10 skill points. Items pay
        // off from a share of 7500, which is 3 of the 4 pieces. Group 1, which the dish names for
        // friends, has no rows on purpose of the cases below.
        Load({{"material", "id,category\n12,Cooking\n"},
              {"party_recipe",
               "id,skill_point,m_party_recipe_ingredient_group_id,friend_m_party_diff_bonus_use_item_group_id,"
               "other_m_party_diff_bonus_player_rank_group_id,other_m_party_diff_bonus_use_item_group_id\n1,10,1,1,2,"
               "2\n"},
              {"party_recipe_ingredient",
               "id,group_id,res_type,res_id,res_amount,weight\n1,1,Material,12,4," + std::to_string(weight) + "\n"},
              {"party_diff_bonus_player_rank", "id,group_id,diff_level_min,diff_level_max,skill_point_rate\n1,2,1,9," +
                                                   std::to_string(rankRate) + "\n"},
              {"party_diff_bonus_use_item",
               "id,group_id,diff_min,diff_max,skill_point_rate\n1,2,7500,9999,5000\n2,2,10000,10000,20000\n"},
              {"loving_friend", "id,total_point,unlock_at_rank,skill_point_rate\n1,20,9,10000\n2,60,9,20000\n"}});
    }
    // The two numbers are what guest and host hold of material 12. The extra text is appended to
    // the answer as it is, so it must bring its own leading comma.
    CookingWithFriendRoomData Dish(int guests, int hosts, const std::string& more = {}) {
        Answer(R"("Player":{"Rank":3},"PlayerMaterialBox":[{"ID":1,"MId":12,"MResourceId":31,"Count":)" +
               std::to_string(guests) + "}]" + more);
        const auto item = [](int type, int count) {
            auto entry = std::make_shared<PlayerShareBoxInfo>();
            entry->ResType = type, entry->MId = 12, entry->Count = count;
            return entry;
        };
        const std::vector box{item(30, 99), item(31, hosts)};  // goods of the same number do not count
        // The host has rank 5 and the guest rank 3. The difference of 2 lies within the 1 to 9 of
        // the rank table.
        return {{.FriendId = "host", .Rank = 5}, 1, box};
    }
};

}  // namespace

TEST_F(PairCookingTest, TheGuestPaysWhatTheHostCannotAndNoMoreThanTheyHold) {
    LoadDish();
    const struct {
        int guests, hosts, wish, first, chosen;
        // The dish needs 4. With 3 at the host the guest must pay at least 1, so a wish of 0
        // becomes 1; a wish of 9 is cut to 4, and the host then pays nothing, written as an empty
        // text. A guest holding 3 can pay no more than 3, which leaves 1 to the host.
        const char* cost;
    } cases[] = {
        {5, 3, 0, 1, 1, R"([{"ResType":31,"MId":12,"Count":3}])"},
        {5, 3, 9, 1, 4, ""},
        {0, 10, 2, 0, 0, R"([{"ResType":31,"MId":12,"Count":4}])"},
        {3, 10, 4, 0, 3, R"([{"ResType":31,"MId":12,"Count":1}])"},
    };
    for (const auto& [guests, hosts, wish, first, chosen, cost] : cases) {
        const auto dish = Dish(guests, hosts);
        auto& flour = *dish.Ingredients.at(0);
        EXPECT_TRUE(dish.HasIngredients());
        EXPECT_EQ(flour.PlayerSelectAmount, first);
        flour.SetPlayerSelected(wish);
        EXPECT_EQ(flour.PlayerSelectAmount, chosen);
        EXPECT_EQ(dish.FriendCost(), cost);
    }
    const auto lean = Dish(1, 1);
    // One piece each makes 2 of 4, so 2 are missing.
    EXPECT_FALSE(lean.HasIngredients());
    EXPECT_EQ(lean.Ingredients[0]->Shortfall(), 2);
}

TEST_F(PairCookingTest, BonusesCountInWholeMultiples) {
    const struct {
        int weight, rankRate, pays;
        const char* friends;
        // Rates are added up and only whole multiples count. Paying 3 of 4 gives the guest 5000:
        // with 4999 for the rank it stays at 10 points, with 5000 it reaches 10 x (1 + 1) = 20.
        // Paying all gives 20000, thus 30. Between friends the share paid finds no row, and the
        // 20000 of their friendship gives both 30.
        int guests, hosts;
    } cases[] = {
        {100, 4999, 3, "", 10, 10},
        {100, 5000, 3, "", 20, 10},  // only the one of lower rank has the bonus for ranks
        {100, 0, 0, "", 10, 30},
        {0, 0, 2, "", 30, 30},  // without weights both count as having paid all
        {100, 5000, 4, R"({"FriendId":"host","FriendPoint":21,"LovingPoint":0})", 30, 30},
        {100, 5000, 4, R"({"FriendId":"host","FriendPoint":61})", 30, 30},  // beyond the last rank
    };
    for (const auto& [weight, rankRate, pays, friends, guests, hosts] : cases) {
        // Weight and rate are part of the tables, so they are loaded anew before each dish is
        // made.
        LoadDish(weight, rankRate);
        // Both hold 9, more than the dish needs, so the amount set below is taken without being
        // cut.
        const auto dish = Dish(9, 9, std::string(R"(,"PlayerFriends":[)") + friends + "]");
        dish.Ingredients.at(0)->SetPlayerSelected(pays);
        EXPECT_EQ(std::pair(dish.SkillPoints(true), dish.SkillPoints(false)), std::pair(guests, hosts))
            << weight << " " << rankRate << " " << pays << " " << friends;
    }
}

TEST(KitchenSlots, AreFreeWhenNeitherOccupiedNorUsedToday) {
    // The larger of dishes and used counts, not their sum: 3 slots with 1 dish and 2 uses leave 1.
    // More uses or dishes than slots leave 0, never a negative number.
    const int cases[][4] = {{3, 1, 2, 1}, {3, 0, 0, 3}, {3, 0, 4, 0}, {3, 2, 0, 1}, {1, 2, 0, 0}};
    for (const auto& [slots, dishes, used, free] : cases) EXPECT_EQ(FreeSlots(slots, dishes, used), free);
}
