// The tables of events and of their box gachas.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One event, with the tables that belong to it and its many dates.
struct MEvent : IMData {
    int group_id = 0;
    EEventType event_type{};
    std::string name;
    int m_event_prologue_group_id = 0, m_event_item_id = 0, m_event_step_group_id = 0, m_event_shop_group_id = 0,
        m_event_replace_group_id = 0, m_event_tips_detail_group_id = 0, m_event_pickup_reward_category_group_id = 0,
        event_m_banner_group_id = 0;
    std::string background_image_path, character_image_path, logo_image_path, box_gacha_image_path;
    int m_event_box_gacha_group_id = 0;
    std::string start_at, end_at, view_start_at, view_end_at, exchange_until, replace_at, shop_title, step_title;
    int m_event_help_group_id = 0;
    DESCRIBED
};

// An item that only counts within its event.
struct MEventItem : IMData {
    std::string name, description, img_path;
    std::int64_t limit = 0;
    DESCRIBED
};

// A story that an event opens as the player goes along.
struct MEventPrologue : IMData {
    int group_id = 0, trigger_type = 0, step = 0, need_m_event_item_id = 0, need_amount = 0, m_story_id = 0;
    std::string start_at, end_at;
    DESCRIBED
};

// A step of an event: the items it requires, and the next.
struct MEventStep : IMData {
    int group_id = 0, step = 0, next_step = 0, requirement = 0, m_event_step_reward_group_id = 0;
    std::string icon_path;
    DESCRIBED
};

// What a step of an event gives.
struct MEventStepReward : MGroupedResource {
    DESCRIBED
};

// An offer of an event's exchange shop.
struct MEventShop : IMData {
    int group_id = 0;
    EResourceType cost_res_type{};
    int cost_res_id = 0, cost_res_price = 0, m_event_shop_item_group_id = 0, limit_count = 0, preb_m_event_shop_id = 0;
    std::string start_at, end_at, description, title, icon_path;
    DESCRIBED
};

// What an offer of an event's shop contains.
struct MEventShopItem : MGroupedResource {
    DESCRIBED
};

// What is taken back once an event is over.
struct MEventReplace : IMData {
    int group_id = 0, res_type = 0, res_id = 0, res_amount = 0, m_event_replace_item_group_id = 0;
    DESCRIBED
};

// What the player gets in its place.
struct MEventReplaceItem : IMData {
    int group_id = 0, res_type = 0, res_id = 0, res_amount = 0;
    DESCRIBED
};

// A group of rewards that an event puts forward.
struct MEventPickupRewardCategory : IMData {
    int group_id = 0, m_event_pickup_reward_category_items_group_id = 0;
    std::string image_path, title, description;
    bool is_show_detail = false;
    std::string start_at;
    int order_index = 0;
    DESCRIBED
};

// A reward in such a group.
struct MEventPickupRewardCategoryItems : MGroupedResource {
    bool is_show_amount = false, is_attention = false;
    int attention_order_index = 0;
    bool is_card_change = false;
    std::string start_at;
    int order_index = 0;
    DESCRIBED
};

// A page of an event's introduction.
struct MEventTipsDetail : IMData {
    int group_id = 0;
    std::string name, description, image_path;
    int order_index = 0;
    DESCRIBED
};

// A chapter of an event's help.
struct MEventHelp : IMData {
    int group_id = 0;
    std::string title;
    int m_event_help_description_group_id = 0, order_index = 0;
    DESCRIBED
};

// A paragraph or picture of an event's help.
struct MEventHelpDescription : IMData {
    int group_id = 0;
    EHelpTextType text_type{};
    std::string text;
    int order_index = 0;
    DESCRIBED
};

// One box gacha: a draw without putting back.
struct MEventBoxGacha : IMData {
    int group_id = 0;
    EGachaType box_gacha_type{};
    std::string name, short_name, start_at, end_at, icon_path;
    int limit_count = 0, order_index = 0;
    std::string description_title, description;
    DESCRIBED
};

// One step of a box gacha, with its content.
struct MEventBoxGachaSettings : IMData {
    int m_event_box_gacha_id = 0, step = 0, next_step = 0;
    bool is_exit_reset = false, is_exit_disable = false;
    int multi_count = 0, m_event_box_gacha_deck_group_id = 0, m_event_box_gacha_wrap_group_id = 0,
        m_event_box_gacha_condition_group_id = 0;
    std::string present_text;
    DESCRIBED
};

// What must be done or read before a box gacha opens.
struct MEventBoxGachaCondition : IMData {
    int group_id = 0, m_evet_gacha_id = 0, m_task_id = 0, m_story_id = 0;
    DESCRIBED
};

// What a draw from the box costs.
struct MEventBoxGachaCost : IMData {
    int m_event_box_gacha_setting_id = 0;
    EGachaTurnType turn_type{};
    EResourceType res_type{};
    int res_id = 0, price = 0, order_index = 0;
    DESCRIBED
};

// How likely a draw from the box yields a group of prizes.
struct MEventBoxGachaWrap : IMData {
    int group_id = 0, wrap = 0, weight = 0;
    DESCRIBED
};

// A prize in the box; `weight` is how many there are.
struct MEventBoxGachaDeck : MGroupedResource {
    int wrap = 0, weight = 0, order_index = 0;
    bool is_attention = false;
    DESCRIBED
};

}  // namespace ZQ
