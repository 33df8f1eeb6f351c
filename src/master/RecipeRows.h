// The tables of recipes, for oneself and for cooking with a friend.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// A recipe that can be held: what a player must own to make its goods.
struct MRecipe : IMData {
    std::string description, icon_path, name;
    EProductionCategory category{};
    int limit = 0;
    bool can_sell = false;
    int sell_coin_price = 0;
    bool is_picture_book = false;
    std::string get_way_text;
    int m_function_jump_id = 0, order_index = 0;
    DESCRIBED
};

// How a recipe makes goods of cooking or furniture: its ingredients, its time, its yield.
struct MGoodsRecipe : IMData {
    int m_recipe_id = 0, recipe_amount = 0, m_goods_id = 0, goods_cluster = 0, m_goods_recipe_ingredient_group_id = 0,
        production_time_minutes = 0, unlock_at_rank = 0, get_exp = 0, m_event_group_id = 0;
    bool is_tutorial = false;
    std::string start_at, end_at;
    int order_index = 0;
    DESCRIBED
};

// An ingredient of a goods recipe.
struct MGoodsRecipeIngredient : MGroupedResource {
    DESCRIBED
};

// How costumes are made: one of up to six comes out, by weight.
struct MCostumeRecipe : IMData {
    int m_recipe_id = 0, goods_cluster = 0, recipe_amount = 0, m_costume_recipe_ingredient_group_id = 0,
        m_costume_recipe_category_id = 0, unlock_at_rank = 0, get_exp = 0, production_time_minutes = 0, costume_1 = 0,
        costume_weight_1 = 0, costume_2 = 0, costume_weight_2 = 0, costume_3 = 0, costume_weight_3 = 0, costume_4 = 0,
        costume_weight_4 = 0, costume_5 = 0, costume_weight_5 = 0, costume_6 = 0, costume_weight_6 = 0,
        m_event_group_id = 0, order_index = 0;
    std::string start_at, end_at;
    DESCRIBED
};

// A collection that costume recipes are offered in.
struct MCostumeRecipeCategory : IMData {
    int category = 0, sub_group = 0;
    std::string name, banner_img_path, costume_package_img_path;
    DESCRIBED
};

// An ingredient of a costume recipe.
struct MCostumeRecipeIngredient : MGroupedResource {
    DESCRIBED
};

// A dish that two players cook together.
struct MPartyRecipe : IMData {
    int goods_id = 0, m_recipe_id = 0, recipe_amount = 0, goods_cluster = 0, friend_loving_point = 0, m_skill_id = 0,
        skill_point = 0, m_party_recipe_ingredient_group_id = 0, production_time_minutes = 0, unlock_at_rank = 0,
        get_exp = 0;
    std::string friend_m_party_diff_bonus_player_rank_group_id;
    int friend_m_party_diff_bonus_use_item_group_id = 0, other_m_party_diff_bonus_player_rank_group_id = 0,
        other_m_party_diff_bonus_use_item_group_id = 0;
    DESCRIBED
};

// An ingredient of a dish cooked together.
struct MPartyRecipeIngredient : MGroupedResource {
    int weight = 0;
    DESCRIBED
};

// The bonus for a difference in rank between the two cooks.
struct MPartyDiffBonusPlayerRank : IMData {
    int group_id = 0, diff_level_min = 0, diff_level_max = 0, skill_point_rate = 0;
    DESCRIBED
};

// The bonus for a difference between the ingredients that the two cooks brought.
struct MPartyDiffBonusUseItem : IMData {
    int group_id = 0, diff_min = 0, diff_max = 0, skill_point_rate = 0;
    DESCRIBED
};

}  // namespace ZQ
