// The tables of illustration cards, magic cards and divination.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One illustration card. Its levels are the card-base rows of its group.
struct MCard : IMData {
    int m_card_rarity_id = 0;
    ESeries series{};
    int number = 0, m_card_base_group_id = 0, m_card_upper_limit_reward_group_id = 0;
    std::string upper_limit_reward_present_text, training_reward_present_text;
    int m_player_title_id = 0;
    std::string get_way_text, view_start_at;
    DESCRIBED
};

// One level of a card: its picture, its skills, and what training it costs to reach the next.
struct MCardBase : IMData {
    int group_id = 0, level = 0;
    std::string title, description, thumb_resource_path, illustration_resource_path;
    int collection_m_story_id = 0, m_card_skill_id_1 = 0, m_card_skill_id_2 = 0, event_card_skill_1 = 0,
        event_card_skill_2 = 0, m_task_id = 0, m_card_training_step_cost_group_id = 0;
    bool can_set_appeal = false;
    DESCRIBED
};

// A rarity that cards refer to.
struct MCardRarity : IMData {
    ECardRarity rarity{};
    DESCRIBED
};

// What a card's skill does and how strongly. `cluster` narrows an event skill to some goods.
struct MCardSkill : IMData {
    ECardSkill skill_target{};
    int effect_value_type = 0, effect_value = 0, m_event_group_id = 0, cluster = 0;
    DESCRIBED
};

// How a kind of card skill is shown; the id is its number in ECardSkill.
struct MCardSkillTarget : IMData {
    bool is_enable = false;
    std::string description, buff_name, buff_value, icon_path;
    DESCRIBED
};

// One training step of a card's level: the points it takes and what it gives.
struct MCardTrainingStepCost : IMData {
    int group_id = 0, step = 0, value = 0, m_card_training_step_reward_group_id = 0;
    DESCRIBED
};

// What a training step gives.
struct MCardTrainingStepReward : MGroupedResource {
    DESCRIBED
};

// What a player gets for a card that cannot rise any further.
struct MCardUpperLimitReward : MGroupedResource {
    DESCRIBED
};

// One magic card, with the story that it opens and the card on its other side.
struct MMagicCard : IMData {
    std::string name, description, name_reading;
    int name_order = 0, story_order = 0;
    std::string image_path, voice;
    ESeries series{};
    bool is_card_back = false;
    int m_magic_card_id = 0, m_story_id = 0, order_index = 0;
    DESCRIBED
};

// One outcome of the divination.
struct MDivine : IMData {
    std::string name, image_path;
    ECardRarity need_m_card_rarity_id1{}, need_m_card_rarity_id2{}, need_m_card_rarity_id3{};
    int weight = 0, m_divine_reward_group_id = 0, m_divine_message_group_id = 0;
    EDivinationResultEffectType divination_result_effect_type{};
    std::string present_text;
    DESCRIBED
};

// A line that a divination may say.
struct MDivineMessage : IMData {
    int group_id = 0;
    std::string language_key;
    DESCRIBED
};

// What a divination gives.
struct MDivineReward : MGroupedResource {
    DESCRIBED
};

}  // namespace ZQ
