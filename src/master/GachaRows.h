// The tables of the gacha.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One gacha and the time in which it runs.
struct MGacha : IMData {
    EGachaType gacha_type{};
    std::string name, detail_image_path, start_at, end_at, display_end_at;
    int limit_after_register_hours = 0, limit_count = 0;
    bool is_disable_for_limit_count = false;
    int order_index = 0;
    DESCRIBED
};

// One step of a gacha: what a draw of it consults.
struct MGachaSettings : IMData {
    int m_gacha_id = 0, step = 0, next_step = 0, multi_count = 0, m_gacha_deck_group_id = 0, m_gacha_wrap_group_id = 0,
        definite_m_gacha_deck_group_id = 0, definite_m_gacha_card_rarity_weight_group_id = 0,
        definite_m_gacha_wrap_group_id = 0, definite_count = 0, m_gacha_point_base_group_id = 0,
        m_gacha_point_increment_group_id = 0, m_gacha_pick_up_group_id = 0, m_gacha_bonus_deck_group_id_1 = 0,
        m_gacha_bonus_deck_group_id_2 = 0, m_gacha_bonus_deck_group_id_3 = 0, m_gacha_beginner_deck_group_id = 0;
    DESCRIBED
};

// What a draw costs, with its discounts.
struct MGachaCost : IMData {
    int m_gacha_setting_id = 0;
    EGachaTurnType turn_type{};
    EResourceType res_type{};
    int res_id = 0, price = 0;
    EGachaDiscountResetType discount_reset_type{};
    int discount_after_price = 0;
    std::string discount_start_at, discount_end_at;
    int discount_alert_type = 0, alert_type = 0;
    bool is_disable_discount_end = false;
    int m_gacha_basic_bonus_group_id = 0, order_index = 0;
    DESCRIBED
};

// How likely a draw yields a rarity.
struct MGachaWrap : IMData {
    int group_id = 0, wrap = 0, m_card_rarity_id = 0, weight = 0;
    DESCRIBED
};

// Something that a draw can yield, by weight within its wrap.
struct MGachaDeck : MGroupedResource {
    int wrap = 0, weight = 0;
    DESCRIBED
};

// What a draw may give on top, by weight.
struct MGachaBonusDeck : MGroupedResource {
    int weight = 0;
    DESCRIBED
};

// What a beginner's gacha gives for certain.
struct MGachaBeginnerDeck : MGroupedResource {
    DESCRIBED
};

// What every draw gives on top.
struct MGachaBasicBonus : MGroupedResource {
    DESCRIBED
};

// A card that a gacha puts forward.
struct MGachaPickupCard : IMData {
    int group_id = 0, m_card_id = 0;
    DESCRIBED
};

// The gacha points that a card of a rarity gives.
struct MGachaPointBase : IMData {
    int group_id = 0, m_card_rarity_id = 0, new_get_value = 0, repeat_get_value = 0;
    DESCRIBED
};

// A rise of gacha points for a time.
struct MGachaPointIncrement : IMData {
    int group_id = 0, value = 0, value_type = 0;
    std::string start_at, end_at;
    DESCRIBED
};

}  // namespace ZQ
