// The tables behind the client itself: banners, jumps, errors, help, sounds, hints and terms.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// A banner of the hub, the time it shows, and where it leads.
struct MBanner : IMData {
    int group_id = 0;
    std::string name, image_path, start_at, end_at;
    int limit_after_register_hours = 0, m_fuction_jump_id = 0, order_index = 0, group_order_index = 0;
    DESCRIBED
};

// A feature that banners, missions and items lead to, with arguments.
struct MFunctionJump : IMData {
    EJump jump{};
    std::string name;
    int arg1 = 0, arg2 = 0, arg3 = 0, arg4 = 0, arg5 = 0;
    DESCRIBED
};

// What the player reads when the server refuses; the id is the server's error code.
struct MErrorCode : IMData {
    std::string name;
    EErrorProcessType type{};
    std::string title, msg;
    EBtnSprite btn_sprite{};
    std::string btn_text;
    DESCRIBED
};

// A chapter of the help.
struct MHelp : IMData {
    std::string title;
    EHelpCategory category{};
    int m_help_description_group_id = 0, order_index = 0;
    DESCRIBED
};

// A paragraph or picture of the help.
struct MHelpDescription : IMData {
    int group_id = 0;
    EHelpTextType text_type{};
    std::string text;
    int order_index = 0;
    DESCRIBED
};

// A sound by the name that code and content give it, and where it lies.
struct MSoundCue : IMData {
    std::string sound_name, cue_sheet_path, cue_name;
    bool is_local = false;
    ESoundType sound_type{};
    bool loop = false;
    float volume = 0, start_time = 0, fade_in = 0, fade_out = 0;
    std::string keyString() const override;
    DESCRIBED
};

// A character who is introduced while content downloads.
struct MDownloading : IMData {
    std::string tachie_image_path, name, rubi, cv_name, voice_name, description, color, intro_color, intro_base_color;
    bool is_enable = false;
    int order_index = 0;
    DESCRIBED
};

// A hint for waiting players.
struct MTips : IMData {
    std::string title;
    bool is_loading = false;
    int weight = 0;
    DESCRIBED
};

// A page of a hint.
struct MTipsDetail : IMData {
    int m_tips_id = 0;
    std::string name, image_path;
    int order_index = 0;
    DESCRIBED
};

// A version of the terms of service.
struct MTerms : IMData {
    std::string title, description;
    int version = 0;
    DESCRIBED
};

// A word, or a pattern, that players may not write.
struct MNgWord : IMData {
    std::string word;
    bool is_regular = false;
    DESCRIBED
};

// A parameter of the system.
struct MSysParameter : IMData {
    std::string key, value;
    DESCRIBED
};

}  // namespace ZQ
