// The town's characters. Each has its own place to begin at.
#pragma once
#include "townsfolk/control/CharacterController.h"

namespace ZQ::Character {

class TownCharacterController : public CharacterController {
  protected:
    void InitMainCharacter() override;
    void InitOtherCharacter(int id) override;
    void InitCharacterPinch() override;
    void DragBegin(UnitCore& unit) override;
};

}  // namespace ZQ::Character
