// The tables of what a player can hold: goods, materials, tickets and effects.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// A dish, a piece of furniture or a costume.
struct MGoods : IMData {
    std::string name;  // of furniture: on one line
    std::string original_name;
    std::string description, icon_path, detail_icon_path, sample_object_path, object_path;
    EProductionCategory category{};
    int type = 0;
    bool is_window = false;
    EFurnitureAttribute furniture_attribute{};
    EFurnitureUpSet furniture_up_set{};
    EFurnitureType furniture_type{};
    int m_goods_taste_id = 0;
    ESeries series{};
    int m_character_id = 0, limit = 0;
    bool can_sell = false;
    int sell_coin_price = 0, repeat_get_m_clothes_ticket_id = 0;
    EUIGoodsCategory ui_category{};
    bool is_party_item = false, is_intermediate_material = false, is_picture_book = false;
    int m_furniture_detail_id = 0, m_furniture_seat_group_id = 0, m_furniture_up_set_group_id = 0;
    std::string get_way_text;
    int m_function_jump_id = 0, order_index = 0;
    std::string view_start_at;

    void SetName(std::string text);
    void SetCategory(EProductionCategory value);
    DESCRIBED
};

// A style of goods, and the character who likes it.
struct MGoodsTaste : IMData {
    std::string name;
    int type = 0, m_character_id = 0, other_type = 0;
    std::string description;
    DESCRIBED
};

// A material of recipes, which the town produces or events give.
struct MMaterial : IMData {
    std::string name, description, icon_path;
    int material_cluster = 0;
    bool is_party_item = false, is_picture_book = false;
    EProductionCategory category{};
    EMaterialType client_type{};
    int limit = 0;
    bool can_produce = false;
    int unlock_at_rank = 0, production_time = 0, production_amount = 0;
    EProductionLimitType production_limit_type{};
    int production_limit = 0, get_exp = 0;
    bool can_sell = false;
    int sell_coin_price = 0, m_event_group_id = 0;
    std::string get_way_text;
    int m_function_jump_id = 0, order_index = 0;
    DESCRIBED
};

// An item that is used up for an effect, such as shortening a wait.
struct MEffect : IMData {
    std::string name, description, icon_path;
    EEffectType effect_type{};
    EEffectValueType effect_value_type{};
    int effect_value = 0, limit = 0, order_index = 0;
    DESCRIBED
};

// A ticket that costumes cost.
struct MClothingTicket : IMData {
    std::string name, description, icon_path;
    int limit = 0, order_index = 0;
    DESCRIBED
};

// A ticket that pays for a gacha.
struct MGachaTicket : IMData {
    std::string name, description, icon_path;
    int limit = 0, order_index = 0;
    DESCRIBED
};

}  // namespace ZQ
