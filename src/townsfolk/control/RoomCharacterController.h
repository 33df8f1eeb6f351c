// The room's characters. They keep to the floor that the room has now, and change as soon as the player calls others.
#pragma once
#include "townsfolk/control/CharacterController.h"

namespace ZQ {
class UsableFurniture;
}

namespace ZQ::Character {

class RoomCharacterController : public CharacterController {
  public:
    RoomCharacterController();
    void SetCharactersActive(bool isShow) override;
    // Fits the area to the floor: for walking, and a little smaller for a character who is carried.
    void ResetInitPinchArea();
    void InitPinchArea();
    // The topmost piece above or below that point.
    static Ref<UsableFurniture> CheckFocusFurniture(engine::Vec3 point);

  protected:
    void InitMainCharacter() override;
    void InitOtherCharacter(int id) override;
    void InitCharacterPinch() override;
    void OnTouch(const Graywick::EventData& event) override;
    void DragBegin(UnitCore& unit) override;
    void Drag(UnitCore& unit) override;
    void DragEnd(UnitCore& unit) override;

  private:
    Ref<UnitCore> Create(int id, const Config::TransformEntity& transform);
    void FitPinchArea(engine::Vec3 smaller, engine::Vec3 shift);
};

}  // namespace ZQ::Character
