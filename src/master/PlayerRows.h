// The tables of what a player is and earns over time: ranks, titles, skills, login bonuses, passes, quizzes.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// A player rank, the experience it takes, and what it gives.
struct MPlayerRank : IMData {
    int rank = 0;
    std::int64_t exp = 0, total_exp = 0;
    int max_friend_num = 0, m_player_rank_reward_group_id = 0;
    std::string present_text;
    DESCRIBED
};

// What a player rank gives.
struct MPlayerRankReward : MGroupedResource {
    DESCRIBED
};

// A title that a player can carry.
struct MPlayerTitle : IMData {
    std::string name;
    DESCRIBED
};

// A ready-made comment for the player's profile.
struct MPlayerComment : IMData {
    std::string name, comment;
    DESCRIBED
};

// A skill of cooking together.
struct MSkill : IMData {
    std::string name, value_text;
    int max_upper_limit = 0, m_skill_rank_group_id = 0;
    std::string icon_path, lv_base_path;
    DESCRIBED
};

// One level of such a skill.
struct MSkillRank : IMData {
    int group_id = 0, level = 0;
    std::int64_t total_point = 0;
    int unlock_at_rank = 0, rate_of_up = 0;
    DESCRIBED
};

// A range of places in the friends' ranking, with what it gives.
struct MFriendRanking : IMData {
    int need_min_ranking = 0, need_max_ranking = 0, m_friend_ranking_rewards_group_id = 0;
    DESCRIBED
};

// What a place in the friends' ranking gives.
struct MFriendRankingRewards : MGroupedResource {
    DESCRIBED
};

// One series of login bonuses.
struct MLoginBonus : IMData {
    std::string title;
    int type = 0, comeback_trigger_days = 0;
    std::string start_at, end_at;
    bool is_pin_point = false;
    std::string title_img_path, bg_img_path, template_path;
    int order_index = 0;
    DESCRIBED
};

// One day of a login bonus.
struct MLoginBonusDaily : IMData {
    int m_login_bonus_id = 0, days = 0, m_login_bonus_rewards_group_id = 0;
    std::string present_text;
    int m_login_bonus_daily_character_group_id = 0;
    std::string icon_img_path;
    DESCRIBED
};

// A character who may hand over a day's bonus, by weight.
struct MLoginBonusDailyCharacter : IMData {
    int group_id = 0;
    ELoginBonusPosition position{};
    std::string image_path, sound_name;
    int weight = 0;
    DESCRIBED
};

// What a day's login gives.
struct MLoginBonusRewards : MGroupedResource {
    DESCRIBED
};

// A monthly pass.
struct MVip : IMData {
    std::string title;
    bool is_pin_point = false;
    int add_purchase_type = 0, price = 0;
    std::string product_id;
    int platform_type = 0;
    DESCRIBED
};

// One day of a monthly pass.
struct MVipDaily : IMData {
    int m_vip_id = 0, days = 0, m_vip_rewards_group_id = 0;
    std::string present_text;
    int m_character_id = 0;
    std::string icon_img_path;
    DESCRIBED
};

// What a day of a monthly pass gives.
struct MVipRewards : MGroupedResource {
    DESCRIBED
};

// A question with two answers, each with its own reward.
struct MQuiz : IMData {
    std::string title, description, arg1;
    int arg1_m_quiz_reward_group_id = 0, arg1_ui_type = 0;
    std::string arg2;
    int arg2_m_quiz_reward_group_id = 0, arg2_ui_type = 0;
    DESCRIBED
};

// What an answer to a quiz gives.
struct MQuizReward : MGroupedResource {
    DESCRIBED
};

}  // namespace ZQ
