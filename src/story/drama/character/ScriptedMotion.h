// The five motions that are staged as fixed scripts of triggers, balloons and things in the hands, in place of a row of
// the tables. They are the main character's alone, and once begun they run to their end.
#pragma once
#include "engine/core/Task.h"
#include "master/Enums.h"

namespace ZQ::Story {

class KyaragekiCharacter;

class ScriptedMotion {
  public:
    static bool IsScripted(EStoryCharacterMotion motion);
    // One that cannot be played is logged, and ends at once.
    static Task<> Play(EStoryCharacterMotion motion, Ref<KyaragekiCharacter> character);
};

}  // namespace ZQ::Story
