/*
 * Describes the row types of stories and staged dramas, each with its base and the fields it adds.
 * Fields of the base are not repeated, which is why MStoryRewards has none of its own.
 */
#include "master/StoryRows.h"

namespace ZQ {

// The links between the tables are plain numbers: m_story_episode_id leads from a story to its
// episode, and m_story_id leads from a scenario back to its story.
DESCRIBE_MORE(MStory, IMData, story_type, m_story_episode_id, chapter, m_event_group_id, m_story_rewards_group_id,
              is_need_read_story, story_display_type, get_m_task_id, chapter_img_path, magic_circle_series,
              present_text, description, is_publisher_ok)
DESCRIBE_MORE(MStoryEpisode, IMData, series, episode, is_original, title, cell_img_path, title_img_path)
DESCRIBE_MORE(MStoryScenario, IMData, m_story_id, scenario_type, file_name, start_name, order_index)
DESCRIBE_MORE(MStoryRewards, MGroupedResource)
DESCRIBE_MORE(MKyaragekiMotion, IMData, story_motion, trigger_name, duration, is_looping, idle_trigger)
DESCRIBE_MORE(MKyaragekiCharacterMotion, IMData, m_character_id, trigger)
DESCRIBE_MORE(MKyaragekiItem, IMData, item, template_path)

}  // namespace ZQ
