// The tables of missions (tasks) and achievements.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One mission: who asks for it, when it can be seen, taken and cleared, and what it gives.
struct MTask : IMData {
    std::string name;
    ETaskType task_type{};
    int menu_after_order_m_task_character_id = 0, menu_success_m_task_character_id = 0,
        menu_failure_m_task_character_id = 0, before_order_m_task_character_id = 0, after_order_m_task_character_id = 0,
        success_m_task_character_id = 0, failure_m_task_character_id = 0, filter_index = 0;
    ESeries series{};
    int destroy_on_clear_m_task_id = 0, view_m_task_condition_id = 0, play_m_task_condition_id = 0,
        clear_m_task_condition_id = 0, m_task_rewards_group_id = 0;
    bool is_consumption = false, is_complete_need_receive = false;
    int destroy_minutes = 0, retry_minutes = 0, limit_minutes = 0, clear_limit_count = 0, m_event_group_id = 0, exp = 0;
    std::string start_at, end_at;
    bool is_enable = false, is_tutorial = false;
    int m_task_weekly_calender_id = 0, m_task_grade_id = 0, m_task_jump_group_id = 0, m_task_bonus_rewards_group_id = 0,
        order_index = 0;
    DESCRIBED
};

// A condition of a mission. What the arguments mean depends on its type.
struct MTaskCondition : IMData {
    ETaskConditionType condition_type{};
    int arg1 = 0, arg2 = 0, arg3 = 0, arg4 = 0, arg5 = 0, arg6 = 0, arg7 = 0, arg8 = 0, arg9 = 0, arg10 = 0, arg11 = 0;
    DESCRIBED
};

// What clearing a mission gives.
struct MTaskRewards : MGroupedResource {
    bool is_important = false;
    DESCRIBED
};

// What clearing a mission gives on top, for a time.
struct MTaskBonusRewards : MGroupedResource {
    std::string start_at, end_at;
    bool is_important = false;
    DESCRIBED
};

// The character who comments on a mission.
struct MTaskCharacter : IMData {
    std::string icon_image_path, background_color, comment;
    DESCRIBED
};

// The badge of a mission's difficulty.
struct MTaskGrade : IMData {
    int level = 0;
    std::string badge_image_path, color;
    DESCRIBED
};

// Where a cell of a mission's conditions leads the player.
struct MTaskJump : IMData {
    int group_id = 0, cell_number = 0, m_function_jump_id = 0;
    DESCRIBED
};

// The weekdays on which a mission is open.
struct MTaskWeeklyCalendar : IMData {
    bool monday = false, tuesday = false, wednesday = false, thursday = false, friday = false, saturday = false,
         sunday = false;
    DESCRIBED
};

// A hint that the hub's mascot gives, by weight.
struct MTaskNotification : IMData {
    ETaskNotificationType type{};
    std::string text;
    int weight = 0;
    DESCRIBED
};

// One step of a chain of achievements.
struct MAchievement : IMData {
    std::string name;
    int achievement_group_id = 0;
    EAchievementType type{};
    int step = 0;
    EAchievementConditionType condition_type{};
    int condition_value = 0, m_achievement_rewards_group_id = 0;
    std::string present_text;
    int exp = 0;
    std::string start_at, end_at;
    DESCRIBED
};

// What an achievement gives.
struct MAchievementRewards : MGroupedResource {
    DESCRIBED
};

}  // namespace ZQ
