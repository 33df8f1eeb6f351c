/*
 * Names the table columns of the gacha row structs, each on top of those of its base.
 * MGachaSettings is the hub: it belongs to a gacha by `m_gacha_id` and names the groups of decks,
 * wraps and points that its draws consult, while MGachaCost points back to it by
 * `m_gacha_setting_id`.
 */
#include "master/GachaRows.h"

namespace ZQ {

// A member added to one of these structs must be named here as well to become a column. The deck
// and bonus rows get their resource and amount from MGroupedResource, so only `wrap` and `weight`
// are named for MGachaDeck.
DESCRIBE_MORE(MGacha, IMData, gacha_type, name, detail_image_path, start_at, end_at, display_end_at,
              limit_after_register_hours, limit_count, is_disable_for_limit_count, order_index)
DESCRIBE_MORE(MGachaSettings, IMData, m_gacha_id, step, next_step, multi_count, m_gacha_deck_group_id,
              m_gacha_wrap_group_id, definite_m_gacha_deck_group_id, definite_m_gacha_card_rarity_weight_group_id,
              definite_m_gacha_wrap_group_id, definite_count, m_gacha_point_base_group_id,
              m_gacha_point_increment_group_id, m_gacha_pick_up_group_id, m_gacha_bonus_deck_group_id_1,
              m_gacha_bonus_deck_group_id_2, m_gacha_bonus_deck_group_id_3, m_gacha_beginner_deck_group_id)
DESCRIBE_MORE(MGachaCost, IMData, m_gacha_setting_id, turn_type, res_type, res_id, price, discount_reset_type,
              discount_after_price, discount_start_at, discount_end_at, discount_alert_type, alert_type,
              is_disable_discount_end, m_gacha_basic_bonus_group_id, order_index)
DESCRIBE_MORE(MGachaWrap, IMData, group_id, wrap, m_card_rarity_id, weight)
DESCRIBE_MORE(MGachaDeck, MGroupedResource, wrap, weight)
DESCRIBE_MORE(MGachaBonusDeck, MGroupedResource, weight)
DESCRIBE_MORE(MGachaBeginnerDeck, MGroupedResource)
DESCRIBE_MORE(MGachaBasicBonus, MGroupedResource)
DESCRIBE_MORE(MGachaPickupCard, IMData, group_id, m_card_id)
DESCRIBE_MORE(MGachaPointBase, IMData, group_id, m_card_rarity_id, new_get_value, repeat_get_value)
DESCRIBE_MORE(MGachaPointIncrement, IMData, group_id, value, value_type, start_at, end_at)

}  // namespace ZQ
