// The kinds of records in a story file. Times are milliseconds; a delay counts from the start of the command's play.
// Initial values are what a script gets where it names none.
#pragma once
#include "master/Enums.h"
#include "story/StoryEnums.h"
#include "story/drama/records/StoryBitstamp.h"

namespace ZQ::Story {

// ---- speech ----

struct Story_SayBitstamp : StoryBitstamp {
    ECharacter character{};  // none: a narrator
    int stringId = 0, delay = 0;
    // Stays only until Init runs: a decoded record takes its style from the file, even if that is
    // 0.
    EFukidashiStyle style = EFukidashiStyle::LEFT_CHON;
    int offsetX = 0, offsetY = 0;
    // Has to name every member that is stored. Init reaches the members through this list alone,
    // and one left out keeps its initial value.
    void Fields(const StoryFields& field) override;
};

// ---- the cast ----

struct Story_MovecharacterBitstamp : StoryBitstamp {
    ECharacter character{};
    // Horizontal and vertical are signed and have six bits each in the file, while the times have
    // sixteen and no sign.
    int horizontal = 0, vertical = 0, duration = 0, delay = 0;
    bool isRun = false;
    void Fields(const StoryFields& field) override;
};

struct Story_MovecharactereasingBitstamp : Story_MovecharacterBitstamp {
    // A plain number and not an enumeration, so its field carries no valueOf with which to look up
    // a name.
    int easing = 1;
    void Fields(const StoryFields& field) override;
};

struct Story_MovecharacterpointBitstamp : StoryBitstamp {
    ECharacter character{};
    // One position takes the place of horizontal and vertical. It is read without a sign from
    // eleven bits, so it runs from 0 to 2047.
    int position = 0, duration = 0, delay = 0;
    bool isRun = false;  // stored, but this command always walks
    void Fields(const StoryFields& field) override;
};

struct Story_PumoflyBitstamp : StoryBitstamp {
    int horizontal = 0, vertical = 0;
    // Stored in ten bits, so a decoded value is one of 1024 and may differ slightly from the one
    // that was written.
    float y = 0;
    int duration = 0, delay = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_RotatecharacterBitstamp : StoryBitstamp {
    ECharacter character{};
    int rotation = 0, duration = 0, delay = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_SitchairBitstamp : StoryBitstamp {
    ECharacter character{};
    // The chair's id has ten bits, so 1023 is the greatest that fits.
    int chairId = 0, delay = 0;
    bool instant = false;
    void Fields(const StoryFields& field) override;
};

struct Story_MotionBitstamp : StoryBitstamp {
    ECharacter character{};
    EStoryCharacterMotion motion{};
    int loopCount = 0, delay = 0;
    // Each flag has a bit of its own, so the file can hold them in any combination.
    bool untilNextNode = false, untilNextMotion = false, canSkip = false;
    void Fields(const StoryFields& field) override;
};

// Shares the layout of a motion entirely. The separate type lets the factory pair code 14 with a
// command of its own; a change to the motion's fields changes this kind as well.
struct Story_PumomotionBitstamp : Story_MotionBitstamp {};

struct Story_FaceBitstamp : StoryBitstamp {
    ECharacter character{};
    EStoryCharacterFace face = EStoryCharacterFace::NORMAL;
    int delay = 0;
    bool canSkip = false;
    void Fields(const StoryFields& field) override;
};

struct Story_HolditemBitstamp : StoryBitstamp {
    ECharacter character{};
    EStoryItem item{};  // none empties the hand
    EStoryHoldItemLocation location = EStoryHoldItemLocation::RIGHT_HAND;
    int delay = 0, removeAfter = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_NeliasleepBitstamp : StoryBitstamp {
    int delay = 0;
    bool wakeUp = false;
    void Fields(const StoryFields& field) override;
};

// ---- effects ----

struct Story_EffectBitstamp : StoryBitstamp {
    ECharacter character{};
    EStoryCharacterEffect effect{};
    int x = 0, y = 0, loopCount = 0, delay = 0;
    bool canSkip = false;
    void Fields(const StoryFields& field) override;
};

struct Story_ParalleleffectremoveBitstamp : StoryBitstamp {
    ECharacter character{};
    EStoryCharacterEffect effect{};  // 0: every kind
    void Fields(const StoryFields& field) override;
};

// ---- the camera ----

struct Story_MovecameraBitstamp : StoryBitstamp {
    int position = 0, duration = 0, delay = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_ZoomcameraBitstamp : StoryBitstamp {
    // Lies above the field's min of 1.75, which is the least zoom that the record is laid out to
    // hold.
    float zoom = 4;
    int duration = 0, delay = 0;
    void Fields(const StoryFields& field) override;
};

// ---- sound ----

struct Story_SoundBitstamp : StoryBitstamp {
    // The volume has ten bits and reaches 1023, so 100 is not the greatest value the field can
    // hold.
    int stringId = 0, volume = 100, delay = 0;
    bool isBgm = false;  // stored, but the table of sounds decides
    void Fields(const StoryFields& field) override;
};

struct Story_StopbgmBitstamp : StoryBitstamp {
    int delay = 0;
    void Fields(const StoryFields& field) override;
};

// ---- the scene and the flow ----

struct Story_WaitBitstamp : StoryBitstamp {
    int duration = 0;
    bool canSkip = false;
    void Fields(const StoryFields& field) override;
};

struct Story_WaitparallelBitstamp : StoryBitstamp {
    ECharacter character{};  // none: all
    void Fields(const StoryFields& field) override;
};

struct Story_HideloadingBitstamp : StoryBitstamp {
    int delay = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_BamenshaBitstamp : StoryBitstamp {
    int stringId = 0;
    void Fields(const StoryFields& field) override;
};

// Lists no fields, so Init reads nothing, yet the record still takes the two words that the
// factory's table gives it.
struct Story_PlacenameBitstamp : StoryBitstamp {};

struct Story_PlacenamerenameBitstamp : StoryBitstamp {
    int stringId = 0;
    void Fields(const StoryFields& field) override;
};

struct Story_ReleaseareaBitstamp : StoryBitstamp {
    // Has seventeen bits, one more than the delay of a move, so up to 131071 ms fit.
    int delay = 0;
    bool isTurnOff = false;
    void Fields(const StoryFields& field) override;
};

struct Story_RevaneBitstamp : StoryBitstamp {
    int stringId = 0;
    void Fields(const StoryFields& field) override;
};

}  // namespace ZQ::Story
