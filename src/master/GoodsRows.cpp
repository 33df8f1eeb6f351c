/*
 * Names the table columns of goods, materials, effects and tickets, and derives the shown name of
 * goods while a row is being filled. Two columns of MGoods go through setters instead of straight
 * into their members, because the shown name depends on both the text and the category.
 */
#include "master/GoodsRows.h"

#include "frame/texts/StringUtility.h"

namespace ZQ {

// A pair such as `(name, SetName)` gives a column together with the setter that takes its value.
DESCRIBE_MORE(MGoods, IMData, (name, SetName), description, icon_path, detail_icon_path, sample_object_path,
              object_path, (category, SetCategory), type, is_window, furniture_attribute, furniture_up_set,
              furniture_type, m_goods_taste_id, series, m_character_id, limit, can_sell, sell_coin_price,
              repeat_get_m_clothes_ticket_id, ui_category, is_party_item, is_intermediate_material, is_picture_book,
              m_furniture_detail_id, m_furniture_seat_group_id, m_furniture_up_set_group_id, get_way_text,
              m_function_jump_id, order_index, view_start_at)
DESCRIBE_MORE(MGoodsTaste, IMData, name, type, m_character_id, other_type, description)
DESCRIBE_MORE(MMaterial, IMData, name, description, icon_path, material_cluster, is_party_item, is_picture_book,
              category, client_type, limit, can_produce, unlock_at_rank, production_time, production_amount,
              production_limit_type, production_limit, get_exp, can_sell, sell_coin_price, m_event_group_id,
              get_way_text, m_function_jump_id, order_index)
DESCRIBE_MORE(MEffect, IMData, name, description, icon_path, effect_type, effect_value_type, effect_value, limit,
              order_index)
DESCRIBE_MORE(MClothingTicket, IMData, name, description, icon_path, limit, order_index)
DESCRIBE_MORE(MGachaTicket, IMData, name, description, icon_path, limit, order_index)

// Furniture names are broken into lines for the tiles of the shop; everywhere else they are shown on one.
void MGoods::SetName(std::string text) {
    // The text is kept as it came, so that the name can be derived again once the category is
    // known.
    original_name = std::move(text);
    name =
        category == EProductionCategory::Furniture ? Nuvo::StringUtility::ToSingleLine(original_name) : original_name;
}

// Makes the order of the two columns irrelevant. If the name comes first, SetName has judged it by
// the default category, and this call derives it anew from `original_name`. If the category comes
// first, the text is still empty and SetName does the work later.
void MGoods::SetCategory(EProductionCategory value) {
    category = value;
    // SetName takes its text by value, so the moved text lands in the parameter first and then
    // returns to `original_name`.
    SetName(std::move(original_name));
}

}  // namespace ZQ
