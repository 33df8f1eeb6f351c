// The town's characters. Each has its own place to begin at.
#pragma once
#include "townsfolk/control/CharacterController.h"

namespace ZQ::Character {

class TownCharacterController : public CharacterController {
  public:
    // Into the middle of the town's canvas.
    static void AddToCanvas(Node& object);

  protected:
    void InitMainCharacter() override;
    void InitOtherCharacter(int id) override;
    void InitCharacterPinch() override;
    void DragBegin(UnitCore& unit) override;
};

}  // namespace ZQ::Character
