// The tables of the characters and of how they move, look and speak in the town and in rooms.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// One character of the town, with everything that shows or animates them.
struct MCharacter : IMData {
    static constexpr int Main = 1;  // she whom the player lives as

    std::string name, nickname;
    int duplicate_id = 0, motion_gender_type = 0;
    std::string birthday;
    bool is_login_bonus_random = false;
    std::string login_bonus_img_path, cycle_icon_path, task_detail_img_path, town_selecting_icon_path,
        town_square_icon_path, task_serif_text, task_clear_serif_text, description, chara_tachie_img_resource;
    int m_character_motion_id = 0, open_player_rank = 0;
    std::string template_path;
    int room_fsm_id = 0, town_fsm_id = 0;
    std::string animation_controller_path, avatar_path, friend_avatar_path, avatar_background_color,
        friend_avatar_background_color;
    int m_loving_character_id = 0, m_loving_character_give_item_group_id = 0;
    ECallCharacter call_type{};
    DESCRIBED
};

// Two characters who know each other; found by both ids, joined with an underscore.
struct MCharacterRelation : IMData {
    int m_character_id = 0, friend_m_character_id = 0;
    std::string keyString() const override;
    DESCRIBED
};

// A facial expression of a character, and how long it lasts.
struct MCharacterFace : IMData {
    int m_character_id = 0;
    ECharacterFace face_type{};
    std::string material_path;
    int weight = 0, duration = 0;
    DESCRIBED
};

// A motion of a character that a player can look at.
struct MCharacterMotion : IMData {
    int m_character_id = 0;
    std::string name, description, animation_path;
    DESCRIBED
};

// Where a character's idle pose lies in its blend of animations.
struct MCharacterBlendTree : IMData {
    int m_character_id = 0, weight = 0, Pos_X = 0, Pos_Y = 0;
    DESCRIBED
};

// How likely characters in a room use a kind of furniture, and for what.
struct MCharacterRoomAction : IMData {
    int my_room_furniture_type = 0, action_type = 0, probability = 0;
    DESCRIBED
};

// An animation by name, with the action of the room logic that it stands for.
struct MAnimation : IMData {
    std::string anim_name;
    int logic_action = 0;
    DESCRIBED
};

// A parameter that an animation sets on the animator.
struct MAnimParameters : IMData {
    int m_animation_id = 0;
    std::string parameter_name;
    int parameter_value = 0, valueType = 0;
    DESCRIBED
};

// An animation that a character plays now and then, by weight. The town and the rooms have a table each.
struct MCharacterAnimation : IMData {
    int m_character_id = 0;
    std::string anim_name;
    int weight = 0;
    DESCRIBED
};

// An animation that a character plays in the town.
struct MTownCharacterAnimation : MCharacterAnimation {
    DESCRIBED
};

// An animation that a character plays in a room, perhaps only in some costume or beside some furniture.
struct MRoomCharacterAnimation : MCharacterAnimation {
    int costume_condition_m_goods_id = 0, furniture_condition_m_goods_id = 0;
    DESCRIBED
};

// How fast and how long a character walks and runs. The town and the rooms have a table each.
struct MCharacterMoveConfig : IMData {
    int m_character_id = 0;
    float walk_speed = 0;
    int walk_min_time = 0, walk_max_time = 0;
    float run_speed = 0;
    int run_min_time = 0, run_max_time = 0, walk_weight = 0, run_weight = 0;
    DESCRIBED
};

// How a character moves in the town.
struct MTownCharacterMoveConfig : MCharacterMoveConfig {
    DESCRIBED
};

// How a character moves in a room.
struct MRoomCharacterMoveConfig : MCharacterMoveConfig {
    DESCRIBED
};

// How a character in a room reacts to a touch.
struct MRoomCharacterReactionAnimation : IMData {
    int m_character_id = 0;
    std::string reaction_anim_name;
    int m_character_face_id = 0, weight = 0;
    DESCRIBED
};

// What a character in a room says with a face, and when.
struct MRoomCharacterVoice : IMData {
    int m_character_face_id = 0;
    std::string sound_name;
    int weight = 0;
    std::string start_at, end_at;
    int time_target_type = 0;
    bool is_birthday = false;
    DESCRIBED
};

// A voice that goes with an animation clip. It has no table.
struct MCharacterAnimVoice : IMData {
    int character_id = 0;
    std::string clip_name, voice;
    int rate = 0, time_type = 0;
    DESCRIBED
};

}  // namespace ZQ
