/*
 * Ties each row struct of the event and box gacha tables to its columns, by naming the members
 * that the struct adds to its base. The rows point to each other by plain numbers: a row holds a
 * group id, and the rows of another table with that `group_id` belong to it. So MEvent leads by
 * `m_event_shop_group_id` to MEventShop, and that by `m_event_shop_item_group_id` to
 * MEventShopItem. Nothing here follows or checks these links.
 */
#include "master/EventRows.h"

namespace ZQ {

// In each entry the struct comes first, then its base, then the members it adds; a member left out
// is not described as a column. Columns build up along the bases: MEventBoxGachaDeck has 2 from
// IMData, 4 from MGroupedResource and 4 of its own, 10 in all. MEventStepReward adds none but
// still has its entry, since it declares DESCRIBED like the others. Names must be spelled just as
// in the struct, `preb_m_event_shop_id` and `m_evet_gacha_id` included.
DESCRIBE_MORE(MEvent, IMData, group_id, event_type, name, m_event_prologue_group_id, m_event_item_id,
              m_event_step_group_id, m_event_shop_group_id, m_event_replace_group_id, m_event_tips_detail_group_id,
              m_event_pickup_reward_category_group_id, event_m_banner_group_id, background_image_path,
              character_image_path, logo_image_path, box_gacha_image_path, m_event_box_gacha_group_id, start_at, end_at,
              view_start_at, view_end_at, exchange_until, replace_at, shop_title, step_title, m_event_help_group_id)
DESCRIBE_MORE(MEventItem, IMData, name, description, img_path, limit)
DESCRIBE_MORE(MEventPrologue, IMData, group_id, trigger_type, step, need_m_event_item_id, need_amount, m_story_id,
              start_at, end_at)
DESCRIBE_MORE(MEventStep, IMData, group_id, step, next_step, requirement, m_event_step_reward_group_id, icon_path)
DESCRIBE_MORE(MEventStepReward, MGroupedResource)
DESCRIBE_MORE(MEventShop, IMData, group_id, cost_res_type, cost_res_id, cost_res_price, m_event_shop_item_group_id,
              limit_count, preb_m_event_shop_id, start_at, end_at, description, title, icon_path)
DESCRIBE_MORE(MEventShopItem, MGroupedResource)
DESCRIBE_MORE(MEventReplace, IMData, group_id, res_type, res_id, res_amount, m_event_replace_item_group_id)
DESCRIBE_MORE(MEventReplaceItem, IMData, group_id, res_type, res_id, res_amount)
DESCRIBE_MORE(MEventPickupRewardCategory, IMData, group_id, m_event_pickup_reward_category_items_group_id, image_path,
              title, description, is_show_detail, start_at, order_index)
DESCRIBE_MORE(MEventPickupRewardCategoryItems, MGroupedResource, is_show_amount, is_attention, attention_order_index,
              is_card_change, start_at, order_index)
DESCRIBE_MORE(MEventTipsDetail, IMData, group_id, name, description, image_path, order_index)
DESCRIBE_MORE(MEventHelp, IMData, group_id, title, m_event_help_description_group_id, order_index)
DESCRIBE_MORE(MEventHelpDescription, IMData, group_id, text_type, text, order_index)
DESCRIBE_MORE(MEventBoxGacha, IMData, group_id, box_gacha_type, name, short_name, start_at, end_at, icon_path,
              limit_count, order_index, description_title, description)
DESCRIBE_MORE(MEventBoxGachaSettings, IMData, m_event_box_gacha_id, step, next_step, is_exit_reset, is_exit_disable,
              multi_count, m_event_box_gacha_deck_group_id, m_event_box_gacha_wrap_group_id,
              m_event_box_gacha_condition_group_id, present_text)
DESCRIBE_MORE(MEventBoxGachaCondition, IMData, group_id, m_evet_gacha_id, m_task_id, m_story_id)
DESCRIBE_MORE(MEventBoxGachaCost, IMData, m_event_box_gacha_setting_id, turn_type, res_type, res_id, price, order_index)
DESCRIBE_MORE(MEventBoxGachaWrap, IMData, group_id, wrap, weight)
DESCRIBE_MORE(MEventBoxGachaDeck, MGroupedResource, wrap, weight, order_index, is_attention)

}  // namespace ZQ
