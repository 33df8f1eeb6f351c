/*
 * Names the columns of the mission and achievement tables, so that a CSV header can be matched to
 * the fields of a row. Each list builds on a base whose columns the row takes over:
 * MGroupedResource for the rewards, IMData for the rest. Rows refer to one another by plain
 * numbers, and nothing here checks that the other row exists.
 */
#include "master/MissionRows.h"

namespace ZQ {

// A field that is missing from its list makes a header with that column fail the whole table. The
// other way round, a listed field without a column in the file keeps its default, as
// clear_limit_count stays 0.
DESCRIBE_MORE(MTask, IMData, name, task_type, menu_after_order_m_task_character_id, menu_success_m_task_character_id,
              menu_failure_m_task_character_id, before_order_m_task_character_id, after_order_m_task_character_id,
              success_m_task_character_id, failure_m_task_character_id, filter_index, series,
              destroy_on_clear_m_task_id, view_m_task_condition_id, play_m_task_condition_id, clear_m_task_condition_id,
              m_task_rewards_group_id, is_consumption, is_complete_need_receive, destroy_minutes, retry_minutes,
              limit_minutes, clear_limit_count, m_event_group_id, exp, start_at, end_at, is_enable, is_tutorial,
              m_task_weekly_calender_id, m_task_grade_id, m_task_jump_group_id, m_task_bonus_rewards_group_id,
              order_index)
DESCRIBE_MORE(MTaskCondition, IMData, condition_type, arg1, arg2, arg3, arg4, arg5, arg6, arg7, arg8, arg9, arg10,
              arg11)
DESCRIBE_MORE(MTaskRewards, MGroupedResource, is_important)
DESCRIBE_MORE(MTaskBonusRewards, MGroupedResource, start_at, end_at, is_important)
DESCRIBE_MORE(MTaskCharacter, IMData, icon_image_path, background_color, comment)
DESCRIBE_MORE(MTaskGrade, IMData, level, badge_image_path, color)
DESCRIBE_MORE(MTaskJump, IMData, group_id, cell_number, m_function_jump_id)
DESCRIBE_MORE(MTaskWeeklyCalendar, IMData, monday, tuesday, wednesday, thursday, friday, saturday, sunday)
DESCRIBE_MORE(MTaskNotification, IMData, type, text, weight)
DESCRIBE_MORE(MAchievement, IMData, name, achievement_group_id, type, step, condition_type, condition_value,
              m_achievement_rewards_group_id, present_text, exp, start_at, end_at)
DESCRIBE_MORE(MAchievementRewards, MGroupedResource)

}  // namespace ZQ
