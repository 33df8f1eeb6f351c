/*
 * Describes the row types that serve the client itself and gives sounds a key of their own. The
 * other types here keep the keyString of their base, while MSoundCue answers with its name.
 */
#include "master/SystemRows.h"

namespace ZQ {

DESCRIBE_MORE(MBanner, IMData, group_id, name, image_path, start_at, end_at, limit_after_register_hours,
              m_fuction_jump_id, order_index, group_order_index)
DESCRIBE_MORE(MFunctionJump, IMData, jump, name, arg1, arg2, arg3, arg4, arg5)
DESCRIBE_MORE(MErrorCode, IMData, name, type, title, msg, btn_sprite, btn_text)
DESCRIBE_MORE(MHelp, IMData, title, category, m_help_description_group_id, order_index)
DESCRIBE_MORE(MHelpDescription, IMData, group_id, text_type, text, order_index)
DESCRIBE_MORE(MSoundCue, IMData, sound_name, cue_sheet_path, cue_name, is_local, sound_type, loop, volume, start_time,
              fade_in, fade_out)
DESCRIBE_MORE(MDownloading, IMData, tachie_image_path, name, rubi, cv_name, voice_name, description, color, intro_color,
              intro_base_color, is_enable, order_index)
DESCRIBE_MORE(MTips, IMData, title, is_loading, weight)
DESCRIBE_MORE(MTipsDetail, IMData, m_tips_id, name, image_path, order_index)
DESCRIBE_MORE(MTerms, IMData, title, description, version)
DESCRIBE_MORE(MNgWord, IMData, word, is_regular)
DESCRIBE_MORE(MSysParameter, IMData, key, value)

std::string MSoundCue::keyString() const {
    // An empty name would give nameless sounds one common key, so it throws instead. The id in the
    // message tells which row of the table to look at.
    if (sound_name.empty()) throw std::runtime_error("a sound without a name: " + std::to_string(id));
    // Code and content ask for a sound by this name, so renaming a row means changing those who
    // use it.
    return sound_name;
}

}  // namespace ZQ
