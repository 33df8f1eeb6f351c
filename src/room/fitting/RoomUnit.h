// What the room adds to a character: its pose for the dressing room, and a sign over its head.
#pragma once
#include "engine/core/Tween.h"
#include "engine/scene/Node.h"

class RoomUnitUI;

class RoomUnit : public Component {
  public:
    // It stands still, and turns to these Euler angles.
    void ChangeToEditMode(engine::Vec3 targetForward, float duration);
    // Takes the place of a turn that is under way.
    void TurnTo(engine::Quat to, float duration);
    engine::Vec3 MoveTargetPos() const;

    void ShowUI(bool isShow);
    Ref<RoomUnitUI> uiRoomUnit;  // none until FurnitureUIController::InitUnitUI
    DESCRIBED

  private:
    engine::Tween turn;
};

// A canvas whose widget stays just above a character.
class RoomUnitUI : public Component {
  public:
    void SetRoomUnit(Ref<RoomUnit> roomUnit) { mRoomUnit = roomUnit; }
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<RoomUnit> mRoomUnit;
    Ref<Node> widget;
};
