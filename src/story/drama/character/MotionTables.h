// Which motions each character can play in a drama, with their rows. They follow the master tables: newly loaded ones
// are read again.
#pragma once
#include <map>

#include "master/Row.h"
#include "master/StoryRows.h"
#include "story/drama/DramaEnums.h"

namespace ZQ::Story {

class MotionTables {
  public:
    using Motions = std::map<EStoryCharacterMotion, Row<MKyaragekiMotion>>;

    static MotionTables& Current();
    // None for one who is not in the table of characters.
    const Motions* Of(ECharacter character) const;
    Row<MKyaragekiMotion> Find(ECharacter character, EStoryCharacterMotion motion) const;

    static bool IsFemale(ECharacter character);
    static bool IsMale(ECharacter character);

  private:
    void Build();

    Rows<MKyaragekiMotion> motionMaster;
    std::map<ECharacter, Motions> characterMotions;
};

}  // namespace ZQ::Story
