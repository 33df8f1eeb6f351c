// The enumerations that only the commands of a drama use. Story files store the numbers.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

// The ids of the characters' table.
enum class ECharacter {
    // Also the answer of StoryBehaviour::GetECharacter for a command whose record has no
    // character, so it must not become the id of a real one.
    NONE = 0,
    NELIA = 1,
    PUMO = 2,
    LUSANE = 3,
    KESTIN = 4,
    MIVEL = 5,
    ODARI = 6,
    BRELLON = 7,
    JORVEN = 8,
    SELVIO = 9,
    VAUN = 10,
    LIRENE = 11,
    DORVIK = 12,
    FENOLA = 13,
    HALVERN = 14,
    QUILLAN = 15,
};
DESCRIBED_ENUM(ECharacter)

enum class EStoryCharacterFace {
    // Faces start at 1, so a value-initialised face, or a stored 0, matches no entry.
    NORMAL = 1,
    SMILE_A = 2,
    SMILE_B = 3,
    BLUSH = 4,
    SURPRISE = 5,
    TROUBLE = 6,
    SAD = 7,
    SERIOUS = 8,
    ANGRY = 9,
    COMICAL = 10,
    PINCHED = 11,
    EYES_CLOSED = 12,
};
DESCRIBED_ENUM(EStoryCharacterFace)

enum class EStoryHoldItemLocation { LEFT_HAND = 1, RIGHT_HAND = 2 };
DESCRIBED_ENUM(EStoryHoldItemLocation)

enum class MoveStyle { Walk = 0, Run = 1 };
DESCRIBED_ENUM(MoveStyle)

enum class Story_BitstampType {
    // A number that is changed or used again makes stored dramas decode as other commands, so a
    // new kind takes an unused one.
    SAY = 1,
    MOVE_CHARACTER = 2,
    ROTATE_CHARACTER = 3,
    MOTION = 4,
    EFFECT = 5,
    MOVE_CAMERA = 6,
    ZOOM_CAMERA = 7,
    SOUND = 8,
    WAIT = 9,
    REVANE = 10,
    PUMO_FLY = 11,
    HIDE_LOADING = 12,
    FACE = 13,
    PUMO_MOTION = 14,
    MOVE_CHARACTER_POINT = 15,
    BAMENSHA = 16,
    PLACE_NAME = 17,
    HOLD_ITEM = 18,
    SIT_CHAIR = 19,
    RELEASE_AREA = 20,
    STOP_BGM = 21,
    NELIA_SLEEP = 22,
    WAIT_PARALLEL = 23,
    PARALLEL_EFFECT_REMOVE = 24,
    MOVE_CHARACTER_EASING = 25,
    PLACE_NAME_RENAME = 26,
};
DESCRIBED_ENUM(Story_BitstampType)

}  // namespace ZQ
