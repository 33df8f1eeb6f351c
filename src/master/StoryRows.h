// The tables of the stories and of the staged character dramas.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One chapter of an episode, with what opens it and what reading it gives.
struct MStory : IMData {
    int story_type = 0, m_story_episode_id = 0, chapter = 0, m_event_group_id = 0, m_story_rewards_group_id = 0;
    bool is_need_read_story = false;
    EStoryDisplayType story_display_type{};
    int get_m_task_id = 0;
    std::string chapter_img_path;
    ESeries magic_circle_series{};
    std::string present_text, description;
    bool is_publisher_ok = false;
    DESCRIBED
};

// One episode of a series.
struct MStoryEpisode : IMData {
    ESeries series{};
    int episode = 0;
    bool is_original = false;
    std::string title, cell_img_path, title_img_path;
    DESCRIBED
};

// A scenario file that a story plays, in order.
struct MStoryScenario : IMData {
    int m_story_id = 0;
    EScenarioType scenario_type{};
    std::string file_name, start_name;
    int order_index = 0;
    DESCRIBED
};

// What reading a story gives.
struct MStoryRewards : MGroupedResource {
    DESCRIBED
};

// How a motion of the drama maps onto a character's animator.
struct MKyaragekiMotion : IMData {
    EStoryCharacterMotion story_motion{};
    std::string trigger_name;
    float duration = 0;
    bool is_looping = false;
    std::string idle_trigger;
    DESCRIBED
};

// A motion trigger that a character's animator has.
struct MKyaragekiCharacterMotion : IMData {
    int m_character_id = 0;
    std::string trigger;
    DESCRIBED
};

// The object template of an item that a character holds in the drama.
struct MKyaragekiItem : IMData {
    EStoryItem item{};
    std::string template_path;
    DESCRIBED
};

}  // namespace ZQ
