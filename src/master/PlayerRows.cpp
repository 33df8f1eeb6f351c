/*
 * Makes the tables of ranks, skills, login bonuses, passes and quizzes readable by column name. A
 * series and its days are separate rows: MLoginBonusDaily carries m_login_bonus_id, and MVipDaily
 * carries m_vip_id. The reward rows add nothing to MGroupedResource, yet each remains a type of
 * its own, because tables are told apart by their row class.
 */
#include "master/PlayerRows.h"

namespace ZQ {

// Columns are found by name, so the order here need not be the file's: a header with exp before
// rank fills the same fields.
DESCRIBE_MORE(MPlayerRank, IMData, rank, exp, total_exp, max_friend_num, m_player_rank_reward_group_id, present_text)
DESCRIBE_MORE(MPlayerRankReward, MGroupedResource)
DESCRIBE_MORE(MPlayerTitle, IMData, name)
DESCRIBE_MORE(MPlayerComment, IMData, name, comment)
DESCRIBE_MORE(MSkill, IMData, name, value_text, max_upper_limit, m_skill_rank_group_id, icon_path, lv_base_path)
DESCRIBE_MORE(MSkillRank, IMData, group_id, level, total_point, unlock_at_rank, rate_of_up)
DESCRIBE_MORE(MFriendRanking, IMData, need_min_ranking, need_max_ranking, m_friend_ranking_rewards_group_id)
DESCRIBE_MORE(MFriendRankingRewards, MGroupedResource)
DESCRIBE_MORE(MLoginBonus, IMData, title, type, comeback_trigger_days, start_at, end_at, is_pin_point, title_img_path,
              bg_img_path, template_path, order_index)
DESCRIBE_MORE(MLoginBonusDaily, IMData, m_login_bonus_id, days, m_login_bonus_rewards_group_id, present_text,
              m_login_bonus_daily_character_group_id, icon_img_path)
DESCRIBE_MORE(MLoginBonusDailyCharacter, IMData, group_id, position, image_path, sound_name, weight)
DESCRIBE_MORE(MLoginBonusRewards, MGroupedResource)
DESCRIBE_MORE(MVip, IMData, title, is_pin_point, add_purchase_type, price, product_id, platform_type)
DESCRIBE_MORE(MVipDaily, IMData, m_vip_id, days, m_vip_rewards_group_id, present_text, m_character_id, icon_img_path)
DESCRIBE_MORE(MVipRewards, MGroupedResource)
DESCRIBE_MORE(MQuiz, IMData, title, description, arg1, arg1_m_quiz_reward_group_id, arg1_ui_type, arg2,
              arg2_m_quiz_reward_group_id, arg2_ui_type)
DESCRIBE_MORE(MQuizReward, MGroupedResource)

}  // namespace ZQ
