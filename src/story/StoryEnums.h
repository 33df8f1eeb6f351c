// The enumerations of story files, and the names, scenes and pictures that they stand for.
#pragma once
#include <string>

#include "engine/core/Describe.h"
#include "frame/SceneName.h"

namespace ZQ {

// The backdrop of a character drama.
enum class EStoryArea {
    NELIA_ROOM = 1,
    MIDDLE_SCHOOL_GARDEN = 2,
    MIDDLE_SCHOOL_ROSE_GARDEN = 3,
    PRIMARY_SCHOOL_LAWN = 4,
    PRIMARY_SCHOOL_BIRCH_TREES = 5,
    PRIMARY_SCHOOL_WRENFIELD_PARK = 6,
    PERRIGAN_HOUSE_GARDEN = 7,
    SELVIO_HOUSE_FRONT = 8,
    OSTREL_A = 9,
    OSTREL_B = 10,
    OSTREL_C = 11,
    OSTREL_D = 12,
    OSTREL_E = 13,
    OSTREL_F = 14,
    OSTREL_G = 15,
    OSTREL_H = 16,
    OSTREL_I = 17,
    OSTREL_J = 18,
    OSTREL_K = 19,
    OSTREL_L = 20,
    OSTREL_M = 21,
    OSTREL_N = 22,
    OSTREL_O = 23,
    OSTREL_P = 24,
    STORY_NELIA_ROOM_NIGHT = 25,
    STORY_LUSANE_ROOM = 26,
    STORY_NELIA_DINING = 27,
    STORY_NELIA_DINING_NIGHT = 28,
    STORY_MIDDLE_SCHOOL_CLASSROOM = 29,
    STORY_PRIMARY_SCHOOL_CLASSROOM = 30,
    STORY_MIDDLE_SCHOOL_MUSIC_ROOM = 31,
    STORY_NELIA_LIVING_ROOM = 32,
    STORY_NELIA_LIVING_ROOM_NIGHT = 33,
    STORY_NELIA_ROOM_NONE = 34,
    STORY_NELIA_ROOM_NONE_NIGHT = 35,
    STORY_NELIA_DINING_NONE = 36,
    STORY_NELIA_DINING_NONE_NIGHT = 37,
    STORY_NELIA_LIVING_ROOM_NONE = 38,
    STORY_NELIA_LIVING_ROOM_NONE_NIGHT = 39,
    STORY_MIDDLE_SCHOOL_GARDEN_5_SHEETS = 40,
    OSTREL_Q = 41,
    STORY_MIDDLE_SCHOOL_GARDEN_SHEET_NONE = 42,
    OSTREL_R = 43,
    OSTREL_S = 44,
    OSTREL_T = 45,
    OSTREL_U = 46,
};
DESCRIBED_ENUM(EStoryArea)

enum class EStoryTime { MORNING = 1, AFTERNOON = 2, EVENING = 3, NIGHT = 4 };
DESCRIBED_ENUM(EStoryTime)

// The look of a speech balloon.
enum class EFukidashiStyle {
    LEFT_CHON = 1,
    RIGHT_CHON = 2,
    PHONE = 3,
    MONOLOGUE = 4,
    STAGE_DIRECTIONS = 5,
    SCREEN_BOTTOM_LEFT_ORIGIN = 6,
    SCREEN_BOTTOM_RIGHT_ORIGIN = 7,
};
DESCRIBED_ENUM(EFukidashiStyle)

// What appears over a character.
enum class EStoryCharacterEffect {
    ATTENTION = 1,
    QUESTION = 2,
    WOW = 3,
    INSPIRATION = 4,
    CONFUSED = 5,
    EXCLAMATION = 6,
    HEART = 7,
    LAUGH = 8,
    NOTE = 9,
    JOY = 10,
    HAPPY = 11,
    SHY = 12,
    SAD = 13,
    HUFF = 14,
    ANGRY = 15,
    FRUSTRATED = 16,
    TEARS = 17,
    SWEAT = 18,
    PANIC = 19,
    TROUBLE = 20,
    FAINT = 21,
    SLEEP = 22,
    PAIN = 23,
    ADMIRE = 24,
    SECURE = 505,
    CHANGE = 506,
    CHANGE_03 = 509,
    RELEASE_CLEAR_01 = 511,
    RELEASE_CLEAR_02 = 512,
    RELEASE_CLEAR_03 = 513,
    RELEASE_CLEAR_04 = 514,
    RELEASE_NELIA_01 = 521,
    RELEASE_NELIA_02 = 522,
    RELEASE_NELIA_03 = 523,
    RELEASE_NELIA_04 = 524,
    RELEASE_VESSIC_01 = 531,
    RELEASE_VESSIC_02 = 532,
    RELEASE_VESSIC_03 = 533,
    SHAKE_SWORD = 703,
    TECHNIQUE_USE = 706,
};
DESCRIBED_ENUM(EStoryCharacterEffect)

namespace Story::EnumExtensions {

// The effect's template below Prefabs/Emotion; empty for a number that is no effect's.
std::string Name(EStoryCharacterEffect effect);
// Nelia's room for a number that is no area's.
ESceneName SceneName(EStoryArea area);
// The balloon's sprite; empty for a number that is no style's.
std::string ResourcePath(EFukidashiStyle style);
std::string Localized(EStoryArea area);

}  // namespace Story::EnumExtensions
}  // namespace ZQ
