/*
 * Describes the recipe tables to the CSV reader. MRecipe is one table, and the goods, costume and
 * party recipes each carry an m_recipe_id beside their own amounts, times and ingredient group.
 * The ingredients are grouped resources, to which only the party's add a weight.
 */
#include "master/RecipeRows.h"

namespace ZQ {

// The names have to match the header letter by letter, and they differ between tables:
// MGoodsRecipe has m_goods_id where MPartyRecipe has goods_id. The six costumes are flat pairs
// such as costume_1 and costume_weight_1, so a seventh would need both a field and a name here for
// each half.
DESCRIBE_MORE(MRecipe, IMData, description, icon_path, name, category, limit, can_sell, sell_coin_price,
              is_picture_book, get_way_text, m_function_jump_id, order_index)
DESCRIBE_MORE(MGoodsRecipe, IMData, m_recipe_id, recipe_amount, m_goods_id, goods_cluster,
              m_goods_recipe_ingredient_group_id, production_time_minutes, unlock_at_rank, get_exp, m_event_group_id,
              is_tutorial, start_at, end_at, order_index)
DESCRIBE_MORE(MGoodsRecipeIngredient, MGroupedResource)
DESCRIBE_MORE(MCostumeRecipe, IMData, m_recipe_id, goods_cluster, recipe_amount, m_costume_recipe_ingredient_group_id,
              m_costume_recipe_category_id, unlock_at_rank, get_exp, production_time_minutes, costume_1,
              costume_weight_1, costume_2, costume_weight_2, costume_3, costume_weight_3, costume_4, costume_weight_4,
              costume_5, costume_weight_5, costume_6, costume_weight_6, m_event_group_id, order_index, start_at, end_at)
DESCRIBE_MORE(MCostumeRecipeCategory, IMData, category, sub_group, name, banner_img_path, costume_package_img_path)
DESCRIBE_MORE(MCostumeRecipeIngredient, MGroupedResource)
DESCRIBE_MORE(MPartyRecipe, IMData, goods_id, m_recipe_id, recipe_amount, goods_cluster, friend_loving_point,
              m_skill_id, skill_point, m_party_recipe_ingredient_group_id, production_time_minutes, unlock_at_rank,
              get_exp, friend_m_party_diff_bonus_player_rank_group_id, friend_m_party_diff_bonus_use_item_group_id,
              other_m_party_diff_bonus_player_rank_group_id, other_m_party_diff_bonus_use_item_group_id)
DESCRIBE_MORE(MPartyRecipeIngredient, MGroupedResource, weight)
DESCRIBE_MORE(MPartyDiffBonusPlayerRank, IMData, group_id, diff_level_min, diff_level_max, skill_point_rate)
DESCRIBE_MORE(MPartyDiffBonusUseItem, IMData, group_id, diff_min, diff_max, skill_point_rate)

}  // namespace ZQ
