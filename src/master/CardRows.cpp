/*
 * Lists the fields of the card, magic card and divination rows, each type beside its base. The
 * card rows form a chain of ids: a card points at a group of levels, a level at its skills and a
 * group of training steps, and a step at the group of what it gives.
 */
#include "master/CardRows.h"

namespace ZQ {

// Fields are spelled out one by one, so a field added to a struct in the header stays out of this
// description until it is named here too. Reward types without fields of their own end after the
// base.
DESCRIBE_MORE(MCard, IMData, m_card_rarity_id, series, number, m_card_base_group_id, m_card_upper_limit_reward_group_id,
              upper_limit_reward_present_text, training_reward_present_text, m_player_title_id, get_way_text,
              view_start_at)
DESCRIBE_MORE(MCardBase, IMData, group_id, level, title, description, thumb_resource_path, illustration_resource_path,
              collection_m_story_id, m_card_skill_id_1, m_card_skill_id_2, event_card_skill_1, event_card_skill_2,
              m_task_id, m_card_training_step_cost_group_id, can_set_appeal)
DESCRIBE_MORE(MCardRarity, IMData, rarity)
DESCRIBE_MORE(MCardSkill, IMData, skill_target, effect_value_type, effect_value, m_event_group_id, cluster)
DESCRIBE_MORE(MCardSkillTarget, IMData, is_enable, description, buff_name, buff_value, icon_path)
DESCRIBE_MORE(MCardTrainingStepCost, IMData, group_id, step, value, m_card_training_step_reward_group_id)
DESCRIBE_MORE(MCardTrainingStepReward, MGroupedResource)
DESCRIBE_MORE(MCardUpperLimitReward, MGroupedResource)
DESCRIBE_MORE(MMagicCard, IMData, name, description, name_reading, name_order, story_order, image_path, voice, series,
              is_card_back, m_magic_card_id, m_story_id, order_index)
DESCRIBE_MORE(MDivine, IMData, name, image_path, need_m_card_rarity_id1, need_m_card_rarity_id2, need_m_card_rarity_id3,
              weight, m_divine_reward_group_id, m_divine_message_group_id, divination_result_effect_type, present_text)
DESCRIBE_MORE(MDivineMessage, IMData, group_id, language_key)
DESCRIBE_MORE(MDivineReward, MGroupedResource)

}  // namespace ZQ
