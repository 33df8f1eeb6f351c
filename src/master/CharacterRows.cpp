/*
 * Lists the fields of the character rows, each type beside its base, and builds the text key of a
 * relation. Town and room rows for animations and movement derive from a common row type, so the
 * shared fields are listed once, with that type.
 */
#include "master/CharacterRows.h"

namespace ZQ {

// An entry names only what its own struct adds. MRoomCharacterAnimation lists its two condition
// ids, while m_character_id, anim_name and weight stand in the entry of MCharacterAnimation. Main
// is left out because it is a static constant and not part of a row.
DESCRIBE_MORE(MCharacter, IMData, name, nickname, duplicate_id, motion_gender_type, birthday, is_login_bonus_random,
              login_bonus_img_path, cycle_icon_path, task_detail_img_path, town_selecting_icon_path,
              town_square_icon_path, task_serif_text, task_clear_serif_text, description, chara_tachie_img_resource,
              m_character_motion_id, open_player_rank, template_path, room_fsm_id, town_fsm_id,
              animation_controller_path, avatar_path, friend_avatar_path, avatar_background_color,
              friend_avatar_background_color, m_loving_character_id, m_loving_character_give_item_group_id, call_type)
DESCRIBE_MORE(MCharacterRelation, IMData, m_character_id, friend_m_character_id)
DESCRIBE_MORE(MCharacterFace, IMData, m_character_id, face_type, material_path, weight, duration)
DESCRIBE_MORE(MCharacterMotion, IMData, m_character_id, name, description, animation_path)
DESCRIBE_MORE(MCharacterBlendTree, IMData, m_character_id, weight, Pos_X, Pos_Y)
DESCRIBE_MORE(MCharacterRoomAction, IMData, my_room_furniture_type, action_type, probability)
DESCRIBE_MORE(MAnimation, IMData, anim_name, logic_action)
DESCRIBE_MORE(MAnimParameters, IMData, m_animation_id, parameter_name, parameter_value, valueType)
DESCRIBE_MORE(MCharacterAnimation, IMData, m_character_id, anim_name, weight)
DESCRIBE_MORE(MTownCharacterAnimation, MCharacterAnimation)
DESCRIBE_MORE(MRoomCharacterAnimation, MCharacterAnimation, costume_condition_m_goods_id,
              furniture_condition_m_goods_id)
DESCRIBE_MORE(MCharacterMoveConfig, IMData, m_character_id, walk_speed, walk_min_time, walk_max_time, run_speed,
              run_min_time, run_max_time, walk_weight, run_weight)
DESCRIBE_MORE(MTownCharacterMoveConfig, MCharacterMoveConfig)
DESCRIBE_MORE(MRoomCharacterMoveConfig, MCharacterMoveConfig)
DESCRIBE_MORE(MRoomCharacterReactionAnimation, IMData, m_character_id, reaction_anim_name, m_character_face_id, weight)
DESCRIBE_MORE(MRoomCharacterVoice, IMData, m_character_face_id, sound_name, weight, start_at, end_at, time_target_type,
              is_birthday)
DESCRIBE_MORE(MCharacterAnimVoice, IMData, character_id, clip_name, voice, rate, time_type)

std::string MCharacterRelation::keyString() const {
    // The order of the ids counts: 3 and 12 give "3_12", but 12 and 3 give "12_3". The underscore
    // keeps pairs apart that would otherwise run together, as 1 and 12 or 11 and 2 would both give
    // "112".
    return std::to_string(m_character_id) + "_" + std::to_string(friend_m_character_id);
}

}  // namespace ZQ
