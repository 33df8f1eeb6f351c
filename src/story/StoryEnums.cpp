/*
 * Turns the story enums into names and paths: effect names, scenes, speech bubble pictures and
 * translated area names. Each function is a lookup that keeps no state between calls. The three
 * that use a table or a switch treat an unknown value differently: an effect gives an empty string
 * and no log, an area falls back to STORY_NELIA_ROOM, and a bubble style logs a warning and gives
 * an empty path.
 */
#include "story/StoryEnums.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"

namespace ZQ {

// Localized below builds its keys from these spellings, so a renamed area looks for a different
// text. A new area also needs its entry in the table of SceneName, at the place its number gives.
DESCRIBE_ENUM(EStoryArea, NELIA_ROOM, MIDDLE_SCHOOL_GARDEN, MIDDLE_SCHOOL_ROSE_GARDEN, PRIMARY_SCHOOL_LAWN,
              PRIMARY_SCHOOL_BIRCH_TREES, PRIMARY_SCHOOL_WRENFIELD_PARK, PERRIGAN_HOUSE_GARDEN, SELVIO_HOUSE_FRONT,
              OSTREL_A, OSTREL_B, OSTREL_C, OSTREL_D, OSTREL_E, OSTREL_F, OSTREL_G, OSTREL_H, OSTREL_I, OSTREL_J,
              OSTREL_K, OSTREL_L, OSTREL_M, OSTREL_N, OSTREL_O, OSTREL_P, STORY_NELIA_ROOM_NIGHT, STORY_LUSANE_ROOM,
              STORY_NELIA_DINING, STORY_NELIA_DINING_NIGHT, STORY_MIDDLE_SCHOOL_CLASSROOM,
              STORY_PRIMARY_SCHOOL_CLASSROOM, STORY_MIDDLE_SCHOOL_MUSIC_ROOM, STORY_NELIA_LIVING_ROOM,
              STORY_NELIA_LIVING_ROOM_NIGHT, STORY_NELIA_ROOM_NONE, STORY_NELIA_ROOM_NONE_NIGHT,
              STORY_NELIA_DINING_NONE, STORY_NELIA_DINING_NONE_NIGHT, STORY_NELIA_LIVING_ROOM_NONE,
              STORY_NELIA_LIVING_ROOM_NONE_NIGHT, STORY_MIDDLE_SCHOOL_GARDEN_5_SHEETS, OSTREL_Q,
              STORY_MIDDLE_SCHOOL_GARDEN_SHEET_NONE, OSTREL_R, OSTREL_S, OSTREL_T, OSTREL_U)
DESCRIBE_ENUM(EStoryTime, MORNING, AFTERNOON, EVENING, NIGHT)
DESCRIBE_ENUM(EFukidashiStyle, LEFT_CHON, RIGHT_CHON, PHONE, MONOLOGUE, STAGE_DIRECTIONS, SCREEN_BOTTOM_LEFT_ORIGIN,
              SCREEN_BOTTOM_RIGHT_ORIGIN)
DESCRIBE_ENUM(EStoryCharacterEffect, ATTENTION, QUESTION, WOW, INSPIRATION, CONFUSED, EXCLAMATION, HEART, LAUGH, NOTE,
              JOY, HAPPY, SHY, SAD, HUFF, ANGRY, FRUSTRATED, TEARS, SWEAT, PANIC, TROUBLE, FAINT, SLEEP, PAIN, ADMIRE,
              SECURE, CHANGE, CHANGE_03, RELEASE_CLEAR_01, RELEASE_CLEAR_02, RELEASE_CLEAR_03, RELEASE_CLEAR_04,
              RELEASE_NELIA_01, RELEASE_NELIA_02, RELEASE_NELIA_03, RELEASE_NELIA_04, RELEASE_VESSIC_01,
              RELEASE_VESSIC_02, RELEASE_VESSIC_03, SHAKE_SWORD, TECHNIQUE_USE)

namespace Story::EnumExtensions {

std::string Name(EStoryCharacterEffect effect) {
    using enum EStoryCharacterEffect;
    // The strings can't be derived from the enumerators: some go on in lower case, as
    // Emotion_02_question does, FRUSTRATED becomes "frustrating", and CHANGE_03 and
    // RELEASE_NELIA_04 leave the numbered pattern. Each is therefore spelt out, and tidying one
    // changes what callers get.
    static constexpr std::pair<EStoryCharacterEffect, const char*> names[] = {
        {ATTENTION, "Emotion_01_Attention"},
        {QUESTION, "Emotion_02_question"},
        {WOW, "Emotion_03_Wow"},
        {INSPIRATION, "Emotion_04_Inspiration"},
        {CONFUSED, "Emotion_05_Confused"},
        {EXCLAMATION, "Emotion_06_exclamation"},
        {HEART, "Emotion_07_heart"},
        {LAUGH, "Emotion_08_laugh"},
        {NOTE, "Emotion_09_note"},
        {JOY, "Emotion_10_joy"},
        {HAPPY, "Emotion_11_happy"},
        {SHY, "Emotion_12_shy"},
        {SAD, "Emotion_13_sad"},
        {HUFF, "Emotion_14_huff"},
        {ANGRY, "Emotion_15_angry"},
        {FRUSTRATED, "Emotion_16_frustrating"},
        {TEARS, "Emotion_17_tears"},
        {SWEAT, "Emotion_18_sweat"},
        {PANIC, "Emotion_19_panic"},
        {TROUBLE, "Emotion_20_trouble"},
        {FAINT, "Emotion_21_faint"},
        {SLEEP, "Emotion_22_sleep"},
        {PAIN, "Emotion_23_pain"},
        {ADMIRE, "Emotion_24_admire"},
        {SECURE, "zq_ef_103101_Secure"},
        {CHANGE, "zq_ef_103141_NeliaCardChange"},
        {CHANGE_03, "zq_ef_CardSummoning"},
        {RELEASE_CLEAR_01, "zq_ef_103111_ClearRelease"},
        {RELEASE_CLEAR_02, "zq_ef_103112_ClearRelease_Loop"},
        {RELEASE_CLEAR_03, "zq_ef_103113_ClearRelease"},
        {RELEASE_CLEAR_04, "zq_ef_103114_ClearRelease"},
        {RELEASE_NELIA_01, "zq_ef_103151_NeliaRelease"},
        {RELEASE_NELIA_02, "zq_ef_103152_NeliaRelease_Loop"},
        {RELEASE_NELIA_03, "zq_ef_103153_NeliaRelease"},
        {RELEASE_NELIA_04, "zq_ef_NeliaRelease_4"},
        {RELEASE_VESSIC_01, "zq_ef_103181_VessicRelease"},
        {RELEASE_VESSIC_02, "zq_ef_103182_VessicRelease_Loop"},
        {RELEASE_VESSIC_03, "zq_ef_103183_VessicRelease"},
        {SHAKE_SWORD, "zq_ef_103201"},
        {TECHNIQUE_USE, "zq_ef_103202"},
    };
    // Each pair carries its own value, so the search depends neither on the order of the table nor
    // on the numbers of the enum. The first match wins; a second pair for the same effect would
    // never be returned.
    for (auto& [value, name] : names)
        if (value == effect) return name;
    // Reached by a value without a pair, such as a newly added effect. Nothing is logged, so the
    // caller has to notice the empty string.
    return {};
}

ESceneName SceneName(EStoryArea area) {
    using enum ESceneName;
    // Unlike the effects, this table has no keys: position alone ties a scene to its area. It
    // follows the order of EStoryArea, which is why STORY_OSTREL_Q to STORY_OSTREL_U stand near
    // the end and not after P. An entry put in the middle would shift every area behind it to a
    // wrong scene.
    static constexpr ESceneName scenes[] = {STORY_NELIA_ROOM,
                                            STORY_MIDDLE_SCHOOL_GARDEN,
                                            STORY_MIDDLE_SCHOOL_ROSE_GARDEN,
                                            STORY_PRIMARY_SCHOOL_LAWN,
                                            STORY_PRIMARY_SCHOOL_BIRCH_TREES,
                                            STORY_PRIMARY_SCHOOL_WRENFIELD_PARK,
                                            STORY_PERRIGAN_HOUSE_GARDEN,
                                            STORY_SELVIO_HOUSE,
                                            STORY_OSTREL_A,
                                            STORY_OSTREL_B,
                                            STORY_OSTREL_C,
                                            STORY_OSTREL_D,
                                            STORY_OSTREL_E,
                                            STORY_OSTREL_F,
                                            STORY_OSTREL_G,
                                            STORY_OSTREL_H,
                                            STORY_OSTREL_I,
                                            STORY_OSTREL_J,
                                            STORY_OSTREL_K,
                                            STORY_OSTREL_L,
                                            STORY_OSTREL_M,
                                            STORY_OSTREL_N,
                                            STORY_OSTREL_O,
                                            STORY_OSTREL_P,
                                            STORY_NELIA_ROOM_NIGHT,
                                            STORY_LUSANE_ROOM,
                                            STORY_NELIA_DINING,
                                            STORY_NELIA_DINING_NIGHT,
                                            STORY_MIDDLE_SCHOOL_CLASSROOM,
                                            STORY_PRIMARY_SCHOOL_CLASSROOM,
                                            STORY_MIDDLE_SCHOOL_MUSIC_ROOM,
                                            STORY_NELIA_LIVING_ROOM,
                                            STORY_NELIA_LIVING_ROOM_NIGHT,
                                            STORY_NELIA_ROOM_NONE,
                                            STORY_NELIA_ROOM_NONE_NIGHT,
                                            STORY_NELIA_DINING_NONE,
                                            STORY_NELIA_DINING_NONE_NIGHT,
                                            STORY_NELIA_LIVING_ROOM_NONE,
                                            STORY_NELIA_LIVING_ROOM_NONE_NIGHT,
                                            STORY_MIDDLE_SCHOOL_GARDEN5SHEETS,
                                            STORY_OSTREL_Q,
                                            STORY_MIDDLE_SCHOOL_GARDEN_SHEET_NONE,
                                            STORY_OSTREL_R,
                                            STORY_OSTREL_S,
                                            STORY_OSTREL_T,
                                            STORY_OSTREL_U};
    // Areas count from 1 and the array from 0: area 9 takes index 8, STORY_OSTREL_A. Area 0 wraps
    // round to the largest size_t and so fails the bounds test, like a number that is too big.
    const auto index = std::size_t(area) - 1;
    // There are 46 scenes, so area 46 is the last with its own, STORY_OSTREL_U. From 47 on the
    // result is STORY_NELIA_ROOM, which can't be told from the true answer for area 1.
    return index < std::size(scenes) ? scenes[index] : STORY_NELIA_ROOM;
}

std::string ResourcePath(EFukidashiStyle style) {
    // Without a default case a compiler can warn about a style that isn't handled; at run time
    // such a style falls through to the warning below.
    switch (style) {
        // Each screen style shares its picture with the CHON style of the same side, so the path
        // alone can't tell the two apart.
        case EFukidashiStyle::LEFT_CHON:
        case EFukidashiStyle::SCREEN_BOTTOM_LEFT_ORIGIN:
            return "Images/Common/icon_speechbubble_left";
        case EFukidashiStyle::RIGHT_CHON:
        case EFukidashiStyle::SCREEN_BOTTOM_RIGHT_ORIGIN:
            return "Images/Common/icon_speechbubble_right";
        case EFukidashiStyle::PHONE:
            return "Images/Common/base_charageki_speechbubble_phone";
        case EFukidashiStyle::MONOLOGUE:
            return "Images/Common/base_charageki_speechbubble_monologue";
        case EFukidashiStyle::STAGE_DIRECTIONS:
            return "Images/Common/base_charageki_speechbubble";
    }
    GDebug::Warning.LogFormat("No resource defined for EFukidashiStyle {0}", int(style));
    return {};
}

// The leading :: reaches the global Localized, which takes a key; without it this function would
// hide that one and the call wouldn't compile. NELIA_ROOM asks for the key EStoryArea_NELIA_ROOM.
std::string Localized(EStoryArea area) { return ::Localized("EStoryArea_" + engine::NameOf(area)); }

}  // namespace Story::EnumExtensions
}  // namespace ZQ
