// How a character answers a tap.
#pragma once
#include "master/CharacterRows.h"
#include "master/Row.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

class JHICharacterReactionService {
  public:
    virtual ~JHICharacterReactionService() = default;
    // Whether it may react now. If so, it has drawn what Reaction shows, and takes no tap until ReactionFinish.
    virtual bool CheckReactionCondition() = 0;
    virtual void Reaction() = 0;
    virtual void ReactionFinish() = 0;
};

// It turns to the player with a motion and a face of its own, unless it sits, sleeps or speaks.
class JHRoomCharacterReactionService : public JHICharacterReactionService {
  public:
    explicit JHRoomCharacterReactionService(UnitCore& unit) : mUnitCore(unit) {}
    bool CheckReactionCondition() override;
    void Reaction() override;
    void ReactionFinish() override { characterReactionAnimation = nullptr; }

  private:
    // None when nothing speaks against it.
    const char* Refusal() const;

    Ref<UnitCore> mUnitCore;
    Row<MRoomCharacterReactionAnimation> characterReactionAnimation;
};

}  // namespace ZQ
